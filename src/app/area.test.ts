import { beforeEach, expect, test } from 'vitest'
import { removeStored, setStored } from '@/platform/storage'
import { placeFields } from './area'

beforeEach(() => {
  removeStored('curLoction')
  removeStored('agencyData')
})

test('distances start from the user, or from the middle of the area while the position is unknown', () => {
  expect(placeFields()).toEqual({ lat: undefined, lng: undefined })
  setStored('agencyData', { lat: '30.2', lng: '120.1' })
  expect(placeFields()).toEqual({ lat: '30.2', lng: '120.1' })
  setStored('curLoction', { latitude: '', longitude: '' })
  expect(placeFields()).toEqual({ lat: '30.2', lng: '120.1' })
  setStored('curLoction', { latitude: 30.3, longitude: 120.2 })
  expect(placeFields()).toEqual({ lat: 30.3, lng: 120.2 })
})
