import { secondsUntil } from '@/app/countdown'
import { pageLink } from '@/app/links'
import { isGiven, isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import { detailsLink } from '@/links'

/** A reward that waits at a number of helps. */
export interface HelpTier {
  usernum: Id
  image?: string
  title: string
  /** Above 0: claimed. */
  getflag: Flag
}

export interface HelpActivity {
  id: Id
  title: string
  share_title?: string
  share_desc?: string
  share_image?: string
  share_wxapp_image?: string
  /** Unix seconds. */
  start_time: Id
  end_time: Id
  /** "0": nobody can take part yet. */
  state: Flag
  advs?: List<{ thumb: string; link: string }>
  /** From the lowest to the highest. */
  sharegifts?: List<HelpTier>
  helpimage?: string
  helptitle?: string
  explain?: string
}

/** An activity, and the record of the member who collects help in it. */
export interface HelpPageRecord {
  recordid?: Id
  nickname?: string
  avatar?: string
  /** How many have helped. */
  hirnum: Id
  ownflag: Flag
  /** Above 0: the viewer has helped, or has claimed what helpers get. */
  helpflag: Flag
  getflag: Flag
  helprank?: List<{ avatar?: string; nickname: string; hit_time: string }>
  callinfo: HelpActivity
}

/** A prize that the member has claimed. */
export interface HelpPrize {
  id: Id
  goods_id?: Id
  goods_plugin?: string
  /** Above 0: ordered. */
  orderid?: Id
  title?: string
  image?: string
  createtime?: string
  /** Shown where the prize is fetched. */
  code?: string
}

/** What a claim answers for goods, which have to be ordered. */
export interface HelpPrizeOrder {
  goodsid: Id
  plugin: string
  callid: Id
}

/** Whether it has begun, and the seconds to its beginning or end. */
export function activityTime({ start_time, end_time }: Pick<HelpActivity, 'start_time' | 'end_time'>, now: number) {
  if (now >= Number(end_time) * 1000) return { state: 'over' as const, seconds: 0 }
  return now < Number(start_time) * 1000
    ? { state: 'coming' as const, seconds: secondsUntil(start_time, now) }
    : { state: 'running' as const, seconds: secondsUntil(end_time, now) }
}

export type HelpRole = 'nobody' | 'owner' | 'visitor'

/** Who looks at it: someone without a record, its owner, or a friend. */
export function helpRole({ ownflag }: HelpPageRecord, recordid: Id | undefined): HelpRole {
  if (!isGiven(recordid)) return 'nobody'
  return isOn(ownflag) ? 'owner' : 'visitor'
}

export const isAbove = (flag: Flag | undefined) => Number(flag) > 0

/** The tiers in the window: the chosen one, or what its owner can still claim and what is still ahead or just reached. */
export const shownTiers = ({ hirnum, ownflag, callinfo }: HelpPageRecord, chosen?: Id) =>
  listOf(callinfo.sharegifts).filter(({ usernum, getflag }) =>
    chosen === undefined ? !isAbove(getflag) && (isOn(ownflag) || Number(hirnum) <= Number(usernum)) : usernum === chosen
  )

/** How far along the way to the last tier so many helps are, in percent. */
export function wayTo(count: Id, tiers: HelpTier[]) {
  const last = Number(tiers.at(-1)?.usernum)
  return last > 0 ? Math.min(100, (Number(count) / last) * 100) : 0
}

/** What the owner can do about a tier; nothing of that is for others. */
export function tierState({ hirnum }: HelpPageRecord, { usernum, getflag }: HelpTier): 'claimed' | 'reached' | 'ahead' {
  if (isAbove(getflag)) return 'claimed'
  return Number(hirnum) >= Number(usernum) ? 'reached' : 'ahead'
}

/** The order form of a prize. */
export const prizeOrder = ({ goodsid, plugin, callid }: HelpPrizeOrder) =>
  pageLink('pages/subPages/submitOrder/submitOrder', { goods_id: goodsid, plugin, callid, goods_num: 1 })

/** Where a claimed prize leads: to its order, or to the form that makes one. What was handed over at once leads nowhere. */
export function prizeLink({ id, goods_id, goods_plugin = '', orderid }: HelpPrize): string | undefined {
  if (Number(orderid) > 0) return detailsLink(orderid!, goods_plugin)
  if (!isGiven(goods_id)) return undefined
  const request = { goods_id, plugin: goods_plugin, callid: id, goods_num: 1, specid: 0, buystatus: 0 }
  return pageLink('pages/subPages/submitOrder/submitOrder', request)
}
