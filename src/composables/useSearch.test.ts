import { expect, test, vi } from 'vitest'
import { useSearch } from './useSearch'

test('what is typed counts only once it is searched for, from the first page on', () => {
  const restart = vi.fn()
  const { typed, keyword, search } = useSearch(restart, '保洁')
  typed.value = ' 月嫂 '
  expect(keyword.value).toBe('保洁')
  restart.mockImplementation(() => expect(keyword.value).toBe('月嫂'))
  search()
  expect(restart).toHaveBeenCalledOnce()
})
