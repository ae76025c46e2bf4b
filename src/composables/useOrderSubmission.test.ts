/*
 * Checks that tapping to order sends at most one request and leaves the user on the right page
 * with the right message. A stubbed `fetch` serves the price preview at once but holds each order
 * open until the test calls `answer`, which leaves time to tap again or leave the page. `openForm`
 * mounts a bare component that hands out `run`, and `standing` reads the resulting page and
 * message. The `price` object and the mocks are shared by all tests, so their state has to be
 * reset in between.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, ref } from 'vue'
import { launchApp } from '@/app'
import { ask } from '@/app/request'
import { LOGIN } from '@/app/session'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { backPage, pushPage, startPages, topPage } from '@/platform/pages'
import { setStored } from '@/platform/storage'
import { useOrderSubmission } from './useOrderSubmission'

let answer: (body: string) => void
let preview = ''
const sent = vi.fn()
vi.stubGlobal('fetch', (url: string) => {
  if (url.includes('do=orderSubmit')) return Promise.resolve(new Response(preview))
  if (!url.includes('do=createOrder')) return Promise.resolve(new Response('{"errno":0,"data":{}}'))
  sent()
  return new Promise<Response>(resolve => (answer = body => resolve(new Response(body))))
})
launchApp()
startPages()

const RESULT = 'pages/subPages/paySuccess/paySuccess'
const price = { loading: ref(false), failed: ref(false), reload: vi.fn(), shown: () => cost }
let cost = 0
const fill = vi.fn()

/** Opens an order form. Returns the function that places the order. */
function openForm() {
  pushPage('pages/subPages/search/search')
  pushPage('pages/subPages/submitOrder/submitOrder?goods_id=7')
  let run!: () => Promise<void>
  const form = defineComponent(() => {
    run = useOrderSubmission('&p=pay&do=createOrder', {
      price,
      fill,
      // Without an order id, a status of 0 means refused, and anything else, such as a missing
      // status, leaves the outcome unknown. With an id, status 1 means that payment is due, and
      // status 0 leads to the result page, for example with `?tid=T`.
      read: ({ status, orderid, tid }) => {
        if (!orderid) return String(status) === '0' ? 'refused' : undefined
        return Number(status) ? { orderid, due: { plugin: 'rush' } } : { url: `${RESULT}?tid=${tid}`, navType: 'rediRect' }
      }
    }).run
    return () => null
  })
  // The form is mounted outside the page stack, so its page has to be provided by hand. `topPage`
  // is read here, after both pushes.
  mount(form, { global: { provide: { [pageKey as symbol]: topPage() } } })
  return run
}
/** The page that the user sees, and the latest message. */
const standing = () => [topPage()!.route.split('/').at(-1), dialogState.modals[0]?.content ?? dialogState.toast.value?.text]

// Some tests put other refs into `price`, so new ones are set each time. `preview`, `cost` and the
// behaviour of `price.reload` are not reset here and carry over unless a test resets them.
beforeEach(() => {
  sent.mockClear()
  fill.mockReset().mockResolvedValue({ num: 1, plugin: 'rush', usestatus: 0 })
  Object.assign(price, { loading: ref(false), failed: ref(false) })
  dialogState.toast.value = undefined
  setStored('doubts', undefined)
})
// Loops over a copy, so that closing a modal can't make the loop skip the next one.
afterEach(() => [...dialogState.modals].forEach(modal => modal.answer(false)))

const due = '{"errno":0,"data":{"status":1,"orderid":7}}'
const free = '{"errno":0,"data":{"status":0,"orderid":7,"tid":"T"}}'
const unknown = '订单可能已经提交成功。请先查看订单，避免重复下单。'
const pay = '订单已提交，请到订单列表付款'
const look = '订单已提交，请到订单列表查看'
const stay = () => {}
const goOn = () => void pushPage('pages/subPages/search/search?again=1')

// The columns are the response, what the user does while it is pending, the page expected at the
// end and the message. If the user has left the form, the page they went to stays and a message
// tells them about the order instead.
test.each([
  ['due', due, stay, 'payment', undefined],
  ['free', free, stay, 'paySuccess', undefined],
  ['refused', '{"errno":1,"message":"已售罄"}', stay, 'submitOrder', '已售罄'],
  ['rejected in a successful response', '{"errno":0,"message":"满房","data":{"status":0}}', stay, 'submitOrder', '满房'],
  ['answered with half a response', 'half an ans', stay, 'submitOrder', unknown],
  ['answered with nothing', '{"errno":0,"data":[]}', stay, 'submitOrder', unknown],
  ['answered without an order id', '{"errno":0,"data":{"status":1}}', stay, 'submitOrder', unknown],
  ['due after the user has gone back', due, backPage, 'search', pay],
  ['due after the user has opened another page', due, goOn, 'search', pay],
  ['free after the user has gone back', free, backPage, 'search', look]
])('an order that is %s: the user sees the right page and message', async (_, body, meanwhile, page, told) => {
  const order = openForm()
  // Not awaited, because `run` can't finish before `answer` is called. The flush that follows gets
  // the request under way, so that `answer` belongs to this order.
  void order()
  await flushPromises()
  meanwhile()
  answer(body)
  await flushPromises()
  expect(standing()).toEqual([page, told])
})

