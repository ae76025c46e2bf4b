/*
 * Answers a buyer's requests about orders: listing, details, parcel tracking, cancelling,
 * reminding and confirming receipt, as well as tips for salespeople. Handlers for an existing
 * order fetch it through find, which ties it to the buyer, and leave changes of state to the
 * functions of the world. The rows and the detail page are derived from the order on each request,
 * with amounts turned from cents into text.
 */
import dayjs from 'dayjs'
import type { OrderActions } from '@/features/orders/actions'
import { paged, refuse, type Feature } from '../feature'
import { qrSvg } from '../qr'
import type { Goods } from '../world/goods'
import type { Listing } from '../world/listings'
import { cents, yuan } from '../world/money'
import { accept, charge, end, finish, storeOfOrder, usableCodes, type Order } from '../world/orders'
import { memberOf, type Member } from '../world/people'
import { distanceText, type Place } from '../world/places'
import { isFull } from '../world/teams'
import { when } from '../world/time'

/** What the order buys, where it is goods of a store. */
const goodsIn = ({ lines }: Order) => (lines[0] && 'logo' in lines[0].of ? (lines[0].of as Goods) : undefined)

/**
 * Prefers the logo of the goods, then the first image of a post, and ends with an empty text if
 * neither exists.
 */
const pictureOf = (order: Order) => {
  const [line] = order.lines
  return goodsIn(order)?.logo ?? (line && 'form' in line.of ? (line.of as Listing<'post'>).form.img[0] : undefined) ?? ''
}

/** 1 while a team forms, 2 once it is full. */
const teamStatus = ({ team }: Order) => team && (isFull(team) ? 2 : 1)

/** What has not been used or sent yet can be given back. */
const canReturn = (order: Order) => Number(!!goodsIn(order) && !order.points && [1, 8].includes(order.status))

function listed(order: Order) {
  // Undefined for an order that buys no store goods, such as a post, hence the fallbacks below.
  const goods = goodsIn(order)
  const store = storeOfOrder(order)
  const [line] = order.lines
  // Without a line, the whole price stands as the unit price of one piece. An order without a
  // store has sid 0 and carries the city's name. Both team fields get the same value, which is
  // undefined without a team.
  return {
    id: order.id,
    tid: order.tid,
    plugin: order.plugin,
    status: order.status,
    typeid: goods?.type ?? 0,
    activityid: line && (line.of as Goods).id,
    a: 'a',
    sid: store?.sid ?? 0,
    goodsname: order.title,
    goodsimg: pictureOf(order),
    optionname: line?.spec?.title,
    goodsprice: yuan(line?.unit ?? order.price),
    price: yuan(order.price),
    num: line?.num ?? 1,
    storename: store?.storename ?? '湖畔同城',
    shop_img: store?.logo,
    createtime: when(order.at),
    fightstatus: teamStatus(order),
    groupstatus: teamStatus(order),
    surerefund: canReturn(order),
    isRemind: Number(!!order.isReminded),
    recordid: order.id,
    usecredit: goods?.points ? order.points : 0,
    paidprid: 0
  }
}

/**
 * Builds the detail page. The buyer's place is optional and is used just for the distance to the
 * store.
 */
