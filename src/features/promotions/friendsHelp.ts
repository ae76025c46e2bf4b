import { secondsUntil } from '@/app/countdown'
import { pageLink } from '@/app/links'
import { isGiven, isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import { orderDetailsLink } from '@/links'

/** A reward for reaching a number of helpers. */
export interface HelpTier {
  usernum: Id
  image?: string
  title: string
  /** Above 0: claimed. */
  getflag: Flag
}

interface HelpActivity {
  id: Id
  title: string
  share_title?: string
  share_desc?: string
  share_image?: string
  share_wxapp_image?: string
  /** In Unix seconds. */
  start_time: Id
  end_time: Id
  /** "0": the activity is not open yet. */
  state: Flag
  advs?: List<{ thumb: string; link: string }>
  /** Sorted from the lowest tier to the highest. */
  sharegifts?: List<HelpTier>
  helpimage?: string
  helptitle?: string
  explain?: string
}

/** An activity, with the record of the member who collects help. */
export interface HelpPageRecord {
  recordid?: Id
  nickname?: string
  avatar?: string
  /** Number of helpers. */
  hirnum: Id
  ownflag: Flag
  /** Above 0: the viewer has helped (`helpflag`), or has claimed the reward for helpers (`getflag`). */
  helpflag: Flag
  getflag: Flag
  helprank?: List<{ avatar?: string; nickname: string; hit_time: string }>
  callinfo: HelpActivity
}

/** A claimed prize. */
export interface HelpPrize {
  id: Id
  goods_id?: Id
  goods_plugin?: string
  /** Above 0: ordered. */
  orderid?: Id
  title?: string
  image?: string
  createtime?: string
  /** The code to show when collecting the prize. */
  code?: string
}

/** The answer to a claim if the prize is goods, which have to be ordered. */
export interface HelpPrizeOrder {
  goodsid: Id
  plugin: string
  callid: Id
}

/** The state of the activity, and the seconds until its start or end. */
export function activityTime({ start_time, end_time }: Pick<HelpActivity, 'start_time' | 'end_time'>, now: number) {
  if (now >= Number(end_time) * 1000) return { state: 'over' as const, seconds: 0 }
  return now < Number(start_time) * 1000
    ? { state: 'coming' as const, seconds: secondsUntil(start_time, now) }
    : { state: 'running' as const, seconds: secondsUntil(end_time, now) }
}

export type HelpRole = 'nobody' | 'owner' | 'visitor'

/** The viewer's role: no record was opened, the record's owner, or a visiting friend. */
export function helpRole({ ownflag }: HelpPageRecord, recordid: Id | undefined): HelpRole {
  if (!isGiven(recordid)) return 'nobody'
  return isOn(ownflag) ? 'owner' : 'visitor'
}

export const isPositive = (flag: Flag | undefined) => Number(flag) > 0

/** The tiers to show: the chosen tier, else all unclaimed tiers. Visitors don't see the tiers already passed. */
export const shownTiers = ({ hirnum, ownflag, callinfo }: HelpPageRecord, chosen?: Id) =>
  listOf(callinfo.sharegifts).filter(({ usernum, getflag }) =>
    chosen === undefined ? !isPositive(getflag) && (isOn(ownflag) || Number(hirnum) <= Number(usernum)) : usernum === chosen
  )

/** Progress towards the last tier in percent. */
export function progressTo(count: Id, tiers: HelpTier[]) {
  const last = Number(tiers.at(-1)?.usernum)
  return last > 0 ? Math.min(100, (Number(count) / last) * 100) : 0
}

/** The state of a tier for the record's owner. */
export function tierState({ hirnum }: HelpPageRecord, { usernum, getflag }: HelpTier): 'claimed' | 'reached' | 'ahead' {
  if (isPositive(getflag)) return 'claimed'
  return Number(hirnum) >= Number(usernum) ? 'reached' : 'ahead'
}

/** Link to the order form of a prize. */
export const prizeOrder = ({ goodsid, plugin, callid }: HelpPrizeOrder) =>
  pageLink('pages/subPages/submitOrder/submitOrder', { goods_id: goodsid, plugin, callid, goods_num: 1 })

/** Link to the prize's order, or to the order form. Prizes without goods have no link. */
export function prizeLink({ id, goods_id, goods_plugin = '', orderid }: HelpPrize): string | undefined {
  if (Number(orderid) > 0) return orderDetailsLink(orderid!, goods_plugin)
  if (!isGiven(goods_id)) return undefined
  const request = { goods_id, plugin: goods_plugin, callid: id, goods_num: 1, specid: 0, buystatus: 0 }
  return pageLink('pages/subPages/submitOrder/submitOrder', request)
}
