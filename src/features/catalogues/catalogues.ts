import type { GoodsCard } from '@/features/goods/goodsCard'

/** Among the categories a web page opens only behind the notice that announces it. */
export const insideOnly = (card: GoodsCard): GoodsCard => (!card.exdetail && card.url?.includes('https') ? { ...card, url: '' } : card)
