import type { Id, List } from '@/app/wire'
import type { ArticleItem, HeadlineArticle, HeadlineComment } from './articles'

/** A banner with a link. The field names differ by where the banner was created. */
export interface Banner {
  img?: string
  imgurl?: string
  url?: string
  linkurl?: string
}

export interface ArticleActions {
  '&p=headline&do=HeadlineList': (fields: {
    page: number
    one_id?: Id
    two_id?: Id
    sort?: Id
    cate_id?: Id
    /** Sent by the stall market. With 2 the response is a list of days, each with its articles. */
    newpage?: 1 | 2
  }) => {
    list?: List<ArticleItem>
    /** The number of pages. */
    total?: Id
    head?: List<Banner>
  }
  '&p=headline&do=HeadlineInfo': (fields: { id: Id }) => HeadlineArticle
  '&p=headline&do=getComment': (fields: { id: Id; page: number }) => { list?: List<HeadlineComment>; total?: Id }
  /** Adds or removes a like. `class`: 3 an article, 2 a comment. */
  '&p=headline&do=Fabulous': (fields: { id: Id; class: 2 | 3 }) => unknown
  '&p=headline&do=addComment': (fields: { id: Id; text: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends ArticleActions {}
}
