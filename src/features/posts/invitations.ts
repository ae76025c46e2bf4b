import { HOME, pageLink } from '@/app/links'
import type { ShareInfo } from '@/app/records'
import { settings } from '@/app/settings'
import { state } from '@/app/store'
import { isGiven, type Id, type List } from '@/app/wire'

/** The share card that leads to the member's invitation. Only accepted invitations earn free posts. */
export function invitationCard(): Partial<ShareInfo> {
  const { mid } = settings.user
  return { ...state.shareCard, mpurl: isGiven(mid) ? pageLink('pagesA/categoriesList/UserInvitation', { id: mid }) : HOME }
}

/** A person invited by the member. */
export interface Invitee {
  avatar?: string
  nickname?: string
  /** "1": has published a post. */
  status?: Id
  createtime?: string
}

/** Members with the most invitations. */
export interface InviterRanking {
  advs?: List<{ thumb: string; link?: string }>
  title?: string
  list?: List<{ avatar?: string; nickname?: string; invnum?: Id }>
  /** Label and link of the button at the bottom. */
  desc?: string
  link?: string
}
