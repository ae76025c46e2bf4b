import { showError } from '@/app/feedback'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import type { TransferType } from './actions'

/**
 * Registers a gift and resolves with its card. The receiver can claim the gift only from the card, which has to be sent afterwards.
 * After a lost response, the item may wait for a receiver who knows nothing of it. `reload` then shows its state.
 */
export async function planTransfer(type: TransferType, id: Id, reload: () => unknown) {
  const lost = () => {
    showError('没有收到回复，对方还没有收到。如果列表中显示“转赠中”，请先取消转赠，再转赠一次。')
    reload()
  }
  return (await ask('&p=Order&do=planTransfer', { id, type }, { needsData: true, lost }))?.data
}
