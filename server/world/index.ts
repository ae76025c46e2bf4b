import type { Article } from './articles'
import type { Member } from './people'
import type { Address } from './places'
import type { Bargain } from './bargains'
import type { BillOffer, CardDiscount } from './bills'
import type { Comment } from './comments'
import type { CartLine, Dish, DishCategory } from './dishes'
import type { DrawGame } from './draws'
import type { Driver } from './drivers'
import type { Table } from './foodOrders'
import type { Project } from './errands'
import type { Goods } from './goods'
import type { HelpCampaign } from './helps'
import type { Hunt } from './hunts'
import type { Room } from './hotels'
import type { Application } from './jobs'
import type { Listing } from './listings'
import type { Lottery } from './lotteries'
import type { Mark } from './marks'
import type { Message } from './messages'
import type { Entry } from './money'
import type { Order } from './orders'
import type { Gift, Packet } from './packets'
import type { Prize } from './prizes'
import type { PromotionTask } from './promotionTasks'
import type { SplitCampaign } from './splits'
import type { Store } from './stores'
import type { Team } from './teams'
import type { Clock } from './time'
import type { Transfer } from './transfers'
import type { HouseReport, Viewing } from './viewings'
import type { Withdrawal } from './withdrawals'

/** The state of a small simulated city, kept in memory and shared by all sessions. */
export interface World {
  clock: Clock
  members: Member[]
  /** Members by session token. */
  sessions: Map<string, Member>
  stores: Store[]
  /** Stores that are not open yet. */
  applicants: Store[]
  goods: Goods[]
  dishCategories: DishCategory[]
  dishes: Dish[]
  /** The food carts of all members. */
  cart: CartLine[]
  tables: Table[]
  rooms: Room[]
  listings: Listing[]
  /** Job applications. */
  applications: Application[]
  articles: Article[]
  addresses: Address[]
  orders: Order[]
  errandProjects: Project[]
  /** Discounts on bills, by store id. */
  billOffers: Record<string, BillOffer>
  cardDiscounts: CardDiscount[]
  entries: Entry[]
  packets: Packet[]
  gifts: Gift[]
  teams: Team[]
  transfers: Transfer[]
  withdrawals: Withdrawal[]
  bargains: Bargain[]
  helpCampaigns: HelpCampaign[]
  splitCampaigns: SplitCampaign[]
  prizes: Prize[]
  drawGames: DrawGame[]
  lotteries: Lottery[]
  promotionTasks: PromotionTask[]
  hunts: Hunt[]
  drivers: Driver[]
  viewings: Viewing[]
  houseReports: HouseReport[]
  marks: Mark[]
  comments: Comment[]
  messages: Message[]
  /** Callbacks that confirm a payment made with the phone's payment services, by payment id. */
  payments: Map<string, () => void>
  nextId(): string
}
