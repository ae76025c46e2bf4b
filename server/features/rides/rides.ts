/*
 * Answers the requests for shared rides: searching, publishing, paying, pinning, collecting and
 * deleting trips. Trips are listings in the shared world, and their state decides what is shown
 * and what can be paid. editRoute both opens the form and saves it; a saved trip with something to
 * pay stays unpaid and gets an order, while a free one goes on at once. tripRow builds the public
 * row, and keptRow adds the status and the open order for a member's own lists.
 */
import dayjs from 'dayjs'
import type { RideActions } from '@/features/rides/actions'
import { disclaimers, tripAdverts, tripLabels, tripPins } from '../../data/rides'
import { answer, paged, refuse, type Feature } from '../../feature'
import type { World } from '../../world'
import { findListing, isTop, ownListing, ownListings, publish, putOnTop, withdraw, type ListingState } from '../../world/listings'
import { isMarked, mark, visit } from '../../world/marks'
import { balance, cents, yuan } from '../../world/money'
import { charge } from '../../world/orders'
import { placeOf } from '../../world/places'
import { MINUTE, SECOND } from '../../world/time'
import { endOf, findCompany, isGone, isNear, leavesAt, startOf, tripFee, tripsOf, type Trip, type TripForm } from '../../world/trips'
import { collected } from '../account/collections'

/** The drivers' fee for a trip, in cents. Passengers publish free of charge. */
const DRIVER_FEE = 200

/**
 * The index is the transport_type. Index 0 is empty and therefore falsy, so editRoute refuses 0 as
 * well as numbers beyond the list.
 */
const kinds = ['', '人找车', '货找车', '车找人', '车找货']
const codes: Record<ListingState, number> = { unpaid: 1, review: 2, refused: 3, shown: 4, off: 5 }

function leaves({ clock }: World, { form }: Trip) {
  const time = dayjs(Number(form.start_time) * SECOND)
  if (Number(form.frequency) === 2) return `每天 ${time.format('HH:mm')} 出发`
  // Compares calendar days, not spans of 24 hours. At 23:50 a trip at 00:10 is 20 minutes away but
  // counts as 1, tomorrow. Days outside -1 to 2 show the date.
  const days = time.startOf('day').diff(dayjs(clock.now).startOf('day'), 'day')
  const day = { '-1': '昨天', 0: '今天', 1: '明天', 2: '后天' }[days] ?? time.format('M月D日')
  return `${day} ${time.format('HH:mm')} 出发`
}

/**
 * The form is spread first, so the fields below replace its own. Label ids become names here,
 * after conversion to numbers in case they were sent as text.
 */
const tripRow = (world: World, trip: Trip) => ({
  ...trip.form,
  id: trip.id,
  mid: trip.by?.mid,
  transport_type_text: kinds[trip.form.transport_type],
  start_time_text: leaves(world, trip),
  label_id: tripLabels.filter(({ id }) => trip.form.label_id.map(Number).includes(id)).map(({ name }) => name),
  top: Number(isTop(world, trip)),
  already_go: Number(isGone(world, trip))
})

/**
 * A shown trip that has left is reported as off, though its stored state stays shown. The order is
 * added only while an unpaid trip can still leave, and reading the list again gives the same
 * order.
 */
const keptRow = (world: World, trip: Trip) => ({
  ...tripRow(world, trip),
  status: trip.state === 'shown' && isGone(world, trip) ? codes.off : codes[trip.state],
  ...(trip.state === 'unpaid' && !isGone(world, trip) && { order: { orderid: tripFee(world, trip).id, type: 'vehicle' } })
})

