/*
 * Collects the server's feature modules into one array of functions that turn a World into a table
 * of Actions. Importing this module builds no table and touches no World: the functions are listed
 * here, not called. Whoever holds the array calls an entry with a World, and the handlers in the
 * resulting table work on that World through their closure. State therefore belongs to the World
 * that is passed in, not to this list, so tables built for separate World objects don't meet
 * through it.
 */
import type { Actions } from '../feature'
import type { World } from '../world'
import { account } from './account/account'
import { activities } from './activities'
import { addresses } from './addresses'
import { shell } from './app/app'
import { afterOrders } from './orders/afterOrders'
import { articles } from './articles'
import { attestations } from './attestation/attestations'
import { backOffice } from './merchant/backOffice'
import { bills } from './checkout/bills'
import { businessCards } from './directory/businessCards'
import { catalogues } from './catalogues'
import { checkout } from './checkout/checkout'
import { collections } from './account/collections'
import { courier } from './errands/courier'
import { dating } from './dating/dating'
import { datingCentre } from './dating/datingCentre'
import { datingMoments } from './dating/datingMoments'
import { designed } from './designed/designed'
import { directory } from './directory/directory'
import { distribution } from './distribution/distribution'
import { draw } from './promotions/draw'
import { errands } from './errands/errands'
import { food } from './food/food'
import { foodAdmin } from './food/foodAdmin'
import { foodOrders } from './food/foodOrders'
import { friends } from './promotions/friends'
import { games } from './promotions/games'
import { goods } from './goods/goods'
import { home } from './home'
import { homemaking } from './homemaking/homemaking'
import { homemakingDesk } from './homemaking/homemakingDesk'
import { hotels } from './hotels'
import { houseDesk } from './housing/houseDesk'
import { houseDetails } from './housing/houseDetails'
import { housePublishing } from './housing/housePublishing'
import { housing } from './housing/housing'
import { hiring, jobs } from './jobs'
import { live } from './live'
import { matchmakers } from './matchmakers'
import { memberCard } from './membership/memberCard'
import { memberPages } from './account/memberPages'
import { merchant } from './stores/joining'
import { merchantGoods } from './merchant/merchantGoods'
import { merchantOrders } from './sales/merchantOrders'
import { merchantPeople } from './merchant/merchantPeople'
import { messages } from './messages'
import { orders } from './orders/orders'
import { ownPosts } from './posts/ownPosts'
import { packets } from './vouchers/packets'
import { places } from './places'
import { postPublishing } from './posts/postPublishing'
import { posts } from './posts/posts'
import { reservations } from './rides/reservations'
import { rides } from './rides/rides'
import { salesmen } from './distribution/salesmen'
import { search } from './search'
import { stallMembers } from './stalls/stallMembers'
import { stalls } from './stalls/stalls'
import { storeDetail } from './stores/storeDetail'
import { storefront } from './stores/storefront'
import { storeMembers } from './sales/storeMembers'
import { storePackets } from './stores/storePackets'
import { stores } from './stores/stores'
import { topUps } from './topups'
import { votes } from './stores/storeVote'
import { wallet } from './wallet/wallet'
import { writeOffs } from './orders/writeOffs'

/**
 * An import above adds nothing by itself; a feature takes part through its entry here, so a new
 * one needs both lines. The annotation checks entries at compile time: a function that requires a
 * second argument, or returns something that doesn't fit Actions, fails on this array. It also
 * widens them, so the exact action names that a module checks, as jobs does with JobActions, are
 * no longer known to users of the array. One module may supply several entries: jobs and hiring
 * both come from ./jobs, are typed against different action interfaces and share no action key.
 */
export const features: ((world: World) => Actions)[] = [
  shell,
  account,
  activities,
  addresses,
  afterOrders,
  articles,
  attestations,
  backOffice,
  bills,
  businessCards,
  catalogues,
  checkout,
  collections,
  courier,
  dating,
  datingCentre,
  datingMoments,
  designed,
  directory,
  distribution,
  draw,
  errands,
  food,
  foodAdmin,
  foodOrders,
  friends,
  games,
  goods,
  home,
  homemaking,
  homemakingDesk,
  hotels,
  houseDesk,
  houseDetails,
  housePublishing,
  housing,
  hiring,
  jobs,
  live,
  matchmakers,
  memberCard,
  memberPages,
  merchant,
  merchantGoods,
  merchantOrders,
  merchantPeople,
  messages,
  orders,
  ownPosts,
  packets,
  places,
  postPublishing,
  posts,
  reservations,
  rides,
  salesmen,
  search,
  stallMembers,
  stalls,
  storeDetail,
  storefront,
  storeMembers,
  storePackets,
  stores,
  topUps,
  votes,
  wallet,
  writeOffs
]
