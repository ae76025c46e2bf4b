/*
 * Mounts `useCart` in a bare component and answers its requests by hand, so that each test decides
 * when and in what order the server responds. `beforeEach` logs a user in, shows the page and
 * loads a cart with two pieces of one dish in store 1. The tests then change quantities and check
 * both the displayed cart and the queue of unanswered requests, which shows whether a reload has
 * begun.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import { linesOf } from './cart'
import type { Dish } from './dishes'
import { useCart, type Cart } from './useCart'

/** Requests that wait until the test answers them. */
const server = vi.hoisted(() => ({ waiting: [] as { action: string; fields: object; answer: (data?: object) => void }[] }))
vi.mock('@/app/request', () => ({
  // Merges `query` into the recorded fields, because single steps send their values in the URL and
  // larger changes send them as fields.
  ask: (action: string, fields: object, options?: { query?: object }) =>
    new Promise(resolve =>
      server.waiting.push({
        action: action.split('do=')[1]!,
        fields: { ...fields, ...options?.query },
        // Without data, the request resolves to undefined, which `useCart` treats as a refusal. An
        // empty object counts as success.
        answer: data => resolve(data && { errno: 0, data })
      })
    )
}))

let cart: Cart
let page: ReturnType<typeof mount>
const asked = () => server.waiting.map(({ action }) => action)
const holding = (num: number, specid = '0') => ({
  list: [{ sid: '1', cartinfo: { totalnum: num, goodslist: [{ id: '5', goodid: '7', specid, specs: '', num }] } }]
})
/**
 * Answers the oldest request. The flush lets the cart react, so a reload that follows is already
 * in the queue afterwards.
 */
async function answer(data?: object) {
  server.waiting.shift()!.answer(data)
  await flushPromises()
}
const count = () => Number(cart.cartOf('1')?.cartinfo.totalnum ?? 0)
const line = { goodid: '7', name: '盖饭', price: '12.00' }

beforeEach(async () => {
  server.waiting = []
  setStored('norvak_user_token', 'somebody')
  const host = { shown: true, events: mitt() }
  page = mount({ setup: () => void (cart = useCart()), template: '<i />' }, { global: { provide: { [pageKey as symbol]: host } } })
  // Mounting alone loads nothing, since the record is created with `now: false`. The show event
  // sends the first `cartinfo` request.
  host.events.emit('show')
  await answer(holding(2))
})
afterEach(() => page.unmount())

test('a quantity changes at once, and back after a refusal', async () => {
  void cart.set('1', line, 3)
  expect(count()).toBe(3)
  await answer()
  expect(count()).toBe(2)
  expect(asked()).toEqual(['cartinfo'])
})

test('the first dish of a store shows at once, and each tap counts', async () => {
  const dish = { id: '8', name: '馄饨', price: '9.00' } as Dish
  void cart.addDish('2', dish, 1)
  expect(cart.cartOf('2')).toMatchObject({
    cartinfo: { totalnum: '1', totalmoney: '9.00', goodslist: [{ name: '馄饨', price: '9.00', num: '1' }] }
  })
  // Counts from the displayed 1 to 2, although the first request is still open. The first answer
  // succeeds and the second is refused, so one piece is taken back and 1 remains.
  void cart.addDish('2', dish, 1)
  await answer({})
  await answer()
  expect(linesOf(cart.cartOf('2'))).toMatchObject([{ num: '1' }])
})

// The reload starts before both changes, so its answer of 2 is outdated and the displayed 4 must
// stay. After the first change succeeds, the other is still pending, so no `cartinfo` request may
// appear yet.
test('the cart reloads after the last pending change, and ignores responses from before a change', async () => {
  void cart.record.reload()
  void cart.set('1', line, 3)
  void cart.set('1', line, 4)
  await answer(holding(2))
  await answer({})
  expect(asked()).toEqual(['addShopCart'])
  await answer({})
  expect(count()).toBe(4)
  expect(asked()).toEqual(['cartinfo'])
})

// Both changes differ from the cart by more than one piece (0 to 6, and 2 to 0), so each sends the
// final number instead of a step. The requests are queued synchronously, so nothing is awaited.
test('a typed quantity is sent in one request, for the line with the same extras', () => {
  void cart.set('1', { ...line, specs: '3,4' }, 6)
  void cart.set('1', line, 0)
  expect(server.waiting.map(({ fields }) => fields)).toEqual([
    { goodid: '7', specid: '0', specs: '3,4', num: 6 },
    { goodid: '7', specid: '0', num: 0 }
  ])
})

test('minus removes a dish whose size is no longer sold', async () => {
  void cart.record.reload()
  await answer(holding(2, '5'))
  // The menu's dish has no size, but the cart holds it with `specid` 5. The request must name the
  // size in the cart, or the server couldn't tell which line to reduce.
  void cart.addDish('1', { id: '7' } as Dish, -1)
  expect(server.waiting[0]!.fields).toMatchObject({ specid: '5', addtype: 0 })
})
