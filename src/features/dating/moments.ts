import { pageLink } from '@/app/links'
import type { Id, List } from '@/app/wire'

/** A moment: what a dating member writes to all. */
export interface DatingMoment {
  id: Id
  /** The writer's profile. */
  member_id?: Id
  nickname?: string
  avatar?: string
  content?: string
  photo_show?: List<string>
  video?: string
  address?: string
  create_time?: string
}

export const momentLink = (id: Id) => pageLink('pages/subPages2/blindDate/dynamics/detail', { id })
