/*
 * Checks when `useSearch` takes over the typed text.
 */
import { expect, test, vi } from 'vitest'
import { useSearch } from './useSearch'

test('typed text becomes the keyword when the search starts, before the list reloads', () => {
  const restart = vi.fn()
  const { typed, keyword, search } = useSearch(restart, '保洁')
  typed.value = ' 月嫂 '
  expect(keyword.value).toBe('保洁')
  // This expectation runs inside `restart`, so a keyword set only after that call would fail the
  // test.
  restart.mockImplementation(() => expect(keyword.value).toBe('月嫂'))
  search()
  expect(restart).toHaveBeenCalledOnce()
})
