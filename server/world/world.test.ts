/*
 * Checks the simulated server at two levels. Some tests build a world with `createCity`, call the
 * order, team and price functions on it and read balances and order fields directly. Others send
 * actions through `createServer` as a member and read only the responses, as the app would. The
 * date stands still in both kinds, so a deadline passes only when a test moves the system time,
 * calls `passTime` or sets the world's clock. Ids such as member 12 and goods 102 rely on the
 * sample data, so changing that data can break the expectations here.
 */
import { Base64 } from 'js-base64'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../asking'
import { createCity } from '../data/city'
import { collectActions, createServer } from '../index'
import type { World } from './index'
import { goodsOf } from './goods'
import { balance, type Account } from './money'
import { accept, end, finish, pay, place, usableCodes, writeOff, type Order, type Use } from './orders'
import { memberOf, type Party } from './people'
import { terms } from './prices'
import { checkTeam, openTeam } from './teams'
import { passTime } from './deadlines'

// Only `Date` is faked. Real timers and promises keep working, so awaited requests still finish,
// while `Date.now()` stays put until a test calls `vi.setSystemTime`.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

/**
 * For requests that go to the server directly because they need their own method, headers or body,
 * which the `asking` helper doesn't offer in these tests.
 */
const SCRIPT = '/addons/norvak_velquorin/core/common/uniapp.php'

/**
 * Returns one sender per member id. All senders of one call share a server, so the members see
 * each other's orders. A second call creates a separate server with its own data.
 */
function people(...mids: string[]) {
  const ask = asking(createServer())
  return mids.map(mid => (action: string, fields?: object) => ask(`local-${mid}`, action, fields))
}

// Follows four accounts through a whole order life, so that money lost or created by rounding
// shows up. The sums are cumulative: each expectation includes the effects of the steps before it.
test('all accounts add up after a used code, a refunded code and a delivery', () => {
  const world = createCity()
  const buyer = memberOf(world, '12')!
  const clerk = memberOf(world, '2')!
  const salesman = buyer.referrer!
  const goods = goodsOf(world, '102')!
  const store = goods.store
  const accounts: [Party, Account][] = [
    [buyer, 'outside'],
    [buyer, 'points'],
    [store, 'balance'],
    [salesman, 'sales']
  ]
  // The sample data may already hold entries for these accounts, so the test compares differences
  // from this point, in the order of `accounts`: buyer's money, buyer's points, store, salesman.
  const before = accounts.map(([owner, account]) => balance(world, owner, account))
  const moved = () => accounts.map(([owner, account], index) => balance(world, owner, account) - before[index]!)
  // These are copies of the numbers at the start. `goods` itself changes with each order and
  // refund.
  const { stock, sold } = goods
  const buy = (num: number, use: Use, price: number): Order => {
    // The unit price may be a fraction: 10000 / 3 is 3333.33… cents. The refunds below must still
    // add up to whole cents.
    const draft = { plugin: 'rush', title: goods.title, seller: store, use, price, lines: [{ of: goods, num, unit: price / num }] }
    const order = place(world, buyer, draft)
    pay(world, order.tid, '微信支付')
    return order
  }

  const codes = buy(3, 'shop', 10000)
  expect(moved()).toEqual([-10000, 100, 0, 0])
  writeOff(world, store, codes.codes[0]!.code, clerk)
  // A code works once. A second use would credit the store and the salesman again for the same
  // 3333 cents.
  expect(() => writeOff(world, store, codes.codes[0]!.code, clerk)).toThrow()
  // Two codes are usable after the first was used, and the list limits the refund to one of them.
  // The order stays in status 1 because a code is still open.
  end(world, codes, 7, usableCodes(codes).slice(0, 1))
  expect([codes.status, goods.stock, goods.sold]).toEqual([1, stock - 2, sold + 2])
  // One code each is used, refunded and still open.
  expect(moved()).toEqual([-10000 + 3333, 100 - 33, 3133, 100])
  // Without a list, the rest of the order is refunded. The buyer gets 3334 cents this time, not
  // 3333, so that exactly the price of the used code, 3333, remains paid. The order then moves to
  // status 2, as nothing is open.
  end(world, codes, 7)
  expect([codes.status, goods.stock, goods.sold]).toEqual([2, stock - 1, sold + 1])
  expect(moved()).toEqual([-3333, 33, 3133, 100])

  const delivery = buy(1, 'rider', 5000)
  // An order for delivery can't be finished before the store has accepted it.
  expect(() => finish(world, delivery)).toThrow()
  accept(world, delivery)
  finish(world, delivery)
  // The store gets 94 percent of 5000, which is 4700, and the salesman 3 percent, which is 150 on
  // top of the earlier 100. The buyer gains 50 points, one for each 100 cents.
  expect(moved()).toEqual([-8333, 83, 3133 + 4700, 250])
  // Refunding a finished order also takes back what the store and the salesman earned, the points
  // and the sale count. All figures return to those before the delivery.
  end(world, delivery, 7)
  expect(moved()).toEqual([-3333, 33, 3133, 100])
  expect([goods.stock, goods.sold]).toEqual([stock - 1, sold + 1])
})

