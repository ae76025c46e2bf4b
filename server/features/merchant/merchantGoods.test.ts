// @vitest-environment jsdom
// The app code below needs a browser.
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import { goodsFields, goodsForm, type GoodsForm } from '@/features/merchant/goodsForm'
import { asking } from '../../asking'
import { createServer } from '../../index'

const owner = 'local-1'
const friend = 'local-12'

/**
 * Every call starts a server of its own, so the tests don't see each other's changes. Loading and
 * saving go through the converters of the app's editor, which means that a round trip tests both
 * the app's form and the server.
 */
function merchant() {
  const ask = asking(createServer())
  const load = async (id: string, type: string) =>
    goodsForm((await ask(owner, '&p=Store&do=createGoods', { id, type, storeid: '2' })).data, type)
  // The last argument lets another account try to save. Fields in more replace those of the form.
  const save = async (id: string, form: GoodsForm, more: Partial<GoodsForm>, token = owner) =>
    ask(token, '&p=Store&do=saveGoods', goodsFields({ ...form, ...more }, '2', id))
  const list = async (status: number, fields: object = {}) =>
    (await ask(owner, '&p=store&do=getStoreGoods', { sid: '2', status, ...fields })).data.list as { id: string; goods_name: string }[]
  const change = (goodsid: string, operation: number) => ask(owner, '&p=store&do=changeGoodsStatus', { storeid: '2', goodsid, operation })
  return { ask, load, save, list, change }
}
/**
 * The id 0 marks something new; the server gives such items an id of their own when the goods are
 * saved.
 */
const group = (title: string, ...items: string[]) => ({ id: '0', title, items: items.map(name => ({ id: '0', title: name })) })

test('members buy new goods with specs, edited specs keep their prices, and orders the names of what was bought', async () => {
  const { ask, load, save, list } = merchant()
  const combine = async (spec: object[], options: object[] = []) =>
    (await ask(owner, '&p=Store&do=specToOption', { spec: base64Json(spec), options: options.length ? base64Json(options) : [] })).data
  const spec = [group('尺寸', '小', '大'), group('口味', '原味')]
  const options = await combine(spec)
  // The first group changes slowest, and titles are joined with a space.
  expect(options.map(({ title }: { title: string }) => title)).toEqual(['小 原味', '大 原味'])
  options[0] = { ...options[0], price: '10', stock: '1' }
  // The stocks of 1 and 4 make up the 5 that the goods have in total.
  options[1] = { ...options[1], price: '15', stock: '4' }

  const blank = await load('', 'rush')
  const written = { name: '司康', price: '10', oldprice: '20', num: '5', hasSpecs: true, spec, options }
  expect((await save('', blank, written, friend)).errno).toBe(1)
  // Both refusals come before anything is stored, so the search below finds only the goods of the
  // third attempt.
  expect((await save('', blank, { ...written, price: '0' })).message).toBe('价格必须大于 0')
  expect((await save('', blank, written)).errno).toBe(0)
  const { id } = (await list(2, { keyword: '司康' }))[0]!
  const detail = async () => (await ask(friend, '&p=goods&do=getGoodsDetail', { id, type: '1' })).data
  const { spec: offered } = await detail()
  const large = offered.info.find(({ title }: { title: string }) => title === '大 原味')
  // A spec is identified by its item ids in the order of the groups, here the second size and the
  // first flavour.
  expect(large.specs).toBe(`${offered.list[0].item[1].id}_${offered.list[1].item[0].id}`)
  const order = await ask(friend, '&p=pay&do=createOrder', { id, num: 2, specid: large.id, usestatus: 0, plugin: 'rush' })
  await ask(friend, '&p=pay&do=requestPay', { order_no: order.data.tid, pay_type: 1 })
  // Two of the 5 pieces are sold, which leaves 3, and the large size alone goes from 4 to 2.
  expect(await detail()).toMatchObject({ stk: 3, buy_num: 2 })

  const stored = await load(id, 'rush')
  const wider = [{ ...stored.spec[0]!, items: [...stored.spec[0]!.items, { id: '0', title: '特大' }] }, stored.spec[1]!]
  // Known titles get back their id, price and stock, while the added size comes with an empty
  // price for the merchant to fill in.
  expect(await combine(wider, stored.options)).toMatchObject([{ price: '10.00', stock: '1' }, { id: large.id, stock: '2' }, { price: '' }])

  // Replacing in the JSON text renames the item and the option title together. They have to agree,
  // because options are matched to combinations by title. The ids stay, so the server sees a
  // renamed spec and not a new one.
  const renamed = JSON.parse(JSON.stringify(stored).replaceAll('大', '中')) as GoodsForm
  expect((await save(id, renamed, {})).errno).toBe(0)
  expect((await detail()).spec.info[1].title).toBe('中 原味')
  const { orderid } = order.data
  const shown = [
    (await ask(friend, '&p=member&do=orderList', { page: 1 })).data.myorder[0].optionname,
    (await ask(friend, '&p=pay&do=orderDetail', { orderid })).data.optionName,
    (await ask(friend, '&p=pay&do=afterSale', { id: orderid })).data.optionName,
    (await ask(friend, '&p=pay&do=selfUse', { id: orderid })).data.optionName,
    (await ask(owner, '&p=store&do=orderList', { storeid: '2', page: 1 })).data.orderlist[0].optiontitle
  ]
  // All five views must still show the name at the time of purchase, although the spec itself is
  // now called otherwise.
  expect(shown).toEqual(shown.map(() => '大 原味'))
})

