import { showModal } from '@/platform/dialogs'
import { dial } from '@/platform/phone'
import { events } from './events'
import { ask, type Answer, type Response } from './request'
import { state } from './store'

/** Asks the member to bind a phone number. Resolves with whether a number is bound now, so that a refused action can be repeated. */
export function askToBindPhone(): Promise<boolean> {
  state.asksForPhone = true
  return new Promise(resolve => {
    function closed(bound: boolean) {
      events.off('phoneBinding', closed)
      resolve(bound)
    }
    events.on('phoneBinding', closed)
  })
}

/** Pass this as `fail` of a request. Asks for a phone number if the request needed one. Resolves with whether a number is bound now. */
export const bindPhoneIfMissing = async ({ data }: Response) => data.message === '未绑定手机号' && askToBindPhone()

/**
 * Calls a number through a relay number of the platform. Members without a bound phone number are asked to bind one first.
 * With `quiet`, nothing is dialled, and only `callback` gets the relay number.
 */
export function callNumber(number: string, callback?: ((answer: Answer<{ mobile: string }>) => void) | null, quiet = 0) {
  const fail = async (response: Response) => {
    if (await bindPhoneIfMissing(response)) callNumber(number, callback, quiet)
  }
  void ask('&p=Im&do=getAXBmobile', { telPhone: number }, { fail, needsData: true }).then(answer => {
    if (!answer) return
    callback?.(answer)
    if (!quiet) dial(answer.data.mobile)
  })
}

/** Shows the number, and calls it if the user confirms. */
export async function confirmAndCall(number: string, title: string) {
  const { confirm } = await showModal({ title, content: number })
  if (confirm) callNumber(number)
}
