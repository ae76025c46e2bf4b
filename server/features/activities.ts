/*
 * Answers the three requests of activities: the public detail page, the merchant's form page and
 * the save. An activity is a goods item with an extra activity part: price, specs, stock and the
 * enrolment window sit on the item, while the event's own dates, place and texts sit in
 * item.activity. The save first checks the form, then hands price and places to offerPlaces, and
 * after that writes the remaining fields onto the same item. The exported formatters serve lists,
 * the order form and the order's page; two of them need goods whose activity part is set.
 */
import dayjs from 'dayjs'
import { Base64 } from 'js-base64'
import type { ActivityActions } from '@/features/activities/actions'
import type { SpecLine } from '@/features/activities/activityForm'
import { activityKinds, enrolmentForms } from '../data/activities'
import { answer, refuse, type Feature } from '../feature'
import { storedAddress } from '../uploads'
import type { World } from '../world'
import { blankActivity, enrolmentOf, offerPlaces } from '../world/activities'
import { goodsOf, hasBegun, type Goods } from '../world/goods'
import { cents, yuan } from '../world/money'
import { isOver } from '../world/orders'
import type { Member } from '../world/people'
import { distanceText, type Place } from '../world/places'
import { cardFor, cardSaving } from '../world/prices'
import { seconds } from '../world/time'

/**
 * The ! means that callers must pass goods with an activity part; other goods would throw here.
 * The activity keeps its coordinates as the text that the form sent, hence Number, while store.at
 * is spread as it stands.
 */
const placeOf = ({ store, activity }: Goods) =>
  activity!.isElsewhere
    ? { address: activity!.address, lat: Number(activity!.lat), lng: Number(activity!.lng) }
    : { address: store.address, ...store.at }

/** The activity card that all lists show. */
export function activityCard(item: Goods, at?: Place) {
  // Two specs at different prices fill minprice and maxprice. Specs that cost the same leave one
  // entry in the Set, so both stay empty and the card shows just the single price. Without specs
  // the Set is empty too, which keeps Math.min from running on an empty list, where it would give
  // Infinity.
  const prices = item.specs.map(({ price }) => price)
  const range = new Set(prices).size > 1
  const { address, lat, lng } = placeOf(item)
  return {
    id: item.id,
    goods_name: item.title,
    logo: item.logo,
    address,
    distance: distanceText(at, { lat, lng }),
    catename: activityKinds.find(({ id }) => id === item.activity!.category)?.name ?? '',
    price: yuan(item.price),
    minprice: range ? yuan(Math.min(...prices)) : '',
    maxprice: range ? yuan(Math.max(...prices)) : ''
  }
}

/** The enrolment questions, in the format of the order form. */
export function enrolmentForm({ activity }: Goods) {
  // Goods without an activity part are fine here because of the ?. operator. Without a matching
  // form the answer has an empty diyformid and no diyform key at all.
  const form = enrolmentForms.find(({ id }) => id === activity?.form)
  return form ? { diyformid: form.id, diyform: { list: form.list } } : { diyformid: '' }
}

/** The place of an activity, in the format of the order's page. */
export const orderPlace = ({ store, activity }: Goods) => ({
  addresstype: activity!.isElsewhere ? '1' : '0',
  address: store.address,
  storename: store.storename,
  activityAddress: activity!.address,
  activityLat: activity!.lat,
  activityLng: activity!.lng
})

/**
 * Takes milliseconds and writes them in the time zone of the server process, without seconds.
 */
const moment = (at: number) => dayjs(at).format('YYYY-MM-DD HH:mm')

/**
 * '1' is before enrolment, '2' is open and '3' is closed. The start is tested first, so until
 * matters only once enrolment has begun. An enrolment whose until equals the clock's present time
 * is already closed.
 */
function enrolmentState(world: World, item: Goods) {
  if (!hasBegun(world, item)) return '1'
  return item.until > world.clock.now ? '2' : '3'
}

/** Participants: the members with an order, and seeded members for the enrolments without one. */
function participants(world: World, item: Goods): Member[] {
  // An order counts if it is paid, isn't over and has this very item object on its first line. The
  // comparison is by identity, so edits must change the item in place and not replace it.
  const orders = world.orders.filter(order => order.paidAt && !isOver(order) && order.lines[0]?.of === item)
  // A member with two orders appears once in the list, though both orders add to the places
  // counted next.
  const buyers = new Set(orders.map(({ buyer }) => buyer))
  // An order with codes takes one place for each code with a status below 3, and an order without
  // codes takes one place. Three codes of which one has status 3, plus an order without codes,
  // make 2 + 1 = 3.
  const places = orders.reduce((sum, order) => sum + (order.codes.length ? order.codes.filter(({ status }) => status < 3).length : 1), 0)
  // The start shifts with the id, so that neighbouring activities don't show the same faces: id
  // 702 starts at index 2, id 703 at index 3. Buyers are left out because they are already in the
  // list.
  const neighbours = world.members.slice(Number(item.id) % 4).filter(one => !buyers.has(one) && !one.played)
  // Seeded members fill the gap between sold and the places of real orders: 5 sold and 3 places
  // add up to 2 of them. Math.max matters when places exceed sold, as a negative end would make
  // slice count from the back instead of giving none.
  return [...buyers, ...neighbours.slice(0, Math.max(0, item.sold - places))]
}

