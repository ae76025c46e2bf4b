/*
 * Runs the cashier and the second wallet on the real page stack, with one mocked answer for every
 * request, to check what happens to an order or a payment after a reload. The tests share the
 * stack, so depths are compared with each other, not with fixed numbers.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { getPages, pageReady, pushPage, rebuildPages, topPage } from '@/platform/pages'
import CashierPage from './CashierPage.vue'
import WalletPage from './WalletPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ errno: 0, data: { tid: 'T1', price: '9.00', wechat: '1' } })) }))

/** Starts the page on top. */
async function start(page: Component) {
  const view = mount(page, { global: { provide: { [pageKey as symbol]: topPage() } } })
  pageReady(topPage()!)
  await flushPromises()
  return view.text()
}

test('a food order is created once, also if the phone reloads the app', async () => {
  pushPage('pagesA/payment/payment?orderid=0&plugin=citydelivery&deliverystring=cart')
  expect(await start(CashierPage)).toContain('确认支付')
  rebuildPages()
  expect(await start(CashierPage)).toContain('可能已经提交')
  expect(ask).toHaveBeenCalledOnce()
})

test('after a reload during a payment in the second wallet, the result replaces the cashier', async () => {
  pushPage('pagesA/payment/payment?orderid=7&plugin=rush')
  // Taken with the cashier on top. The same depth at the end means that the result replaced both
  // the wallet and the cashier.
  const depth = getPages().length
  pushPage('pagesA/payment/pay?tid=T1&plugin=rush')
  await start(WalletPage)
  expect([topPage()!.url, getPages().length]).toEqual([expect.stringContaining('paySuccess?tid=T1&plugin=rush'), depth])
})
