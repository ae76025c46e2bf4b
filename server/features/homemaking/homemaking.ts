/*
 * Answers the requests that customers and providers make while using homemaking: lists of
 * providers and services, detail pages with reviews, bookings, and orders seen from both sides.
 * Card helpers turn records of the shared world into what the client shows, and several actions
 * reuse them, so a service looks the same in a provider's card and in a service list. A booking
 * goes through `orderVisit`, and `visitsOf` later reads it back for the buyer or the seller.
 * Public pages work without a signed-in reader, while bookings, orders and the personal page ask
 * the call for a member first.
 */
import type { HomemakingActions } from '@/features/homemaking/actions'
import { deposits } from '../../data/attestations'
import { paged, refuse, type Feature } from '../../feature'
import { iconPicture } from '../../pictures'
import type { World } from '../../world'
import { answersTo, commentsOn, type Comment } from '../../world/comments'
import {
  doerOf,
  kindNames,
  managedServices,
  orderVisit,
  POINTS_SHARE,
  providerOf,
  servicePrice,
  servicesOf,
  visitsOf,
  type Provider,
  type Service
} from '../../world/homemaking'
import { decide, findListing, listingsOf, ownListing, ownListings, type ListingState } from '../../world/listings'
import { balance, cents, yuan } from '../../world/money'
import { choiceText, type Order } from '../../world/orders'
import { hasCard, memberOf, type Member, type Party } from '../../world/people'
import { distance, distanceText, placeOf, type Place } from '../../world/places'
import { staff, type Store } from '../../world/stores'
import { seconds, when } from '../../world/time'
import { returnText } from '../sales/merchantOrders'
import { defaultAddress } from '../addresses'

/** A page of a list. Homemaking actions use other names for the page count. */
export function pagedAtHome<T>(list: T[], fields: { page?: string }) {
  const { list: items, total } = paged(list, fields)
  return { list: items, page_number: total }
}

/** The service card that all lists show. */
export const serviceCard = (service: Service) => ({
  id: service.id,
  logo: service.form.thumb,
  name: service.form.title,
  price: servicePrice(service),
  salenum: service.sold,
  label: kindNames(service.form.catearray)
})

/**
 * The set drops repeated names and keeps the order of first appearance: services with kinds A, B
 * and B, C give A, B, C.
 */
const kindsOf = (services: Service[]) => [...new Set(services.flatMap(({ form }) => kindNames(form.catearray)))]
const sure = iconPicture('check-mark-button')

/**
 * The empty `mid` is more than a blank: `getStorelist` and `getArtificerlist` tell stores from
 * people by this field alone.
 */
function storeCard(store: Store, services: Service[], at?: Place) {
  return {
    id: store.sid,
    mid: '',
    service_type: 1,
    name: store.storename,
    long_logo: store.thumb,
    logo: store.logo,
    address: store.address,
    badges: store.certified ? [sure] : [],
    label: kindsOf(services),
    distance: distanceText(at, store.at),
    service: services.map(serviceCard)
  }
}

/**
 * The provider listing must belong to a member, because `by` is read without a check. Its position
 * comes from form fields, so it passes through `placeOf` before a distance can be worked out.
 */
function personCard({ id, by, form }: Provider, services: Service[], at?: Place) {
  const { lat, lng, name, thumb, address, catearray, tagarray } = form
  return {
    id,
    mid: by!.mid,
    service_type: 2,
    name,
    long_logo: thumb,
    logo: thumb,
    address,
    badges: by!.certified ? [sure] : [],
    label: [...kindNames(catearray), ...tagarray],
    distance: distanceText(at, placeOf({ lat, lng })),
    service: services.map(serviceCard)
  }
}

interface ProviderFilter {
  typeid?: string
  city_id?: string
  search?: string
  sort?: string
}

/** Whether a provider serves a district. Stores serve the whole city. */
const comesTo = ({ region }: Provider['form'], district = '') =>
  !district || district.endsWith('00') || region.map(String).includes(district)
/**
 * A one-digit kind stands for a whole group: "2" matches category "21" by its first digit, while
 * "21" matches only itself. An empty kind or "0" lets every service through.
 */
const isOfKind = ({ form }: Service, kind = '') => !Number(kind) || form.catearray.some(id => String(id) === kind || String(id)[0] === kind)

