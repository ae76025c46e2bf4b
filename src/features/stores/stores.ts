import type { ChatGroup } from '@/app/records'
import { isOn, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'

/** What any page tells of a store at its head. Detail pages and designed blocks name the phone and the place differently. */
export interface StoreFace {
  id: Id
  storename?: string
  logo?: string
  /** 1: open for business. */
  is_business?: Flag
  /** Above 0: a store of the alliance. */
  memberred?: Id
  attestation?: { attestation?: Id; bondflag?: Flag } | readonly [] | null
  score?: Id
  storehours?: string | null
  address?: string
  /** A ready text; empty without a position. */
  distance?: string | null
  location?: { lat?: Id; lng?: Id } | readonly [] | null
  lat?: Id
  lng?: Id
  mobile?: string
  tel?: string
}

/** A red packet that the store gives out, and the designed page on which it is taken. */
export interface RedPacketOffer {
  money?: Id
  diypageid?: Id
  redid?: Id
}

/** An entry of a store's papers: one picture, several, or text. */
export interface StorePaper {
  type?: string
  value?: string | List<string>
}
export type StorePapers = Record<string, StorePaper> | readonly []

/** A store in full, as its page asks for it. */
export interface StoreDetail extends StoreFace {
  /** The owner; bills are paid with it. */
  mid?: Id
  /** 1: the member keeps this store. */
  is_collection?: Flag
  /** How many do. */
  pv?: Id
  tags?: List<string>
  tagslist?: List<{ title: string; content: string }>
  adv?: List<string>
  imgstyle?: { width?: Id; height?: Id } | readonly [] | null
  videourl?: string | null
  panorama?: string | null
  deliverystatus?: Flag
  /** 0: takes no bills. */
  payonline?: Flag
  hotelstatus?: Flag
  community?: ChatGroup | readonly [] | '' | null
  album?: List<string>
  introduction?: string | null
  wxapp_qrcode?: string | null
  moreinfo?: StorePapers | null
  order?: List<{ title?: string; type: string; status?: Flag }>
  redpackInfo?: RedPacketOffer | readonly [] | '' | null
  /** 1: there is a graphic for the video account. */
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

/** The shape of the pictures at the head, as CSS has it. */
export function headRatio({ imgstyle }: Pick<StoreDetail, 'imgstyle'>) {
  const { width, height } = recordOf(imgstyle) ?? {}
  return `${Number(width) || 750} / ${Number(height) || 420}`
}

/** A paper's texts read as one line. */
export const paperText = ({ value }: StorePaper) => (typeof value === 'string' ? value : listOf(value).join(' - '))
