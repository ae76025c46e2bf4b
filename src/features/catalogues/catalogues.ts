import type { GoodsCard } from '@/features/goods/goodsCard'

/** Here a web page opens only behind the notice that announces it. */
export const insideOnly = (goods: GoodsCard[]): GoodsCard[] =>
  goods.map(card => (!card.exdetail && card.url?.includes('https') ? { ...card, url: '' } : card))
