/*
 * Tests how the task hall polls for errands while a rider is online, with fake timers and a mocked
 * `ask` as the server. The page is mounted anew for each test and starts offline. `turn` switches
 * the rider's status through the page's own buttons, and `polls` counts the requests for new
 * errands. The later tests hold back an answer with a promise, so that a click can overtake it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import ErrandCard from './ErrandCard.vue'
import TaskHallPage from './TaskHallPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

const page = { shown: true, events: mitt(), query: {}, data: {} }
let hall: ReturnType<typeof mount>
beforeEach(() => {
  // The clock is replaced before mounting, so that timers the page starts are fake ones.
  vi.useFakeTimers()
  vi.mocked(ask).mockReset()
  vi.mocked(ask).mockResolvedValue({ errno: 0, message: '', data: { online: '1', demandlist: [] } })
  hall = mount(TaskHallPage, { global: { provide: { [pageKey as symbol]: page }, stubs: { EmptyState: true, 'van-icon': true } } })
})
afterEach(() => {
  hall.unmount()
  // The dialog state is shared by the whole module. A dialog left open, as the first test does,
  // would stop the polling in the next test.
  dialogState.modals.length = 0
  vi.useRealTimers()
})

const state = () => hall.find('.bar button').text()
const polls = () => vi.mocked(ask).mock.calls.filter(([action]) => action === '&p=running&do=getNewDemand').length
async function turn() {
  await hall.find('.bar button').trigger('click')
  await hall.find('.other').trigger('click')
  await flushPromises()
}

test('an online rider gets new errands every five seconds, except while an error message is open', async () => {
  await vi.advanceTimersByTimeAsync(10_000)
  expect([state(), polls()]).toEqual(['离线', 0])
  await turn()
  // The first poll is due 5 seconds after going online: none at 4.9 seconds, and two after 10.1
  // seconds in total.
  await vi.advanceTimersByTimeAsync(4900)
  expect(polls()).toBe(0)
  await vi.advanceTimersByTimeAsync(5200)
  expect(polls()).toBe(2)
  dialogState.modals.push({ answer: () => {} })
  await vi.advanceTimersByTimeAsync(20_000)
  expect(polls()).toBe(2)
})

test('a late response does not put a rider online again, and a refused change is undone', async () => {
  await turn()
  let answer: (answered: unknown) => void = () => {}
  // The next request, which is the poll, stays open until `answer` is called. By then the rider
  // has gone offline, and the answer still says `online: 1`.
  vi.mocked(ask).mockReturnValueOnce(new Promise(resolve => (answer = resolve as never)))
  await vi.advanceTimersByTimeAsync(5000)
  await turn()
  answer({ errno: 0, data: { online: 1, demandlist: [] } })
  await flushPromises()
  expect(state()).toBe('离线')

  // An `undefined` answer plays the refused change. The rider was offline before the click and
  // must be offline again.
  vi.mocked(ask).mockResolvedValueOnce(undefined)
  await turn()
  expect(state()).toBe('离线')
})

test('a late response does not bring back an errand that was accepted', async () => {
  const errands = { errno: 0, message: '', data: { online: 1, demandlist: [{ id: '7', title: '取药' }] } } as never
  const cards = () => hall.findAllComponents(ErrandCard).length
  await turn()
  vi.mocked(ask).mockResolvedValueOnce(errands)
  await vi.advanceTimersByTimeAsync(5000)
  expect(cards()).toBe(1)

  let answer: (answered: unknown) => void = () => {}
  // This poll is sent before the errand is accepted, so its answer still lists errand 7 when it
  // arrives afterwards.
  vi.mocked(ask).mockReturnValueOnce(new Promise(resolve => (answer = resolve as never)))
  await vi.advanceTimersByTimeAsync(5000)
  await hall.findComponent(ErrandCard).find('.small-button').trigger('click')
  const question = dialogState.modals.at(-1)!
  // The list may have moved under the finger.
  expect(question.content).toContain('取药')
  // The errand is accepted only once the question is answered with yes.
  question.answer(true)
  await flushPromises()
  expect(cards()).toBe(0)
  answer(errands)
  await flushPromises()
  expect(cards()).toBe(0)
})
