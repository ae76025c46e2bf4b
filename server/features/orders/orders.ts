/*
 * Answers the order list, details, tracking, cancelling, reminders, completion and tips for a
 * salesman, and provides the lookups, prices and texts that other order features reuse. Handlers
 * first find the order for the person asking, then either describe it or pass it to the world
 * functions that change its state. Amounts are kept in cents and turned into yuan text when the
 * reply is built. Much of a reply is derived on reading, from codes, visits, returns and the
 * clock, so there is no stored copy to keep in step.
 */
import type { CustomFormAnswer } from '@/components/form/customForm'
import type { OrderActions } from '@/features/orders/actions'
import { answer, paged, refuse, type Feature } from '../../feature'
import { qrSvg } from '../../qr'
import { picture } from '../../pictures'
import { storedAddress } from '../../uploads'
import type { Goods } from '../../world/goods'
import { publisherName, type Listing } from '../../world/listings'
import { stayText } from '../../world/hotels'
import { cents, post, yuan } from '../../world/money'
import type { World } from '../../world'
import { canKeepParcel, keepParcel, shipmentText } from '../../world/courier'
import { canReturn } from '../../world/afterSales'
import { deadlineOf } from '../../world/deadlines'
import {
  accept,
  charge,
  end,
  finish,
  hasRest,
  isInOrderList,
  isPurchase,
  piecesOf,
  returnsOf,
  storeOfOrder,
  usableCodes,
  type Order,
  type Parcel
} from '../../world/orders'
import { isHere, memberOf, type Member } from '../../world/people'
import { addressText, distanceText, type Address, type Place } from '../../world/places'
import { storeOfClerk, type ClerkRole, type Store } from '../../world/stores'
import { teamStatus } from '../../world/teams'
import { HOUR, when } from '../../world/time'
import { lastDay, openVisits, unbooked } from '../../world/visits'
import { orderPlace } from '../activities'

/** The order's goods, if it buys goods of a store. */
export const goodsIn = ({ lines }: Order) => (lines[0] && 'logo' in lines[0].of ? (lines[0].of as Goods) : undefined)

/**
 * A form with img has a list of pictures, of which the first is shown; otherwise the form has a
 * single thumb.
 */
const pictureIn = ({ form }: Listing) =>
  'img' in form ? (form as Listing<'post'>['form']).img[0] : (form as Listing<'service'>['form']).thumb

/**
 * Tries the most specific picture first: goods, hotel room, courier parcel, taxi, listing, and
 * then the logo of the store. The operators pass over null and undefined only, so an empty text in
 * an earlier place ends the search. The last resort is an empty text, so callers always get a
 * string.
 */
export const pictureOf = (order: Order) => {
  const [line] = order.lines
  return (
    goodsIn(order)?.logo ??
    order.stay?.room.thumb ??
    (order.shipment && picture('package+delivery-truck', 300, 300)) ??
    (order.plugin === 'taxipay' ? picture('taxi', 300, 300) : undefined) ??
    (line && 'form' in line.of ? pictureIn(line.of as Listing) : undefined) ??
    storeOfOrder(order)?.logo ??
    ''
  )
}

/** What the buyer pays, in the app or at the till. */
export const paidFor = ({ given, till, price }: Order) => (given === 'taken' ? 0 : (till?.paid ?? price))

/** The price before fees and discounts. */
export const listPrice = (order: Order) =>
  order.lines.length
    ? order.lines.reduce((sum, { num, unit }) => sum + num * unit, 0)
    : Object.values(order.bill).reduce((left, part) => left - part, paidFor(order))

/** The price of one piece, or the total for an order of different goods. */
export const unitOf = (order: Order) => (order.lines.length === 1 ? order.lines[0]!.unit : listPrice(order))

/** Whether lists offer a refund. For food, lists read the flag inverted. */
const returnFlag = (order: Order) => Number(((!!goodsIn(order) || !!order.stay) && canReturn(order)) !== (order.plugin === 'citydelivery'))

/** Purchases with points have no amount. */
export const sumText = ({ amount }: { amount: number }) => (amount ? ` ¥${yuan(amount)}` : '')

/** Whether the buyer got money back. For a gift, the giver gets it. */
const hasRefund = (order: Order) => !!order.paidAt && order.given !== 'taken' && returnsOf(order).gone.pieces > 0

