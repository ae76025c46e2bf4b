/** An event or course that people sign up for. */
export interface ActivityCard {
  id?: string | number
  logo?: string
  goods_name?: string
  address?: string
  distance?: string
  minprice?: string | number
  maxprice?: string | number
  price?: string | number
  catename?: string
}

const isSet = (amount: string | number | undefined) => amount !== undefined && amount !== null && amount !== ''

/** The prices of an activity: two for a range, one, or none when it is free. */
export function activityPrices({ minprice, maxprice, price }: ActivityCard): string[] {
  if (isSet(minprice) && isSet(maxprice)) return [String(minprice), String(maxprice)]
  return Number(price) > 0 ? [String(price)] : []
}
