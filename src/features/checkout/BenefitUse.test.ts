/*
 * Checks how the benefit page recovers when the benefits of a chosen store fail to load. The page
 * gets a stubbed dialog, an event bus whose `show` event starts the first load, and a mocked `ask`
 * that decides how each request ends.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import BenefitUse from './BenefitUse.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('a clerk has to choose the store again until the benefits of that store have loaded', async () => {
  const shop_list = ['麦田烘焙', '东海渔家'].map((storename, id) => ({ id: String(id), storename }))
  const benefits = { name: '林小满', payonline: '0', discount: '10', is_shop: '1', shop_list }
  const events = mitt()
  const page = mount(BenefitUse, {
    global: {
      provide: { [pageKey as symbol]: { events, query: { type: '1', mid: '17' }, window: {} } },
      stubs: { FarBottom: true, PopManager: { props: ['show'], template: '<dialog v-if="show"><slot /></dialog>' } }
    }
  })
  vi.mocked(ask).mockResolvedValue({ errno: 0, message: '', data: benefits })
  events.emit('show')
  await flushPromises()
  async function choose() {
    await page.findAll('dialog button')[1]!.trigger('click')
    await flushPromises()
    return page.find('dialog').exists()
  }
  // Applies to the next request only: the first choice gets no answer and the dialog stays open,
  // the second gets `benefits` and closes it.
  vi.mocked(ask).mockResolvedValueOnce(undefined)
  expect([await choose(), await choose()]).toEqual([true, false])
  expect(ask).toHaveBeenLastCalledWith('&p=halfcard&do=useInfo', expect.objectContaining({ sid: '1' }), expect.anything())
})
