/*
 * Turns a goods record from a store's list into the content of its card and the link to its page.
 * `storeGoodsView` looks up what is fixed for the kind in `kinds`, then adds the price from
 * `priceOf` and the discounts found in the record and the platform's settings. `storeGoodsLink`
 * chooses the page by the same `type`. An unknown type still gives a card, but without marker and
 * button.
 */
import { pageLink } from '@/app/links'
import { priceText } from '@/app/money'
import { say } from '@/app/say'
import { settings } from '@/app/settings'
import { isOn, type Amount, type Flag, type Id } from '@/app/wire'
import { percentSold, type CardPrice, type CardView } from '@/features/goods/goodsCard'
import { goodsLink, serviceLink } from '@/links'

/** Goods of any kind in a store's list. */
export interface StoreGoodsItem {
  id: Id
  /** 1: flash sale, 2: group buy, 3: team buy, 5: coupon, 7: bargain, 8: points goods, 9: activity, 10: homemaking, 11: dish. */
  type: Id
  goods_name?: string
  title?: string
  name?: string
  logo?: string
  thumb?: string
  price?: Amount
  oldprice?: Amount
  use_credit1?: Amount
  discount_price?: Amount
  /** 1: the member discount is for members of the armed forces. */
  levelarmy?: Flag
  storeredinfo?: { reddismoney?: Amount } | readonly [] | null
  /** "0": a free coupon. */
  is_charge?: Id
  buy_num?: Id
  buy_percentage?: Id
  peoplenum?: Id
  minprice?: Amount
  maxprice?: Amount
  salenum?: Id
  creditmoney?: Amount
}

interface Kind {
  /**
   * A function where the text depends on the item: a team buy with a `peoplenum` of 3 shows 3人团.
   */
  marker?: string | ((item: StoreGoodsItem) => string)
  button?: string
  /** The number of sales or participants, as text. Left out if falsy. */
  count?: (item: StoreGoodsItem) => string | false | undefined
  /**
   * Shows `oldprice`, if it is above 0.
   */
  old?: boolean
  /** Shows the member discount, if the platform has switched member discounts on. The discount replaces the old price. */
  forMembers?: boolean
  progress?: boolean
}

/**
 * Kinds 3 and 7 show a count of 0. Kinds 9 to 11 return `false` for 0 or a missing number, and
 * `storeGoodsView` filters that out of the facts.
 */
const kinds: Record<string, Kind> = {
  1: { marker: '抢购', button: '购买', forMembers: true, progress: true },
  2: { marker: '团购', button: '购买', old: true, forMembers: true },
  3: { marker: item => `${item.peoplenum ?? ''}人团`, button: '去拼团', old: true, count: item => `已拼${item.buy_num ?? 0}件` },
  5: { marker: '卡券', button: '购买', progress: true },
  7: { marker: '砍价', button: '去砍价', old: true, count: item => `${item.buy_num ?? 0}人砍价成功` },
  8: { marker: '积分', button: '去兑换' },
  9: { marker: '活动', button: '去报名', count: item => !!Number(item.buy_num) && `${item.buy_num}人报名成功` },
  10: { marker: '家政', button: '去下单', count: item => !!Number(item.salenum) && `${item.salenum}人下单成功` },
  11: { marker: '热销', button: '去购买', old: true, count: item => !!Number(item.salenum) && `已售${item.salenum}` }
}

/**
 * A coupon without `is_charge` is not free, since `String` makes it "undefined".
 */
const isFree = ({ type, is_charge }: StoreGoodsItem) => Number(type) === 5 && String(is_charge) === '0'

/**
 * The first matching rule wins, so a free coupon shows no amount even if it has a `price`.
 */
function priceOf(item: StoreGoodsItem): CardPrice {
  const { type, price, minprice, maxprice } = item
  if (isFree(item)) return { free: true }
  // With `use_credit1` 100 and `price` 5, the card asks for 100 points and 5 in money. Without
  // `use_credit1`, a `price` of 50 is itself the points, and the money is 0.
  if (Number(type) === 8) return { points: item.use_credit1 ?? price, amount: item.use_credit1 == null ? '0' : price }
  // Shows a range such as 10 to 30. If either end is 0 or missing, the plain `price` is used.
  if (Number(type) === 9 && Number(minprice) && Number(maxprice)) return { amount: minprice, upTo: maxprice }
  // The price of a service may be a text, such as "80元/小时".
  if (Number(type) === 10 && Number.isNaN(Number(price))) return { text: String(price) }
  return { amount: price }
}

/** The content of a goods card. */
export function storeGoodsView(item: StoreGoodsItem): CardView {
  const { marker, button, count, old, forMembers, progress } = kinds[String(item.type)] ?? {}
  // Falsy for kinds without `forMembers`, so their old price doesn't depend on the platform's
  // switch.
  const tellsMembers = forMembers && isOn(settings.text.flag074)
  // Ends up in one place only: among the facts with the prefix 拥军价格 if `levelarmy` is on,
  // otherwise in the card's own `saving`.
  const saving = tellsMembers && Number(item.discount_price) > 0 && `立减${priceText(item.discount_price)}`
  // `Object` turns null or a missing record into an empty object, so reading the field can't
  // throw. The amount is then `undefined`, which fails the test for above 0.
  const packet = Object(item.storeredinfo).reddismoney as Amount
  const percent = percentSold(item)
  // Free coupons are claimed, not bought, so they override the button of their kind.
  const words = isFree(item) ? '领取' : button
  return {
    name: item.goods_name || item.title || item.name || '',
    logo: item.logo || item.thumb,
    marker: marker ? { text: typeof marker === 'string' ? marker : marker(item) } : undefined,
    facts: [
      count?.(item),
      Number(packet) > 0 && `红包抵扣${priceText(packet)}`,
      Number(item.creditmoney) > 0 && `积分抵扣${priceText(item.creditmoney)}`,
      saving && isOn(item.levelarmy) && `拥军价格${saving}`
    ].filter(fact => !!fact) as string[],
    price: priceOf(item),
    saving: (!isOn(item.levelarmy) && saving) || undefined,
    old: old && !tellsMembers && Number(item.oldprice) > 0 ? priceText(item.oldprice) : undefined,
    progress: progress ? { percent, text: `${isFree(item) ? '已领' : '已售'}${percent}%` } : undefined,
    button: words ? { text: words === '购买' ? say('购买', '구매') : words, tone: 'buy' } : undefined
  }
}

/**
 * Kinds with a detail page of their own. The other types, unknown ones included, go to
 * `goodsLink`.
 */
const pages: Record<string, (id: Id) => string> = {
  9: id => pageLink('pages/subPages2/coursegoods/coursegoods', { id, type: 9 }),
  10: serviceLink,
  11: id => pageLink('pages/subPages2/businessCenter/foodIntroduced/foodIntroduced', { id, num: 0 })
}
export const storeGoodsLink = ({ id, type }: StoreGoodsItem) => pages[String(type)]?.(id) ?? goodsLink(id, type)
