/*
 * Runs the application page against a fake server and checks where each response leads. A test
 * sets `conditions` for the state of the member and queues `answers` for the applications before
 * it opens the page and taps the button. The mocked `ask` records its actions in `sent`, and the
 * mocked `openPage` shows which page was opened. `beforeEach` resets the log, the conditions and
 * the recorded page calls, but a test that applies has to fill `answers` itself.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { openPage } from '@/app/links'
import { askToBindPhone } from '@/app/phoneRelay'
import { pageKey } from '@/platform/pageKey'
import DealerApplicationPage from './DealerApplicationPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Resolves to true, as if the member had added a number, so the page can go on with the
// application.
vi.mock('@/app/phoneRelay', () => ({ askToBindPhone: vi.fn(async () => true) }))
// Only `openPage` is replaced. The other exports of the module stay real.
vi.mock('@/app/links', async original => ({ ...(await original<object>()), openPage: vi.fn() }))

const sent: string[] = []
let conditions: object
let answers: object[]

/** Answers like the server. `fail` is called with refused responses, as after the user has closed the error message. */
vi.mocked(ask).mockImplementation((async (action: string, _: object, options: { fail?: (refused: object) => void }) => {
  sent.push(action)
  if (action.endsWith('applyCondition')) return { errno: 0, data: conditions }
  if (action === '&do=Follow') return { errno: 0, data: { status: '0' } }
  if (!action.endsWith('disApply')) return undefined
  // Each application uses up one answer, so a test must queue as many as it expects to be sent.
  const answer = answers.shift() as { errno: number }
  if (!answer.errno) return answer
  // The timer lets `ask` resolve to undefined first and calls `fail` afterwards. The page
  // therefore has to cope with a refusal that arrives after its own wait is over.
  setTimeout(() => options.fail?.({ data: answer }))
  return undefined
}) as never)

async function open() {
  const events = mitt()
  const view = mount(DealerApplicationPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: {} } },
      stubs: {
        BottomBar: { template: '<div><slot /></div>' },
        FarBottom: true,
        PopManager: true,
        'van-button': { template: '<button class="apply"><slot /></button>' }
      }
    }
  })
  // The page gets its events from the provided page object, so the test has to emit `show` itself.
  // The flush then lets the mocked answers arrive before the test looks at the page.
  events.emit('show')
  await flushPromises()
  return view
}

beforeEach(() => {
  sent.length = 0
  conditions = { is_dis: 0, is_apply: 0 }
  vi.mocked(openPage).mockClear()
})

test('after adding a missing phone number, the application is sent again', async () => {
  answers = [
    { errno: 1, data: { mustmobile: 1 } },
    { errno: 0, data: { state: 3 } }
  ]
  const view = await open()
  const button = view.find('.apply')
  // Both taps happen before the first application is answered, so the second one must not send
  // anything.
  await Promise.all([button.trigger('click'), button.trigger('click')])
  await vi.waitFor(() => expect(view.find('.apply').text()).toBe('已申请，请等待审核'))
  expect(askToBindPhone).toHaveBeenCalledOnce()
  // One is the refused application and the other its repetition once the phone number was added.
  expect(sent.filter(action => action.endsWith('disApply'))).toHaveLength(2)
})

// The first two answers are refusals and reach the page through `fail`. The third is returned by
// `ask` directly.
test.each([
  [{ errno: 1, data: { state: '4' } }, 'pages/mainPages/memberCard/getMembership/getMembership'],
  [{ errno: 1, data: null }, 'pages/mainPages/index/index'],
  [{ errno: 0, data: { state: 1 } }, 'pages/subPages/dealer/index/index']
])('the response %o opens the right page', async (answer, route) => {
  answers = [answer]
  const view = await open()
  await view.find('.apply').trigger('click')
  // Comparing the whole list of routes also proves that no second page was opened.
  await vi.waitFor(() => expect(vi.mocked(openPage).mock.calls.map(([to]) => to)).toEqual([route]))
})

// The flag can come as a number or a string. The first opening, with 0, shows that the redirect
// depends on the flag and not on opening the page.
test.each([1, '1'])('distributors (is_dis %j) are redirected to their centre', async is_dis => {
  conditions = { is_dis: 0 }
  await open()
  expect(openPage).not.toHaveBeenCalled()
  conditions = { is_dis }
  await open()
  expect(openPage).toHaveBeenCalledOnce()
})
