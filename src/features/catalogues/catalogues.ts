import type { GoodsCard } from '@/features/goods/goodsCard'

/** In category lists, a card may open a web page only if it has a notice (`exdetail`) that announces the page. */
export const withoutUnannouncedLink = (card: GoodsCard): GoodsCard =>
  !card.exdetail && card.url?.includes('https') ? { ...card, url: '' } : card
