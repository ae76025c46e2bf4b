/*
 * Checks that a slow response to an old filter can't overwrite the totals of a newer one. The test
 * holds back the responses and resolves them in reverse order.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test } from 'vitest'
import DateRangePicker from '@/components/DateRangePicker.vue'
import { pageKey } from '@/platform/pageKey'
import WriteOffList from './WriteOffList.vue'

test('the totals belong to the latest filter, even if its response comes first', async () => {
  const answers: ((allnum: string) => void)[] = []
  const load = () => new Promise(resolve => answers.push(allnum => resolve({ errno: 0, data: { allnum } })))
  const list = mount(WriteOffList, {
    shallow: true,
    props: { load: load as never, choices: [], everybody: '' },
    global: { provide: { [pageKey as symbol]: { events: mitt() } } }
  })
  list.getComponent(DateRangePicker).vm.$emit('update:modelValue', ['2026-01-01', '2026-01-02'])
  // The first request comes from mounting the list, the second from the new date range. The late
  // 11 must be ignored.
  answers[1]!('2')
  await flushPromises()
  answers[0]!('11')
  await flushPromises()
  expect(list.get('.sums b').text()).toBe('2')
})
