/*
 * Checks treasure hunts, browsing history, order codes and stall applications by sending requests
 * as members. The tests share the `ask` and `wait` of one `freshServer` call, and FOX takes part
 * in each of them.
 */
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()
const FOX = 'local-14'

// The hunt asks for four places, which shows in the message after three: one more to go.
test('a treasure hunt counts each place once and pays once', async () => {
  const points = async () => Number((await ask(FOX, '&p=member&do=memberInfo')).data.credit1)
  const before = await points()
  const checkIn = (pid: string, at = {}) => ask(FOX, '&p=treasure&do=signPlace', { tid: 21, pid, ...at })
  const take = () => ask(FOX, '&p=treasure&do=getPrize', { tid: 21 })

  for (const pid of ['51', '52', '53']) expect((await checkIn(pid)).errno).toBe(0)
  // A second check-in at the same place is refused, and so is the next one, sent from about 14 km
  // away from the position accepted later. Neither may count, or the prize request after them
  // would succeed.
  expect((await checkIn('51')).message).toContain('已经')
  expect((await checkIn('55', { lat: 30.2741, lng: 120.1551 })).message).toContain('还有')
  expect((await take()).message).toContain('再打卡1个')
  expect((await checkIn('55', { lat: 30.184, lng: 120.2643 })).errno).toBe(0)
  // Array elements are evaluated from left to right, so the first request takes the prize and the
  // second is refused.
  expect([(await take()).errno, (await take()).errno]).toEqual([0, 1])
  // Compares with the points at the start, so a second payment would show up as 400.
  expect(await points()).toBe(before + 200)
  const { info } = (await ask(FOX, '&p=treasure&do=treasurePage', { tid: 21 })).data
  expect([info.getflag, info.arealist[0].signflag]).toEqual([1, 1])
})

test('the browsing history lists the latest visits first', async () => {
  const seen = async (fields = {}) =>
    (await ask(FOX, '&p=member&do=browseList', { page: 1, ...fields })).data.list.map((one: { goods_id: string }) => one.goods_id)
  // The waits between visits give each one its own time. Without them the order of the list would
  // not be certain.
  await ask(FOX, '&p=goods&do=getGoodsDetail', { id: 251, type: 2 })
  wait(60)
  await ask(FOX, '&p=Store&do=getStoreinfo', { sid: 52, newpage: 1 })
  wait(60)
  await ask(FOX, '&p=goods&do=getGoodsDetail', { id: 253, type: 2 })
  // The store's visit, "52", disappears with the filter because `type: 2` keeps only goods of that
  // type.
  expect([await seen(), await seen({ type: 2 })]).toEqual([
    ['253', '52', '251'],
    ['253', '251']
  ])
})

test('only the buyer sees an order’s code, as long as the order is usable', async () => {
  const coupon = async (status: number) => (await ask('local-1', '&p=member&do=memberCoupon', { status, page: 1 })).data.list[0]
  const code = async (who: string, id: string) => (await ask(who, '&p=im&do=getQrcode', { id, plugin: 'coupon' })).errno
  const [usable, used] = [await coupon(1), await coupon(2)]
  // The expected values stand for the buyer with a usable order, another member with the same
  // order, and the buyer with a used order.
  expect([await code('local-1', usable.orderid), await code(FOX, usable.orderid), await code('local-1', used.orderid)]).toEqual([0, 1, 1])
})

test('an application with documents opens a stall on the market', async () => {
  const form = {
    storename: '小狐狸的糖画',
    cateidArray: base64Json([{ onelevel: '1', twolevel: '104' }]),
    distid: '330104',
    address: '',
    lat: ''
  }
  // Sending `proof` is what makes this application one for a stall. The empty address and position
  // show that a stall can do without them.
  const { storeid } = (await ask(FOX, '&p=store&do=createStore', { ...form, proof: ['/x.png'] })).data
  // Status 0 means that nothing has to be paid for this plan, so the test goes on without a
  // payment.
  expect((await ask(FOX, '&p=store&do=createChargeOrder', { storeid, typeid: 3 })).data.status).toBe(0)
  wait(60)
  expect((await ask('', '&p=Im&do=storeDiyPage', { sid: storeid })).data.tonewpage).toBe(1)
})
