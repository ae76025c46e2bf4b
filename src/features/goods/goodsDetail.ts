/*
 * Turns the server's goods record into a complete `GoodsDetail` and derives from it what the goods
 * page shows and offers. `normalizeGoods` comes first, because the other functions read nested
 * records such as `paidinfo` without checking them. The kind from `pageKind` selects the rules in
 * `buyButtons`, which also takes the `SaleWindow` that `saleWindow` calculates from a given time.
 * Server state and clock can disagree around the start and end of a sale; `isOutdated` detects
 * this, and the buttons weigh both. No state is kept between calls.
 */
import { isOn, isSame, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ChatTopic } from '@/app/chat'
import { secondsUntil, splitSeconds, type TimeLeft } from '@/app/countdown'
import type { ChatGroup, Review } from '@/app/records'
import { big, priceText } from '@/app/money'
import { goodsLink } from '@/links'
import type { SkuRecord, SpecRow } from './specs'

interface LadderTier {
  min: Id
  max: Id
  price: Amount
  buy_num: Id
  surplus: Id
  proportion: Id
}
export interface TeamEntry {
  id: Id
  avatar: string
  nickname: string
  lacknum: Id
  failtime: Id
}
export interface GoodsStoreEntry {
  sid: Id
  storename: string
  storehours?: string
  mobile?: string
  address?: string
  distance?: string
  location?: { lat: Id; lng: Id }
}
/**
 * Each gain belongs to a rate: `integral` is earned per `integralrate` of the price, and `balance`
 * per `balancerate`. A `ratestatus` of "0" counts in proportion, "1" counts full steps.
 */
interface GoodsRebate {
  orderprice?: Amount
  ratestatus?: Flag
  integralrate?: Amount
  integral?: Amount
  balancerate?: Amount
  balance?: Amount
  timetype?: Flag
  giftstatus?: Id
  gifttitle?: string[]
}

/** All data of the goods page. */
export interface GoodsDetail {
  id: Id
  type: string
  sid?: Id
  goods_name?: string
  title?: string
  tonewpage?: Flag
  is_collection?: Flag
  logo?: string
  thumbs: string[]
  advs: string[]
  videourl?: string
  /**
   * After `normalizeGoods`, both are numbers other than 0.
   */
  imgstyle: { width: Id | number; height: Id | number }
  bgmusic?: string
  pv?: Id
  postertype?: Id
  imgtext?: Flag
  price?: Amount
  oldprice?: Amount
  old_price?: Amount
  aloneprice?: Amount
  /**
   * "0" allows buying without a team. If it is missing, that button is left out.
   */
  aloneprice_switch?: Flag
  peoplenum?: Id
  vipstatus?: Id
  vipprice?: Amount
  is_vip?: Id
  discount_price?: Amount
  levelname?: string
  levelarmy?: Flag
  use_credit1?: Id
  is_charge?: string
  onlygift?: Flag
  retainage?: Amount
  storeredinfo: { reddismoney?: Amount }
  paidinfo: GoodsRebate
  optionstatus?: Flag
  /**
   * Stays undefined when the server sends none, unlike the lists, which become empty.
   */
  spec?: { info: SkuRecord[]; list: SpecRow[] }
  lp_status?: Flag
  lp_set: LadderTier[]
  lp_now_stk?: Id
  /**
   * For flash sales and group buys, "1" is not started, "2" and "7" are on sale, and other values
   * show as off sale.
   */
  status?: string
  /**
   * "1" is not started, "2" running and "3" ended. Flash sales and group buys also show "4" as
   * sold out for today.
   */
  sales_status?: Id
  starttime?: Id
  endtime?: Id
  stk?: Id
  buy_num?: Id
  buy_limit?: Id
  user_limit_num?: Id
  lostnum?: Id
  alldaylimit?: Id
  todayselenum?: Id
  is_follow?: Flag
  is_participate?: Id
  is_describe_tip?: Flag
  diyformid?: Id
  group_list: TeamEntry[]
  is_pool?: string
  pddfoot?: Id
  detail?: string
  describe?: string
  description?: string
  info_set: { use_info?: string; price_info?: string; hide_use?: Flag; hide_price?: Flag }
  tag_list: string[]
  tagslist: { title: string; content: string }[]
  barset?: { playtitle?: string; playdesc?: string; playdetail?: string }
  comment: Review[]
  shop: GoodsStoreEntry[]
  hidestoreinfo?: Flag
  community?: ChatGroup
  user_list: string[]
  avatar_list: string[]
  dis_assistant: {
    is_show?: Flag
    max_commission?: Amount
    group_commission?: Amount
    shaer_commission?: Amount
    tipflag?: Flag
    korea?: Flag
  }
  is_open_vip?: Flag
  halfcard_text?: string
  diy_userInfo?: { credit?: Amount; dhtip1?: string; dhtip2?: string; dhurl?: string }
}

