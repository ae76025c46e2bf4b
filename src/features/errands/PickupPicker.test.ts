/*
 * Checks that the picker works out its dates afresh at each opening. The fake clock moves from 1
 * to 2 March between two openings while the pickup text stays the same, and the `change` events
 * must carry the start time of the matching day.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { momentOf } from '@/app/time'
import PickupPicker from './PickupPicker.vue'

afterEach(() => void vi.useRealTimers())

test('opening the picker on the next day moves a pickup “今天” to the new date', async () => {
  vi.useFakeTimers({ now: momentOf('2026-03-01T09:00') })
  const VanPicker = { name: 'VanPicker', emits: ['update:modelValue'], template: '<i />' }
  const view = mount(PickupPicker, {
    props: { show: false, pickup: { text: '今天，13:30-17:30' } },
    global: { stubs: { PopManager: { template: '<div><slot /></div>' }, VanPicker } }
  })
  await view.setProps({ show: true })
  // The picker has to be closed in between, as setting `show` to true twice would change nothing.
  await view.setProps({ show: false })
  vi.setSystemTime(momentOf('2026-03-02T09:00'))
  await view.setProps({ show: true })
  expect(view.emitted('change')!.map(([pickup]) => (pickup as { reservastarttime: string }).reservastarttime)).toEqual([
    '2026-3-1 13:30:00',
    '2026-3-2 13:30:00'
  ])
})
