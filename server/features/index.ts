import type { Actions } from '../feature'
import type { World } from '../world'
import { account } from './account'
import { activities } from './activities'
import { addresses } from './addresses'
import { shell } from './app'
import { afterOrders } from './afterOrders'
import { articles } from './articles'
import { attestations } from './attestations'
import { backOffice } from './backOffice'
import { bills } from './bills'
import { businessCards } from './businessCards'
import { catalogues } from './catalogues'
import { checkout } from './checkout'
import { collections } from './collections'
import { courier } from './courier'
import { dating } from './dating'
import { datingCentre } from './datingCentre'
import { datingMoments } from './datingMoments'
import { designed } from './designed'
import { directory } from './directory'
import { distribution } from './distribution'
import { draw } from './draw'
import { errands } from './errands'
import { food } from './food'
import { foodAdmin } from './foodAdmin'
import { foodOrders } from './foodOrders'
import { friends } from './friends'
import { games } from './games'
import { goods } from './goods'
import { home } from './home'
import { homemaking } from './homemaking'
import { homemakingDesk } from './homemakingDesk'
import { hotels } from './hotels'
import { houseDesk } from './houseDesk'
import { houseDetails } from './houseDetails'
import { housePublishing } from './housePublishing'
import { housing } from './housing'
import { hiring, jobs } from './jobs'
import { live } from './live'
import { matchmakers } from './matchmakers'
import { memberCard } from './memberCard'
import { memberPages } from './memberPages'
import { merchant } from './merchant'
import { merchantGoods } from './merchantGoods'
import { merchantOrders } from './merchantOrders'
import { merchantPeople } from './merchantPeople'
import { messages } from './messages'
import { orders } from './orders'
import { ownPosts } from './ownPosts'
import { packets } from './packets'
import { places } from './places'
import { postPublishing } from './postPublishing'
import { posts } from './posts'
import { reservations } from './reservations'
import { rides } from './rides'
import { salesmen } from './salesmen'
import { search } from './search'
import { stallMembers } from './stallMembers'
import { stalls } from './stalls'
import { storeDetail } from './storeDetail'
import { storefront } from './storefront'
import { storeMembers } from './storeMembers'
import { storePackets } from './storePackets'
import { stores } from './stores'
import { topUps } from './topUps'
import { votes } from './storeVote'
import { wallet } from './wallet'
import { writeOffs } from './writeOffs'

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