// An unpaid order already reserves the item for its buyer. Others get one message while it is
// reserved and another once it is paid.
test('a private item is sold once, and its seller gets the money', async () => {
  const [mei, mum, soda] = people('1', '12', '14') as [Ask, Ask, Ask]
  const earned = async () => Number((await soda('&p=member&do=memberInfo')).data.credit2)
  const plants = (
    (await mei('&p=pocket&do=infoList', { page: 1, keyword: '绿植' })).data.list as { id: string; transfermoney: string }[]
  )[0]!
  const buy = (ask: Ask, addressid: number) => ask('&p=pocket&do=createOrder', { id: plants.id, payfor: 7, addressid })
  const before = await earned()
  const { orderid } = (await buy(mei, 1)).data
  expect((await buy(mum, 2)).message).toContain('已被别人拍下')
  // A buyer who returns from the cashier continues the same order.
  expect((await buy(mei, 1)).data.orderid).toBe(orderid)
  const { tid, price } = (await mei('&p=pay&do=getOrderInfo', { orderid })).data
  expect(price).toBe(plants.transfermoney)
  expect((await mei('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).errno).toBe(0)
  expect((await buy(mum, 2)).message).toBe('来晚了，已经卖出')
  // The platform keeps a 6 percent commission.
  expect((await earned()) - before).toBeCloseTo(Number(price) * 0.94)
})

/**
 * Follows the return type of `people`. The casts to tuples of `Ask` let a test take a fixed number
 * of senders out of the array.
 */
type Ask = ReturnType<typeof people>[number]

// The times passed to `passTime` count from the same frozen moment, so they are 10 seconds, 20
// seconds and one hour after the start.
test('a simulated store delivers its orders by itself, until a user runs the store', async () => {
  const world = createCity()
  const buyer = memberOf(world, '12')!
  const goods = goodsOf(world, '102')!
  const buy = () => {
    const draft = {
      plugin: 'rush',
      title: '',
      price: 100,
      seller: goods.store,
      use: 'store' as const,
      lines: [{ of: goods, num: 1, unit: 100 }]
    }
    const order = place(world, buyer, draft)
    pay(world, order.tid, '微信支付')
    return order
  }
  const first = buy()
  passTime(world, Date.now() + 10_000)
  expect(first.status).toBe(8)
  passTime(world, Date.now() + 20_000)
  expect(first.status).toBe(4)
  const second = buy()
  // The flag is set after the second order was paid, so the simulation must also leave alone
  // orders that were placed before a user took over.
  goods.store.played = true
  passTime(world, Date.now() + 3_600_000)
  expect(second.status).toBe(8)
})

test('a team order gets its code when the team is full', async () => {
  const [mei] = people('12') as [Ask]
  const { orderid, tid } = (await mei('&p=pay&do=createOrder', { id: '303', num: 1, buystatus: 1, usestatus: 0 })).data
  await mei('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  const state = async () => {
    const { fightstatus } = (await mei('&p=member&do=orderList', { page: 1 })).data.myorder[0]
    return [fightstatus, (await mei('&p=pay&do=orderDetail', { orderid })).data.codeNum]
  }
  expect(await state()).toEqual([1, '0'])
  // Moving the date is enough: the next request brings the world up to date, which fills the team
  // and issues the code.
  vi.setSystemTime(Date.now() + 30_000)
  expect(await state()).toEqual([2, '1'])
})

test('a red packet claimed on the home page can be used in the order form, and only one festival runs at a time', async () => {
  // Set before the server is created, so its world starts within the first festival.
  vi.setSystemTime('2026-12-20T12:00:00')
  const [mum] = people('12') as [Ask]
  const offered = async (id: string) => (await mum('&p=redpack&do=festivalRedPackDesc', { id })).data
  const titles = async () => {
    const { redpacklist } = (await mum('&p=pay&do=orderSubmit', { id: '201', num: 1 })).data
    return (redpacklist.list as { title: string }[]).map(({ title }) => title)
  }
  const festival = await offered('')
  // Proves that the packet comes from the claim below and wasn't in the member's possession
  // before.
  expect(await titles()).not.toContain('暖锅红包')
  // One claim takes all packets of the festival, with their ids joined by commas. The festival's
  // own id goes along with them.
  const ids = (festival.list as { id: string }[]).map(({ id }) => id).join()
  const claim = { id: ids, red_pack_source: '3', festival_id: festival.current }
  expect((await mum('&p=redpack&do=getRedPack', claim)).errno).toBe(0)
  expect((await mum('&p=redpack&do=getRedPack', claim)).message).toBe('您已经领取过了')
  expect(await titles()).toContain('暖锅红包')
  expect([festival.next, (await offered('')).switch]).toEqual(['', 0])
  vi.setSystemTime('2027-01-02T12:00:00')
  expect((await offered('')).list[0].title).toBe('新年红包')
})

test('the order form keeps the chosen address', async () => {
  const [mei] = people('1') as [Ask]
  const { id } = (await mei('&p=member&do=saveAddress', { name: '公司', tel: '13800000000', type: 0 })).data
  const preview = async (addressid: string) => (await mei('&p=pay&do=orderSubmit', { id: '107', num: 1, addressid })).data.address.id
  // The first preview shows address 1 although a newer one was saved, so the second result can
  // only come from the id that was passed.
  expect([await preview(''), await preview(id)]).toEqual(['1', id])
})

test('the demo user has an order in every state, and every popular search finds something', async () => {
  const [mei] = people('1') as [Ask]
  const count = async (status: number) => (await mei('&p=member&do=orderList', { page: 1, status })).data.myorder.length
  // The second argument of `expect` names the status or the search that failed, since the loops
  // run many checks on the same line.
  for (const status of [0, 1, 2, 3, 4, 5, 7, 8, 9]) expect(await count(status), `status ${status}`).toBeGreaterThan(0)
  for (const search of (await mei('&do=GetPlatformInfor', { type: 2 })).data.data)
    expect((await mei('&do=Search', { search })).data.list, search).not.toEqual([])
})

// Stock is a changeable field of the goods, so two worlds must not share goods objects. The first
// half checks this through requests, the second by comparing the objects themselves.
test('an order on one server changes nothing on another server', async () => {
  const stock = async (ask: Ask) => (await ask('&p=goods&do=getGoodsDetail', { id: '101' })).data.stk
  const [one] = people('1') as [Ask]
  const [other] = people('1') as [Ask]
  const before = await stock(other)
  await one('&p=pay&do=createOrder', { id: '101', num: 2, usestatus: 0 })
  expect([await stock(one), await stock(other)]).toEqual([before - 2, before])

  const sold = (world: World) => world.orders.flatMap(({ lines }) => lines.map(({ of }) => of))
  // A `Set` finds objects by identity, not by content. Equal goods in two worlds pass, and one
  // shared object fails.
  const others = new Set(sold(createCity()))
  expect(sold(createCity()).filter(one => others.has(one))).toEqual([])
})

test('the server answers GET requests, sends video paths in Base64 and refuses duplicate actions', async () => {
  const server = createServer()
  const info = await server.request(`${SCRIPT}?i=2&do=GetPlatformInfor`)
  expect(((await info.json()) as { data: { name: string } }).data.name).toBe('湖畔同城')

  // Builds one part of a multipart body by hand. The format needs `\r\n` line ends and an empty
  // line between head and value. The boundary `cut` must match the one in `headers`, and the last
  // one ends with two more hyphens.
  const part = (head: string, value: string) => `--cut\r\nContent-Disposition: form-data; ${head}\r\n\r\n${value}\r\n`
  const body = `${part('name="file"; filename="a.mp4"\r\nContent-Type: video/mp4', 'film')}${part('name="is_base"', '1')}--cut--`
  const headers = { 'content-type': 'multipart/form-data; boundary=cut' }
  const sent = (await (await server.request(`${SCRIPT}?i=2&do=uploadFiles`, { method: 'POST', body, headers })).json()) as {
    data: { img: string }
  }
  // With `is_base` set, the response holds the path in Base64. Decoded, it must be a path from
  // which the same server returns the uploaded bytes.
  expect(await (await server.request(atob(sent.data.img))).text()).toBe('film')

  const action = () => ({})
  expect(() => collectActions([{ '&do=A': action }, { '&do=A': action }])).toThrow('&do=A')
})

// The order contains two kinds of money: the goods, which count for the store, and the card for
// 9.9, which doesn't. Only the first part comes back in a refund.
test('a member card bought with goods earns the store nothing and survives a refund of the goods', async () => {
  const ask = asking(createServer())
  const { token } = (await ask('', '&p=member&do=userLogin', { phone: '13755550000', password: '1234', type: 2 })).data
  const [newcomer, mei] = [token, 'local-1'].map(one => (action: string, fields?: object) => ask(one, action, fields)) as [Ask, Ask]
  const today = async () => Number((await mei('&p=store&do=storeInfo', { storeid: '2' })).data.todaymoney)
  const own = async () => (await newcomer('&p=member&do=memberInfo')).data as { credit1: number; credit2: string; halfcardflag: number }
  const [taken, before] = [await today(), await own()]
  const { orderid, tid } = (await newcomer('&p=pay&do=createOrder', { id: '102', num: 2, usestatus: 0, vip_card_id: '1' })).data
  expect((await newcomer('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).errno).toBe(0)
  // Another window tries to pay for the same order.
  expect((await newcomer('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).message).toContain('已支付')
  // Taken from the change in the member's balance, so it includes the card. The store's figure for
  // today must rise by 9.9 less than this.
  const paid = Number(before.credit2) - Number((await own()).credit2)
  expect((await today()) - taken).toBeCloseTo(paid - 9.9)
  expect((await mei('&p=store&do=storeRefund', { storeid: '2', id: orderid })).errno).toBe(0)
  expect(await today()).toBeCloseTo(taken)
  const after = await own()
  expect(Number(before.credit2) - Number(after.credit2)).toBeCloseTo(9.9)
  // The points return to the old number, while the card stays active.
  expect([after.credit1, after.halfcardflag]).toEqual([before.credit1, 1])
})

test('a free prize doesn’t use up the discount on the first order', () => {
  const world = createCity()
  const newcomer = memberOf(world, '17')!
  const goods = goodsOf(world, '102')!
  const discount = () => terms(world, newcomer, { goods, num: 1, unit: goods.price, isTeam: false }).first
  const order = (unit: number) =>
    place(world, newcomer, { plugin: 'rush', title: goods.title, price: unit, lines: [{ of: goods, num: 1, unit }] })
  // An order with price 0 leaves the discount in place. The next one uses it up as soon as it is
  // placed, without any payment.
  order(0)
  expect(discount()).toBeGreaterThan(0)
  order(goods.price)
  expect(discount()).toBe(0)
})

test('a refund returns stock to edited goods, unless its combination of options was deleted', async () => {
  const [mum, mei] = people('12', '1') as [Ask, Ask]
  // Returns the total stock and the sum over the combinations. The two must stay equal, whatever
  // is sold, edited or returned.
  const stock = async () => {
    const { stk, spec } = (await mum('&p=goods&do=getGoodsDetail', { id: '302' })).data
    return [stk, (spec.info as { stock: number }[]).reduce((sum, one) => sum + one.stock, 0)]
  }
  const { goods } = (await mei('&p=Store&do=createGoods', { storeid: '2', id: '302' })).data
  const save = (options: object[]) => {
    const coded = { spec: Base64.encode(JSON.stringify(goods.spec)), options: Base64.encode(JSON.stringify(options)) }
    return mei('&p=Store&do=saveGoods', { ...goods, ...coded, storeid: '2', id: '302', type: 'fightgroup', status: 1, endtime: '' })
  }
  const buy = async (specid: string) =>
    (await mum('&p=pay&do=createOrder', { id: '302', num: 1, usestatus: 0, buystatus: 2, specid })).data.orderid
  const options = goods.options as { id: string }[]
  // Both orders must be placed before the edit, so that the first one refers to a combination that
  // no longer exists when it is cancelled.
  const orders = [await buy(options[0]!.id), await buy(options[1]!.id)]
  expect((await save(options.slice(1))).errno).toBe(0)
  const [left] = await stock()
  for (const id of orders) expect((await mum('&p=pay&do=cancelOrder', { id })).errno).toBe(0)
  // Two orders are cancelled, but only one unit returns. The other belonged to the deleted
  // combination, and adding it to the total alone would make the two numbers differ.
  expect(await stock()).toEqual([left + 1, left + 1])
})

test('a member can’t join a team twice or after its end', () => {
  const world = createCity()
  const [mum, soda] = [memberOf(world, '12')!, memberOf(world, '14')!]
  const team = openTeam(world, goodsOf(world, '301')!, mum)
  expect(() => checkTeam(world, team, mum)).toThrow()
  expect(() => checkTeam(world, team, soda)).not.toThrow()
  // The end itself is already too late: a team is closed at `until`, not just after it. Nothing
  // but the clock changes between the two checks of this member.
  world.clock.now = team.until
  expect(() => checkTeam(world, team, soda)).toThrow()
})

test('a sale ends on time in a store that a user runs, and simulated stores renew their sales', async () => {
  const [mum, mei] = people('12', '1') as [Ask, Ask]
  // The response isn't needed. The request makes store 2 count as run by a user, so its sale of
  // goods 102 isn't renewed.
  await mei('&p=store&do=storeInfo', { storeid: '2' })
  // Jumps 60 hours in one step, so the requests below must catch up on every end and renewal in
  // between.
  vi.setSystemTime(Date.now() + 60 * 3_600_000)
  const state = async (id: string) => (await mum('&p=goods&do=getGoodsDetail', { id })).data.sales_status
  expect([await state('102'), await state('101'), await state('701')]).toEqual([3, 2, 2])
  expect((await mum('&p=pay&do=createOrder', { id: '102', num: 1, usestatus: 0 })).message).toBe('活动已结束')
  const listed = (await mum('&p=rush&do=homeList', { page: 1, page_index: 50, is_total: 1 })).data.list as { id: string }[]
  expect(listed.map(({ id }) => id)).toContain('101')
  expect(listed.map(({ id }) => id)).not.toContain('102')
})

test('a refund returns money and points, and the code can’t be used after the refund request', async () => {
  const ask = asking(createServer())
  const { token } = (await ask('', '&p=member&do=userLogin', { phone: '13755550000', password: '1234', type: 2 })).data
  const [buyer, mei, dashu] = [token, 'local-1', 'local-2'].map(one => (action: string, fields?: object) => ask(one, action, fields)) as [
    Ask,
    Ask,
    Ask
  ]
  await mei('&p=store&do=storeInfo', { storeid: '2' })
  const purse = async () => {
    const { credit1, credit2 } = (await buyer('&p=member&do=memberInfo')).data
    return [credit1, credit2]
  }
  const before = await purse()
  // Uses points for the order as well, so the refund has to restore both parts of the purse.
  const { orderid, tid } = (await buyer('&p=pay&do=createOrder', { id: '102', num: 1, usestatus: 0, creditstatus: 1 })).data
  await buyer('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  const { checkcode } = (await buyer('&p=pay&do=orderDetail', { orderid })).data.checkcodes[0]
  expect((await buyer('&p=pay&do=afterSaleApply', { id: orderid, type: 1, checkcodes: [checkcode] })).errno).toBe(0)
  // The code is already blocked by the request, before anyone has decided on the refund. Otherwise
  // the buyer could use it and still get the money back.
  expect((await dashu('&p=store&do=checkcodeCash', { storeid: '2', verifcode: checkcode })).errno).toBe(1)
  // This member may not refund orders of the store. The refused attempt must leave the order as it
  // was, so that the next call can still refund it.
  expect((await dashu('&p=store&do=storeRefund', { storeid: '2', id: orderid })).message).toContain('没有权限')
  expect((await mei('&p=store&do=storeRefund', { storeid: '2', id: orderid })).errno).toBe(0)
  expect(await purse()).toEqual(before)
})
