import { HOME, navigationTo, pageLink } from '@/app/links'
import { afterRefusalShown } from '@/app/refusals'
import { ask, type AskOptions } from '@/app/request'
import { goOn, warnOrderMayExist, orderOf, payNow } from '@/links/cashier'
import type { Page } from '@/platform/pages'
import type { BillActions } from './billActions'

export const goHome = () => navigationTo({ url: HOME, navType: 'reLaunch' })

/** Some stores allow this only to their clerks. All others are sent to the home page. */
export const clerkCheckOptions: AskOptions = {
  fail: refused => afterRefusalShown(refused, message => message === '非核销员' && goHome())
}

/**
 * Places the order for a bill, and opens the cashier, or the result page if nothing is left to pay. Resolves with whether the order was
 * placed.
 */
export async function sendBill(page: Page, fields: Parameters<BillActions['&p=halfcard&do=usePayOnline']>[0]) {
  const answer = await ask('&p=halfcard&do=usePayOnline', fields, {
    ...clerkCheckOptions,
    once: ['买单', fields.sid],
    lost: () => void warnOrderMayExist(),
    needsData: order => (typeof order === 'object' ? order.tid : orderOf({ orderid: order }))
  })
  if (!answer) return false
  const order = answer.data
  if (typeof order !== 'object') payNow(page, order, { plugin: 'halfcard' })
  else {
    const { tid, plugin } = order
    goOn(page, { url: pageLink('pages/subPages/paySuccess/paySuccess', { tid, plugin }), navType: 'rediRect' }, '付款成功')
  }
  return true
}

/** Page titles by the `type` of the link. */
export const benefitTitles = { 1: '特权使用', 2: '在线买单', 3: '礼包使用' }
export type BenefitKind = `${keyof typeof benefitTitles}`
