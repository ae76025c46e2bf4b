import type { Flag, Id, List } from '@/app/wire'
import type { HomemakingComment } from './homemaking'

/** A person who comes to the house, as its own page shows it. */
export interface ProviderHome {
  thumbs?: List<string>
  thumb?: string
  name?: string
  /** 1: a man. */
  gender?: Id
  catearray?: List<string>
  address?: string
  lat?: Id
  lng?: Id
  mobile?: string
  /** 1: only members of the card may call and write. */
  hidecontact?: Flag
  casethumbs?: List<string>
  comment?: List<HomemakingComment>
  /** Number of pages of reviews. */
  commenttotal?: Id
}

/** What a number of stars says. */
export function gradeOf(star: Id | undefined) {
  const stars = Number(star)
  if (stars === 4 || stars === 5) return '好评'
  return stars === 3 ? '中评' : '差评'
}
