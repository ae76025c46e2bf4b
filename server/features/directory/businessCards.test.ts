/*
 * Follows one business card through its life on a fresh server, using the same actions as the app.
 * The steps build on each other: the card is created and paid for, then edited by its owner and
 * finally pinned with a second payment. The public list is read without a login to see what others
 * get.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

type Row = { id: string; mobile: string; name: string; top_is: string }

test('a business card is published after payment, can be pinned and hides its phone number', async () => {
  const ask = asking(createServer())
  const mine = (action: string, fields = {}) => ask('local-12', `&p=citycard&do=${action}`, fields)
  // The search also looks at fields other than the name, so the rows are narrowed to the exact
  // name.
  const listed = async () =>
    ((await ask('', '&p=citycard&do=homeList', { page: 1, search: '豆豆' })).data.list as Row[]).filter(({ name }) => name === '王豆豆')
  const card = { name: '王豆豆', mobile: '13805711012', wechat: 'dd', address: '大关', show_mobile: '0', one_class: '6', two_class: '601' }

  // An order id is first exchanged for a tid, and the payment is made with that.
  const pay = async (orderid: string) => {
    const { tid } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid, plugin: 'citycard' })).data
    await ask('local-12', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  }

  // Status 1 means a payment is due, and until then the list stays empty.
  const { orderid, paystatus } = (await mine('createCityCardApi', { ...card, meal_id: '2' })).data
  expect([paystatus, await listed()]).toEqual([1, []])
  await pay(orderid)
  const [found] = await listed()
  expect(found).toMatchObject({ mobile: '', top_is: '0' })
  expect((await ask('', '&p=citycard&do=cardInfo', { id: found!.id })).data.mobile).toBe('')

  // Another member cannot pin the card. The owner's edit that follows has status 0, as changes
  // need no payment.
  expect((await ask('local-20', '&p=citycard&do=renewCityCard', { cardid: found!.id, objid: '11', type: '2' })).errno).toBe(1)
  expect((await mine('createCityCardApi', { ...card, id: found!.id, show_mobile: '1' })).data.paystatus).toBe(0)
  await pay((await mine('renewCityCard', { cardid: found!.id, objid: '11', type: '2' })).data.orderid)
  // Both changes show at once: the phone number is visible and the card is pinned.
  expect(await listed()).toMatchObject([{ mobile: card.mobile, top_is: '1' }])
})
