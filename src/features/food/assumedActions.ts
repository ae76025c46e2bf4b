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

/**
 * ASSUMED: the platform keeps dishes and their categories, but how it is asked for them is not known. The names stand here alone, to be
 * set right in one place. A server that doesn't know them refuses, and the pages say that they could not load.
 */
export interface AssumedDishActions {
  '&p=citydelivery&do=storeGoodsList': (fields: { storeid: Id; page: number; status: Id; keyword: string; cateid: Id }) => {
    list?: List<ManagedDish>
    total?: Id
  }
  '&p=citydelivery&do=changeGoodsStatus': (fields: { storeid: Id; id: Id; status: number }) => unknown
  /** In the words in which tables are kept: "post" saves, "detele" removes; a new one has the id 0. */
  '&p=citydelivery&do=cateEdit': (fields: { storeid: Id; cateid: Id; type: 'post' | 'detele'; name?: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends AssumedDishActions {}
}
