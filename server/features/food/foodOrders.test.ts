/*
 * Runs the food features through ask, with request names and fields as a client would send them,
 * and checks the replies. The tests follow a purchase from cart to payment, then the refusals: a
 * dish off the shelf, distance, late payment, missing rights and a closed kitchen. One test edits
 * a dish while a buyer has it in the cart. Where the exact cart contents matter, the cart is
 * emptied before it is filled.
 */
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import { linesOf, selectionOf, type StoreCart } from '@/features/food/cart'
import { freshServer } from '../../asking'

/**
 * The clock starts at noon, when the kitchens ordered from must be open, and wait moves it in
 * seconds. Each test needs its own state: the second takes dish 904 off the shelf, and the third
 * orders it.
 */
const { ask, wait } = freshServer(new Date('2026-03-05T12:00'))

const PREVIEW = '&p=citydelivery&do=deliveryOrderSubmit'
const CREATE = '&p=citydelivery&do=createDeliveryOrder'
/**
 * BUYER doubles as a manager of store 2, so the same token can change that store's dishes.
 */
const [BUYER, MERCHANT] = ['local-token', 'local-2']
/**
 * Sets the count rather than adding to it, so 0 removes the line.
 */
const put = (dish: string, times = 1, token = BUYER) =>
  ask(token, '&p=citydelivery&do=changeShopCart', { goodid: dish, specid: 0, num: times })
const cart = async () => (await ask(BUYER, '&p=citydelivery&do=cartinfo')).data.list as StoreCart[]
/** The whole cart, in the format of the order form. */
const wholeCart = async () => {
  const carts = await cart()
  // Uses the client's own helpers, so the tests notice when form and server stop agreeing on the
  // format.
  return base64Json(selectionOf(carts, new Set(carts.flatMap(linesOf).map(({ id }) => id))))
}
const empty = () => ask(BUYER, '&p=citydelivery&do=deteShopCart')
const addressOf = async (token = BUYER) => (await ask(token, '&p=member&do=addressList', { type: 0 })).data[0].id

test('food of two stores is ordered and paid together, and each store gets its part', async () => {
  await empty()
  await put('901', 2)
  await put('904', 2)
  const goodsinfo = await wholeCart()
  const { data: preview } = await ask(BUYER, PREVIEW, { goodsinfo, type: 1 })
  expect(preview.list).toHaveLength(2)
  const [{ allmoney: first }, { allmoney: second }] = preview.list
  // Each store's allmoney is taken before the member discount, so that is subtracted once here.
  // The sums pass through text and floating point, hence the tolerance.
  expect(Number(preview.statistics.toatlprice)).toBeCloseTo(Number(first) + Number(second) - Number(preview.statistics.vipdiscount))

  const made = await ask(BUYER, CREATE, { goodsinfo, buytype: 1, addressid: await addressOf() })
  const deliverystring = made.data.info
  // Creating the order empties the cart, before any payment.
  expect(await cart()).toEqual([])
  const info = await ask(BUYER, '&p=pay&do=getOrderInfo', { orderid: 0, plugin: 'citydelivery', deliverystring })
  expect(info.data.price).toBe(preview.statistics.toatlprice)
  await ask(BUYER, '&p=pay&do=requestPay', { order_no: info.data.tid, pay_type: 1 })
  const { data: paid } = await ask(BUYER, '&p=pay&do=payOver', { tid: info.data.tid })
  const { data: order } = await ask(BUYER, '&p=citydelivery&do=orderDetail', { id: paid.orderid })
  expect(order.storelist.map(({ status }: { status: number }) => status)).toEqual([8, 8])
  // The same selection finds no lines any more, so a repeated request makes no second order.
  expect((await ask(BUYER, CREATE, { goodsinfo, buytype: 1, addressid: await addressOf() })).message).toBe('购物车里没有要购买的商品')
})

test('if one store refuses an order, the cart and the stock stay unchanged', async () => {
  await empty()
  await put('901')
  await put('904')
  const goodsinfo = await wholeCart()
  // The dish goes off the shelf after the selection was made, so the refusal has to come from
  // creating the order.
  expect((await ask(BUYER, '&p=citydelivery&do=changeGoodsStatus', { storeid: 2, id: 904, status: 4 })).errno).toBe(0)
  const refused = await ask(BUYER, CREATE, { goodsinfo, buytype: 0 })
  expect(refused.message).toContain('已下架')
  const { data } = await ask(BUYER, '&p=member&do=orderList', { page: 1, status: 0 })
  expect(data.myorder.some(({ goodsname }: { goodsname: string }) => goodsname === '招牌红烧肉')).toBe(false)
  expect(await cart()).toHaveLength(2)
  // A larger count is refused for this dish, but 0 still works, so the buyer can clear the line.
  expect((await put('904', 2)).errno).toBe(1)
  await put('904', 0)
  expect(await cart()).toHaveLength(1)
})

