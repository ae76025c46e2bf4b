import type { Amount, Id, List } from '@/app/wire'
import type { ClerkRights } from '@/features/merchant/roles'
import type { dishFields, DishSettings } from './dishForm'

/** A table in its merchant's list. */
export interface DiningTable {
  /** 0: a new table that isn't saved yet. */
  id: Id
  name: string
  peoplenum: Id
  mealfee?: Amount
}

export interface DishAdminActions {
  /** `storeid` and the dish's `id` are sent in the URL. */
  '&p=citydelivery&do=createGoodsPage': () => DishSettings & ClerkRights
  '&p=citydelivery&do=saveDeliveryGoods': (fields: ReturnType<typeof dishFields>) => unknown
  '&p=citydelivery&do=tableList': (fields: { storeid: Id }) => ClerkRights & { list?: List<DiningTable> }
  /** "post" saves the table, "detele" (sic) removes it. */
  '&p=citydelivery&do=tableEdit': (fields: {
    storeid: Id
    tableid: Id
    type: 'post' | 'detele'
    name?: string
    peoplenum?: Id
    mealfee?: Amount
  }) => unknown
  '&p=citydelivery&do=tableQrcode': (fields: { storeid: Id; tableid: Id }) => { qrcode: string }
}

declare module '@/app/actions' {
  interface ServerActions extends DishAdminActions {}
}
