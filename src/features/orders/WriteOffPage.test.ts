/*
 * Checks that using a code whose response got lost doesn't lead to using another one. The fake
 * server uses up a code with each such request but never answers it, so the page can't tell from
 * the response what happened.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask, type AskOptions } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import WriteOffPage from './WriteOffPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('after a lost response, another tap does not use up the next code', async () => {
  const unused = ['1', '2', '3']
  const sent: unknown[] = []
  vi.mocked(ask).mockImplementation((async (action: string, fields: { ids: string[] }, { lost }: AskOptions) => {
    if (action === '&p=pay&do=selfUse') return { data: { checkcodes: unused.map(id => ({ id, checkcode: id, status: '1' })) } }
    sent.push(fields.ids)
    unused.shift()
    lost?.()
  }) as never)
  const page = mount(WriteOffPage, {
    global: { provide: { [pageKey as symbol]: { events: mitt(), query: { id: '9', plugin: 'rush' } } }, stubs: { FarBottom: true } }
  })
  const use = async () => {
    await flushPromises()
    await page.get('.van-button').trigger('click')
    await flushPromises()
    for (const modal of [...dialogState.modals]) modal.answer(true)
    await flushPromises()
  }
  // The first tap uses code 1, which leaves 2 and 3. If the page simply took the first unused code
  // again, the next taps would send these too.
  await use()
  await use()
  await use()
  expect(sent).toEqual([['1']])
  expect(page.findAll('[aria-pressed=false]')).toHaveLength(2)
})
