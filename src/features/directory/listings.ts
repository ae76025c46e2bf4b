import { openPage } from '@/app/links'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { Category } from '@/components/form/choices'
import { firstFault } from '@/components/form/faults'

export const DIRECTORY_HOME = 'pages/subPages2/phoneBook/phoneBook'
export const OWN_LISTINGS = 'pages/subPages2/phoneBook/myGoods/myGoods'

export const openListingForm = (id?: Id) => openPage('pages/subPages2/phoneBook/enterForm/enterForm', id === undefined ? {} : { id })

/** A business of the phone book in all its facts. */
export interface ListingDetail {
  id?: Id
  name?: string
  logo?: string
  oneCateName?: string
  twoCateName?: string
  /** "0": it has no store. */
  storeid?: Id
  desc?: string
  thumbs?: List<string>
  wechat_number?: string
  mobile?: string
  wechat_qrcode?: string
  address?: string
  lat?: Id
  lng?: Id
  detail?: string
  /** 1: this reader may see the phone number; any other has to pay for it. */
  showtel?: Flag
  querymoney?: Amount
  /** 0: it has its owner already. */
  claimdiv?: Flag
  claimmoney?: Amount
  /** Its owner; "0": nobody. */
  mid?: Id
  pv?: Id
  collectNum?: Id
  aCollect?: Flag
  share?: Id
}

/** How long a business stands in the phone book, and what for. */
export interface ListingPackage {
  id: Id
  name: string
  /** 1: for holders of the member card alone. */
  nocheck?: Flag
}

interface ListingCategory {
  id: Id
  name: string
}

/** The categories of a region: those of the second level by the id of their first. Without any, `childrens` comes as an empty list. */
export interface CategoryTree {
  parents?: List<ListingCategory>
  childrens?: Readonly<Record<string, List<ListingCategory>>> | readonly []
}

export const categoriesOf = ({ parents, childrens }: CategoryTree): Category[] =>
  listOf(parents).map(({ id, name }) => ({
    id,
    name,
    children: (childrens as Record<string, List<ListingCategory>> | undefined)?.[id] ?? []
  }))

const masked = (text: string, head: number, tail: number) => `${text.slice(0, head)}****${text.slice(tail, 11)}`

/** What has not been paid for is not even kept. */
export function maskedListing<T extends ListingDetail>(listing: T): T {
  const { showtel, mobile, wechat_number } = listing
  if (Number(showtel) === 1) return listing
  return {
    ...listing,
    mobile: mobile && (mobile.length === 11 ? masked(mobile, 3, 7) : masked(mobile, 5, 8)),
    wechat_number: wechat_number && masked(wechat_number, 3, 7),
    wechat_qrcode: undefined
  }
}

/** What readers can ask for about a business: its mending, a look at it by the platform, or that it is theirs. */
export type Request = 'correct' | 'report' | 'claim'

export const requestWords: Record<Request, string> = { correct: '纠错', report: '举报', claim: '认领' }

/** What is wrong first in its form. */
export function requestFault(kind: Request, { name, mobile, desc }: { name: string; mobile: string; desc: string }) {
  const word = requestWords[kind]
  return firstFault([
    [!name.trim(), `${word}人姓名不能为空`, 'name'],
    [!mobile.trim(), `${word}人联系方式不能为空`, 'mobile'],
    [!canBeCalled(mobile), WRONG_PHONE, 'mobile'],
    [!desc.trim(), `${word}说明不能为空`, 'desc']
  ])
}

/** A business in its owner's list. */
export interface OwnListing extends ListingDetail {
  id: Id
  showstatus?: Id
  /** Of an unpaid one. */
  orderid?: Id
  /** Why it was refused. */
  reason?: string
  /** The day on which its package ends. */
  endtime?: string
}

/** By `showstatus`. Only 2 is known for sure; the others are how the local server counts on. */
const states = ['审核中', '展示中', '待支付', '已下架', '未通过', '已到期']
export const stateText = ({ showstatus }: OwnListing) => states[Number(showstatus)] ?? ''
export const isOff = ({ showstatus }: OwnListing) => Number(showstatus) === 3
export const isUnpaid = ({ showstatus }: OwnListing) => Number(showstatus) === 2
