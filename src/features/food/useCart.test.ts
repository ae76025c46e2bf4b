import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import { useCart, type Cart } from './useCart'

/** Requests that wait until the test answers them. */
const server = vi.hoisted(() => ({ waiting: [] as { action: string; fields: object; answer: (data?: object) => void }[] }))
vi.mock('@/app/request', () => ({
  ask: (action: string, fields: object, options?: { query?: object }) =>
    new Promise(resolve =>
      server.waiting.push({
        action: action.split('do=')[1]!,
        fields: { ...fields, ...options?.query },
        answer: data => resolve(data && { errno: 0, data })
      })
    )
}))

let cart: Cart
let page: ReturnType<typeof mount>
const asked = () => server.waiting.map(({ action }) => action)
const holding = (num: number) => ({
  list: [{ sid: '1', cartinfo: { totalnum: num, goodslist: [{ id: '5', goodid: '7', specid: 0, specs: '', num }] } }]
})
async function answer(data?: object) {
  server.waiting.shift()!.answer(data)
  await flushPromises()
}
const count = () => Number(cart.cartOf('1')?.cartinfo.totalnum ?? 0)
const dish = { goodid: '7' }

beforeEach(async () => {
  server.waiting = []
  setStored('norvak_user_token', 'somebody')
  const host = { shown: true, events: mitt() }
  page = mount({ setup: () => void (cart = useCart()), template: '<i />' }, { global: { provide: { [pageKey as symbol]: host } } })
  host.events.emit('show')
  await answer(holding(2))
})
afterEach(() => page.unmount())

test('a quantity changes once the server confirms, but not after a refusal', async () => {
  void cart.step('1', dish, 1)
  expect(count()).toBe(2)
  await answer({})
  expect(count()).toBe(3)
  await answer(holding(3))
  void cart.step('1', dish, 1)
  await answer(undefined)
  expect(count()).toBe(3)
  expect(asked()).toEqual(['cartinfo'])
})

test('the cart reloads after the last pending change, and ignores responses from before a change', async () => {
  void cart.record.reload()
  void cart.step('1', dish, 1)
  void cart.step('1', dish, 1)
  await answer(holding(2))
  await answer({})
  expect(asked()).toEqual(['addShopCart'])
  await answer({})
  expect(count()).toBe(4)
  expect(asked()).toEqual(['cartinfo'])
})

test('repeated taps never remove more than the cart holds', () => {
  for (let tap = 0; tap < 4; tap++) void cart.step('1', dish, -1)
  expect(asked()).toEqual(['addShopCart', 'addShopCart'])
})

test('a typed quantity is sent in one request, for the line with the same extras', () => {
  void cart.set('1', { goodid: '7', specid: '0', specs: '3,4' }, 6)
  void cart.set('1', dish, 0)
  expect(server.waiting.map(({ fields }) => fields)).toEqual([
    { goodid: '7', specid: '0', specs: '3,4', num: 6 },
    { goodid: '7', specid: 0, num: 0 }
  ])
})
