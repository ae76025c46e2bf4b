/*
 * Runs the checkout actions against a local server and compares the answers with the client's own
 * calculation. The tests cover matching prices, the reserving and return of stock, points and red
 * packets, payment, and refusals. Requests go through small helpers that read one shared token, so
 * a test changes member by assigning the token. Order matters within a test, because earlier
 * orders change what later requests may do.
 */
import { beforeEach, expect, test } from 'vitest'
import type { DeliveryChoice } from '@/features/checkout/delivery'
import { consumeMode } from '@/features/checkout/delivery'
import { orderTotal } from '@/features/checkout/orderTotal'
import type { RedPacketItem } from '@/app/records'
import type { FreightQuote, OrderPreview } from '@/features/checkout/records'
import type { MemberCardLevel } from '@/app/records'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()
/**
 * Reset before each test, because some tests sign in as another member.
 */
let token = 'local-token'
beforeEach(() => void (token = 'local-token'))

/**
 * Reads `token` when called, so an assignment in a test takes effect from the next request on.
 */
const call = (action: string, fields?: object) => ask(token, action, fields)

/**
 * Later spreads win: `goods` replaces the default quantity of 1, and `more` can replace any field,
 * such as the delivery method or the address.
 */
const ordered = (goods: { id: string; num?: number; specid?: string; buystatus?: string }, more: object = {}) =>
  call('&p=pay&do=createOrder', { num: 1, usestatus: 0, addressid: 1, redpackid: 0, ...goods, ...more })
const stockOf = async (id: string) => (await call('&p=goods&do=getGoodsDetail', { id })).data.stk
/**
 * Gives the message for errno 1 and a text such as "errno 0" otherwise, so an order that is
 * wrongly accepted fails the comparison with a readable value.
 */
const refusal = async (answer: Promise<{ errno: number; message: string }>) => {
  const { errno, message } = await answer
  return errno === 1 ? message : `errno ${errno}`
}

