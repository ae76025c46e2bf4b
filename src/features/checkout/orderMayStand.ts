import { orderListLink } from '@/features/orders/orders'
import { showModal } from '@/platform/dialogs'
import { relaunchPage } from '@/platform/pages'

/** Without an answer nobody knows whether the order was made; ordering again could buy twice. `list`: the page where it would stand. */
export async function orderMayStand(list = orderListLink()) {
  const { confirm } = await showModal({
    title: '网络中断',
    content: '订单可能已经提交成功。请先查看订单，避免重复下单。',
    confirmText: '查看订单',
    cancelText: '留在此页'
  })
  if (confirm) relaunchPage(list)
}