test('a store refuses deliveries beyond its range', async () => {
  const mum = 'local-12'
  await put('904', 2, mum)
  const far = await ask(mum, '&p=citydelivery&do=goodsInfo', { storeid: 7 })
  await put(far.data.goodslist[0].categoods[0].id, 1, mum)
  // Orders by sid instead of goodsinfo, so each call covers one store's part of the same cart.
  const order = async (sid: string) => ask(mum, CREATE, { sid, buytype: 1, addressid: await addressOf(mum) })
  expect((await order('7')).message).toContain('超出配送范围')
  expect((await order('2')).errno).toBe(0)
})

test('an order at a table pays for seats and no packing, and only staff manage tables', async () => {
  await empty()
  await put('901')
  const { data } = await ask(BUYER, PREVIEW, { sid: 1, tableid: 1, type: 0 })
  const { toatlprice, packingmoney } = data.statistics
  const made = await ask(BUYER, CREATE, { sid: 1, tableid: 1, eatstatus: 1, eatnum: 3, buytype: 0 })
  const info = await ask(BUYER, '&p=pay&do=getOrderInfo', { deliverystring: made.data.info, plugin: 'citydelivery' })
  // The preview counts packing and no seats. With a total of 50, packing of 2 and a fee of 1 for a
  // seat, three diners pay 50 + 3 - 2 = 51.
  expect(Number(info.data.price)).toBeCloseTo(Number(toatlprice) + 3 * Number(data.tableinfo.mealfee) - Number(packingmoney))
  // Sixteen minutes later the unpaid order can no longer be paid.
  wait(16 * 60)
  expect((await ask(BUYER, '&p=pay&do=requestPay', { order_no: info.data.tid, pay_type: 1 })).errno).toBe(1)
  expect((await ask('local-12', '&p=citydelivery&do=tableEdit', { storeid: 1, tableid: 1, type: 'detele' })).errno).toBe(1)
  // A verifying clerk can read the menu but not change it.
  expect((await ask(MERCHANT, '&p=citydelivery&do=storeGoodsList', { storeid: 2, status: 2, page: 1 })).data.list).not.toEqual([])
  expect((await ask(MERCHANT, '&p=citydelivery&do=changeGoodsStatus', { storeid: 2, id: 904, status: 4 })).errno).toBe(1)
})

test('an edited dish keeps the ids of its sizes, and buyers see the change', async () => {
  const { data } = await ask(BUYER, '&p=citydelivery&do=createGoodsPage', { storeid: 2, id: 923 })
  const [plain, almond] = data.goods.optionArray
  const step = (addtype: number) => ask(BUYER, '&p=citydelivery&do=addShopCart', { goodid: 923, specid: plain.id, addtype })
  await empty()
  await step(1)
  // The first size is left out and so deleted, the second keeps its id, and the row without an id
  // becomes a new size.
  const optionArray = base64Json([
    { ...almond, price: '16' },
    { name: '开心果', price: '19', oldprice: '20', daystock: '5', allstock: '5' }
  ])
  const saved = await ask(BUYER, '&p=citydelivery&do=saveDeliveryGoods', {
    ...data.goods,
    storeid: 2,
    name: '可颂',
    optionArray,
    optionstatus: 1,
    status: '2'
  })
  expect(saved.errno).toBe(0)
  const { data: dish } = await ask(BUYER, '&p=citydelivery&do=goodsDetail', { id: 923 })
  expect(dish.goodsname).toBe('可颂')
  expect(dish.specarray.map(({ name, price }: { name: string; price: string }) => [name, price])).toEqual([
    ['杏仁', '16.00'],
    ['开心果', '19.00']
  ])
  expect(dish.specarray[0].id).toBe(almond.id)
  expect((await step(1)).errno).toBe(1)
  // A deleted size can still be removed from the cart.
  await step(0)
  expect(await cart()).toEqual([])
})

test('a kitchen that is closed refuses orders and names its hours; others cook until late', async () => {
  // Fourteen hours after noon it is 02:00.
  wait(14 * 3600)
  await empty()
  await put('901')
  const order = async (sid: string) => (await ask(BUYER, CREATE, { sid, buytype: 0 })).message
  expect(await order('1')).toContain('10:00-21:30')
  expect((await ask(BUYER, PREVIEW, { sid: 1 })).errno).toBe(1)
  await put('948')
  // Store 1 is closed and still in the cart, but sid limits the check to store 13.
  expect((await ask(BUYER, PREVIEW, { sid: 13, type: 1 })).errno).toBe(0)
  const { list } = (await ask(BUYER, '&p=citydelivery&do=storeList', { page: 1 })).data
  const open = (list as { id: string; is_business: number }[]).filter(one => one.is_business).map(({ id }) => id)
  expect(open).toEqual(['13'])
  // Turns the clock back to 23:00.
  wait(-3 * 3600)
  expect(await order('3')).not.toContain('休息中')
})
