/*
 * Checks that `usePagedList` reads the server's different forms of a list, renews loaded pages in
 * place, and recovers from lost or invalid responses. Several tests use `serverOf`, an in-memory
 * server: they load pages with `more`, change its names, states or losses, call `renew`, and
 * compare the items. The last test mounts the list in a component, because it depends on the page
 * being hidden and shown.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, nextTick, reactive } from 'vue'
import { getOutageHandler } from '@/app/outages'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { linesHaveMoved } from '@/platform/still'
import { removeStored, setStored } from '@/platform/storage'
import { usePagedList } from './usePagedList'

// Nothing here resets the spy, so its calls add up across tests. The test that expects no call
// must come before others that move items.
vi.mock('@/platform/still', async original => ({ ...(await original<object>()), linesHaveMoved: vi.fn() }))

const answer = <T>(data: T) => Promise.resolve({ errno: 0, message: '', data })

test.each([
  ['a list', { list: ['a', 'b'], total: 1 }, ['a', 'b']],
  ['a record with numbers as keys, as the server sends lists with gaps', { list: { 1: 'a', 3: 'b' }, total: 1 }, ['a', 'b']],
  ['empty text', { list: '' as const, total: 0 }, []],
  ['no data at all', null, []]
])('reads %s', async (_, data, items) => {
  const list = usePagedList<string>(() => answer(data as { list: string[] }))
  await list.reload()
  expect([list.items.value, list.failed.value, list.ended.value]).toEqual([items, false, true])
})

/** A server with three items on each page. `losses` is the number of responses that get lost, by page. */
function serverOf(names: string[]) {
  const server = { names, states: {} as Record<string, string>, losses: {} as Record<number, number>, asked: [] as number[], atOnce: 0 }
  let running = 0
  const ask = async (page: number) => {
    server.asked.push(page)
    server.atOnce = Math.max(server.atOnce, ++running)
    // Reports an outage like `ask`.
    const tellOutage = getOutageHandler()
    await nextTick()
    running--
    // The list's own retry makes up for a loss of 1. A loss of 2 uses up that retry too, so the
    // page stays unanswered.
    if (server.losses[page]) {
      server.losses[page]--
      return void tellOutage(false)
    }
    // Page 2 covers the indexes 3 to 5. The objects are new in each response, so the list can
    // recognise unchanged items only by content.
    const list = server.names.slice(page * 3 - 3, page * 3).map(id => ({ id, state: server.states[id] ?? 'unpaid' }))
    return { errno: 0, message: '', data: { list, total: Math.ceil(server.names.length / 3) } }
  }
  return { server, list: usePagedList<{ id: string; state: string }>(ask) }
}
const letters = [...'abcdefghijklmnopqr']

// Capitals mark paid items, and so the pages that were renewed. When pages 1 to 3 all fail, the
// renewal stops, and pages 4 and 5 also stay old.
test.each([
  ['loses nothing', {}, false, 'ABCDEFGHIJKLMNO'],
  ['loses an answer once', { 1: 1, 3: 1 }, false, 'ABCDEFGHIJKLMNO'],
  ['gives no answer for a page', { 2: 2 }, true, 'ABCdefGHIJKLMNO'],
  ['cannot be reached', { 1: 2, 2: 2, 3: 2 }, true, 'abcdefghijklmno']
])('renewing a list of five pages shows the current items when the server %s', async (_, losses, isTold, expected) => {
  dialogState.toast.value = undefined
  const { server, list } = serverOf(letters)
  for (let page = 1; page <= 5; page++) await list.more()
  const unpaid = list.items.value
  for (const name of letters) server.states[name] = 'paid'
  server.losses = losses
  server.atOnce = 0
  await list.renew()
  expect(list.items.value.map(({ id, state }) => (state === 'paid' ? id.toUpperCase() : id)).join('')).toBe(expected)
  expect([server.atOnce, !!dialogState.toast.value, list.loading.value]).toEqual([3, isTold, false])
  // Nothing has changed since, so the items must stay the same objects.
  const shown = list.items.value
  await list.renew()
  // The losses are used up by now, so after a failed case this second renewal still replaces
  // items. Object identity can be compared only where the first renewal got everything.
  if (!isTold) expect(list.items.value.every((item, index) => item === shown[index] && item !== unpaid[index])).toBe(true)
  await list.more()
  expect([list.items.value.length, list.ended.value]).toEqual([18, true])
})

