import { confirmed, mayBeDone, showSuccess } from '@/app/feedback'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import type { TransferType } from './actions'

/** Takes a gift back that nobody has claimed yet. `done` hears that it belongs to its giver again, `reload` that this isn't sure. */
export const useTakeBack = <T extends { id: Id }>(type: TransferType, done: (item: T) => void, reload: () => unknown) =>
  useBusy(async (item: T) => {
    if (!(await confirmed('确定取消转赠?'))) return
    // Refused, it has been claimed meanwhile.
    const options = { lost: mayBeDone('取消', reload), fail: reload }
    if (!(await ask('&p=Order&do=cancelTransfer', { objid: item.id, type }, options))) return
    showSuccess('操作成功')
    done(item)
  })
