import { navigationTo, pageLink, type LinkOptions, type NavType } from '@/app/links'
import type { Flag, Id } from '@/app/wire'
import { showModal, showToast } from '@/platform/dialogs'
import { getPages, relaunchPage, topPage, type Page } from '@/platform/pages'
import { orderListLink } from '.'

export interface PaidOrder {
  /** The feature that made the order, as the server names it. */
  plugin?: string
  /** 1: publishing and top-ups, which end on pages of their own. */
  types?: 1
  /** "postDetails": a payment by balance goes back to the page below. */
  page?: 'postDetails'
  /** What names an order of several stores in place of an id. */
  deliverystring?: string
}

/** The link of the cashier, which pays the orders of every feature. */
export const cashierLink = (orderid: Id | 0, { plugin, types, page, deliverystring }: PaidOrder = {}) =>
  pageLink('pagesA/payment/payment', {
    orderid,
    ...(plugin && { plugin }),
    ...(types && { types }),
    ...(page && { page }),
    ...(deliverystring && { deliverystring })
  })

/** Orders of these stand in the list of orders until they are paid; others where they were made. */
const listed = 'rush groupon nkfightgroup coupon bargain consumption activity hotel citydelivery halfcard taxipay sending'.split(' ')

/** Whether the user has not gone back meanwhile: an answer that comes late moves no other page. */
export const isOpen = ({ key }: Page) => getPages().some(page => page.key === key)

/** Opens the cashier for an order that waits in a list. What has just been sent goes on with `payNow`. */
export const openCashier = (orderid: Id, order?: PaidOrder) => navigationTo({ url: cashierLink(orderid, order) })

/** The order that an answer names. As `needsData`: one without it is no answer. */
export const orderOf = ({ orderid }: { orderid?: Id }) => (Number(orderid) ? orderid : undefined)

/** The order to pay, or 0 where the answer says that nothing is due. One that says neither leaves open what was done. */
export const dueOrder = (data: { status?: Flag; orderid?: Id } | null | undefined): Id | 0 | undefined =>
  String(data?.status ?? '') === '0' ? 0 : data?.status ? orderOf(data) : undefined

/** Opens what follows a request, unless the user has gone on to another page meanwhile, whom `elsewhere` tells where it stands. */
export function goOn(page: Page, link: LinkOptions, elsewhere: string, leave?: () => unknown) {
  if (page !== topPage()) return showToast(elsewhere, { duration: 3000 })
  leave?.()
  navigationTo(link)
}

/**
 * The one way on after a request that may have made an order: opens the cashier above the page that sent it, or in its
 * place ("rediRect"), or in place of all pages ("reLaunch"), or above the page to which a function leads from it. Tells whether there
 * is something to pay.
 */
export function payNow(page: Page, orderid: Id | 0 | undefined, order: PaidOrder = {}, how?: NavType | (() => unknown)) {
  if (!Number(orderid) && !order.deliverystring) return false
  const told = listed.includes(order.plugin ?? '') ? '订单已提交，请到订单列表付款' : '订单已提交，还没有付款'
  const [leave, navType] = typeof how === 'function' ? [how] : [undefined, how]
  goOn(page, { url: cashierLink(orderid ?? 0, order), navType }, told, leave)
  return true
}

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
