import { mayBeDone } from '@/app/feedback'
import { navigationTo } from '@/app/links'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import { showToast } from '@/platform/dialogs'
import { prizeOrderLink } from './lottery'

/** Claims the prize of a winning code. Opens the order form if the prize is goods. `claimed` runs in either case. */
export const useLotteryClaim = (claimed: () => unknown) =>
  useBusy(async (id: Id) => {
    const answer = await ask('&p=luckydraw&do=getDrawGoods', { id }, { lost: mayBeDone('领取', claimed) })
    if (!answer) return
    void claimed()
    const { data } = answer
    if (data && 'goodsid' in data) navigationTo({ url: prizeOrderLink(id, data) })
    else showToast('领取成功', { icon: 'success' })
  })
