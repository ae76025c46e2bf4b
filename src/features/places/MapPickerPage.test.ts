/*
 * Mounts the map picker with a stubbed map, request function and device position, and checks which
 * place a submitted form hands back. The stub for `ask` names its only place after the latitude it
 * was asked about, so the returned title shows which point was looked up. `openMap` mounts the
 * page and waits for the first lookup, and `confirm` submits the form and reads the title passed
 * to `closeWithResult`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { closeWithResult } from '@/composables/useResult'
import { pageKey } from '@/platform/pageKey'
import MapPickerPage from './MapPickerPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Only the device position is replaced. Its 30.3 differs from the form's 30.1, so the two starting
// points can be told apart.
vi.mock('@/platform/position', async original => ({
  ...(await original<object>()),
  devicePosition: async () => ({ latitude: 30.3, longitude: 120.3 })
}))
vi.mock('@/composables/useResult', () => ({ closeWithResult: vi.fn(), useResult: vi.fn() }))

// jsdom doesn't scroll.
Element.prototype.scrollTo = () => {}

/**
 * Stands in for the real map: tests read its props and emit `drag` and `moved` themselves.
 */
const MapView = { props: ['center', 'here'], emits: ['drag', 'moved'], template: '<div />' }

async function openMap(query: object) {
  const view = mount(MapPickerPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events: mitt(), query, data: {}, window: {} } },
      stubs: { MapView }
    }
  })
  await flushPromises()
  return {
    map: view.getComponent(MapView),
    /** The place that the form gets from the map. */
    async confirm() {
      // Without clearing, `calls[0]` would still be an earlier submit. If the form doesn't close
      // the page, there is no call and the result is undefined.
      vi.mocked(closeWithResult).mockClear()
      await view.get('form').trigger('submit')
      return vi.mocked(closeWithResult<'place'>).mock.calls[0]?.[2].title
    }
  }
}

beforeEach(() => {
  vi.mocked(ask).mockImplementation((async (_: string, location: { lat: number; lng: number }) => ({
    errno: 0,
    data: { pois: [{ title: `near ${location.lat}`, location }] }
  })) as never)
})

// Coordinates of '0' count as no place, so the second row falls back to the device's 30.3. `here`
// is the device position in both rows.
test.each([
  ['the place of the form', { lat: '30.1', lng: '120.1' }, 'near 30.1'],
  ['the phone’s position if the form has no place', { lat: '0', lng: '0' }, 'near 30.3']
])('the map opens at %s', async (_, query, place) => {
  const { map, confirm } = await openMap(query)
  expect(map.props('here')).toEqual({ lat: 30.3, lng: 120.3 })
  expect(await confirm()).toBe(place)
})

test('an address that the user typed before becomes the details of the place', async () => {
  const { confirm } = await openMap({ detail: encodeURIComponent('3 幢') })
  // The title and the details are joined without a space: 'near 30.3' followed by '3 幢'.
  expect(await confirm()).toBe('near 30.33 幢')
})

test('a place can’t be confirmed after the map has moved away from it', async () => {
  const { map, confirm } = await openMap({})
  map.vm.$emit('drag')
  expect(await confirm()).toBeUndefined()
  map.vm.$emit('moved', { lat: 30.5, lng: 120.5 })
  // The new position alone isn't enough: the lookup for 30.5 is still pending here, and the place
  // can be confirmed only after it has resolved.
  expect(await confirm()).toBeUndefined()
  await flushPromises()
  expect(await confirm()).toBe('near 30.5')
})
