import { expect, test } from 'vitest'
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
