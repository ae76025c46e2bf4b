/*
 * Checks the goods editor's form in the order in which it is used: its faults, its conversion to
 * request fields, the change of sale type and the choice of delivery methods. Most cases start
 * from `written`, a valid form for new rush goods, and change just what they are about. Whether an
 * id is passed matters throughout, since stored goods keep hidden values that new goods lose.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { switchSaleType, formFault, goodsFields, goodsForm, ladderFault, deliveryChoices, type GoodsForm } from './goodsForm'

const tier = (max: string, price: string, vip_price: string) => ({ max, price, vip_price })
/**
 * The values that rush goods need. The stock "0" is a non-empty string, so it passes the check for
 * missing values.
 */
const complete = { name: '吐司', price: '9.9', oldprice: '12', num: '0' }
/**
 * Built from empty settings, so the ladder is one empty tier. That is why `hasLadder: true` alone
 * already causes a fault.
 */
const written = (more: Partial<GoodsForm> = {}): GoodsForm => ({ ...goodsForm({}, 'rush'), ...complete, ...more })
const sold = { title: '大', price: '9.9', stock: '3' }
/**
 * The order matters: same-city delivery depends on a type being first or second in this list.
 */
const settings = { type: ['rush', 'groupon', 'fightgroup', 'bargain'], plugin: { delivery: '1' } }

// A pair of tiers is checked for sales, then member prices, then prices. Compared as text, "9"
// would come after "10", and the case with these values would fail.
test.each([
  ['no tier', [], undefined],
  ['equal prices with rising sales and member prices', [tier('10', '5', '4'), tier('20', '5', '4.5')], undefined],
  ['a price of 0', [tier('10', '0', '0')], undefined],
  ['a missing value', [tier('10', '5', '')], '请完善阶梯信息'],
  ['values are compared as numbers', [tier('9', '5', '4'), tier('10', '10', '9')], undefined],
  ['equal sales', [tier('10', '5', '4'), tier('10', '6', '5')], '每一个阶梯销售量需大于上一个阶梯销售量'],
  ['equal member prices', [tier('10', '5', '4'), tier('20', '6', '4')], '每一个阶会员价需大于上一个会员价'],
  ['a falling price', [tier('10', '5', '4'), tier('20', '4', '5')], '每一个价格需大于或等于上一个价格']
])('price ladder: %s', (_, tiers, fault) => {
  const found = ladderFault(tiers)
  // A fault has either `missing` or `order`, so one expected text covers both.
  expect(found?.missing ?? found?.order).toBe(fault)
})

// Only the first fault is returned, so a case with two faults also fixes their order. The time
// "0:00" is parsed as 0.
test.each<[string, Partial<GoodsForm>, string | undefined]>([
  ['a stock of 0 is valid', {}, undefined],
  ['an emptied price', { price: '' }, '请完善商品信息：价格'],
  ['the ladder comes before the name', { name: '', hasLadder: true }, '请完善阶梯价信息'],
  ['specs have their own prices, so they exclude a ladder', { hasLadder: true, hasSpecs: true }, '多规格与阶梯价不能同时设置'],
  ['the ladder is ignored for other sale types', { type: 'groupon', hasLadder: true }, undefined],
  ['the time limit of a team comes first', { type: 'fightgroup', name: '', grouptime: '0:00' }, '组团时间不能小于0'],
  ['each combination needs a price', { hasSpecs: true, options: [sold, { ...sold, title: '小', price: '' }] }, '请填写“小”的价格和库存'],
  ['each combination needs a stock', { hasSpecs: true, options: [{ ...sold, stock: '' }] }, '请填写“大”的价格和库存'],
  ['a sold-out combination is valid', { hasSpecs: true, options: [{ ...sold, stock: '0' }] }, undefined],
  ['a bargain needs its limits', { type: 'bargain' }, '请完善商品信息：好友帮砍限制数量']
])('form check: %s', (_, more, fault) => expect(formFault(written(more))?.text).toBe(fault))