/** Cards of all providers: stores and people. */
export function providerCards(world: World, at?: Place, { typeid, city_id, search = '', sort }: ProviderFilter = {}) {
  // Stores are found only through these offers, so a store without a service of the wanted kind
  // gets no card. The district isn't applied here.
  const offers = servicesOf(world).filter(service => isOfKind(service, typeid))
  // People are matched by the categories of their own listing, not of their services. A person can
  // therefore appear with an empty service list, which can't happen to a store.
  const people = listingsOf(world, 'provider').filter(
    ({ form }) => comesTo(form, city_id) && (!Number(typeid) || form.catearray.some(id => String(id).startsWith(typeid!)))
  )
  // The position is kept beside each card because the card holds the distance only as text, which
  // can't be sorted by length. The search looks at the name, the labels and the service names; an
  // empty search matches every card.
  const found = [
    ...[...new Set(offers.flatMap(({ store }) => store ?? []))].map(store => ({
      card: storeCard(
        store,
        offers.filter(one => one.store === store),
        at
      ),
      at: store.at
    })),
    ...people.map(person => ({
      card: personCard(
        person,
        offers.filter(one => !one.store && one.by === person.by),
        at
      ),
      at: placeOf({ lat: person.form.lat, lng: person.form.lng })
    }))
  ].filter(({ card }) => [card.name, ...card.label, ...card.service.map(({ name }) => name)].some(text => text.includes(search.trim())))
  // Without a position on either side the distance counts as infinite, which puts such providers
  // last.
  const away = (to?: Place) => (at && to ? distance(at, to) : Infinity)
  // Two unknown distances give Infinity - Infinity, which is NaN; `|| 0` turns that into a tie, so
  // both keep their order. A provider 3 away against an unknown one gives -Infinity and comes
  // first.
  if (sort === '2') found.sort((one, other) => away(one.at) - away(other.at) || 0)
  return found.map(({ card }) => card)
}

/**
 * Number of reviews on a page, handed to `paged` as `page_index`.
 */
const REVIEWS = 5
/**
 * Shows one reply at most, and `replytotal` counts those that remain. The provider's own reply
 * takes that place if there is one: with three other replies the total is then 3. Without it, the
 * first of the three is shown and the total is 2. `Math.max` keeps a review without replies at 0
 * instead of -1.
 */
function reviewCard(world: World, review: Comment) {
  const { id, by, at, stars = 5, text, pictures = [], reply } = review
  const replies = repliesTo(world, review)
  return {
    id,
    avatar: by.avatar,
    nickname: by.nickname,
    createtime: seconds(at),
    star: stars,
    text,
    pic: pictures,
    replylist: reply ? [{ id: `${id}-0`, nickname: '服务商', text: reply }] : replies.slice(0, 1),
    replytotal: Math.max(0, replies.length - (reply ? 0 : 1))
  }
}
const repliesTo = (world: World, review: Comment) =>
  answersTo(world, review).map(({ id, by, text }) => ({ id, nickname: by.nickname, text }))

/** Reviews of a service, or of all services of a provider. */
const reviewsOf = (world: World, of: Service | Provider) =>
  (of.kind === 'service' ? [of] : managedServices(world, of.by!))
    .flatMap(service => commentsOn(world, service))
    .sort((one, other) => other.at - one.at)

/**
 * The detail pages spread this result into their answers, so renaming a key here changes what the
 * client receives from them. `showMoreComment` uses only the list.
 */
function reviewPage(world: World, of: Service | Provider, page?: string) {
  const { list, total } = paged(reviewsOf(world, of), { page, page_index: REVIEWS })
  return { comment: list.map(review => reviewCard(world, review)), commenttotal: total }
}

/**
 * As a record over `ListingState`, it stops compiling when a new state has no number. Service
 * requests have a different table in `homemakingDesk.ts`, where unpaid is 3 instead of 2, so the
 * two can't be swapped.
 */
const providerStatus: Record<ListingState, number> = { off: 0, shown: 1, unpaid: 2, review: 5, refused: 6 }
/** States in the order of the owner's tabs, which begin with "all". */
const serviceStates: ListingState[] = ['shown', 'review', 'refused', 'off']

function orderCard(world: World, order: Order, type: 1 | 2) {
  const { seller, buyer, address, lines } = order
  // Works only for orders with at least one line whose subject is a service. The cast isn't
  // checked at run time, so callers must pass visits, as `orderList` does.
  const service = lines[0]!.of as Service
  // The viewpoint decides whose details are shown. A customer gets the provider's picture, name
  // and phone; a provider gets the phone of the visiting address, or else the buyer's, together
  // with the refund text.
  const isCustomer = type === 1
  return {
    id: order.id,
    type: String(type),
    status: String(order.status),
    ...(isCustomer && seller && doerFace(world, seller)),
    avatar: buyer.avatar,
    nickname: buyer.nickname,
    thumb: service.form.thumb,
    title: order.title,
    express: address && { address: `${address.detailed_address ?? ''} ${address.houseNumber ?? ''}` },
    specname: [choiceText(lines[0]!), lines[0]!.num > 1 && `${lines[0]!.num} 份`].filter(Boolean).join(' '),
    price: yuan(order.price),
    paytime: when(order.paidAt),
    mobile: isCustomer ? seller?.mobile : (address?.tel ?? buyer.mobile),
    mid: buyer.mid,
    fkid: service.id,
    ...(!isCustomer && { tiptext: returnText(order), afterid: order.after?.id })
  }
}
/** Picture and name of the order's provider. */
function doerFace(world: World, doer: Party) {
  // `sid` exists on stores only, and so tells the two kinds of provider apart.
  if ('sid' in doer) return { artificerLogo: doer.logo, artificerName: doer.storename }
  // A member may have no provider listing; the empty object then lets both values fall back to the
  // member's own picture and nickname. `||` is used below so that empty texts fall back too.
  const { thumb, name } = providerOf(world, doer)?.form ?? {}
  return { artificerLogo: thumb || doer.avatar, artificerName: name || doer.nickname }
}

