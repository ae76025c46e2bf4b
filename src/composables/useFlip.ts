import type { Ref } from 'vue'
import { mayBeDone } from '@/app/feedback'
import type { AskOptions } from '@/app/request'

/**
 * For requests that only flip a state, such as a favourite. After a lost response the state is unknown, and the next tap would undo what
 * the first one did. So the state is loaded again, and until that has succeeded, taps only load it:
 *   const flip = useFlip(card.reload, card.failed)
 *   if (await flip('收存', options => ask('&p=citycard&do=cardCollect', { id }, options))) …
 */
export function useFlip(reload: () => unknown, failed: Readonly<Ref<boolean>>) {
  let isUnknown = false
  async function refresh() {
    await reload()
    isUnknown = failed.value
  }
  return async function flip<T>(what: string, send: (options: Pick<AskOptions, 'lost'>) => Promise<T>): Promise<T | undefined> {
    if (isUnknown) return void (await refresh())
    const lost = mayBeDone(what, () => {
      isUnknown = true
      void refresh()
    })
    return send({ lost })
  }
}
