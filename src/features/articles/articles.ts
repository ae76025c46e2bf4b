import { isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** An article in a list. */
export interface ArticleItem {
  id: Id
  /** 0: a large card. 1: a line with a small picture. */
  listshow?: Flag
  title?: string
  one_name?: string | null
  two_name?: string | null
  display_img?: string
  summary?: string
  author?: string
  author_img?: string
  browse?: Id
  likenum?: Id
  release_time?: string
}

export interface HeadlineArticle extends ArticleItem {
  content?: string
  advs?: List<{ img: string; url?: string }>
  /** Above 0: the user likes the article. */
  is_like?: Id
  goods?: { name: string; thumb: string; price: Amount; oldprice?: Amount } | null
  goods_plugin?: string
  goods_url?: string
  /** "0": all comments are shown. "1": only selected comments. "2": comments are off. */
  replytype?: Id
}

export interface HeadlineComment {
  id: Id
  avatar?: string
  nickname?: string
  text: string
  /** The author's reply. */
  reply?: string | null
  fabulousNum: Id
  fabulousState: Flag
}

export const hasComments = (article: HeadlineArticle) => String(article.replytype) !== '2'
export const commentsTitle = ({ replytype }: HeadlineArticle) => ({ 0: '全部留言', 1: '精选留言' })[String(replytype)] ?? ''

export function withArticleLike(article: HeadlineArticle): HeadlineArticle {
  const likes = Number(article.likenum) || 0
  return Number(article.is_like) > 0
    ? { ...article, is_like: '0', likenum: String(Math.max(0, likes - 1)) }
    : { ...article, is_like: '1', likenum: String(likes + 1) }
}

export const withCommentLike = (comment: HeadlineComment): HeadlineComment => ({
  ...comment,
  fabulousState: isOn(comment.fabulousState) ? '0' : '1',
  fabulousNum: String(Math.max(0, Number(comment.fabulousNum) + (isOn(comment.fabulousState) ? -1 : 1)))
})

/** Gives the first embedded page of an article the full width. */
export const widenFrame = (content?: string | null) =>
  (content ?? '').replace('></iframe', 'style="width: 100%;border-right:1px solid #cccccc"></iframe')
