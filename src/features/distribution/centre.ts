/*
 * Turns the distributor's record into the entries of the distributor centre, and finds the
 * province sign for a driver's number plate. The functions for counters, team, promotions and
 * tools build `Way` lists in display order, where a condition that isn't met leaves `false` in the
 * list and `shown` removes it. Texts that a platform can rename come from `platformTerms`, whose
 * result is passed in. Everything here is computed from the arguments, without requests or shared
 * state.
 */
import type { AgencyArea, District, RegionTree, TextSubstitution } from '@/app/records'
import { isGiven, isOn, type Id } from '@/app/wire'
import type { Route } from '@/routes'
import type { DealerInfo, Takings } from './actions'
import type { Figure } from './FigureRow.vue'
import { yuanText } from './sums'

/** What a tap opens: a page, a link from the server, or a popup of this page. */
type Opens = { route: Route; query?: Record<string, string> } | { url?: string } | 'storeCode' | 'driverForm' | 'driverCode'

/**
 * An entry that can be tapped, with the text to show and what it opens. The counters fill `count`,
 * the promotions `note` and `icon`, and the tools only `icon`.
 */
export interface Way {
  text: string
  opens: Opens
  /** A small text below `text`. */
  note?: string
  /**
   * The promotions give a file name with its extension here, the tools a bare name such as "rank".
   * The two forms aren't interchangeable.
   */
  icon?: string
  count?: Id
}

/** The platform's own terms, or the defaults. */
export const platformTerms = ({ fxstext, yjtext, xxtext, myposter, halfcardtext }: TextSubstitution) => ({
  dealer: fxstext || '分销商',
  commission: yjtext || '佣金',
  customers: xxtext || '客户',
  poster: myposter || '我的海报',
  card: halfcardtext || '会员卡'
})
type PlatformTerms = ReturnType<typeof platformTerms>

/**
 * True only for a value that was really sent as zero, such as 0 or "0". A missing field is not
 * zero, so an entry tested with `!isZero` stays visible if the server leaves its flag out.
 */
const isZero = (flag: unknown) => flag !== undefined && flag !== null && Number(flag) === 0
/**
 * Removes exactly `false` and nothing else. Conditions in these lists must therefore be real
 * booleans: an undefined or empty string would stay in the list as an entry.
 */
const shown = (ways: (Way | false)[]) => ways.filter(way => way !== false)

/** The counters of the distributor's customers, stores and orders, with their pages. */
export function customerCounts(info: DealerInfo, { customers }: PlatformTerms): Way[] {
  // Stores need both the switch and a count above 0. A missing `shop_total` becomes NaN, which
  // isn't above 0, so it hides them too.
  return shown([
    { text: `我的${customers}`, count: info.team_total, opens: { route: 'pages/subPages/dealer/client/client' } },
    isOn(info.shop_switch) &&
      Number(info.shop_total) > 0 && {
        text: '我的商户',
        count: info.shop_total,
        opens: { route: 'pages/subPages/dealer/myStore/myStore' }
      },
    isOn(info.cardflag) && {
      text: '我的红包',
      count: info.storerednum,
      opens: { route: 'pagesA/merchantmemberredenvelopelist/merchantmemberredenvelopelist' }
    },
    { text: '推广订单', count: info.order_total, opens: { route: 'pages/subPages/dealer/gener/gener' } }
  ])
}

export function teamCounts(info: DealerInfo): Way[] {
  // The team flag decides first: a shareholder without a team gets no entries at all, not even the
  // shareholder orders.
  if (!isOn(info.groupflag)) return []
  // Team and shareholder orders share this page and differ only in `type`, 1 or 2. The
  // distributor's own orders in `customerCounts` open it without a type.
  const orders = 'pages/subPages/dealer/gener/gener'
  return shown([
    { text: '我的团员', count: info.group_team_total, opens: { route: 'pages/subPages/dealer/client/client', query: { member: '1' } } },
    { text: '团队订单', count: info.group_order_total, opens: { route: orders, query: { type: '1' } } },
    isOn(info.shareholder) && { text: '股东订单', count: info.share_order_total, opens: { route: orders, query: { type: '2' } } }
  ])
}

