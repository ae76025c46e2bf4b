import { navigationTo, pageLink, type NavType } from '@/app/links'
import type { Id } from '@/app/wire'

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

/** Opens the cashier: above this page, or in its place ("rediRect"), or in place of all pages ("reLaunch"). */
export const openCashier = (orderid: Id, order?: PaidOrder, navType?: NavType) =>
  navigationTo({ url: cashierLink(orderid, order), navType })

/** For what may cost nothing: opens the cashier where an order was made for it, and tells whether there was one. */
export function payIfDue(orderid: Id | undefined, order: PaidOrder) {
  if (!Number(orderid)) return false
  openCashier(orderid!, order)
  return true
}
