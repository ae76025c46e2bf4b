import { refuse } from '../feature'
import type { Spec, Stocked } from './goods'
import type { World } from './index'
import { hasCard, type Member } from './people'
import type { Store } from './stores'

/** A section of a store's menu. */
export interface DishCategory {
  id: string
  store: Store
  name: string
}

/** An optional addition to a dish. At most one of each group can be chosen. */
export interface Extra {
  id: string
  title: string
  price: number
}

/** A dish or product that a store delivers the same day. Prices are cents. */
export interface Dish extends Stocked {
  id: string
  seller: Store
  category: DishCategory
  title: string
  logo: string
  /** Pictures that the dish's page shows instead of `logo`. */
  pictures?: string[]
  price: number
  old: number
  /** Packing fee for one piece. */
  packing: number
  specs: (Spec & { old?: number; daily?: number })[]
  extras: { id: string; title: string; items: Extra[] }[]
  /** 1: holders of the member card pay `saves` less; 2: only they can buy the dish. */
  cardMark: 0 | 1 | 2
  saves: number
  presale?: boolean
  detail: string
  /** 2 on sale, 4 off, 5 in review, 8 in the bin. */
  shelf: 2 | 4 | 5 | 8
}

export interface CartLine {
  id: string
  owner: Member
  store: Store
  dish: Dish
  spec?: Dish['specs'][number]
  extras: Extra[]
  num: number
}

export const dishOf = ({ dishes }: World, id: unknown) => dishes.find(one => one.id === String(id))
export const menuOf = ({ dishes }: World, store: Store) => dishes.filter(one => one.seller === store && one.shelf === 2)

/** The price of one piece, including its extras. */
export const unitPrice = ({ dish, spec, extras }: Pick<CartLine, 'dish' | 'spec' | 'extras'>) =>
  extras.reduce((sum, { price }) => sum + price, spec?.price ?? dish.price)

export const cartOf = ({ cart }: World, owner: Member | undefined, store?: Store) =>
  cart.filter(line => line.owner === owner && (!store || line.store === store))

/** Changes how many of a dish are in the cart. `count` turns the present number into the new one. */
export function fill(
  world: World,
  owner: Member,
  wish: { goodid?: string; specid?: string; specs?: string },
  count: (now: number) => number
) {
  const dish = dishOf(world, wish.goodid)
  if (!dish) throw refuse('商品不存在或已下架')
  const wanted = (wish.specs ?? '').split(',').filter(Boolean)
  const extras = dish.extras.flatMap(({ items }) => items.filter(({ id }) => wanted.includes(id)))
  const isSame = (line: CartLine) =>
    line.owner === owner &&
    line.dish === dish &&
    (line.spec?.id ?? '0') === (wish.specid || '0') &&
    line.extras.map(({ id }) => id).join() === extras.map(({ id }) => id).join()
  const line = world.cart.find(isSame)
  const now = line?.num ?? 0
  const num = Math.max(0, Math.floor(count(now)) || 0)
  const spec = dish.specs.find(({ id }) => id === wish.specid)
  // Only additions are checked: dishes that are no longer on sale can still be removed.
  if (num > now) {
    if (dish.shelf !== 2) throw refuse('商品不存在或已下架')
    if (dish.specs.length && !spec) throw refuse('请选择商品规格')
    if (dish.cardMark === 2 && !hasCard(world, owner)) throw refuse('该商品会员专享，请先成为会员')
    const stock = Math.min(dish.stock, spec?.stock ?? Infinity)
    if (num > stock) throw refuse(stock > 0 ? `库存只剩${stock}份` : '商品已售罄')
  }
  if (!num) world.cart = world.cart.filter(one => one !== line)
  else if (line) line.num = num
  else world.cart.push({ id: world.nextId(), owner, store: dish.seller, dish, spec, extras, num })
}