/** Tells the buyer about returns and refunds. */
export function returnText(order: Order) {
  // Builds one text from the parts that apply, joined by a semicolon. State 5 returns early,
  // because then the buyer has something to do, or waits for the store to handle the returned
  // goods, and the other parts are left out.
  const { after, stay, parcel } = order
  if (after?.state === 5) return after.parcel ? '商家收到退回的商品后会尽快处理' : '商家已同意，请寄回商品并填写物流单号'
  const { asked, gone, left } = returnsOf(order)
  // Pieces outside the open request that can't go on until it is settled. The pieces left include
  // those asked for: with 2 left and 1 asked, 1 waits. If hasRest is true, nothing is reported as
  // waiting.
  const waiting = hasRest(order) ? 0 : left.pieces - asked.pieces
  // Parts that don't apply are false, 0, undefined or an empty text, and the filter removes them
  // before joining. An order at status 7 leaves out the sentence about some of its pieces being
  // refunded.
  return [
    after &&
      `${asked.pieces}件申请${after.type === 2 ? '换货' : `退款${sumText(asked)}`}，等待商家处理${waiting ? `，其余${waiting}件处理完再继续` : ''}`,
    gone.pieces && order.status !== 7 && hasRefund(order) && `其中${gone.pieces}件已退款${sumText(gone)}`,
    stay?.depositBackAt && `押金已退还 ${when(stay.depositBackAt)}`,
    order.status === 4 && parcel && `${when(deadlineOf(order))} 自动确认收货`
  ]
    .filter(Boolean)
    .join('；')
}

/**
 * An order of another buyer gets the same refusal as a number that doesn't exist. The id is
 * compared as text, so a numeric id matches too.
 */
export function orderOf({ orders }: World, buyer: Member, id: unknown) {
  const order = orders.find(one => one.buyer === buyer && one.id === String(id))
  if (!order) throw refuse('订单不存在')
  return order
}

/** Finds an order for its seller: a private seller, or a clerk of the store with one of the roles. */
export function orderAtWork(world: World, clerk: Member, id: unknown, roles: ClerkRole[] = [1, 2, 3]) {
  // The search isn't limited to one seller; the checks that follow decide who may have the order.
  const order = world.orders.find(one => one.id === String(id))
  // A private seller has no clerk roles, so this case must come before the store is looked up.
  if (order?.seller === clerk) return order
  const store = order && storeOfOrder(order)
  if (!store) throw refuse('订单不存在')
  // The result isn't used. The call stands here as the check of the clerk's role, and only an
  // error thrown by it keeps the order from being returned.
  storeOfClerk(world, clerk, store.sid, roles)
  return order
}

/** Finds an order for its buyer or its seller. */
export const orderOfSide = (world: World, who: Member, id: unknown) =>
  world.orders.find(one => one.buyer === who && one.id === String(id)) ?? orderAtWork(world, who, id)

/** The tracking of a parcel, the latest step first. */
function trace({ company, at }: Parcel, until: number) {
  // Hours count from the moment the parcel was sent and must rise, because the reversal below
  // relies on this order instead of sorting.
  const steps: [hours: number, text: string][] = [
    [0, `【杭州市】${company}已揽收，正在发往转运中心`],
    [3, '【杭州市】已到达杭州转运中心'],
    [9, '【杭州市】已离开杭州转运中心，发往下一站'],
    [16, '【杭州市】已到达文三路营业点，快递员正在派件，请保持电话畅通'],
    [20, '【杭州市】包裹已放到收件人指定的位置，感谢使用，欢迎再次寄件']
  ]
  // Steps still in the future are hidden. A parcel sent 10 hours ago shows the steps of hours 9, 3
  // and 0, in that order. Nothing is stored, so the tracking advances with the clock alone.
  return steps
    .map(([hours, AcceptStation]) => ({ AcceptStation, moment: at + hours * HOUR }))
    .filter(({ moment }) => moment <= until)
    .reverse()
    .map(({ AcceptStation, moment }) => ({ AcceptStation, AcceptTime: when(moment) }))
}

/** The code for orders that are collected as a whole. */
export function pickupCode({ use, table, status, id, ticket = '' }: Order) {
  // Outside status 1 there is nothing to collect, so no code is shown. A ticket order shows its
  // own ticket. A counter order without a table gets its id padded to seven digits: 123 becomes
  // Z0000123. An order with a table gets no code.
  if (status !== 1) return ''
  if (use === 'ticket') return ticket
  return use === 'counter' && !table ? `Z${id.padStart(7, '0')}` : ''
}

/**
 * False without a store and for a clerk who is disabled. The role doesn't matter here, unlike in
 * orderAtWork.
 */
export const worksAt = (store: Store | undefined, member: Member) => !!store?.clerks.some(one => one.member === member && one.enabled)

