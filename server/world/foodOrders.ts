import { refuse } from '../feature'
import { unitPrice, type CartLine } from './dishes'
import type { World } from './index'
import { balance, post } from './money'
import { end, place, type Line, type Order, type Use } from './orders'
import { packetsOf, type Packet } from './packets'
import { hasCard, type Member } from './people'
import type { Address } from './places'
import type { Store } from './stores'

/** A table in a store. */
export interface Table {
  id: string
  store: Store
  name: string
  seats: number
  /** Cover charge per guest, in cents. */
  fee: number
}

export const tableOf = ({ tables }: World, id: unknown) => tables.find(one => one.id === String(id))

/** How the buyer gets the food: 0 picks it up, 1 delivered by the store, 2 delivered by a rider. */
export type FoodWay = 0 | 1 | 2
const uses: Use[] = ['counter', 'store', 'rider']
const freights = [0, 300, 400] as const

/** Delivery methods by store id. Other stores offer pickup and their own delivery. */
const waysOfStores: Record<string, FoodWay[]> = { 2: [0, 1, 2], 3: [1, 2], 7: [0, 1, 2], 13: [1] }
export const waysOf = (stores: readonly Store[]) =>
  ([0, 1, 2] as const).filter(way => stores.every(({ sid }) => (waysOfStores[sid] ?? [0, 1]).includes(way)))

/** A store's lowest delivery fee, in cents. */
export const leastFreight = (store: Store) => freights[waysOf([store]).find(way => way > 0) ?? 0]

/** Minimum order value for delivery, in cents. */
export const LEAST_BROUGHT = 2000
/** Delivery range of a store's own staff, in kilometres. */
export const RANGE = 5
const REDUCTION = { full: 6000, cut: 500 }
const POINTS_SHARE = 0.1
const RED_SHARE = 0.2

export interface FoodWish {
  way: FoodWay
  table?: Table
}

/** The costs and possible discounts of one store's cart lines, in cents. */
export function foodTerms(world: World, buyer: Member, lines: readonly CartLine[], { way, table }: FoodWish) {
  const { store } = lines[0]!
  const sumOf = (read: (line: CartLine) => number) => lines.reduce((sum, line) => sum + read(line) * line.num, 0)
  const goods = sumOf(unitPrice)
  const packing = sumOf(({ dish }) => dish.packing)
  const freight = table ? 0 : freights[way]
  const reduced = goods >= REDUCTION.full ? REDUCTION.cut : 0
  return {
    store,
    goods,
    packing,
    freight,
    reduced,
    /** The store's total before the member's own discounts. */
    sum: goods + packing + freight - reduced,
    member: hasCard(world, buyer) ? sumOf(({ dish }) => (dish.cardMark === 1 ? dish.saves : 0)) : 0,
    red: Math.min(balance(world, buyer, `store ${store.sid}`), Math.round(goods * RED_SHARE)),
    packets: packetsOf(world, buyer).filter(one => !one.tenths && goods >= one.full && (!one.store || one.store === store))
  }
}
type Terms = ReturnType<typeof foodTerms>

/** How many points the buyer can use: one cent each, at most a tenth of the food's price. */
export const pointsFor = (world: World, buyer: Member, terms: readonly Terms[]) =>
  Math.min(balance(world, buyer, 'points'), Math.floor(terms.reduce((sum, { goods }) => sum + goods, 0) * POINTS_SHARE))

/** Groups cart lines by store, in the order in which the stores first appear. */
export const byStore = (lines: readonly CartLine[]) =>
  [...new Set(lines.map(({ store }) => store))].map(store => lines.filter(line => line.store === store))

/** Converts a cart line to an order line. */
export const orderLine = ({ dish, spec, extras, num }: CartLine): Line => ({
  of: dish,
  spec,
  num,
  unit: unitPrice({ dish, spec, extras }),
  extras: extras.map(({ title }) => title).join('，')
})

interface FoodDraft extends FoodWish {
  /** The cart lines of each store, with the buyer's remark and the chosen red packet. */
  parts: { lines: CartLine[]; remark?: string; packet?: Packet }[]
  address?: Address
  diners: number
  usesPoints: boolean
  usesRed: boolean
}

/** Orders the cart: one order per store, all in one payment. */
export function orderFood(world: World, buyer: Member, { parts, way, table, address, diners, usesPoints, usesRed }: FoodDraft): Order[] {
  const bills = parts.map(({ lines, packet, remark }) => ({ ...foodTerms(world, buyer, lines, { way, table }), lines, packet, remark }))
  let left = usesPoints ? pointsFor(world, buyer, bills) : 0
  const tid = `T${world.clock.now}${world.nextId()}`
  const made: Order[] = []
  try {
    for (const { store, lines, goods, packing, freight, reduced, member, red: offered, packet, remark } of bills) {
      const isOff = lines.find(({ dish, spec }) => dish.shelf !== 2 || spec?.isGone)
      if (isOff) throw refuse(`${isOff.dish.title} 已下架`)
      const seat = diners * (table?.fee ?? 0)
      const packed = diners ? 0 : packing
      const cut = Math.min(packet?.cut ?? 0, goods)
      let due = Math.max(0, goods + packed + freight + seat - reduced - member - cut)
      const points = Math.min(left, due)
      left -= points
      due -= points
      const red = usesRed ? Math.min(offered, due) : 0
      due -= red
      const order = place(world, buyer, {
        // Free orders are paid at once, so they don't share the payment's id.
        ...(due && { tid }),
        plugin: 'citydelivery',
        title: lines.map(({ dish }) => dish.title).join('、'),
        seller: store,
        lines: lines.map(orderLine),
        use: table ? 'counter' : uses[way],
        bill: { freight, packing: packed, seat, reduced: -reduced, member: -member, points: -points, packet: -cut - red },
        price: due,
        points,
        packet,
        address: address && { ...address },
        remark,
        ...(table && diners && { table: { name: table.name, people: diners } })
      })
      post(world, buyer, `store ${store.sid}`, -red, order.title, order)
      made.push(order)
    }
  } catch (refusal) {
    // If one order fails, all are cancelled and the cart stays as it was.
    for (const order of made) end(world, order, order.paidAt ? 7 : 5)
    throw refusal
  }
  const gone = parts.flatMap(({ lines }) => lines)
  world.cart = world.cart.filter(line => !gone.includes(line))
  return made
}
