/*
 * Checks the texts of price ranges, the choice of a discount level, the descriptions of rooms, and
 * the way of a stored room through `roomForm` and `roomFields` back to the server.
 */
import { expect, test } from 'vitest'
import { linkedRange, priceChoices, rangeText, reachedTier, tabText } from './hotels'
import { emptyRoom, roomFacts, roomFields, roomForm, roomLines, type HotelRoom } from './rooms'

test('price ranges are shown as text, and a link may have no upper limit', () => {
  expect(priceChoices.map(({ range }) => rangeText(range))).toEqual(['100以下', '100-200', '200-400', '400-700', '700-1000', '1000以上'])
  expect(linkedRange({})).toBeUndefined()
  expect(tabText(linkedRange({ minimumprice: '1000', maximumprice: '' })!)).toBe('1000以上')
  expect(tabText(linkedRange({ minimumprice: '0', maximumprice: '1000' })!)).toBe('0-1000')
})

const tiers = { title: '满减', detail: ['300', '200', '100'].map(full_money => ({ full_money, cut_money: '20' })) }
// A price of 290 with 20 already taken off by the same discount counts as 310 and reaches 300. If
// the 20 belongs to another title, 290 reaches just 200.
test.each([
  ['250.00', [], '200'],
  ['50', [], undefined],
  ['290', [{ title: '满减', symbol: '1', money: '20.00' }], '300'],
  ['290', [{ title: '积分抵扣', symbol: '1', money: '20.00' }], '200']
])('finds the discount level for the amount %s with the lines %j', (allmoney, detailed, full) => {
  expect(reachedTier(tiers, { allmoney, detailed })?.full_money).toBe(full)
})

const room: HotelRoom = { id: '1', name: '', price: '1', size: '30', bednum: '2', breakfast: '0' }
const suite = { ...room, suite: { room: '2', office: '1', wei: '1', kitchen: '0' } }
test('suites are described by their layout, other rooms by their beds', () => {
  // An empty array as `suite` counts as no layout. The kitchen number 0 is left out of the short
  // facts but kept in the full line below.
  expect([room, suite, { ...room, suite: [] as [] }].map(roomFacts)).toEqual(['30m² 2张床', '30m² 2室1厅1卫', '30m² 2张床'])
  expect(roomLines(suite)[0]).toEqual({ label: '户型', value: '2室1厅1卫0厨' })
})

const tags = ['1', '2', '3'].map(id => ({ id, title: id }))
const offered = { service: tags, facilities: tags }
test('saving a room keeps its values, without fields that its type lacks', () => {
  // Ids are compared as texts, so the number 3 matches tag '3'. Tag 9 isn't offered and drops out,
  // and the rest follow the offered order: '1', '3'.
  const stored = { name: '小院', roomtype: '2', roomnum: '0', mbrredrate: '5', status: '1', suite: { room: '2' }, service: [3, '1', 9] }
  const form = roomForm(stored as never, offered)
  const sent = roomFields(form, { ...offered, storeredflag: '1' })
  expect(sent).toMatchObject({ name: '小院', roomtype: '2', roomnum: '0', mbrredrate: '5', status: '1', room: '2', service: ['1', '3'] })
  // Changing to an hourly room clears the layout and turns the room number '0' into '1'.
  expect(roomFields({ ...form, roomtype: '3' }, offered)).toMatchObject({ room: '', roomnum: '1' })
  expect(roomFields({ ...emptyRoom(), service: ['2', '1'] }, offered)).toMatchObject({
    roomtype: '1',
    breakfast: '0',
    status: '0',
    service: ['1', '2']
  })
  expect(roomFields(form, offered)).not.toHaveProperty('mbrredrate')
})
