import { qrSvg } from '../qr'
import type { Member } from '../world/people'
import { seededStore } from './stores'

const shop = (sid: string) => ({ sid, storename: seededStore(sid).storename, shop_logo: seededStore(sid).logo })

/** Free services that stores give to holders of the city card. */
export const giftPackages = [
  {
    id: '1',
    ...shop('4'),
    name: '免费洗剪吹一次',
    newlimit: '每月 1 次，需提前预约',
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
    name: '每周一杯现磨咖啡',
    newlimit: '每周 1 次',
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
    surplus: 1,
    price: '128.00',
    use_where: 0,
    is_link: 1,
    url: '',
    payonline: 0,
    describe: ''
  }
]

/** Discounts that stores give to holders of the city card. */
export const discountCards = [
  {
    id: '1',
    ...shop('1'),
    name: '阿婆家常菜',
    discount: '8.0',
    activediscount: '7.5',
    limit: '每周三全场 7.5 折，酒水除外',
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
    activediscount: '8.0',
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
    discount: '9.0',
    activediscount: '8.5',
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
    discount: '7.0',
    activediscount: '6.0',
    limit: '工作日 18 点前入场',
    type: 6,
    is_link: '0',
    payonline: '0',
    url: 'pages/subPages/goods/index?type=5&id=502'
  }
].map(card => ({ ...card, logo: card.shop_logo }))

/** The voucher that a member shows at the store; its code opens the page on which a clerk writes it off. */
export function giftVoucher(gift: (typeof giftPackages)[number], { mid }: Member) {
  const store = seededStore(gift.sid)
  return (
    store && {
      is_link: 1,
      url: '',
      shop_logo: store.logo,
      storename: store.storename,
      limit: gift.newlimit,
      discount: '',
      qrcode: gift.surplus > 0 ? qrSvg(`#/pages/subPages2/newBuyOrder/buyOrder?type=3&pack_id=${gift.id}&mid=${mid}`) : '',
      tipstatus: 1,
      tips: gift.surplus > 0 ? '请向店员出示二维码' : '本期次数已用完，下期自动恢复',
      address: store.address,
      lat: String(store.at.lat),
      lng: String(store.at.lng),
      describe: gift.describe
    }
  )
}
