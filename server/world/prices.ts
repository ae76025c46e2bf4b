import { refuse, type Fields } from '../feature'
import { enrolmentFault } from './activities'
import { bargainPrice, hasFailed, isBought, type Bargain } from './bargains'
import { hasBegun, isOffered, priceOf, type Goods, type Spec } from './goods'
import type { World } from './index'
import { balance, cents, yuan } from './money'
import { isOver, type Order } from './orders'
import { packetsOf, type Packet } from './packets'
import { hasCard, type Member } from './people'
import { claimedPrize, type Prize } from './prizes'

/** Member cards that can be bought with an order. `saves` is the discount as a fraction of the price. */
export const cardLevels = [
  {
    id: '1',
    levelid: '1',
    name: '湖畔银卡',
    price: '9.90',
    old_price: '19.90',
    days: 30,
    detail: '30 天有效，先试试看。\n会员商品 9.5 折，签约商家买单享会员折扣，每月免费礼包随意用。',
    is_hot: 0,
    dkcredit: 0,
    dkmoney: '0.00',
    saves: 0.05
  },
  {
    id: '2',
    levelid: '2',
    name: '湖畔金卡',
    price: '68.00',
    old_price: '128.00',
    days: 365,
    detail: '一年有效，平均每天不到两毛钱。\n会员商品 9 折，签约商家买单享会员折扣，另有金卡专享礼包，话费充值更便宜。',
    is_hot: '1',
    dkcredit: 200,
    dkmoney: '5.00',
    saves: 0.1
  },
  {
    id: '3',
    levelid: '3',
    name: '湖畔体验卡',
    price: '0.00',
    days: 7,
    detail: '7 天有效，每位街坊限领一次。\n会员商品 9.7 折，签约商家买单享会员折扣，每月免费礼包随意用。',
    is_hot: 0,
    dkcredit: 0,
    dkmoney: '0.00',
    saves: 0.03
  }
]

/** Spend at least `full` and save `cut`, both in cents. The highest threshold must come first. */
const reductions = [
  { full: 30000, cut: 3000 },
  { full: 15000, cut: 1000 }
]
export const reductionList = reductions.map(({ full, cut }) => ({ full_money: yuan(full), cut_money: yuan(cut) }))
const FIRST_ORDER = 200
const EXPRESS = 600
export const cityFreight = (usestatus: unknown) => (Number(usestatus) === 3 ? 400 : 300)

/** The goods that a buyer has selected, at the current price. */
export interface Selection {
  goods: Goods
  spec?: Spec
  num: number
  unit: number
  bargain?: Bargain
  prize?: Prize
  isTeam: boolean
}

/** How many more of these goods the member may buy. */
export function allowance({ orders }: World, member: Member | undefined, goods: Goods) {
  const kept = orders.filter(order => order.buyer === member && !isOver(order)).flatMap(({ lines }) => lines)
  return Math.max(0, goods.limit - kept.reduce((sum, { of, num }) => (of === goods ? sum + num : sum), 0))
}

/** Reads the selected goods from a checkout request. Refuses goods that the member can't buy. */
export function select(world: World, member: Member, fields: Fields): Selection {
  const { id, num, specid, buystatus } = fields
  const goods = world.goods.find(one => one.id === String(id))
  if (!goods) throw refuse('商品不存在或已下架')
  const spec = goods.specs.find(one => one.id === String(specid))
  if (goods.specs.length && !spec) throw refuse('请选择商品规格')
  const count = Number(num)
  if (!Number.isInteger(count) || count < 1) throw refuse('购买数量不正确')
  const prize = claimedPrize(world, member, fields)
  if (prize) {
    if (prize.of !== goods || count > 1) throw refuse('奖品信息不正确')
    return { goods, spec, num: 1, unit: 0, prize, isTeam: false }
  }
  if (goods.off && !goods.activity) throw refuse('商品已下架')
  if (!goods.activity && !isOffered(world, goods)) throw refuse('活动已结束')
  if (!hasBegun(world, goods)) throw refuse('活动还没有开始')
  if (goods.cardMark === 2 && !hasCard(world, member)) throw refuse('该商品会员特供，请先成为会员')
  const fault = goods.activity && enrolmentFault(world, member, goods)
  if (fault) throw refuse(fault)
  const stock = Math.min(goods.stock, spec?.stock ?? Infinity)
  if (count > stock) throw refuse(stock > 0 ? `库存只剩${stock}件` : '商品已售罄')
  const left = allowance(world, member, goods)
  if (goods.limit && count > left) throw refuse(left ? `每人限购${goods.limit}件，您还可购买${left}件` : '购买数量已达上限')

  const bargain = goods.type === '7' ? world.bargains.find(one => one.by === member && one.of === goods) : undefined
  if (goods.type === '7' && !bargain) throw refuse('请先发起砍价')
  if (bargain && (isBought(bargain) || count > 1)) throw refuse('同一商品仅可享受一次优惠价格')
  if (bargain && hasFailed(world, bargain)) throw refuse('砍价已结束')
  const isTeam = goods.type === '3' && String(buystatus) === '1'
  const alone = goods.type === '3' && !isTeam ? (spec?.alone ?? goods.alone ?? goods.old) : undefined
  const haggled = bargain && bargainPrice(bargain)
  return { goods, spec, num: count, unit: haggled ?? alone ?? spec?.price ?? priceOf(goods), bargain, isTeam }
}

