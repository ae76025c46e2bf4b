import type { ChatGroup } from '@/app/records'
import { recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** A group chat as food pages get it. */
export interface FoodGroup {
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
  /** 0: resting. */
  is_business?: Flag
}

/** A store of the food list. `id` is the one that carts and orders know. */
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
  /** How much lies in the member's cart, of all stores. */
  cartnum?: Id
  community?: Group
}

/** A store above its menu. */
export interface StoreInfo extends StoreFacts {
  /** 1: the menu stands alone. */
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

/** Only a store that says so is resting. */
export const isOpen = ({ is_business }: { is_business?: Flag }) => String(is_business ?? 1) !== '0'
