import type { ActivityPlan } from './activities'
import type { SpecRow } from '@/features/goods/specs'
import type { Fields } from '../feature'
import type { World } from './index'
import type { Store } from './stores'
import { simulate } from './time'

/** Sale kinds of goods: 1 flash sale, 2 group buy, 3 team buy, 5 coupon, 7 bargain, 8 points goods, 9 activity. */
export type GoodsType = '1' | '2' | '3' | '5' | '7' | '8' | '9'

/** The server plugin that sells each kind. */
export const goodsPlugins: Record<GoodsType, string> = {
  1: 'rush',
  2: 'groupon',
  3: 'nkfightgroup',
  5: 'coupon',
  7: 'bargain',
  8: 'consumption',
  9: 'activity'
}

/** Anything with a stock that orders reduce and refunds restore. */
export interface Stocked {
  stock: number
  sold: number
}

export interface Spec {
  id: string
  /** Ids of the chosen items, joined by "_". */
  specs: string
  title: string
  price: number
  /** The price without a team. */
  alone?: number
  stock: number
  /** Whether the merchant has removed this combination of options. */
  isGone?: boolean
  /** Activities only: minimum and maximum number of participants. */
  least?: number
  places?: number
}

/** Goods of the city's stores. Prices are cents. */
export interface Goods extends Stocked {
  id: string
  type: GoodsType
  store: Store
  title: string
  icons: string
  logo: string
  price: number
  old: number
  /** The price in points, for points goods. */
  points: number
  specs: Spec[]
  /** Delivery: 0 at the store, 1 by express, 2 either, 4 same-city delivery. */
  way: 0 | 1 | 2 | 4
  /** How many a member may buy in total; 0 means no limit. */
  limit: number
  /** Start and end of the sale. */
  from: number
  until: number
  /** 1: holders of the member card pay less; 2: only they can buy the goods. */
  cardMark: 0 | 1 | 2
  /** Admission on one of the next `days` days. The supplier needs the name of one visitor or of all. */
  ticket?: { days: number; names: 'one' | 'all' }
  /** Whether the buyer gets card numbers right after the payment. */
  isCard?: boolean
  /** Whether buyers make an appointment to use the goods. */
  bookable?: boolean
  /** What the buyer has to confirm first. */
  notice: string
  /** Activities only. Enrolment is open from `from` to `until`. */
  activity?: ActivityPlan
  /** The groups of options that the specs combine. */
  groups?: SpecRow[]
  /** Whether the goods are currently not on sale. */
  off?: boolean
  /** Why the goods are off sale, if the merchant didn't simply take them off. */
  shelf?: 'bin' | 'review' | 'refused'
  /** The price without a team, and a team's size and time limit in hours. */
  alone?: number
  team?: { size: number; hours: number }
  /** Price steps: each price applies until `max` pieces are sold. */
  ladder?: { max: number; price: number }[]
  /** Bargains only: while the price is above `above`, a friend cuts it by `least` to `most` cents. */
  cuts?: { above: number; least: number; most: number }[]
  /** Further fields of the merchant's form, as sent. */
  form?: Fields
}

/** The current price. With a `ladder`, this is the price of the step that the sales have reached. */
export const priceOf = ({ sold, ladder, price }: Goods) => (ladder?.find(({ max }) => sold < max) ?? ladder?.at(-1))?.price ?? price

export const goodsOf = ({ goods }: World, id: unknown) => goods.find(one => one.id === String(id))

/** Whether the goods are on sale and the sale hasn't ended. */
export const isOffered = ({ clock }: World, { off, until }: Goods) => !off && until > clock.now

/** Simulated stores extend each sale when it ends, so that there is always something to buy. */
export function keepOnSale(world: World, item: Goods, length: number) {
  simulate(world, item.store, item.until - world.clock.now, () => {
    if (item.until > world.clock.now) return
    item.until += length
    keepOnSale(world, item, length)
  })
}

export const hasBegun = ({ clock }: World, { from }: Goods) => from <= clock.now

/** Empty goods for the merchant's form. */
export const blankGoods = (world: World, store: Store, type: GoodsType): Goods => ({
  id: world.nextId(),
  type,
  store,
  title: '',
  icons: 'shopping-bags',
  logo: '',
  price: 0,
  old: 0,
  points: 0,
  stock: 0,
  sold: 0,
  specs: [],
  way: 0,
  limit: 0,
  from: world.clock.now,
  until: 0,
  cardMark: 0,
  notice: ''
})
