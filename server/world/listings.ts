import type { SentApplication } from '@/features/matchmakers/matchmakers'
import type { SentMoment } from '@/features/dating/moments'
import type { DatingProfile } from '@/features/dating/profile'
import { refuse } from '../feature'
import type { BusinessForm } from './directory'
import type { BusinessCardForm } from './businessCards'
import type { RiderForm } from './errands'
import type { Stocked } from './goods'
import type { DemandForm, ProviderForm, ServiceForm } from './homemaking'
import type { JobPost, ResumeRecord } from './jobs'
import type { HouseForm } from './houses'
import type { World } from './index'
import { end, place, type Order } from './orders'
import type { Member } from './people'
import type { Purse } from './purses'
import type { ReservationForm } from './reservations'
import { isManager, type Store } from './stores'
import { byItself, DAY, SECOND } from './time'
import type { TripForm } from './trips'

/** What each kind keeps beside the common: its form, as the publisher sent it. */
export interface ListingForms {
  post: {
    /** Id of the most exact category. */
    category: string
    content: string
    img: string[]
    keyword: string[]
    look: number
    share: number
    /** Yuan, of what is for sale in it. */
    transfermoney?: string
    /** The answers of its category's own form, as JSON. */
    datas?: string
    video_link?: string
    /** 1: pictures are locked until paid for; 2: for members. */
    hidevideo?: 0 | 1 | 2
    /** Only members may call or write. */
    tipsflag?: 0 | 1
    vipimstatus?: 0 | 1
    /** Yuan for the sight of its locked pictures. */
    videoprice?: string
    purse?: Purse
    [more: string]: unknown
  }
  job: JobPost
  /** Each member has one. */
  resume: ResumeRecord
  /** What a store tells its customers. */
  news: { sid: string; content: string; pic: string[] }
  house: HouseForm
  /** Of a profile that belongs to nobody, `mid` is 0 and the publisher the matchmaker who keeps it. */
  dating: DatingProfile & { mid: string }
  /** What a dating member tells all others. */
  moment: SentMoment
  /** Who brings dating members together, by its application. */
  matchmaker: SentApplication
  /** With which somebody brings and fetches things for others. */
  rider: RiderForm
  /** In the phone book. */
  business: BusinessForm
  card: BusinessCardForm
  provider: ProviderForm
  service: ServiceForm
  trip: TripForm
  /** A wish to the car service, which nobody else sees. */
  reservation: ReservationForm
  demand: DemandForm
}
export type ListingKind = keyof ListingForms

/** `unpaid` waits for its fee, `review` for the platform, and what its publisher has closed is `off`. Everybody else sees only what is `shown`. */
export type ListingState = 'unpaid' | 'review' | 'shown' | 'refused' | 'off'

/** What people publish. Of a single thing for sale, one is in stock. */
export interface Listing<Kind extends ListingKind = ListingKind> extends Stocked {
  id: string
  kind: Kind
  /** The platform itself has nobody here. */
  by?: Member
  /** Which its managers change as well, where it was published for one. */
  store?: Store
  state: ListingState
  /** Why it was refused. */
  reason?: string
  /** Cents that publishing it costs. */
  fee?: number
  at: number
  topUntil: number
  /** When what was paid for it ends. */
  until?: number
  form: ListingForms[Kind]
}

/** What everybody sees, the newest first. */
export const listingsOf = <Kind extends ListingKind>({ listings }: World, kind: Kind) =>
  listings.filter((one): one is Listing<Kind> => one.kind === kind && one.state === 'shown').sort(newestFirst)

/** What a member has published, in every state. */
export const ownListings = <Kind extends ListingKind>({ listings }: World, kind: Kind, member: Member) =>
  listings.filter((one): one is Listing<Kind> => one.kind === kind && one.by === member).sort(newestFirst)

/** What others call its publisher, who may have kept the name back. */
export const publisherName = ({ by, form }: Listing) =>
  'anonystatus' in form && Number(form.anonystatus) === 1 ? '匿名用户' : by?.nickname

