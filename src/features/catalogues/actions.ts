import type { Flag, Id, List } from '@/app/wire'

export interface Category {
  id: Id
  name: string
}
export interface PicturedCategory extends Category {
  thumb?: string
}

export interface CatalogueActions {
  /** `type` is the kind of the lists; `data` are the ways to sort them. */
  '&p=goods&do=getGoodsCateList': (fields: { type: Id }) => {
    data?: List<{ name: string }>
    params?: { class_list?: List<Category> } | readonly []
  }
  '&p=rush&do=getCateList': () => List<Category & { list?: List<Category & { threelist?: List<PicturedCategory> }> }>
  '&p=Im&do=twoCateList': (fields: { plugin: string; classnum?: Flag }) => {
    list?: List<Category & { banner?: string; child?: List<PicturedCategory> }>
  }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends CatalogueActions {}
}
