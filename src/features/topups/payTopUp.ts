import { payNow } from '@/links/cashier'
import { showLoading } from '@/platform/dialogs'
import type { Page } from '@/platform/pages'
import type { TopUpActions } from './actions'

type Ordered = ReturnType<TopUpActions['&p=mobilerecharge&do=createMrechargeOrder']>

/** Waits for the order request, then opens the cashier. Resolves to `false` if the order failed. */
export async function payTopUp(page: Page, ordering: Promise<{ data: Ordered } | undefined>) {
  const done = showLoading('提交中..', true)
  const answer = await ordering
  done()
  if (answer) payNow(page, answer.data.orderid, { plugin: 'mobilerecharge', types: 1 })
  return !!answer
}
