/*
 * Takes a stored coupon through the form and back into request fields, for both kinds of validity,
 * to check which values survive and which are left out.
 */
import { expect, test } from 'vitest'
import { couponFields, couponForm } from './coupon'

/**
 * In milliseconds. The stored coupon holds the same moment in seconds.
 */
const start = Date.parse('2026-03-09T09:05:09+08:00')
const goods = {
  title: '早餐券',
  time_type: '1',
  starttime: String(start / 1000),
  endtime: '0',
  deadline: '30',
  mbrredrate: '5',
  logo: 'images/a.png',
  adv: ['/1.png', '/2.png'],
  status: '1',
  cateid: '7'
}

test('a stored coupon is sent back unchanged, with times in milliseconds', () => {
  const form = couponForm({ goods })
  expect(form.starttime).toBe('2026-03-09 09:05:09')
  const sent = couponFields(form, { goods }, '2', '507')
  expect(sent).toMatchObject({
    id: '507',
    starttime: start,
    endtime: '',
    logo: 'images/a.png',
    adv: ['/1.png', '/2.png'],
    status: 1,
    cateid: '7'
  })
  // Fixed dates exclude `deadline`, and without `storeredflag` in the settings `mbrredrate` stays
  // out, though both are stored.
  expect(sent).not.toHaveProperty('deadline')
  expect(sent).not.toHaveProperty('mbrredrate')
})

test('a coupon valid for some days sends no dates, but keeps them for a later change', () => {
  const settings = { goods: { ...goods, time_type: '2' }, storeredflag: '1' }
  const form = couponForm(settings)
  const sent = couponFields(form, settings, '2')
  expect(sent).toMatchObject({ id: 0, deadline: '30', mbrredrate: '5' })
  expect(sent).not.toHaveProperty('starttime')
  // The form still holds the start time that wasn't sent, so going back to fixed dates gives the
  // same moment.
  expect(couponFields({ ...form, time_type: '1' }, settings, '2').starttime).toBe(start)
})
