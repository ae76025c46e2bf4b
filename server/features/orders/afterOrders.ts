/*
 * Answers what follows a purchase: appointments for buyer and store, refund and return requests,
 * and reviews. Handlers look up the order in the shared world under the asking buyer or store,
 * refuse with a message if its state doesn't allow the step, and otherwise change it in place or
 * pass it to the world functions. A refund begins with afterSale, which shows the choices;
 * afterSaleApply checks them again and records the request, and afterReceipt adds the parcel when
 * goods go back. Refunding a code can also end an appointment, so appointment states are worked
 * out when read.
 */
import type { AfterOrderActions } from '@/features/orders/afterActions'
import type { UnconfirmedAppointmentActions } from '@/features/sales/appointmentActions'
import { carriers } from '../../data/carriers'
import { isSeeded } from '../../data/stores'
import { answer, paged, refuse, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { requestRefund, canReturn, sendBack } from '../../world/afterSales'
import { comment } from '../../world/comments'
import { yuan } from '../../world/money'
import { leftPieces, openCodes, returnsOf, storeOfOrder, worthOf, type Order } from '../../world/orders'
import { simulate, SECOND } from '../../world/time'
import { book, openVisits, type Visit } from '../../world/visits'
import { reviewsOf } from '../stores/storeDetail'
import { goodsIn, orderOf, pictureOf, unitOf } from './orders'
import { storePart } from './takeout'

/** State 3: the codes of the appointment are used or refunded. */
const visitTexts: Record<Visit['state'] | 3, [title: string, text: string]> = {
  0: ['等待商家确认', '商家确认后会通知您，请留意消息'],
  1: ['预约成功', '请在预约时间到店，报手机号即可'],
  2: ['已取消', '这次预约已经取消，可以重新预约'],
  3: ['已结束', '对应的核销码已经使用或退款']
}

/**
 * Status 3 is derived here and not stored in the visit: a requested or confirmed visit (0 or 1)
 * that openVisits no longer lists has ended. A cancelled visit keeps its 2. The texts come from
 * the caller, since buyer and store read different words for the same status.
 */
function appointment(order: Order, visit: Visit, texts: typeof visitTexts) {
  const { id, state, date, from, until, num, remark } = visit
  const status = state < 2 && !openVisits(order).includes(visit) ? 3 : state
  const [statusTips, statusText] = texts[status]
  return { id, status, statusTips, statusText, date, starttime: from, endtime: until, num, remark }
}

const storeTexts: typeof visitTexts = { 0: ['待确认', ''], 1: ['已确认', ''], 2: ['已取消', ''], 3: ['已结束', ''] }

/**
 * Type 1 is a refund without a return, 2 an exchange, 3 a refund for returned goods. The last two
 * need a parcel order at status 4. With a request open, callers pass the status from before it, so
 * that the choices stay the same when the request is changed.
 */
const waysBack = ({ status, use }: Order) => (status === 4 && use === 'parcel' ? [1, 2, 3] : [1])

/** How a refund is chosen. 1: by codes; 2: the whole order; 3: by number of pieces. */
function partsOf(order: Order) {
  // Codes take precedence over the number of pieces. Without codes, a single line with two pieces
  // left gives 3, but with one piece left there is nothing to choose and it gives 2.
  if (order.codes.length) return 1
  return order.lines.length === 1 && leftPieces(order) > 1 ? 3 : 2
}

/**
 * Matches the order's current request only. A missing id becomes the text "undefined" and so finds
 * no request, which marks the application as a new one.
 */
const asked = ({ after }: Order, id: unknown) => (after?.id === String(id) ? after : undefined)

/**
 * Shows one warning at most, the first that applies: a request about to be replaced, then a rider,
 * then a membership card. A buyer who has opened the existing request itself isn't warned about
 * replacing it.
 */
function warning(order: Order, isKnown: boolean) {
  if (order.after && !isKnown) return `您申请退款的${returnsOf(order).asked.pieces}件还在处理，新的申请会取代它。确定申请吗？`
  if (order.ride) return '骑手已经接单，退款需要商家同意。确定申请吗？'
  return order.bill.card ? '一起开通的会员卡继续有效，卡费不退。确定申请吗？' : ''
}

/** Saves a review. The store answers it after a moment. */
function review(world: World, order: Order, { text, star, pic }: { text?: string; star?: string; pic?: string[] }) {
  // A halfcard order can be reviewed at status 3, which for other orders means that the review is
  // done. For these, isReviewed alone prevents a second review.
  const isBill = order.plugin === 'halfcard' && order.status === 3
  if (order.isReviewed || (order.status !== 2 && !isBill)) throw refuse('这个订单已经评价过了')
  Object.assign(order, { status: 3, isReviewed: true })
  const store = storeOfOrder(order)
  // The review belongs to the most specific subject: for a visit the listed item itself, then
  // goods with a nonzero type, then the store, and the order itself if it has no store.
  const about = order.use === 'visit' ? order.lines[0]!.of : goodsIn(order)?.type ? goodsIn(order)! : (store ?? order)
  const written = comment(world, about, order.buyer, text, {
    stars: Number(star),
    pictures: Object.values(pic || {}).map(storedAddress)
  })
  // The score of a seeded store also counts reviews that have no record.
  if (store && !isSeeded(store)) {
    // Runs after the review is saved, so the new stars can count. Reviews without stars count as
    // 5. Stars of 5, 4 and 4 give 13 / 3, stored as the text 4.3.
    const stars = reviewsOf(world, store).map(one => one.stars ?? 5)
    store.score = (stars.reduce((sum, one) => sum + one, 0) / stars.length).toFixed(1)
  }
  // The reply is set on the record that comment returned, so it appears with the review from then
  // on.
  simulate(world, order.seller, 20 * SECOND, () => (written.reply = '谢谢您的评价，期待您再来！'))
}

export const afterOrders: Feature<AfterOrderActions & UnconfirmedAppointmentActions> = world => {
  const reviewed = (order: Order) => {
    const goods = goodsIn(order)
    return {
      thumb: pictureOf(order),
      goodsname: order.title,
      price: yuan(unitOf(order)),
      oldprice: goods?.old ? yuan(goods.old) : ''
    }
  }
  return {
    '&p=citydelivery&do=orderDetail': ({ fields, member }) => {
      // The buyer must own the order with the given id. Its tid then brings in the other orders of
      // the same payment, one entry per order.
      const { tid } = orderOf(world, member(), fields.id)
      return { storelist: world.orders.filter(one => one.tid === tid).map(storePart) }
    },

    '&p=order&do=appointDetail': ({ fields, member }) => {
      const order = orderOf(world, member(), fields.orderid)
      // Without a store, merchant has no details. The store's position is spread first, so the
      // fields named after it win.
      const store = storeOfOrder(order)
      return {
        goods: { logo: pictureOf(order), name: order.title, optionName: order.lines[0]?.choice ?? '' },
        merchant: store && {
          ...store.at,
          storename: store.storename,
          storehours: store.hours,
          mobile: store.mobile,
          address: store.address
        },
        applist: (order.visits ?? []).map(visit => appointment(order, visit, visitTexts))
      }
    },
    '&p=order&do=cancelAppoint': ({ fields, member }) => {
      const buyer = member()
      // The request names just the appointment, so all orders of this buyer are searched. Visits
      // that are cancelled or ended are not in openVisits and lead to the refusal.
      const visit = world.orders
        .filter(one => one.buyer === buyer)
        .flatMap(openVisits)
        .find(({ id }) => id === fields.appointid)
      if (!visit) throw refuse('预约状态已变化')
      visit.state = 2
      return answer({}, '预约已取消')
    },
    '&p=store&do=appointList': ({ fields, store }) => {
      const at = store()
      // Each visit is paired with its order before sorting, because the rows need both and the
      // visits of different orders get mixed. Higher ids come first. Cancelled and ended visits
      // stay in the list.
      const visits = world.orders
        .filter(one => storeOfOrder(one) === at)
        .flatMap(order => (order.visits ?? []).map(visit => ({ order, visit })))
        .sort((one, other) => Number(other.visit.id) - Number(one.visit.id))
      const { list, total } = paged(visits, fields)
      return {
        list: list.map(({ order, visit }) => ({
          ...appointment(order, visit, storeTexts),
          goodsname: order.title,
          nickname: order.buyer.nickname,
          mobile: order.buyer.mobile
        })),
        total
      }
    },
    '&p=store&do=answerAppoint': ({ fields, store }) => {
      const at = store()
      // Searching only orders of this store keeps a clerk from answering appointments of another
      // store.
      const visit = world.orders
        .filter(one => storeOfOrder(one) === at)
        .flatMap(openVisits)
        .find(({ id }) => id === fields.appointid)
      // A confirmed visit can't be confirmed again but can still be cancelled. Past this check,
      // any status other than 1 cancels.
      if (!visit || (visit.state === 1 && fields.status === '1')) throw refuse('预约状态已变化')
      visit.state = fields.status === '1' ? 1 : 2
      return {}
    },
    '&p=order&do=createAppoint': ({ fields, member }) => {
      const { date = '', starttime = '', num, remark = '' } = fields
      // An appointment lasts one hour and wraps at midnight: 20:30 ends at 21:30 and 23:15 at
      // 00:15. A start without minutes counts as the full hour.
      const [hour = '', minute = '00'] = starttime.split(':')
      const until = `${String((Number(hour) + 1) % 24).padStart(2, '0')}:${minute}`
      book(world, orderOf(world, member(), fields.orderid), { date, from: starttime, until, num: Number(num), remark })
      return answer({}, '预约已提交')
    },

    '&p=pay&do=afterSale': ({ fields, member }) => {
      const order = orderOf(world, member(), fields.id)
      const known = asked(order, fields.afterid)
      // A request that is already open can be viewed even if the order would not allow a new one.
      if (!known && !canReturn(order)) throw refuse('这个订单现在不能申请售后')
      const { after } = order
      const store = storeOfOrder(order)
      const codes = openCodes(order)
      // Once the return is granted, its number is fixed. Before that, the buyer can choose up to the remaining pieces.
      const pieces = after?.state === 5 ? returnsOf(order).asked.pieces : leftPieces(order)
      // The price of a code is the difference between two running totals, so rounding is spread
      // over the codes. If one, two and three pieces are worth 333, 667 and 1000 cents, the codes
      // show 3.33, 3.34 and 3.33. The parcel keeps the carrier's name, so expressname is
      // translated back to the alias that the form submits.
      return {
        goodLogo: pictureOf(order),
        goodName: order.title,
        optionName: order.lines[0]?.choice ?? '',
        num: pieces,
        allprice: yuan(worthOf(order, pieces)),
        type: waysBack({ ...order, status: after?.from ?? order.status }),
        usestatus: partsOf(order),
        checkcodes: codes.map(({ code }, index) => ({
          checkcode: code,
          // The shares of all pieces add up to the price.
          orderprice: yuan(worthOf(order, index + 1) - worthOf(order, index))
        })),
        surplusnum: leftPieces(order),
        tiptext: warning(order, !!known),
        afterstatus: after?.state,
        receiptinfo: {
          name: store?.storename,
          mobile: store?.mobile,
          address: store?.address,
          remark: '请在包裹里放一张写有订单编号的纸条'
        },
        expressname: carriers.find(({ name }) => name === after?.parcel?.company)?.alias ?? '',
        expresssn: after?.parcel?.number ?? ''
      }
    },
    '&p=pay&do=getComparisonTable': () => carriers,
    '&p=pay&do=afterSaleApply': ({ fields, member }) => {
      const order = orderOf(world, member(), fields.id)
      const { reason, detail } = fields
      // The request to change may have been granted meanwhile.
      if (fields.afterid && !asked(order, fields.afterid)) throw refuse('售后状态已变化')
      // The cast only satisfies the type of requestRefund. The check in the next line decides, and
      // it also refuses a missing type, which becomes NaN.
      const type = Number(fields.type) as 1
      if (!waysBack({ ...order, status: order.after?.from ?? order.status }).includes(type)) throw refuse('请选择服务类型')
      const numbers = Object.values(fields.checkcodes || {})
      // Numbers that don't belong to an open code of this order are dropped without a message. If
      // none remains, the refusal below applies.
      const codes = openCodes(order).filter(({ code }) => numbers.includes(code))
      // No number, or 0, means all pieces that are left.
      const pieces = Number(fields.num) || leftPieces(order)
      if (order.codes.length && !codes.length) throw refuse('请选择核销码')
      if (pieces > leftPieces(order)) throw refuse('申请数量超过可退数量')
      requestRefund(world, order, { type, codes, pieces, reason, detail, pictures: Object.values(fields.thumbs || {}).map(storedAddress) })
    },
    '&p=pay&do=afterReceipt': ({ fields, member }) => {
      const buyer = member()
      // The form sends the id of the request, not of the order, so the order is found through it,
      // among those of this buyer.
      const order = world.orders.find(one => one.buyer === buyer && asked(one, fields.afterid))
      const carrier = carriers.find(({ alias }) => alias === fields.alias)
      if (!order || !carrier) throw refuse('售后状态已变化')
      if (!fields.expresssn) throw refuse('请填写物流单号')
      sendBack(world, order, { company: carrier.name, number: fields.expresssn })
    },

    '&p=order&do=commentPage': ({ fields, member }) => reviewed(orderOf(world, member(), fields.order_id)),
    '&p=Goods&do=getPayOnlieOrder': ({ fields, member }) => reviewed(orderOf(world, member(), fields.orderid)),
    '&p=pay&do=orderComment': ({ fields, member }) => review(world, orderOf(world, member(), fields.id), fields)
  }
}
