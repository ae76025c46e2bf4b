import { pageLink, urlEncode } from '@/app/links'
import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { saleKindOfPlugin } from '@/features/goods/saleKinds'
import { activityLink, goodsLink, takeoutLink } from '@/links'
import { parseQuery } from '@/platform/pages'

/** Goods or a store that earn codes. */
export interface LotteryItem {
  id: Id
  /** The plugin of the goods, or "store". */
  plugin?: string
  storelogo?: string
  storename?: string
  distance?: string
  thumb?: string
  name?: string
  price?: Amount
  /** For stores. `pay_drawid` 1: paying a bill earns codes, `city_drawid` 1: ordering a delivery earns codes. */
  pay_drawid?: Flag
  city_drawid?: Flag
}

type Level = 'one' | 'two' | 'thr'
/** Number of winning codes and the codes for each prize. The `name` and `thumb` fields are unconfirmed. */
type LevelFields = { [L in Level as `${L}codenum`]?: Id } & { [L in Level as `${L}codes`]?: List<Id> } & {
  [L in Level as `${L}name` | `${L}thumb`]?: string
}

export interface LotteryRecord extends LevelFields {
  recordid: Id
  buygoodslist?: List<LotteryItem>
  /** Above 0: the member holds a winning code. */
  mycodeid?: Id
  luckylist?: List<{ avatar?: string; nickname?: string; name?: string }>
  /** 1: `supnum` is the number of codes still missing, else the seconds until the draw. */
  supstatus?: Flag
  supnum?: Id
  nomobile?: Flag
  /** The field names from here on are unconfirmed. */
  title?: string
  thumb?: string
  rule?: string | null
  /** Number of the member's codes in this round. */
  codenum?: Id
  /** Id of the ad unit whose video earns a code. */
  adunit?: string
  /** The member's winning code. */
  mycode?: LotteryCode
}

/** A code of the member, with the prize if the code has won. */
export interface LotteryCode {
  code: Id
  /** Title of the lottery. */
  title?: string
  /** The plugin or action that earned the code. */
  plugin?: string
  remark?: string
  createtime?: string
  /** Only for winning codes. `id`: the id of the win, `waits` 1: the prize is not claimed yet. */
  id?: Id
  name?: string
  thumb?: string
  waits?: Flag
}

export interface PastRound {
  recordid: Id
  title: string
  drawtime: string
  codes?: List<Id>
}

/** The goods to order as a prize. Empty if the prize was credited at once. */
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

/** Link to the page where the item can be bought. Sharing and videos have none. */
export function itemLink({ plugin, id }: LotteryItem): string | undefined {
  if (plugin === 'activity') return activityLink(id)
  if (plugin === 'citydelivery') return takeoutLink(id)
  const kind = saleKindOfPlugin(plugin === 'fightgroup' ? 'nkfightgroup' : plugin)
  return kind && goodsLink(id, kind.sale)
}

/** The prizes of the lottery. The first prize is always listed. */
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

/** The share link, with the ids of this lottery and round. */
export function lotteryShareLink(link: string | undefined, id: Id, recordid: Id): string {
  const [route, query = ''] = (link || LOTTERY).split('?')
  return `${route}?${urlEncode({ ...parseQuery(query), recordid, id })}`
}

export const prizeOrderLink = (luckydrawid: Id, { goodsid, plugin }: { goodsid: Id; plugin: Id }) =>
  pageLink('pages/subPages/submitOrder/submitOrder', { goods_id: goodsid, plugin, luckydrawid, goods_num: 1 })
