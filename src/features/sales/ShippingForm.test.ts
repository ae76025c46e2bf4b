/*
 * Checks that a typed parcel number outlives closing and remounting the shipping form, and gives
 * way once the order itself has changed.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import type { ManagedOrder } from './merchantOrders'
import ShippingForm from './ShippingForm.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: [{ alias: 'sf', name: '顺丰' }] })) }))

const order: ManagedOrder = { id: '1', status: '8' }
/**
 * The mocked carrier list offers only `sf`, so this code has no matching entry.
 */
const sent: ManagedOrder = { id: '1', status: '4', express: { expresssn: '12', expressname: 'unlisted' } }

const open = async () => {
  const provide = { [pageKey as symbol]: { key: 'orders', events: mitt() } }
  const form = mount(ShippingForm, { global: { provide, stubs: { PopManager: { template: '<div><slot /></div>' } } } })
  await flushPromises()
  return form
}

test('the parcel number stays until the order changes, also after a reload, and a parcel keeps its unlisted carrier', async () => {
  let form = await open()
  // Looks the field up on each call, because `form` is replaced by a second mount halfway through
  // the test.
  const number = () => form.get<HTMLInputElement>('input[placeholder=请输入快递单号]')
  const maySend = () => !form.get('[type=submit]').classes('van-button--disabled')
  await form.setProps({ order })
  expect(maySend()).toBe(true)
  await number().setValue('34')
  await form.setProps({ order: undefined })
  await form.setProps({ order })
  expect(number().element.value).toBe('34')
  form.unmount()
  form = await open()
  // A new object with equal values, as after a reload: the typed number must be found by the
  // order's content, not by object identity.
  await form.setProps({ order: { ...order } })
  expect(number().element.value).toBe('34')
  await form.setProps({ order: sent })
  expect([number().element.value, maySend()]).toEqual(['12', false])
})
