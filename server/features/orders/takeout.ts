/*
 * Builds the record that the app reads for one store order, eaten in, picked up or delivered.
 * storePart gathers bill, goods, store and code, and takes the courier's data from riderRecord and
 * the hint from rideText. Amounts go through yuan and times through when, so the result holds
 * values for display.
 */
import type { StorePart } from '@/features/orders/takeout'
import type { Served } from '../../feature'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import { yuan } from '../../world/money'
import { choiceText, piecesOf, storeOfOrder, type Order } from '../../world/orders'
import { when } from '../../world/time'
import { goodsIn, listPrice, pickupCode, returnText, salesInfo } from './orders'

/**
 * storePart overrides two of these: status 1 with a table, and status 4 once the rider has
 * arrived. The Record type demands an entry for each status, so a new one fails type checking
 * until it has a text.
 */
const texts: Record<Order['status'], string> = {
  0: '等待付款',
  1: '待取餐',
  2: '已完成，说说味道怎么样',
  3: '已完成',
  4: '配送中',
  5: '',
  7: '已退款',
  8: '等待商家接单',
  9: '已过期',
  10: '退款处理中'
}

function riderRecord({ ride }: Order): Served<StorePart>['order_rider'] {
  if (!ride) return []
  const { rider, taken, fetched, arrived, done } = ride
  return {
    accept_time: when(taken),
    get_time: when(fetched),
    goto_time: when(arrived),
    complete_time: when(done),
    pick_img: fetched ? picture('takeout-box+shopping-bags', 600, 600) : '',
    end_img: arrived ? picture('door+takeout-box', 600, 600) : '',
    real_name: rider.nickname,
    mobile: rider.mobile
  }
}

function rideText({ status, ride }: Order) {
  if (status !== 4 || !ride) return ''
  return ride.arrived ? '请确认收货' : '骑手正在赶来，请保持电话畅通'
}

export function storePart(order: Order): Served<StorePart> {
  const { bill, table, status } = order
  const store = storeOfOrder(order)
  // One code serves as text and as QR content. Without a code no QR image is drawn.
  const code = pickupCode(order)
  // Flips the sign of a reduction: a bill entry of -300 reaches yuan as 300, and a missing entry
  // counts as 0.
  const saved = (name: keyof Order['bill']) => yuan(-(bill[name] ?? 0))
  // goodsIn gets a copy of the order with a single line, so that each entry shows the picture of
  // its own goods. A refund text takes precedence over the rider's hint.
  return {
    id: order.id,
    orderid: order.id,
    afterid: order.after?.id,
    status,
    statustext: status === 1 && table ? '用餐中' : status === 4 && order.ride?.arrived ? '已送达' : texts[status],
    storename: store?.storename ?? '',
    storelist: store ? [{ storename: store.storename, mobile: store.mobile, address: store.address }] : [],
    goodlist: order.lines.map(line => ({
      thumb: goodsIn({ ...order, lines: [line] })?.logo,
      name: line.title ?? order.title,
      num: line.num,
      specname: choiceText(line),
      price: yuan(line.unit)
    })),
    orderno: order.tid,
    cityowncode: code,
    createtime: when(order.at),
    tablename: table?.name,
    eatname: table?.people ?? 0,
    allexpressprcie: yuan(bill.freight ?? 0),
    packingmoney: yuan(bill.packing ?? 0),
    bzftext: '包装费',
    allgoodsmoney: yuan(listPrice(order)),
    allfulldiscount: saved('reduced'),
    allvipdiscount: saved('member'),
    cerditmoney: saved('points'),
    mealfee: yuan(bill.seat ?? 0),
    firstdiscount: saved('first'),
    storeredmoney: saved('packet'),
    num: piecesOf(order),
    allmoney: yuan(status === 5 ? 0 : order.price),
    buyremark: order.remark,
    order_rider: riderRecord(order),
    tiptext: returnText(order) || rideText(order),
    storesaleinfo: salesInfo(store),
    barcode: '',
    qrcode: code && qrSvg(code),
    fishimg: order.photo ?? (status === 2 && order.use === 'store' ? picture('takeout-box+check-mark-button', 600, 600) : '')
  }
}
