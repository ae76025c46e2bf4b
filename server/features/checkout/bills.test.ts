/*
 * Tests paying a bill in a store and redeeming gifts and codes, by requests alone. The amounts a
 * page works out with billTotal are compared with what the server charges or records. All tests
 * share one server, so balances, used gifts and a dismissed clerk carry over and the order of the
 * tests matters.
 */
import { expect, test } from 'vitest'
import { billTotal, type BillPayInfo } from '@/features/checkout/billTotal'
import type { RedPacketItem } from '@/app/records'
import { freshServer } from '../../asking'

const { ask: call, wait } = freshServer()

test('the server charges the price on the bill page', async () => {
  // Counts the combinations that were really compared, for the check at the end.
  let tried = 0
  for (const [token, sid] of [
    ['local-1', '1'],
    ['local-17', '1'],
    ['local-17', '13']
  ] as const) {
    const { data: info } = (await call(token, '&p=halfcard&do=getPayOnlineInfo', { sid })) as { data: BillPayInfo }
    for (const amount of ['12.35', '99.99', '168', '320'])
      for (const exempt of ['', '11.11'])
        for (const [points, storeRed] of [
          [true, true],
          [false, false]
        ] as const) {
          const choices = { amount, exempt, points, storeRed }
          // The packet list is asked for with the amount less the member part of the total, as a
          // string with two decimals.
          const money = Number(amount) - Number(billTotal(info, choices).member)
          const { data } = await call(token, '&p=halfcard&do=getRedpackList', { sid, money: money.toFixed(2) })
          // The undefined entry tests the bill without a packet, then each packet on offer is
          // tried in turn.
          for (const packet of [undefined, ...(data.useList as RedPacketItem[])]) {
            const { total } = billTotal(info, { ...choices, packet })
            const fields = { sid, money: amount, no_money: exempt, integralstatus: Number(points), storeredstatus: Number(storeRed) }
            const { data: orderid, message } = await call(token, '&p=halfcard&do=usePayOnline', { ...fields, redpackid: packet?.id })
            const { data: due } = await call(token, '&p=pay&do=getOrderInfo', { orderid })
            // The second argument is printed on failure and shows which combination went wrong.
            expect(due.price, JSON.stringify({ token, sid, ...choices, packet, message })).toBe(total)
            // Cancelling gives back what the order held. Otherwise a later round would find
            // packets used and the first-order discount gone, which the next test also needs.
            await call(token, '&p=pay&do=cancelOrder', { id: orderid })
            tried++
          }
        }
  }
  // Without any packet the loops make 3 × 4 × 2 × 2 = 48 rounds. More than 60 therefore proves
  // that packets were offered and tried.
  expect(tried).toBeGreaterThan(60)
})

test('a paid bill reduces the balance, is listed in the orders and uses up the first-order discount', async () => {
  const info = async () => (await call('local-1', '&p=halfcard&do=getPayOnlineInfo', { sid: '1' })).data
  const money = async () => Number((await call('local-1', '&p=member&do=memberInfo')).data.credit2)
  const before = await money()
  expect((await info()).firstdiscount).toBe('3.00')
  const { data: orderid } = await call('local-1', '&p=halfcard&do=usePayOnline', { sid: '1', money: '23' })
  const { data } = await call('local-1', '&p=pay&do=getOrderInfo', { orderid })
  expect((await call('local-1', '&p=pay&do=requestPay', { order_no: data.tid, pay_type: 1 })).data.status).toBe(1)
  // The bill of 23 less the first-order discount of 3.00 leaves 20.
  expect(await money()).toBe(before - 20)
  const { data: orders } = await call('local-1', '&p=member&do=orderList', { page: 1, status: 3 })
  expect(orders.myorder[0]).toMatchObject({ id: orderid, plugin: 'halfcard', price: '20.00' })
  // The same page now offers no first-order discount, since the paid bill counts as an order.
  expect((await info()).firstdiscount).toBe('0.00')
  expect((await call('local-1', '&p=halfcard&do=usePayOnline', { sid: '1', money: '' })).message).toBe('请输入支付金额')
})

