/*
 * Tests the publishing form from filling and checking to the finished request, along with its
 * phone and date helpers. The validation cases start from a form that passes the checks for its
 * kind and change a few fields, so a fault can come only from that change. The editing cases send
 * a stored listing through the form and back into request fields, which shows what survives the
 * round trip. Only the phone number cases write to storage, and they clear it afterwards.
 */
import { Base64 } from 'js-base64'
import { afterEach, expect, test } from 'vitest'
import { removeStored, setStored } from '@/platform/storage'
import type { HouseKind } from './houses'
import {
  houseFault,
  houseFields,
  houseForm,
  isContactPhone,
  newRoomType,
  secondsOfDay,
  type EditedListing,
  type HouseForm
} from './publishing'

/**
 * The ids ascend, so a test can tell the order of the options from the order in which a listing
 * stores its labels.
 */
const labels = ['3', '5', '7'].map(id => ({ id, title: `标签${id}` }))
const options = { buildings: [{ id: '4', title: '公寓' }], decorations: [{ id: '9', title: '精装' }], labels, facilities: labels }
/**
 * The two paths differ so that a test fails if the displayed path is sent instead of the stored
 * one.
 */
const picture = { img: 'shown.png', image: 'stored.png' }
/**
 * Holds what the checks of all three kinds ask for at once, whichever kind is passed. `more` is
 * spread last so that it can empty a field again.
 */
const filled = (kind: HouseKind, more: Partial<HouseForm> = {}): HouseForm => ({
  ...houseForm(kind, options),
  community: { id: '2', name: '信义坊' },
  region: [{ id: '1' }, { id: '11' }],
  address: '1 号',
  title: '两房',
  architecture_size: '60',
  average_price: '1',
  year: '70',
  use_year: '70',
  describe: '<p>好</p>',
  price: '200',
  room: '2',
  deposit: '1',
  pay: '3',
  cover: [picture],
  images: [picture],
  ...more
})
/**
 * The cast lets tests look up fields by name, whatever the kind. `more` can override
 * `hasCommunities` or add an id.
 */
const fields = (kind: HouseKind, form: HouseForm, more = {}) =>
  houseFields(kind, form, { options, hasCommunities: true, ...more }) as Record<string, unknown>
/**
 * The id marks the listing as an existing one, as in a real edit.
 */
const edit = (kind: HouseKind, listing: EditedListing) => fields(kind, houseForm(kind, options, listing), { id: '8' })

test.each<[string, HouseKind, Partial<HouseForm>, string | undefined]>([
  ['a project without a region', 1, { region: [] }, '请选择所在地区'],
  ['a project without a community', 1, { community: undefined }, undefined],
  ['a home with a place on the map but without a region', 3, { lat: '30', region: [] }, '请选择所在地区'],
  ['a home for sale without a community', 2, { community: undefined }, '请选择小区'],
  ['the first of two gaps', 2, { address: '', title: '' }, '请填写详细地址'],
  ['a home for sale without a description', 2, { describe: '' }, '请填写房源描述'],
  ['a home to let without its rooms', 3, { room: '' }, '请填写户型'],
  ['a home to let with half of its terms', 3, { pay: '' }, '请填写付款方式'],
  ['a home to let without size, rent and description', 3, { architecture_size: '', rent: '', describe: '' }, undefined]
])('checking the form: %s', (_, kind, more, fault) => {
  // A complete form gives no fault at all, hence the optional chaining and the expected
  // `undefined`.
  expect(houseFault(kind, filled(kind, more), true)?.text).toBe(fault)
})

test('a listing that was stored with a landline number can be edited', () => {
  const form = filled(2, { mobile: '0571-88881234' })
  // Without the stored number to compare with, the landline has to pass as a mobile number and
  // fails. Passing the identical number as the stored one skips the format check.
  expect(houseFault(2, form, true)?.field).toBe('mobile')
  expect(houseFault(2, form, true, '0571-88881234')).toBeUndefined()
})

test('without communities on the platform, none is required or sent', () => {
  const form = filled(2, { community: undefined })
  expect(houseFault(2, form, false)).toBeUndefined()
  expect(fields(2, form, { hasCommunities: false })).toMatchObject({ apartment_id: 0 })
})

