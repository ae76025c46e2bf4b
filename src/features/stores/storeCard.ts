import { isOn, type Flag, type Id, type List } from '@/app/wire'
import type { StoreGoodsList } from './storeGoods'

/** Stores without reviews have no score. */
export const scoreText = (score: Id | null | undefined) => (Number(score) ? `${Number(score)}分` : '暂无评分')

/** A store in lists and in designed pages. */
export interface StoreCard {
  id: Id
  storename?: string
  logo?: string
  /** An app link or URL to open instead of the store's page. */
  shop_url?: string | null
  score?: Id
  /** Formatted text. Empty or a space if the position is unknown. */
  distance?: string | null
  /** Formatted text, may contain HTML. */
  storehours?: string | null
  address?: string
  salesVolume?: Id
  tags?: List<string>
  catename?: string | null
  /** The discount for paying a bill at the store. */
  falsediscount?: string | null
  /** 0: closed. */
  is_business?: Flag
  /** Above 0: member of the store alliance. */
  memberred?: Id
  deliverystatus?: Flag
  attestation?: { attestation?: Id; bondflag?: Flag } | null
  panorama?: Flag
  videourl?: Flag
  goods?: StoreGoodsList
}

/** Where the cards are shown: a designed page, a post, or a member's profile. Decides which marks appear. */
export type StoreCardHost = 'block' | 'post' | 'profile'

export interface StoreMark {
  kind: 'delivery' | 'certified' | 'deposit' | 'panorama' | 'video'
  icon: string
  label: string
  /** Shown after a tap, in lists that explain the marks. */
  tip?: string
}

const marks: Record<StoreMark['kind'], Omit<StoreMark, 'kind'>> = {
  delivery: { icon: 'logistics', label: '同城配送' },
  certified: { icon: 'success', label: '已认证', tip: '商户已认证' },
  deposit: { icon: 'shield-o', label: '已缴保证金', tip: '商户保证金已缴纳' },
  panorama: { icon: 'eye-o', label: '全景', tip: '已上传商户全景' },
  video: { icon: 'play', label: '视频', tip: '已上传商户视频' }
}

/** The marks after a store's name, in display order. */
export function storeMarks(store: StoreCard, host?: StoreCardHost): StoreMark[] {
  const shown: Record<StoreMark['kind'], boolean> = {
    delivery: host === 'block' && isOn(store.deliverystatus),
    certified: host !== 'profile' && Number(store.attestation?.attestation) === 2,
    deposit: host !== 'profile' && isOn(store.attestation?.bondflag),
    // Some servers send a URL instead of a flag. `isOn` ignores URLs.
    panorama: isOn(store.panorama),
    video: isOn(store.videourl)
  }
  return (Object.keys(marks) as StoreMark['kind'][]).filter(kind => shown[kind]).map(kind => ({ kind, ...marks[kind] }))
}

export const isClosed = ({ is_business }: StoreCard) => String(is_business ?? '') === '0'
