/*
 * Sends the requests that change an order, asking for consent first in all actions but `remind`.
 * An action ends without a toast or reload if the user declines or `ask` gives a falsy answer.
 * Otherwise it reports the result and starts the reload without waiting for it. `reload` also goes
 * into `mayBeDone`, whose result is passed as the `lost` option.
 */
import { confirmed, mayBeDone } from '@/app/feedback'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { showModal, showToast } from '@/platform/dialogs'

interface OrderKey {
  id: Id
  plugin: string
}
type Reload = () => unknown

const tell = (text: string) => showToast(text, { duration: 2000 })

/** Order actions shared by the order list and the details page. Each calls `reload` if the order has changed or may have changed. */
export const orderActions = {
  async cancel({ id, plugin }: OrderKey, reload: Reload) {
    const { confirm } = await showModal({ title: '提示', content: '是否取消订单？', cancelText: '再想想', confirmText: '取消订单' })
    // The confirm button itself reads "取消订单", so `confirm` means that the order should go. `||`
    // stops before the request if the user backs out.
    if (!confirm || !(await ask('&p=pay&do=cancelOrder', { id, plugin }, { lost: mayBeDone('取消', reload) }))) return
    tell('取消成功')
    void reload()
  },
  async receive({ id, plugin }: OrderKey, reload: Reload) {
    if (!(await confirmed('请确认收货'))) return
    if (!(await ask('&p=pay&do=sureReceive', { id, plugin }, { lost: mayBeDone('确认收货', reload) }))) return
    tell('已确认收货')
    void reload()
  },
  async remind({ id, plugin }: OrderKey, goodsname: string, reload: Reload) {
    if (!(await ask('&p=member&do=remindSend', { orderid: id, plugin, goodsname }, { lost: mayBeDone('提醒', reload) }))) return
    showToast('已提醒发货', { icon: 'success' })
    void reload()
  },
  /** Confirms a same-city delivery. Shows the server's message, if any. */
  async finish(order: { id: Id; type: 1 } | { id: Id; type: 2; pluginno?: Id }, reload: Reload) {
    const fromList = order.type === 1
    if (!(await confirmed(fromList ? '确认已经收到商品？' : '确认完成此订单？'))) return
    const lost = mayBeDone('确认', reload)
    // Type 1 travels in the query with an empty body, type 2 in the body.
    const answer = fromList
      ? await ask('&p=citydelivery&do=finishOrder', {}, { query: order, lost })
      : await ask('&p=citydelivery&do=finishOrder', { ...order, fishimg: '' }, { lost })
    if (!answer) return
    if (answer.message) tell(answer.message)
    void reload()
  }
}
