import { MESSENGER } from '@/app/chat'
import { confirmed, mayBeDone } from '@/app/feedback'
import { openPage } from '@/app/links'
import { callNumber } from '@/app/phoneRelay'
import { ask, type Answer } from '@/app/request'
import { isGiven, recordOf } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import { openCashier } from '@/links/cashier'
import { showToast } from '@/platform/dialogs'
import { isPublisher, riderText, type ErrandDemand, type ActionButton } from './errands'

/**
 * Runs the actions that `actionsFor` returns. `refresh` reloads the errand afterwards. If it returns a promise, the screen holds still until
 * the button of the next step has appeared. `asks`: every step needs a confirmation.
 */
export function useErrandActions(refresh: () => unknown, { asks = false } = {}) {
  const options = { lost: mayBeDone('操作', refresh) }

  async function tell(answer: Answer | undefined, text = answer?.message) {
    if (!answer) return
    showToast(text || '操作成功')
    await refresh()
  }

  /** The other party of the errand, if known. */
  const other = (demand: ErrandDemand) => (isPublisher(demand) ? recordOf(demand.rider) : demand)
  const nobody = (demand: ErrandDemand) => showToast(`暂时联系不上${isPublisher(demand) ? riderText() : '用户'}`)

  return useBusy(async (demand: ErrandDemand, { action, to }: ActionButton) => {
    const { id, identity } = demand
    switch (action) {
      case 'pay':
        return Number(demand.orderid) ? openCashier(demand.orderid!, { plugin: 'running' }) : showToast('订单还不能支付，请稍后再试')
      case 'evaluate':
        return openPage('pagesA/Sendexpress/AgentEvaluate/AgentEvaluate', { id })
      case 'chat': {
        const other_party_id = other(demand)?.mid
        return isGiven(other_party_id) ? openPage(MESSENGER, { other_party_id, other_party_type: 1, type: 1, id: '' }) : nobody(demand)
      }
      case 'call': {
        const number = other(demand)?.mobile
        return number ? callNumber(number) : nobody(demand)
      }
      case 'take':
        return tell(await ask('&p=running&do=snatchDemand', { id }, { ...options, fail: refresh }), '抢单成功')
      case 'cancel':
        return (await confirmed('是否要取消此单需求')) && tell(await ask('&p=running&do=cancelDemand', { id }, options))
      case 'drop':
        return (await confirmed('是否要取消接单')) && tell(await ask('&p=running&do=cancelGetOrder', { id, identity }, options))
      case 'step': {
        // Once the rider is ready, 确认开始 appears by itself where 取消接单 was.
        const question = asks ? '是否要进行此操作?' : isPublisher(demand) && '确定开始代办吗？开始后不能再取消'
        return (
          (!question || (await confirmed(question))) && tell(await ask('&p=running&do=changeDemandStatus', { id, status: to! }, options))
        )
      }
    }
  })
}
