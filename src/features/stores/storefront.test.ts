/*
 * Checks the pure functions that turn the server's description of a storefront into tabs, blocks,
 * a replacement link and menu links. No page is mounted: each case passes a small answer in and
 * compares the result. The tab cases build their input with `tab`, which works above its
 * definition because function declarations are hoisted.
 */
import { expect, test } from 'vitest'
import { storefrontPage, frontTabs, menuTarget, type FrontTab, type StorefrontAnswer } from './storefront'

test.each<[string, Record<string, FrontTab>, string[]]>([
  [
    'tabs are sorted by `sort`, equal values keep their order',
    { C0: tab('goods', '1'), C1: tab('comment', 3), C2: tab('trends', '3'), C3: tab('recruit', 2) },
    ['comment', 'news', 'recruit', 'goods']
  ],
  [
    'all empty content tabs are left out',
    { C0: tab('detail'), C1: tab('thumbs', 0, []), C2: tab('wxapp', 0, ''), C3: tab('attestation', 0, {}), C4: tab('goods') },
    ['goods']
  ],
  ['content tabs with content are shown', { C0: tab('detail', 0, '<p>a</p>'), C1: tab('thumbs', 0, { 0: 'a.png' }) }, ['text', 'album']],
  ['hidden tabs are left out', { C0: { ...tab('goods'), status: '0' }, C1: { ...tab('comment'), status: '0' } }, []],
  ['unknown tabs are left out', { C0: tab('toString'), C1: tab('later') }, []]
])('tabs of a storefront: %s', (_, tabs, panels) => {
  // List tabs such as `goods` stay although `tab` gives them empty data, because their content
  // loads later. `toString` checks that names inherited from `Object.prototype` don't count as
  // known tabs.
  expect(frontTabs(tabs).map(({ panel }) => panel)).toEqual(panels)
})

function tab(type: string, sort: string | number = 0, data: unknown = ''): FrontTab {
  return { type, sort: String(sort), data, status: '1', nickname: type }
}

// The first case has both flags set: `tonewpage` is tested first, so it wins over the hotel page.
// An empty array as `info` counts as no record.
test.each<[StorefrontAnswer, string | false]>([
  [{ tonewpage: '1', info: { hotelstatus: '1' } }, 'pagesA/HomePageCustomization/BusinessDetails/BusinessDetails?sid=7'],
  [{ tonewpage: '0', info: { hotelstatus: '1' } }, 'pagesA/hotelhomepage/Hoteldetails/Hoteldetails?hotelid=7'],
  [{ info: [] }, false],
  [{}, false]
])('the page that replaces the storefront for %j', (answer, link) => {
  expect(storefrontPage(answer, '7').instead).toBe(link)
})

test('a storefront shows only known blocks, and offers a red packet only if there is one', () => {
  // The highest number differs by block: `groupon_goods5` matches the pattern, while
  // `coupon_goods5` is dropped because coupons end at 4.
  const ids = ['merchant_information4', 'options3', 'search', 'options4', 'groupon_goods5', 'coupon_goods5', 'user_info', 'merchant_menu']
  const page = (redpackInfo: object) => storefrontPage({ item: ids.map(id => ({ id })), info: { redpackInfo } as never }, '7')
  expect(page([]).blocks.map(({ id }) => id)).toEqual(['merchant_information4', 'options4', 'groupon_goods5', 'merchant_menu'])
  expect(page([]).offer).toBeUndefined()
  expect(page({ redid: 'r1' }).offer).toEqual({ redid: 'r1' })
})

// The empty name stands for any unknown function, which falls back to `linkurl`.
test.each([
  ['shoppingmall', 'pages/subPages2/businessCenter/foodList/foodList?id=7&storeid=7'],
  ['check', 'pages/subPages2/newBuyOrder/buyOrder?sid=7&mid=3'],
  ['storevip', 'pagesA/merchantcustomization/MerchantMember/MerchantMember?sid=7'],
  ['', 'pages/own']
])('the link of the storefront button "%s"', (systemfunctions, link) => {
  expect(menuTarget({ systemfunctions, linkurl: 'pages/own' }, '7', '3')).toBe(link)
})
