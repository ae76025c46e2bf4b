import { findFirstError } from '@/components/form/faults'
import { isGiven, isOn, isSame, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** Kinds of rooms. */
export const roomTypes = { single: '1', suite: '2', hourly: '3' } as const
export const roomKinds = [
  { id: roomTypes.single, title: '单间' },
  { id: roomTypes.suite, title: '套房' },
  { id: roomTypes.hourly, title: '钟点房' }
]
export const isHourly = (type: Id | undefined) => isSame(type, roomTypes.hourly)
export const isSuite = (type: Id | undefined) => isSame(type, roomTypes.suite)

interface Facility {
  image?: string
  title: string
}

interface SuiteLayout {
  room?: Id
  office?: Id
  wei?: Id
  kitchen?: Id
}

/** A room as guests see it. */
export interface HotelRoom {
  id: Id
  name: string
  thumb?: string
  size?: Id
  bednum?: Id
  breakfast?: Flag
  balcony?: Flag
  price: Amount
  /** How many rooms are left for the stay. */
  roomnum?: Id
  /** Only sent to the merchant. 0: off sale. */
  status?: Flag
  suite?: SuiteLayout | readonly [] | '' | null
  images?: List<string>
  facilities?: List<Facility>
  service?: List<Facility>
  roomdesc?: string
  remind?: string
  extrainfo?: List<{ title: string; content: string }>
}

/** The rooms of a hotel by type. Empty types are left out. */
export const roomGroups = (hotel: Partial<Record<'singleroom' | 'suiteroom' | 'hourroom', List<HotelRoom>>>) =>
  roomKinds
    .map((kind, at) => ({ ...kind, rooms: listOf([hotel.singleroom, hotel.suiteroom, hotel.hourroom][at]) }))
    .filter(({ rooms }) => rooms.length)

/** The unit of a room's price. */
export const priceUnit = (type: Id) => (isHourly(type) ? '/小时' : '/天')

export const isFull = ({ roomnum }: Pick<HotelRoom, 'roomnum'>) => !(Number(roomnum) > 0)

export const suiteUnits = [
  ['room', '室'],
  ['office', '厅'],
  ['wei', '卫'],
  ['kitchen', '厨']
] as const

/** Only suites have a layout. For other rooms it may be missing or empty. */
function layoutOf({ suite }: Pick<HotelRoom, 'suite'>): SuiteLayout | undefined {
  const layout = recordOf(suite)
  return layout && Object.values(layout).some(Number) ? layout : undefined
}

const has = (flag: Flag | undefined) => String(flag) !== '0'

/** The short description of a room in lists. */
export function roomFacts(room: HotelRoom): string {
  const layout = layoutOf(room)
  const size = Number(room.size) ? `${room.size}m²` : ''
  if (!layout) return [size, Number(room.bednum) && `${room.bednum}张床`].filter(Boolean).join(' ')
  const units = (['room', 'office', 'kitchen', 'wei'] as const)
    .filter(name => Number(layout[name]))
    .map(name => `${layout[name]}${suiteUnits.find(([unit]) => unit === name)![1]}`)
  return [size, units.join('')].filter(Boolean).join(' ')
}
export const breakfastText = ({ breakfast }: HotelRoom) => (has(breakfast) ? '有早餐' : '无早餐')

/** The full description of a room. The booking form uses other labels. */
export function roomLines(room: HotelRoom, isBooking = false): { label: string; value: string }[] {
  const layout = layoutOf(room)
  const yes = (flag: Flag | undefined) => (has(flag) ? '有' : '无')
  const balcony = { label: '阳台', value: yes(room.balcony) }
  const breakfast = { label: '早餐', value: yes(room.breakfast) }
  const size = { label: isBooking ? '房间面积' : '面积', value: `${room.size ?? 0}m²` }
  const beds = { label: isBooking ? '床位数量' : '床位', value: `${room.bednum ?? 0}张` }
  if (layout) {
    const units = suiteUnits.map(([name, unit]) => ({ label: unit, value: String(layout[name] || 0) }))
    return isBooking ? units : [{ label: '户型', value: units.map(({ label, value }) => value + label).join('') }, balcony, size, breakfast]
  }
  return isBooking ? [balcony, beds, breakfast, size] : [beds, balcony, size, breakfast]
}

/** A service or facility that the platform offers as a tag. */
export interface RoomTag {
  id: Id
  title: string
}

/** A room as the server stores it. */
export interface StoredRoom extends Record<(typeof ownTexts)[number], Id | null | undefined> {
  roomtype?: Id
  breakfast?: Flag
  balcony?: Flag
  status?: Flag
  thumb?: string
  images?: List<string>
  suite?: SuiteLayout | readonly [] | '' | null
  service?: List<Id>
  facilities?: List<Id>
}

const ownTexts = ['name', 'size', 'roomnum', 'bednum', 'price', 'deposit', 'mbrredrate', 'roomdesc', 'remind'] as const

export const emptyRoom = () => ({
  name: '',
  roomtype: roomTypes.single as Id,
  size: '',
  roomnum: '1',
  room: '',
  office: '',
  wei: '',
  kitchen: '',
  bednum: '',
  price: '',
  mbrredrate: '0',
  deposit: '',
  breakfast: '0',
  balcony: '0',
  status: '0',
  roomdesc: '',
  remind: '',
  service: [] as Id[],
  facilities: [] as Id[]
})
type RoomTexts = ReturnType<typeof emptyRoom>

/** The stored room, prepared for the form. Tags that the platform no longer offers are left out. */
export function roomForm(room: StoredRoom, offered: { service: RoomTag[]; facilities: RoomTag[] }): RoomTexts {
  const form = emptyRoom()
  for (const name of ownTexts) form[name] = String(room[name] ?? form[name])
  const layout = layoutOf(room)
  for (const [name] of suiteUnits) form[name] = String(layout?.[name] ?? '')
  for (const name of ['breakfast', 'balcony', 'status'] as const) form[name] = isOn(room[name]) ? '1' : '0'
  form.roomtype = isGiven(room.roomtype) ? room.roomtype : form.roomtype
  for (const kind of ['service', 'facilities'] as const) form[kind] = inOrder(offered[kind], listOf(room[kind]))
  return form
}

/** The chosen tags, in the platform's order. */
const inOrder = (offered: RoomTag[], chosen: readonly Id[]) =>
  offered.filter(tag => chosen.some(id => String(id) === String(tag.id))).map(({ id }) => id)

export const roomFault = ({
  name,
  price,
  roomtype,
  roomnum,
  status
}: Pick<RoomTexts, 'name' | 'price' | 'roomtype' | 'roomnum' | 'status'>) =>
  findFirstError([
    [!name, '请填写房间名', 'name'],
    [isOn(status) && !isHourly(roomtype) && !(Number(roomnum) >= 1), '上架的房间数量至少为 1', 'roomnum'],
    [!Number(price), '请输入价格', 'price']
  ])

interface Settings {
  service: RoomTag[]
  facilities: RoomTag[]
  storeredflag?: Flag
}

/** The fields to send. Only suites have a layout, and `mbrredrate` is only sent by stores with red-packet money. */
export function roomFields({ mbrredrate, ...form }: RoomTexts, { service, facilities, storeredflag }: Settings) {
  return {
    ...form,
    // The form doesn't ask for the number of hourly rooms.
    ...(isHourly(form.roomtype) && { roomnum: String(Number(form.roomnum) || 1) }),
    ...(!isSuite(form.roomtype) && { room: '', office: '', wei: '', kitchen: '' }),
    ...(isOn(storeredflag) && { mbrredrate }),
    service: inOrder(service, form.service),
    facilities: inOrder(facilities, form.facilities)
  }
}
export type RoomFields = ReturnType<typeof roomFields>
