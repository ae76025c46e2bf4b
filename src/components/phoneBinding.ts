import { isOn, type Flag } from '@/app/wire'
import type { PlatformInfo } from '@/app/records'

/** What the platform wants beside the number. */
export const neededCodes = ({ verifycode, smsver }: PlatformInfo) => ({ image: isOn(verifycode), sms: String(smsver) === '0' })

/**
 * What follows a refused binding. Only a refusal that says so may be answered by merging the two accounts;
 * the user has been told of all others, but not of one that forbids the merge it speaks of.
 */
export function afterRefusal(answer: {
  message?: string
  mergeflag?: unknown
  data?: { code?: Flag } | null
}): 'merge' | 'tell' | 'nothing' {
  if (!answer.mergeflag || answer.mergeflag === '0') return 'nothing'
  return isOn(answer.data?.code) || answer.message === '手机号已存在,无法重复绑定' ? 'tell' : 'merge'
}
