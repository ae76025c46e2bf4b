import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'
import type { MerchantGoods } from './goodsActions'

/** Tabs of the goods list, by status. */
export const goodsTabs = [
  { value: 2, text: '出售中' },
  { value: 1, text: '未开始' },
  { value: 4, text: '已下架' },
  { value: 8, text: '回收站' }
]

const stateTexts: Record<string, string> = { 1: '未开始', 5: '待审核', 6: '被驳回' }
export const stateText = ({ status }: MerchantGoods) => stateTexts[status]

const kindTexts: Record<string, string> = { 1: '抢购', 2: '团购', 3: '拼团', 5: '卡券', 7: '砍价商品', 9: '活动' }
export const kindText = ({ type }: MerchantGoods) => kindTexts[type]

/** Ids are unique only within a sale type. */
export const goodsKey = ({ type, id }: MerchantGoods) => `${type} ${id}`

export const newGoodsLink = () => pageLink('pages/subPages/createCommodity/index')
export const newCouponLink = () => pageLink('pagesA/cardcoupongoods/cardcoupongoods')
export const activityEditorLink = (sid: Id, id: Id = '') =>
  pageLink('pages/subPages2/coursegoods/establishDoods/establishDoods', { id, sid })

/** The link to the editor. Undefined for types without one. */
export function editorLink({ type, creategoodstype, id }: MerchantGoods, sid: Id): string | undefined {
  if (Number(type) === 5) return pageLink('pagesA/cardcoupongoods/cardcoupongoods', { id })
  if (Number(type) === 9) return activityEditorLink(sid, id)
  if ([1, 2, 3, 7].includes(Number(type))) return pageLink('pages/subPages/createCommodity/index', { type: creategoodstype, id })
}

/** Status changes that a merchant can make. `of` lists the statuses that allow them. Irreversible changes ask `question` first. */
const changes: { operation: number; text: string; icon: string; of: number[]; question?: string }[] = [
  { operation: 1, text: '上架', icon: 'upgrade', of: [3, 4, 8] },
  { operation: 2, text: '下架', icon: 'down', of: [1, 2] },
  { operation: 3, text: '删除', icon: 'delete-o', of: [1, 2, 3, 4, 5, 6] },
  { operation: 4, text: '删除', icon: 'delete-o', of: [8], question: '删除后不能恢复，确定删除？' }
]
export const statusChanges = ({ status }: MerchantGoods) => changes.filter(({ of }) => of.includes(Number(status)))
export const isPromoted = ({ status }: MerchantGoods) => [1, 2].includes(Number(status))
