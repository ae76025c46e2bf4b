import type { ActivityPlan } from './activities'
import type { SpecRow } from '@/features/goods/specs'
import type { Fields } from '../feature'
import type { World } from './index'
import type { Store } from './stores'
import { byItself } from './time'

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

/** What an order takes from and gives back to. */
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
  /** What it costs without a team. */
  alone?: number
  stock: number
  /** Its merchant doesn't offer it any more. */
  isGone?: boolean
  /** Of an activity: for how many people it is, at least and in all. */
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
  /** What points goods cost. */
  points: number
  specs: Spec[]
  /** How it can be had: 0 at the store, 1 by express, 2 either, 4 same-city delivery. */
  way: 0 | 1 | 2 | 4
  /** How many a member may buy in all; 0 is without limit. */
  limit: number
  /** When its sale begins and ends. */
  from: number
  until: number
  /** 1: members of the card pay less; 2: it is meant for them. */
  cardMark: 0 | 1 | 2
  /** An outside supplier lets in on one of the next days, and asks for the name of one visitor or of all. */
  ticket?: { days: number; names: 'one' | 'all' }
  /** Its buyer gets the numbers of cards at once. */
  isCard?: boolean
  /** It is used by appointment. */
  bookable?: boolean
  /** What the buyer has to confirm first. */
  notice: string
  /** What an activity has beside the rest; it is enrolled in from `from` to `until`. */
  activity?: ActivityPlan
  /** The groups that its specs combine. */
  groups?: SpecRow[]
  /** Its store doesn't offer it at present. */
  off?: boolean
  /** Why it is off, if its merchant didn't just take it off. */
  shelf?: 'bin' | 'review' | 'refused'
  /** What it costs without a team, how many make one, and for how many hours they may look for each other. */
  alone?: number
  team?: { size: number; hours: number }
  /** Its price rises with what has been sold. */
  ladder?: { max: number; price: number }[]
  /** What a friend takes off its price: above so much, between the two sums. */
  cuts?: { above: number; least: number; most: number }[]
  /** What else its merchant has written, as the form sends it. */
  form?: Fields
}

/** What it costs at present: on a ladder, what the step says that its sales have reached. */
export const priceOf = ({ sold, ladder, price }: Goods) => (ladder?.find(({ max }) => sold < max) ?? ladder?.at(-1))?.price ?? price

export const goodsOf = ({ goods }: World, id: unknown) => goods.find(one => one.id === String(id))

/** The goods has been taken off, or its sale is over. */
export const isOffered = ({ clock }: World, { off, until }: Goods) => !off && until > clock.now

/** Stores of this city begin a sale anew when it ends, so that there is always something to buy. */
export function keepOnSale(world: World, item: Goods, length: number) {
  byItself(world, item.store, item.until - world.clock.now, () => {
    if (item.until > world.clock.now) return
    item.until += length
    keepOnSale(world, item, length)
  })
}

export const hasBegun = ({ clock }: World, { from }: Goods) => from <= clock.now

/** What a merchant is about to describe. */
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