/** Somebody who has bought the goods, claimed them or helped with a bargain. */
export interface Buyer {
  avatar: string
  nickname: string
  bargainprice?: Amount
}

/**
 * Arrays are objects too, so they must be matched first. Simple values pass through unchanged.
 */
type OnTheWire<T> = T extends readonly (infer One)[] ? List<One> : T extends object ? T | readonly [] | null : T
/** `GoodsDetail` as the server sends it. A missing record may come as an empty list, and lists may be missing. */
export type GoodsRecord = { [Field in keyof GoodsDetail]?: OnTheWire<GoodsDetail[Field]> } & Pick<GoodsDetail, 'id' | 'type'>

/** Fills in missing lists and records, so that the page needn't check for them. */
export function normalizeGoods(data: GoodsRecord): GoodsDetail {
  const { width, height } = recordOf(data.imgstyle) ?? {}
  // Unpacked before the result is built, because its `gifttitle` list needs filling in as well.
  const paidinfo = recordOf(data.paidinfo) ?? {}
  const spec = recordOf(data.spec)
  // The raw data is spread first, so that the filled-in fields below replace it. In the other
  // order, empty lists sent for missing records would come back. A width or height that is
  // missing, 0 or not a number becomes 750.
  return {
    ...data,
    thumbs: listOf(data.thumbs),
    advs: listOf(data.advs),
    group_list: listOf(data.group_list),
    comment: listOf(data.comment),
    shop: listOf(data.shop),
    lp_set: listOf(data.lp_set),
    tag_list: listOf(data.tag_list),
    tagslist: listOf(data.tagslist),
    user_list: listOf(data.user_list),
    avatar_list: listOf(data.avatar_list),
    storeredinfo: recordOf(data.storeredinfo) ?? {},
    paidinfo: { ...paidinfo, gifttitle: listOf(paidinfo.gifttitle) },
    info_set: recordOf(data.info_set) ?? {},
    dis_assistant: recordOf(data.dis_assistant) ?? {},
    barset: recordOf(data.barset),
    community: recordOf(data.community),
    diy_userInfo: recordOf(data.diy_userInfo),
    imgstyle: { width: Number(width) || 750, height: Number(height) || 750 },
    spec: spec && { info: listOf(spec.info), list: listOf(spec.list).map(row => ({ ...row, item: listOf(row.item) })) }
  }
}

/** The sale kind: "1" flash sale, "2" group buy, "3" team buy, "5" coupon, "7" bargain, "integral" points goods. */
export function pageKind(query: { goodsType?: string; type?: string }) {
  // `||` also skips an empty parameter. Without either one, the page shows a team buy.
  const kind = query.goodsType || query.type || '3'
  // Links from orders and stores use the number 8 for points goods.
  return kind === '8' ? 'integral' : kind
}

/** Whether the kind has a limited sale period: flash sales, team buys and bargains. */
export const isTimed = (kind: string) => ['1', '3', '7'].includes(kind)

/** The goods as the topic of a chat with the store. */
export const chatTopicOf = ({ id, type, goods_name, title = '', price, logo }: GoodsDetail): ChatTopic => ({
  title: goods_name ?? title,
  price: priceText(price),
  picture: logo,
  link: goodsLink(id, type)
})

/** The rewards for buying, as points and as balance. */
export function rewardAmounts({ paidinfo, price }: Pick<GoodsDetail, 'paidinfo' | 'price'>): { points: string; balance: string } {
  const amount = big(price)
  const steps = (rate: Amount | undefined, gain: Amount | undefined) => {
    const each = big(rate)
    // A rate of 0 would divide by zero. The price must exceed `orderprice`: at exactly 100 with a
    // threshold of 100 there is no reward.
    if (!each.gt(0) || !amount.gt(big(paidinfo.orderprice))) return big(0)
    // Multiplies first, so that the only division comes last: 25 × 3 / 10 = 7.5.
    if (Number(paidinfo.ratestatus) === 0) return amount.times(big(gain)).div(each)
    // Rounds the steps down before multiplying: 25 / 10 gives 2 full steps, and 2 × 3 = 6.
    return isOn(paidinfo.ratestatus) ? amount.div(each).round(0, 0).times(big(gain)) : big(0)
  }
  const text = (value: ReturnType<typeof big>) => value.round(2).toString()
  return { points: text(steps(paidinfo.integralrate, paidinfo.integral)), balance: text(steps(paidinfo.balancerate, paidinfo.balance)) }
}

