import { ask } from '@/app/request'

/** A poster as the server drew it, and the backgrounds that it can be drawn on. */
export interface PosterRecord {
  url: string
  bg_list?: string[]
}

export interface PosterOf {
  /** Kind of the poster: 3 to 7 and 14 goods, 8 and 17 stores, 11 business card, 15 matchmaker, 16 homemaking, 19 salesman … */
  type: string | number
  id?: string | number
  /** Red packet that a store's poster offers. */
  redid?: string | number
}

/** Lets the server draw a poster, on the default background or one of its `bg_list`. */
export const askPoster = ({ type, id = '', redid }: PosterOf, bg_img = '') =>
  ask<PosterRecord>('&do=Poster', { id, type, ...(redid !== undefined && { redid }), bg_img })
