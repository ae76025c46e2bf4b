import { isOn, type Flag, type Id } from '@/app/wire'

/** What a member's page tells of its owner. */
export interface MemberHome {
  /** Whether the member can publish posts, and has stores. */
  is_pocket?: Flag
  is_store?: Flag
  /** 1: the reader's own page. */
  useself?: Flag
  /** The picture at its head, and whether it is still the platform's. */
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

/** Links from a post ask for the posts; else the stores come first. */
export function firstTab(home: MemberHome, checkType?: string): HomeTab {
  if (checkType === '1' && isOn(home.is_pocket)) return 'issue'
  return isOn(home.is_store) ? 'shop' : 'visitor'
}
