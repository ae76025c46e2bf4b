/*
 * Runs the functions that turn a listing into texts through tables of cases, one kind of home
 * after another. Each case lays a few fields over the shared `home`, so a row shows just what
 * matters for its result. Facilities, price bands, panorama links and escaped HTML are checked
 * after that.
 */
import { describe, expect, it } from 'vitest'
import { unescapedHtml } from '@/app/text'
import { bandName } from './communities'
import { houseContacts, houseFacts, houseFigures, houseState, sortFacilities, panoramaLink, type HouseRecord } from './houseDetail'
import type { HouseKind } from './houses'

/**
 * Has no `type`, `mobile` or `releasetype`; the cases add the last two where they count.
 */
const home: HouseRecord = {
  id: '1',
  current_floor: '3',
  total_floor: '18',
  elevator: '1',
  decoration: '精装',
  house_type_text: '住宅',
  orientation_text: '朝南',
  deposit: '1',
  pay: '3'
}

describe('texts of a listing', () => {
  // For kind 2 a `use_year` of '0' hides the fact, since it is tested as a number. The lift is
  // listed even without a value, as it then reads "无".
  it.each<[HouseKind, Partial<HouseRecord>, string]>([
    [1, { use_year: '', developers: '湖畔', start_time: null }, '类型 开发商'],
    [1, { use_year: '70', delivery_time: '2027-01-01' }, '类型 产权 交付'],
    [2, { use_year: '0' }, '楼层 电梯 装修 用途 朝向'],
    [2, { use_year: '70' }, '楼层 电梯 装修 用途 产权 朝向'],
    [3, { room_number: '' }, '方式 朝向 楼层 电梯 装修 用途 押金'],
    [3, { room_number: '主卧' }, '方式 朝向 楼层 电梯 装修 用途 押金 单间类型']
  ])('kind %i with %o shows %s', (kind, more, labels) => {
    const facts = houseFacts(kind, { ...home, ...more })
    expect(facts.map(([label]) => label.replace('：', '')).join(' ')).toBe(labels)
  })

  // Prices of second-hand homes read "万" whatever the money type is, and a price of 0 means that
  // it is negotiable.
  it.each<[HouseKind, Partial<HouseRecord>, string, string]>([
    [1, { average_price: '32800' }, '1', '32800欧元/m²'],
    [1, { average_price: '32800' }, '0', '32800元/m²'],
    [2, { price: '268' }, '2', '268万'],
    [2, { price: '0' }, '0', '面议'],
    [3, { rent: '2750' }, '2', '2750欧元/月'],
    [3, { rent: '0' }, '', '面议']
  ])('kind %i with %o and money type %s costs %s', (kind, more, moneytype, price) => {
    expect(houseFigures(kind, { ...home, ...more }, moneytype)[0]![1]).toBe(price)
  })

  it.each<[HouseKind, string, string]>([
    [1, '2', '未开盘'],
    [2, '2', ''],
    [3, '2', '待出租'],
    [3, '3', '已出租'],
    [3, '1', '']
  ])('kind %i in state %s reads "%s"', (kind, status, text) => expect(houseState(kind, { ...home, status })).toBe(text))
})

// Release type 2 is an agency: it can be booked, but called only with a number. New homes can be
// booked regardless.
it.each<[HouseKind, Partial<HouseRecord>, boolean, boolean]>([
  [1, {}, true, true],
  [2, { releasetype: '2' }, false, true],
  [2, { releasetype: '2', mobile: '13800000000' }, true, true],
  [3, { releasetype: '1' }, true, false]
])('kind %i with %o can be called: %s, and booked: %s', (kind, more, call, book) =>
  expect(houseContacts(kind, { ...home, ...more })).toEqual({ call, book })
)

it('facilities that a home has come first, each listed once', () => {
  const all = ['1', '2', '3', '5'].map(id => ({ id }))
  // The order follows `all`, not the ids, so 2 comes before 5, and the repeated 5 has no effect.
  expect(sortFacilities(all, '5,2,5').map(({ id, has }) => (has ? id : `no ${id}`))).toEqual(['2', '5', 'no 1', 'no 3'])
  expect(sortFacilities(all, '').some(({ has }) => has)).toBe(false)
})

it.each([
  ['0', '3000', '三千以下'],
  ['30000', '0', '三万以上'],
  ['3000', '5000', '3000~5000']
])('the price band from %s to %s has a name', (min, max, name) => expect(bandName({ min, max })).toBe(name))

it('only web addresses open as panoramas', () => {
  expect(['https://a.cn/vr?id=1', 'javascript:alert(1)', null].map(panoramaLink)).toEqual(['https://a.cn/vr?id=1', '', ''])
})

it('escaped HTML is decoded', () => {
  // The doubly escaped space becomes a full-width one, while the bare ampersand is escaped so that
  // the result stays valid HTML.
  expect(unescapedHtml('&lt;p&gt;A & B&amp;nbsp;&quot;C&#39;&lt;/p&gt;')).toBe('<p>A &amp; B\u3000"C\'</p>')
})
