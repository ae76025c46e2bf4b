import { confirmed, mayBeDone, showSuccess } from '@/app/feedback'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import type { TransferType } from './actions'

/** Takes back a gift that nobody has claimed yet. `done` runs after a success, `reload` after a refusal or a lost answer. */
export const useTakeBack = <T extends { id: Id }>(type: TransferType, done: (item: T) => void, reload: () => unknown) =>
  useBusy(async (item: T) => {
    if (!(await confirmed('确定取消转赠?'))) return
    // The server refuses if the gift was claimed meanwhile.
    const options = { lost: mayBeDone('取消', reload), fail: reload }
    if (!(await ask('&p=Order&do=cancelTransfer', { objid: item.id, type }, options))) return
    showSuccess('操作成功')
    done(item)
  })
