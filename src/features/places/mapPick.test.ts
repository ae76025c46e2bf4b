/*
 * Checks how a map place and a typed house number are combined into form fields, and how the
 * chosen place is kept in the list of results.
 */
import { expect, test } from 'vitest'
import { pickOf } from './mapPick'
import { withChosen, type Place } from './placeLookup'

const bridge: Place = { title: '拱宸桥', address: '桥弄街 2 号', location: { lat: 30.32, lng: 120.14 } }

// The road contains a digit, so `street` leaves out the title.
test('forms get a place with its house number', () =>
  expect(pickOf(bridge, '3 幢 201')).toEqual({
    address: '桥弄街 2 号 拱宸桥 3 幢 201',
    title: '拱宸桥3 幢 201',
    street: '桥弄街 2 号 3 幢 201',
    detail: '3 幢 201',
    lat: '30.32',
    lng: '120.14'
  }))

// After the name, the first text continues with a space and loses the name. The second continues
// with the letter 西, so it is a different name and stays whole.
test.each([
  ['拱宸桥 3 幢 201', '桥弄街 2 号 拱宸桥 3 幢 201', '3 幢 201'],
  ['拱宸桥西 5 号', '桥弄街 2 号 拱宸桥 拱宸桥西 5 号', '拱宸桥西 5 号']
])('the name of the place is not repeated: %s', (typed, address, detail) =>
  expect(pickOf(bridge, typed)).toMatchObject({ address, detail })
)

test('the chosen place stays in the list, even if the server doesn’t return it', () => {
  const other = { ...bridge, title: '运河广场' }
  expect(withChosen([other], bridge)).toEqual([bridge, other])
  // The copy shows that places are compared by title and coordinates, not by identity.
  expect(withChosen([other, bridge], { ...bridge })).toEqual([other, bridge])
})