const newestFirst = (one: Listing, other: Listing) => other.at - one.at

export function findListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown) {
  const found = world.listings.find((one): one is Listing<Kind> => one.kind === kind && one.id === String(id))
  if (!found) throw refuse('这条信息已经删除了')
  return found
}

/** The same for whoever wants to change it. */
export function ownListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown, member: Member) {
  const found = findListing(world, kind, id)
  if (found.by !== member && !(found.store && isManager(found.store, member))) throw refuse('只能修改自己发布的信息')
  return found
}

export const isTop = ({ clock }: World, { topUntil }: Listing) => topUntil > clock.now

/** Sorts what stands on top to the front, and leaves the rest as it was. */
export const topFirst = (world: World) => (one: Listing, other: Listing) => Number(isTop(world, other)) - Number(isTop(world, one))

/** Puts a listing on top, or keeps it there for longer. */
export function putOnTop({ clock }: World, listing: Listing, days: number) {
  listing.topUntil = Math.max(listing.topUntil, clock.now) + days * DAY
}

interface Publication {
  /** Of the listing that is changed. */
  id?: unknown
  /** Cents to pay first: then call `review` once they are paid. */
  fee?: number
  stock?: number
  /** For which the member publishes. */
  store?: Store
}

/** Takes what a member publishes, or changes in it. What is shown already stays so; a refused one is looked at again. */
export function publish<Kind extends ListingKind>(
  world: World,
  kind: Kind,
  by: Member,
  form: ListingForms[Kind],
  { id, fee = 0, stock, store }: Publication = {}
): Listing<Kind> {
  const changed = id ? ownListing(world, kind, id, by) : undefined
  const listing: Listing<Kind> = changed ?? {
    id: world.nextId(),
    kind,
    by,
    store,
    state: 'unpaid',
    at: world.clock.now,
    topUntil: 0,
    stock: 0,
    sold: 0,
    fee,
    form
  }
  listing.form = { ...listing.form, ...form }
  listing.stock = stock ?? listing.stock
  if (!changed) world.listings.push(listing)
  const isFree = listing.state === 'unpaid' && !fee
  if (isFree) cancelOrders(world, listing)
  if (isFree || listing.state === 'refused') review(world, listing)
  return listing
}

/** The platform looks at a listing, which takes a moment. */
export function review(world: World, listing: Listing) {
  decide(listing, 'review')
  byItself(world, undefined, 20 * SECOND, () => listing.state === 'review' && decide(listing, 'shown'))
}

interface Fee extends Pick<Order, 'plugin' | 'title'> {
  /** A cent each, of those who pay a part with them. */
  points?: number
  /** When paying it is of no use any more. */
  until?: number
  onPaid?: () => void
}

/** The order of the fee that a listing waits for: the open one, or a new one where that has lapsed or the fee has changed. */
export function feeOrder(
  world: World,
  listing: Listing,
  { plugin, title, points = 0, until = Infinity, onPaid = () => review(world, listing) }: Fee
): Order {
  const { by, fee = 0 } = listing
  const open = world.orders.find(order => order.listing === listing && order.status === 0 && order.title === title)
  if (open && open.price + (open.points ?? 0) === fee && open.lapses === Math.min(open.at + 30 * DAY, until)) return open
  if (open) end(world, open, 5)
  const bill = points ? { points: -points } : {}
  return place(
    world,
    by!,
    { plugin, title, price: fee - points, bill, points, listing, onPaid },
    Math.min(30 * DAY, until - world.clock.now)
  )
}

/** Nobody can pay for it any more. */
function cancelOrders(world: World, listing: Listing) {
  for (const order of world.orders) if (order.listing === listing && order.status === 0) end(world, order, 5)
}

/** Takes a listing out for good. */
export function withdraw(world: World, listing: Listing) {
  world.listings.splice(world.listings.indexOf(listing), 1)
  cancelOrders(world, listing)
}

export const decide = (listing: Listing, state: ListingState, reason?: string) => void Object.assign(listing, { state, reason })
