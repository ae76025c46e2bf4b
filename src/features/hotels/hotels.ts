import { big } from '@/app/money'
import type { ChatGroup, Review } from '@/app/records'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { HotelRoom } from './rooms'

/** A hotel in a list. Hotels are stores, so `id` is the store's id. */
export interface HotelCard {
  id: Id
  storename: string
  logo?: string
  score?: Id
  buynum?: Id
  hotellabel?: List<string>
  address?: string
  distance?: string
  /** The price of the cheapest room. */
  hotelprice?: Amount
}

export interface HotelDetail {
  storeinfo: {
    storename: string
    score?: Id
    address?: string
    distance?: string
    /** Some servers send no coordinates. */
    lat?: Id
    lng?: Id
    mobile?: string
    payonline?: Flag
    videourl?: string
    panorama?: string
    adv?: List<string>
    /** The height for a width of 750. */
    imgstyle?: { height?: Id }
    introduction?: string
    hotellabel?: List<{ image?: string; title: string }>
  }
  singleroom?: List<HotelRoom>
  suiteroom?: List<HotelRoom>
  hourroom?: List<HotelRoom>
  /** What the hotel delivers to the rooms. */
  citydelivery?: List<{ id: Id; thumb?: string; name: string; price: Amount }>
  comment?: { list?: List<Review>; allnum?: Id }
  community?: ChatGroup | readonly [] | '' | null
}

export interface HotelIndex {
  adv?: List<{ thumb: string; link?: string }>
  recommend?: List<HotelCard>
  headline?: List<{ id: Id; title: string; classname?: string; uptime?: string; display_img?: string }>
  text?: Partial<Record<'tjjdtext' | 'tjjddesc' | 'zxzxtext' | 'zxzxdesc' | 'fjjdtext' | 'fjjddesc', string>>
}

/** Whole scores are shown with one decimal. */
export const scoreText = (score: Id) => (Number.isInteger(Number(score)) ? `${Number(score)}.0` : String(score))

/** A price range per night. An empty `max` means no upper limit. */
export interface PriceRange {
  min: Id | number
  max: Id | number
}

export const anyPrice: PriceRange = { min: 0, max: 1000 }

/** Preset price ranges, with the matching positions of the slider. */
export const priceChoices = [
  { text: '100以下', range: { min: 0, max: 100 }, slider: [0, 100] },
  { text: '100-200', range: { min: 100, max: 200 }, slider: [100, 200] },
  { text: '200-400', range: { min: 200, max: 400 }, slider: [200, 400] },
  { text: '400-700', range: { min: 400, max: 700 }, slider: [400, 700] },
  { text: '700-1000', range: { min: 700, max: 1000 }, slider: [700, 1000] },
  { text: '1000以上', range: { min: 1000, max: '' }, slider: [900, 1000] }
] as const

export function rangeText({ min, max }: PriceRange): string {
  if (max === '') return `${min}以上`
  return Number(min) ? `${min}-${max}` : `${max}以下`
}

/** The price range in a link, if it has one. */
export const linkedRange = ({ minimumprice: min = '', maximumprice: max = '' }: { minimumprice?: string; maximumprice?: string }) =>
  min || max ? { min, max } : undefined

/** The text of the price tab. */
export const tabText = ({ min, max }: PriceRange) => (max === '' ? `${min}以上` : `${min || 0}-${max}`)

/** How the list can be sorted. The default order has an empty id. */
export const hotelSorts = ['智能排序', '价格优先', '评分优先', '距离优先', '最新优先'].map((title, id) => ({
  id: id ? String(id) : '',
  title
}))

interface FullReduction {
  title?: string
  /** Sorted by threshold, highest first. */
  detail?: List<{ full_money: Amount; cut_money: Amount }>
}

interface PriceLine {
  title: string
  /** 0: the line shows no quantity. */
  num?: Id
  /** 1: the amount is subtracted. */
  symbol?: Flag
  money: Amount
}

export interface HotelPrice {
  allmoney: Amount
  detailed?: List<PriceLine>
}

export interface HotelBookingForm {
  setinfo?: { agreement?: string; cancel_desc?: string; tip_desc?: string }
  roominfo: HotelRoom & { storename?: string }
  disInfo?:
    | (HotelPrice & {
        discountInfo?: {
          creditdiscount?: Amount
          allcredit?: Id
          storeredmoney?: Amount
          fullreduce?: FullReduction | readonly [] | '' | null
        }
      })
    | null
  member?: { name?: string; mobile?: string }
}

/** The discount level that the price has reached, measured before the discount itself was subtracted. */
export function reachedTier({ title, detail }: FullReduction, { allmoney, detailed }: HotelPrice) {
  const taken = listOf(detailed).find(line => isOn(line.symbol) && line.title === title)
  const reached = big(allmoney).plus(big(taken?.money))
  return listOf(detail).find(({ full_money }) => reached.gte(big(full_money)))
}