test('goods are sent with times in milliseconds and lists in the server’s format', () => {
  const goods = {
    ...complete,
    starttime: '1700000000',
    endtime: '0',
    optionstatus: '1',
    spec: { 0: { id: '7', title: '尺寸', items: { 0: { id: '8', title: '大' } }, sort: '3' } },
    options: [{ id: '5', title: '大', price: '9.9', stock: '3' }],
    rules: [{ rule_pice: '1', rule_start: '2', rule_end: '3' }]
  }
  // With the default id these are stored goods; an empty id makes them new.
  const sent = (kind: string, id = '4') => goodsFields(goodsForm({ goods }, kind), '2', id)
  const fields = sent('rush')
  expect(fields).toMatchObject({ starttime: '1700000000000', endtime: '', optionstatus: 1, rules: goods.rules })
  // `lp_set` needs a ladder that is switched on, and `mbrredrate` needs the fourth argument of
  // `goodsFields`.
  expect(fields).not.toHaveProperty('lp_set')
  expect(fields).not.toHaveProperty('mbrredrate')
  // The groups and items went in as objects with numbered keys and must come out as arrays.
  // `sort`, which the form doesn't know, is kept.
  expect(JSON.parse(Base64.decode(fields.spec as string))).toEqual([
    { id: '7', title: '尺寸', items: [{ id: '8', title: '大' }], sort: '3' }
  ])
  expect(JSON.parse(Base64.decode(fields.options as string))).toEqual([{ id: '5', title: '大', price: '9.9', stock: '3' }])
  // The rules are encoded just for a bargain; for rush goods the same list was sent as it is.
  expect(JSON.parse(Base64.decode(sent('bargain').rules as string))).toEqual(goods.rules)
  expect(sent('bargain')).toMatchObject({ optionstatus: 1 })
  // New bargain goods lose their specs, while stored ones in the line before keep them.
  expect(sent('bargain', '')).toMatchObject({ optionstatus: 0, spec: [], options: [] })
  const ladder = { hasLadder: true, ladder: [] }
  // An empty ladder is still sent, as "[]". For a new group purchase it is left out.
  expect(goodsFields(written(ladder), '2', '', '1')).toMatchObject({ lp_status: 1, lp_set: '[]', mbrredrate: '' })
  expect(goodsFields(written({ ...ladder, type: 'groupon' }), '2')).not.toHaveProperty('lp_set')
})

test.each([
  ['rush', { retainage: '50', op_one_limit: '3' }],
  ['fightgroup', { retainage: '', op_one_limit: '3' }],
  ['bargain', { retainage: '', op_one_limit: '' }]
])('what was typed for another sale type is not sent for %s', (type, sent) => {
  // No id is passed, so the goods are new and values that don't belong to the type are emptied.
  expect(goodsFields(written({ type, retainage: '50', op_one_limit: '3' }), '2')).toMatchObject(sent)
})

test('stored goods keep the values that the form hides', () => {
  // The goods have no `optionstatus`, so the specs count as switched off and are sent back as
  // plain lists, not encoded.
  const hidden = { retainage: '50', op_one_limit: '3', spec: [{ id: '1', title: '尺寸', items: [] }], options: [sold] }
  const goods = { ...complete, ...hidden, lp_status: '1' }
  expect(goodsFields(goodsForm({ goods }, 'bargain'), '2', '4')).toMatchObject({ ...hidden, lp_status: 1 })
})

test('changing the sale type keeps what was typed and resets everything else', () => {
  const before = goodsForm({ cate: [{ id: '1' }], goods: { grouptime: '24' } }, 'rush')
  const blank = goodsForm({ cate: [{ id: '9' }], goods: { grouptime: '48' } }, 'bargain')
  // `before` is the untouched form, so a difference from it counts as typed. `grouptime` is still
  // 24 and takes 48 from `blank`. `cateid` was changed to 2 but takes 9, because it is one of the
  // fields that reset.
  const next = switchSaleType({ ...before, ...complete, cateid: '2', tag: ['3'], usestatus: '4' }, before, blank)
  expect(next).toMatchObject({ ...complete, type: 'bargain', cateid: '9', tag: [], usestatus: '0', grouptime: '48' })
})

test.each<[string, object, Partial<GoodsForm>, boolean]>([
  ['the first two sale types', {}, { type: 'groupon' }, true],
  ['others', {}, { type: 'fightgroup' }, false],
  ['switched off', { plugin: { delivery: '0' } }, {}, false],
  ['goods that already use it', { plugin: { delivery: '0' } }, { usestatus: '4' }, true]
])('same-city delivery: %s', (_, more, form, offered) => {
  // The base form is rush, first in the list, so in the last two cases the plugin decides. "0"
  // removes the method unless the goods already use it.
  expect(deliveryChoices({ ...settings, ...more }, written(form)).some(({ id }) => id === '4')).toBe(offered)
})
