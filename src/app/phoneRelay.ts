import { showModal } from '@/platform/dialogs'
import { dial } from '@/platform/phone'
import { events } from './events'
import { ask, type Answer, type Response } from './request'
import { state } from './store'

/** Opens the phone binding. Resolves when it closes, with whether a number is bound now: then the refused action can be repeated. */
export function askForPhone(): Promise<boolean> {
  state.asksForPhone = true
  return new Promise(resolve => {
    function closed(bound: boolean) {
      events.off('phoneBinding', closed)
      resolve(bound)
    }
    events.on('phoneBinding', closed)
  })
}

/** As the `fail` of a request: opens the phone binding where that is what was missing, and tells whether a number is bound now. */
export const bindWhenMissing = async ({ data }: Response) => data.message === '未绑定手机号' && askForPhone()

/** Calls a number through the platform's relay number, after binding the member's own where it is missing. With `quiet` the callback alone gets it. */
export function callNumber(number: string, callback?: ((answer: Answer<{ mobile: string }>) => void) | null, quiet = 0) {
  const fail = async (response: Response) => {
    if (await bindWhenMissing(response)) callNumber(number, callback, quiet)
  }
  void ask('&p=Im&do=getAXBmobile', { telPhone: number }, { fail, needsData: true }).then(answer => {
    if (!answer) return
    callback?.(answer)
    if (!quiet) dial(answer.data.mobile)
  })
}

/** The same once the user has seen the number and said yes. */
export async function callAfterAsking(number: string, title: string) {
  const { confirm } = await showModal({ title, content: number })
  if (confirm) callNumber(number)
}
