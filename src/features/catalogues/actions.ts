import type { ChatGroup } from '@/app/records'
import type { Flag, Id, List } from '@/app/wire'

export interface Category {
  id: Id
  name: string
}
export interface PicturedCategory extends Category {
  thumb?: string
}

interface PointsMallHead {
  /** The member's points. */
  integral?: Id
  adv?: List<{ thumb?: string; link?: string }>
  /** An empty list if there is none. */
  community?: ChatGroup | []
}

export interface CatalogueActions {
  /** `type` is the sale kind. `data` contains the sort orders. */
  '&p=goods&do=getGoodsCateList': (fields: { type: Id }) => {
    data?: List<{ name: string }>
    params?: { class_list?: List<Category> } | readonly []
  }
  '&p=rush&do=getCateList': () => List<Category & { list?: List<Category & { threelist?: List<PicturedCategory> }> }>
  '&p=Im&do=twoCateList': (fields: { plugin: string; classnum?: Flag }) => {
    list?: List<Category & { banner?: string; child?: List<PicturedCategory> }>
  }
  // Unconfirmed: if a server doesn't know this action, the mall has no adverts and no group chat.
  '&p=consumption&do=homeInfo': () => PointsMallHead
}

declare module '@/app/actions' {
  interface ServerActions extends CatalogueActions {}
}
