import { payNow } from '@/links/cashier'
import type { Page } from '@/platform/pages'
import type { TopUpActions } from './actions'

type Ordered = ReturnType<TopUpActions['&p=mobilerecharge&do=createMrechargeOrder']>

interface TopUpForm {
  form: { offer: string }
  draft: { forget: () => void }
}

/** Waits for the order request, then opens the cashier. Deselects the amount, so that nobody pays it a second time by mistake. */
export async function payTopUp(page: Page, { form, draft }: TopUpForm, ordering: Promise<{ data: Ordered } | undefined>) {
  const answer = await ordering
  if (!answer) return
  payNow(page, answer.data.orderid, { plugin: 'mobilerecharge', types: 1 })
  form.offer = ''
  draft.forget()
}
