/*
 * Lets merchants apply for a store, edit it and pay for a plan, and lets customers buy a store's
 * membership. `createStore` saves the form through `apply` and `describe`, and `createChargeOrder`
 * then charges for a plan, which extends the store's time and sends a first application to review.
 * `storeSettled` goes the other way and turns a saved store back into form fields. Data that only
 * the form needs is kept in `store.profile`, while the rest lives on the store itself, so reading
 * and writing must stay in step.
 */
import { Base64 } from 'js-base64'
import type { MerchantActions } from '@/features/stores/merchantActions'
import type { Period } from '@/features/stores/storeForm'
import { feeNotes, privacyPolicy, storeAgreement } from '../../data/agreements'
import { regionTree } from '../../data/cities'
import { companyChoices, hotelServices, memberships, storePlans } from '../../data/joining'
import { kindsOf, storeCategories } from '../../data/storeCards'
import { refuse, type Feature, type Fields } from '../../feature'
import { picture } from '../../pictures'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { homemakingCategories } from '../../world/homemaking'
import { cents } from '../../world/money'
import { charge } from '../../world/orders'
import type { Member } from '../../world/people'
import { distanceText, placeOf } from '../../world/places'
import { DAY } from '../../world/time'
import { buyMembership } from '../../world/storeMembers'
import { blankStore, managers, reviewStore, storeOf, storeOfClerk, type Store } from '../../world/stores'

/**
 * Empty or missing text gives an empty list, so optional lists can be left out of the form. Text
 * that doesn't decode to JSON throws.
 */
const decode = <T>(text: unknown): T[] => (text ? (JSON.parse(Base64.decode(String(text))) as T[]) : [])
/**
 * The form sends such lists as objects keyed by position, or as empty text if there are none.
 * Whole-number keys come out in ascending order, so {0: a, 1: b} becomes [a, b].
 */
const byPosition = <T>(list: Record<string, T> | '' | undefined): T[] => Object.values(list || {})

/** Stores keep their hours as text. The form sends periods. */
const ALL_DAY = '全天'
/**
 * Periods from 07:00 to 13:00 and from 17:00 to 21:00 become "07:00-13:00、17:00-21:00". A period
 * with equal ends counts as the whole day.
 */
const hoursText = (periods: Period[]) =>
  periods.map(({ startTime, endTime }) => (startTime === endTime ? ALL_DAY : `${startTime}-${endTime}`)).join('、')
/**
 * Reverses `hoursText`, so both must use the same separators.
 */
const periodsOf = (hours: string) =>
  hours.split('、').map(text => {
    // A whole day becomes 00:00 to 00:00, and the equal ends turn it back into `ALL_DAY` on the
    // next save. Text without a hyphen is used for both ends.
    const [startTime = '', endTime] = text === ALL_DAY ? ['00:00', '00:00'] : text.split('-')
    return { startTime, endTime: endTime ?? startTime }
  })

/** Fields of the form that only the merchant's pages use. */
const ownFields =
  'name verkey provinceid areaid distid thumbimages recruit_switch recruit_nature_id recruit_scale_id recruit_industry_id recruit_adv housekeepstatus housestatus acceptstatus deliverytype deliverydistance deliverymoney lowdeliverymoney businessthumb proof idcard'.split(
    ' '
  )

/**
 * Reads the district from the start of the address, which works because `describe` saves addresses
 * that way. It looks at the first city of the first province, and an address without a known
 * district gives an empty `distid`.
 */
function regionOf({ address }: Store) {
  const [province] = regionTree
  const [city] = province!.area
  return { provinceid: province!.id, areaid: city!.id, distid: city!.dist.find(({ name }) => address.startsWith(name))?.id ?? '' }
}

/**
 * The order of the spreads matters. The region, the nickname and the labels before `store.profile`
 * are defaults that saved form fields replace, while the values after it come from the store and
 * win over anything in the profile.
 */
