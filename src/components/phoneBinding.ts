import { isOn, type Flag } from '@/app/wire'
import type { PlatformInfo } from '@/app/records'

/** The codes that the platform requires besides the phone number. */
export const neededCodes = ({ verifycode, smsver }: PlatformInfo) => ({ image: isOn(verifycode), sms: String(smsver) === '0' })

/**
 * What to do after the server has refused to bind a number. The two accounts may be merged only if the response offers it.
 * "nothing": `ask` has already shown the error. "tell": the message still has to be shown.
 */
export function stepAfterRefusal(answer: {
  message?: string
  mergeflag?: unknown
  data?: { code?: Flag } | null
}): 'merge' | 'tell' | 'nothing' {
  if (!answer.mergeflag || answer.mergeflag === '0') return 'nothing'
  return isOn(answer.data?.code) || answer.message === '手机号已存在,无法重复绑定' ? 'tell' : 'merge'
}