/**
 * The gender in the profile wins; 0, empty or unreadable values fall through to the avatar's
 * address. The test for woman must come before the one for man, since "woman" contains "man".
 */
const genderOf = ({ profile, avatar }: Member) => Number(profile.gender) || (/woman|girl/.test(avatar) ? 2 : /man|boy/.test(avatar) ? 1 : 0)

/**
 * The reader may be missing, as guests can open the page too. The reader affects the card's name,
 * the savings and the flag for a single enrolment, which is 1 just when the plan has once set and
 * this reader has a paid enrolment.
 */
function detail(world: World, item: Goods, reader?: Member) {
  const { activity, store } = item
  // Holds because the handler gets the item from find, which refuses goods without an activity.
  // Below, the limit is sold plus stock, so 12 sold and 18 left give '30'. Spreading a length of 0
  // adds nothing, so specarray is missing when there are no specs.
  const plan = activity!
  return {
    id: item.id,
    sid: store.sid,
    title: item.title,
    price: yuan(item.price),
    optionstatus: Number(item.specs.length > 0),
    thumb: item.logo,
    advs: plan.advs.length ? plan.advs : [item.logo],
    thumbs: plan.thumbs,
    activestarttime: moment(plan.starts),
    activeendtime: moment(plan.ends),
    enrollstarttime: moment(item.from),
    enrollendtime: moment(item.until),
    addresstype: plan.isElsewhere ? '1' : '0',
    address: plan.address,
    lat: plan.lat,
    lng: plan.lng,
    // An activity without a limit sends 0.
    maxpeoplenum: String(item.specs.length || plan.places ? item.sold + item.stock : 0),
    status: enrolmentState(world, item),
    detail: plan.detail,
    enrolldetail: plan.rules,
    ...(item.specs.length && {
      specarray: item.specs.map(spec => ({
        id: spec.id,
        name: spec.title,
        price: yuan(spec.price),
        discount_price: yuan(cardSaving(world, { ...item, price: spec.price }, reader)),
        surplus: spec.stock
      }))
    }),
    bgmusic: plan.hasMusic ? '/addons/music.wav' : '',
    pv: item.sold * 11 + 36,
    salenum: item.sold,
    surplus: item.stock,
    locknum: item.stock,
    memberlist: participants(world, item).map(one => ({ avatar: one.avatar, nickname: one.nickname, gender: genderOf(one) })),
    onelimitflag: Number(!!plan.once && !!enrolmentOf(world, reader, item)?.paidAt),
    vipstatus: String(item.cardMark),
    levelname: cardFor(world, reader).name,
    discount_price: yuan(cardSaving(world, item, reader)),
    hidestoreinfo: '0',
    storeinfo: { storename: store.storename, storehours: store.hours, mobile: store.mobile, address: store.address, ...store.at },
    community: plan.group ?? ([] as []),
    dis_assistant: [] as []
  }
}

/** The activity in the format of the merchant's form. */
function stored({ activity, ...item }: Goods) {
  // Limits that aren't set go out as empty text, which the save turns back into undefined, so
  // opening and saving the form keeps them unset. Times are in seconds here, unlike the formatted
  // text of the detail page. A spec without its own places shows its present stock as maxnum.
  const plan = activity!
  return {
    id: item.id,
    sid: item.store.sid,
    title: item.title,
    cateid: plan.category,
    price: yuan(item.price),
    thumb: item.logo,
    logo: item.logo,
    advs: plan.advs,
    thumbs: plan.thumbs,
    activestarttime: seconds(plan.starts),
    activeendtime: seconds(plan.ends),
    enrollstarttime: seconds(item.from),
    enrollendtime: seconds(item.until),
    addresstype: plan.isElsewhere ? '1' : '0',
    address: plan.address,
    lat: plan.lat,
    lng: plan.lng,
    maxpeoplenum: plan.places ?? '',
    minpeoplenum: plan.least ?? '',
    diyformid: plan.form ?? '',
    status: Number(!item.off),
    detail: plan.detail,
    enrolldetail: plan.rules,
    specarray: item.specs.map(spec => ({
      id: spec.id,
      name: spec.title,
      price: yuan(spec.price),
      minnum: String(spec.least ?? 1),
      maxnum: String(spec.places ?? spec.stock)
    }))
  }
}