function detail(order: Order, at?: Place) {
  const { bill, address, parcel } = order
  const goods = goodsIn(order)
  const store = storeOfOrder(order)
  const [line] = order.lines
  // The QR code shows the first unused code and codeNum counts the unused ones, whereas checkcodes
  // lists used codes too.
  const unused = usableCodes(order)
  // Points, packets and the other reductions are negative in the bill, so their sign is flipped
  // for display: -150 cents becomes 1.50. The goods price is the sum before reductions: two pieces
  // at 650 cents make 13.00. Without a recorded use, usestatus is 1, as for a shop.
  return {
    id: order.id,
    orderno: order.tid,
    a: 'a',
    status: order.status,
    usestatus: { shop: 1, parcel: 2, store: 4, rider: 4 }[order.use ?? 'shop'],
    pluginno: goods?.type,
    goodsid: goods?.id,
    sid: store?.sid ?? '0',
    createtime: when(order.at),
    paytime: when(order.paidAt),
    sytime: Math.floor(order.lapses / 1000),
    surerefund: canReturn(order),
    isRemind: Number(!!order.isReminded),
    goodLogo: pictureOf(order),
    goodName: order.title,
    optionName: line?.spec?.title,
    num: line?.num ?? 1,
    unitPrice: yuan(line?.unit ?? order.price),
    expressname: parcel?.company ?? '',
    expresssn: parcel?.number ?? null,
    expName: address?.name,
    expTel: address?.tel,
    expAddress:
      address && `${address.province}${address.city}${address.county} ${address.detailed_address ?? ''} ${address.houseNumber ?? ''}`,
    codeNum: String(unused.length),
    estimatetime: dayjs(order.at).add(60, 'day').format('YYYY-MM-DD'),
    checkcodes: order.codes.map(({ code, status }) => ({ checkcode: code, status })),
    storelist: store
      ? [
          {
            storename: store.storename,
            address: store.address,
            distance: distanceText(at, store.at),
            lat: String(store.at.lat),
            lng: String(store.at.lng),
            mobile: store.mobile
          }
        ]
      : [],
    qrcode: unused[0] && qrSvg(unused[0].code),
    paytype: order.paidBy,
    goodsprice: yuan(line ? line.unit * line.num : order.price),
    expressprice: yuan(bill.freight ?? 0),
    cardprice: bill.card ? yuan(bill.card) : '',
    redpackcount: bill.packet ? yuan(-bill.packet) : '',
    creditmoney: yuan(-(bill.points ?? 0)),
    usecredit: goods?.points ? order.points : 0,
    fullreducemoney: yuan(-(bill.reduced ?? 0)),
    vipdiscount: yuan(-(bill.member ?? 0)),
    firstdiscount: yuan(-(bill.first ?? 0)),
    refundtime: when(order.endedAt),
    actualprice: yuan(order.price),
    buyremark: order.remark
  }
}

export const orders: Feature<OrderActions> = world => {
  const find = (buyer: Member, id: unknown) => {
    // Somebody else's order gets the same refusal as one that doesn't exist.
    const order = world.orders.find(one => one.buyer === buyer && one.id === id)
    if (!order) throw refuse('订单不存在')
    return order
  }
  return {
    '&p=member&do=orderList': ({ fields, member }) => {
      const buyer = member()
      // An empty status becomes 10, which stands for all orders. The text '0' is truthy, so it
      // still selects the orders with status 0.
      const status = Number(fields.status || 10)
      // Fees are no orders to the buyer.
      const mine = world.orders.filter(one => one.buyer === buyer && one.lines.length && (status === 10 || one.status === status))
      // The filter returned a new array, so sorting leaves the world's order alone. For orders of
      // the same moment, the higher id comes first.
      const { list, total } = paged(
        mine.sort((one, other) => other.at - one.at || Number(other.id) - Number(one.id)),
        fields
      )
      return { myorder: list.map(listed), pagetotal: total, changeflag: 0 }
    },
    '&p=pay&do=orderDetail': ({ fields, member, at }) => detail(find(member(), fields.orderid), at),
    '&p=Pay&do=getLogisticsInfo': ({ fields, member }) => {
      // Before a parcel exists the list is empty. Afterwards it has one entry, dated by the
      // payment.
      const { parcel, paidAt } = find(member(), fields.id)
      return { list: parcel ? [{ AcceptStation: `${parcel.company}已揽收，包裹正发往杭州转运中心`, AcceptTime: when(paidAt) }] : [] }
    },
    '&p=pay&do=cancelOrder': ({ fields, member }) => {
      const order = find(member(), fields.id)
      // The status may have changed since the page was loaded, so it is checked again here.
      if (order.status !== 0) throw refuse('订单状态已变化，不能取消')
      end(world, order, 5)
    },
    '&p=member&do=remindSend': ({ fields, member }) => {
      // A store run by a played member just gets a mark on an order of status 8, which its staff
      // must then handle. In other cases the order is accepted at once.
      const order = find(member(), fields.orderid)
      // Stores of this city ship as soon as somebody asks.
      if (storeOfOrder(order)?.played && order.status === 8) order.isReminded = true
      else accept(order)
    },
    '&p=pay&do=sureReceive': ({ fields, member }) => finish(world, find(member(), fields.id)),
    '&p=citydelivery&do=finishOrder': ({ fields, member }) => finish(world, find(member(), fields.id)),
    '&p=storesale&do=createOrder': ({ fields, member }) => {
      const salesman = memberOf(world, fields.mid)
      const price = cents(fields.money)
      // An unknown salesperson and an amount of 0 or less get the same refusal, before anything is
      // charged.
      if (!salesman || price <= 0) throw refuse('请选择打赏金额')
      // The tip is an order of its own with the salesperson as the seller, and its id is returned.
      return {
        orderid: charge(world, member(), { plugin: 'storesale', title: `打赏${salesman.nickname}`, price, seller: salesman }, () => {})!.id
      }
    }
  }
}
