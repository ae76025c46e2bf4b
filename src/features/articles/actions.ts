import type { Id, List } from '@/app/wire'
import type { ArticleItem, HeadlineArticle, HeadlineComment } from './articles'

/** A picture that leads somewhere. Its keys differ by where it was entered. */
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
    /** The stall market asks; with 2 for days, each with its articles. */
    newpage?: 1 | 2
  }) => {
    list?: List<ArticleItem>
    /** Number of pages. */
    total?: Id
    head?: List<Banner>
  }
  '&p=headline&do=HeadlineInfo': (fields: { id: Id }) => HeadlineArticle
  '&p=headline&do=getComment': (fields: { id: Id; page: number }) => { list?: List<HeadlineComment>; total?: Id }
  /** Sets a like, or takes it back. `class`: 3 an article, 2 a comment. */
  '&p=headline&do=Fabulous': (fields: { id: Id; class: 2 | 3 }) => unknown
  '&p=headline&do=addComment': (fields: { id: Id; text: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends ArticleActions {}
}