test('saving seeded goods without changes changes nothing', async () => {
  const { ask, load, save } = merchant()
  for (const [id, type, kind] of [
    ['102', 'rush', '1'],
    ['302', 'fightgroup', '3']
  ] as const) {
    const detail = async () => (await ask(friend, '&p=goods&do=getGoodsDetail', { id, type: kind })).data
    const before = await detail()
    expect((await save(id, await load(id, type), {})).errno).toBe(0)
    // Catches values that get lost or rounded on their way through the editor, for goods with and
    // without a team.
    expect(await detail()).toMatchObject(before)
  }
})

test('a new price without a team applies to all sizes, and a larger size stays more expensive', async () => {
  const { ask, load, save } = merchant()
  const form = await load('302', 'fightgroup')
  expect((await save('302', form, { aloneprice: '0' })).message).toBe('单购价必须大于 0')
  expect((await save('302', form, { aloneprice: '168' })).errno).toBe(0)
  const { aloneprice, spec } = (await ask(friend, '&p=goods&do=getGoodsDetail', { id: '302', type: '3' })).data
  const sizes = spec.info.map((size: { aloneprice: string }) => size.aloneprice)
  // The first value is the price of the goods, the others are the three sizes. The largest stays
  // 60 above the smaller ones.
  expect([aloneprice, ...sizes]).toEqual(['168.00', '168.00', '168.00', '228.00'])

  // Without the smaller sizes, the larger one costs what the merchant types.
  const { options, ...wide } = await load('302', 'fightgroup')
  // Only the size at 228 is left. The typed 200 differs from the former lowest price of 168, so
  // the rise is 200 - 228 = -28 and the size ends at exactly 200.
  expect((await save('302', { ...wide, options: options.slice(2) }, { aloneprice: '200' })).errno).toBe(0)
  expect((await load('302', 'fightgroup')).aloneprice).toBe('200.00')
})

test('a price ladder that was switched off comes back as it was', async () => {
  const { load, save } = merchant()
  const ladder = [{ max: '10', price: '5', vip_price: '4' }]
  await save('102', await load('102', 'rush'), { hasLadder: true, ladder })
  // The form is loaded afresh, so the ladder expected below must come from the server and not from
  // this test. The prices come back as typed, 5 and not 5.00, and the price for members, which the
  // active ladder doesn't hold, survives as well.
  await save('102', await load('102', 'rush'), { hasLadder: false })
  expect(await load('102', 'rush')).toMatchObject({ hasLadder: false, ladder })
})

test('unlisted and deleted goods can’t be bought', async () => {
  const { ask, list, change } = merchant()
  const buy = () => ask('local-19', '&p=pay&do=createOrder', { id: '102', num: 1, usestatus: 0, plugin: 'rush' })
  const isIn = async (tab: number) => (await list(tab)).some(({ id }) => id === '102')
  // Deleting works only from the bin, so operation 4 is refused while the goods are on sale.
  expect((await change('102', 4)).errno).toBe(1)
  await change('102', 2)
  // Tab 2 holds the goods on sale and tab 4 the unlisted ones. The awaits run from left to right,
  // so the purchase is tried last.
  expect([await isIn(2), await isIn(4), (await buy()).message]).toEqual([false, true, '商品已下架'])
  await change('102', 1)
  expect([await isIn(2), (await buy()).message]).toEqual([true, ''])
  // Operation 3 moves the goods to the bin, which is tab 8; the next one removes them for good.
  await change('102', 3)
  expect(await isIn(8)).toBe(true)
  await change('102', 4)
  expect(await isIn(8)).toBe(false)
  expect((await change('101', 2)).message).toBe('这不是您店铺的商品')
})
