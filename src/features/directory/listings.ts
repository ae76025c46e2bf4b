import { openPage } from '@/app/links'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { Category } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'

export const DIRECTORY_HOME = 'pages/subPages2/phoneBook/phoneBook'
export const OWN_LISTINGS = 'pages/subPages2/phoneBook/myGoods/myGoods'

export const openListingForm = (id?: Id) => openPage('pages/subPages2/phoneBook/enterForm/enterForm', id === undefined ? {} : { id })

/** A business of the phone book with all its details. */
export interface ListingDetail {
  id?: Id
  name?: string
  logo?: string
  oneCateName?: string
  twoCateName?: string
  /** "0": the business has no store. */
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
  /** 1: this viewer can see the phone number. Others have to pay for it. */
  showtel?: Flag
  querymoney?: Amount
  /** 0: the business already has an owner and can't be claimed. */
  claimdiv?: Flag
  claimmoney?: Amount
  /** Member id of the owner, or "0". */
  mid?: Id
  pv?: Id
  collectNum?: Id
  aCollect?: Flag
  share?: Id
}

/** A package that keeps a business in the phone book for some days. */
export interface ListingPackage {
  id: Id
  name: string
  /** 1: only for holders of the member card. */
  nocheck?: Flag
}

interface ListingCategory {
  id: Id
  name: string
}

/** The categories of a region. `childrens` has the second level, by the id of the parent, or is an empty list. */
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

/** Masks contact details that the viewer hasn't paid for, so that the full values aren't even kept in memory. */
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

/** What viewers can request for a business: a correction, a report to the platform, or a claim as its owner. */
export type RequestKind = 'correct' | 'report' | 'claim'

export const requestNames: Record<RequestKind, string> = { correct: '纠错', report: '举报', claim: '认领' }

/** The first error in the request form. */
export function requestFault(kind: RequestKind, { name, mobile, desc }: { name: string; mobile: string; desc: string }) {
  const word = requestNames[kind]
  return findFirstError([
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
  /** The open order of an unpaid business. */
  orderid?: Id
  /** Why the business was rejected. */
  reason?: string
  /** The last day of the package. */
  endtime?: string
}

/** Indexed by `showstatus`. Only 2 is confirmed. The other codes follow the local server. */
const states = ['审核中', '展示中', '待支付', '已下架', '未通过', '已到期']
export const stateText = ({ showstatus }: OwnListing) => states[Number(showstatus)] ?? ''
export const isOff = ({ showstatus }: OwnListing) => Number(showstatus) === 3
export const isUnpaid = ({ showstatus }: OwnListing) => Number(showstatus) === 2