const profileOf = (store: Store, owner: Member) => ({
  ...regionOf(store),
  name: owner.nickname,
  verkey: '',
  deliverytype: store.food ? ['store', 'own'] : [],
  hotellabel: store.hotel ? ['1', '2'] : [],
  ...store.profile,
  storeid: store.sid,
  storename: store.storename,
  mobile: store.mobile,
  address: store.address,
  lat: store.at.lat,
  lng: store.at.lng,
  storehours: periodsOf(store.hours),
  introduction: store.introduction,
  logo: store.logo,
  adv: store.pictures,
  album: store.album,
  deliverystatus: Number(!!store.food),
  hotelstatus: Number(!!store.hotel)
})

/** Saves the form's fields to the store. */
function describe(store: Store, fields: Fields) {
  // Everything that can be refused is checked before the store is touched, so a rejected form
  // leaves it as it was.
  const kinds = decode<{ twolevel: string }>(fields.cateidArray).map(({ twolevel }) => String(twolevel))
  // The first chosen kind decides the store's category. If no kind is sent, no trade is found and
  // the form is refused.
  const trade = storeCategories.find(({ list }) => list.some(({ cate_two }) => cate_two === kinds[0]))
  if (!fields.storename || !trade) throw refuse('请填写完整的店铺信息')
  const districts = regionTree.flatMap(({ area }) => area.flatMap(({ dist }) => dist))
  // The default spares the search below from a missing address, which becomes empty text.
  const { storename, mobile, introduction, address = '' } = fields as Record<string, string>
  // Addresses begin with their district. Uses the chosen district if the address names none.
  const start = districts.map(({ name }) => address.indexOf(name)).find(at => at >= 0)
  // A typed "杭州市西湖区文三路" is cut to "西湖区文三路", while "文三路" gets the name of the chosen district in
  // front. `start` is compared with undefined because 0 is a valid position. Each save needs the
  // whole form, since lists left out become empty and the profile is replaced, although a missing
  // position keeps the old one.
  Object.assign(store, {
    storename,
    mobile,
    introduction,
    kinds,
    category: trade.name,
    address: start === undefined ? (districts.find(({ id }) => id === fields.distid)?.name ?? '') + address : address.slice(start),
    at: placeOf(fields) ?? store.at,
    hours: hoursText(decode<Period>(fields.storehours)),
    logo: storedAddress(fields.logo ?? ''),
    pictures: byPosition<string>(fields.adv),
    album: byPosition<string>(fields.album),
    food: Number(fields.deliverystatus) === 1,
    hotel: Number(fields.hotelstatus) === 1,
    profile: {
      ...Object.fromEntries(ownFields.filter(name => name in fields).map(name => [name, fields[name]])),
      hotellabel: decode(fields.hotellabel),
      homemaking: decode(fields.store_housekeep_cate)
    }
  })
}

/** Updates the owner's store or creates a new one. */
function apply(world: World, owner: Member, fields: Fields) {
  // An existing store is looked up through its clerks, so members without a managing role can't
  // edit it. A new store gets its id here but isn't part of the world yet.
  const store = fields.storeid ? storeOfClerk(world, owner, fields.storeid, managers) : blankStore(world.nextId(), owner)
  describe(store, fields)
  // Added after `describe`, so a form that was refused leaves no unfinished application behind.
  if (!fields.storeid) world.applicants.push(store)
  // Only applications for stalls contain `proof`.
  if (!fields.storeid && fields.proof) store.stall = true
  // Saving a refused application hands it in again, without another payment.
  if (store.application === 'refused') reviewStore(world, store)
  return store
}

/** The free trial is only for new stores. */
const plansFor = ({ application }: Store) => storePlans.filter(({ price }) => Number(price) > 0 || application === 'unpaid')

