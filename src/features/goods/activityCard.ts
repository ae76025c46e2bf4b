import type { Amount, Id } from '@/app/wire'

/** An event or course that users can sign up for. */
export interface ActivityCard {
  id?: Id
  logo?: string
  goods_name?: string
  address?: string
  distance?: string
  minprice?: Amount
  maxprice?: Amount
  price?: Amount
  catename?: string
}

const isSet = (amount: Amount) => amount != null && amount !== ''

/** The prices of an activity: two for a range, otherwise one, or none if it is free. */
export function activityPrices({ minprice, maxprice, price }: ActivityCard): Amount[] {
  if (isSet(minprice) && isSet(maxprice)) return [minprice, maxprice]
  return Number(price) > 0 ? [price] : []
}
