import { refuse } from '../feature'
import type { World } from './index'
import { feeOrder, listingsOf, ownListings, publish, review, type Listing } from './listings'
import { write } from './messages'
import { balance, cents, yuan } from './money'
import { place, type Order } from './orders'
import type { Member, Party } from './people'
import type { Address } from './places'
import type { Store } from './stores'
import { simulate, HOUR, MINUTE, SECOND } from './time'

/** A person who offers home services, as the form sent it. State `off` means closed for business. */
export interface ProviderForm {
  name: string
  /** 1 male, 2 female. */
  gender: string
  mobile: string
  address: string
  lat: string | number
  lng: string | number
  /** Ids of districts. */
  region: string[]
  /** Ids of second-level categories. */
  catearray: string[]
  thumb: string
  thumbs: string[]
  casethumbs: string[]
  tagarray: string[]
  [more: string]: unknown
}

/** A home service of a store or a person. */
export interface ServiceForm {
  title: string
  /** Ids of second-level categories. */
  catearray: string[]
  /** 0: price to be agreed on, 1: booking deposit, 2: full price. */
  pricetype: number
  /** Yuan per `unit`. */
  price: string
  unit: string
  thumb: string
  adv: string[]
  videourl: string
  detail: string
  /** The customer has to choose one. Each has its own price. */
  choices?: { id: string; name: string; price: string }[]
  /** The customer may add one item of each group. */
  extras?: { title: string; items: { id: string; title: string; addprice: string }[] }[]
  [more: string]: unknown
}

/** A customer's request for a home service, as the form sent it. */
export interface DemandForm {
  /** Id of a second-level category. */
  type: string
  /** Unix seconds. */
  visitingtime: number
  address: string
  lat: string | number
  lng: string | number
  detail: string
  thumbs: string[]
  mobile: string
  /** 1: the customer can only be reached by phone. */
  hideprivate?: number
}

export type Provider = Listing<'provider'>
export type Service = Listing<'service'>
export type Demand = Listing<'demand'>

/** The largest share of a price that points may pay, in percent. A point is worth one cent. */
export const POINTS_SHARE = 10

/** A member's entry as a provider, in any state. Each member has at most one. */
export const providerOf = (world: World, member: Member): Provider | undefined => ownListings(world, 'provider', member)[0]

/** The store or member that provides the service and is paid for it. */
export const doerOf = ({ store, by }: Service): Party | undefined => store ?? by

const isOpen = (world: World, { store, by }: Service) =>
  store ? world.stores.includes(store) : !!by && providerOf(world, by)?.state === 'shown'

/** The services that can be ordered, newest first, of one provider or of all. Closed providers are left out. */
export const servicesOf = (world: World, doer?: Party): Service[] =>
  listingsOf(world, 'service').filter(service => (!doer || doerOf(service) === doer) && isOpen(world, service))

/** All services of a store or a member, in any state, newest first. */
export const managedServices = ({ listings }: World, doer: Party): Service[] =>
  listings
    .filter((one): one is Service => one.kind === 'service')
    .filter(one => doerOf(one) === doer)
    .sort((one, other) => other.at - one.at)

/** Publishes or changes a service. Services don't run out, so the stock is high. */
export const publishService = (world: World, by: Member, form: ServiceForm, to: { id?: unknown; store?: Store } = {}) =>
  publish(world, 'service', by, form, { ...to, stock: to.id ? undefined : 9999 })

const kinds = {
  保洁清洗: ['日常保洁', '开荒保洁', '家电清洗'],
  维修安装: ['水电维修', '开锁换锁', '家具安装'],
  照看: ['月嫂育儿', '上门喂宠'],
  上门教学: ['烘焙课', '乐器陪练']
}
export const homemakingCategories = Object.entries(kinds).map(([title, list], index) => ({
  id: String(index + 1),
  title,
  list: list.map((kind, place) => ({ id: `${index + 1}${place + 1}`, title: kind }))
}))