/**
 * Keyed by `giftstatus`. Values other than these and 0 are shown as 红包.
 */
const gifts: Record<string, string> = { 1: '卡券', 2: '会员激活码' }

/** All rewards for buying, as text. Empty if there are none. */
export function rewardsText(goods: Pick<GoodsDetail, 'paidinfo' | 'price'>, pointsWord: string, balanceWord: string) {
  const { points, balance } = rewardAmounts(goods)
  const { giftstatus, gifttitle = [] } = goods.paidinfo
  // A reward of 0 leaves `false` in the list, which the filter removes before joining. Gifts add
  // one entry per title, for example 6积分，卡券[早餐券].
  return [
    Number(points) > 0 && points + pointsWord,
    Number(balance) > 0 && balance + balanceWord,
    ...(Number(giftstatus) === 0 ? [] : gifttitle).map(title => `${gifts[String(giftstatus)] ?? '红包'}[${title}]`)
  ]
    .filter(Boolean)
    .join('，')
}

/** Tells when the buyer gets the rewards. */
export const rewardTime = ({ paidinfo }: Pick<GoodsDetail, 'paidinfo'>) =>
  Number(paidinfo.timetype) === 0 ? '支付成功后可获得' : '核销成功后可获得'

/**
 * `left` exists only while there is something to count down to, so check `state` before reading
 * it.
 */
export type SaleWindow = { state: 'running' | 'coming'; left: TimeLeft } | { state: 'over' }

/** The state of a sale, from its start and end in Unix seconds. */
export function saleWindow(start: Id | undefined, end: Id | undefined, now: number): SaleWindow {
  // `now` is in milliseconds, unlike `start` and `end`.
  const toStart = secondsUntil(start, now)
  const toEnd = secondsUntil(end, now)
  // A period that doesn't start before it ends is over, even if its end lies ahead. Missing times
  // count as 0, so a sale without an end is over too.
  if (!toEnd || Number(start ?? 0) >= Number(end ?? 0)) return { state: 'over' }
  // Counts down to the start first, then to the end. At second 10, a sale from 69 to 200 is coming
  // with 59 seconds left.
  return toStart ? { state: 'coming', left: splitSeconds(toStart) } : { state: 'running', left: splitSeconds(toEnd) }
}

/** Whether the sale has started or ended since the server sent `sales_status`. */
export const isOutdated = ({ sales_status }: Pick<GoodsDetail, 'sales_status'>, window: SaleWindow | undefined) =>
  (window?.state === 'running' && Number(sales_status) === 1) || (window?.state === 'over' && Number(sales_status) === 2)

export type BuyAction = 'buy' | 'alone' | 'team' | 'again' | 'take' | 'bargain'
/**
 * `over` holds a price and is set only for team goods. Without an `action`, the button has nothing
 * to carry out.
 */
export interface BuyButton {
  text: string
  over?: string
  look: 'active' | 'remind' | 'inactive' | 'ended'
  action?: BuyAction
}

interface BuyContext {
  /** The purchase notice is open. The next tap accepts it. */
  notice: boolean
  /** Buys team goods without a team. */
  alone: boolean
  /**
   * If undefined, a team buy is treated as not started.
   */
  window?: SaleWindow
}

const GIFT_ONLY = '此商品仅用于赠礼或奖励'

/**
 * Text and look are worked out separately: the text goes by `status` first, the look by
 * `sales_status`. A change to one usually needs a matching look at the other.
 */
function saleButton({ status, sales_status, is_follow, stk }: GoodsDetail, kind: string, { notice, window }: BuyContext): BuyButton {
  // The countdown has ended, but the server hasn't started the sale yet.
  if (window?.state === 'running' && Number(sales_status) === 1) return { text: '未开始', look: 'inactive' }
  // A missing `stk` becomes NaN here and doesn't count as sold out.
  const soldOut = Number(stk) === 0
  // Group buys share this function but have no reminder; before the sale they show 未开始.
  const canBeReminded = kind === '1' && isSame(status, 1)

  // The first match wins, so `sales_status` only decides for goods that are on sale, in stock and
  // without an open notice. A value outside the table, such as 2, gives 立即抢购.
  function text() {
    if (canBeReminded) return isSame(is_follow, 0) ? '提醒我' : '已关注'
    if (isSame(status, 1)) return '未开始'
    if (!isSame(status, 2) && !isSame(status, 7)) return '已下架'
    if (notice) return '同意并且购买'
    if (soldOut) return '已售罄'
    return ({ 1: '未开始', 3: '已结束', 4: '今日已售罄' } as Record<number, string>)[Number(sales_status)] ?? '立即抢购'
  }

  function look() {
    if (isSame(sales_status, 2)) return soldOut || isSame(status, 4) ? 'inactive' : 'active'
    // Outside the sale period, only a flash sale that hasn't started avoids the ended look. It
    // offers the reminder until one is set.
    if (!canBeReminded) return 'ended'
    return isSame(is_follow, 0) ? 'remind' : 'inactive'
  }

  // The action is the same for each look, so `action` alone doesn't tell a reminder from a
  // purchase.
  return { text: text(), look: look(), action: 'buy' }
}

