import type { Id } from '@/app/wire'

/** The sale kinds. Goods (`sale`) use other numbers than goods lists and posters (`list`). */
const saleKinds = [
  { sale: 1, list: 3, plugin: 'rush', style: 'rush', isPromoted: true },
  { sale: 2, list: 4, plugin: 'groupon', style: 'groupon', isPromoted: true },
  { sale: 3, list: 6, plugin: 'nkfightgroup', style: 'fight', isPromoted: true },
  { sale: 5, list: 5, plugin: 'coupon', style: 'coupon', isPromoted: false },
  { sale: 7, list: 7, plugin: 'bargain', style: 'bargain', isPromoted: true },
  { sale: 9, list: 14, plugin: 'activity', style: '', isPromoted: false }
] as const

/** Finds a sale kind by the number of its lists and posters. */
export const saleKind = (list: Id | undefined) => saleKinds.find(one => one.list === Number(list))
/** Finds a sale kind by its plugin. */
export const saleKindOfPlugin = (plugin: string | undefined) => saleKinds.find(one => one.plugin === plugin)
/** The poster number for the sale kind of goods. */
export const posterKind = (sale: Id) => saleKinds.find(one => one.sale === Number(sale))?.list ?? 7
