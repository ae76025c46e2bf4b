import { confirmed } from '@/app/feedback'
import { refusalOf } from '@/app/refusals'
import type { AskOptions } from '@/app/request'
import type { Id } from '@/app/wire'

/** One code that was written off, as its card shows it. */
export interface WriteOffRecord {
  pluginname?: string
  goodimg?: string
  /** What was bought. */
  remark: string
  optionname?: string
  num: Id
  orderprice: string
  /** Who wrote it off. */
  verifnickname?: string
  createtime: string
  type: Id
  verifrcode?: string
}

/** Empty: all. `who` is what the list offers beside the ways: a store or a clerk. */
export interface WriteOffFilter {
  type: Id
  who: Id
  /** The first and the last day, as YYYY-MM-DD. */
  days: string[]
  keyword: string
}

const ways = ['系统自动', '输码', '扫码', '后台', '密码']

/** How a code was written off. */
export const wayText = (type: Id) => `${ways[Number(type)] ?? ways[0]}核销`

/**
 * Asks for a write-off. Where the server has a question first, the user answers it, and what was asked is sent once more
 * with `sureapp`. `declined` runs when the user says no.
 */
export async function askAgreed<T>(
  send: (agreed: { sureapp?: 1 }, options: Pick<AskOptions, 'fail'>) => Promise<T | undefined>,
  declined?: () => void
): Promise<T | undefined> {
  for (let agreed: { sureapp?: 1 } = {}; ; agreed = { sureapp: 1 }) {
    const questions: string[] = []
    const answer = await send(agreed, {
      fail(refused) {
        const { message, isTold } = refusalOf(refused)
        if (!isTold) questions.push(message)
      }
    })
    if (!questions[0]) return answer
    if (!(await confirmed(questions[0]))) return void declined?.()
  }
}
