import { openCashier, isOpen } from '@/links/cashier'
import { showLoading } from '@/platform/dialogs'
import type { Page } from '@/platform/pages'
import type { TopUpActions } from './actions'

type Ordered = ReturnType<TopUpActions['&p=mobilerecharge&do=createMrechargeOrder']>

/**
 * Waits for a top-up that is being ordered and opens the cashier. Resolves with whether it was ordered.
 * Whoever has gone back meanwhile is left in peace: what nobody pays for is never credited.
 */
export async function payTopUp(page: Page, ordering: Promise<{ data: Ordered } | undefined>) {
  const done = showLoading('提交中..', true)
  const answer = await ordering
  done()
  if (answer && isOpen(page)) openCashier(answer.data.orderid, { plugin: 'mobilerecharge', types: 1 })
  return !!answer
}
