import { navigationTo, pageLink, type LinkOptions, type NavType } from '@/app/links'
import type { Flag, Id } from '@/app/wire'
import { showModal, showToast } from '@/platform/dialogs'
import { getPages, relaunchPage, topPage, type Page } from '@/platform/pages'
import { orderListLink } from '.'

export interface PaidOrder {
  /** The server's name for the feature that created the order. */
  plugin?: string
  /** 1: publishing fees and top-ups, which have their own result pages. */
  types?: 1
  /** "postDetails": after a payment from the balance, the user returns to the previous page. */
  page?: 'postDetails'
  /** Identifies an order from several stores, which has no single id. */
  deliverystring?: string
}

/** Link to the cashier, where the orders of all features are paid. */
export const cashierLink = (orderid: Id | 0, { plugin, types, page, deliverystring }: PaidOrder = {}) =>
  pageLink('pagesA/payment/payment', {
    orderid,
    ...(plugin && { plugin }),
    ...(types && { types }),
    ...(page && { page }),
    ...(deliverystring && { deliverystring })
  })

/** Features whose unpaid orders appear in the order list. */
const pluginsInOrderList =
  'rush groupon nkfightgroup coupon bargain consumption activity hotel citydelivery halfcard taxipay sending'.split(' ')

/** Whether a page is still open. Check this after a request, because the user may have left the page before the response came. */
export const isOpen = ({ key }: Page) => getPages().some(page => page.key === key)

/** Opens the cashier for an order from a list. After a request that has created an order, use `payNow`. */
export const openCashier = (orderid: Id, order?: PaidOrder) => navigationTo({ url: cashierLink(orderid, order) })

/** Reads the order id from a response. Pass this as `needsData` if a response without an order is invalid. */
export const orderOf = ({ orderid }: { orderid?: Id }) => (Number(orderid) ? orderid : undefined)

/** Reads the id of the order to pay from a response, or 0 if there is nothing to pay. Undefined: the response shows neither. */
export const unpaidOrderIdOf = (data: { status?: Flag; orderid?: Id } | null | undefined): Id | 0 | undefined =>
  String(data?.status ?? '') === '0' ? 0 : data?.status ? orderOf(data) : undefined

/** Opens the next page after a request. If the user has left `page` meanwhile, only shows the message `elsewhere`. */
export function goOn(page: Page, link: LinkOptions, elsewhere: string, leave?: () => unknown) {
  if (page !== topPage()) return showToast(elsewhere, { duration: 3000 })
  leave?.()
  navigationTo(link)
}

/**
 * Opens the cashier after a request that may have created an order. Returns false if there is nothing to pay.
 * By default, the page that sent the request stays below the cashier. With "rediRect" the cashier replaces this page, with "reLaunch"
 * all pages. A function can first replace the page with another one.
 */
export function payNow(page: Page, orderid: Id | 0 | undefined, order: PaidOrder = {}, how?: NavType | (() => unknown)) {
  if (!Number(orderid) && !order.deliverystring) return false
  const message = pluginsInOrderList.includes(order.plugin ?? '') ? '订单已提交，请到订单列表付款' : '订单已提交，还没有付款'
  const [leave, navType] = typeof how === 'function' ? [how] : [undefined, how]
  goOn(page, { url: cashierLink(orderid ?? 0, order), navType }, message, leave)
  return true
}

/** Warns after a lost response that the order may exist, because ordering again could buy twice. `list` is the page to check. */
export async function warnOrderMayExist(list = orderListLink()) {
  const { confirm } = await showModal({
    title: '网络中断',
    content: '订单可能已经提交成功。请先查看订单，避免重复下单。',
    confirmText: '查看订单',
    cancelText: '留在此页'
  })
  if (confirm) relaunchPage(list)
}
