/*
 * Drives the home page loader with a server whose block answers are held back until a test
 * releases them, in whatever order it likes. Mocked requests queue up in `blocks`, `answer` takes
 * one out and lets the loader react, and the assertions then compare the visible titles. The kept
 * home page lives in storage that the tests share, so it is removed before each one.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { removeStored, setStored } from '@/platform/storage'
import { useHomePage } from './useHomePage'

interface Question {
  key: string
  answer: (data?: object) => Promise<unknown>
}
/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use must be hoisted too.
 */
const blocks = vi.hoisted(() => [] as Question[])
/** The block keys of the home page. If undefined, the server doesn't respond. */
const server = vi.hoisted(() => ({ item: undefined as string[] | undefined }))

vi.mock('@/app/area', () => ({
  positionFields: () => ({}),
  findArea: (...[, , , callback, complete]: [unknown, unknown, unknown, (answer: object) => void, () => void]) => {
    callback({ data: { aid: '1' } })
    complete()
  }
}))
vi.mock('@/app/request', () => ({
  ask: (action: string, { item_key }: { item_key: string }) =>
    action === '&do=newHomePage'
      ? Promise.resolve(server.item && { data: { page: { title: '湖畔' }, item: server.item } })
      : new Promise(resolve =>
          blocks.push({
            key: item_key,
            // Without data the request resolves to undefined, which the loader takes as a failed
            // block. Flushing lets the loader react before the test goes on.
            answer: data => {
              resolve(data && { data })
              return flushPromises()
            }
          })
        )
}))

/**
 * The key must be waiting: for an unknown one, `findIndex` gives -1 and `splice` would take the
 * last request.
 */
const answer = (key: string, data?: object) =>
  blocks
    .splice(
      blocks.findIndex(one => one.key === key),
      1
    )[0]!
    .answer(data)
const block = (key: string, text = key) => ({ id: 'title', params: { title: text } })
const titles = (home: ReturnType<typeof useHomePage>) => home.blocks.value.map(({ params }) => params.title)

/** A home page that has loaded completely. */
async function loadedHome(...keys: string[]) {
  server.item = keys
  const home = useHomePage()
  await home.load()
  // An answer can set off further requests, so this runs until the queue is empty.
  while (blocks.length) await answer(blocks[0]!.key, block(blocks[0]!.key))
  return home
}

beforeEach(() => {
  blocks.length = 0
  removeStored('lastHome')
  setStored('agencyData', { aid: '1' })
})

test('blocks load a few at a time and appear in order, until the page is complete', async () => {
  server.item = ['a', 'b', 'c', 'd', 'e']
  const home = useHomePage()
  await home.load()
  expect(blocks.map(({ key }) => key)).toEqual(['a', 'b', 'c', 'd'])
  await answer('c', block('c'))
  await answer('b', block('b'))
  // `b` and `c` have arrived, but wait for `a`, which comes first in order.
  expect([titles(home), home.revealed.value]).toEqual([[], false])
  await answer('a', block('a'))
  expect([titles(home), home.revealed.value, home.whole.value]).toEqual([['a', 'b', 'c'], true, false])
  // There is no former version of `d` to fall back on, so it is left out.
  await answer('d')
  await answer('e', block('e'))
  expect([titles(home), home.whole.value]).toEqual([['a', 'b', 'c', 'e'], true])
})

test('a refresh keeps the old blocks until all new ones are there, and the old copy of a block that fails', async () => {
  const home = await loadedHome('a', 'b')
  await home.load({ fresh: true })
  await answer('a', block('a', 'new'))
  expect([titles(home), home.edition.value]).toEqual([['a', 'b'], 0])
  await answer('b')
  expect([titles(home), home.edition.value]).toEqual([['new', 'b'], 1])
})

test('returning users see the last home page of their area at once, even without a server response', async () => {
  await loadedHome('a', 'b')
  server.item = undefined
  const again = useHomePage()
  await again.load()
  // The kept blocks are on show, so the missing response doesn't count as a failure.
  expect([titles(again), again.revealed.value, again.failed.value]).toEqual([['a', 'b'], true, false])

  setStored('agencyData', { aid: '2' })
  const elsewhere = useHomePage()
  await elsewhere.load()
  expect([titles(elsewhere), elsewhere.failed.value]).toEqual([[], true])
})
