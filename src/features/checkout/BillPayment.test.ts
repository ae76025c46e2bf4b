/*
 * Mounts the bill page with a link that carries a store and an amount, and checks when that amount
 * reaches the field. The mocked response copies the shared `record` at each request, so a test
 * must set `payonline` before it calls `open`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import BillPayment from './BillPayment.vue'

const record = vi.hoisted(() => ({ name: '麦田烘焙', payonline: 2, discount: '10' }))
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ errno: 0, data: { ...record } })) }))

async function open(query: object) {
  const events = mitt()
  const page = mount(BillPayment, {
    global: { provide: { [pageKey as symbol]: { key: '1', shown: true, events, query } }, stubs: { FarBottom: true, FollowGate: true } }
  })
  events.emit('show')
  await flushPromises()
  return { page, field: page.find<HTMLInputElement>('input[inputmode=decimal]') }
}
const fromCode = { sid: '2', money: '12.50' }

test.each([
  ['is filled in if the store accepts bill payments', 2, ['12.50', true]],
  ['is ignored otherwise', 0, [undefined, false]]
])('the amount from a payment code %s', async (_, payonline, expected) => {
  record.payonline = payonline
  const { page, field } = await open(fromCode)
  expect(page.text()).toContain('麦田烘焙')
  expect([field.exists() ? field.element.value : undefined, page.text().includes('立即买单')]).toEqual(expected)
})

test('an amount that was paid and emptied is not filled in again after a reload', async () => {
  record.payonline = 2
  const { page, field } = await open(fromCode)
  await field.setValue('')
  // The second mount gets the same page key and the same link with 12.50, so an empty field shows
  // that the link did not fill it again.
  page.unmount()
  expect((await open(fromCode)).field.element.value).toBe('')
})
