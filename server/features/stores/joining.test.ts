/*
 * Follows a new store from its application through payment and review until customers can find it,
 * moving a faked clock forward between the steps.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { base64Json } from '@/app/text'
import { asking } from '../../asking'
import { createServer } from '../../index'

afterEach(() => void vi.useRealTimers())

/**
 * Lists travel as base64 of their JSON text, as `describe` expects them. The address leaves out
 * its district on purpose, so the test can check that it is added.
 */
const form = {
  storename: '小满面馆',
  mobile: '13800000000',
  address: '文三路 478 号',
  distid: '330104',
  lat: '30.27',
  lng: '120.13',
  cateidArray: base64Json([{ onelevel: '1', twolevel: '104' }]),
  storehours: base64Json([
    { startTime: '07:00', endTime: '13:00' },
    { startTime: '17:00', endTime: '21:00' }
  ]),
  introduction: '现擀的面'
}

test('a new store opens after its plan is paid and reviewed', async () => {
  // Fakes just `Date`, so promises and real timers on the server keep running.
  vi.useFakeTimers({ toFake: ['Date'] })
  const server = createServer()
  const ask = asking(server)
  const found = async () =>
    (await ask('', '&p=store&do=homeList', { search: '小满面馆', cate_one: 1, cate_two: 104 })).data.list.length as number
  const { data: made } = await ask('local-12', '&p=store&do=createStore', form)
  const { data: due } = await ask('local-12', '&p=store&do=createChargeOrder', { ...made, typeid: '1' })
  const { data: order } = await ask('local-12', '&p=pay&do=getOrderInfo', due)
  vi.setSystemTime(Date.now() + 60_000)
  // A minute passes without payment, and the store must still be missing from the list. Time alone
  // doesn't open it.
  expect([due.status, await found()]).toEqual([1, 0])

  await ask('local-12', '&p=pay&do=requestPay', { order_no: order.tid, pay_type: 2 })
  await server.request(`/addons/payments/${order.tid}`, { method: 'POST' })
  // Payment doesn't open the store at once either, as the review takes its time. It appears after
  // another minute.
  expect(await found()).toBe(0)
  vi.setSystemTime(Date.now() + 60_000)
  expect(await found()).toBe(1)

  const { data: settled } = await ask('local-12', '&p=store&do=storeSettled', { id: made.storeid })
  // "330104" is the id of 西湖区, whose name now stands before the street.
  expect(settled.store).toMatchObject({ distid: '330104', storename: '小满面馆', address: '西湖区文三路 478 号' })
  expect(settled.store.storehours).toHaveLength(2)
  // Another member who sends the id of this store must not be able to change it.
  expect((await ask('local-11', '&p=store&do=createStore', { ...form, storeid: made.storeid })).errno).toBe(1)
})
