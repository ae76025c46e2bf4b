import { big } from '@/app/money'
import { isGiven, listOf, type Amount } from '@/app/wire'
import type { ReviewedRecord } from './afterActions'
import type { TakeoutOrder } from './takeout'

interface Reviewed {
  picture?: string
  name?: string
  price?: Amount
  old?: Amount
}

/**
 * What stands above the review. Same-city orders tell in their own record what the common one leaves out.
 * `plugin` "9" is a bill that was paid at a store, "6" an order paid online, "8" points goods.
 */
export function reviewedOf(plugin: string | undefined, record: ReviewedRecord = {}, takeout?: TakeoutOrder): Reviewed {
  const [part] = listOf(takeout?.storelist)
  const showsOld = plugin !== '8' && plugin !== '6' && !part && big(record.oldprice).gt(0)
  return {
    picture: record.thumb || record.logo || listOf(part?.goodlist)[0]?.thumb,
    name: record.goodsname || record.goods_name || part?.storename,
    price: plugin === '9' ? undefined : isGiven(record.price) ? record.price : part?.allmoney,
    old: showsOld ? record.oldprice : undefined
  }
}
