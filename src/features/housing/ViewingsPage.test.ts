/*
 * Opens the list of viewings with two requests and switches between their rejection forms to see
 * which reason the text area holds. The page loads its list on the `show` event, so this must be
 * emitted before any button is sought.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import ViewingsPage from './ViewingsPage.vue'

// Both requests have the same `user_id`, so only `id` can tell their reasons apart.
vi.mock('@/app/request', () => ({
  ask: async () => ({ data: { list: ['1', '2'].map(id => ({ id, user_id: '9', status: '1' })), total: '1' } })
}))

test('the reason typed for rejecting a viewing is kept for that request, and not sent to another visitor', async () => {
  const page = { events: mitt(), query: { id: '26' } }
  const view = mount(ViewingsPage, {
    global: { provide: { [pageKey as symbol]: page }, stubs: { PopManager: { template: '<div><slot /></div>' } } }
  })
  page.events.emit('show')
  await flushPromises()
  const reject = (at: number) =>
    view
      .findAll('.small-button')
      .filter(button => button.text() === '驳回')
      [at]!.trigger('click')
  const reason = () => view.get('textarea').element.value
  await reject(0)
  await view.get('textarea').setValue('已租出')
  await reject(0)
  expect(reason()).toBe('已租出')
  await reject(1)
  expect(reason()).toBe('')
})
