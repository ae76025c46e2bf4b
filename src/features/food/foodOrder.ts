import { Base64 } from 'js-base64'
import { big, priceText } from '@/app/money'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { RedPacketItem } from '@/app/records'
import { base64Json } from '@/app/text'
import { isOn, isSame, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { DeliveryAddress } from '@/features/addresses/addresses'
import { getStored } from '@/platform/storage'
import type { CartSelection } from './cart'

/** The red packet chosen for one store of the order. `index` is the store's place in the order. */
export interface PacketChoice {
  id: Id
  index: Id
}

declare module '@/composables/useResult' {
  interface PageResults {
    /** The red packet that the member has tapped. */
    packet: PacketChoice
  }
}

/** One store's part of a food order. Amounts are texts. "0.00" means none. */
export interface FoodOrderPart {
  sid: Id
  storename: string
  distance?: string
  goodlist?: List<{ thumb?: string; name: string; specname?: string; price: Amount; num: Id; creditmoney?: Amount }>
  redpacklist?: { list?: List<RedPacketItem> } | readonly []
  deliverymoney?: Amount
  alldeliverymoney?: Amount
  packingmoney?: Amount
  bzftext?: string
  fulldkmoney?: Amount
  allmoney?: Amount
  deliverydistance?: Id
  lowdeliverymoney?: Amount
  makeorderno?: string
  nkorderno?: string
}

export interface FoodOrderPreview {
  list?: List<FoodOrderPart>
  statistics: {
    goodallmoney?: Amount
    /** The total before red packets, points and red-packet money of the store. */
    toatlprice?: Amount
    packingmoney?: Amount
    deliveryprice?: Amount
    vipdiscount?: Amount
    fulldiscount?: Amount
    credit?: Amount
    allcredit?: Amount
    creditdiscount?: Amount
    storeredmoney?: Amount
    use_make?: Flag
    use_own?: Flag
    use_store?: Flag
    /** 1: pickup is the default. */
    defaultType?: Flag
  }
  address?: DeliveryAddress | readonly [] | ''
  thinfo?: { thname?: string; thmobile?: string } | readonly []
  tableinfo?: { name: string; peoplenum?: Id; mealfee?: Amount } | readonly []
  /** 1: the store is in a hospital and delivers to beds and nurse stations. */
  newdiy?: Flag
}

/** 0 pickup, 1 delivery by the store, 2 delivery by the platform's riders. */
export type DeliveryMode = 0 | 1 | 2

type Statistics = FoodOrderPreview['statistics']

/** The delivery modes on offer, in the order of the form. */
export function offeredModes({ use_make, use_own, use_store }: Statistics): DeliveryMode[] {
  const modes: [Flag | undefined, DeliveryMode][] = [
    [use_store, 1],
    [use_make, 2],
    [use_own, 0]
  ]
  return modes.filter(([flag]) => isOn(flag)).map(([, mode]) => mode)
}

/** The default mode: delivery before pickup, and the store's own delivery first. If all three are offered, the current mode stays. */
export function defaultMode(statistics: Statistics, current: DeliveryMode): DeliveryMode {
  const offered = offeredModes(statistics)
  return offered.length < 3 ? (offered[0] ?? current) : current
}

/** The choices that are preselected once, when the form opens. Other rules apply to orders from several carts, which have no `sid`. */
export function defaultChoices(statistics: Statistics, { sid, tableid, mode }: Pick<FoodOrderForm, 'sid' | 'tableid' | 'mode'>) {
  const { use_make, use_own, defaultType } = statistics
  const usual = sid || isOn(use_make) ? defaultMode(statistics, mode) : mode
  const deducts = !!sid || isOn(use_own)
  return { mode: isOn(defaultType) && !tableid ? 0 : usual, points: deducts, storeRed: deducts }
}

export const modeTexts = (isHospital: boolean): Record<DeliveryMode, [text: string, korean?: string]> => ({
  0: isHospital ? ['护士站取货'] : ['到店自取', '방문 수령'],
  1: ['商家配送', '상가 배송'],
  2: ['平台配送']
})

/** The red packets that a store of the order can use. A packet chosen for another store is left out. */
export function packetsFor({ redpacklist }: Pick<FoodOrderPart, 'redpacklist'>, place: number, choices: readonly PacketChoice[]) {
  const isHere = ({ index }: PacketChoice) => Number(index) === place
  const list = listOf(recordOf(redpacklist)?.list)
  const usable = list.filter(({ id }) => !choices.some(one => !isHere(one) && isSame(one.id, id)))
  const chosen = choices.find(isHere)
  return { usable, chosen: chosen && usable.find(({ id }) => isSame(id, chosen.id)) }
}

/** The choices after a tap on a packet. A store has at most one packet, and a second tap deselects it. */
export function togglePacket(choices: readonly PacketChoice[], tapped: PacketChoice): PacketChoice[] {
  const others = choices.filter(({ index }) => Number(index) !== Number(tapped.index))
  const isChosen = choices.some(one => !others.includes(one) && isSame(one.id, tapped.id))
  return isChosen ? others : [...others, tapped]
}

export interface FoodChoices {
  packets: readonly PacketChoice[]
  /** The member wants to pay with points. Counts only while the server offers this deduction. */
  points: boolean
  /** The same for red-packet money of the store. */
  storeRed: boolean
  /** Number of people eating at the table. 0 for takeaway. */
  diners?: number
}

const atLeastZero = (sum: ReturnType<typeof big>) => (sum.lt(0) ? big(0) : sum)

/** The total that the form shows, with two parts of it. The server calculates the amount that is charged. */
export function orderTotals(preview: FoodOrderPreview, { packets, points, storeRed, diners }: FoodChoices) {
  const { toatlprice, packingmoney, creditdiscount, storeredmoney } = preview.statistics
  const cut = listOf(preview.list).reduce((sum, part, place) => sum.plus(big(packetsFor(part, place, packets).chosen?.cut_money)), big(0))
  const table = recordOf(preview.tableinfo)
  const seats = big(table?.mealfee).times(diners ?? 0)
  let due = atLeastZero(big(toatlprice).minus(cut))
  // Meals at the table need no packaging.
  if (table && diners) due = due.plus(seats).minus(big(packingmoney))
  if (points) due = due.minus(big(creditdiscount))
  if (storeRed) due = due.minus(big(storeredmoney))
  return { total: atLeastZero(due).toFixed(2), packets: cut.toFixed(2), seats: seats.toFixed(2) }
}

type Line = [label: string, value: string]
const shownLines = (lines: [shown: unknown, ...Line][]) => lines.filter(([shown]) => shown).map(([, ...line]): Line => line)
const some = (amount: Amount) => !big(amount).eq(0)
const less = (amount: Amount) => `-${priceText(amount)}`

interface Words {
  say: (text: string, korean: string) => string
  points: string
}

/** The costs of one store, listed below its dishes. */
export function partLines(part: FoodOrderPart, mode: DeliveryMode, atTable: boolean, eatsIn: boolean, { say }: Words): Line[] {
  const { deliverymoney, packingmoney, bzftext, fulldkmoney, allmoney, deliverydistance, lowdeliverymoney } = part
  const isBrought = mode === 1 && !atTable
  return shownLines([
    [some(deliverymoney), say('配送费', '배송비용'), priceText(deliverymoney)],
    [some(packingmoney) && !eatsIn, say(bzftext || '包装费', '포장비용'), priceText(packingmoney)],
    [some(fulldkmoney), '满减优惠', less(fulldkmoney)],
    [
      true,
      say('小计', '합계'),
      priceText(
        big(allmoney)
          .minus(eatsIn ? big(packingmoney) : 0)
          .toString()
      )
    ],
    [isBrought && Number(deliverydistance), say('配送范围', '배송범위'), `${deliverydistance}KM以内`],
    [isBrought && big(lowdeliverymoney).gt(big(allmoney)), '起送金额', priceText(lowdeliverymoney)]
  ])
}

/** The costs of the whole order. */
export function totalLines(
  { statistics, tableinfo }: FoodOrderPreview,
  choices: FoodChoices,
  bill: ReturnType<typeof orderTotals>,
  { say, points }: Words
): Line[] {
  const { goodallmoney, packingmoney, deliveryprice, vipdiscount, fulldiscount, creditdiscount, storeredmoney } = statistics
  const table = recordOf(tableinfo)
  return shownLines([
    [true, say('商品总金额', '상품 총금액'), priceText(goodallmoney)],
    [some(packingmoney) && !(table && choices.diners), say('其他费用', '기타비용'), priceText(packingmoney)],
    [some(deliveryprice), say('运费', '운비'), priceText(deliveryprice)],
    [big(vipdiscount).gt(0), '会员优惠', less(vipdiscount)],
    [some(fulldiscount), '满减优惠', less(fulldiscount)],
    [some(bill.packets), '红包减免', less(bill.packets)],
    [choices.points && some(creditdiscount), `${points}抵扣`, less(creditdiscount)],
    [choices.storeRed && some(storeredmoney), '商户会员抵扣', less(storeredmoney)],
    [some(bill.seats), '餐位费', priceText(bill.seats)]
  ])
}

/** The values that the user can change. */
export interface FoodOrderForm {
  sid: string
  /** The encoded selection from several carts, taken from the link. */
  param: string
  tableid: string
  mode: DeliveryMode
  eatsIn: boolean
  diners: number
  contact: { name: string; phone: string }
  /** Messages to the stores, by store id. */
  remarks: Record<string, string>
  packets: readonly PacketChoice[]
  points: boolean
  storeRed: boolean
}

/** The first error in the form. Delivery needs an address, pickup and takeaway need a contact. */
export function formFault(preview: FoodOrderPreview, { tableid, mode, eatsIn, contact }: FoodOrderForm) {
  if (!tableid && mode) return findFirstError([[!recordOf(preview.address || undefined), '请选择收货地址', 'address']])
  if (tableid && eatsIn) return undefined
  return findFirstError([
    [!contact.phone, '请填写联系电话', 'phone'],
    [!canBeCalled(contact.phone), WRONG_PHONE, 'phone'],
    [!contact.name, '请填写联系人姓名', 'name']
  ])
}

function selectionOf(param: string): CartSelection {
  try {
    return JSON.parse(Base64.decode(param)) as CartSelection
  } catch {
    return getStored('rameck') ?? []
  }
}

/** The fields of the order request. */
export function orderFields(preview: FoodOrderPreview, form: FoodOrderForm) {
  const { sid, param, tableid, mode, eatsIn, diners, contact, remarks, packets, points, storeRed } = form
  const parts = listOf(preview.list).map((part, place) => ({
    ...part,
    remark: remarks[part.sid] ?? '',
    redpackid: packetsFor(part, place, packets).chosen?.id ?? ''
  }))
  const selection = selectionOf(param).map(entry => {
    const part = parts.find(one => isSame(one.sid, entry.sid))
    if (!part) return entry
    const { remark, deliverymoney: dadaprice, makeorderno, nkorderno, redpackid, alldeliverymoney: uuallprice } = part
    return { ...entry, remark, dadaprice, makeorderno, nkorderno, redpackid, uuallprice }
  })
  const [only, another] = parts
  const { creditdiscount, storeredmoney } = preview.statistics
  const address = recordOf(preview.address || undefined)
  const isNameless = tableid && eatsIn && !isOn(preview.newdiy)
  return {
    goodsinfo: param ? base64Json(selection) : '',
    addressid: address?.id ?? '',
    ...(!isNameless && { thname: contact.name, thmobile: contact.phone }),
    buytype: tableid ? 0 : mode,
    sid,
    creditstatus: Number(points && some(creditdiscount)),
    storeredstatus: Number(storeRed && some(storeredmoney)),
    ...(only &&
      !another && {
        remark: only.remark,
        deliverymoney: only.deliverymoney,
        makeorderno: only.makeorderno,
        nkorderno: only.nkorderno,
        redpackid: only.redpackid,
        alldeliverymoney: only.alldeliverymoney
      }),
    ...(tableid && { tableid, eatstatus: Number(eatsIn), ...(eatsIn && { eatnum: diners }) })
  }
}