/** Names of second-level categories. */
export const kindNames = (ids: readonly unknown[] = []) =>
  homemakingCategories.flatMap(({ list }) => list.filter(({ id }) => ids.map(String).includes(id)).map(({ title }) => title))

/** "¥128.00/次", "预约金 ¥50.00" or "面议". */
export function servicePrice({ form: { pricetype, price, unit } }: Service) {
  if (!Number(pricetype)) return '面议'
  const sum = `¥${yuan(cents(price))}`
  return Number(pricetype) === 1 ? `预约金 ${sum}` : unit ? `${sum}/${unit}` : sum
}

interface VisitWish {
  num: number
  address?: Address
  /** Ids of the selected choice and extras. */
  chosen: string[]
  paysWithPoints: boolean
}

/** Orders a home service. Orders without a price need no payment. */
export function orderVisit(world: World, buyer: Member, service: Service, { num, address, chosen, paysWithPoints }: VisitWish): Order {
  const { choices = [], extras = [], title, price, pricetype } = service.form
  if (!servicesOf(world).includes(service)) throw refuse('项目已下架或被删除')
  if (!Number.isInteger(num) || num < 1) throw refuse('请选择份数')
  if (!address) throw refuse('请选择上门地址')
  if (doerOf(service) === buyer) throw refuse('不能预约自己的服务')
  const choice = choices.find(({ id }) => chosen.includes(id))
  if (choices.length && !choice) throw refuse('请选择规格')
  const added = extras.flatMap(({ items }) => items.find(({ id }) => chosen.includes(id)) ?? [])
  const unit = (Number(pricetype) ? cents(choice?.price ?? price) : 0) + added.reduce((sum, { addprice }) => sum + cents(addprice), 0)
  const points = paysWithPoints ? Math.min(balance(world, buyer, 'points'), Math.floor((unit * num * POINTS_SHARE) / 100)) : 0
  return place(world, buyer, {
    plugin: 'housekeep',
    title,
    price: unit * num - points,
    seller: doerOf(service),
    lines: [{ of: service, num, unit, extras: [choice?.name, ...added.map(item => item.title)].filter(Boolean).join('，') }],
    bill: points ? { points: -points } : {},
    points,
    use: 'visit',
    address
  })
}

/** The home service orders of a buyer or of a seller, newest first. */
export const visitsOf = ({ orders }: World, party: Party, side: 'buyer' | 'seller') =>
  orders
    .filter(order => order.plugin === 'housekeep' && order.use === 'visit' && order[side] === party)
    .sort((one, other) => other.at - one.at || Number(other.id) - Number(one.id))

/** The open order for the fee of an unpaid provider entry or demand. */
export function homemakingFee(world: World, listing: Provider | Demand): Order | undefined {
  if (listing.state !== 'unpaid') return undefined
  const title = listing.kind === 'demand' ? '发布需求' : '家政服务入驻'
  const onPaid = () => (listing.kind === 'demand' ? reviewDemand(world, listing as Demand) : review(world, listing))
  // The fee can be paid until an hour after the visiting time, because that time may be "now".
  const until = listing.kind === 'demand' ? (listing as Demand).form.visitingtime * SECOND + HOUR : undefined
  return until && until <= world.clock.now ? undefined : feeOrder(world, listing, { plugin: 'housekeep', title, until, onPaid })
}

/** Reviews a demand. A minute later a matching simulated provider writes to the customer. */
function reviewDemand(world: World, demand: Demand) {
  review(world, demand)
  simulate(world, undefined, MINUTE, () => {
    const { type, address } = demand.form
    const helper = listingsOf(world, 'provider').find(({ by, form }) => by !== demand.by && !by?.played && form.catearray.includes(type))
    if (demand.state !== 'shown' || !helper) return
    write(world, helper.by!, demand.by!, `您好，看到您要找${kindNames([type])[0]}，${address}我能过去。方便说说具体情况吗？我给您报个价。`)
  })
}
