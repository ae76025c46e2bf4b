import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { ManagedOrder } from './merchantOrders'
import ShippingForm from './ShippingForm.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: [{ alias: 'sf', name: '顺丰' }] })) }))

const order: ManagedOrder = { id: '1', status: '8' }
const sent: ManagedOrder = { id: '1', status: '4', express: { expresssn: '12', expressname: 'unlisted' } }

test('closing the form keeps the parcel number until the order changes, and a parcel keeps its unlisted carrier', async () => {
  const form = mount(ShippingForm, { global: { stubs: { PopManager: { template: '<div><slot /></div>' } } } })
  await flushPromises()
  const number = () => form.get<HTMLInputElement>('input[placeholder=请输入快递单号]')
  const maySend = () => !form.get('[type=submit]').classes('van-button--disabled')
  await form.setProps({ order })
  expect(maySend()).toBe(true)
  await number().setValue('34')
  await form.setProps({ order: undefined })
  await form.setProps({ order })
  expect(number().element.value).toBe('34')
  await form.setProps({ order: sent })
  expect([number().element.value, maySend()]).toEqual(['12', false])
})
