import { confirmed, showError } from '@/app/feedback'
import { big } from '@/app/money'
import type { Answer, AskOptions } from '@/app/request'
import type { Amount } from '@/app/wire'
import { usePage } from '@/composables/usePage'
import { showLoading } from '@/platform/dialogs'

interface Payment<T> {
  /** Who gets how much. */
  key: string
  /** What there was before, and what is to be gone of it. */
  from: Amount
  cost: Amount
  /** Said while it is under way. */
  waiting: string
  send: (options: AskOptions) => Promise<Answer<T> | undefined>
}

/**
 * Money that leaves only once. Where no answer came, what is left of it tells whether it has gone; where that doesn't tell either,
 * the user looks at the records, and is asked before the same is sent again. `left` asks the server for what there is now.
 */
export function useMoneyOnce(what: string, left: () => Promise<Amount | undefined>) {
  /** A payment of which nobody knows what became of it. What would be left after it tells only as long as no other money moves. */
  let open: { key: string; rest?: string } | undefined
  const forgetRest = () => {
    if (open) open.rest = undefined
  }
  // Money may have moved on other pages.
  usePage().onShow(forgetRest)

  async function hasGone() {
    const now = await left()
    const gone = open?.rest !== undefined && now != null && big(now).eq(open.rest)
    if (gone) open = undefined
    return gone
  }

  /** Resolves with nothing where it has to be tried again, and without an answer where only the rest told that it has gone. */
  return async function pay<T>({ key, from, cost, waiting, send }: Payment<T>): Promise<{ answer?: Answer<T> } | undefined> {
    /** Its mask must not lie on the questions. */
    async function masked<R>(deed: () => Promise<R>) {
      const done = showLoading(waiting, true)
      const result = await deed()
      done()
      return result
    }
    if (open?.key === key) {
      if (await masked(hasGone)) return {}
      if (!(await confirmed(`上一次${what}没有收到回复，可能已经成功。查看过记录，确定再${what}一次吗？`))) return
    }
    let isLost = false
    const answer = await masked(() => send({ lost: () => (isLost = true) }))
    if (!isLost) {
      if (open?.key === key) open = undefined
      else forgetRest()
      return answer && { answer }
    }
    open = { key, rest: big(from).minus(big(cost)).toString() }
    if (await masked(hasGone)) return {}
    showError(`没有收到回复，${what}可能已经成功。请先查看记录，以免重复操作。`)
  }
}
