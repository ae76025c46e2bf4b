import type { Id, List } from '@/app/wire'
import type { ActionPrice, OwnPost } from './ownPosts'
import type { PostAdvert } from './posts'

export interface PostListActions {
  /** Returns the member's own posts (`editpage` 1), or the public posts of the member `mid`. `status` -1 returns all. */
  '&p=pocket&do=userList': (fields: { page: number; status: Id } & ({ editpage: 1 } | { mid: Id })) => {
    list?: List<OwnPost>
    total?: Id
    adv?: PostAdvert
  }
  /** General banners, and banners for each category. */
  '&p=pocket&do=homeInfo': () => { adv?: List<{ img: string }>; cate_list?: List<{ id: Id; adv?: List<string> }> }
  '&p=pocket&do=delete': (fields: { id: Id }) => unknown
  /** Moves a post to the top of the newest posts. If that costs money, only returns the price, and an order is needed. */
  '&p=pocket&do=refreshPocket': (fields: { id: Id }) => ActionPrice
  /** Promotes a post in all channels, or returns the price. */
  '&p=pocket&do=channelPocket': (fields: { id: Id }) => ActionPrice
}

declare module '@/app/actions' {
  interface ServerActions extends PostListActions {}
}
