/*
 * Checks what lists and card pages derive from raw records, where flags and counters arrive as
 * strings and fields may be absent. Much depends on telling "0" from a missing value.
 */
import { expect, test } from 'vitest'
import { publicDetails, cardTabs, cardTexts, toggledCard } from './cards'

// Only the named fields are compared. `showtel` counts as a phone only without a `laud` counter,
// so a card with `laud` "0" has one phone, while the same item without `laud` has two.
test.each([
  ['a collected business', { collectNum: '3', total_collect: '9', mobile: '1', showtel: '1' }, { collected: '3', phones: 1 }],
  ['a business that nobody has collected', { collectNum: '0', total_collect: '9' }, { collected: '0', phones: 0 }],
  ['a card that nobody has liked', { laud: '0', show_mobile: '1', mobile: '1', showtel: '1' }, { phones: 1 }],
  ['a business card', { laud: '5', total_collect: '9', show_mobile: '1', mobile: '1', showtel: '1' }, { collected: '9', phones: 1 }],
  ['both ways to a phone', { show_mobile: '1', mobile: '1', showtel: '1' }, { collected: 0, phones: 2 }],
  ['a hidden number', { mobile: '1', showtel: '2', show_mobile: '0' }, { phones: 0 }],
  ['nobody to write to', { mid: '0' }, { hasChat: false }],
  ['no owner given', {}, { hasChat: false }],
  ['company before address', { company: '湖畔置业', address: '文三路', distance: '1km' }, { place: '湖畔置业 | 1km' }],
  ['an address with its distance', { address: '文三路', distance: '1km' }, { place: '文三路 1km' }]
])('the texts of a list item: %s', (_, item, texts) => expect(cardTexts({ id: '1', ...item })).toMatchObject(texts))

// The line of business has no switch and is always public. The address stays hidden in the first
// case because a missing `show_addr` counts as off.
test('a card shows only the details that its owner has made public', () => {
  const card = { id: '1', mobile: '13800000000', wechat: 'xm', address: '文三路', one_class_title: '餐饮' }
  const labels = (more: object) => publicDetails({ ...card, ...more }).map(({ label }) => label)
  expect(labels({ show_mobile: '0', show_wechat: '0' })).toEqual(['主营行业'])
  expect(labels({ show_mobile: '1', show_wechat: '1', show_addr: '1' })).toEqual(['主营行业', '地址', '手机号', '微信号'])
})

// Posts come before stores, whatever the order of the flags.
test.each([
  [{ showpocket: '0', showstore: '0' }, []],
  [{ showpocket: '0', showstore: '1' }, ['shop']],
  [{ showpocket: '1', showstore: '1' }, ['post', 'shop']]
])('a card with %o has the right tabs', (flags, tabs) => expect(cardTabs({ id: '1', ...flags }).map(({ value }) => value)).toEqual(tabs))

// The second call takes the result of the first, so numeric flags and counts must work as well as
// strings: "9" becomes 10, then 9 again.
test('a like raises the count by one, and a second tap removes the like', () => {
  const liked = toggledCard({ id: '1', laud: '9', is_laud: '0' }, 'laud')
  expect(liked).toMatchObject({ laud: 10, is_laud: 1 })
  expect(toggledCard(liked, 'laud')).toMatchObject({ laud: 9, is_laud: 0 })
})