test('the server charges the price on the order form, and the order’s lines add up to it', async () => {
  const {
    data: { list: cards }
  } = (await call('&p=halfcard&do=cardList')) as { data: { list: MemberCardLevel[] } }
  // A separate member without a card is needed here, since the first round compares prices with
  // and without buying one.
  token = (await call('&p=member&do=userLogin', { type: 2, phone: '13712345678', password: '1234' })).data.token
  const {
    data: { id: addressid }
  } = await call('&p=member&do=saveAddress', { name: '林', tel: '13712345678', type: 0 })
  let tried = 0
  const wares = [
    { id: '101', num: 1 },
    { id: '102', num: 3 },
    { id: '201', num: 2 },
    { id: '208', num: 1 },
    { id: '104', num: 2, specid: 's13' },
    { id: '301', num: 1, buystatus: '1' },
    { id: '302', num: 1, specid: 's22_31', buystatus: '1' },
    { id: '302', num: 2, specid: 's21_31', buystatus: '2' },
    { id: '501', num: 2 },
    { id: '801', num: 1 },
    { id: '805', num: 1 }
  ]
  // Tries the combinations of goods, delivery, red packet, card and points. Each one is priced by
  // the client, ordered, compared and cancelled.
  const held = async (isMember: boolean) => {
    for (const goods of wares) {
      const { data: preview } = (await call('&p=pay&do=orderSubmit', goods)) as { data: OrderPreview }
      const usestatus = Number(preview.usestatus)
      // The choices follow the goods' way of selling: 4 offers 3 and 4, and goods 302 also 5,
      // because the form sets `use_make` for those goods alone. Way 2 offers 0 and 1, the rest
      // just 1.
      const choices: DeliveryChoice[] = usestatus === 4 ? (goods.id === '302' ? [3, 4, 5] : [3, 4]) : usestatus === 2 ? [0, 1] : [1]
      const packets: (RedPacketItem | undefined)[] = [undefined, ...preview.redpacklist!.list]
      // Cards are tried when the member has none and the form quotes card prices. The server sends
      // an empty array instead of an object when there are none.
      const offered = isMember || Array.isArray(preview.carddiscount) ? [undefined] : [undefined, ...cards]
      for (const choice of choices)
        for (const redPacket of packets)
          for (const card of offered)
            for (const points of [false, true]) {
              // Freight is asked for in city delivery other than choice 3: choice 4 becomes
              // `deliverystatus` 2, and choice 5 becomes 3.
              const freight =
                usestatus === 4 && choice !== 3
                  ? ((await call('&p=pay&do=getFreight', { addressid, deliverystatus: choice === 4 ? 2 : 3 })).data as FreightQuote)
                  : undefined
              // Goods with ids from 80 on are bought with points, so points can't also serve as a
              // discount in the client's total.
              const isPointsGoods = goods.id.startsWith('80')
              const shown = orderTotal(preview, {
                num: goods.num,
                choice,
                groupId: '',
                isClaim: false,
                isPointsGoods,
                card,
                points: points && !isPointsGoods,
                storeRed: false,
                redPacket,
                freight
              })
              const { data: made } = await ordered(goods, {
                usestatus: consumeMode(String(usestatus), choice),
                addressid,
                creditstatus: Number(points),
                vip_card_id: card?.id,
                redpackid: redPacket?.id ?? 0
              })
              const { data: due } = await call('&p=pay&do=getOrderInfo', { orderid: made.orderid })
              const { data: order } = await call('&p=pay&do=orderDetail', { orderid: made.orderid })
              // Adds in whole cents, since yuan as floating point would drift: 19.9 * 100 is
              // 1989.9999999999998 and rounds to 1990. A missing field counts as 0.
              const of = (...names: string[]) => names.reduce((sum, name) => sum + Math.round(Number(order[name] || 0) * 100), 0)
              const lines =
                of('goodsprice', 'expressprice', 'cardprice') -
                of('vipdiscount', 'redpackcount', 'creditmoney', 'fullreducemoney', 'firstdiscount')
              // Three figures must equal the client's total: the amount due at the cashier, the
              // order's actual price and the sum of its lines. The second argument names the
              // failing combination.
              expect(
                [due.price, order.actualprice, (lines / 100).toFixed(2)],
                JSON.stringify({ goods, choice, redPacket, card, points })
              ).toEqual([shown, shown, shown])
              // An open order holds stock, points and its packet, so leaving it would change the
              // next combination.
              expect((await call('&p=pay&do=cancelOrder', { id: made.orderid })).errno).toBe(0)
              tried++
            }
    }
  }
  await held(false)
  const {
    data: { tid }
  } = await ordered({ id: '101' }, { vip_card_id: 2 })
  // Paying from the balance hands over the card at once, which the second round with `held(true)`
  // needs.
  expect((await call('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).data).toEqual({ status: 1 })
  await held(true)
  // Guards against lists that come back empty: the loops would then compare hardly anything and
  // still pass.
  expect(tried).toBeGreaterThan(150)
})

test('an order reserves stock, points and red packets, and returns them when it expires', async () => {
  const before = await stockOf('102')
  const fields = { id: '102', num: 2 }
  const ids = (preview: { redpacklist: { list: RedPacketItem[] } }) => preview.redpacklist.list.map(({ id }) => id)
  const { data: preview } = await call('&p=pay&do=orderSubmit', fields)
  const { allcredit } = preview
  // The first packet goes into the order; the others must be exactly what the form still offers
  // afterwards.
  const [packet, ...others] = ids(preview)
  const {
    data: { orderid, tid }
  } = await ordered(fields, { creditstatus: 1, redpackid: packet })
  expect(await stockOf('102')).toBe(before - 2)
  const held = (await call('&p=pay&do=orderSubmit', fields)).data
  expect(held.allcredit).toBeLessThan(allcredit)
  expect(ids(held)).toEqual(others)

  // Moves the clock past the payment deadline instead of cancelling, so the return has to come
  // from the expiry.
  wait(16 * 60)
  expect(await refusal(call('&p=pay&do=getOrderInfo', { orderid }))).toBe('订单已取消，请重新下单')
  expect(await refusal(call('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 }))).toBe('订单已取消，请重新下单')
  const after = (await call('&p=pay&do=orderSubmit', fields)).data
  expect([await stockOf('102'), after.allcredit, ids(after)]).toEqual([before, allcredit, [packet, ...others]])
})

test('an order is paid once with every payment method', async () => {
  const {
    data: { orderid, tid }
  } = await ordered({ id: '201' })
  // The balance is read from the cashier, which needs an unpaid order, so each reading places a
  // new one.
  const balance = async () =>
    Number((await call('&p=pay&do=getOrderInfo', { orderid: (await ordered({ id: '101' })).data.orderid })).data.balance)
  const before = await balance()
  const { allcredit } = (await call('&p=pay&do=orderSubmit', { id: '101', num: 1 })).data
  // Starts an outside payment that isn't confirmed yet, so `payOver` must still refuse.
  await call('&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  expect(await refusal(call('&p=pay&do=payOver', { tid }))).toBe('还没有收到这笔付款')
  await call('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  // The outside confirmation arrives after the balance has paid. It is accepted with status 200,
  // but the checks below expect the balance as payment method and a single deduction of 188.
  expect((await request(`/addons/payments/${tid}`, { method: 'POST' })).status).toBe(200)
  expect(await refusal(call('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 }))).toBe('订单已支付，请勿重复支付')
  expect(await refusal(call('&p=pay&do=cancelOrder', { id: orderid }))).toBe('订单状态已变化，不能取消')
  expect((await call('&p=pay&do=payOver', { tid })).data).toMatchObject({ paytype: '余额支付', integral: 188 })
  expect((await call('&p=pay&do=orderSubmit', { id: '101', num: 1 })).data.allcredit).toBe(allcredit + 188)
  // Compared loosely because the yuan amounts are floating-point numbers here.
  expect(await balance()).toBeCloseTo(before - 188)
})

test('the server refuses goods that are not for sale', async () => {
  expect(await refusal(ordered({ id: '103' }))).toBe('商品已售罄')
  expect(await refusal(ordered({ id: '102', num: 9999 }))).toMatch('库存只剩')
  expect(await refusal(ordered({ id: '101', num: -1 }))).toBe('购买数量不正确')
  expect(await refusal(ordered({ id: '104' }))).toBe('请选择商品规格')
  expect(await refusal(ordered({ id: '105' }))).toBe('活动还没有开始')
  // The default delivery method 0 isn't allowed for these goods; with method 1 the next line gets
  // as far as the address check.
  expect(await refusal(ordered({ id: '107' }))).toBe('请选择配送方式')
  expect(await refusal(ordered({ id: '107' }, { usestatus: 1, addressid: '' }))).toBe('请选择收货地址')
  expect(await refusal(ordered({ id: '802', num: 9 }))).toBe('积分不足')
  expect(await refusal(ordered({ id: '702' }))).toBe('请先发起砍价')
  // Unpaid orders count towards the limit: 4 of 5 are taken, so asking for 2 more is refused with
  // 1 left.
  expect((await ordered({ id: '101', num: 4 })).errno).toBe(0)
  expect(await refusal(ordered({ id: '101', num: 2 }))).toBe('每人限购5件，您还可购买1件')
  token = 'local-11'
  // Status 0 means there is nothing to pay, so the order already counts when the same goods are
  // asked for again.
  expect((await ordered({ id: '503' })).data.status).toBe(0)
  expect(await refusal(ordered({ id: '503' }))).toBe('购买数量已达上限')
  const {
    data: { tid }
  } = await ordered({ id: '208' })
  expect(await refusal(call('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 }))).toBe('余额不足')
})
