/*
 * Checks how the stall market words its buy button, splits entries into pages and builds cards for
 * its hot lists.
 */
import { expect, test } from 'vitest'
import { normalizeGoods, type GoodsRecord } from '@/features/goods/goodsDetail'
import { hotCard, splitIntoPages, stallButton } from './market'

/**
 * Paid goods on sale with 5 left. Each button case overrides only the fields that matter to it.
 */
const selling = { price: '18.00', status: '2', sales_status: '2', stk: '5' }

// The boolean is the `notice` argument. Free goods change only the text 立即抢购 to 我想参与, so the free
// goods with status 4 still read 已下架.
test.each<[string, Partial<GoodsRecord>, boolean?]>([
  ['立即抢购', {}],
  ['同意并且购买', {}, true],
  ['我想参与', { price: '0.00' }],
  ['已下架', { price: '0', status: '4' }],
  ['已售罄', { stk: '0' }],
  ['已结束', { sales_status: '3' }],
  ['今日已售罄', { sales_status: '4' }],
  ['未开始', { status: '1', sales_status: '1' }],
  ['提醒我', { type: '1', status: '1', sales_status: '1', is_follow: '0' }],
  ['已关注', { type: '1', status: '1', sales_status: '1', is_follow: '1' }]
])('the button shows "%s" for %j', (text, more, notice = false) => {
  expect(stallButton(normalizeGoods({ id: '1', type: '2', ...selling, ...more }), notice).text).toBe(text)
})

// 12 / 10 is rounded up to 2 pages. An empty list gives no page at all, not one empty page.
test('splits twelve entries into pages of ten and two', () => {
  expect(splitIntoPages(Array.from({ length: 12 })).map(({ length }) => length)).toEqual([10, 2])
  expect(splitIntoPages([])).toEqual([])
})

test('a hot entry finds its picture, title and note in articles, activities and posts', () => {
  // `display_img` wins over `logo`, so the picture is `a`.
  expect(hotCard({ id: '1', display_img: 'a', logo: 'b', title: '文章', author: '小满' })).toEqual({
    id: '1',
    picture: 'a',
    title: '文章',
    note: '小满'
  })
  expect(hotCard({ id: '2', logo: 'b', goods_name: '骑行', address: '湖边' })).toEqual({
    id: '2',
    picture: 'b',
    title: '骑行',
    note: '湖边'
  })
  // The `address` of a post is a record, not a text.
  expect(hotCard({ id: '3', avatar: 'c', share_title: '求助', address: { id: '1' }, content: '找猫' }).note).toBe('找猫')
  // The content already serves as the title, so it is not repeated as the note.
  expect(hotCard({ id: '4', content: '找猫' })).toMatchObject({ title: '找猫', note: undefined })
})
