import { payNow } from '@/links/cashier'
import { showLoading } from '@/platform/dialogs'
import type { Page } from '@/platform/pages'
import type { TopUpActions } from './actions'

type Ordered = ReturnType<TopUpActions['&p=mobilerecharge&do=createMrechargeOrder']>

/** Waits for a top-up that is being ordered and opens the cashier. Resolves with whether it was ordered. */
export async function payTopUp(page: Page, ordering: Promise<{ data: Ordered } | undefined>) {
  const done = showLoading('提交中..', true)
  const answer = await ordering
  done()
  if (answer) payNow(page, answer.data.orderid, { plugin: 'mobilerecharge', types: 1 })
  return !!answer
}
