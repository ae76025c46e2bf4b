import { openPage } from '@/app/links'
import type { Answer, Response } from '@/app/request'
import { CARD_PURCHASE } from '@/links'

/** The payment page for a level. Some servers send `url` beside `data`, others inside. */
export const paymentLink = ({ url, data }: Answer<{ url?: string } | null>) => url || data?.url

/** Opens the purchase of the member card if a level was refused for lack of one. */
export function openedCardPurchase({ data }: Response<{ state?: string } | null>) {
  const needsCard = Number(data?.data?.state) === 4
  if (needsCard) openPage(CARD_PURCHASE, { card: 'nhave' })
  return needsCard
}