test('only a clerk redeems a member’s gift, up to its number of uses', async () => {
  const link = { type: '3', pack_id: '2', mid: '17' }
  const surplus = async () => (await call('local-2', '&p=halfcard&do=useInfo', link)).data.pack[0].surplus
  // A member who is no clerk gets apptip 1 along with the message.
  expect(await call('local-11', '&p=halfcard&do=useInfo', link)).toMatchObject({ message: '非核销员', data: { apptip: 1 } })
  // Starts from the number the server reports, so the test holds for any number of uses. Each
  // round expects exactly one fewer, and the call after the loop must fail.
  for (let left = await surplus(); left > 0; left--) {
    expect(await surplus()).toBe(left)
    expect((await call('local-2', '&p=halfcard&do=usePrivileged', { mid: '17', packids: ['2'] })).errno).toBe(0)
  }
  expect((await call('local-2', '&p=halfcard&do=usePrivileged', { mid: '17', packids: ['2'] })).message).toContain('已用完')
})

test('a dismissed clerk can’t redeem gifts from a page that is still open', async () => {
  // Opening the page still works here, so the refusal below comes from the dismissal in between.
  expect((await call('local-2', '&p=halfcard&do=useInfo', { type: '3', pack_id: '2', mid: '17' })).errno).toBe(0)
  await call('local-1', '&p=store&do=changeAdminEnabled', { userid: '2-2' })
  // The test before has used up this gift. Getting this message and not the one for used gifts
  // shows that the clerk is checked first.
  expect((await call('local-2', '&p=halfcard&do=usePrivileged', { mid: '17', packids: ['2'] })).message).toBe('非核销员')
})

test('the member’s record shows the same amounts as the clerk’s page', async () => {
  const fields = { type: '2', sid: '1', mid: '20' }
  for (const amount of ['46', '168']) {
    wait(1)
    const { data: info } = (await call('local-17', '&p=halfcard&do=useInfo', fields)) as { data: BillPayInfo }
    // Worked out from the clerk's info without exempt amount, points or store red packet, then
    // compared with the newest record that the member sees.
    const { total } = billTotal(info, { amount, exempt: '', points: false, storeRed: false }, true)
    expect((await call('local-17', '&p=halfcard&do=usePrivileged', { mid: '20', money: amount })).errno).toBe(0)
    const { data } = await call('local-20', '&p=halfcard&do=usageRecord', { page: 1 })
    expect(data.list[0].pay_price).toBe(total)
  }
})

test('codes are redeemed once with the store’s password and are listed afterwards', async () => {
  const orders = (await call('local-1', '&p=member&do=orderList', { page: 1, status: 1 })).data.myorder
  const { id } = orders.find(({ goodsname }: { goodsname: string }) => goodsname.includes('美甲'))
  const look = (more: object = {}) => call('local-1', '&p=pay&do=selfUse', { id, plugin: 'rush', ...more })
  // Only this code is used below, and the others of the order must stay open.
  const [first] = (await look()).data.checkcodes
  const use = (verkey: string) => call('local-1', '&p=pay&do=useCheckcode', { ids: [first.id], usestatus: 1, verkey })
  expect((await use('0000')).message).toContain('密码不正确')
  expect((await use('1234')).errno).toBe(0)
  // Even with the right password a code works only once.
  expect((await use('1234')).message).toContain('已使用')
  // After a code has been used, the plain request answers with apptip 1 alone. The list comes back
  // only with sureapp 1.
  expect((await look()).data).toEqual({ apptip: 1 })
  const { checkcodes } = (await look({ sureapp: 1 })).data
  // Two codes still have status 1, so redeeming one left the rest alone.
  expect(checkcodes.filter(({ status }: { status: number }) => status === 1)).toHaveLength(2)
  const records = await call('local-1', '&p=member&do=memberVerifInfo', { page: 1, type: 4 })
  // A single record shows that neither the wrong password nor the second try was listed.
  expect(records.data).toMatchObject({ allnum: 1, list: [{ verifrcode: first.checkcode, type: 4 }] })
})
