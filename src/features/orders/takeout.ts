/*
 * Prepares one store's part of a same-city order for display: facts, costs, rider, buttons and
 * links. `partsOf` gets the parts out of an order, and the other functions each take one part, or
 * the rider that `riderOf` found. Facts, costs and rider times all come back as pairs of label and
 * text, with unknown entries removed. Payment is the exception to working by part: its link uses
 * the order id from the page's query.
 */
import { pageLink } from '@/app/links'
import { priceText } from '@/app/money'
import { isGiven, listOf, type Amount, type Id, type List } from '@/app/wire'
import { cashierLink } from '@/links/cashier'
import { afterSaleLink, reviewLink } from '@/links'
import type { OrderDetail } from './orderDetail'

interface Rider {
  accept_time?: string
  get_time?: string
  goto_time?: string
  complete_time?: string
  pick_img?: string
  end_img?: string
  real_name?: string
  mobile?: string
}

/** One store's part of a same-city order. Amounts are strings. "0.00" means none. */
export interface StorePart {
  /**
   * Identifies this part in after-sale and review links, while `orderid` is passed on as the
   * `orderno` of the refund details.
   */
  id: Id
  orderid: Id
  afterid?: Id
  status: Id
  statustext?: string | null
  storename: string
  storelist?: List<{ storename: string; mobile?: string; address?: string }>
  goodlist?: List<{ thumb?: string; name: string; num: Id; specname?: string; price: string }>
  orderno: string
  cityowncode?: string
  createtime: string
  tablename?: string
  eatname?: Id
  /**
   * Besides being a cost, it decides whether a rider is shown: at 0, `riderOf` returns none.
   */
  allexpressprcie?: Amount
  packingmoney?: Amount
  bzftext?: string
  allgoodsmoney?: Amount
  allfulldiscount?: Amount
  allvipdiscount?: Amount
  cerditmoney?: Amount
  mealfee?: Amount
  firstdiscount?: Amount
  storeredmoney?: Amount
  num?: Id
  allmoney: Amount
  buyremark?: string
  /** An empty list if there is no rider. */
  order_rider?: Rider | readonly [] | null
  tiptext?: string
  storesaleinfo?: OrderDetail['storesaleinfo']
  /** Base64-encoded picture. */
  barcode?: string
  /** The code that the store scans at pickup. */
  qrcode?: string
  fishimg?: string
}

export interface TakeoutOrder {
  storelist?: List<StorePart>
}

type Line = [label: string, value: string]

/** The known facts about pickup, order time, table and guests. */
export function factLines({ cityowncode, createtime, tablename, eatname }: StorePart): Line[] {
  // A failed condition leaves false or an empty value, which the filter below removes. `eatname`
  // "3" gives "3人", "0" gives nothing.
  const lines: [label: string, value: unknown][] = [
    ['自提码', isGiven(cityowncode) && cityowncode],
    ['下单时间', createtime],
    ['座位号', tablename],
    ['用餐人数', Number(eatname) > 0 && `${eatname}人`]
  ]
  return lines.filter((line): line is Line => !!line[1])
}

/**
 * `credittext` is the name used for points in the label of their deduction.
 */
export function costLines(part: StorePart, credittext = '积分'): Line[] {
  // `isOff` marks deductions, which get a minus sign: an `allfulldiscount` of "2.00" becomes
  // "-¥2.00".
  const lines: [label: string, amount: Amount, isOff?: boolean][] = [
    ['运费', part.allexpressprcie],
    [part.bzftext || '包装费', part.packingmoney],
    ['商品金额', part.allgoodsmoney ?? '0'],
    ['满减优惠', part.allfulldiscount, true],
    ['会员优惠', part.allvipdiscount, true],
    [`${credittext}抵扣`, part.cerditmoney, true],
    ['餐位费', part.mealfee],
    ['首单减免', part.firstdiscount, true],
    ['商户红包抵扣', part.storeredmoney, true]
  ]
  // The goods amount stays even at 0, and it is recognised by its label, so the text here must
  // match the table. Missing amounts become NaN and are dropped.
  return lines
    .filter(([label, amount]) => label === '商品金额' || Number(amount) > 0)
    .map(([label, amount, isOff]) => [label, `${isOff ? '-' : ''}${priceText(amount)}`])
}

/** The rider. Undefined if the order is not delivered. */
export function riderOf({ order_rider, allexpressprcie }: StorePart): Rider | undefined {
  // An empty list is truthy, so it needs its own check. A missing fee becomes NaN, which isn't 0,
  // so the rider is still shown. The cast is needed because `Array.isArray` doesn't rule out
  // readonly arrays in the type.
  return order_rider && !Array.isArray(order_rider) && Number(allexpressprcie) !== 0 ? (order_rider as Rider) : undefined
}

/**
 * Steps without a time are left out, so the list grows as the delivery proceeds.
 */
export const riderTimes = ({ accept_time, get_time, goto_time, complete_time }: Rider): Line[] =>
  (
    [
      ['接单时间', accept_time],
      ['取货时间', get_time],
      ['送达时间', goto_time],
      ['完成时间', complete_time]
    ] as const
  ).filter((line): line is [(typeof line)[0], string] => !!line[1])

export type TakeoutAction = 'cancel' | 'pay' | 'afterSale' | 'collect' | 'finish' | 'review' | 'afterSaleRecord'
interface TakeoutButton {
  action: TakeoutAction
  text: string
  strong?: boolean
}

const afterSale: TakeoutButton = { action: 'afterSale', text: '申请退款' }

export function takeoutButtons({ status, qrcode }: StorePart): TakeoutButton[] {
  // With a code to scan, the order is closed by collecting it, otherwise by the user's
  // confirmation.
  const end: TakeoutButton = qrcode
    ? { action: 'collect', text: '扫码自提', strong: true }
    : { action: 'finish', text: '完成', strong: true }
  const bars: Record<number, TakeoutButton[]> = {
    0: [
      { action: 'cancel', text: '取消订单' },
      { action: 'pay', text: '去支付', strong: true }
    ],
    1: [afterSale, end],
    4: [afterSale, end],
    8: [afterSale],
    2: [{ action: 'review', text: '去评论', strong: true }],
    10: [{ action: 'afterSaleRecord', text: '退款详情' }]
  }
  // Other statuses, such as 5 and 7, get no buttons.
  return bars[Number(status)] ?? []
}

/**
 * Status 5 has a fixed text that overrides the server's. In other cases, a missing text becomes an
 * empty string.
 */
export const statusOf = ({ status, statustext }: StorePart) => (Number(status) === 5 ? '已取消' : (statustext ?? ''))

/** The page that an action opens. A payment covers the whole order, with the parts of all stores. */
export function takeoutLink(action: TakeoutAction, part: StorePart, { orderid = '', plugin = '' }: { orderid?: string; plugin?: string }) {
  // `cancel`, `collect` and `finish` match no case and give undefined, so the caller has to handle
  // them.
  switch (action) {
    case 'pay':
      return cashierLink(orderid, { plugin })
    case 'afterSale':
      return afterSaleLink(part.id, 'citydelivery')
    case 'review':
      return reviewLink({ order_id: part.id, plugin, a: 'a' })
    case 'afterSaleRecord':
      return pageLink('pages/subPages/afterSale/afterDatli/afterDatli', {
        id: part.afterid,
        plugin: 'citydelivery',
        orderno: part.orderid
      })
  }
}

export const partsOf = ({ storelist }: TakeoutOrder) => listOf(storelist)
