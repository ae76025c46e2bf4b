/*
 * Checks how phone book entries are masked, validated, loaded into the form and prepared for
 * sending. The masking and report tests stand alone, while the tests of the entry form share
 * `tree` and `filled`. `filled` passes the form check as it is, so a row only overrides the fields
 * it is about, in a copy.
 */
import { expect, test } from 'vitest'
import type { Category } from '@/components/form/choices'
import { blankForm, formFault, sentListing, initialForm, type ListingForm } from './listingForm'
import { categoriesOf, maskedListing, requestFault } from './listings'

// The mask works by position and stops after the 11th character. The 12-digit landline keeps its
// first five digits and the 9th to 11th, so 057187001234 becomes 05718****123 and the last digit
// is dropped too.
test.each([
  ['a mobile number and a long account', { mobile: '13805711019', wechat_number: 'zhang_suo19' }, ['138****1019', 'zha****uo19']],
  ['a landline and a short account', { mobile: '057187001234', wechat_number: 'abcde' }, ['05718****123', 'abc****']],
  ['a short number', { mobile: '8700123', wechat_number: '' }, ['87001****', '']],
  ['an empty number', { mobile: '' }, ['', undefined]],
  ['contact details that were paid for', { showtel: '1', mobile: '13805711019', wechat_number: 'zhang' }, ['13805711019', 'zhang']]
])('hides contact details that were not paid for: %s', (_, listing, [mobile, wechat_number]) => {
  // A row's own `showtel` comes after the default and replaces it.
  expect(maskedListing({ showtel: '2', ...listing })).toMatchObject({ mobile, ...(wechat_number !== undefined && { wechat_number }) })
})

test('a report shows the first error of its form', () => {
  const full = { name: '林', mobile: '0571-8700123', desc: '电话不对' }
  // Name and description are both missing. The name wins because it is checked first, and a lone
  // space counts as empty after trimming.
  expect(requestFault('claim', { ...full, name: ' ', desc: '' })?.text).toBe('认领人姓名不能为空')
  expect(requestFault('correct', { ...full, mobile: '' })?.text).toBe('纠错人联系方式不能为空')
  expect(requestFault('report', { ...full, desc: '' })?.text).toBe('举报说明不能为空')
  // 12 passes the check for a missing number and fails the one for numbers that can be called.
  expect(requestFault('claim', { ...full, mobile: '12' })?.field).toBe('mobile')
  expect(requestFault('report', full)).toBeUndefined()
})

const uploaded = (name: string) => ({ img: `https://city/${name}`, image: `images/${name}` })
/**
 * The second level is keyed by index instead of being an array, and `categoriesOf` passes it on in
 * that shape.
 */
const tree: Category[] = categoriesOf({ parents: [{ id: '2', name: '便民' }], childrens: { 2: { 0: { id: '21', name: '送水' } } } })
const filled: ListingForm = {
  ...blankForm(),
  name: '清泉送水',
  region: [{ id: '33' }, { id: '3301' }, { id: '330102' }],
  address: '秋涛路',
  lat: '30.2',
  lng: '120.1',
  category: ['21'],
  desc: '送水',
  mobile: '057187001234',
  logo: [uploaded('logo')],
  thumbs: [uploaded('a'), uploaded('b')],
  meralid: '1'
}

// The third column is the expected error, or undefined if the entry is complete. The row without
// `lat` still has its address text, so the text alone isn't enough.
test.each<[string, Partial<ListingForm>, string | undefined]>([
  ['all fields', {}, undefined],
  ['an address that was never on the map', { lat: '' }, '请完善资料：详细地址'],
  ['no category', { category: [] }, '请完善资料：所属行业'],
  ['a category that is not offered here', { category: ['99'] }, '请完善资料：所属行业'],
  ['no gallery', { thumbs: [] }, '请完善资料：店铺相册'],
  ['no contact details', { mobile: '' }, '请至少完善一项联系方式'],
  ['only a QR code as contact', { mobile: '', qrcode: [uploaded('code')] }, undefined]
])('a phone book entry with %s shows the error %s', (_, change, fault) =>
  expect(formFault({ ...filled, ...change }, tree, true, true)?.text).toBe(fault)
)

test("a saved entry sends both category levels, the logo's path and the gallery's URLs, and keeps unknown fields", () => {
  // The form holds only category 21, so its parent 2 has to come from `tree`. `pv` plays the field
  // that the form doesn't know.
  const sent = sentListing(filled, tree, { pv: '7' } as object, { pageid: '', storeid: '' })
  expect(sent).toMatchObject({
    one_class: '2',
    two_class: '21',
    logo: 'images/logo',
    logos: 'https://city/logo',
    distid: '330102',
    pv: '7'
  })
  expect(sent.thumbs).toEqual(['https://city/a', 'https://city/b'])
  // `toMatchObject` ignores extra fields, so the absence of `region` needs its own check.
  expect(sent).not.toHaveProperty('region')
})

test('an entry keeps its region, and its package if that is still on offer', () => {
  const info = {
    provinceid: '1',
    areaid: '2',
    distid: '3',
    meallist: [
      { id: '1', name: '月' },
      { id: '2', name: '年' }
    ]
  }
  expect(initialForm(info, { name: '店', meralid: '2', pro_code: '7', city_code: '8', area_code: '9' })).toMatchObject({
    meralid: '2',
    region: [{ id: '7' }, { id: '8' }, { id: '9' }]
  })
  // Some cities have no districts.
  expect(initialForm(info, { pro_code: '7', city_code: '8', area_code: '0' }).region).toEqual([{ id: '7' }, { id: '8' }])
  // Package 5 isn't in `meallist`, so the first one is chosen. Without codes of its own, the entry
  // gets the region of `info`.
  expect(initialForm(info, { meralid: '5' })).toMatchObject({ meralid: '1', region: [{ id: '1' }, { id: '2' }, { id: '3' }] })
})
