import type { ChatGroup } from '@/app/records'
import { isOn, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'

/** The store data for `StoreHead`. The fields for phone and address differ between detail pages and designed blocks. */
export interface StoreFace {
  id: Id
  storename?: string
  logo?: string
  /** 1: open now. */
  is_business?: Flag
  /** Above 0: member of the store alliance. */
  memberred?: Id
  attestation?: { attestation?: Id; bondflag?: Flag } | readonly [] | null
  score?: Id
  storehours?: string | null
  address?: string
  /** Formatted text. Empty if the position is unknown. */
  distance?: string | null
  location?: { lat?: Id; lng?: Id } | readonly [] | null
  lat?: Id
  lng?: Id
  mobile?: string
  tel?: string
}

/** A store's red packet, with the designed page for claiming the packet. */
export interface RedPacketOffer {
  money?: Id
  diypageid?: Id
  redid?: Id
}

/** A document of a store: pictures or text. */
export interface StorePaper {
  type?: string
  value?: string | List<string>
}
export type StorePapers = Record<string, StorePaper> | readonly []

/** All data for a store's page. */
export interface StoreDetail extends StoreFace {
  /** Member id of the owner. Needed for paying a bill. */
  mid?: Id
  /** 1: the member has saved this store. */
  is_collection?: Flag
  /** Number of members who saved the store. */
  pv?: Id
  tags?: List<string>
  tagslist?: List<{ title: string; content: string }>
  adv?: List<string>
  imgstyle?: { width?: Id; height?: Id } | readonly [] | null
  videourl?: string | null
  panorama?: string | null
  deliverystatus?: Flag
  /** 0: the store doesn't accept bill payments. */
  payonline?: Flag
  hotelstatus?: Flag
  community?: ChatGroup | readonly [] | '' | null
  album?: List<string>
  introduction?: string | null
  wxapp_qrcode?: string | null
  moreinfo?: StorePapers | null
  order?: List<{ title?: string; type: string; status?: Flag }>
  redpackInfo?: RedPacketOffer | readonly [] | '' | null
  /** 1: offers a picture for sharing in the video account. */
  imgtext?: Flag
}

export interface StoreNews {
  id: Id
  content?: string
  pic?: List<string>
  createtime: Id
}

export const isOpen = ({ is_business }: StoreFace) => isOn(is_business)
export const phoneOf = ({ mobile, tel }: StoreFace) => mobile || tel || ''

/** The CSS aspect ratio of the header pictures. */
export function headRatio({ imgstyle }: Pick<StoreDetail, 'imgstyle'>) {
  const { width, height } = recordOf(imgstyle) ?? {}
  return `${Number(width) || 750} / ${Number(height) || 420}`
}

/** The texts of a document in one line. */
export const paperText = ({ value }: StorePaper) => (typeof value === 'string' ? value : listOf(value).join(' - '))
