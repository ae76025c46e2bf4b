/*
 * Converts three sample homes to map markers and checks their text, colour and link. The third
 * home drops out because both its coordinates become 0 as numbers. The second has an empty list as
 * callout, so its text falls back to the name of its kind.
 */
import { expect, test } from 'vitest'
import { houseMarks } from './houseMap'

test('the map shows homes with their labels and leaves out those without coordinates', () => {
  const marks = houseMarks([
    { latitude: '30.27', longitude: '120.13', type: '2', num: '101', callout: { content: '268万', bgColor: '#2f6fd6' } },
    { latitude: '30.28', longitude: '120.14', type: '1', num: '7', callout: [] },
    { latitude: '', longitude: '0', num: '8' }
  ])
  expect(marks).toMatchObject([
    {
      lat: 30.27,
      lng: 120.13,
      text: '268万',
      background: '#2f6fd6',
      link: expect.stringMatching(/secondhanddetails\?house_id=101&type=2$/)
    },
    { text: '新房', link: expect.stringMatching(/realestatedetails\?house_id=7&type=1$/) }
  ])
})
