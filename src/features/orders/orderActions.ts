import { confirmed } from '@/app/feedback'
import type { Fields } from '@/app/formBody'
import { ask } from '@/app/request'
import { showModal, showToast } from '@/platform/dialogs'

interface OrderKey {
  id: string | number
  plugin: string
}

const tell = (text: string) => showToast(text, { duration: 2000 })

/** What the order list and the order's own page do with an order. Each resolves with whether the server did it. */
export const orderActions = {
  async cancel({ id, plugin }: OrderKey) {
    const { confirm } = await showModal({ title: '提示', content: '是否取消订单？' })
    if (!confirm || !(await ask('&p=pay&do=cancelOrder', { id, plugin }))) return false
    tell('取消成功')
    return true
  },
  async receive({ id, plugin }: OrderKey) {
    if (!(await ask('&p=pay&do=sureReceive', { id, plugin }))) return false
    tell('已确认收货')
    return true
  },
  async remind({ id, plugin }: OrderKey, goodsname: string) {
    if (!(await ask('&p=member&do=remindSend', { orderid: id, plugin, goodsname }))) return false
    showToast('已提醒发货', { icon: 'success' })
    return true
  },
  /** Ends a same-city delivery. The server may have a word of its own to say. */
  async finish(question: string, query: string, fields?: Fields) {
    if (!(await confirmed(question))) return false
    const answer = await ask(`&p=citydelivery&do=finishOrder${query}`, fields)
    if (answer?.message) tell(answer.message)
    return !!answer
  }
}
