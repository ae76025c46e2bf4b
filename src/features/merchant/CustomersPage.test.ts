import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import type { AskOptions } from '@/app/request'
import ItemMenu from '@/components/ItemMenu.vue'
import WritePopup from '@/components/WritePopup.vue'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import CustomersPage from './CustomersPage.vue'

const server = vi.hoisted(() => ({ balance: 100 }))
vi.mock('@/app/request', () => ({
  ask: vi.fn(async (action: string, _: object, { lost }: AskOptions = {}) => {
    if (action.endsWith('storeCustomerList')) return { data: { paybak: '1', list: [{ mid: '7', balance: server.balance }] } }
    server.balance += 50
    lost?.()
    return undefined
  })
}))

test('after a lost response, the popup shows the new balance, and closing it keeps the input', async () => {
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(CustomersPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: {} } },
      stubs: { FarBottom: true, PopManager: { template: '<div><slot /></div>' } }
    }
  })
  events.emit('show')
  await flushPromises()
  const open = async () => {
    await page.get('.more').trigger('click')
    page.getComponent(ItemMenu).props('actions').at(-1)!.run()
    await flushPromises()
  }
  const popup = page.getComponent(WritePopup)
  await open()
  await popup.get('.amount input').setValue('50')
  expect(popup.text()).toContain('100.00')
  popup.vm.$emit('send')
  await flushPromises()
  expect(popup.text()).toContain('150.00')
  popup.vm.$emit('update:show', false)
  await open()
  expect(popup.get<HTMLInputElement>('.amount input').element.value).toBe('50')
})
