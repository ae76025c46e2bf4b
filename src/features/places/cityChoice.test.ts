/*
 * Covers the conversion between listed, located and recent cities, the list of recent cities and
 * the page that opens after a choice. `listed` has its fields at the top level, while `located`
 * nests them in `location` and `ad_info`, so the two take different branches.
 */
import { expect, test } from 'vitest'
import { areaCode, chosenCity, pageAfterChoice, recentCities, recentEntry, rememberCity, withRecent } from './cityChoice'

const listed = { id: '330200', adcode: '1', name: '宁波市', lat: '29.86', lng: '121.54' }
const located = { location: { lat: 30.27, lng: 120.15 }, ad_info: { adcode: '330100', city: '杭州市' }, title: '武林广场' }

test('a located city is converted to the format of the list', () => {
  expect(chosenCity(listed)).toBe(listed)
  expect(chosenCity(located)).toMatchObject({ lat: 30.27, lng: 120.15, name: '杭州市' })
  // `id` wins over `adcode`, which is why the listed city gives '330200' and not '1'.
  expect([listed, located, { adcode: '5' }].map(areaCode)).toEqual(['330200', '330100', '5'])
})

test('new cities are added to the front of the recent ones, known cities keep their place', () => {
  const ningbo = recentEntry(listed)
  const hangzhou = recentEntry(chosenCity(located))
  expect(ningbo).toEqual({ ad_info: { adcode: '330200', city: '宁波市' }, location: { lat: '29.86', lng: '121.54' }, title: '宁波市' })
  const list = withRecent([ningbo], hangzhou)
  expect(list).toEqual([hangzhou, ningbo])
  // For a known city the same array comes back, not a copy.
  expect(withRecent(list, ningbo)).toBe(list)
  // An entry without `ad_info` is compared by its `name`, so it still counts as the same city.
  expect(withRecent([{ name: '宁波市' }], ningbo)).toHaveLength(1)
  rememberCity(ningbo)
  expect(recentCities()).toEqual([ningbo])
})

// 'constructor' exists on every plain object by inheritance. A lookup that didn't check for own
// keys would return a function instead of the home page.
test.each([
  ['zdy', 'pages/mainPages/index/diypage?type=20'],
  ['hotelsit', 'pagesA/hotelhomepage/hotellist/hotellist'],
  ['', 'pages/mainPages/index/index'],
  ['constructor', 'pages/mainPages/index/index']
])('choosing a city for "%s" opens %s', (type, page) => expect(pageAfterChoice(type)).toBe(page))
