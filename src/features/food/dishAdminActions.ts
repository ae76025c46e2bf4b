import type { Amount, Id, List } from '@/app/wire'
import type { ClerkRights } from '@/features/merchant/roles'
import type { dishFields, DishSettings } from './dishForm'

/** A table as its store keeps it. */
export interface DiningTable {
  /** 0: it isn't saved yet. */
  id: Id
  name: string
  peoplenum: Id
  mealfee?: Amount
}

export interface DishAdminActions {
  /** In the address: `storeid`, and the dish as `id`. */
  '&p=citydelivery&do=createGoodsPage': () => DishSettings & ClerkRights
  '&p=citydelivery&do=saveDeliveryGoods': (fields: ReturnType<typeof dishFields>) => unknown
  '&p=citydelivery&do=tableList': (fields: { storeid: Id }) => ClerkRights & { list?: List<DiningTable> }
  /** `type`, to the letter: "post" saves, "detele" removes. */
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
