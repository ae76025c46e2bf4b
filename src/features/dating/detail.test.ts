/*
 * Checks which parts of a profile are locked and which lines it shows. One sample member serves
 * both modes, so the differences come from `university` alone.
 */
import { expect, test } from 'vitest'
import { basicLines, locksOf, wishLines, type DatingDetail } from './detail'

test.each<[string, Partial<DatingDetail>, boolean, string]>([
  ['everything is hidden', { switch_info: '1', switch_tel: '1', switch_phone: '1' }, false, 'data contacts photos video'],
  [
    'everything is hidden, but the viewer has unlocked or owns the profile',
    { switch_info: '1', switch_tel: '1', switch_phone: '1' },
    true,
    ''
  ],
  ['only the contact details are hidden', { switch_info: '2', switch_tel: '1', switch_phone: '2' }, false, 'contacts']
])('locked parts of a profile: %s', (_, switches, isOpen, locked) => {
  // Joins the names of the locked parts in the order in which `locksOf` returns them, so the
  // expected strings depend on that order.
  const locks = Object.entries(locksOf({ id: '1', ...switches }, isOpen))
  expect(locks.flatMap(([part, isLocked]) => (isLocked ? part : [])).join(' ')).toBe(locked)
})

/**
 * The empty `vehicle` must give no line. The zeros differ: `min_age` '0' is a valid lower end,
 * while `max_height` '0' means no range, so the height wish disappears.
 */
const member: DatingDetail = {
  id: '1',
  height: '170',
  marital_status_text: '大三',
  education_text: '物理',
  income: '8000',
  vehicle: '',
  min_age: '0',
  max_age: '30',
  min_height: '160',
  max_height: '0',
  require: '爱笑'
}
// Campus mode shows the same two stored texts as 年级 and 专业, and drops income and the age range.
test.each([
  ['0', ['身高 170cm', '婚姻状况 大三', '学历 物理', '薪资 8000/月'], ['年龄 0-30岁', '其他要求 爱笑']],
  ['1', ['身高 170cm', '年级 大三', '专业 物理'], ['其他要求 爱笑']]
])('the facts and wishes of a profile with university %s', (university, basics, wishes) => {
  const said = (lines: [string, string][]) => lines.map(line => line.join(' '))
  expect(said(basicLines({ ...member, university }))).toEqual(basics)
  expect(said(wishLines({ ...member, university }))).toEqual(wishes)
})
