import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'
import { getStored } from '@/platform/storage'

type Value = Id | null

/** One member as the lists of the dating platform give it. */
export interface DatingMember {
  id: Id
  cover?: string
  /** 1: the cover is hidden from this viewer. */
  hideimg?: Value
  video?: string
  /** 1 male, 2 female. */
  gneder?: Value
  /** 2: placed on top. */
  is_top?: Value
  pv?: Value
  area?: string
  distances_text?: string
  nickname?: string
  age?: Value
  live?: Value
  live_text?: string
  travel?: Value
  travel_text?: string
  marital_status_text?: string
  education_text?: string
  work?: string
}

/** Whom a list is asked for, in its own fields. */
export interface MemberWish {
  nickname: string
  sort: Id | number
  gneder: Id | number
  area_id: Id
  get_type?: Id
  [further: string]: Id | number | undefined
}
export const anyMember = (): MemberWish => ({ nickname: '', sort: 1, gneder: 0, area_id: '' })

/** The designed home of the dating platform. */
export const datingHome = () => pageLink('pages/mainPages/index/diypage', { i: 1, aid: getStored('agencyData')?.aid, type: 16 })

/** What a card tells about a member. `university` is the list's wording: 0 matchmaking, 1 campus, or none. */
export function memberFacts(member: DatingMember, university?: Value): { icon: string; text: string }[] {
  const matchmaking = String(university ?? '') === '0'
  const campus = String(university ?? '') === '1'
  const ownsHome = ['1', '2'].includes(String(member.live))
  const ownsCar = String(member.travel) === '2'
  return [
    { icon: 'wap-home-o', text: ownsHome || matchmaking ? member.live_text : '' },
    { icon: 'bookmark-o', text: campus ? member.marital_status_text : '' },
    { icon: 'logistics', text: ownsCar || matchmaking ? member.travel_text : '' },
    { icon: 'award-o', text: campus ? member.education_text : '' },
    { icon: 'bag-o', text: matchmaking || campus ? member.work : '' }
  ].flatMap(({ icon, text }) => (text ? [{ icon, text }] : []))
}
