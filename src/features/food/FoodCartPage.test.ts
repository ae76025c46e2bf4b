/*
 * Checks that the total in the cart page belongs to the stores that are ticked at that moment. The
 * mocked server prices whatever selection it receives, so a wrong selection shows up as a wrong
 * sum.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { Base64 } from 'js-base64'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import FoodCartPage from './FoodCartPage.vue'

const server = vi.hoisted(() => ({ isDown: false, num: 1 }))
const cartAt = (sid: string, num: number) => ({
  sid,
  storename: sid,
  is_business: '1',
  cartinfo: { totalnum: String(num), goodslist: [{ id: sid, goodid: sid, name: '馄饨', price: '10.00', num: String(num) }] }
})
vi.mock('@/app/request', () => ({
  // 甲 costs 10 and 乙 costs 10 for each piece. `isDown` makes only the price request fail; the cart
  // still loads.
  ask: async (action: string, _: object, options?: { query: { goodsinfo: string } }) => {
    if (action.endsWith('cartinfo')) return { errno: 0, data: { list: [cartAt('甲', 1), cartAt('乙', server.num)] } }
    if (action.endsWith('addShopCart')) return { errno: 0, data: ++server.num }
    if (server.isDown) return undefined
    const stores = JSON.parse(Base64.decode(options!.query.goodsinfo)) as { sid: string }[]
    return { errno: 0, data: { allmoney: stores.reduce((sum, { sid }) => sum + (sid === '甲' ? 10 : 10 * server.num), 0) } }
  }
}))

test('a store that was left out stays out, and no sum of another choice is shown', async () => {
  setStored('norvak_user_token', 'somebody')
  const host = { shown: true, events: mitt(), query: {} }
  const page = mount(FoodCartPage, {
    global: { provide: { [pageKey as symbol]: host }, stubs: { FarBottom: true, FollowGate: true } }
  })
  // Gives undefined while the page marks its sum as unknown.
  const sum = () => (page.find('.sum.unknown').exists() ? undefined : page.find('.total').text())
  const tick = async (store: string) => {
    await page
      .findAll('h2 .van-checkbox')
      .find(box => box.text() === store)!
      .trigger('click')
    await flushPromises()
  }
  host.events.emit('show')
  await flushPromises()
  expect(sum()).toBe('¥20.00')

  await tick('甲')
  expect(sum()).toBe('¥10.00')
  // The second button belongs to 乙, which now has two pieces: 2 × 10 = 20. A sum of 30 would mean
  // that 甲 had come back.
  await page.findAll('[aria-label=增加]')[1]!.trigger('click')
  await flushPromises()
  expect(sum()).toBe('¥20.00')
  // Showing the page again loads the cart again, which must not tick 甲 either.
  host.events.emit('show')
  await flushPromises()
  expect(sum()).toBe('¥20.00')

  // 甲 is ticked again but cannot be priced, so the old ¥20.00 has to disappear.
  server.isDown = true
  await tick('甲')
  expect(sum()).toBeUndefined()
})
