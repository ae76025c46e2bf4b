import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import StoreProfilePage from './StoreProfilePage.vue'

const store = {
  storename: '麦田烘焙',
  name: '小满',
  mobile: '13800000000',
  provinceid: '33',
  areaid: '3301',
  distid: '330106',
  address: '文三路 1 号',
  lat: '30.28',
  lng: '120.12'
}
const typelist = [{ id: '1', name: '美食', twotype: [{ id: '11', name: '烘焙', selectflag: '1' }] }]
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: { store, typelist } })) }))

async function open() {
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(StoreProfilePage, {
    global: { provide: { [pageKey as symbol]: { key: 'profile', shown: true, events, query: {} } }, stubs: { FarBottom: true } }
  })
  events.emit('show')
  await flushPromises()
  return page
}

test('a store is not saved with a new street and its old place on the map', async () => {
  const page = await open()
  await page.get('[data-field=address] textarea').setValue('文二路 2 号')
  vi.mocked(ask).mockClear()
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  expect(ask).not.toHaveBeenCalled()
  expect(page.text()).toContain('换了地方请重新定位')
})

test('a store that moves is not saved with its old district, even if the new one is unknown', async () => {
  const place = { street: '长宁路 1 号', lat: '31.2', lng: '121.4' }
  storeDraft(pageDraft('profile', 'result place'), JSON.stringify(place))
  vi.mocked(ask).mockImplementation((async (action: string) =>
    action.endsWith('storeSettled') ? { data: { store, typelist } } : undefined) as never)
  const page = await open()
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  expect(vi.mocked(ask).mock.calls.map(([action]) => action)).not.toContain('&p=store&do=createStore')
})
