import type { Fields } from '@/app/formBody'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { isOn, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'
import { firstFault } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'

/** A sort of a dish, such as a size, as it is typed. What else the server keeps with it goes back as it came. */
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
  /** 2: it has extras to add, which are written elsewhere. */
  optionstatus?: Id
  status?: Id
}

/** What the editor starts with. */
export interface DishSettings {
  /** An empty list for a new dish. */
  goods?: StoredDish | readonly []
  catelist?: List<{ id: Id; name: string }>
  /** 1: a part can be paid with red-packet money. */
  storeredflag?: Flag
}

export interface DishForm extends Texts {
  cateid: Id
  thumb: Uploaded[]
  thumbs: Uploaded[]
  sorts: DishSort[]
  isOffered: boolean
}

/** Some records hold what the empty editor shows. */
const HINT = '请输入内容'

/** The categories to choose from; a dish keeps one that its store has no more. */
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
    detail: text('detail') === HINT ? '' : text('detail'),
    cateid: Number(goods.cateid) ? goods.cateid! : (listOf(settings.catelist)[0]?.id ?? ''),
    thumb: picturesOf(goods.thumb),
    thumbs: picturesOf(goods.thumbs),
    sorts: listOf(goods.optionArray).map(sort => ({ ...sort })),
    isOffered: Number(goods.status) !== 4
  }
}

export const dishFault = ({ name, cateid, price, oldprice, deliveryprice }: DishForm) =>
  firstFault([
    [name === '', '商品名称不能为空', 'name'],
    [cateid === '', '商品分类不能为空', 'cateid'],
    [price === '', '商品价格不能为空', 'price'],
    [oldprice === '', '商品市场价不能为空', 'oldprice'],
    [deliveryprice === '', '配送价格不能为空', 'deliveryprice']
  ])

/** What is sent: the record as it came, with all that the form knows of. */
export function dishFields(form: DishForm, settings: DishSettings, storeid: Id) {
  const { sorts, isOffered, thumb, thumbs, mbrredrate, ...typed } = form
  const stored = { ...recordOf(settings.goods) } as StoredDish & Fields
  delete stored.mbrredrate
  const hasExtras = String(stored.optionstatus) === '2'
  return {
    ...stored,
    ...typed,
    storeid,
    thumb: thumb[0]?.img ?? '',
    thumbs: thumbs.map(({ img }) => img),
    optionArray: base64Json(sorts),
    optionstatus: sorts.length ? 1 : hasExtras ? 2 : 0,
    status: isOffered ? '2' : '4',
    ...(isOn(settings.storeredflag) && { mbrredrate })
  }
}
