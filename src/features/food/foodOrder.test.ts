/*
 * Checks the order form's calculations against small previews of one or two stores. The same
 * packet choices feed the totals, the lists of usable packets and the request fields, tied to a
 * store by its place in the preview's list. Remarks and cart entries are instead matched by store
 * id. The later tests build on one valid delivery form and override only what each case needs.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import {
  defaultMode,
  orderTotals,
  formFault,
  orderFields,
  packetsFor,
  togglePacket,
  type FoodChoices,
  type FoodOrderForm,
  type FoodOrderPreview
} from './foodOrder'

const packet = (id: string, cut_money: string) => ({ id, title: '', cut_money })
/**
 * The two delivery amounts differ, and the order numbers contain the store id, so a mix-up of
 * fields or stores shows in the request.
 */
const part = (sid: string, ...packets: ReturnType<typeof packet>[]) => ({
  sid,
  storename: sid,
  redpacklist: { list: packets },
  deliverymoney: '3.00',
  alldeliverymoney: '4.00',
  makeorderno: `m${sid}`,
  nkorderno: `n${sid}`
})
const packets = [packet('1', '5.50'), packet('2', '3.00')]
/**
 * Both stores offer the same two packets, which is what makes a conflict between stores possible.
 */
const preview = (statistics: FoodOrderPreview['statistics'], more: Partial<FoodOrderPreview> = {}): FoodOrderPreview => ({
  list: [part('a', ...packets), part('b', ...packets)],
  statistics,
  ...more
})
const table = { tableinfo: { name: 'A1', peoplenum: '4', mealfee: '2.00' } }
/**
 * `index` is text here, while the code compares it as a number with the store's place.
 */
const both = [
  { id: '1', index: '0' },
  { id: '2', index: '1' }
]

// Two packets give 30.00 - 5.50 - 3.00 = 21.50. Three diners give 30.00 + 3 × 2.00 - 1.00 = 35.00.
// A packet of 5.50 on 5.00 stops at zero before the cover charge is added, so 2.00 remains due.
// Points are deducted after that and can bring the total down to zero again.
test.each<[name: string, FoodOrderPreview, Partial<FoodChoices>, total: string]>([
  ['nothing chosen', preview({ toatlprice: '30.00' }), {}, '30.00'],
  ['a packet for each of two stores', preview({ toatlprice: '30.00' }), { packets: both }, '21.50'],
  ['a packet larger than the order', preview({ toatlprice: '5.00' }), { packets: both.slice(0, 1) }, '0.00'],
  ['at a table: a cover charge, but no packaging', preview({ toatlprice: '30.00', packingmoney: '1.00' }, table), { diners: 1 }, '31.00'],
  ['three at the table', preview({ toatlprice: '30.00', packingmoney: '1.00' }, table), { diners: 3 }, '35.00'],
  ['takeaway from a table', preview({ toatlprice: '30.00', packingmoney: '1.00' }, table), { diners: 0 }, '30.00'],
  [
    'the cover charge is never reduced by a packet',
    preview({ toatlprice: '5.00' }, table),
    { diners: 1, packets: both.slice(0, 1) },
    '2.00'
  ],
  ['more points than needed', preview({ toatlprice: '10.00', creditdiscount: '15.00' }), { points: true }, '0.00'],
  ['the same points, not used', preview({ toatlprice: '10.00', creditdiscount: '15.00' }), {}, '10.00'],
  [
    'both deductions, to the cent',
    preview({ toatlprice: '10.30', creditdiscount: '0.10', storeredmoney: '0.20' }),
    { points: true, storeRed: true },
    '10.00'
  ],
  ['points that the server no longer offers', preview({ toatlprice: '10.00' }), { points: true }, '10.00']
])('the total of an order: %s', (_, shown, choices, total) => {
  expect(orderTotals(shown, { packets: [], points: false, storeRed: false, ...choices }).total).toBe(total)
})

test('a red packet can only be used for one store, and a second tap deselects it', () => {
  const [first, second] = preview({}).list as ReturnType<typeof part>[]
  const chosen = togglePacket([], { id: '1', index: '0' })
  // Packet 1 is taken by the store at place 0, so the store at place 1 is left with packet 2.
  expect(packetsFor(second!, 1, chosen).usable.map(({ id }) => id)).toEqual(['2'])
  expect(packetsFor(first!, 0, chosen).chosen?.id).toBe('1')
  // A different packet for the same store replaces the earlier choice instead of joining it.
  const other = togglePacket(chosen, { id: '2', index: '0' })
  expect(other).toEqual([{ id: '2', index: '0' }])
  expect(togglePacket(other, { id: '2', index: '0' })).toEqual([])
  // The packet is no longer offered.
  expect(packetsFor(part('a'), 0, chosen)).toEqual({ usable: [], chosen: undefined })
})

