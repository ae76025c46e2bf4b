import { isOn, type Flag, type Id } from '@/app/wire'

/** The data of a member's public page. */
export interface MemberHome {
  /** Whether the member can publish posts (`is_pocket`) and has stores (`is_store`). */
  is_pocket?: Flag
  is_store?: Flag
  /** 1: the page belongs to the current user. */
  useself?: Flag
  /** The header picture. `isdefault`: it is the platform's default picture. */
  thumb?: string
  isdefault?: Flag
  avatar?: string
  nickname?: string
  main_browse?: Id
  visitor?: Id
  release?: Id
  attestation?: { attestation?: Flag; bondflag?: Flag } | null
  createtime?: string
}

export interface Visitor {
  avatar?: string
  nickname?: string
  update_time?: string
}

export type HomeTab = 'issue' | 'shop' | 'visitor'

export const homeTabs = ({ is_pocket, is_store }: MemberHome): { value: HomeTab; text: string }[] => [
  ...(isOn(is_pocket) ? [{ value: 'issue' as const, text: '发布' }] : []),
  ...(isOn(is_store) ? [{ value: 'shop' as const, text: '店铺' }] : []),
  { value: 'visitor', text: '访客' }
]

/** Links from a post open the posts. Otherwise the stores come first. */
export function firstTab(home: MemberHome, checkType?: string): HomeTab {
  if (checkType === '1' && isOn(home.is_pocket)) return 'issue'
  return isOn(home.is_store) ? 'shop' : 'visitor'
}