/** Private sellers who hide their name show no picture either. */
function sellerOf({ seller, listing }: Order) {
  // An order without a seller is shown under the platform's own name. A seller with a storename is
  // a store; any other is a member.
  if (!seller) return { storename: '湖畔同城' }
  if ('storename' in seller) return { storename: seller.storename, shop_img: seller.logo }
  // The avatar is shown only if the displayed name is the nickname. A different name from the
  // listing would be pointless next to a picture that identifies the member.
  const storename = (listing && publisherName(listing)) ?? seller.nickname
  return { storename, shop_img: storename === seller.nickname ? seller.avatar : undefined }
}

/**
 * Builds one row of the order list. The statusName from the courier is present only for a shipment
 * at status 3, and the refund tabs later replace it with their own. An order without counted
 * pieces shows 1. For a ticket, cityowncode stays empty, although pickupCode would return the
 * ticket.
 */
function listed(world: World, order: Order) {
  const goods = goodsIn(order)
  const store = storeOfOrder(order)
  const [line] = order.lines
  return {
    id: order.id,
    tid: order.tid,
    plugin: order.plugin,
    status: order.status,
    ...(order.shipment && order.status === 3 && { statusName: shipmentText(world, order) }),
    typeid: goods?.type ?? 0,
    activityid: line && (line.of as Goods).id,
    a: 'a',
    sid: store?.sid ?? 0,
    goodsname: order.title,
    goodsimg: pictureOf(order),
    optionname: order.stay ? stayText(order.stay) : line?.choice,
    goodsprice: yuan(unitOf(order)),
    price: yuan(paidFor(order)),
    num: piecesOf(order) || 1,
    ...sellerOf(order),
    createtime: when(order.at),
    fightstatus: teamStatus(order),
    groupstatus: teamStatus(order),
    surerefund: returnFlag(order),
    isRemind: Number(!!order.isReminded),
    cityowncode: order.use === 'ticket' ? '' : pickupCode(order),
    recordid: order.id,
    usecredit: goods?.points ? order.points : 0,
    paidprid: 0
  }
}

/** The courier delivery that belongs to an order. */
function sendingOf(world: World, order: Order): Record<string, string | number> | readonly [] {
  // An order without a courier delivery gives an empty list, not an object with empty fields. The
  // delivery number stays empty until the order is paid. The cancle flag uses the same test as the
  // cancelOrder action, so the page offers what the action accepts.
  if (!order.shipment) return []
  const { from, to, goods, courier, number } = order.shipment
  // Leaves out a missing street or house number, so that no stray space remains.
  const street = ({ detailed_address, houseNumber }: Address) => [detailed_address, houseNumber].filter(Boolean).join(' ')
  return {
    statusName: shipmentText(world, order),
    cancle: Number(canKeepParcel(world, order)),
    deliveryType: courier.name,
    deliveryBusiness: courier.channelName,
    deliveryId: order.paidAt ? number : '',
    goods,
    senderName: from.name,
    senderMobile: from.tel,
    senderProvince: from.province ?? '',
    senderCity: from.city ?? '',
    senderDistrict: from.county ?? '',
    senderAddress: street(from),
    receiveName: to.name,
    receiveMobile: to.tel,
    receiveProvince: to.province ?? '',
    receiveCity: to.city ?? '',
    receiveDistrict: to.county ?? '',
    receiveAddress: street(to)
  }
}

export function salesInfo(store: Store | undefined) {
  // Takes the first enabled clerk with role 5. Without one, or without a store, the result is an
  // empty list, which callers pass on as it is.
  const saleman = store?.clerks.find(({ role, enabled }) => role === 5 && enabled)?.member
  if (!saleman) return [] as []
  const { mid, nickname: name, avatar, mobile } = saleman
  return { saleman: { mid, name, avatar, mobile, rewardstatus: 1 }, reward: { rewardmoney: ['2', '5', '8.88'], rewardself: '1' } }
}

/**
 * Builds the whole detail page from one order, changing nothing. The optional place of the reader
 * is used for the distance to the store.
 */
