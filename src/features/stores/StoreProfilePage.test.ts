/*
 * Mounts the store profile form with a mocked server and saves it after a change of address or
 * place. The tests watch whether the store's point and district still fit the address: the page
 * may save, ask first or refuse to save. `open` mounts and loads the page, and `saved` lists what
 * was sent to `createStore`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import { ask } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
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

// `mockClear` forgets the calls but keeps the implementation. It returns the mock, and Vitest
// would run a function returned from `beforeEach` as a cleanup, hence `void`.
beforeEach(() => void vi.mocked(ask).mockClear())
/**
 * Calls of other actions become an empty array, which `flatMap` drops.
 */
const saved = () => vi.mocked(ask).mock.calls.flatMap(([action, fields]) => (action === '&p=store&do=createStore' ? fields : []))

// The first address only adds to 文三路 1 号, so no question is expected. The second names another
// street, so one question is expected, and answering yes saves the old point.
test.each([
  ['corrected address is saved with its point on the map', '文三路 1 号 3 幢', 0],
  ['store with a new street asks whether its point is still right', '古墩路 2 号', 1]
])('a %s', async (_, address, questions) => {
  const page = await open()
  await page.get('[data-field=address] textarea').setValue(address)
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  expect(dialogState.modals).toHaveLength(questions)
  dialogState.modals[0]?.answer(true)
  await flushPromises()
  expect(saved()).toMatchObject([{ address, lat: store.lat, lng: store.lng }])
})

test('a store that moves is not saved with its old district, even if the new one is unknown', async () => {
  const place = { street: '长宁路 1 号', lat: '31.2', lng: '121.4' }
  // Leaves a chosen place for the page to find, so it must be stored before `open`. `profile` is
  // the page key that `open` provides.
  storeDraft(pageDraft('profile', 'result place'), JSON.stringify(place))
  // Only the request for the store's data is answered. Every other one gives `undefined`, so the
  // district of the new place stays unknown.
  vi.mocked(ask).mockImplementation((async (action: string) =>
    action.endsWith('storeSettled') ? { data: { store, typelist } } : undefined) as never)
  const page = await open()
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  expect(saved()).toEqual([])
})
