import { expect, test } from 'vitest'
import { getPages, pushPage, relaunchPage } from '@/platform/pages'
import { returnPlace, MAP_PICKER, showOnMap, takeSearchResult } from './mapPick'
import { withChosen, type Place } from './placeLookup'

const bridge: Place = { title: '拱宸桥', address: '桥弄街 2 号', location: { lat: 30.32, lng: 120.14 } }

test('the form below the map receives the place and keeps its other fields', () => {
  relaunchPage('pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress')
  const form = getPages()[0]!
  form.data.userInfo = { name: '林小满', address: '旧地址' }
  pushPage(MAP_PICKER)
  returnPlace(bridge, '3 幢 201')
  expect(form.data).toEqual({
    userInfo: {
      name: '林小满',
      address: '桥弄街 2 号 拱宸桥 3 幢 201',
      title: '拱宸桥3 幢 201',
      street: '桥弄街 2 号 3 幢 201',
      detail: '3 幢 201',
      lat: '30.32',
      lng: '120.14'
    },
    lblis: { lat: '30.32', lng: '120.14' }
  })
})

test('a search result is passed to the map once', () => {
  relaunchPage(MAP_PICKER)
  const map = getPages()[0]!
  pushPage('pages/subPages2/map/address-search')
  showOnMap(bridge)
  expect(takeSearchResult(map.data)).toEqual(bridge)
  expect(takeSearchResult(map.data)).toBeUndefined()
})

test('the chosen place stays in the list, even if the server doesn’t return it', () => {
  const other = { ...bridge, title: '运河广场' }
  expect(withChosen([other], bridge)).toEqual([bridge, other])
  expect(withChosen([other, bridge], { ...bridge })).toEqual([other, bridge])
})
