/*
 * Checks that a purchase uses an address picked on another page. The result arrives as a stored
 * draft under the page's key, and the `show` event makes the sheet read it, so the draft must be
 * stored before the event is emitted.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import PostPurchase from './PostPurchase.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('an item is ordered to the address that was just picked, even before the address book has loaded again', async () => {
  setStored('norvak_user_token', 'token')
  // Only this first answer contains addresses. Later calls return undefined, so the new address
  // can come only from the draft.
  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: [{ id: 'old', status: '1' }] })
  const page = { key: 'posts', events: mitt(), query: {} }
  const open = (show: boolean) =>
    mount(PostPurchase, {
      props: { post: { id: '1' }, from: 'custompost', show },
      global: {
        provide: { [pageKey as symbol]: page },
        stubs: {
          PopManager: { template: '<div><slot /></div>' },
          'van-icon': true,
          'van-button': { template: '<button><slot /></button>' }
        }
      }
    })
  // In a list, each post has its own sheet.
  open(false)
  // Both sheets share the page key and the emitter, and the draft must reach the one that is
  // shown.
  const sheet = open(true)
  await flushPromises()
  storeDraft(pageDraft(page.key, 'result address'), JSON.stringify({ id: 'new', detailed_address: '文三路' }))
  page.events.emit('show')
  await flushPromises()
  expect(sheet.text()).toContain('文三路')
  await sheet.get('button:last-child').trigger('click')
  // The order uses 'new' and not 'old', the address that the address book returned.
  expect(vi.mocked(ask)).toHaveBeenLastCalledWith('&p=pocket&do=createOrder', { id: '1', payfor: 7, addressid: 'new' }, expect.anything())
})
