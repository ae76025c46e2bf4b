/*
 * Checks that tapping the last tab leaves the period alone until the date picker delivers its
 * days.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import DateRangePicker from '@/components/DateRangePicker.vue'
import { CHOSEN_DAYS } from './periods'
import PeriodTabs from './PeriodTabs.vue'

test('the period changes once its days have been chosen', async () => {
  const tabs = mount(PeriodTabs, { props: { period: 4, days: [] } })
  await tabs.findAll('[role=tab]').at(-1)!.trigger('click')
  expect(tabs.emitted()).not.toHaveProperty('update:period')
  tabs.getComponent(DateRangePicker).vm.$emit('update:modelValue', ['2026-05-01', '2026-05-02'])
  // `change` must come without arguments, and the new period is emitted exactly once.
  expect(tabs.emitted()).toMatchObject({ 'update:period': [[CHOSEN_DAYS]], change: [[]] })
})
