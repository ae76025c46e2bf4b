/*
 * Mounts the treasure hunt page and checks in at one place, with `ask` and the phone's location
 * mocked. The first two clicks are a double tap that may send one check-in, and the third comes
 * after that check-in is finished.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { getLocation } from '@/app/area'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import TreasureHuntPage from './TreasureHuntPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
vi.mock('@/app/area', () => ({ getLocation: vi.fn(), openLocation: vi.fn() }))

test('a check-in sends the current position, or the last known position if the phone gives none', async () => {
  // Each request gets this same answer. The place never has a `signflag`, so its check-in button
  // stays usable for the third click.
  const info = { arealist: [{ id: 5, name: '栗子摊' }] }
  vi.mocked(ask).mockResolvedValue({ errno: 0, message: '好', data: { info } } as never)
  vi.mocked(getLocation).mockResolvedValueOnce({ latitude: 31, longitude: 121 })
  // Empty coordinates mean that the phone gave no position. This second answer is meant for the
  // third click, which must fall back to the stored 30 and 120.
  vi.mocked(getLocation).mockResolvedValueOnce({ latitude: '', longitude: '' })
  setStored('curLoction', { latitude: 30, longitude: 120 })
  const events = mitt()
  const page = { shown: true, events, query: { id: '9' }, window: {} }
  const wrapper = mount(TreasureHuntPage, { global: { provide: { [pageKey as symbol]: page } } })
  events.emit('show')
  await flushPromises()
  const button = wrapper.findAll('li button').find(one => one.text() === '打卡')!
  await button.trigger('click')
  // If this click were not ignored, it would use up the empty position and add a third check-in.
  await button.trigger('click')
  await flushPromises()
  await button.trigger('click')
  await flushPromises()
  const sent = vi.mocked(ask).mock.calls.filter(([action]) => action.endsWith('signPlace')) as unknown[][]
  expect(sent.map(([, fields]) => fields)).toEqual([
    { tid: '9', pid: 5, lat: 31, lng: 121 },
    { tid: '9', pid: 5, lat: 30, lng: 120 }
  ])
})