function detail(world: World, order: Order, at?: Place) {
  const { bill, address, parcel } = order
  const goods = goodsIn(order)
  const store = storeOfOrder(order)
  const [line] = order.lines
  // These codes are matched with bookings by position: every visit contributes its state plus 2
  // once per piece, and unused codes take the entries in turn. One confirmed visit for 2 pieces
  // gives 3, 3, so of three unused codes the last falls back to 1, meaning no appointment. A code
  // that is not unused has index -1 and gets 1 as well. Both lists must keep their order for this
  // to hold.
  const unused = usableCodes(order)
  /** The state of each code with an appointment. 2: requested, 3: confirmed. */
  const bookings = openVisits(order).flatMap(({ num, state }) => Array.from({ length: num }, () => state + 2))
  // Discounts are negative in the bill and are negated here, so that the page receives positive
  // amounts: -500 is shown as 5.00. Times in milliseconds are cut to whole seconds for sytime. An
  // order that ended with status 5 has an actual price of 0. Card numbers, if there are any,
  // replace the codes in checkcodes; otherwise codes in an open refund request are hidden. The
  // fields of a hotel stay are added only if there is one, and an order without form answers gets
  // an empty list.
  return {
    id: order.id,
    orderno: order.tid,
    a: 'a',
    status: order.status,
    usestatus: { shop: 1, parcel: 2, cards: 3, store: 4, rider: 4, counter: 1, visit: 1, ticket: 1 }[order.use ?? 'shop'],
    pluginno: goods?.activity ? 'activity' : goods?.type,
    goodsid: goods?.id,
    sid: store?.sid ?? '0',
    createtime: when(order.at),
    paytime: when(order.paidAt),
    sytime: Math.floor(order.lapses / 1000),
    surerefund: returnFlag(order),
    tiptext: returnText(order),
    afterid: order.after?.id,
    isRemind: Number(!!order.isReminded),
    goodLogo: pictureOf(order),
    goodName: order.title,
    optionName: line?.choice,
    num: line?.num ?? 1,
    unitPrice: yuan(unitOf(order)),
    expressname: parcel?.company ?? '',
    expresssn: parcel?.number ?? null,
    expName: address?.name ?? order.stay?.guest,
    expTel: address?.tel ?? order.stay?.mobile,
    expAddress: address && addressText(address),
    codeNum: String(unused.length),
    // Shows the button that redeems codes with the store's password. Points goods need no password.
    verkeystatus: Number(order.use === 'shop' && order.plugin !== 'consumption' && unused.length > 0),
    estimatetime: lastDay(order),
    appointstatus: Number(!!goods?.bookable),
    checkcodes:
      order.cards?.map(({ number, secret }) => ({ codeno: number, checkcode: secret })) ??
      order.codes
        .filter(one => !order.after?.codes.includes(one))
        .map(one => ({ checkcode: one.code, status: one.status, appointstatus: bookings[unused.indexOf(one)] ?? 1 })),
    pftflag: Number(order.use === 'ticket' && order.status === 1),
    pftinfo: { UUqrcodeIMG: order.ticket ? qrSvg(order.ticket) : [], UUcode: order.ticket ?? [] },
    appointNum: goods?.bookable ? unbooked(order) : 0,
    alAppointFlag: Number(openVisits(order).length > 0),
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
    paytype: order.given === 'taken' ? '好友赠送' : order.paidBy,
    goodsprice: yuan(listPrice(order)),
    expressprice: yuan(bill.freight ?? 0),
    cardprice: bill.card ? yuan(bill.card) : '',
    redpackcount: bill.packet ? yuan(-bill.packet) : '',
    creditmoney: yuan(-(bill.points ?? 0)),
    usecredit: goods?.points ? order.points : 0,
    fullreducemoney: yuan(-(bill.reduced ?? 0)),
    vipdiscount: yuan(-(bill.member ?? 0)),
    firstdiscount: yuan(-(bill.first ?? 0)),
    refundtime: when(order.endedAt),
    actualprice: yuan(order.status === 5 ? 0 : paidFor(order)),
    buyremark: order.remark,
    ...(order.stay && {
      roomtype: order.stay.room.roomtype,
      goodsimg: pictureOf(order),
      goodsname: order.title,
      time: stayText(order.stay),
      deposit: yuan(bill.deposit ?? 0),
      storeredmoney: yuan(-(bill.store ?? 0))
    }),
    ...(goods?.activity && orderPlace(goods)),
    storesaleinfo: order.paidAt ? salesInfo(store) : undefined,
    senddata: sendingOf(world, order),
    moinfo: JSON.parse(order.datas ?? '[]') as CustomFormAnswer[]
  }
}

