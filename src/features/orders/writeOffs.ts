import { confirmed } from '@/app/feedback'
import { readRefusal } from '@/app/refusals'
import type { AskOptions } from '@/app/request'
import type { Id } from '@/app/wire'

/** A used code, as shown on its card. */
export interface WriteOffRecord {
  pluginname?: string
  goodimg?: string
  /** Name of the goods. */
  remark: string
  optionname?: string
  num: Id
  orderprice: string
  /** The clerk who verified the code. */
  verifnickname?: string
  createtime: string
  type: Id
  verifrcode?: string
}

/** Filters for used codes. Empty fields match everything. `who` is the id of a store or clerk, depending on the list. */
export interface WriteOffFilter {
  type: Id
  who: Id
  /** First and last day, as YYYY-MM-DD. */
  days: string[]
  keyword: string
}

const verificationMethods = ['系统自动', '输码', '扫码', '后台', '密码']

/** How a code was verified. */
export const methodText = (type: Id) => `${verificationMethods[Number(type)] ?? verificationMethods[0]}核销`

/**
 * Sends a request that uses a code. If the server responds with a question and the user agrees, sends it again with `sureapp`.
 * Calls `declined` if the user refuses.
 */
export async function askWithConfirmation<T>(
  send: (agreed: { sureapp?: 1 }, options: Pick<AskOptions, 'fail'>) => Promise<T | undefined>,
  declined?: () => void
): Promise<T | undefined> {
  for (let agreed: { sureapp?: 1 } = {}; ; agreed = { sureapp: 1 }) {
    const questions: string[] = []
    const answer = await send(agreed, {
      fail(refused) {
        const { message, isTold } = readRefusal(refused)
        if (!isTold) questions.push(message)
      }
    })
    if (!questions[0]) return answer
    if (!(await confirmed(questions[0]))) return void declined?.()
  }
}
