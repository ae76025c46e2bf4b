import { openPage } from '@/app/links'
import type { Answer, Response } from '@/app/request'
import { CARD_PURCHASE } from '@/links'

/** Where a level is paid: servers put it beside the data or into it. */
export const paymentLink = ({ url, data }: Answer<{ url?: string } | null>) => url || data?.url

/** Some levels are for members alone: who was refused one goes on to the card. */
export function leadsToCard({ data }: Response<{ state?: string } | null>) {
  const needsCard = Number(data?.data?.state) === 4
  if (needsCard) openPage(CARD_PURCHASE, { card: 'nhave' })
  return needsCard
}