export const orders: Feature<OrderActions> = world => {
  // Ties the lookup to this world, so handlers that serve only the buyer don't repeat it.
  const find = (buyer: Member, id: unknown) => orderOf(world, buyer, id)
  return {
    '&p=member&do=orderList': ({ fields, member }) => {
      const buyer = member()
      // The text 0 is truthy and selects status 0, while a missing or empty status becomes 10.
      const status = Number(fields.status || 10)
      // Status 10 means all orders. Open refund requests have no status of their own.
      const matches = (one: Order) => {
        // An open request counts whatever the status of the order is, so the same order can also
        // appear in the tab of its status.
        if (status === 6) return !!one.after
        // Partly refunded orders count as well.
        if (status === 7) return one.status === 7 || hasRefund(one)
        return status === 10 || one.status === status
      }
      // The refund tabs also contain homemaking orders.
      const isRefunds = status === 6 || status === 7
      // The filter returns a new array, so the sorting below leaves the order of world.orders
      // untouched.
      const mine = world.orders.filter(one => one.buyer === buyer && (isRefunds ? isPurchase(one) : isInOrderList(one)) && matches(one))
      // Newest first. Orders made at the same moment, such as those of one payment, are ordered by
      // the higher id, which keeps the pages stable.
      const { list, total } = paged(
        mine.sort((one, other) => other.at - one.at || Number(other.id) - Number(one.id)),
        fields
      )
      /** In the refund tabs, the state is that of the refund, not of the order. */
      const about = (one: Order) => {
        if (status === 6) return { statusName: '售后处理中' }
        return status === 7 ? { statusName: `已退款${sumText(returnsOf(one).gone)}` } : {}
      }
      // The refund text is spread last so that it replaces a statusName set by listed. The total
      // counts all matching orders, not just those on this page.
      return { myorder: list.map(one => ({ ...listed(world, one), ...about(one) })), pagetotal: total, changeflag: 0 }
    },
    '&p=pay&do=orderDetail': ({ fields, member, at }) => detail(world, find(member(), fields.orderid), at),
    '&p=Pay&do=getLogisticsInfo': ({ fields, member }) => {
      const reader = member()
      // The store can also track a return.
      const order = world.orders.find(one => one.id === fields.id && (one.buyer === reader || worksAt(storeOfOrder(one), reader)))
      // With an afterid, the parcel is the one the buyer sent back; without it, the one that
      // brought the goods.
      const parcel = fields.afterid ? order?.after?.parcel : order?.parcel
      // An unknown order, a reader without access and a parcel not yet sent all give the same
      // empty list instead of an error.
      if (!parcel) return { list: [] }
      return { expressname: parcel.company, expresssn: parcel.number, list: trace(parcel, world.clock.now) }
    },
    '&p=pay&do=cancelOrder': ({ fields, member }) => {
      const order = find(member(), fields.id)
      // Must come before the status check: a courier delivery may still be cancellable after
      // payment, when the status is no longer 0.
      if (canKeepParcel(world, order)) return keepParcel(world, order)
      if (order.status !== 0) throw refuse('订单状态已变化，不能取消')
      // Orders of several stores may share one payment.
      for (const one of world.orders.filter(({ tid }) => tid === order.tid)) end(world, one, 5)
    },
    '&p=member&do=remindSend': ({ fields, member }) => {
      const order = find(member(), fields.orderid)
      // Only the staff of an active store ship the parcel. Otherwise a reminder ships it at once.
      if (storeOfOrder(order)?.played && order.status === 8) order.isReminded = true
      else accept(world, order)
    },
    '&p=pay&do=sureReceive': ({ fields, member }) => finish(world, find(member(), fields.id)),
    '&p=citydelivery&do=finishOrder': ({ fields, member }) => {
      const order = orderOfSide(world, member(), fields.id)
      // Without a new picture, the order keeps the photo it has. The photo is saved before finish,
      // so it is already there when the order is completed.
      if (fields.fishimg) order.photo = storedAddress(fields.fishimg)
      finish(world, order)
      return answer({}, '订单已完成')
    },
    '&p=storesale&do=createOrder': ({ fields, member }) => {
      const salesman = memberOf(world, fields.mid)
      const price = cents(fields.money)
      // The salesman must exist and the tip must be more than 0 before an order is made for it.
      if (!salesman || price <= 0) throw refuse('请选择打赏金额')
      const giver = member()
      const tip = { plugin: 'storesale', title: `打赏${salesman.nickname}`, price }
      // The tip is an order of the giver. The salesman's balance is raised in the function handed
      // to charge, not in this handler, and stays as it is if isHere is false for the salesman.
      // The reply needs the id of the order that charge returns.
      return {
        orderid: charge(
          world,
          giver,
          tip,
          () => isHere(world)(salesman) && post(world, salesman, 'balance', price, `${giver.nickname}打赏`)
        )!.id
      }
    }
  }
}
