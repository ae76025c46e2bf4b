/*
 * Serves the pages around one home: its details, sharing, favourites, feedback and viewing
 * requests, and also the pages of communities and advisers. Handlers look up their subject first
 * and throw a refusal if it is missing or hidden from the reader, so marks, visits and reports are
 * stored only for things that reader may see. Homes come from the shared world, while communities
 * and advisers are fixed data. The home's record builds on the same row that lists use, with the
 * stored form beneath it and detail fields on top.
 */
import dayjs from 'dayjs'
import type { UnconfirmedBookingActions } from '@/features/housing/unconfirmedActions'
import type { HouseDetailActions } from '@/features/housing/detailActions'
import type { HouseRecord, RoomType } from '@/features/housing/houseDetail'
import type { HouseKind } from '@/features/housing/houses'
import { communities, factsOf, type Community } from '../../data/communities'
import { constructions, decorations, orientations } from '../../data/houseLabels'
import { adviserPages, advisers } from '../../data/houses'
import { answer, paged, refuse, type Feature, type Served } from '../../feature'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { housesOf, type House } from '../../world/houses'
import { findListing, ownListing } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import type { Member } from '../../world/people'
import { isManager } from '../../world/stores'
import { when } from '../../world/time'
import { askForViewing, enterHouse, leaveHouse, reportHouse } from '../../world/viewings'
import { houseRow, labelsOf, placeOfHouse } from './housing'

type Adviser = (typeof advisers)[number]

/** Advisers show the agencies' homes in their own district. */
const shows = ({ district }: Adviser, { store, form }: House) => !!store && String(form.address).startsWith(district)
/**
 * Homes are filtered by adviser before the cut, so up to 12 matching homes remain rather than the
 * matches among the first 12.
 */
const homesShown = (world: World, adviser: Adviser, kind: HouseKind) =>
  housesOf(world, kind)
    .filter(house => shows(adviser, house))
    .slice(0, 12)
    .map(house => houseRow(world, house))

/**
 * Ids are compared as strings, so a numeric id finds its community too. An absent id becomes
 * 'undefined'.
 */
const communityOf = (id: unknown) => communities.find(one => one.id === String(id))
/**
 * A community without icons gets no picture. The tone is also appended to the name, so tones 0, 3
 * and 5 of one community are passed on under three different names.
 */
const pictureOf = ({ icons, name }: Community, tone = 0) => icons && picture(icons, 750, 560, { tone, of: name + tone })
/**
 * Both limits are exclusive: a community of the year 2000 at 45000 gets only 生活便利, while one of
 * 2001 at 45001 gets 人车分流 and 热门小区.
 */
const labelsOfCommunity = ({ year, price }: Community) => [
  ...(year > 2000 ? ['人车分流'] : ['生活便利']),
  ...(price > 45000 ? ['热门小区'] : [])
]

/** The community card that all lists show. */
export const communityRow = (community: Community) => ({
  id: community.id,
  name: community.name,
  cover_image: pictureOf(community),
  address: community.address,
  construction_time: community.year,
  label_list: labelsOfCommunity(community),
  averageprice: community.price
})

/** Finds a public home. Publishers can also see their own homes in other states. */
function visibleHouse(world: World, id: unknown, reader: Member | undefined): House {
  const house = world.listings.find((one): one is House => one.kind === 'house' && one.id === String(id))
  // A home belongs to its publisher and, if it has a store, to that store's managers as well.
  // Without a reader nothing counts as own.
  const isOwn = reader && house && (house.by === reader || (house.store && isManager(house.store, reader)))
  // A missing home and a hidden one get the same refusal, so the answer doesn't reveal which of
  // the two it was.
  if (!house || (house.state !== 'shown' && !isOwn))
    throw refuse('房源详细信息已删除或已下架', {}, { url: 'pages/mainPages/index/diypage?type=20' })
  return house
}

const folder = 'pages/subPages2/houseproperty'
/** Detail pages by kind of home. */
export const housePages: Record<HouseKind, string> = {
  1: `${folder}/realestatedetails/realestatedetails`,
  2: `${folder}/secondhanddetails/secondhanddetails`,
  3: `${folder}/rentaldetailspage/rentaldetailspage`
}
/**
 * An unknown or absent id gives an empty title instead of an error.
 */
const titleOf = (options: { id: string; title: string }[], id: unknown) => options.find(one => one.id === String(id))?.title ?? ''
/**
 * Takes Unix seconds. Zero, empty, absent and non-numeric values give an empty string; without
 * this check, 0 would turn into a day in 1970.
 */
const dayOf = (seconds: unknown) => (Number(seconds) ? dayjs.unix(Number(seconds)).format('YYYY-MM-DD') : '')
/**
 * Turns a list into one string, so ['1', '3'] becomes '1,3'. Null and undefined become an empty
 * string, and a plain value stays as text.
 */
const joined = (value: unknown) => (Array.isArray(value) ? value.join(',') : String(value ?? ''))

