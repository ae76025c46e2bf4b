import type { Id, List } from '@/app/wire'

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