function couponButton({ is_charge, sales_status, onlygift, buy_limit, user_limit_num }: GoodsDetail, notice: boolean): BuyButton {
  const isBought = isOn(is_charge)
  // This limits free coupons only. A missing `buy_limit` counts as 0 and passes; with -1, the
  // buyer needs a `user_limit_num` above 0.
  const canBeTaken = Number(buy_limit ?? 0) >= 0 || Number(user_limit_num) > 0
  if (!isSame(sales_status, 2) || !(isBought || canBeTaken)) {
    // A running sale gets here when a free coupon can't be taken. The table has no entry for 2, so
    // it shows 已售罄.
    return { text: ({ 1: '活动未开始', 3: '活动已结束' } as Record<number, string>)[Number(sales_status)] ?? '已售罄', look: 'inactive' }
  }
  const action = isBought ? 'buy' : 'take'
  // Checked after the sale state, so an ended coupon says that it has ended, even if it is for
  // gifts only.
  if (isOn(onlygift)) return { text: GIFT_ONLY, look: 'ended', action }
  const [now, agreed] = isBought ? ['立即购买', '同意并且购买'] : ['立即领取', '同意并领取']
  return { text: notice ? agreed : now, look: 'active', action }
}

function teamButtons(goods: GoodsDetail, { notice, alone, window }: BuyContext): BuyButton[] {
  // An open notice replaces both buttons with a single one. `alone` changes its text, but the
  // action stays the same.
  if (notice) return [{ text: alone ? '同意并直接购买' : '同意拼团', look: 'active', action: 'again' }]
  const [single, together] = isOn(goods.pddfoot) ? ['单独购买', '发起拼单'] : ['直接购买', `${goods.peoplenum ?? ''}人团`]
  // Keyed by the window's state. While the clock says running, `sales_status` tells whether the
  // server hasn't started the sale yet or the goods are gone.
  const closed = { over: '已结束', running: Number(goods.sales_status) === 1 ? '未开始' : '已售罄', coming: '未开始' }
  const buttons: BuyButton[] = []
  // Added before the sale period is looked at, so it can stand next to a closed team button.
  if (goods.aloneprice_switch !== undefined && Number(goods.aloneprice_switch) === 0) {
    buttons.push({ over: priceText(goods.aloneprice), text: single, look: 'active', action: 'alone' })
  }
  // A team can be started only if clock and server agree: the period isn't over and `sales_status`
  // is 2.
  if (window && window.state !== 'over' && isSame(goods.sales_status, 2)) {
    buttons.push({ over: priceText(goods.price), text: together, look: 'active', action: 'team' })
  } else {
    buttons.push({ text: closed[window?.state ?? 'coming'], look: 'inactive' })
  }
  return buttons
}

function bargainButton(goods: GoodsDetail): BuyButton {
  const soldOut = Number(goods.stk) === 0
  if (!isSame(goods.sales_status, 2)) return { text: soldOut ? '已售罄' : '发起砍价', look: 'ended' }
  // Comes before the stock check, so that buyers who have joined can still open their bargain at
  // stock 0.
  if (Number(goods.is_participate) > 0) return { text: '查看砍价', look: 'active', action: 'bargain' }
  return soldOut ? { text: '已售罄', look: 'inactive' } : { text: '发起砍价', look: 'active', action: 'bargain' }
}

/** The buttons in the bottom bar, depending on sale kind and state. */
export function buyButtons(goods: GoodsDetail, kind: string, context: BuyContext): BuyButton[] {
  switch (kind) {
    case '1':
    case '2':
      return [saleButton(goods, kind, context)]
    case '3':
      return teamButtons(goods, context)
    case '5':
      return [couponButton(goods, context.notice)]
    case '7':
      return [bargainButton(goods)]
    case 'integral':
      // Looks at neither stock nor sale state, so the button stays active even with a
      // `sales_status` of 3.
      return [{ text: '立即兑换', look: 'active', action: 'buy' }]
    default:
      return []
  }
}
