import { pageLink, urlEncode } from '@/app/links'
import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { saleKindNamed } from '@/features/goods/saleKinds'
import { activityLink, goodsLink, takeoutLink } from '@/links'
import { parseQuery } from '@/platform/pages'

/** Goods or a store where shopping earns codes. */
export interface LotteryItem {
  id: Id
  /** What it is; "store" for a store. */
  plugin?: string
  storelogo?: string
  storename?: string
  distance?: string
  thumb?: string
  name?: string
  price?: Amount
  /** Of a store: paying a bill there, or buying from its mall, earns codes. */
  pay_drawid?: Flag
  city_drawid?: Flag
}

type Level = 'one' | 'two' | 'thr'
/** How many codes win a prize, and which. Unconfirmed: the fields that name the prize. */
type LevelFields = { [L in Level as `${L}codenum`]?: Id } & { [L in Level as `${L}codes`]?: List<Id> } & {
  [L in Level as `${L}name` | `${L}thumb`]?: string
}

export interface LotteryRecord extends LevelFields {
  recordid: Id
  buygoodslist?: List<LotteryItem>
  /** Above 0: the member holds a winning code. */
  mycodeid?: Id
  luckylist?: List<{ avatar?: string; nickname?: string; name?: string }>
  /** 1: `supnum` is a count, else it is the seconds that are left. */
  supstatus?: Flag
  supnum?: Id
  nomobile?: Flag
  /** Unconfirmed: the names from here on. */
  title?: string
  thumb?: string
  rule?: string | null
  /** How many codes the member has in this round. */
  codenum?: Id
  /** The ad unit whose video earns a code. */
  adunit?: string
  /** What the member's winning code has won. */
  mycode?: LotteryCode
}

/** A code of the member, and what it has won. */
export interface LotteryCode {
  code: Id
  /** The lottery. */
  title?: string
  /** What earned it. */
  plugin?: string
  remark?: string
  createtime?: string
  /** Of a winning code: its record, and whether the prize is still to be claimed. */
  id?: Id
  name?: string
  thumb?: string
  waits?: Flag
}

/** An earlier round. */
export interface PastRound {
  recordid: Id
  title: string
  drawtime: string
  codes?: List<Id>
}

/** The order that claims a prize; nothing is left to order where it was handed over. */
export type LotteryClaim = { goodsid: Id; plugin: Id } | readonly [] | null

const tags: Record<string, string> = {
  rush: '抢购',
  groupon: '团购',
  fightgroup: '拼团',
  coupon: '卡券',
  bargain: '砍价',
  activity: '活动',
  payonline: '买单',
  citydelivery: '配送',
  drawvideo: '视频',
  drawshare: '分享',
  store: '商户',
  nkfightgroup: '拼团'
}
export const lotteryTag = (plugin: string | undefined) => tags[plugin ?? '']

export const isStore = ({ plugin }: LotteryItem) => plugin === 'store'

/** Where an item can be bought; nowhere for codes that are earned otherwise. */
export function itemLink({ plugin, id }: LotteryItem): string | undefined {
  if (plugin === 'activity') return activityLink(id)
  if (plugin === 'citydelivery') return takeoutLink(id)
  const kind = saleKindNamed(plugin === 'fightgroup' ? 'nkfightgroup' : plugin)
  return kind && goodsLink(id, kind.sale)
}

/** The prizes that there are; the first is always named. */
export const prizesOf = (record: LotteryRecord) =>
  (
    [
      ['one', '一等奖'],
      ['two', '二等奖'],
      ['thr', '三等奖']
    ] as const
  )
    .map(([value, text]) => ({
      value,
      text,
      num: Number(record[`${value}codenum`]) || 0,
      codes: listOf(record[`${value}codes`]),
      name: record[`${value}name`],
      thumb: record[`${value}thumb`]
    }))
    .filter(({ value, num }) => value === 'one' || num > 0)

export const holdsPrize = ({ mycodeid }: LotteryRecord) => Number(mycodeid) > 0

export const LOTTERY = 'pages/subPages2/lottery/lotteryIndex/lotteryIndex'

/** The link of a share card, which leads friends to this round. */
export function sharedLink(link: string | undefined, id: Id, recordid: Id): string {
  const [route, query = ''] = (link || LOTTERY).split('?')
  return `${route}?${urlEncode({ ...parseQuery(query), recordid, id })}`
}

export const prizeOrderLink = (luckydrawid: Id, { goodsid, plugin }: { goodsid: Id; plugin: Id }) =>
  pageLink('pages/subPages/submitOrder/submitOrder', { goods_id: goodsid, plugin, luckydrawid, goods_num: 1 })
