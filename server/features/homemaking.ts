/*
 * Serves the housekeeping section: lists of providers, services and customers' demands, and the
 * changes members make to their own demands. Lists go through pagedAtHome, which gives the page
 * count the name this section expects. Changes first fetch the demand through ownListing with the
 * current member. Refreshing and putting on top cost money, so these two hand their effect to
 * charge as a callback instead of applying it themselves, and answer with the order's id if there
 * is one.
 */
import type { HomemakingActions } from '@/features/homemaking/actions'
import { homemakingServices, providers } from '../data/homemaking'
import { paged, refuse, type Feature } from '../feature'
import type { World } from '../world'
import { decide, isTop, listingsOf, ownListing, putOnTop, type Listing } from '../world/listings'
import { charge } from '../world/orders'
import { distanceText, type Place } from '../world/places'

/**
 * Price for one day on top; three days cost 900.
 */
const TOP_PRICE = 300
/**
 * A flat price for each refresh.
 */
const REFRESH_PRICE = 100

/** These lists name their number of pages in a way of their own. */
function pagedAtHome<T>(list: T[], fields: { page?: string }) {
  // What paged calls total is the number of pages, not of entries, so it can be passed on as
  // page_number.
  const { list: items, total } = paged(list, fields)
  return { list: items, page_number: total }
}

/**
 * The distance is computed from the provider's own coordinates, which are then blanked by the
 * undefined at; as JSON, the key disappears. Whether a card has a mid is what separates the
 * artificer list from the store list below.
 */
export const providerCards = (at?: Place) =>
  providers.map(provider => ({ ...provider, at: undefined, distance: distanceText(at, provider.at) }))

/** What a customer looks for, as the lists of the app read it. */
export const demandCard = (world: World, demand: Listing<'demand'>) => ({
  ...demand.form,
  id: demand.id,
  mid: demand.by?.mid,
  nickname: demand.by?.nickname,
  avatar: demand.by?.avatar,
  mobile: demand.by?.mobile,
  lat: demand.by?.at.lat,
  lng: demand.by?.at.lng,
  topflag: Number(isTop(world, demand))
})

export const homemaking: Feature<HomemakingActions> = world => ({
  '&p=housekeep&do=getNewStorelist': ({ fields, at }) => pagedAtHome(providerCards(at), fields),
  '&p=housekeep&do=getStorelist': ({ fields, at }) =>
    pagedAtHome(
      providerCards(at).filter(({ mid }) => !mid),
      fields
    ),
  '&p=housekeep&do=getArtificerlist': ({ fields, at }) =>
    pagedAtHome(
      providerCards(at).filter(({ mid }) => mid),
      fields
    ),
  '&p=housekeep&do=getServicelist': ({ fields }) => pagedAtHome(homemakingServices, fields),
  '&p=housekeep&do=getDemandlist': ({ fields }) =>
    pagedAtHome(
      listingsOf(world, 'demand').map(demand => demandCard(world, demand)),
      fields
    ),
  '&p=housekeep&do=changeDemandStatus': ({ fields, member }) => {
    const demand = ownListing(world, 'demand', fields.id, member())
    // Status '4' removes the demand from the world for good, '0' hides it, and any other value
    // shows it. The splice relies on indexOf finding the demand, because an index of -1 would
    // remove the last listing instead.
    if (fields.dostatus === '4') world.listings.splice(world.listings.indexOf(demand), 1)
    else decide(demand, fields.dostatus === '0' ? 'off' : 'shown')
  },
  '&p=housekeep&do=refreshDemand': ({ fields, member }) => {
    const demand = ownListing(world, 'demand', fields.id, member())
    // The demand's time is set to now inside the callback, so charge decides when the refresh
    // takes effect.
    const order = charge(
      world,
      member(),
      { plugin: 'housekeep', title: '刷新需求', price: REFRESH_PRICE },
      () => (demand.at = world.clock.now)
    )
    // charge may return no order, and orderid is then undefined.
    return { orderid: order?.id }
  },
  '&p=housekeep&do=TopDemand': ({ fields, member }) => {
    const demand = ownListing(world, 'demand', fields.id, member())
    const days = Number(fields.day)
    // Written as a negated comparison so that NaN, from a missing or non-numeric day, is refused
    // along with zero and negative numbers; a test for days <= 0 would let NaN through to the
    // price.
    if (!(days > 0)) throw refuse('请选择置顶天数')
    const order = charge(world, member(), { plugin: 'housekeep', title: '需求置顶', price: TOP_PRICE * days }, () =>
      putOnTop(world, demand, days)
    )
    return { orderid: order?.id }
  }
})
