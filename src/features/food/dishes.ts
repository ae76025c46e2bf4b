import { big } from '@/app/money'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** A variant of a dish, such as a size. */
interface DishOption {
  id: Id
  name: string
  price: Amount
  oldprice?: Amount
}

/** An extra for a dish. At most one of each group can be chosen. */
interface Extra {
  id: Id
  title: string
  addprice?: Amount
}
export interface ExtraGroup {
  title: string
  items?: List<Extra>
}

interface DishRecord {
  id: Id
  price: Amount
  oldprice?: Amount
  salenum?: Id
  /** "1": members pay `vipdiscount` less. "2": for members only. */
  vipstatus?: Id
  vipdiscount?: Amount
  /** "2": the dish has extras in `allspecs`. */
  optionstatus?: Id
  allspecs?: List<ExtraGroup>
  saleoverflag?: Flag
}

/** A dish as the menu's response describes it. */
export interface MenuDish extends DishRecord {
  /** Id of the dish's category. */
  pid?: Id
  name: string
  thumb?: string
  presale?: Flag
  optionarray?: List<DishOption>
}

/** A dish as the response of its own page describes it. */
export interface DishDetail extends DishRecord {
  sid: Id
  goodsname: string
  thumbs?: List<string>
  specarray?: List<DishOption>
  is_business?: Flag
  /** The packaging fee, followed by the store's name for it. */
  deliveryprice?: Amount
  bzftext?: string
  detail?: string
  store?: DishStore | readonly [] | null
}

export interface DishStore {
  id: Id
  storename: string
  storehours?: string
  mobile?: string
  address?: string
  distance?: string
  location?: { lat?: Id; lng?: Id }
}

/** A dish, independent of the response that it came from. */
export interface Dish extends Omit<DishRecord, 'allspecs' | 'optionstatus' | 'saleoverflag'> {
  name: string
  picture?: string
  isPresale: boolean
  isSoldOut: boolean
  options: DishOption[]
  extras: ExtraGroup[]
}

const dishOf = (record: DishRecord, name: string, picture: string | undefined, options: List<DishOption> | undefined): Dish => {
  const hasExtras = String(record.optionstatus) === '2'
  const { id, price, oldprice, salenum, vipstatus, vipdiscount } = record
  return {
    id,
    price,
    oldprice,
    salenum,
    vipstatus,
    vipdiscount,
    name,
    picture,
    isPresale: false,
    isSoldOut: isOn(record.saleoverflag),
    options: hasExtras ? [] : listOf(options),
    extras: hasExtras ? listOf(record.allspecs) : []
  }
}

export const dishOfMenu = (record: MenuDish): Dish => ({
  ...dishOf(record, record.name, record.thumb, record.optionarray),
  isPresale: isOn(record.presale)
})
export const dishOfPage = (record: DishDetail): Dish => dishOf(record, record.goodsname, listOf(record.thumbs)[0], record.specarray)

/** Whether the user must choose a variant or extras first. */
export const hasChoice = ({ options, extras }: Dish) => options.length > 0 || extras.length > 0

/** The note for holders of the member card: how much they save, or that the dish is for them only. */
export function memberText({ vipstatus, vipdiscount }: Dish) {
  if (String(vipstatus) === '2') return '会员专享'
  return String(vipstatus) === '1' && big(vipdiscount).gt(0) ? `会员 -${big(vipdiscount)}元` : ''
}

/** The chosen extras, in the order of their groups. */
export const chosenExtras = ({ extras }: Dish, chosen: readonly Id[]) =>
  extras.flatMap(({ items }) => listOf(items).filter(({ id }) => chosen.includes(id)))

/** The chosen extras after a tap. A group has at most one chosen extra, and a second tap deselects it. */
export function toggleExtra({ items }: ExtraGroup, chosen: readonly Id[], id: Id): Id[] {
  const others = chosen.filter(one => !listOf(items).some(item => item.id === one))
  return chosen.includes(id) ? others : [...others, id]
}

export const priceWith = (dish: Dish, chosen: readonly Id[]) =>
  chosenExtras(dish, chosen)
    .reduce((sum, { addprice }) => sum.plus(big(addprice)), big(dish.price))
    .toString()
