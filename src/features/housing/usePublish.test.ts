/*
 * Runs `usePublish` for kind 3 inside a bare component and checks which requests a tap on the
 * publish button leads to. Requests, the confirmation dialog and the cashier are mocked, and the
 * mocks share the hoisted `answers`, `asked`, `changed` and `payNow` with the tests. A test first
 * sets `answers`, then calls `open` to load and fill in the form, then `tap` to publish. An answer
 * of undefined stands for a failed request.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { forgetDrafts } from '@/app/drafts'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import { usePublish, type Publishing } from './usePublish'

/**
 * Vitest moves `vi.mock` calls above the imports, so the variables their factories use have to be
 * created in `vi.hoisted`. `confirmed` resolves to false, as if the user declined.
 */
const { answers, asked, changed, payNow, confirmed } = vi.hoisted(() => ({
  confirmed: vi.fn(() => Promise.resolve(false)),
  answers: {} as Record<string, object | undefined>,
  asked: [] as string[],
  /** The `id` sent with each publishing request. Undefined for a new listing. */
  changed: [] as unknown[],
  payNow: vi.fn((_page: unknown, orderid: unknown) => !!orderid)
}))
// Answers are keyed by the text after `do=`, so '&p=house&do=getPrice' is looked up as `getPrice`.
// The name is recorded before the answer is read, so failed requests are listed in `asked` too.
vi.mock('@/app/request', () => ({
  async ask(action: string, fields?: { id?: unknown }) {
    const name = action.split('do=')[1]!
    asked.push(name)
    if (name === 'releaseRenting') changed.push(fields?.id)
    return answers[name] && { errno: 0, data: answers[name] }
  }
}))
vi.mock('@/app/feedback', async original => ({ ...(await original<object>()), confirmed }))
vi.mock('@/links/cashier', async original => ({ ...(await original<object>()), payNow }))

// `Object.assign` replaces just the keys listed here, so `rentingList` is reset to undefined
// explicitly. Otherwise the list set by one test would reach the next.
beforeEach(() => {
  forgetDrafts()
  setStored('userinfo', { mid: '1', nickname: '林小满', truemobile: '13800000000' })
  payNow.mockClear()
  changed.length = 0
  Object.assign(answers, {
    labelList: { label: [{ id: 1, title: '一' }] },
    apartmentList: { list: [], hidevillage: 1 },
    getPrice: { price: '10' },
    houseInfo: { house: { title: '旧' } },
    releaseRenting: { id: 5 },
    createOrder: { orderid: 'A1' },
    rentingList: undefined
  })
})

/**
 * The mocked `payNow` returns true only when it is given an order, so calls without one are not
 * counted.
 */
const cashiersOpened = () => payNow.mock.results.filter(({ value }) => value).length

async function open(query = {}) {
  let publishing!: Publishing
  const page = { shown: true, events: mitt(), query, window: {} }
  const host = defineComponent({ setup: () => ((publishing = usePublish(3)), () => null) })
  mount(host, { global: { provide: { [pageKey as symbol]: page } } })
  // The fee is loaded by the show handler, so without this event no price would be known. The form
  // is filled in once loading has settled.
  page.events.emit('show')
  await flushPromises()
  const picture = { img: 'a', image: 'a' }
  Object.assign(publishing.form, { address: '1 号', title: '房', room: '1', deposit: '1', pay: '1', cover: [picture], images: [picture] })
  return {
    form: publishing.form,
    /** Taps the button twice and returns the requests sent. */
    async tap() {
      // Drops the requests made while opening the page. The first `publish` is not awaited, so the
      // second one starts while it is still running and must add no requests.
      asked.length = 0
      void publishing.publish()
      await publishing.publish()
      await flushPromises()
      return [...asked]
    }
  }
}

test("retrying a failed order or editing the form doesn't publish a second listing", async () => {
  const { form, tap } = await open()
  answers.createOrder = undefined
  expect(await tap()).toEqual(['releaseRenting', 'createOrder'])
  answers.createOrder = { orderid: 'A1' }
  expect(await tap()).toEqual(['createOrder'])
  // The order A1 exists by now, so the third tap looks the listing up among the member's own and
  // opens the cashier for A1 again.
  expect(await tap()).toEqual(['rentingList'])
  expect(payNow.mock.calls.map(([, orderid]) => orderid)).toEqual(['A1', 'A1'])
  form.title = '改过的标题'
  // The changed title is sent to the stored listing: the second publishing request carries id 5,
  // the first had none.
  expect(await tap()).toEqual(['rentingList', 'releaseRenting'])
  expect(changed).toEqual([undefined, 5])
})

test.each([
  ['with a cancelled order gets a new order', { status: '6', orderid: '' }, ['rentingList', 'createOrder'], 2],
  ['that was paid on another page is not paid again', { status: 4 }, ['rentingList'], 1]
])('a listing %s', async (_, own, requests, cashiers) => {
  // The first tap publishes and opens one cashier. A total of 2 therefore means that the second
  // tap opened another, and 1 that it didn't.
  const { tap } = await open()
  await tap()
  // The id is a string here but a number in the publishing response, so the two must match
  // regardless of type.
  answers.rentingList = { list: [{ id: '5', ...own }] }
  expect(await tap()).toEqual(requests)
  expect(cashiersOpened()).toBe(cashiers)
})

test('private sellers start with their own name and phone number, and must confirm publishing without a number', async () => {
  const { form, tap } = await open()
  expect(form).toMatchObject({ name: '林小满', mobile: '13800000000' })
  form.mobile = ''
  // The member's record is refreshed whenever a page is shown.
  setStored('userinfo', { mid: '1', nickname: '林小满', truemobile: '13800000000' })
  await flushPromises()
  expect(await tap()).toEqual([])
  expect(confirmed).toHaveBeenCalledOnce()
  // The drafts are not forgotten between the two openings, so the emptied number must not be
  // replaced by the default again.
  expect((await open()).form.mobile).toBe('')
})

test('a wrong phone number stays in the form, and is not sent', async () => {
  const { form, tap } = await open({ id: '5' })
  form.mobile = '1380571101'
  expect(await tap()).toEqual([])
  expect(form.mobile).toBe('1380571101')
})

test('a listing is published only once its fee is known', async () => {
  answers.getPrice = undefined
  const { tap } = await open()
  // Loading the fee failed on opening, so the tap asks once more and stops when that fails too.
  // With a price of '0' it goes on to publish, without an order.
  expect(await tap()).toEqual(['getPrice'])
  answers.getPrice = { price: '0' }
  expect(await tap()).toEqual(['getPrice', 'releaseRenting'])
  expect(cashiersOpened()).toBe(0)
})

test('editing a listing is free', async () => {
  const { tap } = await open({ id: '5', type: '3' })
  expect((await tap()).at(-1)).toBe('releaseRenting')
  expect(cashiersOpened()).toBe(0)
})
