/*
 * Checks what members publish in homemaking: requests for a service, from the fee through review
 * to the public list, and a provider's registration up to a first service. Forms are sent as JSON
 * in Base64, which `info` builds, and `wanted` supplies a valid request that tests vary. The usual
 * course is to submit, pay the returned order, let the review finish with `wait`, and then compare
 * the owner's list (`own`) with the public one (`found`).
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()
const [xiaoman, handyman, mum, newcomer] = ['local-1', 'local-2', 'local-12', 'local-19']
const info = (value: object) => Base64.encode(JSON.stringify(value))
/**
 * The order here is a publishing fee or a plan, not a visit, but it is paid through the same calls
 * and plugin name.
 */
async function pay(who: string, orderid: string) {
  const { tid } = (await ask(who, '&p=pay&do=getOrderInfo', { orderid, plugin: 'housekeep' })).data
  await ask(who, '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  await request(`/addons/payments/${tid}`, { method: 'POST' })
}
const own = async (who: string) => (await ask(who, '&p=housekeep&do=getMyDemandList', { page: 1 })).data.list
const found = async (fields: object = {}) =>
  (await ask(mum, '&p=housekeep&do=getDemandlist', { page: 1, ...fields })).data.list.map(({ id }: { id: string }) => id)

/**
 * A function, so the date is worked out for each request. It lies a day ahead and is still to come
 * after the two hours that one test lets pass.
 */
const wanted = (more: object = {}) => ({
  visitingtime: Math.floor(Date.now() / 1000) + 86_400,
  thumbs: [],
  detail: '灯不亮',
  lng: '120.16',
  lat: '30.27',
  type: '21',
  address: '体育场路 538 号',
  mobile: '',
  ...more
})

test('a service request is listed after payment and review, and then gets an offer', async () => {
  const { orderid } = (await ask(mum, '&p=housekeep&do=editDemandApi', { demandinfo: info(wanted()) })).data
  const [demand] = await own(mum)
  // Status 3 is unpaid, and the list offers the same order for payment that the submission
  // returned.
  expect(demand).toMatchObject({ status: '3', payorderid: orderid, typename: '水电维修' })
  // Neither editing nor publishing the request avoids the fee.
  await ask(mum, '&p=housekeep&do=editDemandApi', { id: demand.id, demandinfo: info(wanted({ detail: '灯一直闪' })) })
  // Publishing works only from the unlisted state, so an unpaid request is refused.
  expect((await ask(mum, '&p=housekeep&do=changeDemandStatus', { id: demand.id, dostatus: 1 })).errno).toBe(1)
  expect(await found()).not.toContain(demand.id)

  await pay(mum, orderid)
  // Payment leads to review (5), not straight to the public list; the wait that follows lets the
  // review finish.
  expect((await own(mum))[0].status).toBe('5')
  wait(25)
  // The request has type 21, which belongs to group 2 and not to group 1.
  expect(await found({ typeid: '2' })).toContain(demand.id)
  expect(await found({ typeid: '1' })).not.toContain(demand.id)
  // Action 4 deletes, and ownership is checked before it, so another member gets an error.
  expect((await ask(xiaoman, '&p=housekeep&do=changeDemandStatus', { id: demand.id, dostatus: 4 })).errno).toBe(1)
  wait(60)
  expect(JSON.stringify((await ask(mum, '&p=im&do=infoList', { page: 1 })).data)).toContain('看到您要找水电维修')
})

test('an outdated service request can’t be paid until it gets a new date', async () => {
  // Ten minutes ahead. After the two hours below, the date lies 6600 seconds back, which is beyond
  // the hour of tolerance.
  const soon = wanted({ visitingtime: Math.floor(Date.now() / 1000) + 600 })
  const { orderid } = (await ask(mum, '&p=housekeep&do=editDemandApi', { demandinfo: info(soon) })).data
  wait(2 * 3600)
  const [{ id, payorderid }] = await own(mum)
  expect(payorderid).toBe('')
  // The order id handed out earlier must stop working too, not just disappear from the list.
  expect((await ask(mum, '&p=pay&do=getOrderInfo', { orderid, plugin: 'housekeep' })).errno).toBe(1)
  expect((await ask(mum, '&p=housekeep&do=editDemandApi', { id, demandinfo: info(soon) })).message).toContain('上门时间已经过了')
  await ask(mum, '&p=housekeep&do=editDemandApi', { id, demandinfo: info(wanted()) })
  expect((await own(mum))[0].payorderid).toBeTruthy()
})

test('others see only the street of a service request, its owner the full address', async () => {
  const { orderid } = (await ask(mum, '&p=housekeep&do=editDemandApi', { demandinfo: info(wanted({ address: '体育场路 538 号 2-601' })) }))
    .data
  await pay(mum, orderid)
  wait(25)
  const [{ id, address }] = await own(mum)
  const { list } = (await ask('', '&p=housekeep&do=getDemandlist', { page: 1 })).data
  const stranger = list.find((one: { id: string }) => one.id === id)
  // The street and house number stay visible to others; only the flat, 2-601, is cut off.
  expect([address, stranger.address]).toEqual(['体育场路 538 号 2-601', '体育场路 538 号'])
})

test('a listing in review is never published after its member’s account is deleted', async () => {
  const leaver = 'local-27'
  const { orderid } = (await ask(leaver, '&p=housekeep&do=editDemandApi', { demandinfo: info(wanted()) })).data
  await pay(leaver, orderid)
  // The id has to be read before the account is deleted, while the member can still ask for the
  // list.
  const [{ id }] = await own(leaver)
  expect((await ask(leaver, '&p=member&do=cancellation')).errno).toBe(0)
  // The same wait publishes a paid request in the other tests, so its absence afterwards is due to
  // the deletion.
  wait(25)
  expect(await found()).not.toContain(id)
})

test('only certified members offer services, after paying for a plan', async () => {
  expect((await ask(newcomer, '&p=housekeep&do=editArtificerPage', { id: '' })).message).toBe('认证后才能入驻成为服务者')
  const entry = { name: '沈佳', mobile: '13800000012', address: '大关', region: ['330103'], catearray: ['32'], thumbs: [], casethumbs: [] }
  const register = async (mealid: string) =>
    (await ask(mum, '&p=housekeep&do=editArtificerApi', { mealid, artificerinfo: info(entry) })).data.orderid
  const first = await register('2')
  const second = await register('1')
  // Changing the plan before payment must produce a new order, since the price belongs to the
  // plan. Only this second order is paid below.
  expect(second).not.toBe(first)
  const service = { title: '喂猫', catearray: ['32'], pricetype: 2, price: '30', unit: '次' }
  const publish = () => ask(mum, '&p=housekeep&do=editServiceApi', { type: 2, objid: '', id: '', serviceinfo: info(service) })
  // The registration is still unpaid, and a provider must have passed review before publishing
  // services.
  expect((await publish()).errno).toBe(1)
  await pay(mum, second)
  wait(25)
  expect((await publish()).errno).toBe(0)
  // The service goes through a review of its own after the provider's.
  wait(25)
  const list = async () => (await ask(mum, '&p=housekeep&do=getServicelist', { page: 1, type: 2, status: 1 })).data.list
  const [{ id }] = await list()
  expect((await ask(handyman, '&p=housekeep&do=changeServiceStatus', { id, dostatus: 0 })).errno).toBe(1)
  await ask(mum, '&p=housekeep&do=changeServiceStatus', { id, dostatus: 0 })
  // The list was asked for status 1, the tab of shown services, so an unlisted one drops out.
  expect(await list()).toEqual([])
})
