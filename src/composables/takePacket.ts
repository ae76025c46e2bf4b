import { mayBeDone } from '@/app/feedback'
import { bindWhenMissing } from '@/app/phoneRelay'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { showLoading } from '@/platform/dialogs'

/** Takes a red packet that is handed out, after binding a missing phone. Where no answer came, `refresh` shows what has become of it. */
export async function takePacket(id: Id, refresh?: () => unknown): Promise<boolean> {
  let bound: Promise<boolean> | undefined
  const done = showLoading('领取中....')
  const answer = await ask(
    '&p=redpack&do=getRedPack',
    { id: String(id), red_pack_source: '1' },
    { fail: response => (bound = bindWhenMissing(response)), lost: mayBeDone('领取', refresh) }
  )
  done()
  return !!answer || ((await bound) ? takePacket(id, refresh) : false)
}