test('a new listing starts with the first option of each choice', () => {
  expect(fields(2, filled(2), { releasetype: '2', storeid: '26' })).toMatchObject({
    house_type: '4',
    decoration_id: '9',
    elevator: '2',
    orientation: '0',
    releasetype: '2',
    storeid: '26',
    cover_image: 'stored.png',
    images: ['stored.png']
  })
  const project = fields(1, filled(1), { releasetype: '2' })
  // A project sends its decoration under the plural name. The singular one is added only when
  // there is an id. `start_time` is absent because an empty text is no date, and `house_model`
  // because there are no room types.
  expect(project).toMatchObject({ house_type: '4', decoration_ids: '9' })
  for (const name of ['decoration_id', 'releasetype', 'house_model', 'start_time', 'storeid']) expect(project).not.toHaveProperty(name)
})

test('the room number is sent only for shared homes', () => {
  // A new form starts with mode '1', the whole home, so the typed room number is dropped.
  expect(fields(3, filled(3, { room_number: '主卧' }))).not.toHaveProperty('room_number')
  expect(fields(3, filled(3, { type: '2' }))).toHaveProperty('room_number', '')
})

// Labels and facilities are filtered by the options and take their order, so '7,3' becomes 3, 7. A
// building type isn't filtered, so '77' is kept although only '4' is offered.
test.each<[string, HouseKind, EditedListing, object]>([
  ['labels as joined ids', 2, { house: { old_ids: '7,3', facilities_ids: '' } }, { old_ids: ['3', '7'], facilities_ids: [] }],
  ['labels as records', 3, { house: { label_list: [{ id: '5', title: '标签5' }] } }, { renting_ids: ['5'] }],
  [
    'a community beyond the first page of the list',
    2,
    { house: {}, apartment: { id: '40', name: '远处' } },
    { apartment_id: '40', apartment_name: '远处' }
  ],
  ['no community, as an empty list', 2, { house: {}, apartment: [] }, { apartment_id: undefined }],
  ['pictures that begin with an empty one', 2, { house: { images: [''] } }, { images: [] }],
  [
    'a building type that is no longer offered',
    1,
    { house: { house_type: '77', decoration_id: '2' } },
    { house_type: '77', decoration_ids: '2' }
  ],
  ['days as text', 1, { house: { start_time: '2026-05-01' } }, { start_time: Date.UTC(2026, 4, 1) / 1000 }]
])('editing a listing keeps its stored values: %s', (_, kind, listing, sent) => {
  expect(edit(kind, listing)).toMatchObject(sent)
})

test('grouped room types are sent back as a flat list, with all their fields', () => {
  const [one, two] = ['1', '2'].map(room => ({ ...newRoomType(), room, status: '1' }))
  // Groups may be lists or records with numeric keys. Such keys are enumerated in ascending order,
  // so group 1 comes before group 2 although it is written second. The extra `status` field must
  // survive too.
  const { house_model } = edit(1, { house: { house_model: { 2: [two!], 1: { 0: one! } } } })
  expect(JSON.parse(Base64.decode(house_model as string))).toEqual([one, two])
})

test('empty room types are not sent, and empty numbers are sent as null', () => {
  // Neither an empty text nor orientation '0' makes a room type count as filled.
  const blank = { ...newRoomType(), room: '', orientation: '0' }
  const sent = (types: object[]) => edit(1, { house: { house_model: [types] } }).house_model as string | undefined
  expect(sent([blank])).toBeUndefined()
  // The office count keeps the second entry. Its empty `room` becomes null, while `cover_image`
  // stays an empty text.
  expect(JSON.parse(Base64.decode(sent([blank, { ...blank, office: '2' }])!))).toEqual([
    { ...newRoomType(), office: '2', orientation: '0' }
  ])
})

// The platform settings are shared through storage, so a case that turns off the phone check would
// otherwise affect the tests after it.
afterEach(() => removeStored('platformInfor'))
// With `moneytype` '1' or higher only the length counts: '0571888888' has 10 characters and
// passes, '057188888' has 9 and fails.
test.each([
  ['a mobile', '13805711012', '0', {}, true],
  ['a landline', '0571888888', '0', {}, false],
  ['a landline abroad', '0571888888', '1', {}, true],
  ['a number abroad that is too short', '057188888', '2', {}, false],
  ['any number if the platform checks none', '110', '0', { nocheckmobile: '1' }, true]
])('validating a contact number: %s', (_, text, moneytype, platform, isTaken) => {
  setStored('platformInfor', platform)
  expect(isContactPhone(text, moneytype)).toBe(isTaken)
})

// Year, month and day are all needed, so a year alone is refused.
test.each(['', '待定', '2026'])('%j is not a valid date', day => {
  expect(secondsOfDay(day)).toBeUndefined()
})
