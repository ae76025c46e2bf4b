/*
 * Checks the pure functions behind the tabbed list: which kind of items a tab holds, which fields
 * its request sends and which categories appear above it. Each table row gives the block's id and
 * the tab's settings, because the same settings mean different things under "options", "options2"
 * and "options5".
 */
import { expect, test } from 'vitest'
import { categoriesOf, kindOf, tabRequest, type ControlType, type ListTab } from './tabs'

/**
 * The default action is in none of the special cases, so a row depends only on the fields it sets.
 */
const tab = (fields: Partial<ListTab>): ListTab => ({ request_link: 'p=any&do=list', ...fields })

// "options" and "options5" take the tab's `type` first, then `goods_type`, then the block's.
// "options2" looks up the action and ignores the tab's `type`: the fifth row says "store" and
// still gives "house2". The last action isn't in the table, so the block's "nkfightgroup" is used
// and renamed to "fight".
test.each<[string, ControlType, Partial<ListTab>, string | undefined, string]>([
  ['its type', 'options', { type: 'store', goods_type: 'rush' }, undefined, 'store'],
  ['its plugin', 'options5', { goods_type: 'vehicle' }, undefined, 'vehicle'],
  ['its house type, for new houses', 'options5', { goods_type: 'house', house_type: '1' }, undefined, 'house'],
  ['its house type, for rentals', 'options5', { goods_type: 'house', house_type: '3' }, undefined, 'house3'],
  ['its action', 'options2', { request_link: 'p=house&do=oldHouseList', type: 'store' }, 'house', 'house2'],
  ['the kind that is set for the block', 'options2', { request_link: 'p=nkfightgroup&do=homeList' }, 'nkfightgroup', 'fight']
])("the kind of a tab's items comes from %s", (_, control, fields, goods_type, kind) => {
  expect(kindOf(control, tab(fields), { goods_type })).toBe(kind)
})

// For rides, status 99 gives 0 and 0, while 2 gives type 1 and 3 gives type 2, each with the
// status as `transport_type`. Under "options2" the first category present wins: the tapped one,
// then the tab's, then the page's. A tapped "0" counts as present, so it beats 8 and 5.
test.each<[string, ControlType, Partial<ListTab>, object, object]>([
  ['all rides', 'options5', { goods_type: 'vehicle', status: '99' }, {}, { type: 0, transport_type: 0 }],
  ['rides that look for people', 'options5', { goods_type: 'vehicle', status: '2' }, {}, { type: 1, transport_type: 2 }],
  ['rides that carry goods', 'options5', { goods_type: 'vehicle', status: '3' }, {}, { type: 2, transport_type: 3 }],
  ['posts', 'options', { type: 'pocket' }, {}, { homeflag: 1 }],
  ['one section of the posts', 'options', { type: 'pocket' }, { part: '7' }, { homeflag: 1, id: '7' }],
  ['providers', 'options', { goods_type: 'housekeep', service_type: '2' }, {}, { status: '2' }],
  ['articles of a category', 'options5', { goods_type: 'headline', classs: '4' }, {}, { cate_id: '4', one_id: '', two_id: '' }],
  ['approved providers only', 'options2', { request_link: 'p=housekeep&do=getServicelist', status: '3' }, {}, { status: 1, sort: '' }],
  ['yellow pages without a status', 'options2', { request_link: 'p=yellowpage&do=homeList', status: '3' }, {}, { sort: '', cate_id: '0' }],
  [
    'the category that the page was opened with',
    'options2',
    { orders: '2' },
    { preset: '5' },
    { status: undefined, sort: '2', cate_id: '5' }
  ],
  [
    'its own category rather than that of the page',
    'options2',
    { classs: '8' },
    { preset: '5' },
    { status: undefined, sort: '', cate_id: '8' }
  ],
  [
    'the tapped category rather than both',
    'options2',
    { classs: '8' },
    { preset: '5', category: '0' },
    { status: undefined, sort: '', cate_id: '0' }
  ]
])('a tab requests %s', (_, control, fields, choice, sent) => {
  // `toEqual` treats a key with the value undefined like a missing one, so `status: undefined` in
  // a row also matches a request without a status. `is_total` is added to every request.
  expect(tabRequest(control, { tab: tab(fields), ...choice }).fields).toEqual({ is_total: '1', ...sent })
})

test('the categories are shown only if the block enables them', () => {
  // The category has only a title, which must also come back as its `name`.
  const class_list = [{ id: '1', title: '火锅' }]
  expect(categoriesOf('options2', undefined, { class_list, categoryloading: '' })).toEqual([{ id: '1', title: '火锅', name: '火锅' }])
  expect(categoriesOf('options2', undefined, { class_list, categoryloading: '1' })).toEqual([])
  // A block without the setting shows no categories, just like one that turns them off.
  expect(categoriesOf('options2', undefined, { class_list })).toEqual([])
  // Outside "options2" the categories come from the tab's `catelist`, not from the block.
  expect(categoriesOf('options', tab({ catelist: { class_list } }), { categoryloading: '0' })).toHaveLength(1)
})
