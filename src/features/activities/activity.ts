import { pageLink } from '@/app/links'
import type { ChatGroup } from '@/app/records'
import { isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** An option of the activity, such as a ticket type, with its own number of places. */
export interface ActivitySpec {
  id: Id
  name: string
  price?: Amount
  /** The discount for members. */
  discount_price?: Amount
  /** Places left. Missing if places are unlimited. */
  surplus?: Id
}

export interface EnrolledMember {
  avatar?: string
  nickname?: string
  /** 1 male, 2 female. */
  gender?: Id
}

/** An event or course as participants see it. */
export interface ActivityRecord {
  id: Id
  sid: Id
  title: string
  price: Amount
  optionstatus?: Flag
  thumb?: string
  advs?: List<string>
  thumbs?: List<string>
  activestarttime: string
  activeendtime: string
  enrollstarttime: string
  enrollendtime: string
  /** "0": at the store. "1": at `address`. */
  addresstype?: Id
  address?: string
  lat?: Id
  lng?: Id
  maxpeoplenum?: Id
  /** "1": sign-up hasn't started. "2": sign-up is open. Otherwise it has ended. */
  status: Id
  detail?: string | null
  enrolldetail?: string | null
  specarray?: List<ActivitySpec>
  bgmusic?: string
  pv?: Id
  salenum?: Id
  surplus?: Id
  locknum?: Id
  memberlist?: List<EnrolledMember>
  onelimitflag?: Id
  /** "1": card holders pay less. "2": for card holders only. */
  vipstatus?: Id
  levelname?: string
  discount_price?: Amount
  hidestoreinfo?: Id
  storeinfo?: { storename: string; storehours?: string; mobile?: string; address?: string; lat?: Id; lng?: Id } | readonly [] | null
  /** `title` is the label of the button. */
  community?: (ChatGroup & { title?: string }) | readonly [] | '' | null
  dis_assistant?: { is_show?: Flag; max_commission?: Amount } | readonly [] | null
  /** If set, this link is opened instead of the activity's page. */
  url?: string
}

/** Turns the record's lists and optional objects into a form that the page can render. */
export const readActivity = (record: ActivityRecord) => ({
  ...record,
  advs: listOf(record.advs).filter(Boolean),
  thumbs: listOf(record.thumbs).filter(Boolean),
  specs: listOf(record.specarray),
  members: listOf(record.memberlist),
  store: recordOf(record.storeinfo),
  community: recordOf(record.community),
  commission: isOn(recordOf(record.dis_assistant)?.is_show) ? recordOf(record.dis_assistant)!.max_commission : undefined
})
export type Activity = ReturnType<typeof readActivity>

/** The price per person, the member discount and the places left. */
export function offerOf(activity: Activity, specId: Id | undefined) {
  const spec = activity.specs.find(({ id }) => String(id) === String(specId))
  const { surplus } = spec ?? activity
  const price = spec?.price
  return {
    spec,
    price: price == null || price === '' ? activity.price : price,
    saving: (spec ?? activity).discount_price,
    left: surplus == null || surplus === '' ? Infinity : Number(surplus)
  }
}

const labels: Record<string, string> = { 1: '未开始', 2: '立即报名' }

/** The label of the sign-up button, and whether members can still sign up. */
export function enrolState(activity: Activity) {
  const isOpen = String(activity.status) === '2'
  const ways = activity.specs.length ? activity.specs.map(({ id }) => id) : [undefined]
  const isFull = isOpen && ways.every(id => offerOf(activity, id).left <= 0)
  return { isOpen: isOpen && !isFull, text: isFull ? '名额已满' : (labels[String(activity.status)] ?? '已结束') }
}

/** Why `count` people can't sign up. The returned `count` is how many still can. */
export function enrolFault({ onelimitflag }: Activity, left: number, count: number): { text: string; count?: number } | undefined {
  if (Number(onelimitflag) > 0) return { text: '你已报名' }
  if (left <= 0) return { text: '当前规格报名人数已满' }
  if (left < count) return { text: `当前剩余报名人数为${left}人`, count: left }
  return undefined
}

/** The activity's own address. Undefined if it takes place at the store. */
export const ownAddress = ({ addresstype, address, lat, lng }: Activity) =>
  isOn(addresstype) && address ? { lat, lng, storename: address, address } : undefined

/** The link to the order form. */
export const enrolLink = (id: Id, goods_num: number, specid: Id = '') =>
  pageLink('pages/subPages/submitOrder/submitOrder', {
    goods_id: id,
    goods_num,
    specid,
    plugin: '11',
    buystatus: 0,
    addressid: 0,
    drawid: ''
  })