test('after a lost response, the order is placed again only if the buyer confirms', async () => {
  const order = openForm()
  void order()
  await flushPromises()
  answer('half an ans')
  await flushPromises()
  dialogState.modals[0]!.answer(false)
  // The second tap must stop at the question: the message asks for confirmation, and the count of
  // sent orders is still 1.
  void order()
  await flushPromises()
  expect([standing()[1], sent.mock.calls.length]).toEqual([expect.stringContaining('确定再提交订单一次吗'), 1])
})

test('two taps place one order', async () => {
  const order = openForm()
  void order()
  // The second tap comes before the first has got anywhere, so the guard can't depend on the
  // request being out already.
  void order()
  await flushPromises()
  answer(due)
  await flushPromises()
  expect(standing()[0]).toBe('payment')
  expect(sent).toHaveBeenCalledOnce()
})

// If the price failed to load before the tap, the tap loads it again once but places no order.
// While it is still loading, no further load is started.
test.each([
  ['is loading', { loading: ref(true) }, 0],
  ['could not be loaded', { failed: ref(true) }, 1]
])('no order is placed while the price %s', async (_, state, asked) => {
  Object.assign(price, state)
  price.reload.mockClear()
  await openForm()()
  expect([sent.mock.calls.length, price.reload.mock.calls.length]).toEqual([0, asked])
})

// The last column counts the orders sent after each of two taps. When the price rises from 7 to 9,
// the first tap only shows the notice, and the second orders at the price now on screen. A refused
// preview blocks both taps. An unreadable one doesn't block the first, and the count stays 1
// because that order is never answered.
test.each([
  ['has gone up', '{"errno":0,"data":{"goodsprice":9}}', '订单信息有更新，请核对后再次提交', [0, 1]],
  ['is refused', '{"errno":1,"message":"已下架"}', '已下架', [0, 0]],
  ['can’t be loaded', '<h1>Bad Gateway</h1>', undefined, [1, 1]]
])('the price is loaded again with the tap: an order is placed unless it %s', async (_, body, told, orders) => {
  preview = body
  cost = 7
  const placing = openForm()
  price.reload.mockImplementation(async () => {
    const latest = await ask('&p=pay&do=orderSubmit', {} as never)
    price.failed.value = !latest
    if (latest) cost = Number(latest.data.goodsprice)
  })
  const made: number[] = []
  for (let tap = 0; tap < 2; tap++) {
    void placing()
    await flushPromises()
    await flushPromises()
    if (!tap) expect(standing()[1]).toBe(told)
    made.push(sent.mock.calls.length)
  }
  expect(made).toEqual(orders)
  // `beforeEach` leaves this mock alone, so the implementation would otherwise run in the later
  // tests too.
  price.reload.mockReset()
})

test('if the session has ended, the first tap opens the login page', async () => {
  setStored('norvak_user_token', 'old')
  preview = '{"errno":2}'
  price.reload.mockImplementationOnce(() => ask('&p=pay&do=orderSubmit', {} as never))
  await openForm()()
  expect([topPage()!.route, sent.mock.calls.length]).toEqual([LOGIN, 0])
})

test('an order waits only a few seconds for the latest price', async () => {
  vi.useFakeTimers()
  // This price never arrives. No order may be out after 4 seconds, but one must be after 6, so the
  // limit has to lie between the two.
  price.reload.mockReturnValueOnce(new Promise(() => {}))
  void openForm()()
  await vi.advanceTimersByTimeAsync(4000)
  expect(sent).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(2000)
  // Real timers come back before the last check, so a failing check can't leave the fake ones to
  // later tests.
  vi.useRealTimers()
  expect(sent).toHaveBeenCalledOnce()
})

test('an invalid form places no order', async () => {
  // `fill` gives undefined for an invalid form, where it otherwise gives the values to send.
  fill.mockResolvedValue(undefined)
  await openForm()()
  expect(sent).not.toHaveBeenCalled()
})
