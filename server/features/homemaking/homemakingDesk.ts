/*
 * Handles what members and stores publish in homemaking: provider registrations, services and
 * customers' requests for a service, with their fees and paid promotion. An edit page hands out
 * the stored form or a blank one; the matching submission decodes the form, checks it and
 * publishes it as a listing in the shared world. Where a fee applies, the answer carries the id of
 * its order, otherwise 0. Afterwards `turn` lists, unlists or deletes requests and services, and
 * each change to an existing listing first looks it up through `ownListing` for the calling
 * member.
 */
import dayjs from 'dayjs'
import type { HomemakingDeskActions } from '@/features/homemaking/deskActions'
import { providerAgreement } from '../../data/agreements'
import { cities, regionTree } from '../../data/cities'
import { demandPrices, providerPlans } from '../../data/demands'
import { districtOf } from '../../data/places'
import { answer, refuse, type Call, type Feature } from '../../feature'
import { decodedForm } from '../../uploads'
import type { World } from '../../world'
import {
  homemakingCategories,
  homemakingFee,
  kindNames,
  providerOf,
  publishService,
  type Demand,
  type DemandForm,
  type ProviderForm,
  type ServiceForm
} from '../../world/homemaking'
import {
  decide,
  isTop,
  listingsOf,
  ownListing,
  ownListings,
  publish,
  putOnTop,
  topFirst,
  withdraw,
  type Listing,
  type ListingState
} from '../../world/listings'
import { yuan } from '../../world/money'
import { charge } from '../../world/orders'
import type { Member } from '../../world/people'
import { distance, nearby, placeOf, streetOf } from '../../world/places'
import { managers, storeOfClerk } from '../../world/stores'
import { HOUR, seconds } from '../../world/time'
import { pagedAtHome } from './homemaking'

/**
 * Accepts a list sent as an array or as an object with keys: ["32"] and { "0": "32" } both give
 * ["32"]. A missing list gives an empty one, so callers can test its length.
 */
const texts = (list: unknown) => Object.values((list || {}) as object).map(String)
/**
 * Pairs each id with its name for the edit form. An id without a known name drops out, because
 * `kindNames` returns nothing for it.
 */
const records = (ids: string[]) => ids.flatMap(id => kindNames([id]).map(title => ({ id, title })))

/**
 * Worked out once on loading. The first city must be present in the region tree, or loading fails
 * here.
 */
const districts = regionTree.flatMap(({ area }) => area).find(({ id }) => id === cities[0]!.areaid)!.dist
/**
 * Districts are compared by name, because `districtOf` works from a position and not from an id.
 * No district, or a code ending in 00, means the whole city. A request without a usable position
 * belongs to no single district.
 */
const isIn = ({ form }: Demand, district = '') => {
  if (!Number(district) || district.endsWith('00')) return true
  const at = placeOf({ lat: form.lat, lng: form.lng })
  return !!at && districtOf(cities[0]!, at) === districts.find(({ id }) => id === district)?.name
}

/** A customer's request for a service, as others see it. */
export const demandCard = (world: World, demand: Demand) => ({
  ...demand.form,
  address: streetOf(demand.form.address),
  lat: nearby(demand.form.lat),
  lng: nearby(demand.form.lng),
  id: demand.id,
  typename: kindNames([demand.form.type])[0] ?? '',
  visitingtime: dayjs.unix(demand.form.visitingtime).format('YYYY-MM-DD HH:mm'),
  mid: demand.by?.mid,
  nickname: demand.by?.nickname,
  avatar: demand.by?.avatar,
  hideprivate: demand.form.hideprivate ?? 0,
  topflag: Number(isTop(world, demand))
})

/**
 * Differs from the numbers for providers: unpaid is 3 here and 2 there.
 */
const demandStatus: Record<ListingState, string> = { off: '0', shown: '1', unpaid: '3', review: '5', refused: '6' }

/** Unlists, lists or deletes the owner's listing. */
function turn(world: World, listing: Listing, wanted: string | undefined) {
  // Deletion comes before the state check, so that a listing can be deleted in any state, also
  // while unpaid or in review.
  if (wanted === '4') {
    withdraw(world, listing)
    return answer({}, '删除成功')
  }
  // Each direction allows exactly one starting state. An unpaid, reviewed or refused listing can't
  // be switched to "shown", which would bypass the fee or the review. Anything but "1" means
  // unlisting.
  const [from, to] = wanted === '1' ? (['off', 'shown'] as const) : (['shown', 'off'] as const)
  if (listing.state !== from) throw refuse('当前状态不能进行此操作')
  decide(listing, to)
  return answer({}, to === 'shown' ? '上架成功' : '下架成功')
}

