import type { ChatGroup } from '@/app/records'
import { recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** A group chat, as food pages receive it. */
interface FoodGroup {
  communimg?: string
  communname?: string
  commundesc?: string
  communqrcode?: string
  systel?: string
}
type Group = FoodGroup | readonly [] | '' | null

interface StoreFacts {
  storename: string
  logo?: string
  catename?: string
  score?: Id
  /** 0: the store is closed. */
  is_business?: Flag
}

/** A store in the list of food stores. Carts and orders refer to its `id`. */
export interface FoodStore extends StoreFacts {
  id: Id
  storeid: Id
  distance?: string
  deliverymoney?: Amount
  salenum?: Id
}

export interface FoodStorePage {
  list?: List<FoodStore>
  advs?: List<{ thumb: string }>
  total?: Id
  /** Number of dishes in the member's carts, all stores together. */
  cartnum?: Id
  community?: Group
}

/** The store's details above its menu. */
export interface StoreInfo extends StoreFacts {
  /** 1: hides the details, so that only the menu is shown. */
  hideinfo?: Flag
  album?: List<string>
  storehours?: string
  mobile?: string
  tag?: List<string>
  tagslist?: List<{ title: string; content: string }>
  community?: Group
}

export function groupOf(record: Group | undefined): ChatGroup | undefined {
  const group = recordOf<FoodGroup>(record)
  return (
    group && {
      imgUrl: group.communimg,
      name: group.communname,
      introduce: group.commundesc,
      qrcodeUrl: group.communqrcode,
      phone: group.systel
    }
  )
}

/** Stores are open unless the server says otherwise. */
export const isOpen = ({ is_business }: { is_business?: Flag }) => String(is_business ?? 1) !== '0'
