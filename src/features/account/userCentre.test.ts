/*
 * Checks the pure functions that prepare the user centre: order counts, tool links, the record
 * shown to guests and the link to an external balance page.
 */
import { expect, test } from 'vitest'
import { guestRecord, isGuest, orderCells, outsideBalance, toolLink } from './userCentre'

test('each order status shows its own count, and a count of 0 is hidden', () => {
  // The counts 2 and 7 differ, so a mix-up shows: `ordernum4` belongs to the third cell, not the
  // fourth.
  const cells = orderCells({ ordernum1: '2', ordernum2: '0', ordernum3: '0', ordernum4: '7', changeflag: '0' })
  expect(cells.map(({ text, link, badge }) => [text, link.split('type=')[1], badge])).toEqual([
    ['待付款', '0', '2'],
    ['待使用', '1', undefined],
    ['待收货', '4', '7'],
    ['待评价', '2', undefined],
    ['退款/售后', undefined, undefined]
  ])
  expect(orderCells({ changeflag: '1' })[1]!.text).toBe('待发货')
})

// A title is added only for two pages, with `?` or `&` depending on the link, and encoded so that
// `A&B` stays one value. `kefuflag` 1 or 2 overrides the link.
test.each([
  [{ link: 'pages/subPages/coupon/coupon', title: '我的券' }, `pages/subPages/coupon/coupon?title=${encodeURIComponent('我的券')}`],
  [{ link: 'pages/subPages/redpacket/myredpacket?type=1', title: 'A&B' }, 'pages/subPages/redpacket/myredpacket?type=1&title=A%26B'],
  [{ link: 'pages/mainPages/userset/userset', title: '设置' }, 'pages/mainPages/userset/userset'],
  [{ link: 'anything', title: '客服', kefuflag: '1' }, 'pages/subPages/customer/customer'],
  [{ link: 'anything', title: '客服', kefuflag: '2' }, '']
])('the tool %j leads to %s', (tool, link) => expect(toolLink({ icon: '', ...tool })).toBe(link))

test('a guest sees the tools, but no data of the previous member', () => {
  const member = {
    mid: '7',
    nickname: '林小满',
    mobile: '13800000000',
    credit2: '9.00',
    ordernum1: '3',
    signstatus: '1',
    halfcardflag: '1',
    user_set: []
  }
  expect(isGuest(member)).toBe(false)
  expect(isGuest({ mid: '', nickname: '', avatar: '' })).toBe(true)
  // Only listed settings are copied, so a new member field stays hidden from guests unless it is
  // added there.
  const seen = guestRecord(member)
  expect(seen).toMatchObject({ credit2: '--', halfcardflag: '0', user_set: [] })
  expect(Object.values(seen)).not.toContain('林小满')
  expect(seen).not.toHaveProperty('ordernum1')
})

test('the external balance page receives the link back in its query', () => {
  // Undoes the encoding of `urlsrc`. The operator's address already has a query, so `backurl`
  // follows with `&`.
  const address = decodeURIComponent(outsideBalance('https://pay.example.com/?shop=1', { aid: '3' }).split('urlsrc=')[1]!)
  expect(address).toBe('https://pay.example.com/?shop=1&backurl=pages/mainPages/userCenter/userCenter?i=&aid=3')
})
