import type { Amount, Id, List } from '@/app/wire'

/** A dish in its merchant's list. */
export interface ManagedDish {
  id: Id
  thumb?: string
  name: string
  price?: Amount
  salenum?: Id
  /** 2 on sale, 4 off, 5 in review, 8 in the bin. */
  status: Id
}

/** Unconfirmed: a server that refuses these names leaves their pages with another try. */
export interface UnconfirmedDishActions {
  '&p=citydelivery&do=storeGoodsList': (fields: { storeid: Id; page: number; status: Id; keyword: string; cateid: Id }) => {
    list?: List<ManagedDish>
    total?: Id
  }
  '&p=citydelivery&do=changeGoodsStatus': (fields: { storeid: Id; id: Id; status: number }) => unknown
  /** In the words in which tables are kept: "post" saves, "detele" removes; a new one has the id 0. */
  '&p=citydelivery&do=cateEdit': (fields: { storeid: Id; cateid: Id; type: 'post' | 'detele'; name?: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedDishActions {}
}
