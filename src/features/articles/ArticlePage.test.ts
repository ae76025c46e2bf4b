/*
 * Mounts the article page with a fake server and a fake page whose events stand for showing and
 * scrolling. The server cuts its comments into pages of two, so the requested page numbers and the
 * visible texts reveal what was reloaded.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import ArticlePage from './ArticlePage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('coming back to an article reloads the comment pages that were loaded before, and no others', async () => {
  const texts = ['a', 'b', 'c', 'd', 'e', 'f', 'g']
  vi.mocked(ask).mockImplementation((async (action: string, { page }: { page: number }) => ({
    errno: 0,
    message: '',
    data: action.endsWith('getComment')
      ? // A list with gaps comes as a numbered record.
        { list: { ...texts.slice(page * 2 - 2, page * 2).map((text, at) => ({ id: page * 2 + at, text, fabulousNum: 0 })) }, total: 4 }
      : { id: 1, title: '标题', replytype: '0' }
  })) as never)
  const events = mitt()
  const page = { shown: true, events, query: { id: '1' } }
  const view = mount(ArticlePage, {
    global: { provide: { [pageKey as symbol]: page }, stubs: { FarBottom: true, BottomBar: true, RichText: true } }
  })
  await flushPromises()
  events.emit('reachBottom')
  await flushPromises()
  const shown = () => view.findAll('article .text').map(text => text.text())
  expect(shown()).toEqual(['a', 'b', 'c', 'd'])

  // Clears the recorded calls but keeps the fake server working.
  vi.mocked(ask).mockClear()
  // A new first comment shifts the others by one, so page 1 is now 'new', 'a' and page 2 is 'b',
  // 'c'.
  texts.unshift('new')
  events.emit('show')
  await flushPromises()
  // A request for the article itself would add an undefined entry here.
  expect(vi.mocked(ask).mock.calls.map(([, fields]) => (fields as { page: number }).page)).toEqual([1, 2])
  expect(shown()).toEqual(['new', 'a', 'b', 'c'])

  // Loading continues with page 3, so the reload must not move the page count.
  events.emit('reachBottom')
  await flushPromises()
  expect(shown()).toEqual(['new', 'a', 'b', 'c', 'd', 'e'])
})
