import { big } from '@/app/money'
import type { Id } from '@/app/wire'

/** The partner's categories for nearby deals. */
export const dealCategories = [
  { canme: '全部', id: '' },
  { canme: '餐饮', id: '13' },
  { canme: '住宿', id: '14' },
  { canme: '娱乐', id: '15' },
  { canme: '丽人', id: '16' },
  { canme: '旅游', id: '17' },
  { canme: '生活', id: '19' }
]
export const dealSorts = [
  { value: 0, text: '最新上架' },
  { value: 1, text: '销量最高' },
  { value: 2, text: '距离最近' }
]

export interface PartnerItem {
  pic?: string
  name?: string
  showStatus?: Id
  id?: Id
  faceImg?: string
  productTitle?: string
  juli?: Id
  shareText?: string
  channelSaleAmount?: Id
  /** Prices are in cents. */
  items?: { salePrice?: Id; originPrice?: Id }[]
}

/** Converts cents to yuan, with two decimals. */
export const yuanOfCents = (cents: Id | undefined) => big(cents).div(100).toFixed(2)
