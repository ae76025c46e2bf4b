import type { Answer } from '@/app/request'

/** Where a level is paid: servers put it beside the data or into it. */
export const paymentLink = ({ url, data }: Answer<{ url?: string } | null>) => url || data?.url
