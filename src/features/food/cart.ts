import { big } from '@/app/money'
import { base64Json } from '@/app/text'
import { isSame, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { isOpen } from './foodStores'

/** A dish in the cart, with one variant and one set of extras. */
export interface CartLine {
  id: Id
  goodid: Id
  /** Id of the variant, or 0. */
  specid?: Id
  /** Ids of the extras, in the server's format. */
  specs?: string | null
  name: string
  thumb?: string
  price: Amount
  oldprice?: Amount
  num: Id
  /** The names of the chosen variant or extras. */
  specname?: string
}

/** The member's cart at one store. */
export interface StoreCart {
  sid: Id
  storename: string
  /** 0: the store is closed. */
  is_business?: Flag
  /** The store's name for its packaging fee. */
  bzftext?: string
  cartinfo: {
    totalmoney: Amount
    deliveryprice?: Amount
    totalnum: Id
    goodslist?: List<CartLine>
  }
}

/** The cart lines to order, by store. */
export type CartSelection = { sid: Id; cartid: Id[] }[]

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The selection that the order form was opened with. */
    rameck: CartSelection
  }
}
declare module '@/app/events' {
  interface AppEvents {
    /** The cart was changed. */
    cartChanged: unknown
  }
}

/** The fields that identify a line of the cart. */
type CartItem = Pick<CartLine, 'goodid' | 'specid' | 'specs'>

export const linesOf = (cart: StoreCart | undefined) => listOf(cart?.cartinfo.goodslist).filter(({ num }) => Number(num) > 0)

const isSameItem = (one: CartItem, other: CartItem) =>
  String(one.goodid) === String(other.goodid) &&
  Number(one.specid || 0) === Number(other.specid || 0) &&
  (one.specs || '') === (other.specs || '')

export const findLine = (cart: StoreCart | undefined, item: CartItem) => linesOf(cart).find(line => isSameItem(line, item))

/** How many of each dish are in the cart, all variants together. */
export function quantitiesByDish(cart: StoreCart | undefined) {
  const counts = new Map<string, number>()
  for (const { goodid, num } of linesOf(cart)) counts.set(String(goodid), (counts.get(String(goodid)) ?? 0) + Number(num))
  return counts
}

/** A dish that may not be in the cart yet. */
export type NewLine = Omit<CartLine, 'id' | 'num'>

/** Puts `now` in the place of `old`, or at the end of the list. */
const withReplaced = <T>(list: readonly T[], old: T, now: T) =>
  list.includes(old) ? list.map(one => (one === old ? now : one)) : [...list, now]

/** The carts after a quantity has changed. The server's next response has the exact amounts, with fees and discounts. */
export function withQuantityChanged(carts: readonly StoreCart[], sid: Id, line: NewLine, by: number): StoreCart[] {
  const cart = carts.find(one => isSame(one.sid, sid)) ?? { sid, storename: '', cartinfo: { totalmoney: '', totalnum: '0' } }
  const { totalmoney, totalnum, goodslist } = cart.cartinfo
  const lines = listOf(goodslist)
  const old = lines.find(one => isSameItem(one, line)) ?? { ...line, id: [line.goodid, line.specid, line.specs].join(), num: '0' }
  const cartinfo = {
    ...cart.cartinfo,
    goodslist: withReplaced(lines, old, { ...old, num: String(Number(old.num) + by) }),
    totalnum: String(Number(totalnum) + by),
    totalmoney: big(totalmoney).plus(big(line.price).times(by)).toFixed(2)
  }
  return withReplaced(carts, cart, { ...cart, cartinfo })
}

/** The chosen lines by store. Stores without chosen lines are left out. */
export const selectionOf = (carts: readonly StoreCart[], chosen: ReadonlySet<Id>): CartSelection =>
  carts
    .map(cart => ({
      sid: cart.sid,
      cartid: linesOf(cart)
        .map(({ id }) => id)
        .filter(id => chosen.has(id))
    }))
    .filter(({ cartid }) => cartid.length)

/** The selection in the format of the server and of links to the order form. */
export const selectionText = (selection: CartSelection) => base64Json(selection)

/** The ids of all lines from stores that are open. */
export const orderableLines = (carts: readonly StoreCart[]) =>
  new Set(carts.filter(isOpen).flatMap(cart => linesOf(cart).map(({ id }) => id)))
export const isFullyChosen = (cart: StoreCart, chosen: ReadonlySet<Id>) => linesOf(cart).every(({ id }) => chosen.has(id))
