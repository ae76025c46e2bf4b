import { keepDraft, keptDraft } from '@/app/drafts'
import { confirmed, mayBeDone } from '@/app/feedback'
import type { AskOptions } from '@/app/request'
import { showLoading } from '@/platform/dialogs'

interface Publication {
  /** What is published, and the page where its owner finds it. */
  what: string
  place: string
  look: () => unknown
}

/**
 * Sends what must not be published twice. Whoever gets no answer may look first whether it is there, and is asked before it goes out again:
 *   const send = usePublishing(draft, { what: '职位', place: '我的招聘', look: openOwnJobs })
 *   const answer = await send(options => ask(…, fields, options), !!id)
 * The doubt lasts as long as the form's draft. A change (`isChange`) does no harm when it is sent again.
 */
export function usePublishing(draft: { key: string }, { what, place, look }: Publication) {
  const doubt = `${draft.key}-doubt`
  const settle = () => keepDraft(doubt, undefined)
  async function lookFirst() {
    keepDraft(doubt, 'true')
    if (await confirmed(`没有收到回复，${what}可能已经发布成功。要先去${place}看看吗？`)) look()
  }

  return async <T>(ask: (options: Required<Pick<AskOptions, 'lost' | 'fail'>>) => Promise<T | undefined>, isChange = false) => {
    if (keptDraft(doubt) && !(await confirmed('上次发布没有收到回复，可能已经成功。确定要再发布一次吗？'))) return undefined
    const done = showLoading(isChange ? '保存中...' : '发布中...', true)
    const answer = await ask({ lost: isChange ? mayBeDone('保存') : lookFirst, fail: settle })
    done()
    if (answer) settle()
    return answer
  }
}
