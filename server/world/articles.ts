/**
 * Types an article record; fields beyond the declared ones are allowed but `unknown`, so code must
 * narrow them first.
 */
export interface Article {
  id: string
  listshow: 0 | 1
  title: string
  one_id: string
  two_id: string
  summary: string
  author: string
  author_img: string
  display_img: string
  content: string
  browse: number
  likenum: number
  release_time: string
  replytype: '0' | '1' | '2'
  advs: { img: string; url: string }[]
  [more: string]: unknown
}
