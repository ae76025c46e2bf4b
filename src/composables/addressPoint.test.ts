/*
 * Covers the way from an edited address to its point on the map. A table fixes which edits count
 * as a replacement, and the other tests follow `confirmPoint` through its dialog, whose answer is
 * given through `dialogState`, up to the page that the place picker opens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/app/links'
import { dialogState } from '@/platform/dialogs'
import { confirmPoint, isReplaced } from './addressPoint'
import { openPlacePicker } from './usePlacePicker'

vi.mock('@/app/links', () => ({ openPage: vi.fn() }))
// The dialogs are shared state, and the tests read `modals[0]`, so one left over from an earlier
// test would be answered instead.
beforeEach(() => {
  dialogState.modals.length = 0
})

const place = '杭州市西湖区文三路 478 号 华星时代广场'

// Texts are compared without units and rooms, and one must contain the other. “信义坊 3 幢 2 单元 601”
// and “信义坊 3 幢 1 单元 1102” both shrink to the same text, so the point stays. In “时代广场 12 号” the
// number is followed by 号, so it is kept and differs from 15. An empty former text is contained in
// any address.
test.each([
  ['the number of the room', '文三路 1206 室', '文三路 1208 室', false],
  ['the unit and the room', '信义坊 3 幢 2 单元 601', '信义坊 3 幢 1 单元 1102', false],
  ['the room before a note', '信义坊 3 幢 601（放门口）', '信义坊 3 幢 602（放门口）', false],
  ['an added district', '文三路 478 号', '西湖区文三路 478 号', false],
  ['an added shop', place, `${place} 12 号铺`, false],
  ['removed details', place, '文三路 478 号', false],
  ['the building without its street', place, '华星时代广场 1206', false],
  ['another street', place, '龙井路 8 号', true],
  ['another street in the same district', place, '杭州市西湖区龙井路 8 号', true],
  ['another building in the same street', place, '文三路 259 号 昌地火炬大厦', true],
  ['another number in the same street', '文三路 478 号', '文三路 90 号', true],
  ['a number that contains the former one', '文三路 8 号', '文三路 18 号', true],
  ['another building of the same estate', '信义坊 3 幢 601', '信义坊 5 幢 601', true],
  ['another building, written without a word', '拱宸桥 12-501 室', '拱宸桥 15-501 室', true],
  ['another house beside the mall', '时代广场 12 号', '时代广场 15 号', true],
  ['another station with a similar name', '和平路地铁站', '环城路地铁站', true],
  ['another branch of the same mall', '拱墅万达广场', '滨江万达广场', true],
  ['another market', '城北菜市场', '城西菜市场', true],
  ['the first text of a point without an address', '', '文三路 478 号', false]
])('%s: “%s” became “%s”, which replaces the address: %s', (_, former, address, replaced) =>
  expect(isReplaced(former, address)).toBe(replaced)
)

/**
 * A record as loaded: address and located text are equal, so nothing counts as edited yet. The
 * prefix of its fields is `start`.
 */
const loaded = { startaddress: place, startlocated: place, startlat: '30.2', startlng: '120.1' }

test('the app asks only once whether the point of a replaced address is still right', async () => {
  const form = { ...loaded }
  expect(await confirmPoint(form, 'start')).toBe(true)
  form.startaddress = '龙井路 8 号'
  // Not awaited here, because the promise stays pending until the dialog is answered.
  const sending = confirmPoint(form, 'start')
  expect(dialogState.modals).toMatchObject([{ content: '地址改成了“龙井路 8 号”，地图上的位置还对吗？' }])
  dialogState.modals[0]!.answer(true)
  expect(await sending).toBe(true)
  // The confirmed text has become `startlocated`, so this call finds no replacement. If it asked
  // again, nobody would answer and the test would time out.
  expect(await confirmPoint(form, 'start')).toBe(true)
  expect(form).toMatchObject({ startlat: '30.2', startlng: '120.1' })
})

test('if the point is wrong, the map opens there and keeps the address', async () => {
  const sending = confirmPoint({ ...loaded, startaddress: '龙井路 8 号' }, 'start')
  dialogState.modals[0]!.answer(false)
  expect(await sending).toBe(false)
  // The picker gets the old point as its start, the prefix as `name` and the new text, so the
  // typed address is not lost.
  expect(openPage).toHaveBeenCalledWith(expect.stringContaining('map'), {
    lat: '30.2',
    lng: '120.1',
    name: 'start',
    address: '龙井路 8 号'
  })
})

test.each([
  ['an address without a point', { lat: '0', lng: '0', typed: '3 幢' }, '3 幢'],
  ['an address that already has a point', { lat: '30.2', lng: '120.1', typed: '3 幢' }, undefined]
])('the map takes over what was typed only for %s', (_, start, detail) => {
  openPlacePicker(start)
  // Calls from earlier tests may still be recorded, so only the last one is read. Coordinates of
  // '0' count as no point.
  expect(vi.mocked(openPage).mock.lastCall?.[1]?.detail).toBe(detail)
})

test.each([
  ['an emptied address loses its point', { address: '', located: place, lat: '30.2', lng: '120.1' }, ''],
  ['a record that never had an address keeps its point', { address: '', located: '', lat: '30.2', lng: '120.1' }, '30.2'],
  ['an address without a point needs no question', { address: '龙井路 8 号', located: place, lat: '', lng: '' }, '']
])('%s', async (_, form, lat) => {
  // No dialog is answered here, so a question would leave this call pending. The first case loses
  // its point because `located` still holds a text. In the second both texts are empty, so nothing
  // was emptied.
  expect(await confirmPoint(form)).toBe(true)
  expect(form.lat).toBe(lat)
})