/**
 * Groups layouts by their number of rooms: rooms '2', '3', '2' give two entries under 2 and one
 * under 3. A missing or non-numeric room goes under 0.
 */
function byRooms(models: Served<RoomType>[]) {
  const groups: Record<string, Served<RoomType>[]> = {}
  for (const model of models) (groups[Number(model.room) || 0] ??= []).push(model)
  return groups
}

function houseRecord(world: World, house: House): Served<HouseRecord> {
  const { form } = house
  const models = Array.isArray(form.house_model) ? (form.house_model as Served<RoomType>[]) : []
  // The order of the spreads matters. The raw form comes first, the list row replaces fields such
  // as status and cover image, and the entries below replace both. For example, the row holds
  // label titles and a creation time of 10 characters, while this record holds whole labels and 16
  // characters. An orientation of 0 or none looks up index -1 and so ends as an empty string.
  return {
    ...(form as Partial<Served<HouseRecord>>),
    ...houseRow(world, house),
    create_time: when(house.at).slice(0, 16),
    label_list: labelsOf(form),
    house_type_text: titleOf(constructions, form.house_type),
    decoration: titleOf(decorations, form.decoration_id),
    orientation_text: orientations[Number(form.orientation) || -1] ?? '',
    start_time: dayOf(form.start_time),
    delivery_time: dayOf(form.delivery_time),
    ...{ new_ids: joined(form.new_ids), old_ids: joined(form.old_ids) },
    facilities_ids: joined(form.facilities_ids),
    house_model: byRooms(models)
  }
}

/**
 * Type 4 is an adviser and 5 a community; other types are taken as homes, for which visibleHouse
 * throws its own refusal. The found object itself is returned because marks are kept on it, which
 * keeps equal ids of different things apart.
 */
function collectable(world: World, type: number, id: unknown, by: Member): object {
  const thing = type === 4 ? advisers.find(one => one.id === id) : type === 5 ? communityOf(id) : visibleHouse(world, id, by)
  if (!thing) throw refuse('内容已不存在')
  return thing
}