/** Ways to promote. None if the distributor's membership has expired. */
export function promotions(info: DealerInfo, { poster }: PlatformTerms): Way[] {
  // This reacts to any given value, whereas `needsRenewal` wants exactly 1. With a value of 2, the
  // promotions disappear but nobody is asked to renew.
  if (isGiven(info.overtimeflag)) return []
  return shown([
    !isGiven(info.hidegoods) && {
      text: '推广商品',
      note: '推广商品赚赏金',
      icon: 'setshop.png',
      opens: { route: 'pages/subPages/dealer/setshop/setshop' }
    },
    !!info.invitation_posters_link && {
      text: poster,
      note: '分享海报邀请好友',
      icon: 'poster2.png',
      opens: { url: info.invitation_posters_link }
    },
    isOn(info.salemerchant) && { text: '邀请开店', note: '邀请开店赚赏金', icon: 'promote.png', opens: 'storeCode' },
    isOn(info.applytaxi) && { text: '成为司机', note: '点击成为司机', icon: 'myCar.png', opens: 'driverForm' }
  ])
}

/**
 * Ranking and levels are shown unless their flag is zero, while the payment code has to be
 * switched on. An empty record thus gives every tool except the code.
 */
export function tools(info: DealerInfo, { dealer }: PlatformTerms): Way[] {
  return shown([
    { text: '收益明细', icon: 'total', opens: { route: 'pages/subPages/dealer/earnings/earnings' } },
    !isZero(info.rankshow) && { text: '排行榜', icon: 'rank', opens: { route: 'pages/subPages/dealer/rank/rank' } },
    { text: '帮助说明', icon: 'help', opens: { route: 'pages/subPages/dealer/richtext/setrich' } },
    !isZero(info.show_lv) && { text: `${dealer}等级`, icon: 'dealer', opens: { route: 'pages/subPages/dealer/level/level' } },
    isOn(info.taxiqr) && { text: '收款二维码', icon: 'erweima', opens: 'driverCode' }
  ])
}

/** The member's income as a driver. */
export function driverIncome({ taxipay }: DealerInfo): Figure[] {
  // The server can send an empty list, an empty string or null instead of the fares, and then
  // there are no figures to show.
  if (!taxipay || Array.isArray(taxipay)) return []
  const { today_num, today_money, month_num, month_money, all_num, all_money } = taxipay as Takings
  const figure = (when: string, num: Takings['all_num'], money: Takings['all_money']) => ({
    text: `${when}收款(${num || 0}笔)`,
    value: yuanText(money)
  })
  // A missing number is shown as 0, so a driver without fares today still gets 今日收款(0笔).
  return [figure('今日', today_num, today_money), figure('本月', month_num, month_money), figure('累计', all_num, all_money)]
}

/** Whether the member card that distributors need has expired. */
export const needsRenewal = ({ overtimeflag }: DealerInfo, halfcardflag: unknown) => isZero(halfcardflag) && Number(overtimeflag) === 1

/**
 * `plateSign` takes the first of these signs that occurs in the name of the province, so the order
 * matters: 辽宁省 contains both 辽 and 宁, and 辽 must come first.
 */
export const provinces = [...'京沪津渝黑吉辽蒙冀新甘青陕宁豫鲁晋皖鄂湘苏川黔滇桂藏浙赣粤闽台琼港澳']
export const plateLetters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']

/** Provinces whose sign on number plates isn't part of their name. */
const signs = '上海沪 重庆渝 河北冀 河南豫 山东鲁 山西晋 安徽皖 湖北鄂 湖南湘 贵州黔 云南滇 广西桂 江西赣 广东粤 福建闽 海南琼'.split(' ')

/** The province sign on number plates of the current city. */
export function plateSign(regions: RegionTree, { areaid, areaname }: AgencyArea) {
  // Ids are compared as strings because they can be numbers on one side and strings on the other.
  // An equal name is enough if the ids differ.
  const isHere = ({ id, name }: District) => String(id) === String(areaid) || name === areaname
  // The current area may be a city or one of its districts, so both levels are searched. If no
  // province has it, the name is empty and the sign falls back to 京.
  const province = regions.find(({ area = [] }) => area.some(city => isHere(city) || city.dist?.some(isHere)))?.name ?? ''
  // An exception is two characters of the name followed by the sign, so 山西省 matches 山西晋 and gives
  // 晋. 陕西省 has no exception, and its sign 陕 is found in the name.
  return signs.find(sign => province.startsWith(sign.slice(0, 2)))?.at(-1) ?? provinces.find(sign => province.includes(sign)) ?? '京'
}
