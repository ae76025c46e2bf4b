/*
 * Tests attestation through requests to a server created for each test, from filing papers to
 * paying a deposit. The review is driven by moving the clock, and the payment by posting to the
 * address that reports money received.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

// Runs after a failed test too, so a faked date can't leak into the next one.
afterEach(() => void vi.useRealTimers())

const answers = [0, 1, 2, 3, 6].map(key => ({ key: String(key), data: 'x' }))
const papers = { type: 1, sid: '11', operation: 'set', name: '王福', phone: '13805711011', pic: ['a', 'b'], datas: JSON.stringify(answers) }

test('documents are reviewed, a wrong number is refused with a reason, and only the owner can certify a store', async () => {
  // Only Date is faked. Real timers keep running, so awaited requests can still finish.
  vi.useFakeTimers({ toFake: ['Date'] })
  const ask = asking(createServer())
  const state = async () => (await ask('local-11', '&p=attestation&do=getInfo', { type: 1 })).data
  // Both rows use one server, so the second also shows that papers can be filed again after a
  // refusal.
  for (const [cardnum, after] of [
    ['330106', { is_attestation: '3', reason: expect.stringContaining('号码有误') as string }],
    ['330106195103124511', { is_attestation: '2', reason: '' }]
  ] as const) {
    await ask('local-11', '&p=attestation&do=infoSet', { ...papers, cardnum })
    expect(await state()).toMatchObject({ is_attestation: '1' })
    // The result depends on the clock: before the jump the state is '1', 30 seconds later it is
    // decided.
    vi.setSystemTime(Date.now() + 30_000)
    expect(await state()).toMatchObject(after)
  }
  expect((await ask('local-2', '&p=attestation&do=infoSet', { ...papers, type: 2, sid: '2', cardnum: '1' })).errno).toBe(1)
})

test('a deposit is paid once, even with earlier open orders', async () => {
  const server = createServer()
  const ask = asking(server)
  const order = (money: string) => ask('local-1', '&p=attestation&do=bondOrder', { type: 2, storeid: '2', money })
  // requestPay has to come before the POST, because it registers what happens when the money for
  // this tid arrives.
  const pay = async (orderid: string) => {
    const { data } = await ask('local-1', '&p=pay&do=getOrderInfo', { orderid })
    await ask('local-1', '&p=pay&do=requestPay', { order_no: data.tid, pay_type: 2 })
    await server.request(`/addons/payments/${data.tid}`, { method: 'POST' })
    return data.tid as string
  }
  // 1.00 is not one of the offered amounts.
  expect((await order('1.00')).errno).toBe(1)
  const first = (await order('500.00')).data.orderid
  const second = (await order('1000.00')).data.orderid
  const tid = await pay(second)
  expect((await ask('local-1', '&p=pay&do=payOver', { tid })).data).toMatchObject({ plugin: 'attestation', type: 2, price: '1000.00' })
  // Paying the second order closes the first, which can then no longer be opened for payment.
  expect((await ask('local-1', '&p=pay&do=getOrderInfo', { orderid: first })).errno).toBe(1)
  expect((await order('500.00')).message).toContain('已缴纳')
})
