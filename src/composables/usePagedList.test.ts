import { expect, test, vi } from 'vitest'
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
