/*
 * Mounts the collection page with store 2 as the current store and a different store in
 * `storeItem`, then checks the heading and the request for a payment code.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import CollectionPage from './CollectionPage.vue'

const server = { qrcode: 'code.svg', storename: '麦田烘焙' }
// The mock is hoisted above `server`, which works because `server` is only read when `ask` is
// called.
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ errno: 0, data: server })) }))

test('payments go to the current store, and its name is shown even if another store is stored', async () => {
  setStored('checkStoreid', '2')
  setStored('storeItem', { storeid: '25', storename: '湖畔小院民宿', storelogo: '' })
  const page = mount(CollectionPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events: mitt(), query: {} } },
      stubs: { CodePopup: true, 'van-button': { template: '<button><slot /></button>' } }
    }
  })
  await flushPromises()
  expect(page.find('h1').text()).toBe('麦田烘焙')
  // Forgets the requests made while loading, so the checks below see only those caused by the
  // button.
  vi.mocked(ask).mockClear()

  await page.find('button').trigger('click')
  // Without an amount, the button must send nothing.
  expect(ask).not.toHaveBeenCalled()

  await page.find('input').setValue('12.5')
  await page.find('button').trigger('click')
  await flushPromises()
  expect(vi.mocked(ask).mock.calls.map(([action, fields]) => [action, fields])).toEqual([
    ['&p=store&do=createQrcode', { money: '12.5', storeid: '2' }]
  ])
})
