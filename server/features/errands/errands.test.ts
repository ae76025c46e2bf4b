/*
 * Follows errands through the server's requests, from publishing and payment to delivery, review,
 * cancellation and the rider's pay. publish takes an errand to the point where riders can see it,
 * and the small readers below it fetch balances and states. The tests share one server and one
 * clock, so they compare balances before and after instead of expecting fixed totals.
 */
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()
const PUBLISHER = 'local-14'
const RIDER = 'local-2'
/**
 * The start address has a building, a flat and a note after the street, so the tests can tell
 * whether a viewer gets '信义坊' or the whole text.
 */
const form = {
  projectid: '1',
  mobile: '13812345678',
  startaddress: '信义坊 12 幢 2 单元 601（门铃坏了）',
  startlat: 30.2741,
  startlng: 120.1635,
  endaddress: '拱宸桥',
  endlat: 30.3203,
  endlng: 120.1385,
  detail: '',
  thumbs: []
}
/**
 * An errand has to be paid before riders get it: demandApi creates the order, getOrderInfo gives
 * the payment number, requestPay pays, and payOver returns the errand's id.
 */
async function publish() {
  const { orderid } = (await ask(PUBLISHER, '&p=running&do=demandApi', form)).data
  const { tid: order_no } = (await ask(PUBLISHER, '&p=pay&do=getOrderInfo', { orderid, plugin: 'running' })).data
  expect((await ask(PUBLISHER, '&p=pay&do=requestPay', { order_no, pay_type: 1 })).errno).toBe(0)
  return (await ask(PUBLISHER, '&p=pay&do=payOver', { tid: order_no })).data.demandid as string
}
const balance = async (token: string) => Number((await ask(token, '&p=member&do=memberInfo')).data.credit2)
const earned = async () => Number((await ask(RIDER, '&p=running&do=riderInfo')).data.nowmoney)
const status = async (id: string) => Number((await ask(PUBLISHER, '&p=running&do=demandOrder', { id })).data.status)
/**
 * Returns errno, so 0 means that the change was accepted and 1 that it was refused.
 */
const step = async (token: string, id: string, to: number) =>
  (await ask(token, '&p=running&do=changeDemandStatus', { id, status: to })).errno

test('a rider accepts and completes an errand and is paid once', async () => {
  const before = await earned()
  await ask(RIDER, '&p=running&do=riderOnline', { status: 1 })
  const id = await publish()
  const { demandlist } = (await ask(RIDER, '&p=running&do=getNewDemand')).data
  expect(demandlist[0]).toMatchObject({ id, identity: 2, price: '13.50', startaddress: '信义坊' })
  // Only riders see the errand, and only the errand's own rider sees the exact address and phone number.
  expect((await ask('local-20', '&p=running&do=demandOrder', { id })).errno).toBe(1)
  expect((await ask(RIDER, '&p=running&do=demandOrder', { id })).data).toMatchObject({
    mobile: '',
    startaddress: '信义坊',
    startlat: '30.274'
  })

  expect((await ask(RIDER, '&p=running&do=snatchDemand', { id })).errno).toBe(0)
  // The first rider has the errand by now, so a second one is turned away.
  expect((await ask('local-13', '&p=running&do=snatchDemand', { id })).errno).toBe(1)
  expect((await ask(RIDER, '&p=running&do=demandOrder', { id })).data).toMatchObject({
    mobile: form.mobile,
    startaddress: form.startaddress
  })
  // The steps alternate between the two sides: the rider reports 6, the publisher confirms with 3,
  // and the rider finishes with 4. The refused calls try a step from the wrong side.
  expect(await step(PUBLISHER, id, 6)).toBe(1)
  expect(await step(RIDER, id, 6)).toBe(0)
  expect(await step(RIDER, id, 3)).toBe(1)
  expect(await step(PUBLISHER, id, 3)).toBe(0)
  expect(await step(RIDER, id, 4)).toBe(0)
  // The second review of the same errand must fail. The first one moves the state to 5.
  const judge = () => ask(PUBLISHER, '&p=running&do=postCommentApi', { id, pic: [], content: '', score: 5 })
  expect([(await judge()).errno, (await judge()).errno]).toEqual([0, 1])
  expect(await status(id)).toBe(5)
  expect((await earned()) - before).toBeCloseTo(13.5)
  expect((await ask(RIDER, '&p=running&do=riderCommentList', { status: 1, page: 1 })).data.list[0].content).toBe('此用户没有填写评价')
})

test('a rider is paid even if the publisher never confirms', async () => {
  await ask(RIDER, '&p=running&do=riderOnline', { status: 1 })
  const id = await publish()
  await ask(RIDER, '&p=running&do=snatchDemand', { id })
  await step(RIDER, id, 6)
  // The publisher does nothing here; after 26 hours the errand has gone from 6 to 3 by itself.
  wait(26 * 3600)
  // The rider's earlier errands are settled by now.
  const before = await earned()
  expect([await status(id), await step(RIDER, id, 4)]).toEqual([3, 0])
  // One second more than a day, which takes the errand from 4 to 5 without a review.
  wait(86_401)
  expect(await status(id)).toBe(5)
  expect((await earned()) - before).toBeCloseTo(13.5)
})

test('a seeded rider accepts an errand, can be replaced, and an errand without a rider is refunded', async () => {
  const before = await balance(PUBLISHER)
  const id = await publish()
  // 21 seconds are enough for a seeded rider to accept. From then on the publisher can't cancel
  // the errand, but can send the rider away.
  wait(21)
  expect(await status(id)).toBe(2)
  expect((await ask(PUBLISHER, '&p=running&do=cancelDemand', { id })).errno).toBe(1)
  const riderName = async () => (await ask(PUBLISHER, '&p=running&do=demandOrder', { id })).data.rider.ridername as string
  const sendAway = async () => (await ask(PUBLISHER, '&p=running&do=cancelGetOrder', { id, identity: 1 })).errno
  const first = await riderName()
  expect(await sendAway()).toBe(0)
  wait(21)
  expect(await status(id)).toBe(2)
  expect(await riderName()).not.toBe(first)
  // No wait follows this dismissal, so the errand is still open in state 1 and can be cancelled.
  expect([await sendAway(), await status(id)]).toEqual([0, 1])
  expect((await ask(PUBLISHER, '&p=running&do=cancelDemand', { id })).errno).toBe(0)
  expect(await status(id)).toBe(9)
  expect(await balance(PUBLISHER)).toBe(before)
  // Makes sure that no seeded rider picks up the errand after its cancellation.
  wait(60)
  expect(await status(id)).toBe(9)
})

test('a new rider can accept errands after the review', async () => {
  const rider = 'local-20'
  // tosettle 1 in the refusal marks a member who has not applied as a rider yet.
  expect((await ask(rider, '&p=running&do=riderInfo')).data.tosettle).toBe(1)
  const sent = {
    ridername: '茶茶',
    gender: '2',
    mobile: '138',
    cardnum: '1',
    thumb: 'images/1-a.png',
    cateidArray: base64Json([{ id: 3 }])
  }
  expect((await ask(rider, '&p=running&do=postRiderInfo', sent)).errno).toBe(0)
  const online = async () => (await ask(rider, '&p=running&do=riderOnline', { status: 1 })).errno
  // Going online is refused while the application is in review and works 21 seconds later.
  expect(await online()).toBe(1)
  wait(21)
  expect(await online()).toBe(0)
  expect((await ask(rider, '&p=running&do=getRiderInfo')).data.rider).toMatchObject({
    thumb: 'http://localhost/addons/uploads/1-a.png',
    status: 1
  })
})
