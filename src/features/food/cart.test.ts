/*
 * Checks the arithmetic and the selections behind the food cart without a page or a server. Dishes
 * are built from raw responses by `dishOfMenu` and `dishOfPage`, carts by the helper `cart`, and
 * both are then passed to the functions under test.
 */
import { expect, test } from 'vitest'
import { quantitiesByDish, isFullyChosen, linesOf, orderableLines, selectionOf, type StoreCart } from './cart'
import { dishOfMenu, dishOfPage, priceWith, toggleExtra, type ExtraGroup } from './dishes'

const size: ExtraGroup = {
  title: '份量',
  items: [
    { id: '1', title: '加饭', addprice: '2.00' },
    { id: '2', title: '加面', addprice: '0.20' }
  ]
}
/**
 * A list may also arrive as an object with gaps in its keys, here 0 and 2. The empty `addprice`
 * counts as nothing.
 */
const taste: ExtraGroup = {
  title: '口味',
  items: { 0: { id: '3', title: '微辣', addprice: '0.50' }, 2: { id: '4', title: '不辣', addprice: '' } }
}
const dish = (price: string) => dishOfMenu({ id: '7', name: '盖饭', price, optionstatus: '2', allspecs: [size, taste] })

// 12 + 2 + 0.5 gives 14.5. The row with 0.10 and 0.20 would give 0.30000000000000004 with plain
// numbers.
test.each([
  ['12.00', [], '12'],
  ['12.00', ['1', '3'], '14.5'],
  ['0.10', ['2'], '0.3'],
  ['12.00', ['4'], '12']
])('a dish for %s with the extras %j costs %s in total', (price, chosen, sum) => expect(priceWith(dish(price), chosen)).toBe(sum))

test('at most one extra per group can be chosen', () => {
  // "3" belongs to the other group, so it stays through all three steps, while "2" replaces "1"
  // and a second tap removes it.
  expect(toggleExtra(size, ['3'], '1')).toEqual(['3', '1'])
  expect(toggleExtra(size, ['3', '1'], '2')).toEqual(['3', '2'])
  expect(toggleExtra(size, ['3', '2'], '2')).toEqual(['3'])
})

test("a dish looks the same from the menu's response and from its own page", () => {
  const sorts = [{ id: '1', name: '大碗', price: '9' }]
  const facts = { id: '7', price: '8.00', saleoverflag: '1' }
  const fromMenu = dishOfMenu({ ...facts, name: '馄饨', thumb: 'a.png', optionarray: sorts })
  expect(fromMenu).toEqual(dishOfPage({ ...facts, sid: '1', goodsname: '馄饨', thumbs: ['a.png'], specarray: sorts }))
  expect(fromMenu).toMatchObject({ options: sorts, isSoldOut: true })
})

/**
 * The keys of `nums` become the line ids. Every line has the dish id "7", as if they were variants
 * of one dish.
 */
const cart = (sid: string, is_business: number, nums: Record<number, number>): StoreCart => ({
  sid,
  storename: '同名的店',
  is_business: String(is_business),
  cartinfo: {
    totalmoney: '1',
    totalnum: '1',
    goodslist: Object.entries(nums).map(([id, num]) => ({ id, goodid: '7', specid: id, name: '馄饨', price: '1', num: String(num) }))
  }
})

test('a selection keeps stores apart, even if they have the same name', () => {
  // Store 3 is closed and the only line of store 4 has the quantity 0, so neither contributes a
  // line.
  const carts = [cart('1', 1, { 11: 2, 12: 1 }), cart('2', 1, { 21: 1 }), cart('3', 0, { 31: 1 }), cart('4', 1, { 41: 0 })]
  const all = orderableLines(carts)
  expect(selectionOf(carts, all)).toEqual([
    { sid: '1', cartid: ['11', '12'] },
    { sid: '2', cartid: ['21'] }
  ])
  const some = new Set(['12'])
  expect(selectionOf(carts, some)).toEqual([{ sid: '1', cartid: ['12'] }])
  expect([isFullyChosen(carts[0]!, all), isFullyChosen(carts[0]!, some)]).toEqual([true, false])
  expect(quantitiesByDish(carts[0])).toEqual(new Map([['7', 3]]))
  expect(linesOf(carts[3]!)).toEqual([])
})
