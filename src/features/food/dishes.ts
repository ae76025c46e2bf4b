import { big } from '@/app/money'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** One of the sorts of a dish, such as its sizes. */
export interface DishOption {
  id: Id
  name: string
  price: Amount
  oldprice?: Amount
}

/** Something to add, one of each group at most. */
export interface Extra {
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
  /** "1": members pay `vipdiscount` less; "2": members only. */
  vipstatus?: Id
  vipdiscount?: Amount
  /** "2": it has `allspecs`. */
  optionstatus?: Id
  allspecs?: List<ExtraGroup>
  saleoverflag?: Flag
}

/** A dish as the menu tells it. */
export interface MenuDish extends DishRecord {
  /** The section that holds it. */
  pid?: Id
  name: string
  thumb?: string
  presale?: Flag
  optionarray?: List<DishOption>
}

/** The same as its own page tells it. */
export interface DishDetail extends DishRecord {
  sid: Id
  goodsname: string
  thumbs?: List<string>
  specarray?: List<DishOption>
  is_business?: Flag
  /** What packing it costs, and what that is called. */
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

/** A dish wherever it is shown. */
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

/** Whether something is to be chosen before it goes into the cart. */
export const hasChoice = ({ options, extras }: Dish) => options.length > 0 || extras.length > 0

/** What members of the card are told: what they save, or that it is for them alone. */
export function memberText({ vipstatus, vipdiscount }: Dish) {
  if (String(vipstatus) === '2') return '会员专享'
  return String(vipstatus) === '1' && big(vipdiscount).gt(0) ? `会员 -${big(vipdiscount)}元` : ''
}

/** The chosen extras in the order of their groups. */
export const chosenExtras = ({ extras }: Dish, chosen: readonly Id[]) =>
  extras.flatMap(({ items }) => listOf(items).filter(({ id }) => chosen.includes(id)))

/** After a tap on an extra: the only one of its group, or none of it. */
export function toggleExtra({ items }: ExtraGroup, chosen: readonly Id[], id: Id): Id[] {
  const others = chosen.filter(one => !listOf(items).some(item => item.id === one))
  return chosen.includes(id) ? others : [...others, id]
}

export const priceWith = (dish: Dish, chosen: readonly Id[]) =>
  chosenExtras(dish, chosen)
    .reduce((sum, { addprice }) => sum.plus(big(addprice)), big(dish.price))
    .toString()