test('the page of the item that the user has changed is renewed first', async () => {
  const { server, list } = serverOf(letters)
  for (let page = 1; page <= 6; page++) await list.more()
  server.states.n = 'cancelled'
  server.asked = []
  const renewing = list.renew(list.items.value.find(({ id }) => id === 'n'))
  await vi.waitFor(() => expect(list.items.value.find(({ id }) => id === 'n')!.state).toBe('cancelled'))
  // `n` is the 14th letter, so it is on page 5, which moves ahead of pages 1 and 2 in the first
  // batch.
  expect(server.asked.slice(0, 3)).toEqual([5, 1, 2])
  await renewing
  expect(list.items.value.map(({ id }) => id).join('')).toBe(letters.join(''))
})

test('taps on a list are stopped for a moment after renewing has moved its lines', async () => {
  const { server, list } = serverOf(letters.slice(0, 3))
  await list.more()
  // The changed `b` arrives as a new object at its old index. No known item changes its place, so
  // taps need no pause.
  server.states.b = 'paid'
  await list.renew()
  expect(linesHaveMoved).not.toHaveBeenCalled()
  // Without `a`, the known object `b` moves from index 1 to 0, which counts as moved lines.
  server.names = ['b', 'c']
  await list.renew()
  expect(linesHaveMoved).toHaveBeenCalledOnce()
})

test('no item appears twice after a deletion has moved items to other pages, even if one page can’t be loaded', async () => {
  const { server, list } = serverOf(letters.slice(0, 10))
  for (let page = 1; page <= 4; page++) await list.more()
  server.names = [...'acdefghij']
  server.losses = { 2: 2 }
  await list.renew()
  // Page 1 is now a, c, d and page 3 is h, i, j. The lost page 2 keeps its old d, e, f without the
  // `d` that page 1 already shows. `g` has moved to page 2, so it is missing until the next
  // renewal.
  expect(list.items.value.map(({ id }) => id).join('')).toBe('acdefhij')
  expect([list.page.value, list.ended.value]).toEqual([3, true])
  await list.renew()
  expect(list.items.value.map(({ id }) => id).join('')).toBe('acdefghij')
})

test('the user can retry after an invalid response', async () => {
  let isOdd = true
  const list = usePagedList<string, { goods: { list: string[] } }>(() => answer((isOdd ? {} : { goods: { list: ['a'] } }) as never), {
    read: ({ goods }) => ({ list: goods.list })
  })
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  await list.reload()
  expect([list.failed.value, list.loading.value]).toEqual([true, false])
  isOdd = false
  // The failure left `page` at 0, so `more` requests page 1 again rather than page 2.
  await list.more()
  expect([list.items.value, list.failed.value, log.mock.calls.length]).toEqual([['a'], false, 1])
})

test.each([
  ['a list reloads all its pages', 2, false, [1, 2, 1, 2]],
  ['a list that the page itself reloads is loaded only once', 1, true, [1, 1]],
  ['a list that was never loaded stays unloaded', 0, false, []]
])('when the page shows again after a login, %s', async (_, pages, reloads, expected) => {
  removeStored('norvak_user_token')
  const page = reactive({ shown: true })
  const asked: number[] = []
  let list!: ReturnType<typeof usePagedList<string>>
  const host = defineComponent({
    setup() {
      list = usePagedList<string>(number => {
        asked.push(number)
        return answer({ list: ['a'], total: 9 })
      })
      return () => null
    }
  })
  const view = mount(host, { global: { provide: { [pageKey as symbol]: page } } })
  for (let number = 0; number < pages; number++) await list.more()
  for (const token of [undefined, 'somebody']) {
    page.shown = false
    await nextTick()
    if (token) setStored('norvak_user_token', token)
    page.shown = true
    // Starts in the same tick in which the page shows again. The expected `[1, 1]` leaves room for
    // just one request after the login.
    if (token && reloads) void list.reload()
    await nextTick()
  }
  expect(asked).toEqual(expected)
  view.unmount()
})
