import { showError } from '@/app/feedback'
import { ask } from '@/app/request'
import { showModal, showToast } from '@/platform/dialogs'

interface OrderKey { id: string | number; plugin: string }

const tell = (text: string) => showToast(text, { duration: 2000 })

/** What the order list and the order's own page do with an order. Each resolves with whether the server did it. */
export const orderActions = {
  async cancel({ id, plugin }: OrderKey) {
    const { confirm } = await showModal({ title: '提示', content: '是否取消订单？' })
    if (!confirm || !await ask('&p=pay&do=cancelOrder', { id, plugin })) return false
    tell('取消成功')
    return true
  },
  async receive({ id, plugin }: OrderKey) {
    if (!await ask('&p=pay&do=sureReceive', { id, plugin })) return false
    tell('已确认收货')
    return true
  },
  async remind({ id, plugin }: OrderKey, goodsname: string) {
    if (!await ask('&p=member&do=remindSend', { orderid: id, plugin, goodsname })) return false
    showToast('已提醒发货', { icon: 'success' })
    return true
  }
}

/** The modal with the app's own title, as a promise. */
export const asks = (question: string) => new Promise<boolean>(resolve => showError(question, ({ confirm }) => resolve(confirm), true))
