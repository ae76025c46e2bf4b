import { base64Json } from '@/app/text'
import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { isOpen } from './foodStores'

/** A dish of one sort with one set of extras, as it lies in the cart. */
export interface CartLine {
  id: Id
  goodid: Id
  /** 0: it has no sorts. */
  specid?: Id
  /** Ids of the extras, as the server keeps them. */
  specs?: string | null
  name: string
  thumb?: string
  price: Amount
  oldprice?: Amount
  num: Id
  /** What was chosen, in words. */
  specname?: string
}

/** What of one store lies in the member's cart. */
export interface StoreCart {
  sid: Id
  storename: string
  /** 0: the store is resting. */
  is_business?: Flag
  /** What the store calls its packing fee. */
  bzftext?: string
  cartinfo: {
    totalmoney: Amount
    deliveryprice?: Amount
    totalnum: Id
    goodslist?: List<CartLine>
  }
}

/** What is to be ordered, by store: the lines' ids, as the server gave them. */
export type CartSelection = { sid: Id; cartid: Id[] }[]

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The choice that the order form was opened with. */
    rameck: CartSelection
  }
}
declare module '@/app/events' {
  interface AppEvents {
    /** A cart has changed. */
    cartChanged: unknown
    /** The cashier has opened for food that is not ordered yet. */
    foodPayment: boolean
    /** The member has chosen a red packet for an order. */
    packetChosen: void
  }
}

/** What the cart's actions tell things in the cart apart by. */
export type CartItem = Pick<CartLine, 'goodid' | 'specid' | 'specs'>

export const linesOf = ({ cartinfo }: StoreCart) => listOf(cartinfo.goodslist).filter(({ num }) => Number(num) > 0)

const isSame = (one: CartItem, other: CartItem) =>
  String(one.goodid) === String(other.goodid) &&
  Number(one.specid || 0) === Number(other.specid || 0) &&
  (one.specs || '') === (other.specs || '')

export const findLine = (cart: StoreCart | undefined, item: CartItem) => cart && linesOf(cart).find(line => isSame(line, item))

/** How many of each dish the cart holds, of all its sorts. */
export function countsOf(cart: StoreCart | undefined) {
  const counts = new Map<string, number>()
  for (const { goodid, num } of cart ? linesOf(cart) : []) counts.set(String(goodid), (counts.get(String(goodid)) ?? 0) + Number(num))
  return counts
}

/** The cart with one more or one fewer. The sums are the server's, and follow with its next answer. */
export function stepped(cart: StoreCart, item: CartItem, by: 1 | -1): StoreCart {
  const { cartinfo } = cart
  const goodslist = listOf(cartinfo.goodslist).map(line => (isSame(line, item) ? { ...line, num: String(Number(line.num) + by) } : line))
  return { ...cart, cartinfo: { ...cartinfo, goodslist, totalnum: String(Math.max(0, Number(cartinfo.totalnum) + by)) } }
}

/** The chosen lines by store, without the stores that have none. */
export const selectionOf = (carts: readonly StoreCart[], chosen: ReadonlySet<Id>): CartSelection =>
  carts
    .map(cart => ({
      sid: cart.sid,
      cartid: linesOf(cart)
        .map(({ id }) => id)
        .filter(id => chosen.has(id))
    }))
    .filter(({ cartid }) => cartid.length)

/** How a selection travels to the server and to the order form. */
export const selectionText = (selection: CartSelection) => base64Json(selection)

/** All that can be ordered now: the lines of the stores that are open. */
export const orderable = (carts: readonly StoreCart[]) => new Set(carts.filter(isOpen).flatMap(cart => linesOf(cart).map(({ id }) => id)))
export const isWhole = (cart: StoreCart, chosen: ReadonlySet<Id>) => linesOf(cart).every(({ id }) => chosen.has(id))
