/*
 * Mounts the customers page against a mocked server whose balance rises although its response gets
 * lost. The test follows the popup through sending, closing and a second mount, to see that it
 * shows the server's balance and keeps the typed amount.
 */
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
    // The order matters: the balance has changed before `lost` runs, so a page that asks again
    // from there gets 150, not 100.
    server.balance += 50
    lost?.()
    return undefined
  })
}))

/** Loads the page and opens the popup of its customer. */
async function load() {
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
    // The popup belongs to the last action of the customer's menu, so an action added after it
    // would break this step.
    page.getComponent(ItemMenu).props('actions').at(-1)!.run()
    await flushPromises()
  }
  await open()
  const popup = page.getComponent(WritePopup)
  return { popup, open, sum: popup.get<HTMLInputElement>('.amount input') }
}

test('after a lost response, the popup shows the new balance, and the input survives closing it and a reload', async () => {
  const { popup, open, sum } = await load()
  await sum.setValue('50')
  expect(popup.text()).toContain('100.00')
  popup.vm.$emit('send')
  await flushPromises()
  expect(popup.text()).toContain('150.00')
  popup.vm.$emit('update:show', false)
  await open()
  expect(sum.element.value).toBe('50')
  // The second `load` mounts a new page, so the amount can't come from the first component's
  // state.
  expect((await load()).sum.element.value).toBe('50')
})
