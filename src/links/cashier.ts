import { navigationTo, pageLink, type NavType } from '@/app/links'
import type { Id } from '@/app/wire'
import { showModal, showToast } from '@/platform/dialogs'
import { getPages, relaunchPage, type Page } from '@/platform/pages'
import { orderListLink } from '.'

interface PaidOrder {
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
export const cashierLink = (orderid: Id, { plugin, types, page, deliverystring }: PaidOrder = {}) =>
  pageLink('pagesA/payment/payment', {
    orderid,
    ...(plugin && { plugin }),
    ...(types && { types }),
    ...(page && { page }),
    ...(deliverystring && { deliverystring })
  })

/** Whether the user has not gone back meanwhile: an answer that comes late moves no other page. */
export const isOpen = ({ key }: Page) => getPages().some(page => page.key === key)

/** Opens the cashier: above this page, or in its place ("rediRect"), or in place of all pages ("reLaunch"). */
export const openCashier = (orderid: Id, order?: PaidOrder, navType?: NavType) =>
  navigationTo({ url: cashierLink(orderid, order), navType })

/** For what may cost nothing: opens the cashier where an order was made for it, and tells whether there was one. */
export function payIfDue(orderid: Id | undefined, order: PaidOrder) {
  if (!Number(orderid)) return false
  openCashier(orderid!, order)
  return true
}

/** Leads on with what has just been ordered, unless the user has gone back meanwhile. */
export function payNow(page: Page, orderid: Id, plugin: string, navType?: NavType) {
  if (isOpen(page)) openCashier(orderid, { plugin }, navType)
  else showToast('订单已提交，请到订单列表付款', { duration: 3000 })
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
