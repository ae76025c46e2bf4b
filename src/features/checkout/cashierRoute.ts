import { showSuccess } from '@/app/feedback'
import { navigationTo } from '@/app/links'
import { ask } from '@/app/request'
import { backPage, type Page } from '@/platform/pages'
import { isOpen } from '@/links/cashier'
import { afterPaying, type CashierRequest, type Route } from './payment'

const kinds = { push: 'navigate', replace: 'rediRect', relaunch: 'reLaunch' } as const

/** Leaves the payment page. */
export function openRoute({ url, how }: Route) {
  if (how === 'back') backPage()
  else navigationTo({ url, navType: kinds[how] })
}

/**
 * Called when the phone's payment service reports success. Only the server's confirmation counts.
 * The result page requests it by itself. For all other pages it is requested here.
 */
export async function confirmPhonePayment(page: Page, request: CashierRequest, tid: string, go = openRoute) {
  const route = afterPaying(request, { tid, byBalance: false })
  const isConfirmed = !route.url.includes('paySuccess') && !!(await ask('&p=pay&do=payOver', { tid }))
  const leave = () => isOpen(page) && go(route)
  if (isConfirmed) showSuccess('支付成功', leave)
  else leave()
}
