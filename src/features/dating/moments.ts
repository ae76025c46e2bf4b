import { pageLink } from '@/app/links'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

/** What its editor sends. */
export interface SentMoment {
  content: string
  /** Stored paths; `photo_show` has the addresses that show them. */
  photo: string[]
  photo_show: string[]
  video: string
  lng: Id
  lat: Id
  /** Without one, the moment tells no place at all. */
  address: string
}

/** A moment: what a dating member writes to all. */
export interface DatingMoment extends Partial<Omit<SentMoment, 'photo' | 'photo_show'>> {
  id: Id
  /** The writer's profile. */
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
  /** The writer's profile. */
  datingid?: Id
  avatar?: string
  nickname?: string
  gneder?: Id | null
  create_time?: string
  content?: string
  /** Above 0: it answers this comment, of `reply_name`. */
  reply_id?: Id | null
  reply_name?: string
  fabulous?: Id | null
  is_fabulous?: Flag
  list?: List<{ id: Id; nickname?: string; content?: string }>
}

/** The tabs of the feed, as the server sorts it. */
export const momentSorts = [
  { value: 1, text: '最新' },
  { value: 2, text: '热门' },
  { value: 3, text: '附近' },
  { value: 4, text: 'VIP专区' }
] as const
export type MomentSort = (typeof momentSorts)[number]['value']

/** 0: a new one. */
export const momentEditor = (id: Id | 0 = 0) => pageLink('pages/subPages2/blindDate/dynamics/edit', { id })

export const blankMoment = (): SentMoment => ({ content: '', photo: [], photo_show: [], video: '', lng: '', lat: '', address: '' })

/** A stored moment for the editor. Fields that it doesn't know go back as they came. */
export function storedMoment(moment: DatingMoment): SentMoment {
  const given = Object.fromEntries(Object.entries(moment).filter(([, value]) => value != null))
  return { ...blankMoment(), ...given, photo: listOf(moment.photo), photo_show: listOf(moment.photo_show) }
}

/** Whoever names no place doesn't tell where they are either. */
export const sentMoment = (moment: SentMoment): SentMoment => (moment.address ? moment : { ...moment, lng: '', lat: '' })
