/*
 * Mounts the filter bar with the panels of new homes and collects in `told` every filter that it
 * emits, so that the tests can check both what is emitted and how often. The regions and the
 * current area come from storage, which is filled before each test; a test that needs the regions
 * to be absent removes them before it mounts the bar. Timers are fake because the bar stops
 * waiting for the regions after a while.
 */
import { mount } from '@vue/test-utils'
import { nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { removeStored, setStored } from '@/platform/storage'
import HouseFilterBar from './HouseFilterBar.vue'
import { housePanels, type HouseFilter } from './houseFilter'

const regions = [{ id: '1', name: '浙江省', area: [{ id: '11', name: '杭州市', dist: [{ id: '111', name: '西湖区' }] }] }]

function bar(props = {}) {
  const told: HouseFilter[] = []
  const view = mount(HouseFilterBar, {
    props: {
      panels: housePanels[1],
      ...props,
      'onUpdate:modelValue': (filter: HouseFilter | undefined) => void told.push(filter!)
    },
    global: { stubs: { VanButton: { template: '<button><slot /></button>' }, VanIcon: true } }
  })
  // Takes the last button with exactly this text, because a tab can bear the same name as a choice
  // in its open panel. A text that no button has makes the tap throw.
  const tap = (text: string) =>
    view
      .findAll('button')
      .findLast(button => button.text() === text)!
      .trigger('click')
  return { view, told, tap }
}

beforeEach(() => {
  vi.useFakeTimers()
  setStored('cityList', regions)
  setStored('agencyData', { areaid: '11' })
})
afterEach(() => void vi.useRealTimers())

test('the list loads once, even if the regions arrive late or never', async () => {
  removeStored('cityList')
  const late = bar()
  expect(late.told).toEqual([])
  setStored('cityList', regions)
  await nextTick()
  vi.advanceTimersByTime(5000)
  // Matching an array also checks its length, so a second filter emitted during the 5000 ms would
  // fail here. Province 1 is found through city 11, the stored `areaid`.
  expect(late.told).toMatchObject([{ place: { province: '1', city: '11', area: '' }, isCurrentArea: true }])

  removeStored('cityList')
  const never = bar()
  vi.advanceTimersByTime(5000)
  expect(never.told).toMatchObject([{ place: { province: '', city: '', area: '' } }])
})

test('a keyword from a link searches all areas', () => {
  const { told, view } = bar({ search: 'esf', keyword: '翠苑一区' })
  // The place is empty although `agencyData` names city 11, so the keyword isn't limited to the
  // current area.
  expect(told).toMatchObject([{ keyword: '翠苑一区', place: { province: '', city: '', area: '' } }])
  expect(view.get<HTMLInputElement>('[type=search]').element.value).toBe('翠苑一区')
})

test('choices in a panel take effect only when confirmed', async () => {
  const { view, told, tap } = bar()
  await nextTick()
  await tap('杭州市')
  await tap('西湖区')
  await view.find('.mask').trigger('click')
  // The one entry is the filter emitted on loading; closing the panel through the mask adds none.
  expect(told).toHaveLength(1)
  expect(view.find('.tab').text()).toBe('杭州市')
  await tap('杭州市')
  await tap('确认')
  expect(told.at(-1)).toMatchObject({ place: { area: '111' }, isCurrentArea: false })
  await tap('西湖区')
  // This choice applies without a tap on the confirm button. It clears the district but keeps the
  // province and city.
  await tap('不限')
  expect(told.at(-1)!.place).toEqual({ province: '1', city: '11', area: '' })
})

test('prices are entered in units of 10,000 yuan, and one button clears them', async () => {
  const { view, told, tap } = bar()
  await nextTick()
  await tap('价格')
  // The last input is the upper bound: 40 times the panel's factor of 10,000 gives 400000.
  await view.findAll('input').at(-1)!.setValue('40')
  await tap('确认')
  expect(told.at(-1)).toMatchObject({ min: '', max: '400000' })
  await tap('40万以下')
  await tap('不限条件')
  expect(told.at(-1)).toMatchObject({ min: '', max: '' })
})
