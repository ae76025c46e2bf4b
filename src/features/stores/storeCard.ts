import { isOn, type Flag } from '@/app/wire'
import { navigationTo } from '@/app/links'
import type { StoreGoods } from '@/features/designed/diyPage'

/** A store as lists and designed pages carry it. */
export interface StoreCard {
  id: string | number
  storename?: string
  logo?: string
  /** A page link or web address in place of the store's own page. */
  shop_url?: string | null
  score?: string | number
  /** A ready text; without a position it is empty or a blank. */
  distance?: string | null
  /** A ready text, which may hold markup. */
  storehours?: string | null
  address?: string
  salesVolume?: string | number
  tags?: string[] | null
  catename?: string | null
  /** 0: closed now. */
  is_business?: Flag
  /** Above 0: a store of the alliance. */
  memberred?: string | number
  deliverystatus?: Flag
  attestation?: { attestation?: string | number; bondflag?: Flag } | null
  panorama?: unknown
  videourl?: unknown
  /** By kind as the server sends it, or already with badges. */
  goods?: Record<string, StoreGoods | ''> | StoreGoods[] | null
}

/** Which list shows the cards: 1 tabbed list, 2 store list block, 3 store list page, 4 stores of a post, 5 stores of a member. */
export type StoreCardPageType = number | string

export interface StoreMark {
  kind: 'delivery' | 'certified' | 'deposit' | 'panorama' | 'video'
  icon: string
  label: string
  /** What a tap says, where the list explains its marks. */ tip?: string
}

const marks: Record<StoreMark['kind'], Omit<StoreMark, 'kind'>> = {
  delivery: { icon: 'logistics', label: '同城配送' },
  certified: { icon: 'success', label: '已认证', tip: '商户已认证' },
  deposit: { icon: 'shield-o', label: '已缴保证金', tip: '商户保证金已缴纳' },
  panorama: { icon: 'eye-o', label: '全景', tip: '已上传商户全景' },
  video: { icon: 'play', label: '视频', tip: '已上传商户视频' }
}

/** The marks behind a store's name, in their order. */
export function storeMarks(store: StoreCard, pagetype: StoreCardPageType): StoreMark[] {
  const shown: Record<StoreMark['kind'], boolean> = {
    delivery: Number(pagetype) === 2 && isOn(store.deliverystatus),
    certified: pagetype !== 5 && Number(store.attestation?.attestation) === 2,
    deposit: pagetype !== 5 && isOn(store.attestation?.bondflag),
    // An address may stand here too, and is no flag.
    panorama: store.panorama === 1,
    video: store.videourl === 1
  }
  return (Object.keys(marks) as StoreMark['kind'][]).filter(kind => shown[kind]).map(kind => ({ kind, ...marks[kind] }))
}

export const isClosed = ({ is_business }: StoreCard) => String(is_business ?? '') === '0'
/** The storefront of a store. */
export const storefront = (sid: string | number | undefined) => `pagesA/merchantcustomization/merchantcustomization?sid=${sid ?? ''}`
export const storeLink = ({ shop_url, id }: StoreCard) => shop_url || storefront(id)
export const openStore = (store: StoreCard) => navigationTo({ url: storeLink(store) })
export const payAtStore = ({ id }: StoreCard) => navigationTo({ url: `pages/subPages2/newBuyOrder/buyOrder?sid=${id}` })

/** What of a store's goods shows: whole lines, and the badges alone of those that are folded away. */
export function foldGoods(goods: StoreGoods[], unfolded: boolean) {
  const foldable = goods.length > 2
  const folded = foldable && !unfolded
  return { foldable, lines: folded ? goods.slice(0, 1) : goods, rest: folded ? goods.slice(1).filter(({ tag }) => tag) : [] }
}
