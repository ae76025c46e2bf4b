import { big, priceText } from '@/app/money'
import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { OrderPreview } from './records'

/** The reward for paying a bill. */
interface BillReward {
  /** Only bills above this amount earn a reward. */
  orderprice?: Amount
  /** 0: in proportion to the amount. 1: for each full step. */
  ratestatus?: Id
  /** Size of a step in yuan, and the points per step. */
  integralrate?: Amount
  integral?: Amount
  /** Size of a step in yuan, and the balance per step. */
  balancerate?: Amount
  balance?: Amount
  /** 1: coupons. 2: activation codes for member cards. 3: red packets. */
  giftstatus?: Id
  gifttitle?: List<string>
}

/** How bills are paid at a store, and the member's discounts there. */
export interface BillPayInfo {
  name: string
  storelogo?: string
  /** 0: the member types no amount. 1: the notes are shown on the page itself. */
  payonline: Id
  /** In tenths of the price: 9 means 10% off, 10 means no discount. */
  discount: Amount
  /** 1: a part can be excluded even if there is no discount. */
  shownodis?: Flag
  /** A text that says what is excluded from discounts. */
  limit?: string
  levelarmy?: Flag
  /** Shown in place of the discount, unless it is 0. */
  tip?: Id
  firstdiscount?: Amount
  redpackflag?: Flag
  /** The share of a bill that can be paid with points, and the number of points per yuan. */
  payinrate?: Amount
  payintegral?: Amount
  memberintegral?: Amount
  /** Red-packet money for this store only. `reddismoney` is the percentage of a bill that it can pay. */
  storeredinfo?: { reddismoney?: Amount; balance?: Amount } | readonly [] | '' | null
  fullreducelist?: OrderPreview['fullreducelist']
  lovetips?: string
  describe?: string
  paidinfo?: BillReward | readonly [] | '' | null
}

/** The amounts as the user typed them. */
interface BillAmounts {
  amount: string
  /** The part that is excluded from discounts. */
  exempt: string
}

export interface BillChoices extends BillAmounts {
  packet?: RedPacketItem
  points: boolean
  storeRed: boolean
}

/** Amounts as strings with two decimals. */
export interface BillTotal {
  total: string
  /** The saving by the member's discount. */
  member: string
  packet: string
  /** The most that points and the store's red-packet money can pay, whether they are used or not. */
  points: string
  storeRed: string
  /** The saving by the highest reached tier of "spend X, save Y". */
  tier: string
  /** The saving on a first order. Not available together with a tier. */
  first: string
}

const smaller = (one: ReturnType<typeof big>, other: ReturnType<typeof big>) => (one.lt(other) ? one : other)
const atLeastZero = (sum: ReturnType<typeof big>) => (sum.lt(0) ? big(0) : sum)
/** The server sends 0 if there is no discount. */
const share = (tenths: Amount) => (big(tenths).gt(0) ? big(tenths).div(10) : big(1))
export const hasDiscount = ({ discount }: BillPayInfo) => !share(discount).eq(1)

/** The part that is excluded from discounts. It can't exceed the whole amount. */
const exemptOf = ({ amount, exempt }: BillAmounts) => smaller(big(exempt), big(amount))

/** The amounts in the format of the server. */
export const sentAmounts = ({ amount, exempt }: BillAmounts) => ({
  money: amount,
  no_money: exempt && exemptOf({ amount, exempt }).toString()
})

/** A preview of the amount due. The server calculates the final amount. `byClerk` ignores points and red-packet money. */
export function billTotal(info: BillPayInfo, choices: BillChoices, byClerk = false): BillTotal {
  const { packet } = choices
  const full = big(choices.amount)
  const exempt = exemptOf(choices)
  const discounted = full.minus(exempt).times(share(info.discount)).plus(exempt).round(2)

  // Minimum prices apply to the amount after a discount packet.
  const basis = packet && isGiven(packet.cut_discount) ? discounted.times(share(packet.cut_discount)) : discounted
  const cut = packet && !isGiven(packet.cut_discount) && basis.gte(big(packet.full_money)) ? smaller(big(packet.cut_money), basis) : big(0)
  let due = basis.minus(cut)

  const perYuan = big(byClerk ? 0 : info.payintegral)
  const points = perYuan.gt(0) ? smaller(due.times(big(info.payinrate)).round(2), big(info.memberintegral).div(perYuan).round(2)) : big(0)
  if (choices.points) due = due.minus(points)
  const red = byClerk ? undefined : recordOf(info.storeredinfo)
  const storeRed = smaller(full.times(big(red?.reddismoney)).div(100).round(2), big(red?.balance))
  if (choices.storeRed) due = due.minus(storeRed)
  due = atLeastZero(due)

  const tier = big(listOf(info.fullreducelist?.list).find(({ full_money }) => basis.gte(big(full_money)))?.cut_money)
  const offered = big(info.firstdiscount)
  const first = tier.eq(0) && offered.gt(0) && full.gte(offered) ? offered : big(0)
  due = atLeastZero(due.minus(tier).minus(first))

  return {
    total: due.toFixed(2),
    member: full.minus(discounted).toFixed(2),
    packet: discounted.minus(basis).plus(cut).toFixed(2),
    points: points.toFixed(2),
    storeRed: storeRed.toFixed(2),
    tier: tier.toFixed(2),
    first: first.toFixed(2)
  }
}

interface Words {
  points: string
  money: string
}

const gifts: Record<string, string> = { 1: '卡券', 2: '会员激活码' }

/** Describes the reward for a bill. Empty if there is none. */
export function rewardText(info: BillPayInfo, choices: BillChoices, { total }: BillTotal, words: Words): string {
  const reward = recordOf(info.paidinfo)
  if (!reward || big(total).lte(big(reward.orderprice))) return ''
  const base = atLeastZero(big(total).minus(exemptOf(choices)))
  const earned = (step: Amount, worth: Amount) => {
    if (big(step).lte(0)) return big(0)
    const steps = base.div(big(step))
    return (isOn(reward.ratestatus) ? steps.round(0, 0) : steps).times(big(worth)).round(2)
  }
  const points = earned(reward.integralrate, reward.integral)
  const money = earned(reward.balancerate, reward.balance)
  const kind = gifts[String(reward.giftstatus)] ?? '红包'
  return [
    points.gt(0) && `${points}${words.points}`,
    money.gt(0) && `${priceText(money.toString())}${words.money}`,
    ...(Number(reward.giftstatus) ? listOf(reward.gifttitle) : []).map(title => `${kind}[${title}]`)
  ]
    .filter(Boolean)
    .join('，')
}
