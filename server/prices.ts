import type { Fields, Member } from './feature'
import { cents, wayOf, type Selection } from './orders'

/** Member cards that can be bought with an order, and the part of a price that each saves. */
export const cardLevels = [
  { id: '1', levelid: '1', name: '湖畔银卡', price: '9.90', days: 30, saves: 0.05 },
  { id: '2', levelid: '2', name: '湖畔金卡', price: '68.00', days: 365, saves: 0.1 }
]

export interface RedPacket {
  id: string
  title: string
  label: string
  cut_money: string
  full_money: string
  redpack_type: number
  use_where: string
  time: string
  used?: boolean
}

/** Spend so much, save so much, in yuan; the highest threshold stands first. */
const reductions = [
  { full_money: 300, cut_money: 30 },
  { full_money: 150, cut_money: 10 }
]
const FIRST_ORDER = 200
const EXPRESS = 600
export const cityFreight = (usestatus: unknown) => (Number(usestatus) === 3 ? 400 : 300)

/** What a member's order could save and could cost, in cents. One point is worth one cent. */
export function terms(member: Member, { goods, unit, num }: Selection, isFirstOrder: boolean) {
  const isPoints = goods.type === '8'
  const hasCardPrice = goods.type === '1' || goods.type === '2'
  const perUnit = (levelid: unknown) =>
    Math.round(unit * (hasCardPrice ? (cardLevels.find(level => level.levelid === levelid)?.saves ?? 0) : 0))
  const sum = unit * num
  return {
    sum,
    hasCardPrice,
    perUnit,
    held: perUnit(member.cardLevel) * num,
    points: isPoints ? Number(goods.price) * num : Math.min(Number(member.credit1 ?? 0), Math.floor(sum * 0.1)),
    first: isFirstOrder && ['1', '2', '3'].includes(goods.type) ? FIRST_ORDER : 0,
    express: [1, 2].includes(wayOf(goods)) ? EXPRESS : 0,
    reductions: goods.type === '2' ? reductions : []
  }
}

/** The bill of an order as the buyer chose it. The app shows a preview of it; this is what counts. */
export function billOf(
  member: Member,
  selection: Selection,
  { isFirstOrder, packet, fields }: { isFirstOrder: boolean; packet?: RedPacket; fields: Fields }
) {
  const offer = terms(member, selection, isFirstOrder)
  const isPoints = selection.goods.type === '8'
  const usestatus = Number(fields.usestatus)
  const card = member.cardLevel ? undefined : cardLevels.find(({ id }) => id === String(fields.vip_card_id))
  const points = isPoints || Number(fields.creditstatus) === 1 ? offer.points : 0
  const byCard = member.cardLevel ? offer.held : offer.perUnit(card?.levelid) * selection.num
  const freight = usestatus === 1 ? offer.express : usestatus > 1 ? cityFreight(usestatus) : 0
  const cardPrice = cents(card?.price)

  const reached = Math.max(0, offer.sum - (member.cardLevel ? offer.held : offer.perUnit(card?.levelid))) + cardPrice
  const reduced = cents(offer.reductions.find(({ full_money }) => reached >= cents(full_money))?.cut_money)
  const goods = offer.sum - byCard - (isPoints ? 0 : points) - offer.first - cents(packet?.cut_money) + (usestatus > 1 ? freight : 0)
  const due = Math.max(0, Math.max(0, goods) + (usestatus === 1 ? freight : 0) + cardPrice - reduced)
  return { due, points, byCard, freight, card, cardPrice, reduced, first: offer.first }
}
