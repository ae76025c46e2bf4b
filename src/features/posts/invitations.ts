import { HOME, pageLink } from '@/app/links'
import type { ShareInfo } from '@/app/records'
import { settings } from '@/app/settings'
import { state } from '@/app/store'
import { isGiven, type Id, type List } from '@/app/wire'

/** The card by which a friend may accept the member's invitation. Free posts are earned by that alone. */
export function invitationCard(): Partial<ShareInfo> {
  const { mid } = settings.user
  return { ...state.shareCard, mpurl: isGiven(mid) ? pageLink('pagesA/categoriesList/UserInvitation', { id: mid }) : HOME }
}

/** Somebody whom the member has invited. */
export interface Invitee {
  avatar?: string
  nickname?: string
  /** "1": has published something. */
  status?: Id
  createtime?: string
}

/** Those who have invited the most. */
export interface InviterRanking {
  advs?: List<{ thumb: string; link?: string }>
  title?: string
  list?: List<{ avatar?: string; nickname?: string; invnum?: Id }>
  /** The button at the end, and where it leads. */
  desc?: string
  link?: string
}
