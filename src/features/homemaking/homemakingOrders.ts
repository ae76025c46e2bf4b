import { isSame, type Amount, type Id } from '@/app/wire'

/** An order of a service, as its customer or its provider sees it. */
export interface HomemakingOrder {
  id: Id
  /** 1: the viewer is the customer, 2: the viewer is the provider. */
  type?: Id
  status?: Id
  artificerLogo?: string
  artificerName?: string
  avatar?: string
  nickname?: string
  thumb?: string
  title?: string
  /** An empty list if the order has no address. */
  express?: { address?: string } | readonly []
  specname?: string
  price?: Amount
  paytime?: string
  /** Phone number of the other side. */
  mobile?: string
  /** Member id of the customer. */
  mid?: Id
  /** Id of the service. */
  fkid?: Id
  /** The amount and reason of a refund request, for the provider. */
  tiptext?: string
  afterid?: Id
}

const statuses: Record<string, string> = {
  0: '未支付',
  1: '待服务',
  2: '待评价',
  3: '已完成',
  5: '已取消',
  6: '待退款',
  10: '退款申请中'
}
const sideOf = ({ type }: HomemakingOrder) => ({ 1: 'customer', 2: 'provider' })[String(type)]

/** Empty if the viewer is neither customer nor provider. */
export const statusOf = (order: HomemakingOrder) => (sideOf(order) ? (statuses[order.status ?? ''] ?? '已退款') : '')

/** Whether the refund request is still the one that the provider has read. */
export const hasSameRefund = (read: HomemakingOrder, now: HomemakingOrder) =>
  (['status', 'afterid', 'tiptext'] as const).every(name => isSame(read[name] ?? '', now[name] ?? ''))

export type OrderAction = 'cancel' | 'pay' | 'chat' | 'call' | 'done' | 'review' | 'askRefund' | 'refund' | 'confirm' | 'again'

/** The buttons of an order, in their order on the screen. */
export function actionsOf(order: HomemakingOrder) {
  const side = sideOf(order)
  const status = String(order.status)
  const isPaid = status === '1'
  const all: [side: 'customer' | 'provider', shown: unknown, action: OrderAction, text: string, strong?: true][] = [
    ['customer', status === '0', 'cancel', '取消订单'],
    ['customer', status === '0', 'pay', '付款', true],
    ['provider', true, 'chat', '私信联系'],
    ['provider', order.mobile, 'call', '电话联系'],
    ['provider', isPaid, 'done', '完成', true],
    ['customer', status === '2', 'review', '评价', true],
    ['customer', isPaid && Number(order.price), 'askRefund', '退款'],
    ['provider', status === '10', 'refund', '退款', true],
    ['customer', isPaid, 'confirm', '确认完成'],
    ['customer', order.mobile, 'call', '电话联系'],
    ['customer', ['3', '7'].includes(status), 'again', '再来一单']
  ]
  return all.filter(([of, shown]) => of === side && shown).map(([, , action, text, strong]) => ({ action, text, strong }))
}
