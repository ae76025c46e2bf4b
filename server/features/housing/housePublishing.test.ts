// @vitest-environment jsdom
// The app code below needs a browser.
import { expect, test } from 'vitest'
import { houseFields, houseForm } from '@/features/housing/publishing'
import type { HouseKind } from '@/features/housing/houses'
import { freshServer } from '../../asking'

/**
 * One server is used by all tests below, so homes published in one test still exist in the next.
 */
const { ask, wait } = freshServer()
const lists = { 1: 'newHouseList', 2: 'oldHouseList', 3: 'rentingList' }
const releases = { 1: 'releaseNewHouse', 2: 'releaseOldHouse', 3: 'releaseRenting' }
/**
 * These numbers must agree with the table in the labelList handler, which gives an empty list for
 * types it doesn't know.
 */
const labelTypes = { 1: 13, 2: 12, 3: 10 }

async function optionsOf(kind: HouseKind) {
  // Type 4 brings the constructions and decorations together, and 9 the facilities. Promise.all
  // keeps the order of the types, which the destructuring relies on.
  const [one, labels, facilities] = await Promise.all(
    [4, labelTypes[kind], 9].map(async type => (await ask('', '&p=house&do=labelList', { type })).data)
  )
  return { buildings: one.construction, decorations: one.label, labels: labels.label, facilities: facilities.label }
}

test.each<[HouseKind, string, string]>([
  [1, '1', 'local-21'],
  [2, '101', 'local-16'],
  [3, '203', 'local-33']
])('a listing of kind %i that is saved unchanged stays as it is', async (kind, id, token) => {
  // Reads with editflag, so the record comes back as the publisher would edit it, without a
  // position borrowed from the community.
  const read = async () => (await ask(token, '&p=house&do=houseInfo', { house_id: id, type: kind, editflag: 1 })).data
  const before = await read()
  const options = await optionsOf(kind)
  // Goes the whole way round: the stored record becomes the app's form, and the form becomes
  // request fields again. A field lost or changed in either step shows up in the comparison below.
  const fields = houseFields(kind, houseForm(kind, options, before), { options, hasCommunities: true, id })
  expect(await ask(token, `&p=house&do=${releases[kind]}`, fields)).toMatchObject({ errno: 0, data: { id } })
  // Images are compared separately because saving a project rebuilds them from all its galleries.
  // The other kinds must keep them exactly.
  const { images, ...house } = before.house
  expect(await read()).toMatchObject({ ...before, house })
  if (kind !== 1) expect((await read()).house.images).toEqual(images)
})

test('a home is reviewed and listed after payment, and repeated requests create one order', async () => {
  const options = await optionsOf(3)
  const form = { ...houseForm(3, options), title: '有窗的小屋', community: { id: '10', name: '信义坊' }, room: '1' }
  const fields = houseFields(3, form, { options, hasCommunities: true, releasetype: '1' })
  const { id } = (await ask('local-token', '&p=house&do=releaseRenting', fields)).data
  const order = async () => (await ask('local-token', '&p=house&do=createOrder', { id, type: 3 })).data.orderid
  const orderid = await order()
  // Asking again while the fee is unpaid returns the same order.
  expect(await order()).toBe(orderid)

  const isFound = async () => (await ask('', `&p=house&do=${lists[3]}`, { page: 1, title: '有窗的小屋' })).data.list.length === 1
  wait(60)
  // Waiting alone must not list an unpaid home.
  expect(await isFound()).toBe(false)
  const { tid } = (await ask('local-token', '&p=pay&do=getOrderInfo', { orderid })).data
  await ask('local-token', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  // Payment only starts the review, so the home is still hidden until more time has passed.
  expect(await isFound()).toBe(false)
  wait(30)
  expect(await isFound()).toBe(true)
  expect((await ask('local-token', '&p=pay&do=payOver', { tid })).data).toMatchObject({ plugin: 'house', house_id: id, type: 3 })
  // Someone who doesn't own the home can't create an order for it.
  expect((await ask('local-12', '&p=house&do=createOrder', { id, type: 3 })).errno).toBe(1)
})

test('every manager of an agency can pay for its homes, and others can’t publish for it', async () => {
  const [agent, colleague, stranger] = ['local-21', 'local-1', 'local-12']
  const release = async (storeid?: string) => {
    const options = await optionsOf(1)
    const fields = houseFields(1, { ...houseForm(1, options), title: '云上新城' }, { options, hasCommunities: false, storeid })
    // The release type is set to 2, which marks the home as published by an agency.
    return ask(agent, '&p=house&do=releaseNewHouse', { ...fields, releasetype: '2' })
  }
  // An agency home without a store is refused; the same form with store 26 is accepted.
  expect((await release()).errno).toBe(1)
  const { id } = (await release('26')).data
  const { orderid } = (await ask(colleague, '&p=house&do=createOrder', { id, type: 1 })).data
  // A stranger can't read the order even with its id, while a colleague can read and pay it.
  expect((await ask(stranger, '&p=pay&do=getOrderInfo', { orderid })).errno).toBe(1)
  const { tid } = (await ask(colleague, '&p=pay&do=getOrderInfo', { orderid })).data
  await ask(colleague, '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect((await ask(colleague, '&p=pay&do=payOver', { tid })).data).toMatchObject({ house_id: id, price: '98.00' })
  const own = (await ask(agent, '&p=house&do=newHouseList', { is_mine: 1, storeid: '26', newtype: 1 })).data.list
  // Status 4 means in review: the fee is paid, but the home isn't public yet. The agent sees this
  // although the colleague paid.
  expect(own[0]).toMatchObject({ id, status: 4 })
})
