/*
 * Carries a housing listing through publishing: it fills a form from defaults or a stored listing,
 * finds the first fault and builds the request. One form type serves new projects, homes for sale
 * and homes to let. Tables of field names per kind decide what is loaded and what is sent, so both
 * directions stay in step. Callers are expected to check the form before converting it, because
 * the conversion itself reports no faults. Phone numbers are checked against the platform's
 * settings, which are read at the time of the check.
 */
import { isMobile } from '@/app/people'
import { settings } from '@/app/settings'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { isGiven, isOn, isSame, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'
import { includesId, type Choice } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import type { PickedRegion } from '@/components/regions'
import type { RoomType } from './houseDetail'
import { houseKinds, inEuros, orientations, type HouseKind } from './houses'

const commonTexts = ['title', 'address', 'lat', 'lng', 'describe', 'mobile', 'house_type', 'elevator', 'architecture_size'] as const
const homeTexts = ['name', 'room', 'office', 'wei', 'kitchen', 'decoration_id', 'orientation', 'current_floor', 'total_floor'] as const
/**
 * Text fields by kind, under the codes of `houseKinds`. `houseForm` loads the names of all three
 * lists, while `houseFields` sends only the list of one kind. A name added here is therefore
 * typed, loaded and sent without further changes. `decoration_id` is not in list 1 because new
 * projects send it under a different name.
 */
const texts = {
  1: [
    ...commonTexts,
    'architecture_max_size',
    'average_price',
    'min_price',
    'max_price',
    'developers',
    'investor',
    'brand_dealer',
    'agent_company',
    'year',
    'use_year',
    'panorama'
  ],
  2: [...commonTexts, ...homeTexts, 'architecture_year', 'price'],
  3: [...commonTexts, ...homeTexts, 'type', 'room_number', 'deposit', 'pay', 'rent']
} as const
type TextName = (typeof texts)[HouseKind][number]

/** Labels of the picture fields of a new project. They differ from what the server's field names suggest. */
export const newHouseGalleries = {
  matching_images: '配套图',
  plan_images: '外景图片',
  outdoor_scene_images: '沙盘图',
  sand_table_images: '样板间',
  example_images: '规划图'
} as const
/**
 * Picture fields by kind, used in the same two directions as `texts`. The cast is needed because
 * `Object.keys` returns plain strings.
 */
const galleries = {
  1: Object.keys(newHouseGalleries) as (keyof typeof newHouseGalleries)[],
  2: ['images'],
  3: ['images']
} as const
type GalleryName = (typeof galleries)[HouseKind][number]

/**
 * Names of the request field that takes the label ids. Stored rentals are read from `label_list`
 * instead: see `labelsOf`.
 */
const labelFields = { 1: 'new_ids', 2: 'old_ids', 3: 'renting_ids' } as const

/**
 * These keys also define what makes a room type count as filled. `filledRoomTypes` looks at
 * exactly these names, so a stored entry with only some other field, such as a status, is treated
 * as empty.
 */
export const newRoomType = (): RoomType => ({
  room: null,
  office: null,
  wei: null,
  kitchen: null,
  architecture_size: null,
  architecture_max_size: null,
  orientation: null,
  average_price: null,
  cover_image: ''
})

export const roomUnits = [
  ['room', '', '室'],
  ['office', '', '厅'],
  ['wei', '', '卫'],
  ['kitchen', '', '厨']
] as const
/**
 * `houseForm` reduces any stored value to one of these two ids, so a listing without a value
 * starts with '2'.
 */
export const elevatorChoices = [
  { id: '2', title: '无' },
  { id: '1', title: '有' }
]
/**
 * Mode '2' is also the condition for sending `room_number`.
 */
export const rentModes = [
  { id: '1', title: '整租' },
  { id: '2', title: '合租' }
]
/**
 * The position in `orientations` is the server's code: 朝南 at index 1 gets the id '1'. Reordering
 * that list would change the meaning of stored listings.
 */
export const orientationChoices = orientations.map((title, id) => ({ id: String(id), title }))

/** The fields of all publishing forms. Each kind of home uses some of them. */
export interface HouseForm extends Record<TextName, string>, Record<GalleryName, Uploaded[]> {
  /**
   * Undefined if none is chosen. Homes for sale and to let require it on platforms with
   * communities.
   */
  community?: { id: Id; name: string }
  /** The address that belongs to the point: see `confirmPoint`. */
  located: string
  /**
   * Province, city and area, in this order, because `houseFields` reads them by position. A new
   * project needs at least the first two on platforms with communities.
   */
  region: PickedRegion[]
  /** For new projects: a date such as "2026-05-01". */
  start_time: string
  delivery_time: string
  /**
   * A list like the other picture fields, but only the first picture is sent.
   */
  cover: Uploaded[]
  video?: Uploaded
  labels: Id[]
  facilities: Id[]
  /**
   * A flat list. The grouping of the stored listing is given up on loading and not restored when
   * sending.
   */
  roomTypes: RoomType[]
}

/** A stored listing, as loaded for editing. */
interface EditedHouse extends Partial<Record<TextName | 'start_time' | 'delivery_time', Id | null>> {
  /**
   * Zero or missing ids are left out of the form's region.
   */
  current_province?: Id
  current_city?: Id
  current_area?: Id
  cover_image?: string
  cover_video?: string
  images?: List<string>
  matching_images?: List<string>
  plan_images?: List<string>
  outdoor_scene_images?: List<string>
  sand_table_images?: List<string>
  example_images?: List<string>
  /** Comma-separated ids of labels and facilities. */
  new_ids?: string | null
  old_ids?: string | null
  facilities_ids?: string | null
  label_list?: List<string | { id?: Id; title: string }>
  /** Floor plans, grouped by number of rooms. */
  house_model?: List<List<RoomType>>
}

export interface EditedListing {
  house?: EditedHouse
  /**
   * Without an id in it, each of these shapes means that the listing has no community.
   */
  apartment?: { id?: Id; name?: string } | readonly [] | '' | null
}

/** The options available in the publishing forms. */
export interface HouseOptions {
  buildings: Choice[]
  decorations: Choice[]
  labels: Choice[]
  facilities: (Choice & { image?: string })[]
}

/**
 * Only null and undefined become empty. The number 0 becomes '0', which a plain `||` would lose.
 */
const textOf = (value: unknown) => (value == null ? '' : String(value))
/**
 * Splits '7,3' into '7' and '3'. The filter is needed because splitting an empty text gives a list
 * with one empty text, not an empty list.
 */
const idsIn = (joined: string | null | undefined) => textOf(joined).split(',').filter(Boolean)
/** Keeps the ids that are still offered, in the order of the options. Keeps all ids if there are no options. */
const chosen = (options: readonly Choice[], ids: readonly Id[]) =>
  options.length ? options.filter(({ id }) => includesId(ids, id)).map(({ id }) => id) : ids

/**
 * Projects and homes for sale store joined ids, rentals store records. A rental label that is a
 * plain string, or a record without an id, is skipped because there is no id to send back.
 */
function labelsOf(kind: HouseKind, house: EditedHouse): Id[] {
  if (kind !== houseKinds.rental) return idsIn(kind === houseKinds.new ? house.new_ids : house.old_ids)
  return listOf(house.label_list).flatMap(label => (typeof label === 'object' && label.id !== undefined ? label.id : []))
}

/** Creates the form for a new listing, or for editing a stored one. */
export function houseForm(kind: HouseKind, options?: HouseOptions, { house, apartment }: EditedListing = {}): HouseForm {
  // The defaults apply only if there is no stored listing at all. Gaps in a stored one stay empty,
  // so that editing doesn't silently choose the first option. If the options are missing too, the
  // ids become empty texts.
  const stored: EditedHouse = house ?? {
    house_type: options?.buildings[0]?.id,
    decoration_id: options?.decorations[0]?.id,
    orientation: '0',
    type: '1'
  }
  const community = recordOf(apartment)
  // Builds a record with one entry per name. `Object.fromEntries` loses the names in its type,
  // hence the cast. Names that occur in several kinds, such as `title`, simply overwrite
  // themselves with an equal value.
  const fill = <Name extends string, T>(names: readonly Name[], value: (name: Name) => T) =>
    Object.fromEntries(names.map(name => [name, value(name)])) as Record<Name, T>
  // The order matters: the text fields include the raw `elevator` value, which the later entry
  // replaces with '1' or '2'.
  return {
    ...fill(Object.values(texts).flat(), name => textOf(stored[name])),
    ...fill(Object.values(galleries).flat(), name => picturesOf(stored[name] || undefined)),
    located: textOf(stored.address),
    elevator: isOn(stored.elevator) ? '1' : '2',
    community: isGiven(community?.id) ? { id: community.id, name: community.name ?? '' } : undefined,
    region: [stored.current_province, stored.current_city, stored.current_area].flatMap(id => (Number(id) ? { id } : [])),
    start_time: textOf(stored.start_time),
    delivery_time: textOf(stored.delivery_time),
    cover: picturesOf(stored.cover_image),
    video: picturesOf(stored.cover_video)[0],
    labels: labelsOf(kind, stored),
    facilities: idsIn(stored.facilities_ids),
    roomTypes: listOf(stored.house_model).flatMap(group => listOf(group))
  }
}

/**
 * The function returns something truthy if the field is filled, so a picture count of 0 means
 * missing. `houseFault` negates the result, then passes on the text and the field to point to.
 */
type Check = [isGiven: (form: HouseForm) => unknown, toast: string, field: string]
/**
 * Listed in the order of the form, because only the first gap is reported: with address and title
 * both empty, the user is told about the address. Fields that aren't listed are optional, such as
 * size and rent for a home to let. Deposit and payment count as one entry, reported at `deposit`.
 */
const checks: Record<HouseKind, Check[]> = {
  1: [
    [form => form.address, '请填写详细地址', 'address'],
    [form => form.title, '请填写楼盘名称', 'title'],
    [form => form.architecture_size, '请填写建筑面积', 'architecture_size'],
    [form => form.average_price, '请填写均价', 'average_price'],
    [form => form.year, '请填写产权年限', 'year'],
    [form => form.use_year, '请填写使用权限', 'use_year'],
    [form => form.cover.length, '请上传封面图', 'cover'],
    [form => form.describe, '请填写房源描述', 'describe']
  ],
  2: [
    [form => form.address, '请填写详细地址', 'address'],
    [form => form.title, '请填写标题', 'title'],
    [form => form.architecture_size, '请填建筑面积', 'architecture_size'],
    [form => form.price, '请填期望售价', 'price'],
    [form => form.cover.length, '请上传封面图', 'cover'],
    [form => form.images.length, '至少上传一张房源图', 'images'],
    [form => form.describe, '请填写房源描述', 'describe']
  ],
  3: [
    [form => form.address, '请填写详细地址', 'address'],
    [form => form.title, '请填写要发布的房源标题', 'title'],
    [form => form.room, '请填写户型', 'room'],
    [form => form.deposit && form.pay, '请填写付款方式', 'deposit'],
    [form => form.cover.length, '请上传封面图', 'cover'],
    [form => form.images.length, '请上传至少一张房源图', 'images']
  ]
}
/** The first check on platforms with communities. */
const placeChecks: Record<HouseKind, Check> = {
  1: [form => form.region.length > 1, '请选择所在地区', 'region'],
  2: [form => form.community, '请选择小区', 'community'],
  3: [form => form.community, '请填写小区的名称', 'community']
}

/**
 * An empty upper limit means no limit. An empty lower one counts as 0: '5' and '3' are reversed,
 * '5' and '' are not, nor are '' and '3'.
 */
const isReversed = (least: string, most: string) => !!most && Number(least) > Number(most)

/** Finds the first missing or inconsistent field, in the order of the form. The stored phone number may also be a landline. */
export const houseFault = (kind: HouseKind, form: HouseForm, hasCommunities: boolean, storedMobile?: Id | null) =>
  findFirstError([
    [Number(form.lat) && !form.region.length, '请选择所在地区', 'region'],
    ...[...(hasCommunities ? [placeChecks[kind]] : []), ...checks[kind]].map(
      ([isGiven, text, field]) => [!isGiven(form), text, field] as const
    ),
    [
      form.mobile && !isSame(form.mobile, storedMobile ?? '') && !isContactPhone(form.mobile, settings.text.moneytype),
      '手机号格式不对请重新输入',
      'mobile'
    ],
    ...(kind === houseKinds.new
      ? ([
          [isReversed(form.architecture_size, form.architecture_max_size), '最大面积不能小于最小面积', 'architecture_size'],
          [isReversed(form.min_price, form.max_price), '最高价不能低于最低价', 'max_price']
        ] as const)
      : [[isReversed(form.current_floor, form.total_floor), '所在楼层不能高于总楼层', 'current_floor'] as const])
  ])

/** Converts a date to Unix seconds at midnight UTC. Undefined for anything else. */
export function secondsOfDay(day: string): number | undefined {
  // Accepts any single non-digit as separator and ignores what follows the day, such as a time.
  // Without a match, the empty list leaves `year` undefined.
  const [, year, month, date] = /^(\d{4})\D(\d{1,2})\D(\d{1,2})/.exec(day) ?? []
  // `Date.UTC` counts months from 0 and returns milliseconds, hence the subtraction and the
  // division: "2026-05-01" becomes 1777593600.
  return year ? Date.UTC(Number(year), Number(month) - 1, Number(date)) / 1000 : undefined
}

/** Leaves out empty room types, which buyers would see first. Sends empty numbers as null. */
const filledRoomTypes = (types: RoomType[]) =>
  types
    .filter(type => Object.keys(newRoomType()).some(name => isGiven(type[name as keyof RoomType])))
    .map(type =>
      Object.fromEntries(Object.entries(type).map(([name, value]) => [name, value === '' && name !== 'cover_image' ? null : value]))
    )

/**
 * What the request needs besides the form. `releasetype` is ignored for new projects, and an empty
 * `storeid` is not sent.
 */
interface Publication {
  options: HouseOptions
  /**
   * If false, `apartment_id` is sent as 0, whatever the form holds.
   */
  hasCommunities: boolean
  /** Id of the listing being edited. */
  id?: Id
  releasetype?: string
  storeid?: string
}

/** Converts the form to the fields of the request. */
export function houseFields(kind: HouseKind, form: HouseForm, { options, hasCommunities, id, releasetype, storeid }: Publication) {
  const { region, community } = form
  const isNew = kind === houseKinds.new
  // Filtered before the request is built, because `house_model` is left out entirely if no filled
  // room type remains.
  const roomTypes = filledRoomTypes(form.roomTypes)
  // `image` is the path that gets stored, unlike `img`, which is for display.
  const paths = (pictures: Uploaded[]) => pictures.map(({ image }) => image)
  // Only rentals have `room_number` in their list. It is dropped unless the home is shared, even
  // if the user typed one before switching the mode.
  const sent = texts[kind].filter(name => name !== 'room_number' || form.type === '2')
  // Texts that aren't dates, such as '' or '待定', are left out of the request instead of being sent
  // as invalid numbers. The list is empty for the other kinds, so the spread below adds nothing.
  const days = isNew ? (['start_time', 'delivery_time'] as const).filter(name => secondsOfDay(form[name]) !== undefined) : []
  // With the region ids 1 and 11, province and city are set and the area is undefined.
  return {
    ...Object.fromEntries(sent.map(name => [name, form[name]])),
    ...Object.fromEntries(galleries[kind].map(name => [name, paths(form[name])])),
    ...Object.fromEntries(days.map(name => [name, secondsOfDay(form[name])])),
    [labelFields[kind]]: chosen(options.labels, form.labels),
    ...(!isNew && { facilities_ids: chosen(options.facilities, form.facilities) }),
    // It is unclear which name the server reads for an edited listing, so both are sent.
    ...(isNew && { decoration_ids: form.decoration_id, ...(id && { decoration_id: form.decoration_id }) }),
    ...(isNew && roomTypes.length > 0 && { house_model: base64Json(roomTypes) }),
    cover_image: form.cover[0]?.image ?? '',
    cover_video: form.video?.image ?? '',
    current_province: region[0]?.id,
    current_city: region[1]?.id,
    current_area: region[2]?.id,
    apartment_id: hasCommunities ? community?.id : 0,
    apartment_name: community?.name,
    ...(id && { id }),
    ...(!isNew && releasetype && { releasetype }),
    ...(storeid && { storeid })
  }
}
/**
 * Derived from the function, so the types of the publishing requests follow each change to it.
 */
export type HouseFields = ReturnType<typeof houseFields>

/** Whether the platform accepts a contact's phone number. Abroad, only the length is checked. */
export const isContactPhone = (text: string, moneytype: Flag | undefined) =>
  isOn(settings.platform.nocheckmobile) || (inEuros(moneytype) ? text.length >= 10 : isMobile(text))
