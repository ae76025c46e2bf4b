/*
 * Mounts the booking page against a mocked server and checks when an order is placed and what the
 * guest sees afterwards. Price requests stay open until a test answers them through
 * `server.answers`, while the other actions resolve at once. Orders sent are collected in
 * `server.ordered`, and navigation and errors both end up in `told`. `open` has to run first in a
 * test, since it clears the collected requests and mounts the page.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import type { SetupContext } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Fields } from '@/app/formBody'
import { momentOf } from '@/app/time'
import { pageKey } from '@/platform/pageKey'
import BookingPage from './BookingPage.vue'

/**
 * Hoisted because `vi.mock` factories run before the module's ordinary constants are set.
 */
const server = vi.hoisted(() => ({ answers: [] as ((data: object) => void)[], ordered: [] as object[], placed: {}, storeredmoney: 0 }))
const disInfo = () => ({ allmoney: '100', discountInfo: { creditdiscount: 5, storeredmoney: server.storeredmoney } })
vi.mock('@/app/request', () => ({
  ask: vi.fn((action: string, fields: Fields) => {
    // The resolver is stored instead of called, so a test can answer late or in the wrong order.
    if (action.endsWith('calculationDetails')) return new Promise(resolve => server.answers.push(data => resolve({ data })))
    if (action.endsWith('createOrder')) server.ordered.push(fields)
    const form = { roominfo: { id: 1, name: '', price: 100 }, disInfo: disInfo(), member: { name: '小满', mobile: '13800000000' } }
    return Promise.resolve({ data: action.endsWith('submitOrder') ? form : server.placed })
  })
}))
const told = vi.hoisted(() => vi.fn())
vi.mock('@/app/links', async original => ({ ...(await original<object>()), navigationTo: ({ url }: { url: string }) => told(url) }))
vi.mock('@/app/feedback', async original => ({ ...(await original<object>()), showError: told }))
/**
 * `topPage` returns this same object that `open` provides under `pageKey`, so both ways of finding
 * the current page agree.
 */
const here = vi.hoisted(() => ({ shown: true, data: {} }))
vi.mock('@/platform/pages', async original => ({ ...(await original<object>()), topPage: () => here }))

let page: ReturnType<typeof mount>
/**
 * `%20` is an encoded space. The stay runs from 23:40 to 00:40 on the next day, which the first
 * test expects as the remark 23:40-00:40.
 */
const hours = { id: '1', roomtype: '2', startdate: '2026-3-5%2023:40:00', enddate: '2026-3-6%200:40:00' }
const nights = { id: '1', roomtype: '1', completestart: '2026-03-05', completeend: '2026-03-06' }
async function open(storeredmoney: number, query: object = hours) {
  // `placed` isn't reset here, so a test that depends on it must set it.
  Object.assign(server, { answers: [], ordered: [], storeredmoney })
  page = mount(BookingPage, {
    global: {
      provide: { [pageKey as symbol]: Object.assign(here, { events: mitt(), query }) },
      stubs: {
        PopManager: {
          inheritAttrs: false,
          setup:
            (_: object, { slots }: SetupContext) =>
            () =>
              slots.default?.()
        },
        RoomPopup: true,
        AgreementLine: true
      }
    }
  })
  await flushPromises()
}
const submit = () => page.find('.bar .van-button').trigger('click')
/**
 * Answers the requests made so far. Answering one a second time has no effect, because a promise
 * settles once.
 */
const answerPrice = (allmoney: string) => {
  server.answers.forEach(answer => answer({ allmoney }))
  return flushPromises()
}
// Faking nothing but `Date` leaves real timers running, which `flushPromises` and the page may
// need.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: momentOf('2026-03-05 23:40') }))
afterEach(() => {
  page.unmount()
  vi.useRealTimers()
})

test('shows the price of the latest choice, and places no order before that price is known', async () => {
  await open(20)
  await page.find('[aria-label="积分抵现"]').trigger('click')
  expect(server.answers).toHaveLength(2)
  await submit()
  // The newer request is answered first with 75. The older answer of 80 arrives later and must not
  // replace it.
  server.answers[1]!({ allmoney: '75' })
  await flushPromises()
  server.answers[0]!({ allmoney: '80' })
  await flushPromises()
  expect(page.find('.bar').text()).toContain('75.00')
  expect(server.ordered).toEqual([])
  // Two taps in a row must give a single order: `toMatchObject` also compares the lengths of
  // arrays.
  await Promise.all([submit(), submit()])
  await answerPrice('75')
  expect(server.ordered).toMatchObject([{ creditstatus: 1, storeredstatus: 1, remark: '23:40-00:40', thname: '小满' }])
})

test.each([
  [{ status: 1, orderid: 7 }, /payment\?orderid=7&plugin=hotel/],
  [{ status: 0, orderid: 7 }, /orderDetails\?orderid=7&plugin=hotel/],
  [{ status: 0 }, /没有提交成功/]
])('after the response %j, the guest sees what happened to the order', async (placed, outcome) => {
  await open(0)
  server.placed = placed
  await submit()
  await answerPrice('100')
  expect(told).toHaveBeenLastCalledWith(expect.stringMatching(outcome))
})

test('a form left open overnight moves to the next night, and the guest must confirm again', async () => {
  await open(0, nights)
  // Confirms the picker with whatever arrival time it has preselected.
  const choose = async () => {
    await page.find('[aria-label^="到店时间"]').trigger('click')
    await page.find('.van-picker__confirm').trigger('click')
  }
  await choose()
  // The night of March 5 is now over, so the next submission must move the stay instead of
  // ordering.
  vi.setSystemTime(momentOf('2026-03-06 08:00'))
  await submit()
  await answerPrice('100')
  expect(server.ordered).toEqual([])
  expect(page.text()).toContain('3月6日')
  await choose()
  await submit()
  await answerPrice('100')
  expect(server.ordered).toMatchObject([{ starttime: momentOf('2026-03-06') / 1000 }])
})
