/*
 * Mounts each picker with a preset value, drags its last wheel and confirms before the wheel has
 * come to rest. The emitted value must already be the option that the wheel is heading for.
 */
import { flushPromises, mount, type DOMWrapper } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { Component } from 'vue'
import DateRangePicker from './DateRangePicker.vue'
import DateTimePicker from './DateTimePicker.vue'

/** Turns a wheel to its last option. It is still turning when the function returns. */
async function spin(wheel: DOMWrapper<Element>) {
  await wheel.trigger('touchstart', { touches: [{ clientX: 0, clientY: 0 }] })
  // The drag is far longer than the columns used here, so the wheel heads for its last option.
  await wheel.trigger('touchmove', { touches: [{ clientX: 0, clientY: -5000 }] })
  await wheel.trigger('touchend')
}

test.each<[string, Component, object, unknown]>([
  ['time', DateTimePicker, { modelValue: '2026-05-01 09:30' }, '2026-05-01 09:59'],
  ['range of days', DateRangePicker, { modelValue: ['2026-05-01', '2026-05-02'], max: '2026-05-31' }, ['2026-05-01', '2026-05-31']]
])('a %s is confirmed with the option at which the wheel is about to stop', async (_, picker, props, chosen) => {
  // The picker is mounted hidden and shown afterwards, so code that reacts to a change of `show`
  // runs too.
  const view = mount(picker, {
    props: { show: false, ...props },
    global: { stubs: { PopManager: { template: '<div><slot /></div>' } } }
  })
  await view.setProps({ show: true })
  await view.get('.van-picker__confirm').trigger('click')
  await spin(view.findAll('.van-picker-column').at(-1)!)
  await view.get('.van-picker__confirm').trigger('click')
  await flushPromises()
  // The whole list of events is compared, so the first click on confirm must not have emitted a
  // value.
  expect(view.emitted('update:modelValue')).toEqual([[chosen]])
})
