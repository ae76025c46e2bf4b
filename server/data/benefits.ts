/*
 * Holds what stores give to holders of the city card and turns it into lists and vouchers. The
 * tables take the name and logo of a store from the seeded stores when the module loads. giftsLeft
 * lowers a gift's surplus by the member's orders for it that belong to a store, and giftVoucher
 * needs a gift from that result, because the surplus decides whether a code is issued. Discounts
 * go through discountVoucher, without a count.
 */
import { qrSvg } from '../qr'
import type { World } from '../world'
import type { CardDiscount } from '../world/bills'
import { storeOfOrder } from '../world/orders'
import type { Member } from '../world/people'
import { seededStore } from './stores'

/**
 * Spread into an entry, this gives the store's fields under the names that the lists use, so names
 * and logos need no second copy here.
 */
const shop = (sid: string) => ({ sid, storename: seededStore(sid).storename, shop_logo: seededStore(sid).logo })

/** Free services that stores give to holders of the city card. */
const giftPackages = [
  {
    id: '1',
    ...shop('4'),
    name: '免费洗剪吹一次',
    newlimit: '每月 1 次，需提前预约',
    datestatus: 3,
    usetimes: 1,
    surplus: 1,
    price: '58.00',
    use_where: 1,
    is_link: 1,
    url: '',
    payonline: 0,
    describe: '<p>到店出示二维码即可使用，周末请提前一天预约。</p><p>仅限本人使用，不可转赠。</p>'
  },
  {
    id: '2',
    ...shop('2'),
    name: '每周两杯现磨咖啡',
    newlimit: '每周 2 次',
    datestatus: 2,
    usetimes: 2,
    surplus: 2,
    price: '22.00',
    use_where: 1,
    is_link: 1,
    url: '',
    payonline: 0,
    describe: '<p>中杯美式或拿铁任选，加浓、换燕麦奶需补差价。</p>'
  },
  {
    id: '3',
    ...shop('6'),
    name: '亲子乐园工作日两小时畅玩券（含一位家长，节假日不可用）',
    newlimit: '仅限周一至周五',
    datestatus: 4,
    usetimes: 2,
    surplus: 0,
    price: '68.00',
    use_where: 1,
    is_link: 1,
    url: '',
    payonline: 0,
    describe: '<p>孩子身高 80 至 140 厘米可入场，请自备防滑袜。</p>'
  },
  {
    id: '4',
    ...shop('16'),
    name: '全车安全检测',
    newlimit: '金卡会员专享',
    datestatus: 4,
    usetimes: 1,
    surplus: 1,
    price: '128.00',
    use_where: 0,
    is_link: 1,
    url: '',
    payonline: 0,
    describe: ''
  }
]

/** Gifts of the member card, with the number of uses that the member has left. */
export const giftsLeft = ({ orders }: World, member: Member | undefined) =>
  giftPackages.map(gift => ({
    ...gift,
    surplus: gift.surplus - orders.filter(order => order.gift === gift.id && order.buyer === member && storeOfOrder(order)).length
  }))

/**
 * sid, discount and the optional days come from CardDiscount. limit is wording for the reader,
 * whereas days lists the weekdays as data, so the two must be kept in step by hand.
 */
interface StoreBenefit extends CardDiscount {
  id: string
  storename: string
  shop_logo: string
  name: string
  limit: string
  type: number
  is_link: string
  payonline: string
  url: string
}

/** Discounts that stores give to holders of the city card. */
const discounts: StoreBenefit[] = [
  {
    id: '1',
    ...shop('1'),
    name: '阿婆家常菜',
    discount: '8',
    limit: '全场通用，酒水、茶位费除外',
    type: 6,
    is_link: '1',
    payonline: '1',
    url: ''
  },
  {
    id: '2',
    ...shop('8'),
    name: '暖阳花店',
    discount: '8.8',
    limit: '花束、绿植通用，节日花礼不参加',
    type: 6,
    is_link: '1',
    payonline: '0',
    url: ''
  },
  {
    id: '3',
    ...shop('13'),
    name: seededStore('13').storename,
    discount: '9',
    limit: '堂食通用',
    type: 6,
    is_link: '1',
    payonline: '1',
    url: ''
  },
  {
    id: '4',
    ...shop('12'),
    name: '星空影咖',
    discount: '7',
    limit: '工作日 18 点前入场',
    days: [1, 2, 3, 4, 5],
    type: 6,
    is_link: '0',
    payonline: '0',
    url: 'pages/subPages/goods/index?type=5&id=502'
  }
]

/** Other benefits that stores give to holders of the city card. */
const privileges: StoreBenefit[] = [
  ['11', '3', '生日当天送水果拼盘一份，请提前一天告诉店员'],
  ['12', '5', '免茶位费，春茶上市优先品尝'],
  ['13', '10', '每年一次免费基础体检'],
  ['14', '11', '饮品免费升大杯']
].map(([id, sid, limit]) => {
  // A row holds id, store and wording: the first becomes benefit 11 of store 3. These ids start at
  // 11 and so do not meet the discounts' 1 to 4.
  const { storename, shop_logo } = shop(sid!)
  return {
    id: id!,
    sid: sid!,
    storename,
    shop_logo,
    name: storename,
    discount: '',
    limit: limit!,
    type: 6,
    is_link: '1',
    payonline: '0',
    url: ''
  }
})

/**
 * Repeats the logo and the discount under second names and keeps the originals, so a card still
 * fits discountVoucher.
 */
const asCard = (one: StoreBenefit) => ({ ...one, logo: one.shop_logo, activediscount: one.discount })
export const discountCards = discounts.map(asCard)
export const privilegeCards = privileges.map(asCard)

interface Benefit {
  sid: string
  limit: string
  discount?: string
  /**
   * Uses remaining, 1 when left out. At 0 or below the voucher gets an empty qrcode and a
   * different tip.
   */
  left?: number
  describe?: string
  /** Identifies the benefit on the page where a clerk redeems the voucher. */
  link: string
}

/** The voucher that a member shows at the store. Its code opens the page where a clerk redeems it. */
function voucher({ sid, limit, discount = '', left = 1, describe = '', link }: Benefit, { mid }: Member) {
  const store = seededStore(sid)
  return {
    is_link: 1,
    url: '',
    shop_logo: store.logo,
    storename: store.storename,
    limit,
    discount,
    qrcode: left > 0 ? qrSvg(`#/pages/subPages2/newBuyOrder/buyOrder?${link}&mid=${mid}`) : '',
    tipstatus: 1,
    tips: left > 0 ? '请向店员出示二维码' : '本期次数已用完，下期自动恢复',
    address: store.address,
    lat: String(store.at.lat),
    lng: String(store.at.lng),
    describe
  }
}

/**
 * Gift 1 for member 12 encodes type=3&pack_id=1&mid=12 as the query of the page; voucher appends
 * the mid. Gift 3 starts with a surplus of 0 and therefore gets no code.
 */
export const giftVoucher = ({ id, sid, newlimit: limit, surplus: left, describe }: (typeof giftPackages)[number], member: Member) =>
  voucher({ sid, limit, left, describe, link: `type=3&pack_id=${id}` }, member)

/**
 * Identifies the discount by its store, not by its own id, so two discounts of one store would get
 * the same code. Store 8 and member 12 give type=2&sid=8&mid=12.
 */
export const discountVoucher = ({ sid, limit, discount }: StoreBenefit, member: Member) =>
  voucher({ sid, limit, discount, link: `type=2&sid=${sid}` }, member)
