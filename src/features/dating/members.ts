import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'
import { getStored } from '@/platform/storage'

type Value = Id | null

/** A member in the lists of the dating platform. */
export interface DatingMember {
  id: Id
  cover?: string
  /** 1: this viewer can't see the cover. */
  hideimg?: Value
  video?: string
  /** 1 male, 2 female. */
  gneder?: Value
  /** 2: pinned to the top. */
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

/** The filter of a member list, in the request's own fields. */
export interface MemberFilter {
  nickname: string
  sort: Id | number
  gneder: Id | number
  area_id: Id
  get_type?: Id
  [further: string]: Id | number | undefined
}
export const emptyMemberFilter = (): MemberFilter => ({ nickname: '', sort: 1, gneder: 0, area_id: '' })

/** The dating platform's home page, as laid out in the page designer. */
export const datingHome = () => pageLink('pages/mainPages/index/diypage', { i: 1, aid: getStored('agencyData')?.aid, type: 16 })

/** The facts on a member's card. `university` selects the texts: 0 matchmaking, 1 campus, or none. */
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
