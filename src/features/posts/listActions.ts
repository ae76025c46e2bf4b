import type { Id, List } from '@/app/wire'
import type { DeedPrice, OwnPost } from './ownPosts'
import type { PostAdvert } from './posts'

export interface PostListActions {
  /** The member's own posts; `status` -1 asks for all. `editpage`: for managing them. With `mid`: what a member shows to others. */
  '&p=pocket&do=userList': (fields: { page: number; status: Id } & ({ editpage: 1 } | { mid: Id })) => {
    list?: List<OwnPost>
    total?: Id
    adv?: PostAdvert
  }
  /** Banners of the posts as a whole, and of each category. */
  '&p=pocket&do=homeInfo': () => { adv?: List<{ img: string }>; cate_list?: List<{ id: Id; adv?: List<string> }> }
  '&p=pocket&do=delete': (fields: { id: Id }) => unknown
  /** To the top of the newest. With a price it is only named, and is to be ordered. */
  '&p=pocket&do=refreshPocket': (fields: { id: Id }) => DeedPrice
  /** Promotion in all channels, likewise. */
  '&p=pocket&do=channelPocket': (fields: { id: Id }) => DeedPrice
}

declare module '@/app/actions' {
  interface ServerActions extends PostListActions {}
}
