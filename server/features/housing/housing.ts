/*
 * Serves the lists of homes and the map, and provides the card, labels and position that other
 * housing actions reuse. A public list filters the homes of one kind, sorts them if asked, cuts
 * out a page and only then builds the cards. A publisher's list skips filters and sorting and adds
 * the state, the reason for a refusal and an unpaid order. Prices go through one cost function, so
 * filters, sorting and map bubbles agree on when a home has no price.
 */
import type { HouseFilters, HouseListFields, HousingActions } from '@/features/housing/actions'
import type { HouseKind } from '@/features/housing/houses'
import { communities } from '../../data/communities'
import { houseLabels } from '../../data/houseLabels'
import { paged, type Call, type Feature, type Sent } from '../../feature'
import type { World } from '../../world'
import { housesOf, managedHouses, type House, type HouseForm } from '../../world/houses'
import type { Place } from '../../world/places'
import { when } from '../../world/time'

const labelFields = { 1: 'new_ids', 2: 'old_ids', 3: 'renting_ids' } as const

export function labelsOf({ kind, ...form }: HouseForm) {
  // Ids may be stored as numbers or strings. The labels come out in the order of the label table,
  // not in the order they were chosen.
  const ids = form[labelFields[kind]]
  return Array.isArray(ids) ? houseLabels[kind].filter(({ id }) => ids.map(String).includes(id)) : []
}

/** Status on public pages. Projects: 1 on sale, 2 not open yet. Flats for rent: 2 available, 3 rented out. */
function publicStatus({ clock }: World, { form }: House) {
  // The start time is in seconds and the clock in milliseconds. Without a start time the
  // comparison is false, so the project counts as on sale.
  if (form.kind === 1) return Number(form.start_time) * 1000 > clock.now ? 2 : 1
  return form.isLet ? 3 : 2
}

/** The home's own position, or its community's. */
export function placeOfHouse({ form }: House): Place | undefined {
  // Both coordinates must be usable. A missing, zero or non-numeric one falls back to the
  // community, and without a community the result is undefined.
  const [lat, lng] = [Number(form.lat), Number(form.lng)]
  return lat && lng ? { lat, lng } : communities.find(({ id }) => id === form.apartment_id)?.at
}

/**
 * Keeps "not given" apart from zero: undefined and '' become null, while 0 becomes '0'.
 */
const given = (value: unknown) => (value === undefined || value === '' ? null : String(value))

/** The home's card that all lists show. */
export const houseRow = (world: World, house: House) => {
  const { id, at, form } = house
  const text = (name: string) => given(form[name])
  return {
    id,
    title: form.title,
    cover_image: text('cover_image') ?? '',
    label_list: labelsOf(form).map(({ title }) => title),
    status: publicStatus(world, house),
    create_time: when(at).slice(0, 10),
    address: text('address') ?? '',
    house_type: text('house_type'),
    architecture_size: text('architecture_size'),
    architecture_max_size: text('architecture_max_size'),
    average_price: text('average_price'),
    room: text('room'),
    office: text('office'),
    wei: text('wei'),
    elevator: text('elevator'),
    releasetype: text('releasetype'),
    price: text('price'),
    type: text('type'),
    deposit: text('deposit'),
    pay: text('pay'),
    rent: text('rent')
  }
}

/**
 * These numbers differ from the public status. A 1 means off here but on sale for a public
 * project, so the two must not be mixed.
 */
const publisherStates: Record<House['state'], number> = { off: 1, shown: 2, review: 4, refused: 5, unpaid: 6 }

/** The home's card for its publisher, with any unpaid fee. */
const managedRow = (world: World, house: House) => ({
  ...houseRow(world, house),
  status: publisherStates[house.state],
  reason: house.reason ?? '',
  orderid: world.orders.find(one => one.listing === house && one.status === 0)?.id ?? ''
})

const number = (value: unknown) => Number(value) || 0

/** The price that filters compare. For a project, this is the price of its smallest home. */
function costOf({ form }: Pick<House, 'form'>) {
  // A project at 20000 per metre with a smallest home of 45 costs 900000. If either number is
  // missing the result is 0, which stands for no price.
  if (form.kind === 1) return number(form.average_price) * number(form.architecture_size)
  return number(form.kind === 2 ? form.price : form.rent)
}
/**
 * A missing size divides by 1, which avoids dividing by zero.
 */
const priceOfMetre = (house: House) =>
  house.form.kind === 1 ? number(house.form.average_price) : costOf(house) / (number(house.form.architecture_size) || 1)

/** Sorts homes without a value last. */
const rising = (value: (house: House) => number) => (one: House, other: House) => (value(one) || Infinity) - (value(other) || Infinity) || 0
/**
 * Costs of 0, 80 and 95 become 80, 95, 0 under order 3. Two homes without a value would give
 * Infinity minus Infinity, which is NaN, so the sort treats them as equal.
 */
