import { ask } from '@/app/request'
import type { Id } from '@/app/wire'

interface PosterOf {
  /** Kind of the poster: 3 to 7 and 14 goods, 8 and 17 stores, 11 business card, 15 matchmaker, 16 homemaking, 19 salesman … */
  type: Id | number
  id?: Id | number
  /** The red packet that a store's poster offers. */
  redid?: Id
}

/** Asks the server to draw a poster. `bg_img` is one of the poster's `bg_list`. Default: the default background. */
export const askPoster = ({ type, id = '', redid }: PosterOf, bg_img = '') =>
  ask('&do=Poster', { id, type, ...(redid !== undefined && { redid }), bg_img }, { needsData: true })
