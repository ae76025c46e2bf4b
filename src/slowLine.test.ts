/*
 * Holds back the answer to one request and checks what going back does in the meantime. A test
 * puts the action's name in `slow` before the tap that sends it. The stubbed `fetch` then waits
 * until the test calls `answer`, and the page can finish its work.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { goBackOrCloseLayer, pushPage, topPage } from '@/platform/pages'
import { isStill } from '@/platform/still'
import { runApp } from './testApp'

/** What a user can do on the app's pages while an answer is on its way. */

const offers = { set: { is_openTop: 1 }, list: [1, 7].map(day => ({ day, price: day })) }
const records: Record<string, () => unknown> = {
  addressList: () => [{ id: 1, name: '林小满', tel: '13800000000', status: 0 }],
  extension: () => offers,
  userList: () => ({ total: 1, list: [1, 2].map(id => ({ id, status: 0, content: `帖子${id}` })) }),
  createOrder: () => ({ orderid: 5 })
}
/** The request whose answer is held back until `answer` is called. */
let slow = ''
/**
 * Set only once the slow request has arrived, so a test must tap before it calls this.
 */
let answer: () => void

vi.stubGlobal('fetch', async (url: string) => {
  const action = /do=(\w+)/.exec(url)?.[1] ?? ''
  if (action === slow) await new Promise<void>(resolve => (answer = resolve))
  return new Response(JSON.stringify({ errno: 0, message: '', data: records[action]?.() ?? {} }))
})

const buttons = (text: string) =>
  [...document.querySelectorAll<HTMLElement>('.page:not(.covered) :is(button, .van-cell)')].filter(({ textContent }) =>
    textContent.includes(text)
  )
/** Waits for a button and taps it like a finger: nothing happens while the screen holds still. */
async function tap(text: string) {
  await vi.waitFor(() => expect(buttons(text).length, text).toBeGreaterThan(0))
  // A tap on a still screen is dropped and not repeated, which is why each test first waits for
  // the stillness to end.
  if (!isStill()) buttons(text)[0]!.click()
  await flushPromises()
}

runApp()
beforeEach(async () => {
  slow = ''
  await vi.waitFor(() => expect(isStill()).toBe(false))
})

test('going back while an address is being chosen keeps the order form', async () => {
  pushPage('pages/subPages/submitOrder/submitOrder')
  const form = topPage()
  pushPage('pages/subPages/receivingAddress/receivingAddress?type=1')
  slow = 'changeAddressStatus'
  await tap('林小满')
  goBackOrCloseLayer()
  expect(topPage()!.route).toContain('receivingAddress')
  answer()
  await flushPromises()
  // The same page object must be on top again, not a new form with the same link.
  expect(topPage()).toBe(form)
})

test('the sheet for pinning a post stays open until the order has been placed', async () => {
  pushPage('pages/subPages/myPost/myPost')
  slow = 'createOrder'
  await tap('置顶')
  await tap('置顶1天')
  goBackOrCloseLayer()
  await flushPromises()
  // A closed popup would have `display: none` here, so an empty value means that the sheet is
  // open.
  expect(buttons('置顶1天')[0]!.closest<HTMLElement>('.van-popup')!.style.display).toBe('')
  answer()
  await vi.waitFor(() => expect(topPage()!.url).toContain('orderid=5'))
})