export const merchant: Feature<MerchantActions> = world => ({
  '&p=store&do=storeSettled': ({ fields, member, visitor }) => {
    // Without an id the same reply serves an empty form: no kinds are selected and `store` is
    // undefined.
    const store = fields.id ? storeOfClerk(world, member(), fields.id, managers) : undefined
    const kinds = store ? kindsOf(store) : []
    // The chosen homemaking services are saved as ids. The flat list is needed to find their full
    // entries again.
    const leaves = homemakingCategories.flatMap(({ list }) => list)
    // Looks for a clerk with role 1, so someone who works at a store in another role doesn't count
    // as having one.
    const owned = world.stores.some(({ clerks }) => clerks.some(one => one.role === 1 && one.member === visitor()))
    return {
      describe: storeAgreement,
      privacy: privacyPolicy,
      top_img: picture('convenience-store+handshake+sparkles', 750, 255, { title: '来湖畔开店', text: '街坊都在这里找好店', tone: 1 }),
      top_link: '',
      diylat: 0,
      havestore: Number(owned),
      chargestatus: 1,
      systemphone: '0571-88886666',
      provinceid: '330000',
      areaid: '330100',
      distid: '',
      is_recruit: 1,
      ...companyChoices,
      is_housekeep: 1,
      all_housekeep_cate: homemakingCategories,
      store_housekeep_cate: leaves.filter(({ id }) => store?.profile?.homemaking?.includes(id)),
      typelist: storeCategories.map(({ cate_one, name, list }) => ({
        id: cate_one,
        name,
        twotype: list.slice(1).map(kind => ({ id: kind.cate_two, name: kind.name, selectflag: Number(kinds.includes(kind.cate_two)) }))
      })),
      diy1699: Number(!!store?.stall),
      is_delivery: 1,
      is_house: 1,
      is_hotel: 1,
      hotellabel: hotelServices,
      store: store && profileOf(store, member())
    }
  },
  '&p=store&do=createStore': ({ fields, member }) => ({ storeid: apply(world, member(), fields).sid }),
  '&p=store&do=chargeList': ({ fields, member }) => {
    // A request without a store only shows the prices and notes.
    const typelist = fields.storeid ? plansFor(storeOfClerk(world, member(), fields.storeid, managers)) : storePlans
    return { describe: feeNotes, privacy: privacyPolicy, typelist }
  },
  '&p=store&do=createChargeOrder': ({ fields, member }) => {
    const owner = member({ phone: true })
    const store = storeOfClerk(world, owner, fields.storeid, managers)
    // Looks the plan up among those this store may choose, so sending the id of the free trial
    // doesn't work for a store that is past its first application.
    const plan = plansFor(store).find(({ id }) => id === fields.typeid)
    if (!plan) throw refuse('请选择入驻套餐')
    const fee = { plugin: 'charge', title: `商家入驻 ${plan.name}`, price: cents(plan.price) }
    // The callback holds what the payment brings about, so an order that is left unpaid changes
    // nothing on the store.
    const order = charge(world, owner, fee, () => {
      // Remaining time isn't lost on renewal: with 10 days left, a plan of 30 days runs for 40
      // days from now. A store whose time has run out, or that had none, starts from the present
      // moment.
      store.until = Math.max(store.until ?? 0, world.clock.now) + plan.days * DAY
      // Renewals skip the review, because the application has left the "unpaid" state by then.
      if (store.application === 'unpaid') reviewStore(world, store)
    })
    // Without an order there is nothing to pay, so the status is 0 and `orderid` stays undefined.
    return { status: Number(!!order), orderid: order?.id }
  },
  '&p=storevip&do=storeVipPage': ({ fields, at }) => {
    const store = storeOf(world, fields.sid)
    if (!store) throw refuse('这家店铺不存在')
    const { logo, storename, address } = store
    // The id carries the store as well, for example "52-1" for plan 1 of store 52, because the
    // order request sends back nothing else that names the store.
    const list = memberships.map(plan => ({ ...plan, id: `${store.sid}-${plan.id}` }))
    return { store: { logo, storename, address, distance: distanceText(at, store.at) }, list }
  },
  '&p=storevip&do=storeVipOrder': ({ fields, member }) => {
    // Takes apart the id built by `storeVipPage`, so neither part may contain a hyphen. A missing
    // `typeid` leaves `id` undefined, finds no plan and is refused below.
    const [sid, id] = (fields.typeid ?? '').split('-')
    const plan = memberships.find(one => one.id === id)
    const seller = storeOf(world, sid)
    if (!plan || !seller) throw refuse('请选择会员套餐')
    const order = buyMembership(world, member(), seller, { name: plan.name, price: cents(plan.price) })
    return { orderid: order!.id }
  }
})
