import type { Flag, Id, List } from '@/app/wire'
import type { HomemakingComment } from './homemaking'

/** The page of a person who offers services. */
export interface ProviderHome {
  thumbs?: List<string>
  thumb?: string
  name?: string
  /** 1: male. */
  gender?: Id
  catearray?: List<string>
  address?: string
  lat?: Id
  lng?: Id
  mobile?: string
  /** 1: only holders of the member card can call or chat. */
  hidecontact?: Flag
  casethumbs?: List<string>
  comment?: List<HomemakingComment>
  /** Number of pages of reviews. */
  commenttotal?: Id
}

/** The word for a number of stars. */
export function gradeOf(star: Id | undefined) {
  const stars = Number(star)
  if (stars === 4 || stars === 5) return '好评'
  return stars === 3 ? '中评' : '差评'
}
