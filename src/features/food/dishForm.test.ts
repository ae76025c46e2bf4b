/*
 * Takes stored settings through the editor's round trip: `dishForm` turns them into form values,
 * typed overrides go on top, and `dishFields` merges the result back over the stored dish. The
 * expectations show which values survive, which are derived again and which are dropped. Category
 * choice and required fields are checked too.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { categoriesOf, dishFault, dishFields, dishForm, type DishSettings } from './dishForm'

/**
 * Both categories have the same name, so only the id tells them apart. The dish below uses the
 * second, which exposes a wrong fallback to the first.
 */
const catelist = [
  { id: '3', name: '面' },
  { id: '4', name: '面' }
]
const goods = {
  id: '9',
  name: '片儿川',
  cateid: '4',
  price: '18.00',
  status: '4',
  mbrredrate: '5',
  optionstatus: '2',
  detail: '请输入内容',
  sort: '7'
}
/**
 * Overrides change the form but not `settings`, because `dishFields` compares the form's variants
 * with the stored ones.
 */
const fieldsOf = (settings: DishSettings, typed: object = {}) => dishFields({ ...dishForm(settings), ...typed }, settings, '2')

test('saving a dish keeps unknown fields and all values that the merchant left alone', () => {
  expect(fieldsOf({ goods, catelist })).toEqual({
    id: '9',
    sort: '7',
    name: '片儿川',
    cateid: '4',
    price: '18.00',
    oldprice: '',
    deliveryprice: '',
    detail: '',
    storeid: '2',
    thumb: '',
    thumbs: [],
    optionArray: Base64.encode('[]'),
    // This form can't edit extras, so they stay.
    optionstatus: 2,
    status: '4'
  })
  // `mbrredrate` is sent only while `storeredflag` is on, hence its absence from the fields above.
  expect(fieldsOf({ goods, storeredflag: '1' })).toMatchObject({ mbrredrate: '5' })
})

test('a dish with extras and variants keeps its extras, until the merchant changes the variants', () => {
  const sort = { name: '大份', price: '20', oldprice: '22', daystock: '9', allstock: '9' }
  const settings = { goods: { ...goods, optionArray: [sort] }, catelist }
  expect(fieldsOf(settings, { price: '19' }).optionstatus).toBe(2)
  // The renamed variant differs from the stored one, so 2 gives way to 1, the value for a dish
  // with variants.
  expect(fieldsOf(settings, { sorts: [{ ...sort, name: '大碗' }] }).optionstatus).toBe(1)
})

test('a new dish starts in the first category, and a stored dish keeps a category that was removed', () => {
  // An empty list has no status, which counts as offered and gives "2".
  expect(fieldsOf({ goods: [], catelist })).toMatchObject({ cateid: '3', status: '2', optionstatus: 0 })
  const lost = { goods: { ...goods, cateid: '8' }, catelist }
  expect(categoriesOf(lost).at(-1)).toEqual({ id: '8', title: '8' })
  expect(fieldsOf(lost).cateid).toBe('8')
})

// Each row fills in one more field, so the next check in order fails. A price of "0" counts as
// filled in.
test.each([
  [{}, '商品名称不能为空'],
  [{ name: '面' }, '商品分类不能为空'],
  [{ name: '面', cateid: '3' }, '商品价格不能为空'],
  [{ name: '面', cateid: '3', price: '0' }, '商品市场价不能为空'],
  [{ name: '面', cateid: '3', price: '0', oldprice: '0' }, '配送价格不能为空'],
  [{ name: '面', cateid: '3', price: '0', oldprice: '0', deliveryprice: '0' }, undefined]
])('a dish with %j shows the error %s', (typed, fault) => expect(dishFault({ ...dishForm(), ...typed })?.text).toBe(fault))
