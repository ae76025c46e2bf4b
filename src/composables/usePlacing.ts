import type { Ref } from 'vue'
import type { ActionFields, ActionName, ActionRecord, AskArguments, Sendable } from '@/app/actions'
import { NO_ANSWER, showError } from '@/app/feedback'
import type { LinkOptions } from '@/app/links'
import { bindWhenMissing } from '@/app/phoneRelay'
import { withRetry } from '@/app/outages'
import { ask, type AskOptions } from '@/app/request'
import type { Id } from '@/app/wire'
import { goOn, orderMayStand, payNow, type PaidOrder } from '@/links/cashier'
import { showLoading, showToast } from '@/platform/dialogs'
import { useBusy } from './useBusy'
import { usePage } from './usePage'

/** What has become of an order: it is due at the cashier, or has a page that tells of it. "refused": there is none. */
export type Placed = { orderid: Id | 0; due: PaidOrder } | LinkOptions | 'refused'

/** What the server says that an order costs. */
export interface Price {
  loading: Ref<boolean>
  failed: Ref<boolean>
  reload: () => unknown
  /** What the form shows of it now. */
  shown: () => unknown
}

/** Nobody waits longer for a new price. */
const PATIENCE = 5000

/**
 * Asks for the price anew, with the tap that orders. What it returns resolves with whether the order still costs what the form showed.
 * If not, the user has been told, and taps once more. Where no new price is to be had, the old one holds.
 */
export function checkPrice({ failed, reload, shown }: Price) {
  const read = shown()
  let isRefused = false
  const asked = withRetry(reload, undefined, message => (isRefused = message !== NO_ANSWER))
  const patience = new Promise(resolve => setTimeout(resolve, PATIENCE))
  return async () => {
    await Promise.race([asked, patience])
    if (isRefused) return false
    failed.value = false
    if (shown() === read) return true
    showToast('订单信息有更新，请核对后再次提交', { duration: 3000 })
    return false
  }
}

interface Placing<A extends ActionName, Taps extends unknown[]> {
  price: Price
  /** What the order is made of. Nothing while something is wrong, once the user was told. */
  fill: (...taps: Taps) => Promise<Sendable<ActionFields<A>> | undefined>
  /** Nothing where the answer leaves open whether there is an order. */
  read: (data: ActionRecord<A>) => Placed | undefined
}

/**
 * The last step of an order form: an order is sent at the price that the form shows, once, and leads to the cashier or to its result.
 * See the hotels' `BookingPage`.
 */
export function usePlacing<A extends ActionName, Taps extends unknown[]>(action: A, { price, fill, read }: Placing<A, Taps>) {
  type Asked = AskArguments<A, AskOptions<ActionRecord<A>>>
  const { page } = usePage()
  let placed: Exclude<Placed, 'refused'> | undefined

  function lead(to: Exclude<Placed, 'refused'>) {
    placed = to
    if ('due' in to) payNow(page, to.orderid, to.due, 'rediRect')
    else goOn(page, to, '订单已提交，请到订单列表查看')
  }

  return useBusy(async (...taps: Taps) => {
    // Whoever comes back to a form that was sent behind their back is led on, and orders nothing twice.
    if (placed) return lead(placed)
    // Nothing is ordered at a price that may be out of date.
    if (price.loading.value) return
    if (price.failed.value) return price.reload()
    const isSamePrice = checkPrice(price)
    const fields = await fill(...taps)
    if (!fields) return
    const done = showLoading('正在提交订单...', true)
    const options = { fail: bindWhenMissing, lost: () => void orderMayStand(), needsData: read }
    const answer = (await isSamePrice()) ? await ask(action, ...([fields, options] as unknown as Asked)) : undefined
    done()
    const outcome = answer && read(answer.data)
    if (outcome === 'refused') showError(answer!.message || '订单没有提交成功，请重试')
    else if (outcome) lead(outcome)
  })
}
