import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import BillPayment from './BillPayment.vue'

const record = vi.hoisted(() => ({ name: '麦田烘焙', payonline: 2, discount: '10' }))
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ errno: 0, data: { ...record } })) }))

test.each([
  ['is filled in if the store accepts bill payments', 2, ['12.50', true]],
  ['is ignored otherwise', 0, [undefined, false]]
])('the amount from a payment code %s', async (_, payonline, expected) => {
  record.payonline = payonline
  const events = mitt()
  const query = { sid: '2', money: '12.50' }
  const page = mount(BillPayment, {
    global: { provide: { [pageKey as symbol]: { shown: true, events, query } }, stubs: { FarBottom: true, FollowGate: true } }
  })
  events.emit('show')
  await flushPromises()
  const field = page.find<HTMLInputElement>('input[inputmode=decimal]')
  expect(page.text()).toContain('麦田烘焙')
  expect([field.exists() ? field.element.value : undefined, page.text().includes('立即买单')]).toEqual(expected)
})
