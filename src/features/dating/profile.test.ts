/*
 * Follows a dating profile from the stored record through the form's checks and back to what the
 * server receives. Cases spread a small change over one shared valid profile, so the expected
 * result depends on that change. Birthdays and regions are converted in both directions, to show
 * that nothing shifts or lingers.
 */
import { expect, test } from 'vitest'
import {
  birthSeconds,
  birthText,
  emptyProfile,
  profileFault,
  regionFields,
  regionOf,
  sentProfile,
  storedProfile,
  type DatingProfile
} from './profile'

/**
 * Passes all checks of `profileFault` while `mustAgree` is false, so a row below fails only
 * through what it changes.
 */
const filled: DatingProfile = {
  ...emptyProfile(),
  current_province: '330000',
  realname: '小满',
  cover: 'a.png',
  birth: '1',
  height: '165',
  weight: '50',
  nation: '汉',
  work: '面包师',
  address: '文三路',
  income: '8000',
  phone: '13800000000'
}

// Only the first fault in form order is returned: with cover and income both missing, the cover is
// named, and the agreement comes before the contact details.
test.each<[string, Partial<DatingProfile>, boolean, string | undefined]>([
  ['nothing filled in', emptyProfile(), true, '请填写目前所在地址'],
  ['no name', { realname: '' }, true, '请输入姓名'],
  ['a required field is missing', { cover: '', income: '' }, true, '请上传封面图'],
  ['terms not accepted, and no contact details', { phone: '' }, true, '请阅读并同意协议'],
  ['no contact details', { phone: '' }, false, '联系方式至少要填写一种'],
  ['a single contact is enough', { phone: '', qq_number: '1' }, false, undefined],
  ['an invalid phone number', { phone: '123' }, false, '电话号码格式不正确'],
  ['the lowest age is above the highest', { min_age: '40', max_age: '30' }, false, '最大年龄不能小于最小年龄']
])('%s', (_, change, mustAgree, fault) => expect(profileFault({ ...filled, ...change }, {}, mustAgree)?.text).toBe(fault))

test('saving a profile keeps all fields that the user left alone', () => {
  const info = {
    ...filled,
    id: '7',
    mid: '1',
    photo: { 0: 'a', 2: 'b' },
    tags: '' as const,
    min_age: '0',
    max_age: '35',
    weight: null,
    credit: 'x'
  }
  const profile = storedProfile({ info })!
  // The null `weight` falls back to the empty default, a `min_age` of 0 means no limit, and the
  // gap in `photo` closes. `toEqual` treats undefined keys as absent.
  expect(sentProfile({ ...profile, work: '店主' }, {})).toEqual({
    ...filled,
    shownAvatar: undefined,
    located: undefined,
    weight: '',
    id: '7',
    mid: '1',
    photo: ['a', 'b'],
    min_age: '',
    max_age: '35',
    credit: 'x',
    work: '店主'
  })
  // An empty list stands for no stored profile.
  expect(storedProfile({ info: [] })).toBeUndefined()
})

test.each([
  ['sends no separate name and avatar for members', '5', '', '', ''],
  ['sends them when a matchmaker adds a profile', undefined, '1', 'face', 'name'],
  ['sends them for profiles without a member', '0', '', 'face', 'name']
])('%s', (_, mid, dotype, falseavatar, falsename) =>
  expect(sentProfile({ ...filled, mid, falseavatar: 'face', falsename: 'name' }, {}, dotype)).toMatchObject({ falseavatar, falsename })
)

test("labels are sent in the server's order, and purposes only in campus mode", () => {
  const lists = { label: [{ id: '1' }, { id: '2' }, { id: '3' }], live: [{ id: '4' }, { id: '5' }] }
  const profile = { ...filled, label_id: ['3', '1'], tags: ['5'] }
  // The order comes from `lists.label`, so 3, 1 turns into 1, 3.
  expect(sentProfile(profile, lists)).toMatchObject({ label_id: ['1', '3'], tags: [] })
  expect(sentProfile(profile, { ...lists, university: '1' }).tags).toEqual(['5'])
})

test.each(['1962-02-28', '1995-12-31', '2000-03-01'])(
  'the birthday %s is stored as midnight in the city and read back as the same day',
  day => {
    const seconds = birthSeconds(day) as number
    // For 1962 this is negative, and must still be read back as a date.
    expect(seconds).toBe(Date.parse(`${day}T00:00:00+08:00`) / 1000)
    expect(birthText(String(seconds))).toBe(day)
  }
)

test('choosing a region without a district clears the former district', () => {
  // The absent third level becomes an empty string, which `regionOf` then leaves out.
  const fields = regionFields('hometown', [{ id: '33' }, { id: '3301' }])
  expect(fields).toEqual({ hometown_province: '33', hometown_city: '3301', hometown_area: '' })
  expect(regionOf({ ...filled, ...fields }, 'hometown')).toEqual([{ id: '33' }, { id: '3301' }])
})
