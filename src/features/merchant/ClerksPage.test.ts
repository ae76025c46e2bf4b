/*
 * Mounts the clerks page against a mocked server that keeps one clerk's state and counts how often
 * it was changed. The test changes that state behind the page's back, then presses the page's
 * outdated button.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import ClerksPage from './ClerksPage.vue'

const server = vi.hoisted(() => ({ enabled: 1, turned: 0 }))
vi.mock('@/app/request', () => ({
  ask: vi.fn(async (action: string) => {
    if (action.endsWith('adminList')) return { data: [{ id: 7, name: '阿姨', ismain: 2, enabled: server.enabled }] }
    // The request flips the state instead of setting it, so sending it from an outdated page would
    // do the opposite of the button's text.
    server.enabled = 1 - server.enabled
    server.turned++
    return { data: {} }
  })
}))

test('disabling a clerk who was already disabled on another phone doesn’t enable them', async () => {
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(ClerksPage, { global: { provide: { [pageKey as symbol]: { shown: true, events, query: {} } } } })
  events.emit('show')
  await flushPromises()
  const press = async (text: string) => {
    await page
      .findAll('button')
      .find(button => button.text() === text)!
      .trigger('click')
    await flushPromises()
  }
  server.enabled = 0
  await press('停用')
  // A count of 0 proves that no flip was sent, not that two cancelled out.
  expect([server.enabled, server.turned, page.text().includes('已停用')]).toEqual([0, 0, true])
  await press('开启')
  expect([server.enabled, server.turned, page.text().includes('已停用')]).toEqual([1, 1, false])
})
