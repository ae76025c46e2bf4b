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
 * Summarises the subject of a review. For same-city orders, some fields come from the `takeout` record.
 * `plugin` "9" is a bill paid at a store, "6" an online payment, "8" points goods.
 */
export function reviewSubject(plugin: string | undefined, record: ReviewedRecord = {}, takeout?: TakeoutOrder): Reviewed {
  const [part] = listOf(takeout?.storelist)
  const showsOld = plugin !== '8' && plugin !== '6' && !part && big(record.oldprice).gt(0)
  return {
    picture: record.thumb || record.logo || listOf(part?.goodlist)[0]?.thumb,
    name: record.goodsname || record.goods_name || part?.storename,
    price: plugin === '9' ? undefined : isGiven(record.price) ? record.price : part?.allmoney,
    old: showsOld ? record.oldprice : undefined
  }
}
