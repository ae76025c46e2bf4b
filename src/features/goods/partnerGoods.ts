import { big } from '@/app/money'

/** The partner's categories of nearby deals. */
export const dealCategories = [
  { canme: '全部', id: '' },
  { canme: '餐饮', id: 13 },
  { canme: '住宿', id: 14 },
  { canme: '娱乐', id: 15 },
  { canme: '丽人', id: 16 },
  { canme: '旅游', id: 17 },
  { canme: '生活', id: 19 }
]
export const dealSorts = [
  { title: '最新上架', id: 0 },
  { title: '销量最高', id: 1 },
  { title: '距离最近', id: 2 }
]

export interface PartnerItem {
  pic?: string
  name?: string
  showStatus?: string | number
  id?: string | number
  locationId?: string | number
  faceImg?: string
  productTitle?: string
  juli?: string | number
  shareText?: string
  channelSaleAmount?: string | number
  /** Prices in cents. */
  items?: { salePrice?: string | number; originPrice?: string | number }[]
}

/** Cents as yuan with two decimals. */
export const yuanOfCents = (cents: string | number | undefined) => big(cents).div(100).toFixed(2)