const orders: Record<string, (one: House, other: House) => number> = {
  2: (one, other) => other.at - one.at,
  3: rising(costOf),
  // Falling orders need no special case, because 0 already comes last.
  4: (one, other) => costOf(other) - costOf(one),
  5: rising(priceOfMetre),
  6: (one, other) => number(other.form.architecture_size) - number(one.form.architecture_size)
}

/** Size ranges of projects. Filters send the lower limit. */
const sizeBands: Record<string, [least: number, most: number]> = { 20: [20, 50], 50: [50, 70], 70: [70, 90], 90: [90, 100] }
/**
 * These filters compare as exact text, and an empty one is ignored.
 */
const sameFields = [
  'current_province',
  'current_city',
  'current_area',
  'orientation',
  'elevator',
  'house_type',
  'type',
  'apartment_id'
] as const

function matches({ form }: House, fields: Sent<HouseFilters>) {
  const { title, min_price, max_price, model_room, architecture_size } = fields
  const cost = costOf({ form })
  // Room counts come only from a project's layouts, so a room filter matches no home without them.
  const rooms = Array.isArray(form.house_model) ? (form.house_model as { room: string }[]).map(({ room }) => number(room)) : []
  const band = sizeBands[architecture_size ?? '']
  // Every given filter must match. A home without a price fails both price limits. Room choice 5
  // means five or more. Size ranges need only overlap: a project of 45 to 60 is found under both
  // 20 to 50 and 50 to 70.
  return (
    sameFields.every(name => !fields[name] || String(form[name]) === fields[name]) &&
    (!title || [form.title, form.address, form.apartment_name].some(text => String(text ?? '').includes(title.trim()))) &&
    (!number(min_price) || cost >= number(min_price)) &&
    (!number(max_price) || (cost > 0 && cost <= number(max_price))) &&
    (!model_room || rooms.some(room => (model_room === '5' ? room > 4 : room === number(model_room)))) &&
    (!band || (number(form.architecture_size) <= band[1] && number(form.architecture_max_size) >= band[0]))
  )
}

const bubbles = { 1: '#d8402f', 2: '#2f6fd6', 3: '#147f50' }
function bubbleText({ form }: House) {
  // A price of 23600 per metre reads 2.4万/平.
  if (form.kind === 1) return form.average_price ? `${(number(form.average_price) / 10000).toFixed(1)}万/平` : '待定'
  if (!costOf({ form })) return '面议'
  return form.kind === 2 ? `${form.price}万` : `${form.rent}元/月`
}

export const housing: Feature<HousingActions> = world => {
  const list =
    (kind: HouseKind) =>
    ({ fields, member, store }: Call<Sent<HouseListFields>>) => {
      // Only the check that applies is called: the store for an agency's homes, or the member for
      // personal ones.
      if (fields.is_mine) {
        const own = managedHouses(world, number(fields.storeid) ? { store: store() } : { by: member() })
        return paged(
          own.filter(({ form }) => form.kind === kind).map(house => managedRow(world, house)),
          fields
        )
      }
      // filter makes a new array, so sorting it in place below leaves the world's own order alone.
      // Sorting must come before paging, or only one page would be sorted.
      const found = housesOf(world, kind).filter(house => matches(house, fields))
      const order = orders[fields.order_type ?? '']
      const { list, total } = paged(order ? found.sort(order) : found, fields)
      return { list: list.map(house => houseRow(world, house)), total }
    }
  return {
    '&p=house&do=newHouseList': list(1),
    '&p=house&do=oldHouseList': list(2),
    '&p=house&do=rentingList': list(3),
    '&p=house&do=map': ({ fields: { latitude, longitude } }) => {
      // The ends are inclusive, and a missing pair leaves that direction unlimited.
      const isWithin = (value: number, ends: [string, string] | undefined) =>
        !ends || (value >= number(ends[0]) && value <= number(ends[1]))
      // Homes without any position are dropped. The marker id only counts the markers of this
      // answer from 1 and changes with the bounds, so the home's real id travels in num.
      return ([1, 2, 3] as const)
        .flatMap(kind => housesOf(world, kind))
        .flatMap(house => {
          const at = placeOfHouse(house)
          if (!at || !isWithin(at.lat, latitude) || !isWithin(at.lng, longitude)) return []
          return { house, at }
        })
        .map(({ house, at }, index) => ({
          id: index + 1,
          latitude: at.lat,
          longitude: at.lng,
          type: String(house.form.kind),
          num: house.id,
          callout: { content: bubbleText(house), color: '#ffffff', bgColor: bubbles[house.form.kind] }
        }))
    }
  }
}
