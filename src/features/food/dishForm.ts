import type { Fields } from '@/app/formBody'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { isOn, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { isEqual } from '@/composables/mergeChanges'

/** A variant of a dish, such as a size, as it is typed. Unknown fields are sent back unchanged. */
export interface DishSort {
  name: string
  price: string
  oldprice: string
  daystock: string
  allstock: string
}
export const emptySort = (): DishSort => ({ name: '', price: '', oldprice: '', daystock: '', allstock: '' })
export const isComplete = (sort: DishSort) =>
  (Object.keys(emptySort()) as (keyof DishSort)[]).every(name => String(sort[name] ?? '').trim())

const texts = ['name', 'price', 'oldprice', 'deliveryprice', 'mbrredrate', 'detail'] as const
type Texts = Record<(typeof texts)[number], string>

interface StoredDish extends Partial<Record<keyof Texts, Id | null>> {
  cateid?: Id
  thumb?: string
  thumbs?: List<string>
  optionArray?: List<DishSort>
  /** 2: the dish has extras. They can't be edited here. */
  optionstatus?: Id
  status?: Id
}

/** The data that the dish editor loads. */
export interface DishSettings {
  /** The stored dish, or an empty list for a new dish. */
  goods?: StoredDish | readonly []
  catelist?: List<{ id: Id; name: string }>
  /** 1: part of the price can be paid with red-packet money. */
  storeredflag?: Flag
}

interface DishForm extends Texts {
  cateid: Id
  thumb: Uploaded[]
  thumbs: Uploaded[]
  sorts: DishSort[]
  isOffered: boolean
}

/** Some stored dishes have this placeholder as their description. */
const PLACEHOLDER = '请输入内容'

/** The store's categories. Also includes the dish's own category if the store has removed it. */
export function categoriesOf({ catelist, goods }: DishSettings) {
  const known = listOf(catelist).map(({ id, name }) => ({ id, title: name }))
  const own = recordOf(goods)?.cateid
  return Number(own) && !known.some(({ id }) => String(id) === String(own)) ? [...known, { id: own!, title: String(own) }] : known
}

export function dishForm(settings: DishSettings = {}): DishForm {
  const goods: StoredDish = recordOf(settings.goods) ?? {}
  const text = (name: keyof Texts) => String(goods[name] ?? '')
  return {
    ...(Object.fromEntries(texts.map(name => [name, text(name)])) as Texts),
    detail: text('detail') === PLACEHOLDER ? '' : text('detail'),
    cateid: Number(goods.cateid) ? goods.cateid! : (listOf(settings.catelist)[0]?.id ?? ''),
    thumb: picturesOf(goods.thumb),
    thumbs: picturesOf(goods.thumbs),
    sorts: listOf(goods.optionArray).map(sort => ({ ...sort })),
    isOffered: Number(goods.status) !== 4
  }
}

export const dishFault = ({ name, cateid, price, oldprice, deliveryprice }: DishForm) =>
  findFirstError([
    [name === '', '商品名称不能为空', 'name'],
    [cateid === '', '商品分类不能为空', 'cateid'],
    [price === '', '商品价格不能为空', 'price'],
    [oldprice === '', '商品市场价不能为空', 'oldprice'],
    [deliveryprice === '', '配送价格不能为空', 'deliveryprice']
  ])

/** The fields to send. Unknown fields of the stored dish are sent back unchanged. */
export function dishFields(form: DishForm, settings: DishSettings, storeid: Id) {
  const { sorts, isOffered, thumb, thumbs, mbrredrate, ...typed } = form
  const stored = { ...recordOf(settings.goods) } as StoredDish & Fields
  delete stored.mbrredrate
  // The form can't edit extras, so they stay unless the merchant has set variants.
  const hasSameSorts = !sorts.length || isEqual(sorts, listOf(stored.optionArray))
  const hasExtras = String(stored.optionstatus) === '2' && hasSameSorts
  return {
    ...stored,
    ...typed,
    storeid,
    thumb: thumb[0]?.img ?? '',
    thumbs: thumbs.map(({ img }) => img),
    optionArray: base64Json(sorts),
    optionstatus: hasExtras ? 2 : Number(sorts.length > 0),
    status: isOffered ? '2' : '4',
    ...(isOn(settings.storeredflag) && { mbrredrate })
  }
}
