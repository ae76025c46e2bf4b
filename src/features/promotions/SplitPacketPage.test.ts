/*
 * Plays a claim whose response gets lost, and checks that the page then finds the paid team and
 * shows the share. The simulated server remembers the payment in `isPaid`, which changes its later
 * answers.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import SplitPacketPage from './SplitPacketPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('after a lost response to the claim, the member still sees their share', async () => {
  let isPaid = false
  vi.mocked(ask).mockImplementation((async (action: string, { recordid }: { recordid?: string }, options: { lost: () => void }) => {
    if (action.endsWith('getPrize')) {
      // The payment is recorded before `lost` runs, since the page may reload from within that
      // callback.
      isPaid = true
      return options.lost()
    }
    // The server finds a paid team only by its id.
    if (isPaid && recordid !== 'team') return { errno: 0, data: { partition: {}, status: 1 } }
    // The status goes from 3 before the claim to 4 after it, and the money of 8 becomes the ¥8
    // expected below.
    return { errno: 0, data: { partition: {}, recordinfo: { id: 'team', aljoin: 1 }, prizeinfo: { money: 8 }, status: isPaid ? 4 : 3 } }
  }) as never)
  const page = { shown: true, events: mitt(), query: { id: '1' } }
  const view = mount(SplitPacketPage, {
    global: {
      provide: { [pageKey as symbol]: page },
      stubs: { PopManager: { props: ['show'], template: '<div v-if="show"><slot /></div>' }, ShareSheet: true, FollowGate: true }
    }
  })
  await flushPromises()
  await view.get('form').trigger('submit')
  await flushPromises()
  expect(view.text()).toContain('恭喜您瓜分到¥8')
})