/** Number of places if the merchant sets no limit. */
const MANY = 999

export const activities: Feature<ActivityActions> = world => {
  // Unknown ids and goods of another kind get the same refusal. The ! on activity in detail and
  // stored relies on this check.
  const find = (id: unknown) => {
    const item = goodsOf(world, id)
    if (!item?.activity) throw refuse('活动不存在')
    return item
  }
  return {
    '&p=activity&do=activityDetail': ({ fields, visitor }) => {
      const item = find(fields.id)
      // Applies to this page alone: the merchant's requests below don't look at off, so an
      // activity that is taken down can still be edited and put back.
      if (item.off) throw refuse('活动已下架')
      return detail(world, item, visitor())
    },
    '&p=activity&do=createActivityPage': ({ fields, store }) => {
      const own = store([1, 3])
      // Without an id this is the form for a new activity, and the answer then has no activity
      // key.
      const item = fields.id ? find(fields.id) : undefined
      if (item && item.store !== own) throw refuse('这不是您店铺的活动')
      return {
        catelist: activityKinds,
        diyform: enrolmentForms.map(({ id, title }) => ({ id, title })),
        ...(item && { activity: stored(item) })
      }
    },
    '&p=activity&do=createActivityApi': ({ fields, store }) => {
      const own = store([1, 3])
      const changed = fields.id ? find(fields.id) : undefined
      if (changed && changed.store !== own) throw refuse('这不是您店铺的活动')
      // dayjs(undefined) would mean the present moment, so missing or empty text is passed as
      // null, which gives an invalid date with the value NaN.
      const time = (text?: string) => dayjs(text || null).valueOf()
      const [starts, ends] = [time(fields.activestarttime), time(fields.activeendtime)]
      const [from, until] = [time(fields.enrollstarttime), time(fields.enrollendtime)]
      // NaN > 0 is false, so a missing start of the event or of the enrolment is caught here.
      if (!fields.title || !(starts > 0 && from > 0)) throw refuse('请填写完整的活动信息')
      // Written as a negated comparison so that a missing end, which is NaN, is refused along with
      // an end equal to or before the start. The enrolment check below works the same way.
      if (!(ends > starts)) throw refuse('活动结束时间要晚于开始时间')
      if (!(until > from)) throw refuse('报名结束时间要晚于开始时间')
      const specs = JSON.parse(Base64.decode(fields.optionArray || 'W10=')) as SpecLine[]
      // A free activity needs an explicit 0.
      if (!specs.length && !fields.price) throw refuse('请填写报名价，免费活动请填 0')
      // The form's checks and the parsing of specs are done by now, so a form that fails them
      // leaves an existing activity as it was.
      const item = changed ?? blankActivity(world, own)
      // An empty or zero limit becomes MANY places here, while item.activity.places below stays
      // undefined. That difference is how the detail page knows to send 0 for no limit.
      offerPlaces(world, item, {
        price: cents(fields.price),
        places: Number(fields.maxpeoplenum) || MANY,
        specs: specs.map(({ id, name, price, minnum, maxnum }) => ({
          id,
          title: name,
          price: cents(price),
          least: Number(minnum),
          places: Number(maxnum)
        }))
      })
      // The item is changed in place because orders refer to the object itself. Any status other
      // than 1, a missing one included, takes the activity down.
      Object.assign(item, { title: fields.title, logo: storedAddress(fields.logo ?? ''), from, until, off: Number(fields.status) !== 1 })
      // The old activity part is spread first to keep what this form doesn't send, such as once,
      // group and hasMusic. Object.values accepts pictures both as an array and as an object keyed
      // by index.
      item.activity = {
        ...item.activity,
        starts,
        ends,
        category: String(fields.cateid),
        isElsewhere: fields.addresstype === '1',
        address: fields.address ?? '',
        lat: fields.lat ?? '',
        lng: fields.lng ?? '',
        advs: Object.values(fields.advs || {}),
        thumbs: Object.values(fields.thumbs || {}),
        detail: fields.detail ?? '',
        rules: fields.enrolldetail ?? '',
        form: fields.diyformid,
        least: Number(fields.minpeoplenum) || undefined,
        places: Number(fields.maxpeoplenum) || undefined
      }
      // An edited activity was found in the world already, so adding it again would list it twice.
      if (!changed) world.goods.push(item)
      return answer({}, '保存成功')
    }
  }
}
