import { pageLink } from '@/app/links'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

/** The fields that the moment editor sends. */
export interface SentMoment {
  content: string
  /** Stored paths. `photo_show` has the matching URLs. */
  photo: string[]
  photo_show: string[]
  video: string
  lng: Id
  lat: Id
  /** If empty, no position is sent either. */
  address: string
}

/** A post that a dating member publishes for everybody. */
export interface DatingMoment extends Partial<Omit<SentMoment, 'photo' | 'photo_show'>> {
  id: Id
  /** Profile id of the author. */
  member_id?: Id
  nickname?: string
  avatar?: string
  gneder?: Id | null
  photo?: List<string>
  photo_show?: List<string>
  create_time?: string
  distances_text?: string
}

export interface MomentComment {
  id: Id
  /** Profile id of the author. */
  datingid?: Id
  avatar?: string
  nickname?: string
  gneder?: Id | null
  create_time?: string
  content?: string
  /** Above 0: the comment is a reply to this comment, written by `reply_name`. */
  reply_id?: Id | null
  reply_name?: string
  fabulous?: Id | null
  is_fabulous?: Flag
  list?: List<{ id: Id; nickname?: string; content?: string }>
}

/** The tabs of the feed, with the server's sort codes. */
export const momentSorts = [
  { value: 1, text: '最新' },
  { value: 2, text: '热门' },
  { value: 3, text: '附近' },
  { value: 4, text: 'VIP专区' }
] as const
export type MomentSort = (typeof momentSorts)[number]['value']

/** `id` 0 starts a new moment. */
export const momentEditor = (id: Id | 0 = 0) => pageLink('pages/subPages2/blindDate/dynamics/edit', { id })

export const emptyMoment = (): SentMoment => ({ content: '', photo: [], photo_show: [], video: '', lng: '', lat: '', address: '' })

/** Prepares a stored moment for the editor. Unknown fields are kept and sent back unchanged. */
export function storedMoment(moment: DatingMoment): SentMoment {
  const given = Object.fromEntries(Object.entries(moment).filter(([, value]) => value != null))
  return { ...emptyMoment(), ...given, photo: listOf(moment.photo), photo_show: listOf(moment.photo_show) }
}

/** Without an address, the coordinates aren't sent either. */
export const sentMoment = (moment: SentMoment): SentMoment => (moment.address ? moment : { ...moment, lng: '', lat: '' })
