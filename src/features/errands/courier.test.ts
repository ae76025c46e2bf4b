/*
 * Tests pickup times and price quotes at fixed moments, so that the real clock has no influence.
 * The first table checks which slots are offered and which times are sent at one moment. The
 * second takes the times at one moment and orders them at a later one, as with a form left open.
 * The last test flattens a raw quote into a list of offers.
 */
import { expect, test } from 'vitest'
import { momentOf } from '@/app/time'
import { channelsOf, isStillOffered, pickupSlots, pickupTimes, type PickupDay } from './courier'

const AFTERNOON = '13:30-17:30'
const MORNING = '08:00-12:00'

// A slot is free up to and including its end: at 12:00:00 the morning is still offered, at
// 12:00:01 the afternoon takes its place. Dates must roll over months and years: two days after 30
// December is 2027-1-1, without leading zeros.
test.each<[now: string, PickupDay, slot: string, offered: string, start: string | number, end: string | number]>([
  ['2026-03-01T09:00', '立即取件', '3小时以内', '3小时以内', '0', '0'],
  ['2026-03-01T12:00', '今天', MORNING, '08:00-12:00 13:30-17:30', '2026-3-1 08:00:00', '2026-3-1 12:00:00'],
  // The picker may still show a slot that is over.
  ['2026-03-01T12:00:01', '今天', MORNING, '13:30-17:30', '2026-3-1 13:30:00', '2026-3-1 17:30:00'],
  ['2026-03-01T17:30', '今天', MORNING, '13:30-17:30', '2026-3-1 13:30:00', '2026-3-1 17:30:00'],
  ['2026-01-31T23:40', '明天', AFTERNOON, '08:00-12:00 13:30-17:30', '2026-2-1 13:30:00', '2026-2-1 17:30:00'],
  ['2026-12-30T00:10', '后天', MORNING, '08:00-12:00 13:30-17:30', '2027-1-1 08:00:00', '2027-1-1 12:00:00']
])('at %s, a pickup “%s” gets the next free time slot', (time, day, slot, offered, reservastarttime, reservaendtime) => {
  const now = momentOf(time)
  expect(pickupSlots(day, now).join(' ')).toBe(offered)
  expect(pickupTimes(day, slot, now)).toEqual({ reservastarttime, reservaendtime })
})

// What counts is the date that was sent, not the word for the day. “明天” chosen on 1 March gives
// 2026-3-2, which on 2 March matches a slot of “今天”. An immediate pickup has 0 for both times, so
// it stays valid on later days.
test.each<[PickupDay, slot: string, chosen: string, sent: string, boolean]>([
  ['立即取件', '3小时以内', '2026-03-01T09:00', '2026-03-03T09:00', true],
  ['今天', MORNING, '2026-03-01T09:00', '2026-03-01T11:59', true],
  ['今天', MORNING, '2026-03-01T09:00', '2026-03-01T12:01', false],
  ['今天', AFTERNOON, '2026-03-01T17:00', '2026-03-01T17:30', true],
  ['今天', AFTERNOON, '2026-03-01T17:00', '2026-03-01T17:31', false],
  ['今天', AFTERNOON, '2026-03-01T09:00', '2026-03-02T00:01', false],
  ['明天', MORNING, '2026-03-01T09:00', '2026-03-02T09:00', true]
])('the pickup %s %s, chosen at %s, can still be ordered at %s: %s', (day, slot, chosen, sent, can) => {
  const times = pickupTimes(day, slot, momentOf(chosen))
  expect(isStillOffered(times, momentOf(sent))).toBe(can)
})

test('a quote lists the courier services of all groups in their order', () => {
  const channel = { channelName: '标快', deliveryBusiness: 3, preOrderFee: 12.5 }
  // The groups come as an object with number keys, an empty string and an array. All three must be
  // readable, and the empty one adds no offer.
  const data = [
    { 0: { ...channel, deliveryType: 'STO-INT' } },
    '',
    [
      { ...channel, deliveryType: 'SF' },
      { ...channel, deliveryType: 'NEW' }
    ]
  ]
  const offers = channelsOf({ apidataid: '7', getorderinfo: { data: data as never } })
  // A carrier may have a name and a logo, or a logo alone. An unknown `deliveryType` has neither
  // but is still offered.
  expect(offers.map(({ apidataid, carrier, logo, preOrderFee }) => [apidataid, carrier, logo, preOrderFee])).toEqual([
    ['7', '申通', 'expressdelivery/STO.png', '12.50'],
    ['7', undefined, 'expressdelivery/SUF.png', '12.50'],
    ['7', undefined, undefined, '12.50']
  ])
  expect(channelsOf({ apidataid: '7' })).toEqual([])
})
