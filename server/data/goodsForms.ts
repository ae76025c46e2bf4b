/*
 * Holds the fixed choices of the goods editor and works out which tags a goods item shows, from
 * its saved form or else from its properties.
 */
import type { Goods } from '../world/goods'

/** Options of the goods editor. */
export const goodsCategories = [
  { id: '1', name: '到店套餐' },
  { id: '2', name: '现做外带' },
  { id: '3', name: '礼盒伴手礼' },
  { id: '4', name: '体验课程' },
  { id: '5', name: '其他' }
]

/**
 * `tagIds` names ids 1 to 4 directly, so they must keep their meaning.
 */
export const presetTags = [
  { id: '1', title: '随时退', content: '未使用的订单可随时申请退款' },
  { id: '2', title: '过期退', content: '过期未使用自动退款' },
  { id: '3', title: '免预约', content: '营业时间内直接到店' },
  { id: '4', title: '需预约', content: '付款后在订单里选择到店时间' },
  { id: '5', title: '当天现做', content: '每天新鲜制作，不卖隔夜' }
]

/** Ids of the chosen tags, as the form sends them. */
export const tagIds = ({ form, bookable, isCard }: Goods): string[] =>
  form ? Object.values(form.tag || {}) : [...(isCard ? [] : ['1', '2']), bookable ? '4' : '3']
/**
 * Keeps the order of the ids; an unknown id becomes an empty list and vanishes.
 */
export const tagsOf = (item: Goods) => tagIds(item).flatMap(id => presetTags.find(tag => tag.id === id) ?? [])

export const expressPlans = [
  { id: '1', name: '江浙沪包邮' },
  { id: '2', name: '全国冷链（偏远地区除外）' }
]
