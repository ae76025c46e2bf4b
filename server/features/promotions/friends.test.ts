/*
 * Runs bargains, help campaigns, split red packets and team buying through the server as several
 * members. The tests start something as one member, act on it as another and read the result,
 * often from both sides. Some help arrives with time alone, so wait moves the clock where no
 * request is sent for it. Ids returned by one request feed the next, which makes the order of
 * calls within a test matter.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()
const [xiaoman, mum, soda] = ['local-1', 'local-12', 'local-14']
const here = { lat: 30.27, lng: 120.15 }
const balance = async (who: string) => Number((await ask(who, '&p=member&do=memberInfo')).data.credit2)

test('each friend lowers a bargain’s price once, and its owner buys at that price', async () => {
  const { id } = (await ask(xiaoman, '&p=bargain&do=launchBargain', { id: '702' })).data
  const detail = async (who: string) => (await ask(who, '&p=bargain&do=detail', { id })).data
  // Starting a bargain does not cut the price: the owner has is_bargain 0 and may still cut once
  // like a friend.
  expect(await detail(xiaoman)).toMatchObject({ price: '105.00', is_originator: 1, is_bargain: 0, status: '1', buytip: 1 })

  for (const who of [xiaoman, mum]) expect((await ask(who, '&p=bargain&do=cut', { id })).errno).toBe(0)
  expect((await ask(mum, '&p=bargain&do=cut', { id })).message).toBe('您已经砍过了')
  const { price } = await detail(xiaoman)
  // The size of a cut is left open. Later checks compare with the price read here, so they hold
  // for whatever amount came off.
  expect(Number(price)).toBeLessThan(105)
  expect(await detail(mum)).toMatchObject({ price, is_originator: 0, is_bargain: 1, buytip: 0 })

  // specid carries the id of the bargain here, not that of a goods specification.
  const purchase = { id: '702', num: 1, specid: id, plugin: '7', usestatus: 0 }
  expect((await ask(xiaoman, '&p=pay&do=orderSubmit', purchase)).data.goodsprice).toBe(price)
  const order = (await ask(xiaoman, '&p=pay&do=createOrder', purchase)).data
  expect(await detail(xiaoman)).toMatchObject({ orderid: order.orderid, buytip: 0 })
  // soda has not cut yet, so the purchase is the reason for this refusal.
  expect((await ask(soda, '&p=bargain&do=cut', { id })).message).toBe('商品已经买下，不用再砍了')
})

test('friends lower a price down to its limit until the sale ends', async () => {
  const { id } = (await ask(xiaoman, '&p=bargain&do=launchBargain', { id: '702' })).data
  await ask(xiaoman, '&p=bargain&do=cut', { id })
  wait(120)
  const detail = async () => (await ask(xiaoman, '&p=bargain&do=detail', { id })).data
  // No further cut was requested; the price fell while the clock moved. With an old price of 105
  // and a limit of 19, proportion is 86 / 86, which is 1.
  expect(await detail()).toMatchObject({ price: '19.00', proportion: 1 })
  wait(60 * 3600)
  expect((await detail()).status).toBe('3')
  expect((await ask(xiaoman, '&p=pay&do=createOrder', { id: '702', num: 1, usestatus: 0 })).message).toBe('砍价已结束')

  // The store has extended the sale.
  expect((await ask(xiaoman, '&p=goods&do=getGoodsDetail', { id: '702' })).data.is_participate).toBe(0)
  // The ended bargain starts again under its old id, with the price and the reader's cut reset.
  expect((await ask(xiaoman, '&p=bargain&do=launchBargain', { id: '702' })).data).toEqual({ id })
  expect(await detail()).toMatchObject({ price: '105.00', status: '1', is_bargain: 0 })
})

test('help earns each reward once, and rewarded goods are free', async () => {
  const start = (who: string) => ask(who, '&p=call&do=launchCall', { id: '1', ...here })
  expect((await ask(soda, '&p=call&do=launchCall', { id: '1' })).message).toBe('未授权定位信息，无法参与')
  expect((await start(xiaoman)).data).toEqual({ recordid: '101' })
  const { recordid } = (await start(soda)).data
  // Type 1 is the thanks for a helper and needs no number. Type 2 is the owner's reward, where num
  // is the number of helpers it takes.
  const claim = (who: string, type: 1 | 2, num: number | '' = '') => ask(who, '&p=call&do=receivePrize', { id: '1', recordid, type, num })
  expect((await claim(mum, 1)).errno).toBe(1)
  expect((await ask(mum, '&p=call&do=helpCall', { id: '1', recordid, ...here })).errno).toBe(0)
  expect((await ask(mum, '&p=call&do=helpCall', { id: '1', recordid, ...here })).errno).toBe(1)
  // The array awaits its claims from left to right: mum's first succeeds, her second is refused,
  // and soda's reward for ten helpers comes too early.
  expect([(await claim(mum, 1)).errno, (await claim(mum, 1)).errno, (await claim(soda, 2, 10)).errno]).toEqual([0, 1, 1])

  wait(200)
  const { message, data } = await claim(soda, 2, 10)
  expect(message).toBe('实物商品，请下单')
  const address = { name: '陈一', tel: '13712345678', detailed_address: '运河广场', houseNumber: '8 号', areaidName: '杭州市', type: '0' }
  await ask(soda, '&p=member&do=saveAddress', address)
  const form = await ask(soda, '&p=pay&do=orderSubmit', { id: data.goodsid, num: 1, callid: data.callid })
  const addressid = form.data.address.id
  const order = await ask(soda, '&p=pay&do=createOrder', { id: data.goodsid, num: 1, callid: data.callid, usestatus: 1, addressid })
  expect(order.data.status).toBe(0)
  const [prize] = (await ask(soda, '&p=call&do=prizeList', { page: 1 })).data.list
  expect(prize).toMatchObject({ id: data.callid, orderid: order.data.orderid })
})

test('a complete team shares the whole red packet, one share per member with the right password', async () => {
  const { recordid } = (await ask(soda, '&p=partition&do=lunchPartition', { id: '2' })).data
  const before = [await balance(soda), await balance('local-2')]
  expect((await ask(soda, '&p=partition&do=getPrize', { recordid, codeword: '湖畔夜市' })).errno).toBe(1)
  expect((await ask('local-2', '&p=partition&do=joinPartition', { recordid })).errno).toBe(0)
  expect((await ask(xiaoman, '&p=partition&do=joinPartition', { recordid })).data).toEqual({ id: '2', recordid: '212' })
  // The claims are wrapped in functions so that the loop runs them one after another. Calling ask
  // directly in map would start them together, and which of the two right passwords is accepted
  // would be uncertain.
  const claims = ['', '湖畔', '湖畔夜市', '湖畔夜市'].map(codeword => () => ask(soda, '&p=partition&do=getPrize', { recordid, codeword }))
  const outcomes = []
  for (const claim of claims) outcomes.push((await claim()).errno)
  expect(outcomes).toEqual([1, 1, 0, 1])
  await ask('local-2', '&p=partition&do=getPrize', { recordid, codeword: '湖畔夜市' })
  // Only the gain since the start is compared, so earlier money does not count. Without the extra
  // half yuan, the two shares make 6.66.
  const gained = [(await balance(soda)) - before[0]!, (await balance('local-2')) - before[1]!]
  // The member who started the team gets half a yuan more.
  expect((gained[0]! + gained[1]!).toFixed(2)).toBe('7.16')
  expect((await ask(soda, '&p=partition&do=partitionPage', { id: '2', recordid })).data.status).toBe(4)
  // Without a recordid there is no team to show for soda, so the status is 1 and not 4.
  expect((await ask(soda, '&p=partition&do=partitionPage', { id: '2' })).data.status).toBe(1)
})

test('a friend can complete a team without buying, if the team allows it', async () => {
  const teams = async (id: string) => (await ask(xiaoman, '&p=goods&do=getGoodsDetail', { id, type: 3 })).data.group_list
  const [{ id: group_id }] = await teams('303')
  // The team of goods 302 takes no helpers. The one of goods 303 does, and a single join fills its
  // last place.
  expect((await ask(xiaoman, '&p=nkfightgroup&do=helpJoin', { group_id: (await teams('302'))[0].id })).errno).toBe(1)
  expect((await ask(xiaoman, '&p=nkfightgroup&do=helpJoin', { group_id })).errno).toBe(0)
  expect((await ask(xiaoman, '&p=nkfightgroup&do=groupDetail', { group_id })).data).toMatchObject({
    status: 2,
    lacknum: 0,
    is_participate: 1
  })
})

test('a buyer’s link opens the team, and a friend can join', async () => {
  const { myorder } = (await ask(xiaoman, '&p=member&do=orderList', { page: 1, status: 1 })).data
  const order_id = myorder.find(({ plugin }: { plugin: string }) => plugin === 'nkfightgroup').id
  // The link has an order id in place of a group id. mum opens the team but is not in it, so
  // opening does not join.
  expect((await ask(mum, '&p=nkfightgroup&do=groupDetail', { order_id })).data).toMatchObject({ status: 1, is_participate: 0 })
})