export const rides: Feature<RideActions> = world => ({
  '&p=vehicle&do=homeList': ({ fields }) => {
    const type = Number(fields.type)
    const kind = Number(fields.transport_type)
    const from = placeOf({ lat: fields.start_lat, lng: fields.start_lng })
    const to = placeOf({ lat: fields.end_lat, lng: fields.end_lng })
    // Kinds 1 and 2 look for a ride and count as type 1; kinds 3 and 4 offer one and count as type
    // 2. A missing type or kind doesn't filter.
    const found = tripsOf(world).filter(
      trip =>
        (!type || (trip.form.transport_type > 2 ? 2 : 1) === type) &&
        (!kind || trip.form.transport_type === kind) &&
        isNear(startOf(trip), from) &&
        isNear(endOf(trip), to)
    )
    const { list, total } = paged(found, fields)
    return { list: list.map(trip => tripRow(world, trip)), total, count: found.length, adv: tripAdverts, payclose: 0 }
  },
  '&p=vehicle&do=routeDesc': ({ fields, visitor }) => {
    const trip = findListing(world, 'trip', fields.id)
    const viewer = visitor()
    // The owner can open the trip in any state, others only while it is shown.
    if (trip.state !== 'shown' && trip.by !== viewer) throw refuse('这条行程已经下架了')
    // Visits by others feed their history list; the owner's own views aren't recorded.
    if (trip.by !== viewer) visit(world, viewer, trip)
    return { ...tripRow(world, trip), is_collection: Number(isMarked(world, 'collect', viewer, trip)), desc_disclaimers: disclaimers }
  },
  '&p=vehicle&do=collection': ({ fields, member }) => void mark(world, 'collect', member(), findListing(world, 'trip', fields.id)),
  '&p=vehicle&do=report': ({ fields, member }) => {
    const trip = findListing(world, 'trip', fields.id)
    if (isMarked(world, 'report', member(), trip)) throw refuse('您已经举报过这条信息')
    mark(world, 'report', member(), trip)
    return answer({}, '举报成功，我们会尽快核实')
  },
  '&p=vehicle&do=editRoute': ({ fields, member }) => {
    const by = member()
    // ownListing refuses another member's trip, so nothing below can change it. Without an id a
    // new trip is made.
    const before = Number(fields.id) ? ownListing(world, 'trip', fields.id, by) : undefined
    if (fields.type !== 'post') {
      // A point is worth a cent, so 150 points take 1.50 off. The discount can't exceed the
      // driver's fee of 200.
      const points = Math.min(balance(world, by, 'points'), DRIVER_FEE)
      return {
        label: tripLabels,
        toplist: tripPins,
        attinfo: Number(!!by.certified),
        passenger_att: 0,
        owner_att: 1,
        passenger_money: 0,
        passenger_dkcredit: 0,
        passenger_dkmoney: 0,
        owner_money: yuan(DRIVER_FEE),
        owner_dkcredit: points,
        owner_dkmoney: yuan(points),
        ...(before && { info: before.form })
      }
    }
    const sent = JSON.parse(fields.data ?? '{}') as TripForm
    if (!kinds[sent.transport_type] || !sent.start_address || !sent.end_address || !sent.contacts_phone) throw refuse('请完善发布信息')
    const drives = sent.transport_type > 2
    if (drives && !by.certified) throw refuse('车主发布路线需要认证')
    if (leavesAt({ form: sent }) <= world.clock.now) throw refuse('出发时间已过，请重新选择')
    // Clears the fields of the trip's former kind.
    const form = { people: undefined, weight: undefined, frequency: undefined, ...sent }
    // A trip past its payment is saved again without a new charge, and the handler ends here.
    if (before && before.state !== 'unpaid') {
      publish(world, 'trip', by, form, { id: before.id })
      return []
    }
    // The edit form offers no pins, so the trip keeps the former choice.
    const pin = tripPins.find(({ day }) => day === Number(sent.day ?? before?.form.day))
    const fee = drives ? DRIVER_FEE : 0
    // A driver's trip with a seven-day pin costs 200 + 900 = 1100 cents.
    const due = fee + cents(pin?.price)
    const trip = publish(world, 'trip', by, form, { id: before?.id, fee: due })
    // Also updates a trip that was saved earlier and is still unpaid, before its order is made
    // below, so the price follows the new choice.
    trip.fee = due
    if (trip.state !== 'unpaid') {
      findCompany(world, trip)
      return []
    }
    // Points cover only the driver's fee, never the pin: with 1100 due and 500 points, at most 200
    // are used.
    const order = tripFee(world, trip, Number(fields.creditstatus) ? Math.min(balance(world, by, 'points'), fee) : 0)
    return order.status === 0 ? { orderid: order.id, type: 'vehicle' } : []
  },
  '&p=vehicle&do=getHistory': ({ fields, member }) => {
    const { list, total } = paged(collected(world, member(), tripsOf(world), 'visit'), fields)
    return { list: list.map(trip => ({ ...keptRow(world, trip), history_id: `seen-${trip.id}` })), total }
  },
  '&p=vehicle&do=getCollection': ({ fields, member }) => {
    const { list, total } = paged(collected(world, member(), tripsOf(world)), fields)
    return { list: list.map(trip => keptRow(world, trip)), total }
  },
  '&p=vehicle&do=getMyRelease': ({ fields, member }) => {
    const { list, total } = paged(ownListings(world, 'trip', member()), fields)
    return { list: list.map(trip => keptRow(world, trip)), total }
  },
  '&p=vehicle&do=delHistory': ({ fields, member }) => {
    // Undoes the prefix that getHistory puts before the trip's id.
    const trip = findListing(world, 'trip', fields.history_id?.replace('seen-', ''))
    // Here mark has to take a mark away, so it is called only while there is one.
    if (isMarked(world, 'visit', member(), trip)) mark(world, 'visit', member(), trip)
    return answer({}, '删除成功')
  },
  '&p=vehicle&do=delMyRelease': ({ fields, member }) => {
    withdraw(world, ownListing(world, 'trip', fields.id, member()))
    return answer({}, '删除成功')
  },
  '&p=vehicle&do=extension': () => ({ toplist: tripPins }),
  '&p=vehicle&do=topOder': ({ fields, member }) => {
    const trip = findListing(world, 'trip', fields.id)
    const pin = tripPins.find(({ day }) => day === Number(fields.day))
    const leaves = leavesAt(trip)
    if (!pin || trip.state !== 'shown' || isGone(world, trip)) throw refuse('这条行程现在不能置顶')
    // Refuses a pin that could add nothing, because the present one already lasts until the trip
    // leaves.
    if (trip.topUntil >= leaves) throw refuse('这条行程到出发前都在置顶')
    const fee = { plugin: 'vehicle', title: `行程置顶${pin.day}天`, price: cents(pin.price), listing: trip }
    // The pin is set by the callback given to charge, not here. The order lasts 15 minutes at
    // most, or less if the trip leaves sooner: with 10 minutes left, 10.
    return {
      orderid: charge(world, member(), fee, () => putOnTop(world, trip, pin.day), Math.min(15 * MINUTE, leaves - world.clock.now))?.id
    }
  }
})
