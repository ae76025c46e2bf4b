import type { Amount, Id, List } from '@/app/wire'

/** A dish in its merchant's list. */
export interface ManagedDish {
  id: Id
  thumb?: string
  name: string
  price?: Amount
  salenum?: Id
  /** 2 on sale, 4 off sale, 5 under review, 8 deleted. */
  status: Id
}

/** Unconfirmed: if a server doesn't know these actions, their pages show an error with a retry button. */
export interface UnconfirmedDishActions {
  '&p=citydelivery&do=storeGoodsList': (fields: { storeid: Id; page: number; status: Id; keyword: string; cateid: Id }) => {
    list?: List<ManagedDish>
    total?: Id
  }
  '&p=citydelivery&do=changeGoodsStatus': (fields: { storeid: Id; id: Id; status: number }) => unknown
  /** `type` works as for tables: "post" saves, "detele" (sic) removes. A new category has the id 0. */
  '&p=citydelivery&do=cateEdit': (fields: { storeid: Id; cateid: Id; type: 'post' | 'detele'; name?: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedDishActions {}
}
