/*
 * Checks what a member sees for own, viewed and saved trips: the status text, the buttons, and the
 * pinning plans worth offering before departure.
 */
import { expect, test } from 'vitest'
import { tripButtons, tripState, pinsUntilDeparture, type KeptTrip, type TripList } from './trips'

const unpaid = { status: '1', order: { orderid: '9', type: 'vehicle' } }

// A passed departure takes away paying and pinning, but renames only the unpaid status. An empty
// list as `order` holds nothing to pay, so that button goes too.
test.each<[TripList, Partial<KeptTrip>, state: string, actions: string]>([
  ['issue', unpaid, '待付款', '删除 编辑 去支付'],
  ['issue', { ...unpaid, already_go: '1' }, '已错过出发', '删除 编辑'],
  ['issue', { ...unpaid, order: [] }, '待付款', '删除 编辑'],
  ['issue', { status: '4' }, '进行中', '删除 编辑 置顶'],
  ['issue', { status: '4', already_go: '1' }, '进行中', '删除 编辑'],
  ['record', { status: '4' }, '进行中', '删除 查看'],
  ['collect', { status: '4' }, '进行中', '查看'],
  ['collect', unpaid, '待付款', '查看']
])('in the list "%s", the trip %j has the status %s and the buttons %s', (list, more, state, actions) => {
  const trip = { id: '1', ...more }
  expect(tripState(trip)[0]).toBe(state)
  expect(
    tripButtons(trip, list, true)
      .map(({ text }) => text)
      .join(' ')
  ).toBe(actions)
})

// A plan is dropped once a shorter one lasts until departure: with 2 days left, 3 is enough and 7
// goes. With 6.5 days left, no shorter plan reaches that far, so 7 stays.
test.each([
  ['leaves in an hour', 1 / 24, '1', ['1']],
  ['leaves in two days', 2, '1', ['1', '3']],
  ['leaves next week', 6.5, '1', ['1', '3', '7']],
  ['leaves every day', 0.1, '2', ['1', '3', '7']]
])('a trip that %s gets no offer to stay pinned long after departure', (_, days, frequency, offered) => {
  const pins = ['1', '3', '7'].map(day => ({ day, price: day }))
  const start_time = String(Math.round(Date.now() / 1000 + days * 86_400))
  expect(pinsUntilDeparture(pins, { start_time, frequency }).map(({ day }) => day)).toEqual(offered)
})
