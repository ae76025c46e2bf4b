import { big } from '@/app/money'
import type { Amount, Id } from '@/app/wire'

/** A combination of specs. `specs` joins the value ids with "_", in the order of the rows. With one row, it may be a number. */
export interface SkuRecord {
  id: Id
  specs: Id
  price: Amount
  stock: Id
  thumb?: string
  aloneprice?: Amount
}
export interface SpecRow {
  title: string
  item: { id: Id; title: string; thumb?: string }[]
}

/** The fields of a goods record that the sheet needs. */
export interface SheetGoods {
  type: string
  optionstatus?: unknown
  spec?: { info: SkuRecord[]; list: SpecRow[] }
  price?: Amount
  aloneprice?: Amount
  stk?: Id
  buy_limit?: Id
  user_limit_num?: Id
  lostnum?: Id
  lp_now_stk?: Id
  /** Points goods only: the price in points. */
  use_credit1?: Id
  logo?: string
}

/** The chosen value id of each row. Undefined if nothing is chosen yet. */
export type Choice = (Id | undefined)[]

export const hasSpecs = (goods: SheetGoods) => Number(goods.optionstatus) > 0 && !!goods.spec?.list.length
export const isComplete = (goods: SheetGoods, choice: Choice) =>
  !hasSpecs(goods) || goods.spec!.list.every((_, row) => choice[row] !== undefined)

export const firstChoice = (goods: SheetGoods): Choice => (hasSpecs(goods) ? goods.spec!.list.map(({ item }) => item[0]?.id) : [])

export const findSku = ({ spec }: SheetGoods, choice: Choice) => spec?.info.find(({ specs }) => String(specs) === choice.join('_'))

interface Offer {
  skuId: Id
  price: Amount
  stock: number
  picture?: string
}

/** The chosen offer. All its fields come from one combination, or from the goods if there are no specs. */
export function offerOf(goods: SheetGoods, choice: Choice, alone: boolean): Offer | undefined {
  const own = Number(goods.stk) || Number(goods.user_limit_num) || 0
  if (!hasSpecs(goods)) {
    return { skuId: goods.spec?.info[0]?.id ?? '', price: (alone ? goods.aloneprice : goods.price) ?? '0', stock: own, picture: goods.logo }
  }
  const sku = findSku(goods, choice)
  if (!sku) return undefined
  const price = alone ? (sku.aloneprice ?? goods.aloneprice) : sku.price
  return { skuId: sku.id, price: price ?? '0', stock: Number(sku.stock) || 0, picture: sku.thumb || goods.logo }
}

const limitOf = (goods: SheetGoods) => ({
  limit: Number(goods.buy_limit) || 0,
  allowance: Number(goods.user_limit_num) || 0,
  least: Number(goods.lostnum) || 0
})

export interface Count {
  num: number
  message?: string
  modal?: boolean
}

export function increase(goods: SheetGoods, num: number, stock: number): Count {
  const { limit, allowance } = limitOf(goods)
  const isLimited = limit > 0 || allowance > 0
  if (isLimited && num >= allowance) return { num, message: allowance ? `您最多可购买${allowance}件商品` : '购买数量已达上限' }
  return num < Math.max(stock, allowance) ? { num: num + 1 } : { num }
}

export function decrease(goods: SheetGoods, num: number): Count {
  const { least } = limitOf(goods)
  if (num <= 1) return { num }
  return least > 0 && num <= least ? { num, message: `您至少要购买${least}件商品` } : { num: num - 1 }
}

/** Checks the quantity before buying. Returns the first error, with a corrected quantity. */
export function checkCount(goods: SheetGoods, num: number, stock: number): Count | undefined {
  const { allowance, least } = limitOf(goods)
  const ladder = Number(goods.lp_now_stk) || 0
  if (num > stock) return { num: stock, message: '购买数量不能超过库存' }
  if (num < 1) return { num: 1, message: '购买数量不能为0' }
  if (allowance && num > allowance) return { num: allowance, message: `您最多可购买${allowance}件商品` }
  if (goods.type === '1' && ladder > 0 && num > ladder) return { num, message: '抢购数量已达上限', modal: true }
  if (least > 0 && num < least) return { num: least, message: `您至少要购买${least}件商品` }
}

export const total = (price: Amount, num: number) => big(price).times(num).toFixed(2)
