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
import { cancelUnpaid, end, place, type Order } from './orders'
import type { Member } from './people'
import type { Purse } from './purses'
import type { ReservationForm } from './reservations'
import { isManager, type Store } from './stores'
import { simulate, DAY, SECOND } from './time'
import type { TripForm } from './trips'

/** The form fields of each kind of listing, as the publisher sent them. */
export interface ListingForms {
  post: {
    /** Id of the most specific category. */
    category: string
    content: string
    img: string[]
    keyword: string[]
    look: number
    share: number
    /** Price of the item for sale, in yuan. */
    transfermoney?: string
    /** Answers to the category's own form, as JSON. */
    datas?: string
    video_link?: string
    /** Locks the pictures. 1: until the reader pays; 2: for readers without a member card. */
    hidevideo?: 0 | 1 | 2
    /** 1: only holders of a member card may call (`tipsflag`) or write (`vipimstatus`). */
    tipsflag?: 0 | 1
    vipimstatus?: 0 | 1
    /** Price of unlocking the pictures, in yuan. */
    videoprice?: string
    purse?: Purse
    [more: string]: unknown
  }
  job: JobPost
  /** A member has at most one. */
  resume: ResumeRecord
  /** A store's announcement to its customers. */
  news: { sid: string; content: string; pic: string[] }
  house: HouseForm
  /** `mid` is 0 for a profile without an account. Its publisher is the matchmaker who manages it. */
  dating: DatingProfile & { mid: string }
  /** A dating member's public post. */
  moment: SentMoment
  /** A matchmaker's profile. It starts as an application. */
  matchmaker: SentApplication
  /** A rider's profile. It starts as an application. */
  rider: RiderForm
  /** An entry in the phone book. */
  business: BusinessForm
  card: BusinessCardForm
  provider: ProviderForm
  service: ServiceForm
  trip: TripForm
  /** A request to the car service. Other members don't see it. */
  reservation: ReservationForm
  demand: DemandForm
}
export type ListingKind = keyof ListingForms

/** `unpaid` waits for its fee, `review` for the platform's approval. `off` was closed by its publisher. Others see only what is `shown`. */
export type ListingState = 'unpaid' | 'review' | 'shown' | 'refused' | 'off'

/** Something that a member has published. A post that sells a single item has a stock of 1. */
export interface Listing<Kind extends ListingKind = ListingKind> extends Stocked {
  id: string
  kind: Kind
  /** Unset if the platform is the publisher. */
  by?: Member
  /** The store that it was published for. The store's managers may change it too. */
  store?: Store
  state: ListingState
  /** Why it was refused. */
  reason?: string
  /** Publishing fee in cents. */
  fee?: number
  at: number
  topUntil: number
  /** When the paid period ends. */
  until?: number
  form: ListingForms[Kind]
}

/** The listings that everybody sees, newest first. */
export const listingsOf = <Kind extends ListingKind>({ listings }: World, kind: Kind) =>
  listings.filter((one): one is Listing<Kind> => one.kind === kind && one.state === 'shown').sort(newestFirst)

/** A member's own listings in every state, newest first. */
export const ownListings = <Kind extends ListingKind>({ listings }: World, kind: Kind, member: Member) =>
  listings.filter((one): one is Listing<Kind> => one.kind === kind && one.by === member).sort(newestFirst)

/** The publisher's name as others see it. Anonymous publishers stay hidden. */
export const publisherName = ({ by, form }: Listing) =>
  'anonystatus' in form && Number(form.anonystatus) === 1 ? '匿名用户' : by?.nickname

const newestFirst = (one: Listing, other: Listing) => other.at - one.at

export function findListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown) {
  const found = world.listings.find((one): one is Listing<Kind> => one.kind === kind && one.id === String(id))
  if (!found) throw refuse('这条信息已经删除了')
  return found
}

/** Finds a listing. Throws unless the member published it or manages its store. */
export function ownListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown, member: Member) {
  const found = findListing(world, kind, id)
  if (found.by !== member && !(found.store && isManager(found.store, member))) throw refuse('只能修改自己发布的信息')
  return found
}

export const isTop = ({ clock }: World, { topUntil }: Listing) => topUntil > clock.now

/** Sorts pinned listings first and otherwise keeps the order. */
export const topFirst = (world: World) => (one: Listing, other: Listing) => Number(isTop(world, other)) - Number(isTop(world, one))

/** Pins a listing, or extends the time that it stays pinned. */
export function putOnTop({ clock }: World, listing: Listing, days: number) {
  listing.topUntil = Math.max(listing.topUntil, clock.now) + days * DAY
}

interface Publication {
  /** Id of the listing to change. Omit it to create a listing. */
  id?: unknown
  /** Fee in cents. Call `review` once it is paid. */
  fee?: number
  stock?: number
  /** The store that the member publishes for. */
  store?: Store
}

/** Creates or changes a listing. A shown listing stays shown; a refused one is reviewed again. */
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
  if (isFree) cancelUnpaid(world, order => order.listing === listing)
  if (isFree || listing.state === 'refused') review(world, listing)
  return listing
}

/** Submits a listing for review. The platform approves it after a short while. */
export function review(world: World, listing: Listing) {
  decide(listing, 'review')
  simulate(world, undefined, 20 * SECOND, () => listing.state === 'review' && decide(listing, 'shown'))
}

interface Fee extends Pick<Order, 'plugin' | 'title'> {
  /** Points that pay a part of the fee. A point is worth one cent. */
  points?: number
  /** When the order lapses at the latest. */
  until?: number
  onPaid?: () => void
}

/** Returns the open order for a listing's fee. Replaces the order if the fee or the deadline has changed. */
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

/** Deletes a listing and cancels its unpaid orders. */
export function withdraw(world: World, listing: Listing) {
  world.listings.splice(world.listings.indexOf(listing), 1)
  cancelUnpaid(world, order => order.listing === listing)
}

export const decide = (listing: Listing, state: ListingState, reason?: string) => void Object.assign(listing, { state, reason })
