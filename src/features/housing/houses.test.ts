/*
 * Checks the texts on listing cards: prices by kind and currency, facts, badges and labels. A
 * helper joins the price, unit and size of a card, so each case in the price table compares a
 * single string. The remaining tests call the card and label functions directly.
 */
import { expect, test } from 'vitest'
import { houseCard, houseLabels, type HouseKind, type HouseListing } from './houses'

/**
 * The trim is needed because `size` is empty for homes for sale or to let: "268.5万 " becomes
 * "268.5万".
 */
const cost = (kind: HouseKind, house: Partial<HouseListing>, euros = false) => {
  const { amount, unit, size } = houseCard(kind, { id: '1', ...house }, euros)
  return [amount + unit, size].join(' ').trim()
}

test.each<[string, HouseKind, Partial<HouseListing>, boolean, string]>([
  ['a new house', 1, { average_price: '32800.5', architecture_size: '98' }, false, '32800.5元/平 建面 98m²'],
  ['a new house in euros is rounded', 1, { average_price: '3280.5' }, true, '3281欧元/平'],
  ['a new house without figures', 1, { average_price: null, architecture_size: null }, false, '价格待定'],
  ['a new house without a price', 1, { average_price: null, architecture_size: '98' }, false, '价格待定 建面 98m²'],
  ['a home for sale', 2, { price: '268.5' }, true, '268.5万'],
  ['a home for sale on request', 2, { price: '0' }, false, '面议'],
  ['a home to let', 3, { rent: '1850' }, false, '1850元/月'],
  ['a home to let in euros', 3, { rent: '850.4' }, true, '850欧元/月'],
  ['a home to let on request', 3, { rent: '0' }, false, '面议']
])('the price on a card for %s', (_, kind, house, euros, text) => expect(cost(kind, house, euros)).toBe(text))

test('known codes are shown as text, unknown codes are left out', () => {
  // House type '5' has no text, so the address stands alone, without a leading space.
  expect(houseCard(1, { id: '1', house_type: '5', address: '文三路', status: '2' })).toMatchObject({ facts: '文三路', badge: '未开盘' })
  expect(
    houseCard(2, { id: '1', room: '2', office: '1', wei: '1', architecture_size: '62', elevator: '1', releasetype: '2' })
  ).toMatchObject({
    facts: '2室1厅1卫 / 62m² / 电\u2060梯\u00a0有',
    badge: '中介'
  })
  // The room count is unknown and the office count is 0, so no count is above zero and the rooms
  // are left out, rather than shown as "0厅". A missing elevator value reads as 无.
  expect(houseCard(2, { id: '1', room: null, office: '0', wei: '', architecture_size: '62' }).facts).toBe('62m² / 电\u2060梯\u00a0无')
  expect(houseCard(3, { id: '1', type: '2', room: '3', office: '1', deposit: '1', pay: '3' })).toMatchObject({
    facts: '合租/3室1厅/押1付3',
    badge: ''
  })
})

test('labels are accepted as strings or as records', () => {
  expect(houseLabels({ id: '1', label_list: ['近地铁', { title: '精装' }] })).toEqual(['近地铁', '精装'])
  expect(houseLabels({ id: '1', label_list: null })).toEqual([])
})
