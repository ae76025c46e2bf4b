/*
 * Edits a stored business, lets the user come back from choosing a place, and checks which region
 * and category the form then holds. The fake `ask` answers the coordinate lookup from `district`,
 * which each case sets before mounting.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import CategoryField from '@/components/form/CategoryField.vue'
import RegionField from '@/components/form/RegionField.vue'
import { pageKey } from '@/platform/pageKey'
import ListingFormPage from './ListingFormPage.vue'

/**
 * Undefined makes the lookup resolve to undefined, as for a place whose district can't be found.
 */
let district: string | undefined
const catelist = { parents: [{ id: '1', name: '餐饮' }], childrens: { 1: [{ id: '11', name: '面馆' }] } }
vi.mock('@/app/request', () => ({
  async ask(action: string) {
    if (action.endsWith('lng2areaid')) return district && { data: { provinceid: '33', cityid: '3301', countyid: district } }
    if (action.endsWith('area2cate')) return { data: catelist }
    return { data: { pageinfo: { id: '7', pro_code: '33', city_code: '3301', area_code: '330106', two_class: '11' }, catelist } }
  }
}))

test.each([
  ['in the same district keeps its category', '330106', '330106', ['11']],
  ['in another district chooses its category again', '330108', '330108', []],
  ['whose district is not found has no region', undefined, undefined, ['11']]
])('a business that moves to a place %s', async (_, found, region, category) => {
  district = found
  const page = { key: 'form', events: mitt(), query: { id: '7' } }
  const view = mount(ListingFormPage, {
    global: { provide: { [pageKey as symbol]: page }, stubs: { FarBottom: true, TabBars: true } }
  })
  await flushPromises()
  // The chosen place must be in the draft before `show` is emitted, since the form takes it over
  // on that event.
  storeDraft(pageDraft(page.key, 'result place'), JSON.stringify({ street: '文三路', lat: '30', lng: '120' }))
  page.events.emit('show')
  await flushPromises()
  expect(view.findComponent(RegionField).props('modelValue').at(-1)?.id).toBe(region)
  // Moving from 330106 to 330108 clears category 11 although the fake server offers the same
  // categories for both.
  expect(view.findComponent(CategoryField).props('modelValue')).toEqual(category)
})