// The current mode differs from the expected one in the first five rows, so those results must
// come from the flags. With all three modes on offer, or none, the current mode stays.
test.each([
  [{ use_store: '1' }, 0, 1],
  [{ use_make: '1' }, 1, 2],
  [{ use_own: '1' }, 1, 0],
  [{ use_make: '1', use_own: '1' }, 1, 2],
  [{ use_make: '1', use_store: '1' }, 1, 1],
  [{ use_own: '1', use_store: '1' }, 1, 1],
  [{ use_make: '1', use_own: '1', use_store: '1' }, 1, 1],
  [{ use_make: '0' }, 1, 1]
] as const)('with %j and the current mode %s, the form starts with mode %s', (offered, current, mode) =>
  expect(defaultMode(offered, current)).toBe(mode)
)

/**
 * `eatsIn` and `diners` are set although `tableid` is empty. They must have no effect on the
 * request until a test adds a table.
 */
const form = (more: Partial<FoodOrderForm> = {}): FoodOrderForm => ({
  sid: 'a',
  param: '',
  tableid: '',
  mode: 1,
  eatsIn: true,
  diners: 2,
  contact: { name: '林', phone: '13800000000' },
  remarks: { a: '不要花生' },
  packets: [{ id: '1', index: '0' }],
  points: true,
  storeRed: false,
  ...more
})
const nobody = { name: '', phone: '' }
const address = { id: '7', name: '林', tel: '1' }

// An empty list counts as no address. Delivery checks only the address, so an empty contact passes
// there. Pickup checks the phone before the name. At a table `mode` is ignored: eating in needs
// nothing, while takeaway needs a contact even with mode 2.
test.each<[Partial<FoodOrderForm>, Partial<FoodOrderPreview>, fault?: string]>([
  [{}, { address: [] }, '请选择收货地址'],
  [{ contact: nobody }, { address }],
  [{ mode: 0, contact: nobody }, { address }, '请填写联系电话'],
  [{ mode: 0, contact: { name: '', phone: '13800000000' } }, {}, '请填写联系人姓名'],
  [{ mode: 0, contact: { name: '林', phone: '1' } }, {}, '电话号码格式不正确'],
  [{ tableid: '3', mode: 0, contact: nobody }, {}],
  [{ tableid: '3', mode: 2, eatsIn: false, contact: nobody }, {}, '请填写联系电话']
])('the form %j with the preview %j shows the error %s', (typed, shown, fault) =>
  expect(formFault(preview({}, shown), form(typed))?.text).toBe(fault)
)

test('each kind of order sends its own fields', () => {
  const one = { ...preview({ creditdiscount: '2.00', storeredmoney: '0.00' }), list: [part('a', ...packets)] }
  // These fields appear at the top level only when the preview lists exactly one store.
  const single = { remark: '不要花生', deliverymoney: '3.00', alldeliverymoney: '4.00', makeorderno: 'ma', nkorderno: 'na', redpackid: '1' }
  const contact = { thname: '林', thmobile: '13800000000' }
  // The server doesn't offer red-packet money of the store, so it isn't used.
  expect(orderFields({ ...one, address }, form({ storeRed: true }))).toEqual({
    goodsinfo: '',
    addressid: '7',
    ...contact,
    buytype: 1,
    sid: 'a',
    creditstatus: 1,
    storeredstatus: 0,
    ...single
  })

  // A table forces `buytype` to 0, although the form says mode 1, and eating in leaves out the
  // contact.
  const atTable = orderFields(one, form({ tableid: '3', mode: 1 }))
  expect(atTable).toMatchObject({ buytype: 0, tableid: '3', eatstatus: 1, eatnum: 2 })
  expect(atTable).not.toHaveProperty('thname')
  // With `newdiy` on, the contact is sent even for guests who eat at the table.
  expect(orderFields({ ...one, newdiy: '1' }, form({ tableid: '3' }))).toMatchObject(contact)
  const away = orderFields(one, form({ tableid: '3', eatsIn: false }))
  // Takeaway from a table still sends `tableid`, but needs a contact and has no number of diners.
  expect(away).toMatchObject({ ...contact, eatstatus: 0 })
  expect(away).not.toHaveProperty('eatnum')

  // The stores are in the reverse order of the preview, so matching entries by position instead of
  // `sid` would swap their remarks and packets.
  const param = base64Json([
    { sid: 'b', cartid: [5] },
    { sid: 'a', cartid: [3, 4] }
  ])
  const several = orderFields(preview({}), form({ sid: '', param }))
  // With two stores, remarks and packets belong to the single entries of `goodsinfo`, not to the
  // order.
  expect(several).not.toHaveProperty('remark')
  const parts = { dadaprice: '3.00', uuallprice: '4.00' }
  // Packet 1 was chosen for place 0, which is store a in the preview, though a comes second here.
  // Store b therefore gets an empty `redpackid`.
  expect(JSON.parse(Base64.decode(several.goodsinfo))).toEqual([
    { sid: 'b', cartid: [5], remark: '', redpackid: '', makeorderno: 'mb', nkorderno: 'nb', ...parts },
    { sid: 'a', cartid: [3, 4], remark: '不要花生', redpackid: '1', makeorderno: 'ma', nkorderno: 'na', ...parts }
  ])
  // The number of stores in the preview decides, not the number of entries in `param`: one store
  // gets the top-level fields even when a selection is sent.
  expect(orderFields(one, form({ sid: '', param }))).toMatchObject(single)
})
