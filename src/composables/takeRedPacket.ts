import { mayBeDone } from '@/app/feedback'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import { ask, type Response } from '@/app/request'
import type { Id } from '@/app/wire'

/** Whether the server refused a red packet because the member has already taken it. */
export const hasTaken = ({ data }: Response) => /领取过/.test(String(data.message))

/**
 * Takes a red packet for the member. Resolves with whether that succeeded.
 * `again` runs after the member has bound a missing phone number, `refresh` after a lost response,
 * and `had` if the member has already taken the packet.
 */
export async function takeRedPacket(id: Id, again: () => unknown, refresh?: () => unknown, had?: () => unknown): Promise<boolean> {
  const answer = await ask(
    '&p=redpack&do=getRedPack',
    { id: String(id), red_pack_source: '1' },
    {
      async fail(response) {
        if (hasTaken(response)) had?.()
        if (await bindPhoneIfMissing(response)) void again()
      },
      lost: mayBeDone('领取', refresh),
      waiting: '领取中...'
    }
  )
  return !!answer
}