export const houseDetails: Feature<HouseDetailActions & UnconfirmedBookingActions> = world => ({
  '&p=house&do=houseInfo': ({ fields, member, visitor }) => {
    // The reader may be undefined here, so the page opens without signing in. Only the editing
    // branch below calls member().
    const reader = visitor()
    const isRead = !Number(fields.editflag)
    // A set editflag asks for the form to edit, which goes through the ownership check. Otherwise
    // the public rules apply.
    const house = isRead ? visibleHouse(world, fields.house_id, reader) : ownListing(world, 'house', fields.house_id, member())
    // Opening a home for editing doesn't count as a visit. endConsult ends the visit that starts
    // here.
    if (isRead) enterHouse(world, reader, house)
    // Readers get a position that may come from the community. The editing form leaves it out,
    // since saving would otherwise store the community's position as the home's own.
    const record = { ...houseRecord(world, house), ...(isRead && placeOfHouse(house)) }
    const community = communityOf(house.form.apartment_id)
    const { volume_rate, property_fee, green_rate } = community ? factsOf(community) : {}
    return {
      house: record,
      apartment: community
        ? { id: community.id, name: community.name, cover_image: pictureOf(community), volume_rate, property_fee, green_rate }
        : [],
      adviser: advisers.filter(one => shows(one, house)),
      is_collection: Number(isMarked(world, 'collect', reader, house)),
      set: { imgstyle: { width: 750, height: 500 }, moneytype: '0' }
    }
  },
  '&p=house&do=share': ({ fields, visitor }) => {
    // The path and type come from the stored kind, not from the type in the request, so a shared
    // link opens the page that fits the home.
    const { id, form } = visibleHouse(world, fields.house_id, visitor())
    return {
      title: form.title,
      desc: String(form.address ?? ''),
      url: `${housePages[form.kind]}?house_id=${id}&type=${form.kind}`,
      logo: String(form.cover_image ?? '')
    }
  },
  '&p=house&do=collection': ({ fields, member }) => {
    const by = member()
    // Each call switches the mark: the first stores it and the second removes it, and the result
    // picks the message.
    return answer({}, mark(world, 'collect', by, collectable(world, Number(fields.type), fields.cid, by)) ? '收藏成功' : '取消收藏成功')
  },
  '&p=house&do=endConsult': ({ fields, visitor }) => {
    // Without a known reader there is no visit to end, so the request succeeds and does nothing.
    const reader = visitor()
    if (reader) leaveHouse(world, reader, findListing(world, 'house', fields.house_id))
  },

  '&p=house&do=apaScreen': () => ({
    constructions,
    price: [
      { min: 0, max: 3000 },
      { min: 3000, max: 10000 },
      { min: 10000, max: 20000 },
      { min: 20000, max: 30000 },
      { min: 30000, max: 0 }
    ]
  }),
  '&p=house&do=apartmentList': ({ fields }) => {
    const { areaid, min, max, name = '', constructions: use } = fields
    // The area may match any value of the region. A maximum of 0 means no upper limit, as in the
    // last range of apaScreen. With a real maximum, communities without a price are left out: 3000
    // to 10000 keeps 10000 but drops 0.
    const found = communities.filter(
      one =>
        (!areaid || Object.values(one.region).includes(areaid)) &&
        one.price >= Number(min || 0) &&
        (!Number(max) || (one.price > 0 && one.price <= Number(max))) &&
        `${one.name}${one.address}`.includes(name.trim()) &&
        (!use || factsOf(one).construction.includes(titleOf(constructions, use)))
    )
    const { list, total } = paged(found, fields)
    return {
      list: list.map(communityRow),
      total,
      hidevillage: 0
    }
  },
  '&p=house&do=apartmentInfo': ({ fields, visitor }) => {
    const community = communityOf(fields.id)
    if (!community) throw refuse('没有找到这个小区')
    const { id, name, address, district, year, price, icons } = community
    // Counts the homes that housesOf returns for this kind and whose form names this community.
    const count = (kind: HouseKind) => housesOf(world, kind).filter(({ form }) => form.apartment_id === id).length
    return {
      name,
      address,
      areainfo: `杭州市 ${district}`,
      construction_time: year,
      averageprice: price,
      create_time: when(world.clock.now).slice(0, 10),
      collectionflag: isMarked(world, 'collect', visitor(), community),
      collectionnum: marksOf(world, 'collect', community).length,
      newnum: count(1),
      oldnum: count(2),
      rennum: count(3),
      cover_images: icons ? [0, 3, 5].map(tone => pictureOf(community, tone)) : [],
      cover_video: '',
      panorama: '',
      ...factsOf(community)
    }
  },

  '&p=house&do=adviserList': ({ fields }) => {
    const { name = '', current_province: province, current_city: city, current_area: area } = fields
    // Advisers know only a district name, so the area code is translated through a community in
    // that area. A code that no community has gives undefined and therefore an empty list.
    const district = area && communities.find(({ region }) => region.current_area === area)?.district
    return {
      list: advisers.filter(
        one =>
          one.nickname.includes(name.trim()) &&
          (!province || province === '330000') &&
          (!city || city === '330100') &&
          (!area || one.district === district)
      )
    }
  },
  '&p=house&do=adviserInfo': ({ fields, visitor }) => {
    const adviser = advisers.find(({ id }) => id === fields.adviser_id)
    if (!adviser) throw refuse('没有找到这位顾问')
    // An adviser without a page still gets empty strings, and an empty wechat name leaves the QR
    // image empty instead of drawing a code for nobody.
    const { describe = '', qq = '', wechat = '' } = adviserPages[adviser.id] ?? {}
    return {
      adviser: {
        ...adviser,
        describe,
        qq,
        qq_qrcode_image: '',
        wechat,
        wechat_qrcode_image: wechat && qrSvg(`weixin://contacts/profile/${wechat}`),
        new_house: homesShown(world, adviser, 1),
        old_house: homesShown(world, adviser, 2),
        renting: homesShown(world, adviser, 3)
      },
      is_collection: Number(isMarked(world, 'collect', visitor(), adviser))
    }
  },

  '&p=house&do=submitFeedback': ({ fields, member }) => {
    const { title = '', describe = '', images = [], house_id, house_type } = fields
    if (!title.trim()) throw refuse('请填写标题')
    if (!describe.trim()) throw refuse('请填写反馈内容')
    // Blank texts are refused before the member is asked for.
    const by = member()
    // The subject is looked up while the arguments are built, so an unknown or hidden one throws
    // before anything is reported.
    reportHouse(world, {
      by,
      kind: Number(house_type),
      of: reported(world, Number(house_type), house_id, by),
      title,
      text: describe,
      pictures: images
    })
  },
  '&p=house&do=makeAppointment': ({ fields, member }) => {
    const visitor = member()
    const house = visibleHouse(world, fields.house_id, visitor)
    const { appointment_time, mobile = '', remake: remark = '' } = fields
    // Only digits are accepted, at least seven of them. A number with spaces, dashes or a plus
    // sign is refused.
    if (!/^\d{7,}$/.test(mobile)) throw refuse('请填写联系电话')
    // The form sends seconds and the world counts in milliseconds. Past times and repeated
    // requests are refused inside this call.
    askForViewing(world, house, visitor, { time: Number(appointment_time) * 1000, mobile, remark })
  }
})

/** The subject of a report. A report without an id has none. */
function reported(world: World, kind: number, id: unknown, by: Member) {
  if (!id) return { id: '', title: '', picture: '' }
  // Here kind 4 means a community, whereas for favourites 4 is an adviser and 5 a community. Don't
  // share one table between the two.
  if (kind !== 4) {
    const house = visibleHouse(world, id, by)
    return { id: house.id, title: house.form.title, picture: String(house.form.cover_image ?? '') }
  }
  const community = communityOf(id)
  if (!community) throw refuse('没有找到这个小区')
  return { id: community.id, title: community.name, picture: pictureOf(community) }
}