export const homemaking: Feature<HomemakingActions> = world => {
  /** Only holders of the member card can contact newborn carers. */
  const isForMembers = (reader?: Member, entry?: Provider) =>
    Number(!!entry?.form.catearray.includes('31') && !(reader && (hasCard(world, reader) || reader === entry.by)))
  return {
    '&p=housekeep&do=getNewStorelist': ({ fields, at }) => pagedAtHome(providerCards(world, at, fields as ProviderFilter), fields),
    '&p=housekeep&do=getStorelist': ({ fields, at }) =>
      pagedAtHome(
        providerCards(world, at).filter(({ mid }) => !mid),
        fields
      ),
    '&p=housekeep&do=getArtificerlist': ({ fields, at }) =>
      pagedAtHome(
        providerCards(world, at).filter(({ mid }) => mid),
        fields
      ),
    '&p=housekeep&do=getServicelist': call => {
      // One action serves three lists: the listed services of one member (`mid`), all listed
      // services (neither field), and the caller's own services in every state (`type`).
      const { mid, type, status, search = '' } = call.fields
      const isNamed = ({ form }: Service) => form.title.includes(search.trim())
      if (mid || !type) {
        const person = mid ? memberOf(world, mid) : undefined
        // An unknown member must end here. Passing undefined on to `servicesOf` would list the
        // services of everybody.
        if (mid && !person) return pagedAtHome([], call.fields)
        return pagedAtHome(servicesOf(world, person).filter(isNamed).map(serviceCard), call.fields)
      }
      // Tabs count from 1, so status "1" picks "shown" and "3" picks "refused". "0" or a missing
      // status gives no state, and the filter below then keeps all.
      const state = serviceStates[Number(status) - 1]
      const own = managedServices(world, type === '1' ? call.store(staff) : call.member()).filter(
        one => isNamed(one) && (!state || one.state === state)
      )
      // Turns the state back into its tab number, the reverse of the lookup above: "review" is at
      // index 1 and becomes 2. A state without a tab becomes 0.
      return pagedAtHome(
        own.map(one => ({ ...serviceCard(one), status: serviceStates.indexOf(one.state) + 1, reason: one.reason })),
        call.fields
      )
    },
    '&p=housekeep&do=serviceDetail': ({ fields, visitor }) => {
      // Searches listed services only, so one that was taken down is refused like one that never
      // existed.
      const service = servicesOf(world).find(({ id }) => id === fields.id)
      const doer = service && doerOf(service)
      if (!service || !doer) throw refuse('项目已下架或被删除')
      const { store, form, sold } = service
      // Stays undefined for a store's service. The `entry!` fallbacks below serve services of
      // members, and need that member's provider listing to exist.
      const entry = store ? undefined : providerOf(world, service.by!)
      // The page is open to readers who aren't signed in; they get 0 points and an empty address.
      const reader = visitor()
      const home = reader && defaultAddress(world, reader)
      const { certified, deposit } = doer
      // Choices win over extras in `optionstatus`: a service with both reports 1. For a member's
      // service, `sid` carries the member's `mid`, and `type` tells the client which of the two it
      // has received.
      return {
        service: {
          title: form.title,
          price_text: servicePrice(service),
          salenum: sold,
          adv: form.adv,
          videourl: form.videourl,
          detail: form.detail,
          optionstatus: form.choices ? 1 : form.extras ? 2 : 0,
          type: store ? '1' : '2',
          objid: entry?.id ?? '',
          usercredit: reader && Number(form.pricetype) ? balance(world, reader, 'points') : 0,
          payintegral: POINTS_SHARE
        },
        storeinfo: {
          sid: store?.sid ?? service.by!.mid,
          name: store?.storename ?? entry!.form.name,
          logo: store?.logo ?? entry!.form.thumb,
          address: store?.address ?? entry!.form.address,
          lat: store?.at.lat ?? entry!.form.lat,
          lng: store?.at.lng ?? entry!.form.lng,
          mobile: store?.mobile ?? entry!.form.mobile,
          catearray: kindNames(entry?.form.catearray ?? form.catearray),
          attestation: { attestation: Number(!!certified), bondflag: Number(!!deposit) }
        },
        ...reviewPage(world, service),
        hidereply: 0,
        hidecontact: isForMembers(reader, entry),
        optionarray: (form.choices ?? []).map(({ id, name, price }) => ({ id, name, price_text: `¥${yuan(cents(price))}` })),
        specsarray: form.extras ?? [],
        address: home ? `${home.detailed_address} ${home.houseNumber ?? ''}` : '',
        expressid: home?.id ?? ''
      }
    },
    '&p=housekeep&do=showMoreComment': ({ fields }) =>
      reviewPage(
        world,
        world.listings.some(({ kind, id }) => kind === 'service' && id === fields.id)
          ? findListing(world, 'service', fields.id)
          : findListing(world, 'provider', fields.id),
        fields.page
      ).comment,
    '&p=housekeep&do=showAllMessage': ({ fields }) => {
      const review = world.comments.find(({ id }) => id === fields.cid)
      // Leaves out the reply that the review card already shows. If the card shows the provider's
      // own reply instead, none of these has been seen yet and all are returned.
      return review ? repliesTo(world, review).slice(review.reply ? 0 : 1) : []
    },
    '&p=housekeep&do=creatOrderApi': ({ fields, member }) => {
      const buyer = member({ phone: true })
      const { id, num, expressid, specid, creditstatus } = fields
      // The address must match both owner and id, so the id of somebody else's address counts as
      // no address. `specid` may be one id or a collection: ["301", "303"] stays a list of two,
      // while a single "301" becomes a list of one.
      const order = orderVisit(world, buyer, findListing(world, 'service', id), {
        num: Number(num),
        address: world.addresses.find(one => one.owner === buyer && one.id === expressid),
        chosen: Object.values(typeof specid === 'object' ? specid : { specid }).map(String),
        paysWithPoints: creditstatus === '1'
      })
      // Status 0 means that payment is still due. A service without a fixed price returns 1
      // straight away, so the client can skip paying.
      return { status: order.status, orderid: order.id }
    },
    '&p=housekeep&do=personalHomepage': ({ fields, visitor }) => {
      const entry = findListing(world, 'provider', fields.id)
      const { name, gender, thumb, thumbs, casethumbs, address, lat, lng, mobile, catearray, tagarray } = entry.form
      return {
        ...{ name, gender, thumb, thumbs, casethumbs, address, lat, lng, mobile },
        catearray: [...kindNames(catearray), ...tagarray],
        hidecontact: isForMembers(visitor(), entry),
        ...reviewPage(world, entry)
      }
    },
    '&p=housekeep&do=personalCenter': ({ member }) => {
      const own = member()
      const entry = providerOf(world, own)
      // Empty texts mean that the member has no provider listing. They must stay distinct from 0,
      // which as a status means closed and as a count means no reviews yet.
      return {
        avatar: own.avatar,
        nickname: own.nickname,
        mobile: own.mobile,
        arid: entry?.id ?? '',
        status: entry ? providerStatus[entry.state] : '',
        reason: entry?.reason ?? '',
        ordernum: visitsOf(world, own, 'buyer').length,
        demandnum: ownListings(world, 'demand', own).length,
        commentnum: entry ? reviewsOf(world, entry).length : '',
        servicenum: managedServices(world, own).length,
        attSwitch: 1,
        moneySwitch: 1,
        attestation: { attestation: Number(!!own.certified), bondmoney: own.deposit ? yuan(deposits.person[0]!) : '' }
      }
    },
    '&p=housekeep&do=changePersonStatus': ({ fields, member }) => {
      const entry = ownListing(world, 'provider', fields.arid, member())
      // Without this check, a listing that is unpaid, in review or refused could be opened by its
      // owner, because `decide` below sets the state directly.
      if (!['shown', 'off'].includes(entry.state)) throw refuse('入驻审核通过后才能开业')
      decide(entry, fields.status === '1' ? 'shown' : 'off')
    },
    '&p=housekeep&do=orderList': ({ fields, member }) => {
      // Anything other than "2" is treated as the customer's view.
      const type = fields.type === '2' ? 2 : 1
      // Statuses are numbers in the order but text in the request, hence the conversion. An empty
      // status keeps all orders, while "0" is a non-empty text and does filter for unpaid ones.
      const orders = visitsOf(world, member(), type === 1 ? 'buyer' : 'seller').filter(
        // Providers see only paid orders.
        ({ status, paidAt }) => (type === 1 || paidAt) && (!fields.status || String(status) === fields.status)
      )
      return pagedAtHome(
        orders.map(order => orderCard(world, order, type)),
        fields
      )
    }
  }
}
