import type { Id } from '@/app/wire'

/** The ways of selling. Goods, and the lists and posters of goods, number them each in their own way. */
const saleKinds = [
  { sale: 1, list: 3, plugin: 'rush', style: 'rush', isPromoted: true },
  { sale: 2, list: 4, plugin: 'groupon', style: 'groupon', isPromoted: true },
  { sale: 3, list: 6, plugin: 'nkfightgroup', style: 'fight', isPromoted: true },
  { sale: 5, list: 5, plugin: 'coupon', style: 'coupon', isPromoted: false },
  { sale: 7, list: 7, plugin: 'bargain', style: 'bargain', isPromoted: true },
  { sale: 9, list: 14, plugin: 'activity', style: '', isPromoted: false }
] as const

/** By the number of its lists, which is that of its posters too. */
export const saleKind = (list: Id | undefined) => saleKinds.find(one => one.list === Number(list))
/** By the plugin that sells it. */
export const saleKindNamed = (plugin: string | undefined) => saleKinds.find(one => one.plugin === plugin)
/** The poster of goods, by their sale kind. */
export const posterKind = (sale: Id) => saleKinds.find(one => one.sale === Number(sale))?.list ?? 7
