import { isOn, type Flag, type Id, type List } from '@/app/wire'
import type { StoreGoodsList } from './storeGoods'

/** A new store waits for its first review. */
export const scoreText = (score: Id | null | undefined) => (Number(score) ? `${Number(score)}分` : '暂无评分')

/** A store as lists and designed pages carry it. */
export interface StoreCard {
  id: Id
  storename?: string
  logo?: string
  /** A page link or web address in place of the store's own page. */
  shop_url?: string | null
  score?: Id
  /** A ready text; without a position it is empty or a blank. */
  distance?: string | null
  /** A ready text, which may hold markup. */
  storehours?: string | null
  address?: string
  salesVolume?: Id
  tags?: List<string>
  catename?: string | null
  /** What paying a bill there saves. */
  falsediscount?: string | null
  /** 0: closed now. */
  is_business?: Flag
  /** Above 0: a store of the alliance. */
  memberred?: Id
  deliverystatus?: Flag
  attestation?: { attestation?: Id; bondflag?: Flag } | null
  panorama?: Flag
  videourl?: Flag
  goods?: StoreGoodsList
}

/** What shows the cards, where that makes a difference: the designer's store list, a post, or a member's profile. */
export type StoreCardHost = 'block' | 'post' | 'profile'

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
export function storeMarks(store: StoreCard, host?: StoreCardHost): StoreMark[] {
  const shown: Record<StoreMark['kind'], boolean> = {
    delivery: host === 'block' && isOn(store.deliverystatus),
    certified: host !== 'profile' && Number(store.attestation?.attestation) === 2,
    deposit: host !== 'profile' && isOn(store.attestation?.bondflag),
    // An address may stand here too, and is no flag.
    panorama: isOn(store.panorama),
    video: isOn(store.videourl)
  }
  return (Object.keys(marks) as StoreMark['kind'][]).filter(kind => shown[kind]).map(kind => ({ kind, ...marks[kind] }))
}

export const isClosed = ({ is_business }: StoreCard) => String(is_business ?? '') === '0'