/** A prize is free, so no discounts apply. */
const ofPrize = {
  sum: 0,
  hasCardPrice: false,
  perUnit: (() => 0) as (levelid: unknown) => number,
  held: 0,
  points: 0,
  first: 0,
  express: 0,
  reductions: [],
  packets: []
}

/** The discounts and delivery fees that an order can have, in cents. One point is worth one cent. */
export function terms(world: World, member: Member, { goods, unit, num, prize }: Selection) {
  if (prize) return ofPrize
  const hasCardPrice = goods.type === '1' || goods.type === '2' || (goods.type === '9' && goods.cardMark === 1)
  const perUnit = (levelid: unknown) =>
    Math.round(unit * (hasCardPrice ? (cardLevels.find(level => level.levelid === levelid)?.saves ?? 0) : 0))
  // Free orders, such as prizes, don't use up the discount.
  const isFirst = !world.orders.some(order => order.buyer === member && order.status !== 5 && order.lines.some(line => line.unit))
  const sum = unit * num
  return {
    sum,
    hasCardPrice,
    perUnit,
    held: hasCard(world, member) ? perUnit(member.card!.levelid) * num : 0,
    points: goods.points ? goods.points * num : Math.min(balance(world, member, 'points'), Math.floor(sum * 0.1)),
    first: isFirst && ['1', '2', '3'].includes(goods.type) ? FIRST_ORDER : 0,
    express: [1, 2].includes(goods.way) ? EXPRESS : 0,
    reductions: goods.type === '2' ? reductions : [],
    packets: ['5', '7', '8'].includes(goods.type)
      ? []
      : packetsOf(world, member).filter(({ full, store, tenths }) => !tenths && sum >= full && (!store || store === goods.store))
  }
}

/** The binding bill for an order with the buyer's choices. The app only shows a preview. */
export function billOf(world: World, member: Member, selection: Selection, fields: Fields, packet?: Packet) {
  const offer = terms(world, member, selection)
  const usestatus = Number(fields.usestatus)
  const isHeld = hasCard(world, member)
  const card = isHeld ? undefined : cardLevels.find(({ id }) => id === String(fields.vip_card_id))
  const points = selection.goods.points || Number(fields.creditstatus) === 1 ? offer.points : 0
  const saved = isHeld ? offer.held : offer.perUnit(card?.levelid) * selection.num
  const freight = usestatus === 1 ? offer.express : usestatus > 1 && !selection.prize ? cityFreight(usestatus) : 0
  const cardPrice = cents(card?.price)
  const reached = Math.max(0, offer.sum - saved) + cardPrice
  const reduced = offer.reductions.find(({ full }) => reached >= full)?.cut ?? 0
  const bill: Order['bill'] = {
    freight,
    card: cardPrice,
    member: -saved,
    points: selection.goods.points ? 0 : -points,
    first: -offer.first,
    packet: -(packet?.cut ?? 0),
    reduced: -reduced
  }
  // Discounts for points, red packets, members and first orders never reduce the postage or the card's price.
  const goods = offer.sum + bill.member! + bill.points! + bill.first! + bill.packet! + (usestatus > 1 ? freight : 0)
  const price = Math.max(0, Math.max(0, goods) + (usestatus === 1 ? freight : 0) + cardPrice - reduced)
  return { price, points, card, bill }
}

/** The reader's own card. Readers without a card get the gold card as an example. */
export const cardFor = (world: World, reader: Member | undefined) =>
  (reader && hasCard(world, reader) && cardLevels.find(({ levelid }) => levelid === reader.card!.levelid)) || cardLevels[1]!

/** How much the card from `cardFor` saves on goods with a member price. */
export const cardSaving = (world: World, { cardMark, price }: Goods, reader: Member | undefined) =>
  cardMark === 1 ? Math.round(price * cardFor(world, reader).saves) : 0

/** How much a member has saved with member cards so far. */
export const savedByCard = ({ orders }: World, member: Member) =>
  orders.reduce((sum, order) => (order.buyer === member && order.paidAt && !isOver(order) ? sum - (order.bill.member ?? 0) : sum), 0)
