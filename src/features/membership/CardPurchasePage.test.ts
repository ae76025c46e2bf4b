/*
 * Mounts the purchase page twice with the same offer to check which entries survive a reload and
 * which do not.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import CardPurchasePage from './CardPurchasePage.vue'

const offer = {
  list: [
    { id: '1', name: '月卡', price: '10' },
    { id: '2', name: '年卡', price: '99' }
  ],
  bankflag: '1',
  banknum: '6222000000000001',
  diyform: { list: { city: { id: 'text', data: { title: '籍贯' } } } }
}
// The mock is hoisted above the imports, so the offer may be read only inside the inner function,
// which runs once the page asks for it.
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: offer })) }))

/**
 * Each call provides a new event emitter under the same page key. The fields are looked up after
 * the pending promises, when the offer has arrived.
 */
async function load() {
  const page = mount(CardPurchasePage, {
    global: {
      provide: { [pageKey as symbol]: { key: 'card', shown: true, events: mitt(), query: {}, window: {} } },
      stubs: { FarBottom: true, ActivationPopup: true }
    }
  })
  await flushPromises()
  const field = (name: string) => page.get<HTMLInputElement>(`[data-field=${name}] input`)
  return { page, bankNumber: field('banknum'), origin: field('own-0') }
}

test('a reload keeps the chosen card and the answers, and never brings back the former bank card', async () => {
  const { page, bankNumber, origin } = await load()
  await page.findAll('[role=radio]')[1]!.trigger('click')
  await bankNumber.setValue('6222000000000002')
  await origin.setValue('杭州')
  await flushPromises()
  page.unmount()
  const again = await load()
  // The bank number must be empty: neither the typed one ending in 2 nor the offered one ending in
  // 1 may appear.
  expect([again.bankNumber.element.value, again.origin.element.value]).toEqual(['', '杭州'])
  // 99 is the price of the second card, so the choice was kept; the first card would show 10.
  expect(again.page.get('.dark-button').text()).toContain('99')
})