export const homemakingDesk: Feature<HomemakingDeskActions> = world => {
  const ownDemand = ({ fields, member }: Pick<Call, 'member'> & { fields: { id?: string } }) =>
    ownListing(world, 'demand', fields.id, member())
  /** The member's own request, for a paid promotion. Refuses requests whose date has passed. */
  function demandToPromote(call: Parameters<typeof ownDemand>[0]) {
    const demand = ownDemand(call)
    // Visiting times are Unix seconds, so the clock is converted before comparing. A date up to an
    // hour old still passes: with the clock at 15:00, 14:10 is accepted and 13:50 is refused.
    if (demand.form.visitingtime < seconds(world.clock.now - HOUR)) throw refuse('上门时间已经过了，请先修改')
    return demand
  }
  /** The store that publishes the service, or undefined for the member. */
  function ownerOf(own: Member, { type, objid }: { type?: string; objid?: string }) {
    const store = type === '1' ? storeOfClerk(world, own, objid, managers) : undefined
    // The publisher itself must be certified: the store when there is one, otherwise the member.
    if (!(store ?? own).certified) throw refuse('认证后才能发布服务项目')
    // Members need a provider listing that has passed review; being closed at the moment doesn't
    // matter. Without any listing the state is an empty text, which isn't in the list and is
    // refused too.
    if (!store && !['shown', 'off'].includes(providerOf(world, own)?.state ?? '')) throw refuse('入驻审核通过后才能发布服务')
    return store
  }
  return {
    '&p=housekeep&do=editArtificerPage': ({ fields, member }) => {
      const own = member({ phone: true })
      // Without an id, a member who has registered before still gets the existing entry instead of
      // a blank form.
      const entry = fields.id ? ownListing(world, 'provider', fields.id, own) : providerOf(world, own)
      if (!entry && !own.certified) throw refuse('认证后才能入驻成为服务者')
      // Plans are offered only until one is paid; later edits show none.
      const isPaid = entry && entry.state !== 'unpaid'
      return {
        artificer: entry
          ? { ...entry.form, id: entry.id, catearray: records(entry.form.catearray) }
          : { mobile: own.mobile, region: [], catearray: [], thumbs: [], casethumbs: [], tagarray: [] },
        areas: districts,
        cate: homemakingCategories,
        meals: isPaid ? [] : providerPlans.map(({ id, name }) => ({ id, name })),
        describe: providerAgreement
      }
    },
    '&p=housekeep&do=editArtificerApi': ({ fields, member, origin }) => {
      const own = member({ phone: true })
      const form = decodedForm<ProviderForm>(fields.artificerinfo ?? 'e30=', origin)
      const before = providerOf(world, own)
      if (!before && !own.certified) throw refuse('认证后才能入驻成为服务者')
      if (!form.name || !form.mobile || !texts(form.region).length || !texts(form.catearray).length) throw refuse('请完善入驻资料')
      const isPaid = before && before.state !== 'unpaid'
      const plan = providerPlans.find(({ id }) => id === fields.mealid)
      // A provider who has paid may edit the entry without choosing a plan again.
      if (!isPaid && !plan) throw refuse('请选择入驻套餐')
      const fee = plan?.price ?? 0
      // The id of the earlier entry makes this an edit, so a member keeps one provider listing.
      // The lists are stored as arrays of text, which the district and category filters rely on.
      const entry = publish(
        world,
        'provider',
        own,
        { ...form, region: texts(form.region), catearray: texts(form.catearray), tagarray: texts(form.tagarray) },
        { id: before?.id, fee }
      )
      // Set again after publishing, because the member may have chosen another plan before paying.
      // It has to happen before the next line, which derives the order from the entry.
      entry.fee = fee
      return { orderid: homemakingFee(world, entry)?.id ?? 0 }
    },

    '&p=housekeep&do=editServicePage': ({ fields, member }) => {
      const own = member({ phone: true })
      const service = fields.id ? ownListing(world, 'service', fields.id, own) : undefined
      // Called only for its refusals: the member learns that publishing isn't possible before
      // filling in the form.
      if (!service) ownerOf(own, fields)
      return {
        service: service
          ? { ...service.form, id: service.id, catearray: records(service.form.catearray) }
          : { title: '', catearray: [], adv: [], pricetype: 2 },
        cate: homemakingCategories
      }
    },
    '&p=housekeep&do=editServiceApi': ({ fields, member, origin }) => {
      const own = member({ phone: true })
      const form = decodedForm<ServiceForm>(fields.serviceinfo ?? 'e30=', origin)
      const before = fields.id ? ownListing(world, 'service', fields.id, own) : undefined
      if (!form.title || !texts(form.catearray).length) throw refuse('请完善服务信息')
      // Only services with a fixed price need an amount. The negated comparison also refuses a
      // missing or non-numeric price, because NaN > 0 is false.
      if (Number(form.pricetype) && !(Number(form.price) > 0)) throw refuse('支付金额应大于 0')
      // An existing service keeps its store, whatever `type` and `objid` say, so an edit can't
      // move it to another owner. The publisher's checks run for new services only.
      const store = before ? before.store : ownerOf(own, fields)
      publishService(world, own, { ...form, catearray: texts(form.catearray) }, { id: before?.id, store })
      return {}
    },
    '&p=housekeep&do=changeServiceStatus': ({ fields, member }) =>
      turn(world, ownListing(world, 'service', fields.id, member()), fields.dostatus),

    '&p=housekeep&do=editDemandPage': ({ fields, member }) => {
      const own = member({ phone: true })
      return {
        demand: fields.id ? ownListing(world, 'demand', fields.id, own).form : { mobile: own.mobile },
        cate: homemakingCategories
      }
    },
    '&p=housekeep&do=editDemandApi': ({ fields, member, origin }) => {
      const own = member({ phone: true })
      const form = decodedForm<DemandForm>(fields.demandinfo ?? 'e30=', origin)
      // An unknown type yields no name, so this catches wrong types as well as missing ones.
      if (!kindNames([form.type]).length) throw refuse('请选择需求类型')
      if (!(form.visitingtime > 0) || !form.address) throw refuse('请填写上门时间和地址')
      const before = fields.id ? ownListing(world, 'demand', fields.id, own) : undefined
      // Allows an hour, because "as soon as possible" has passed when the form is complete.
      if ((!before || before.state === 'unpaid') && form.visitingtime < seconds(world.clock.now - HOUR))
        throw refuse('上门时间已经过了，请重新选择')
      // An edit keeps the fee set at first publication, so resubmitting the form doesn't get round
      // the payment.
      const fee = before ? before.fee : demandPrices.publish
      // The type is stored as text because the list filter compares it with a text and reads its
      // first character.
      const demand = publish(world, 'demand', own, { ...form, type: String(form.type) }, { id: before?.id, fee })
      return { orderid: homemakingFee(world, demand)?.id ?? 0 }
    },

    '&p=housekeep&do=getDemandlist': ({ fields, at }) => {
      const { search = '', typeid, city_id, sort } = fields
      // Group "2" finds type "21" by the first character. The search covers the kind, the details
      // and the shortened address only, so nobody can find a request by a flat number that its
      // card hides.
      const found = listingsOf(world, 'demand')
        .filter(({ form }) => !Number(typeid) || form.type === typeid || form.type[0] === typeid)
        .filter(demand => isIn(demand, city_id))
        .filter(({ form }) => `${kindNames([form.type])[0]}${form.detail}${streetOf(form.address)}`.includes(search.trim()))
        .sort(topFirst(world))
      // `at!` holds because the next line calls this only when the position is known.
      const away = ({ form }: Demand) => distance(at!, { lat: Number(form.lat), lng: Number(form.lng) })
      // Sorting by distance takes precedence over promoted requests. They lead only among equal
      // distances, where the stable sort keeps the order from before.
      if (sort === '2' && at) found.sort((one, other) => away(one) - away(other))
      return pagedAtHome(
        found.map(demand => demandCard(world, demand)),
        fields
      )
    },
    '&p=housekeep&do=getMyDemandList': ({ fields, member }) => ({
      ...pagedAtHome(
        ownListings(world, 'demand', member()).map(demand => ({
          ...demandCard(world, demand),
          address: demand.form.address,
          status: demandStatus[demand.state],
          reason: demand.reason ?? '',
          payorderid: homemakingFee(world, demand)?.id ?? ''
        })),
        fields
      ),
      set: { payrefstatus: 1 },
      refmoney: yuan(demandPrices.refresh),
      toparray: Object.entries(demandPrices.top).map(([day, price]) => ({ day, topprice: yuan(price) }))
    }),
    '&p=housekeep&do=changeDemandStatus': call => turn(world, ownDemand(call), call.fields.dostatus),
    '&p=housekeep&do=refreshDemand': call => {
      const demand = demandToPromote(call)
      const fee = { plugin: 'housekeep', title: '刷新需求', price: demandPrices.refresh, listing: demand }
      // The new date is set in the callback given to `charge`, and is the time when that runs, not
      // the time of this request.
      return { orderid: charge(world, call.member(), fee, () => void (demand.at = world.clock.now))?.id ?? 0 }
    },
    '&p=housekeep&do=TopDemand': call => {
      const demand = demandToPromote(call)
      const days = call.fields.day ?? ''
      const price = demandPrices.top[days]
      // Compares with undefined, so a price of 0 would still be accepted. A missing day becomes an
      // empty text, finds no price and is refused.
      if (price === undefined) throw refuse('请选择置顶天数')
      const fee = { plugin: 'housekeep', title: `需求置顶${days}天`, price, listing: demand }
      // The days are text, as they are the keys of the price table, and are converted for
      // `putOnTop`. The answer is 0 if `charge` returns no order.
      return { orderid: charge(world, call.member(), fee, () => putOnTop(world, demand, Number(days)))?.id ?? 0 }
    }
  }
}
