import { mayBeDone } from '@/app/feedback'
import { bindWhenMissing } from '@/app/phoneRelay'
import { ask, type Response } from '@/app/request'
import type { Id } from '@/app/wire'
import { showLoading } from '@/platform/dialogs'

/** Whether a red packet was refused because the member has it already. */
export const hasTaken = ({ data }: Response) => /领取过/.test(String(data.message))

/**
 * Takes a red packet that is handed out; once a missing phone is bound, `again` does so. Where no answer came, `refresh` shows what has
 * become of it; `had` hears that the member took it before.
 */
export async function takePacket(id: Id, again: () => unknown, refresh?: () => unknown, had?: () => unknown): Promise<boolean> {
  const done = showLoading('领取中....')
  const answer = await ask(
    '&p=redpack&do=getRedPack',
    { id: String(id), red_pack_source: '1' },
    {
      async fail(response) {
        if (hasTaken(response)) had?.()
        if (await bindWhenMissing(response)) void again()
      },
      lost: mayBeDone('领取', refresh)
    }
  )
  done()
  return !!answer
}
