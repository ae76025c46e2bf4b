import { dial } from '@/platform/phone'
import { events } from './events'
import { _post_form, type Answer } from './request'
import { settings } from './settings'
import { commit } from './store'

/** Opens the phone binding that the platform has chosen: its own phone grant, or an SMS code. */
export function askForPhone() {
  const { telget } = settings.text
  if (telget === 0 || telget === '0') return commit('GETVXPHONESHOW', true)
  commit('SHOW2', true)
  events.emit('SHOW2')
}

/** Calls a number through the platform's relay number. With `quiet` the callback alone gets it. */
export function phopck(number: string, callback?: ((answer: Answer<{ mobile: string }>) => void) | null, quiet = 0) {
  _post_form<{ mobile: string }>('&p=Im&do=getAXBmobile', { telPhone: number }, answer => {
    callback?.(answer)
    if (!quiet) dial(answer.data.mobile)
  }, ({ data }) => {
    if (data.message === '未绑定手机号') askForPhone()
  })
}
