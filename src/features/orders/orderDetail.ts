/*
 * Turns the server's record of one order into what the details page displays: status texts,
 * amounts, buttons, link targets and a countdown. The list builders share one pattern: a table of
 * rows, each starting with a condition, is filtered and then mapped, so row order is display
 * order. An action from `detailButtons` can be passed to `detailLink`, which gives a page or
 * undefined. A record in `senddata` marks a courier order and changes the result of all of these
 * except the countdown. Nothing here keeps state or sends requests.
 */
import { hoursText, secondsUntil } from '@/app/countdown'
import { pageLink } from '@/app/links'
import { priceText } from '@/app/money'
import { isGiven, isOn, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { cashierLink } from '@/links/cashier'
import { goodsLink, afterSaleLink, parcelLink, reviewLink } from '@/links'

interface CheckCode {
  checkcode: string
  status?: Flag
  appointstatus?: Flag
  codeno?: string
  linkurl?: string
}
export interface UseStore {
  storename: string
  address: string
  distance?: string
  lat?: string
  lng?: string
  mobile?: string
}

export interface OrderDetail {
  id: Id
  orderno: string
  a?: Id
  status: Id
  /** 1 codes used at a store, 2 shipping, 3 card codes, 4 same-city delivery. */
  usestatus?: Id
  /**
   * Usually compared as a number, with 8 for points goods, but it can also be the word "activity",
   * which `detailLink` checks as a string.
   */
  pluginno?: Id
  goodsid?: Id
  /**
   * Takes precedence over a link built from `goodsid`, except where the order has no goods page.
   */
  goodsurl?: string
  sid?: Id
  createtime?: string
  paytime?: string
  refundtime?: string
  /** When an unpaid order expires, in Unix seconds. */
  sytime?: Id
  tiptext?: string
  /**
   * "0" stands for no after-sale record, so the button for it stays hidden.
   */
  afterid?: Id
  surerefund?: Flag
  isRemind?: Flag
  goodLogo?: string
  goodName?: string
  optionName?: string
  num?: Id
  unitPrice?: string
  roomtype?: Id
  goodsimg?: string
  goodsname?: string
  time?: string
  goodsprice?: Amount
  deposit?: Amount
  expressname?: string
  /**
   * Only null suppresses the text that the parcel is on its way. A missing field still shows it.
   */
  expresssn?: string | null
  /** The recipient or hotel guest. */
  expName?: string
  expTel?: string
  expAddress?: string
  /**
   * Missing and 0 both hide the button that shows the code.
   */
  codeNum?: Id
  estimatetime?: string
  verkeystatus?: Flag
  checkcodes?: List<CheckCode>
  appointstatus?: Flag
  alAppointFlag?: Flag
  appointNum?: Id
  storelist?: List<UseStore>
  qrcode?: string
  barcode?: string
  pftflag?: Flag
  pftinfo?: { UUqrcodeIMG?: string | string[]; UUcode?: string | string[] }
  addresstype?: Id
  address?: string
  activityAddress?: string
  activityLat?: string
  activityLng?: string
  storename?: string
  moinfo?: List<{ id: string; title: string; data: string | string[] }>
  paytype?: string
  blendcredit?: Amount
  blendwx?: Amount
  expressprice?: Amount
  cardprice?: Amount
  com_dis_price?: Amount
  vipdiscount?: Amount
  redpackcount?: Amount
  creditmoney?: Amount
  fullreducemoney?: Amount
  usecredit?: Amount
  firstdiscount?: Amount
  storeredmoney?: Amount
  actualprice?: Amount
  buyremark?: string
  adminremark?: string
  /**
   * Can be an empty list instead of a record, so read it through `sendingOf`.
   */
  senddata?: Record<string, Id> | readonly []
  storesaleinfo?:
    | {
        saleman?: { mid: Id; rewardstatus?: Flag; avatar?: string; name?: string; mobile?: string }
        reward?: { rewardmoney?: List<Id>; rewardself?: Flag }
      }
    | readonly []
}

/** The store's salesman, if tips are enabled. */
export function salesmanOf({ storesaleinfo }: Pick<OrderDetail, 'storesaleinfo'>) {
  // The whole record is returned, not just `saleman`, so that callers also get `reward`.
  const info = recordOf(storesaleinfo)
  return isOn(info?.saleman?.rewardstatus) ? info : undefined
}

/** True for "0.00". False for missing, empty and "0" values. */
const isSet = (value: unknown) => !!value && value !== '0'
/**
 * Missing values become NaN and fail the comparison. Unlike `isSet`, this is also false for
 * "0.00".
 */
const positive = (value: Amount | undefined) => Number(value) > 0

const sendingOf = ({ senddata }: OrderDetail) => recordOf(senddata)

interface StatusLine {
  icon?: string
  text: string
}

/** The status texts at the top of the page. */
export function statusLines(order: OrderDetail): StatusLine[] {
  const status = Number(order.status)
  const isCity = Number(order.usestatus) === 4
  const sending = sendingOf(order)
  // Several rows can apply at once. Status 0 with courier data gives "待付款" and then the courier's
  // `statusName`. For courier orders, that name replaces the texts for statuses 3 and 5, so such
  // an order isn't also called completed or cancelled.
  const lines: [shown: unknown, icon: string, text: unknown][] = [
    [status === 2, 'pj', '待评价'],
    [status === 4 && !isCity, 'sh', '待收货'],
    [status === 5 && !sending, 'qx', '已取消'],
    [status === 8 && !isCity, 'sh', '待发货'],
    [status === 0, 'fk', '待付款'],
    [status === 3 && !sending, 'wc', '已完成'],
    [sending, 'wc', sending?.statusName],
    [status === 7, 'tk', '已退款'],
    [status === 1, 'sy', '待使用'],
    [status === 9, 'qx', '已过期'],
    [status === 10, 'sy', '售后处理中'],
    [status === 8 && isCity, 'sh', '待接单'],
    [status === 4 && isCity, 'sh', '配送中'],
    [status === 4 && !isCity && order.expresssn !== null, '', '您的快件正在路上，请耐心等待~'],
    [status === 8 && !isCity, '', '请耐心等待商家发货'],
    [status === 8 && isCity, '', '请等待商户接单'],
    [status === 4 && isCity, '', '商品正在配送中'],
    [order.tiptext, '', order.tiptext]
  ]
  // Rows with an empty icon keep the empty string instead of getting a path to a picture that has
  // no name.
  return lines.filter(([shown]) => shown).map(([, icon, text]) => ({ icon: icon && `merchant/${icon}.png`, text: String(text) }))
}

interface AmountLine {
  label: string
  value: string
  /**
   * Text to copy, set for the tracking number only.
   */
  copy?: string
}

export function amountLines(order: OrderDetail): AmountLine[] {
  const sending = sendingOf(order)
  const isRoom = isSet(order.roomtype)
  // Points replace the money price only if no money is due for the goods. With `pluginno` 8,
  // `usecredit` "1000" and `goodsprice` "0.00", the first line reads "1000积分". With `goodsprice`
  // "5.00", it shows the money, and the points get a line of their own.
  const inPoints = Number(order.pluginno) === 8 && positive(order.usecredit) && !positive(order.goodsprice)
  // Joins the courier fields that have a value, so a missing district leaves no stray hyphen.
  const parts = (...names: string[]) =>
    names
      .map(name => sending?.[name])
      .filter(Boolean)
      .join('-')
  // All values are computed before the filter runs, even for hidden rows. That is why the courier
  // rows use `sending?.` although they are shown only if `sending` exists. The checks differ on
  // purpose between amounts: `isSet` lets "0.00" through, `positive` doesn't.
  const lines: [shown: unknown, label: string, value: unknown][] = [
    [true, `${sending ? '快递' : '商品'}金额`, inPoints ? `${order.usecredit}积分` : priceText(order.goodsprice)],
    [!isRoom && !sending, '运费', priceText(order.expressprice)],
    [isRoom, '押金', priceText(order.deposit)],
    [isSet(order.cardprice), '开通会员', priceText(order.cardprice)],
    [isSet(order.com_dis_price), '团长优惠', `-${priceText(order.com_dis_price)}`],
    [Number(order.vipdiscount ?? 0) !== 0, '会员优惠', `-${priceText(order.vipdiscount)}`],
    [isSet(order.redpackcount), '红包抵扣', `-${priceText(order.redpackcount)}`],
    [positive(order.creditmoney), '积分抵扣', `-${priceText(order.creditmoney)}`],
    [positive(order.fullreducemoney), '满减优惠', `-${priceText(order.fullreducemoney)}`],
    [positive(order.usecredit) && !inPoints, '花费积分', order.usecredit],
    [positive(order.firstdiscount), '首单减免', `-${priceText(order.firstdiscount)}`],
    [positive(order.storeredmoney), '商户红包抵扣', `-${priceText(order.storeredmoney)}`],
    [sending, '快递公司', parts('deliveryType', 'deliveryBusiness')],
    [sending, '快递单号', sending?.deliveryId],
    [sending, '物品类型', sending?.goods],
    [sending, '寄件人名字', sending?.senderName],
    [sending, '寄件人电话', sending?.senderMobile],
    [sending, '寄件人地址', `${parts('senderProvince', 'senderCity', 'senderDistrict')} ${sending?.senderAddress}`],
    [sending, '收件人名字', sending?.receiveName],
    [sending, '收件人电话', sending?.receiveMobile],
    [sending, '收件人地址', `${parts('receiveProvince', 'receiveCity', 'receiveDistrict')} ${sending?.receiveAddress}`]
  ]
  // The row to copy is found by its label, so renaming "快递单号" in the table means renaming it here
  // too. Missing values become empty strings, not "undefined".
  return lines
    .filter(([shown]) => shown)
    .map(([, label, value]) => ({ label, value: String(value ?? ''), ...(label === '快递单号' && { copy: String(value ?? '') }) }))
}

/**
 * `finish`, `receive`, `remind`, `cancel` and `showCode` have no page in `detailLink`, so the
 * caller must carry them out itself.
 */
export type DetailAction =
  | 'review'
  | 'finish'
  | 'afterSale'
  | 'logistics'
  | 'receive'
  | 'remind'
  | 'cancel'
  | 'pay'
  | 'appointments'
  | 'appoint'
  | 'showCode'
  | 'afterSaleRecord'
interface DetailButton {
  action: DetailAction
  text: string
  strong?: boolean
}

/** The buttons at the bottom of the page. */
export function detailButtons(order: OrderDetail): DetailButton[] {
  const status = Number(order.status)
  const usestatus = Number(order.usestatus)
  const refundable = isOn(order.surerefund)
  // The check for undefined is needed because Number(undefined) is NaN, which differs from 0 and
  // would count as unused codes.
  const unusedCodes = order.codeNum !== undefined && Number(order.codeNum) !== 0
  // Status 4 splits by `usestatus`: 4 offers only "完成", any other value offers logistics and
  // receipt. With status 1, `usestatus` 3 hides all the buttons for appointments, refunds and
  // codes. A courier order whose `cancle` is on can be cancelled in any status, so status 5 with
  // that flag still offers "取消订单".
  const all: [shown: unknown, action: DetailAction, text: string, strong?: boolean][] = [
    [status === 2, 'review', '去评价', true],
    [status === 4 && usestatus === 4, 'finish', '完成', true],
    [status === 4 && usestatus !== 4 && refundable, 'afterSale', '申请售后'],
    [status === 4 && usestatus !== 4, 'logistics', '查看物流'],
    [status === 4 && usestatus !== 4, 'receive', '确认收货', true],
    [status === 8 && refundable, 'afterSale', '申请售后'],
    [status === 8 && !isOn(order.isRemind) && usestatus !== 4, 'remind', '提醒发货'],
    [status === 0 || isOn(sendingOf(order)?.cancle), 'cancel', '取消订单'],
    [status === 0, 'pay', '去支付', true],
    [status === 1 && usestatus !== 3 && isGiven(order.alAppointFlag), 'appointments', '预约详情'],
    [status === 1 && usestatus !== 3 && Number(order.appointNum) > 0, 'appoint', '预约'],
    [status === 1 && usestatus !== 3 && refundable, 'afterSale', '申请售后'],
    [
      status === 1 && usestatus !== 3 && unusedCodes && !isOn(order.pftflag),
      'showCode',
      isSet(order.roomtype) ? '出示入住码' : '扫码核销',
      true
    ],
    [status === 10 && isSet(order.afterid), 'afterSaleRecord', '查看售后']
  ]
  return all.filter(([shown]) => shown).map(([, action, text, strong]) => ({ action, text, strong }))
}

/** The page that an action opens. `orderid` and `plugin` come from the current page's query. */
export function detailLink(
  action: DetailAction | 'goods' | 'hotel' | 'writeOff',
  order: OrderDetail,
  { orderid = '', plugin = '' }: { orderid?: string; plugin?: string }
): string | undefined {
  const { goodsid, pluginno } = order
  switch (action) {
    case 'pay':
      // The details page knows courier orders as "sendorder", while the cashier link takes
      // "sending". Other plugins pass unchanged.
      return cashierLink(orderid, { plugin: plugin === 'sendorder' ? 'sending' : plugin })
    case 'logistics':
      return parcelLink(order.id, order.a)
    case 'appointments':
      return pageLink('pages/subPages2/booked/bookedInformation/bookedInformation', { id: goodsid, type: pluginno, orderid })
    case 'appoint':
      return pageLink('pages/subPages2/booked/bookedTime/bookedTime', {
        id: goodsid,
        type: pluginno,
        orderid,
        num: order.appointNum,
        until: order.estimatetime
      })
    case 'afterSale':
      return afterSaleLink(orderid, plugin)
    case 'afterSaleRecord':
      // The extra `afterid` is what sets this link apart from the one that starts a request.
      return afterSaleLink(orderid, plugin, order.afterid)
    case 'review':
      return reviewLink({ goods_id: goodsid, order_id: order.id, plugin: pluginno, a: order.a })
    case 'writeOff':
      return pageLink('pages/mainPages/orderWrite/orderWrite', { id: orderid, plugin })
    case 'hotel':
      return pageLink('pagesA/hotelhomepage/Hoteldetails/Hoteldetails', { hotelid: order.sid })
    case 'goods':
      // This check comes before `goodsurl`, so recruitment and courier orders get no goods link
      // even if the server sends one.
      if (plugin === 'recruit' || sendingOf(order)) return undefined
      if (order.goodsurl) return order.goodsurl
      return pluginno === 'activity'
        ? pageLink('pages/subPages2/coursegoods/coursegoods', { id: goodsid, type: 'activity' })
        : goodsLink(goodsid, pluginno)
    // Reached by actions that are carried out without opening a page.
    default:
      return undefined
  }
}

/** Time until an unpaid order expires, such as "00:14:59". Undefined once it has expired. */
export function timeLeft(sytime: Id | undefined, now: number): string | undefined {
  const left = secondsUntil(sytime, now)
  // 0 is falsy, so the countdown ends at 0 seconds.
  return left ? hoursText(left) : undefined
}
