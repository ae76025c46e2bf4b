/*
 * Drives booking, payment, completion, refunds, provider opening and posters of the homemaking
 * feature through requests, as several different members. An order starts as a booking that
 * returns an order id, `pay` exchanges that id for a payment number and completes the payment, and
 * `orders` then shows the result to the customer (type 1) or the provider (type 2). The tests take
 * the first entry of such a list as the order just made, and let time pass with `wait`.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()
const [xiaoman, handyman, mum, stranger] = ['local-1', 'local-2', 'local-12', 'local-19']
const HOME = { expressid: '2' }
/**
 * `more` is spread last, so a test can replace any default, the address in `HOME` included.
 */
const book = async (who: string, more: object = {}) =>
  (await ask(who, '&p=housekeep&do=creatOrderApi', { id: '3', num: 1, specid: '', creditstatus: 0, ...HOME, ...more })).data
/**
 * The calls build on each other: `tid` from the first answer names the payment in both later ones.
 */
async function pay(who: string, orderid: string) {
  const { tid } = (await ask(who, '&p=pay&do=getOrderInfo', { orderid, plugin: 'housekeep' })).data
  await ask(who, '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  await request(`/addons/payments/${tid}`, { method: 'POST' })
}
const orders = async (who: string, type: 1 | 2) => (await ask(who, '&p=housekeep&do=orderList', { type, status: '', page: 1 })).data.list

test('extras add to the price, and customer and provider see the same order', async () => {
  const { status, orderid } = await book(mum, { num: 2, specid: ['301', '303'] })
  expect(status).toBe(0)
  // The count is appended to the chosen extras because it is above 1; a single unit would show the
  // extras alone.
  expect((await orders(mum, 1))[0]).toMatchObject({ id: orderid, type: '1', status: '0', price: '358.00', specname: '柜机，外机清洗 2 份' })
  // The provider's list leaves out orders without a payment time, so the booking appears there
  // only after `pay`.
  expect((await orders(handyman, 2)).map(({ id }: { id: string }) => id)).not.toContain(orderid)

  await pay(mum, orderid)
  expect((await orders(handyman, 2))[0]).toMatchObject({ id: orderid, type: '2', status: '1', mid: '12' })
  expect((await ask(stranger, '&p=housekeep&do=finishOrder', { channel: 2, id: orderid })).errno).toBe(1)
  expect((await ask(handyman, '&p=housekeep&do=finishOrder', { channel: 2, id: orderid })).errno).toBe(0)
  await ask(mum, '&p=pay&do=orderComment', { id: orderid, plugin: 'housekeep', table: 'a', star: 5, text: '洗得很干净', pic: [] })
  // The review was written for an order, yet shows on the provider's page, which collects the
  // reviews of all the provider's services.
  const home = (await ask(mum, '&p=housekeep&do=personalHomepage', { id: '51' })).data
  expect(home.comment[0]).toMatchObject({ text: '洗得很干净', star: 5 })
})

test('a provider can refund an order before the service or at the customer’s request', async () => {
  const { orderid } = await book(mum)
  await pay(mum, orderid)
  await orders(handyman, 2)
  await ask(mum, '&p=pay&do=afterSaleApply', { id: orderid, type: 1, reason: '临时有事', detail: '', thumbs: [] })
  wait(60)
  expect((await orders(handyman, 2))[0].tiptext).toContain('原因：临时有事')
  const refunds = async (status: number) =>
    (await ask(mum, '&p=member&do=orderList', { page: 1, status })).data.myorder.map(({ id }: { id: string }) => id)
  // The member's general order list finds the request under its own number 6, while the homemaking
  // list reports the order's status, 10.
  expect(await refunds(6)).toContain(orderid)
  expect((await orders(mum, 1))[0].status).toBe('10')
  const refund = (who: string) => ask(who, `&p=store&do=storeRefund&id=${orderid}&plugin=housekeep`)
  expect((await refund(stranger)).errno).toBe(1)
  expect((await refund(handyman)).errno).toBe(0)
  // A second refund must fail, because the first one has already moved the order on to status 7.
  expect((await refund(handyman)).errno).toBe(1)
  expect((await orders(mum, 1))[0].status).toBe('7')
})

test('an unanswered refund request is granted after some days', async () => {
  const { orderid } = await book(mum)
  await pay(mum, orderid)
  await orders(handyman, 2)
  await ask(mum, '&p=pay&do=afterSaleApply', { id: orderid, type: 1, reason: '临时有事', detail: '', thumbs: [] })
  // `wait` takes seconds. After two days the request is still open, and after the third it has
  // been granted without any answer.
  wait(2 * 86_400)
  expect((await orders(mum, 1))[0].status).toBe('10')
  wait(86_400)
  expect((await orders(mum, 1))[0].status).toBe('7')
})

test('services without a fixed price are ordered without payment, and incomplete orders are refused', async () => {
  // Status 1 is what a priced order reaches only after payment, as in the first test; here the
  // booking has it at once.
  expect((await book(mum, { id: '6' })).status).toBe(1)
  // Each case spoils one part of a valid order. Address 1 exists for no order of this customer,
  // since addresses are looked up by owner as well as id. The JSON text in the assertion tells
  // which case failed.
  for (const wrong of [{ num: 0 }, { num: -1 }, { expressid: '' }, { expressid: '1' }, { id: '1', specid: '' }])
    expect((await ask(mum, '&p=housekeep&do=creatOrderApi', { id: '3', num: 1, ...HOME, ...wrong })).errno, JSON.stringify(wrong)).toBe(1)
  expect((await ask(xiaoman, '&p=housekeep&do=creatOrderApi', { id: '9', num: 1, expressid: '1' })).errno).toBe(1)
})

test('a closed provider is not listed, and a refused one can’t open', async () => {
  // The search word selects the card, and the service name is then looked for anywhere in the
  // answer as text.
  const found = async () => JSON.stringify((await ask(mum, '&p=housekeep&do=getNewStorelist', { page: 1, search: '大树' })).data)
  expect(await found()).toContain('空调清洗')
  const turn = (who: string, arid: string, status: 0 | 1) => ask(who, '&p=housekeep&do=changePersonStatus', { arid, status })
  expect((await turn(mum, '51', 0)).errno).toBe(1)
  expect((await turn(handyman, '51', 0)).errno).toBe(0)
  expect(await found()).not.toContain('空调清洗')
  // Closing the provider takes the services down as well, so even a request with the right id is
  // refused.
  expect((await ask(mum, '&p=housekeep&do=serviceDetail', { id: '3' })).message).toBe('项目已下架或被删除')
  // Provider 55 is neither open nor closed but refused, and only those first two states can be
  // switched.
  expect((await turn('local-24', '55', 1)).errno).toBe(1)
})

test('the poster of a service shows its name and links to its page', async () => {
  const { url } = (await ask(mum, '&do=Poster', { type: 16, id: '3' })).data
  // The base is there only so that a relative address can be parsed. The closing & makes sure that
  // the id is exactly 3, not 30.
  expect(new URL(url, 'http://local').searchParams.get('page')).toContain('homemakingDetails?id=3&')
  expect(await (await request(url)).text()).toContain('空调清洗')
})
