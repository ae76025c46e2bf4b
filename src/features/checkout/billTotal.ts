import { big, priceText } from '@/app/money'
import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { OrderPreview } from './records'

/** What a paid bill earns. */
interface BillReward {
  /** Only bills above this earn anything. */
  orderprice?: Amount
  /** 0: in proportion, 1: for each whole step. */
  ratestatus?: Id
  /** Yuan a step, and the points for it. */
  integralrate?: Amount
  integral?: Amount
  /** Yuan a step, and the balance for it. */
  balancerate?: Amount
  balance?: Amount
  /** 1 coupons, 2 codes of member cards, 3 red packets. */
  giftstatus?: Id
  gifttitle?: List<string>
}

/** How bills are paid at a store, and what this member saves there. */
export interface BillPayInfo {
  name: string
  storelogo?: string
  /** 0: no amount is entered on the page; 1: the notes stand on the page itself. */
  payonline: Id
  /** In tenths of the price: 10 is the full price. */
  discount: Amount
  /** 1: a part may be left out of the offers even where there is no discount. */
  shownodis?: Flag
  /** What takes no part in the offers. */
  limit?: string
  levelarmy?: Flag
  /** Stands in place of the discount, unless it is 0. */
  tip?: Id
  firstdiscount?: Amount
  redpackflag?: Flag
  /** The share that points may pay, and how many of them make a yuan. */
  payinrate?: Amount
  payintegral?: Amount
  memberintegral?: Amount
  /** Red-packet money that is good at this store alone, and how many per cent of a bill it may pay. */
  storeredinfo?: { reddismoney?: Amount; balance?: Amount } | readonly [] | '' | null
  fullreducelist?: OrderPreview['fullreducelist']
  lovetips?: string
  /** HTML. */
  describe?: string
  paidinfo?: BillReward | readonly [] | '' | null
}

/** As typed. */
interface BillAmounts {
  amount: string
  /** The part that takes no part in the offers. */
  exempt: string
}

export interface BillChoices extends BillAmounts {
  packet?: RedPacketItem
  points: boolean
  storeRed: boolean
}

/** Sums as text, with two decimals. */
export interface BillTotal {
  total: string
  /** What the member's discount saves. */
  member: string
  packet: string
  /** What points and the store's red-packet money may pay, chosen or not. */
  points: string
  storeRed: string
  /** What the reached tier of "spend so much, save so much" saves. */
  tier: string
  /** What a first order saves. A tier takes its place. */
  first: string
}

const least = (one: ReturnType<typeof big>, other: ReturnType<typeof big>) => (one.lt(other) ? one : other)
const atLeastZero = (sum: ReturnType<typeof big>) => (sum.lt(0) ? big(0) : sum)
/** A discount of nothing means that there is none. */
const share = (tenths: Amount) => (big(tenths).gt(0) ? big(tenths).div(10) : big(1))
export const hasDiscount = ({ discount }: BillPayInfo) => !share(discount).eq(1)

/** The part of a bill that no offer touches, which is never more than the whole. */
const exemptOf = ({ amount, exempt }: BillAmounts) => least(big(exempt), big(amount))

/** How much it is, as the server takes it. */
export const sentAmounts = ({ amount, exempt }: BillAmounts) => ({
  money: amount,
  no_money: exempt && exemptOf({ amount, exempt }).toString()
})

/** What the payer is told to pay; the server sets the bill's own amount. A clerk's preview knows neither points nor packets. */
export function billTotal(info: BillPayInfo, choices: BillChoices, byClerk = false): BillTotal {
  const { packet } = choices
  const full = big(choices.amount)
  const exempt = exemptOf(choices)
  const discounted = full.minus(exempt).times(share(info.discount)).plus(exempt).round(2)

  // Thresholds look at what a discount packet has left over.
  const basis = packet && isGiven(packet.cut_discount) ? discounted.times(share(packet.cut_discount)) : discounted
  const cut = packet && !isGiven(packet.cut_discount) && basis.gte(big(packet.full_money)) ? least(big(packet.cut_money), basis) : big(0)
  let due = basis.minus(cut)

  const perYuan = big(byClerk ? 0 : info.payintegral)
  const points = perYuan.gt(0) ? least(due.times(big(info.payinrate)).round(2), big(info.memberintegral).div(perYuan).round(2)) : big(0)
  if (choices.points) due = due.minus(points)
  const red = byClerk ? undefined : recordOf(info.storeredinfo)
  const storeRed = least(full.times(big(red?.reddismoney)).div(100).round(2), big(red?.balance))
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

/** What a bill of this size will earn, in words; nothing where it earns nothing. */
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
