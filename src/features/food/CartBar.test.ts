/*
 * Follows the order button of the cart bar through three states of the cart: failed to load,
 * filled, and loaded but empty. The mocked server reads `server.cart` on each request, so the test
 * changes that field between taps.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { openPage } from '@/app/links'
import { showToast } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import CartBar from './CartBar.vue'
import { useCart } from './useCart'

const server = vi.hoisted(() => ({ cart: undefined as object | undefined }))
vi.mock('@/app/request', () => ({
  // While `server.cart` is undefined, the request for the cart gives undefined, which stands for a
  // failed request.
  ask: async (action: string) => (action.includes('cartinfo') ? server.cart && { data: server.cart } : { data: { status: 0 } })
}))
vi.mock('@/platform/dialogs')
vi.mock('@/app/links', async original => ({ ...(await original<object>()), openPage: vi.fn() }))

test('a cart that failed to load is requested again, and never shown as empty', async () => {
  setStored('norvak_user_token', 'somebody')
  const host = { shown: true, events: mitt() }
  const bar = mount(
    defineComponent(() => {
      // Called in the setup of a wrapper, so that the cart belongs to a component below the
      // provided page host.
      const cart = useCart()
      return () => h(CartBar, { sid: '1', cart, store: {} })
    }),
    {
      global: {
        provide: { [pageKey as symbol]: host },
        stubs: { PopManager: true, FollowGate: true, 'van-button': true, 'van-icon': true }
      }
    }
  )
  host.events.emit('show')
  await flushPromises()
  const order = async () => {
    await bar.find('.order').trigger('click')
    await flushPromises()
  }
  await order()
  expect(showToast).toHaveBeenLastCalledWith(expect.stringContaining('没有加载出来'))

  // No `show` event follows, so the tap itself has to load the cart again before it can go on.
  server.cart = { list: [{ sid: 1, cartinfo: { totalnum: 2, goodslist: [] } }] }
  await order()
  expect(openPage).toHaveBeenCalledOnce()

  // An empty list is a successful answer, so the message now asks for a choice instead of
  // reporting a failure.
  server.cart = { list: [] }
  host.events.emit('show')
  await flushPromises()
  await order()
  expect(showToast).toHaveBeenLastCalledWith('请选择要购买的商品')
  bar.unmount()
})
