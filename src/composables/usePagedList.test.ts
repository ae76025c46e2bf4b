import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, nextTick, reactive } from 'vue'
import { pageKey } from '@/platform/pageKey'
import { removeStored, setStored } from '@/platform/storage'
import { usePagedList } from './usePagedList'

const answer = <T>(data: T) => Promise.resolve({ errno: 0, message: '', data })

test.each([
  ['a list', { list: ['a', 'b'], total: 1 }, ['a', 'b']],
  ['a numbered record, as lists with gaps are sent', { list: { 1: 'a', 3: 'b' }, total: 1 }, ['a', 'b']],
  ['empty text', { list: '' as const, total: 0 }, []],
  ['no data at all', null, []]
])('reads %s', async (_, data, items) => {
  const list = usePagedList<string>(() => answer(data as { list: string[] }))
  await list.reload()
  expect([list.items.value, list.failed.value, list.ended.value]).toEqual([items, false, true])
})

test('a list of several pages is loaded anew as a whole, or stays as it is', async () => {
  let edition = 1
  let isBroken = false
  const list = usePagedList<string>(page =>
    isBroken && page === 2 ? Promise.resolve(undefined) : answer({ list: [`${page}.${edition}`], total: 3 })
  )
  await list.reload()
  await list.more()
  edition = 2
  isBroken = true
  await list.renew()
  expect(list.items.value).toEqual(['1.1', '2.1'])
  isBroken = false
  await list.renew()
  expect(list.items.value).toEqual(['1.2', '2.2'])
  await list.more()
  expect([list.items.value, list.ended.value]).toEqual([['1.2', '2.2', '3.2'], true])
})

test('an answer that cannot be read leaves another try', async () => {
  let isOdd = true
  const list = usePagedList<string, { goods: { list: string[] } }>(() => answer((isOdd ? {} : { goods: { list: ['a'] } }) as never), {
    read: ({ goods }) => ({ list: goods.list })
  })
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  await list.reload()
  expect([list.failed.value, list.loading.value]).toEqual([true, false])
  isOdd = false
  await list.more()
  expect([list.items.value, list.failed.value, log.mock.calls.length]).toEqual([['a'], false, 1])
})

test.each([
  ['a list is loaded anew, as far as it was read', 2, false, [1, 2, 1, 2]],
  ['it is loaded once, also where the page itself does so', 1, true, [1, 1]],
  ['nothing is loaded that nobody has asked for yet', 0, false, []]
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
    if (token && reloads) void list.reload()
    await nextTick()
  }
  expect(asked).toEqual(expected)
  view.unmount()
})
