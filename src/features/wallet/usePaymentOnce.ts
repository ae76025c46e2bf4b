import { confirmed, showError } from '@/app/feedback'
import { big } from '@/app/money'
import type { Answer, AskOptions } from '@/app/request'
import type { Amount } from '@/app/wire'
import { usePage } from '@/composables/usePage'
import { showLoading } from '@/platform/dialogs'

interface Payment<T> {
  /** Identifies the receiver and the amount. */
  key: string
  /** The balance before the payment (`from`), and the amount to deduct (`cost`). */
  from: Amount
  cost: Amount
  /** The loading message. */
  waiting: string
  send: (options: AskOptions) => Promise<Answer<T> | undefined>
}

/**
 * Sends a payment without the risk of paying twice.
 * After a lost answer, the remaining balance shows whether the payment went through. `left` requests that balance.
 * If the balance leaves a doubt, the user is asked to check the records, and has to confirm before the same payment is sent again.
 */
export function usePaymentOnce(what: string, left: () => Promise<Amount | undefined>) {
  /** The last payment without an answer. `expectedBalance` is valid only until other money moves. */
  let uncertain: { key: string; expectedBalance?: string } | undefined
  const forgetExpectedBalance = () => {
    if (uncertain) uncertain.expectedBalance = undefined
  }
  // Money may have moved on other pages.
  usePage().onShow(forgetExpectedBalance)

  async function isPaid() {
    const now = await left()
    const gone = uncertain?.expectedBalance !== undefined && now != null && big(now).eq(uncertain.expectedBalance)
    if (gone) uncertain = undefined
    return gone
  }

  /** Resolves to `undefined` if the payment failed or is uncertain. `answer` is missing if only the balance proves the payment. */
  return async function pay<T>({ key, from, cost, waiting, send }: Payment<T>): Promise<{ answer?: Answer<T> } | undefined> {
    /** Shows the loading mask only during requests, since the mask would block the confirmation dialogs. */
    async function withMask<R>(request: () => Promise<R>) {
      const done = showLoading(waiting, true)
      const result = await request()
      done()
      return result
    }
    if (uncertain?.key === key) {
      if (await withMask(isPaid)) return {}
      if (!(await confirmed(`上一次${what}没有收到回复，可能已经成功。查看过记录，确定再${what}一次吗？`))) return
    }
    let isLost = false
    const answer = await withMask(() => send({ lost: () => (isLost = true) }))
    if (!isLost) {
      if (uncertain?.key === key) uncertain = undefined
      else forgetExpectedBalance()
      return answer && { answer }
    }
    uncertain = { key, expectedBalance: big(from).minus(big(cost)).toString() }
    if (await withMask(isPaid)) return {}
    showError(`没有收到回复，${what}可能已经成功。请先查看记录，以免重复操作。`)
  }
}
