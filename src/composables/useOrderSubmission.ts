import type { Ref } from 'vue'
import type { ActionFields, ActionName, ActionRecord, AskArguments, Sendable } from '@/app/actions'
import { NO_ANSWER, SESSION_ENDED, showError } from '@/app/feedback'
import type { LinkOptions } from '@/app/links'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import { withOwnErrorDisplay } from '@/app/outages'
import { ask, type AskOptions } from '@/app/request'
import { doLogin } from '@/app/session'
import type { Id } from '@/app/wire'
import { goOn, warnOrderMayExist, payNow, type PaidOrder } from '@/links/cashier'
import { showToast } from '@/platform/dialogs'
import { useBusy } from './useBusy'
import { usePage } from './usePage'

/** The result of placing an order: an order to pay, or a link to the result page. "refused": no order was placed. */
type PlacedOrder = { orderid: Id | 0; due: PaidOrder } | LinkOptions | 'refused'

/** The price of the order, as loaded from the server. */
export interface Price {
  loading: Ref<boolean>
  failed: Ref<boolean>
  reload: () => unknown
  /** Returns the price that the form shows now. */
  shown: () => unknown
}

/** How long an order waits for the latest price, in milliseconds. */
const PRICE_TIMEOUT = 5000

/**
 * Starts to reload the price when the user places the order. The returned function resolves with whether the price is unchanged.
 * If it has changed, the user sees a message and has to confirm again. After an outage or a timeout, the old price counts.
 * If the server refuses the price, the function resolves with false.
 */
export function checkPrice({ failed, reload, shown }: Price) {
  const oldPrice = shown()
  let refusal = ''
  const reloading = withOwnErrorDisplay(reload, undefined, message => (refusal = message))
  const timeout = new Promise(resolve => setTimeout(resolve, PRICE_TIMEOUT))
  return async () => {
    await Promise.race([reloading, timeout])
    if (refusal === SESSION_ENDED) doLogin()
    if (refusal && refusal !== NO_ANSWER) return false
    failed.value = false
    if (shown() === oldPrice) return true
    showToast('订单信息有更新，请核对后再次提交', { duration: 3000 })
    return false
  }
}

interface Placing<A extends ActionName, Taps extends unknown[]> {
  price: Price
  /** Returns the request fields of the order. If the form is invalid, tells the user and returns undefined. */
  fill: (...taps: Taps) => Promise<Sendable<ActionFields<A>> | undefined>
  /** Returns undefined if the response doesn't show whether an order was placed. */
  read: (data: ActionRecord<A>) => PlacedOrder | undefined
}

/**
 * The last step of an order form. Places one order at the price that the form shows, then opens the cashier or the result page.
 * For an example, see `BookingPage` of the hotels.
 */
export function useOrderSubmission<A extends ActionName, Taps extends unknown[]>(action: A, { price, fill, read }: Placing<A, Taps>) {
  type Asked = AskArguments<A, AskOptions<ActionRecord<A>>>
  const { page } = usePage()
  return useBusy(async (...taps: Taps) => {
    // Wait for the current price.
    if (price.loading.value) return
    if (price.failed.value) return price.reload()
    const isSamePrice = checkPrice(price)
    const fields = await fill(...taps)
    if (!fields) return
    const options = {
      once: ['提交订单', page.url] as const,
      lost: () => void warnOrderMayExist(),
      fail: bindPhoneIfMissing,
      needsData: read,
      waiting: '正在提交订单...'
    }
    const answer = (await isSamePrice()) ? await ask(action, ...([fields, options] as unknown as Asked)) : undefined
    const outcome = answer && read(answer.data)
    if (outcome === 'refused') showError(answer!.message || '订单没有提交成功，请重试')
    else if (outcome && 'due' in outcome) payNow(page, outcome.orderid, outcome.due, 'rediRect')
    else if (outcome) goOn(page, outcome, '订单已提交，请到订单列表查看')
  })
}
