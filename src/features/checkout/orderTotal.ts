import { big, priceText } from '@/app/money'
import { isGiven, isOn, listOf, type Amount } from '@/app/wire'
import { isDelivered, type DeliveryChoice } from './delivery'
import type { MemberCardLevel, RedPacketItem } from '@/app/records'
import type { FreightQuote, OrderPreview } from './records'

export interface OrderChoices {
  num: number
  choice: DeliveryChoice
  /** The id of the team that the buyer joins. */
  groupId: string
  /** The order claims a prize and costs nothing. */
  isClaim: boolean
  /** The goods are bought with points. */
  isPointsGoods: boolean
  card?: MemberCardLevel
  /** Undefined: the buyer hasn't chosen yet. */
  points?: boolean
  storeRed: boolean
  redPacket?: RedPacketItem
  freight?: FreightQuote
}

interface PriceLine {
  label: string
  value: string
}

interface Words {
  points: string
}

const holdsCard = ({ halfcardflag }: OrderPreview) => isGiven(halfcardflag)

/** Whether the buyer can add a member card to the order. */
export const sellsCards = ({ is_openvip, halfcardflag, carddiscount }: OrderPreview) =>
  isOn(is_openvip) && !isOn(halfcardflag) && !!carddiscount && !Array.isArray(carddiscount)

/** The saving per piece with this card level. */
export const levelSaving = (discounts: OrderPreview['carddiscount'], { levelid }: MemberCardLevel) =>
  discounts && !Array.isArray(discounts) ? (discounts[levelid]?.vipprice ?? 0) : 0

/** The saving per piece with the card that is bought with the order. */
const cardDiscount = ({ is_openvip, carddiscount }: OrderPreview, card: MemberCardLevel | undefined) =>
  big(card && isOn(is_openvip) ? levelSaving(carddiscount, card) : 0)

const atLeastZero = (amount: ReturnType<typeof big>) => (amount.lt(0) ? big(0) : amount)
const isPositive = (amount: Amount) => big(amount).gt(0)

/** The highest tier of "spend X, save Y" that the order reaches. The server sends the highest tier first. */
export function fullReduction(preview: OrderPreview, { num, card }: Pick<OrderChoices, 'num' | 'card'>) {
  const goods = big(preview.goodsprice)
    .times(num)
    .minus(cardDiscount(preview, card))
    .minus(atLeastZero(big(preview.vipdiscount)))
  const basis = atLeastZero(goods).plus(big(card?.price)).round(2)
  return listOf(preview.fullreducelist?.list).find(tier => basis.gte(big(tier.full_money)))
}

/** A preview of the amount due. The server calculates the final amount. */
export function orderTotal(preview: OrderPreview, choices: OrderChoices): string {
  const { num, choice, card } = choices
  const hasCard = holdsCard(preview)
  let goods = big(preview.goodsprice).times(num)
  if (!hasCard) goods = goods.minus(cardDiscount(preview, card).times(num))
  if (hasCard && isPositive(preview.vipdiscount)) goods = goods.minus(big(preview.vipdiscount))
  if (choices.points) goods = goods.minus(big(preview.creditdiscount))
  if (choices.storeRed) goods = goods.minus(big(preview.storeredmoney))
  if (!choices.groupId && isOn(preview.is_com_dis)) goods = goods.minus(big(preview.com_dis_price))
  if (isPositive(preview.firstdiscount)) goods = goods.minus(big(preview.firstdiscount))
  if (isDelivered(preview, choice)) goods = goods.plus(big(choices.freight?.deliverymoney))
  goods = goods.minus(big(choices.redPacket?.cut_money))
  const total = atLeastZero(goods)
    .plus(choice === 1 ? big(preview.expressprice) : 0)
    .plus(big(card?.price))
    .minus(big(fullReduction(preview, choices)?.cut_money))
  return total.gt(0) ? total.toFixed(2) : '0'
}

/** The price lines below the goods, in order. The red-packet line is separate, because it opens the picker. */
export function priceLines(preview: OrderPreview, choices: OrderChoices, words: Words): PriceLine[] {
  const { num, choice, card } = choices
  const usestatus = Number(preview.usestatus)
  const hasCard = holdsCard(preview)
  const tier = fullReduction(preview, choices)
  const lines: [shown: unknown, label: string, value: string][] = [
    [
      !choices.isClaim && !(choices.isPointsGoods && !isPositive(preview.goodsprice)),
      '商品总金额',
      priceText(big(preview.goodsprice).times(num).toString())
    ],
    [usestatus === 1 || (usestatus === 2 && choice === 1), '运费', priceText(preview.expressprice)],
    [isDelivered(preview, choice) && choices.freight, '运费', priceText(choices.freight?.deliverymoney)],
    [isPositive(card?.price), '会员卡金额', priceText(card?.price)],
    [
      card || (hasCard && isPositive(preview.vipdiscount)),
      '会员优惠',
      `-${priceText((card ? cardDiscount(preview, card).times(num) : big(preview.vipdiscount)).toString())}`
    ],
    [choices.points && !choices.isPointsGoods, `${words.points}抵扣`, `-${priceText(preview.creditdiscount)}`],
    [choices.storeRed && isPositive(preview.storeredmoney), '商户红包抵扣', `-${priceText(preview.storeredmoney)}`],
    [!choices.groupId && isOn(preview.is_com_dis), '团长优惠', `-${priceText(preview.com_dis_price)}`],
    [choices.redPacket, '红包减免', `-${priceText(choices.redPacket?.cut_money)}`],
    [isPositive(preview.firstdiscount), '首单减免', `-${priceText(preview.firstdiscount)}`],
    [tier, preview.fullreducelist?.title || '满减优惠', `满${big(tier?.full_money)}减${big(tier?.cut_money)}`],
    [choices.isPointsGoods, `使用${words.points}`, `${big(preview.credit)}${words.points}`]
  ]
  return lines.filter(([shown]) => shown).map(([, label, value]) => ({ label, value }))
}
