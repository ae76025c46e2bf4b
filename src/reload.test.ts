/*
 * Opens the app's pages on canned answers, rebuilds them in the middle of a task and checks that
 * the task can go on. The stubbed `fetch` gives a page the same data before and after the rebuild,
 * so a difference on the screen comes from what the app has kept. Tests open a page, tap or type,
 * call `reload` and then compare. The helpers search the document anew on each call, because
 * elements found before a rebuild may no longer belong to the page on top.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { closeWithResult } from '@/composables/useResult'
import { pushPage, rebuildPages, topPage } from '@/platform/pages'
import { setStored } from '@/platform/storage'
import { runApp } from './testApp'

/** Phones end the app while the user is in another one, and open it again with the same pages. The user's input must still be there. */

const member = { name: '林小满', mobile: '13800000000' }
const records: Record<string, object> = {
  orderSubmit: {
    goodsname: '古城门票',
    goodsprice: '30.00',
    usestatus: 0,
    pftid: 3,
    UUtourist_info: 1,
    diyform: { list: { M1: { id: 'text', data: { title: '忌口' } } } }
  },
  deliveryOrderSubmit: {
    list: [{ sid: 2, storename: '面馆', redpacklist: { list: [{ id: 5, title: '满减红包', cut_money: '4.00' }] } }],
    thinfo: { thname: member.name, thmobile: member.mobile },
    statistics: { toatlprice: '30.00', use_own: 1 }
  },
  submitOrder: { roominfo: { name: '大床房', price: '100' }, member },
  editDemandPage: { cate: [] },
  editArtificerPage: { artificer: { id: 1, name: member.name, address: '旧地址', lat: 1, lng: 1 } },
  serviceDetail: {
    service: { title: '日常保洁', optionstatus: 1 },
    optionarray: ['一居室', '两居室'].map((name, id) => ({ id, name })),
    storeinfo: { name: '周大树' }
  },
  addressList: [{ id: 1, ...member, detailed_address: '文三路 478 号' }],
  getLabel: [{ id: 1, title: '不限' }],
  pageDetail: { info: { name: '老街照相馆' } },
  tableList: { clerkstatus: 1, list: [{ id: 1, name: 'A1', peoplenum: 4, mealfee: '2.00' }] }
}
vi.stubGlobal('fetch', async (url: string) => {
  // Without a match the default applies, so `action` is empty and the request gets the empty
  // record below, like an action that `records` doesn't list.
  const [, action = ''] = /do=(\w+)/.exec(url) ?? []
  return new Response(JSON.stringify({ errno: 0, message: '', data: records[action] ?? {} }))
})

const eventually = (check: () => void) => vi.waitFor(check)
const onScreen = <E extends HTMLElement>(selector: string) => [...document.querySelectorAll<E>(`.page:not(.covered) ${selector}`)]
/**
 * Fields that a user can't type in are left out. The numbers of fields in the table below count on
 * this.
 */
const fields = () => onScreen<HTMLInputElement>(':is(input, textarea):not([readonly], :disabled)')
const texts = () => fields().map(({ value }) => value)
async function tap(text: string) {
  // An inner element comes after its container in the document, so with `findLast` a button wins
  // over the cell around it.
  const button = () => onScreen(':is(button, .van-cell, [role=checkbox])').findLast(({ textContent }) => textContent.includes(text))
  // While there is no such button, `!` lets the call throw, and `vi.waitFor` tries again with a
  // new search.
  await eventually(() => button()!.click())
  await flushPromises()
}

/** What the phone does to the pages when it ends the app and opens it again. */
const reload = () => {
  rebuildPages()
  return flushPromises()
}

runApp()
// Needed before each test, since `testSetup.ts` empties the browser's storage each time.
beforeEach(() => setStored('checkStoreid', '2'))

const FOOD_ORDER = 'pages/subPages2/businessCenter/foodOrder/foodOrder?id=2'

// Each row has a name, a link, the buttons to tap first, the number of fields and, if there is
// one, the index of the field that must come back empty.
test.each([
  ['an order for tickets, but not the identity number', 'pages/subPages/submitOrder/submitOrder?goods_id=1', [], 7, 2],
  ['a food order', FOOD_ORDER, [], 3],
  ['a hotel booking', 'pagesA/hotelhomepage/hotelconfirmorder/hotelconfirmorder?id=1&roomtype=1', [], 3],
  ['a changed table and a new one', 'pagesA/TableManagement/TableManagement', ['编辑', '添加桌位'], 6],
  ['a dish with a half-typed size', 'pages/subPages2/management/addGoods/addGoods', ['规格', '添加规格'], 9],
  ['an activity with a half-typed option', 'pages/subPages2/coursegoods/establishDoods/establishDoods', ['规格设置', '添加规格'], 8],
  ['a resume with a half-typed entry', 'pages/subPages2/hirePlatform/addResume/addResume', ['添加经历'], 7],
  ['a report on a business', 'pages/subPages2/phoneBook/logistics/logistics?id=1', ['举报'], 3],
  ['a report on a home', 'pages/subPages/feedback/feedback', [], 2],
  ['a review of a rider', 'pagesA/Sendexpress/AgentEvaluate/AgentEvaluate?id=1', [], 1],
  ['a comment on a moment', 'pages/subPages2/blindDate/dynamics/detail?id=1', [], 1]
])('keeps %s', async (_, url, taps, count, secret = -1) => {
  pushPage(url)
  for (const text of taps) await tap(text)
  await eventually(() => expect(fields()).toHaveLength(count))
  // Each field gets its own text, such as 01 for the first and 31 for the fourth, so swapped
  // fields would show up.
  for (const [at, field] of fields().entries()) {
    field.value = `${at}1`
    field.dispatchEvent(new Event('input'))
    await flushPromises()
  }
  // The texts are read back from the page, because a form may have changed what was typed. Without
  // a secret field, -1 matches no index.
  const typed = texts().map((text, at) => (at === secret ? '' : text))
  await reload()
  await eventually(() => expect(texts()).toEqual(typed))
})

test('a red packet that is chosen after the reload is deducted', async () => {
  pushPage(FOOD_ORDER)
  await tap('红包优惠')
  await reload()
  await tap('满减红包')
  // The order costs 30.00 and the red packet takes off 4.00, which leaves 26.00.
  await eventually(() => expect(onScreen('.bottom-bar')[0]!.textContent).toContain('26.00'))
})

test.each(['postDemand/postDemand', 'serviceIn/serviceIn?id=1'])('%s gets the place that is chosen after the reload', async url => {
  pushPage(`pages/subPages2/homemaking/${url}`)
  pushPage('pages/subPages2/map/index')
  await reload()
  // The result is handed over by the rebuilt page on top, so it has to reach the rebuilt form
  // below it.
  closeWithResult(topPage()!, 'place', { address: '文三路 1 号', street: '文三路 1 号', title: '', lat: '30', lng: '120' })
  await eventually(() => expect(onScreen<HTMLTextAreaElement>('[data-field=address] textarea')[0]!.value).toBe('文三路 1 号'))
})

test('a service gets the address that is chosen after the reload, and the chosen variant', async () => {
  pushPage('pages/subPages2/homemaking/homemakingDetails/homemakingDetails?id=1')
  // The second variant is chosen, so a form that fell back to the first one would fail the test.
  for (const text of ['下单', '两居室', '上门地址']) await tap(text)
  await reload()
  await tap('文三路')
  await eventually(() => expect(onScreen('[aria-pressed=true]')[0]!.textContent).toContain('两居室'))
  expect(onScreen('.row').at(-1)!.textContent).toContain('文三路 478 号')
})
