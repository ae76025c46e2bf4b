/*
 * Drives the filter bar as a user would, by tapping buttons by their text, and checks the filter
 * changes it emits. Before each test the mocked `ask` is set to return the tabs and options in
 * `info`, and storage gets one city with one district. `bar` mounts the component after that and
 * returns helpers for tapping and for reading the events. Emitted events accumulate over a test,
 * so later checks look at an index or slice off the earlier ones.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { setStored } from '@/platform/storage'
import FilterTab from './FilterTab.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

const drinks = { cate_one: 2, name: '饮品', list: [{ cate_two: 21, name: '奶茶' }] }
/**
 * `orders` is switched off by the text "0", which is truthy, so a plain truth test would show it.
 * `sort` is on but has no options here. The first test expects to see neither.
 */
const info = {
  top: [
    { title: '地区', subscript: 'area', status: 1 },
    { title: '分类', subscript: 'class', status: 1 },
    { title: '排序', subscript: 'orders', status: '0' },
    { title: '更多', subscript: 'sort', status: 1 }
  ],
  class: [{ cate_one: 1, name: '美食', list: [] }, drinks],
  orders: [{ val: 1, title: '最近' }]
}

async function bar(props: InstanceType<typeof FilterTab>['$props']) {
  const tab = mount(FilterTab, { props })
  // Waits for the mocked answer, without which there would be no tabs to tap yet.
  await flushPromises()
  return {
    tab,
    // Takes the first button whose whole text matches, and throws if there is none. A tab takes
    // over the name of the chosen option, so the same text may mean an option at first and the tab
    // later.
    tap: (text: string) =>
      tab
        .findAll('button')
        .find(button => button.text() === text)!
        .trigger('click'),
    /** The filter changes that the parent was told to load. */
    asked: () => tab.emitted('change')?.map(([chosen]) => chosen),
    tabs: () => tab.findAll('.tab').map(one => one.text())
  }
}

beforeEach(() => {
  vi.mocked(ask).mockResolvedValue({ errno: 0, data: info } as never)
  setStored('cityList', [{ id: '1', name: '浙江省', area: [{ id: '11', name: '杭州市', dist: [{ id: '111', name: '西湖区' }] }] }])
  setStored('agencyData', { areaid: '11' })
})

test('the bar hides disabled tabs, and shows the title from the parent', async () => {
  expect((await bar({ type: '2', filter: { title: '火锅' } })).tabs()).toEqual(['地区', '火锅'])
  // The parent's title replaces the category tab for type 2, but the area tab for this type.
  expect((await bar({ type: '文章头条', filter: { title: '本地' } })).tabs()).toEqual(['本地', '分类'])
})

test('the panel closes after a category without subcategories, and stays open for a subcategory', async () => {
  const { tab, tap, asked } = await bar({ type: '2' })
  await tap('分类')
  await tap('饮品')
  expect(asked()).toEqual([{ category: 2, subcategory: '', title: '饮品' }])
  await tap('奶茶')
  expect(asked()?.[1]).toEqual({ subcategory: 21, title: '奶茶' })
  expect(tab.find('.panel').exists()).toBe(false)
  // The panel is closed and the tab now reads 奶茶, so this tap opens the panel again. That accounts
  // for the second `true` among the `toggle` events.
  await tap('奶茶')
  await tap('美食')
  expect(tab.find('.panel').exists()).toBe(false)
  expect(tab.emitted('toggle')).toEqual([[true], [false], [true], [false]])
})

test('with `patient`, a category loads the list together with its subcategory, or when the panel closes', async () => {
  const { tab, tap, asked } = await bar({ type: '2', patient: true })
  await tap('分类')
  await tap('饮品')
  // 饮品 has subcategories, so the choice is held back until one is chosen or the panel closes.
  expect(asked()).toBeUndefined()
  await tap('奶茶')
  expect(asked()).toHaveLength(1)
  expect(tab.emitted('update:filter')?.at(-1)).toEqual([{ category: 2, subcategory: 21, title: '奶茶' }])
  await tap('奶茶')
  await tap('饮品')
  // Closing the panel loads the category that was held back. Choosing 饮品 again has also reset
  // subcategory 21 to an empty string.
  await tab.get('.mask').trigger('click')
  expect(asked()?.slice(1)).toEqual([{ category: 2, subcategory: '', title: '饮品' }])
})

test('the user can choose all areas, the whole city or one district', async () => {
  const { tab, tap, asked } = await bar({ type: '4', everywhere: true })
  await tap('地区')
  await tap('全部')
  expect(asked()).toEqual([{ area: '' }])
  // The tab reads 全部 after the first choice, so this tap reopens the panel. It offers no districts
  // while all areas are chosen.
  await tap('全部')
  expect(tab.text()).not.toContain('西湖区')
  // Coming from all areas, the choice of the city leaves the panel open, so the district can be
  // tapped right away. Each tap emits its own change, first 11 and then 111.
  await tap('杭州市')
  await tap('西湖区')
  expect(asked()?.slice(1)).toEqual([{ area: '11' }, { area: '111' }])
})

test('a tab shows the chosen option until the whole city is chosen again', async () => {
  const { tab, tap } = await bar({ type: '4' })
  const set = () => tab.findAll('.tab.set').map(one => one.text())
  await tap('地区')
  await tap('西湖区')
  await tap('分类')
  await tap('美食')
  expect(set()).toEqual(['西湖区', '美食'])
  await tap('西湖区')
  // Area 11 is the whole city, which doesn't count as a chosen district, so only the category tab
  // keeps `set`.
  await tap('杭州市')
  expect(set()).toEqual(['美食'])
})

test('a user who came by a link and has no city yet gets the districts of the assigned area', async () => {
  // Replaces the stored agency data with a record that has no `areaid`, so no city is known when
  // the bar mounts.
  setStored('agencyData', { aid: '7' })
  const { tap, asked } = await bar({ type: '2' })
  // Replaced only after `bar` has loaded the tabs. From here on `GetAid` alone gets a record, and
  // other actions resolve to false.
  vi.mocked(ask).mockImplementation((async (action: string) => action === '&do=GetAid' && { data: { aid: '7', areaid: '11' } }) as never)
  await tap('地区')
  await flushPromises()
  await tap('西湖区')
  expect(asked()).toEqual([{ area: '111' }])
})
