/*
 * Lets the clerks of a store list its orders, refund, accept, ship, finish and redeem them. An
 * action looks up the store or order for the caller, checks the order's state and hands the change
 * to the `world` functions, or refuses with a message. `managed` turns an order into the card that
 * a clerk sees, with texts from `stateName` and `returnText`. `canRefund` serves both the card's
 * refund flag and `refund`, so what is offered and what is accepted follow one rule.
 */
import type { CustomFormAnswer } from '@/components/form/customForm'
import type { ManagedOrder } from '@/features/sales/merchantOrders'
import type { StoreOrderActions } from '@/features/sales/orderActions'
import { carriers } from '../../data/carriers'
import { answer, paged, refuse, type Feature, type Served } from '../../feature'
import type { World } from '../../world'
import { agree, canReturn, checkRead, receiveReturn, wishes } from '../../world/afterSales'
import { stayText } from '../../world/hotels'
import { yuan } from '../../world/money'
import {
  accept,
  choiceText,
  end,
  finish,
  handOut,
  hasRest,
  isOver,
  isPurchase,
  keptOf,
  keptPieces,
  piecesOf,
  returnsOf,
  salePrice,
  storeOfOrder,
  writeOff,
  type Order
} from '../../world/orders'
import { addressText } from '../../world/places'
import { isManager, managers, staff } from '../../world/stores'
import { isFull } from '../../world/teams'
import { DAY, MINUTE } from '../../world/time'
import { listPrice, orderAtWork, orderOfSide, pickupCode, pictureOf, sumText, unitOf } from '../orders/orders'
import { kinds, usedLately, writeOffPage, writeOffsOf } from '../orders/writeOffs'

/**
 * Names of the order types by plugin. A plugin without an entry appears as 商品, both on the card
 * and in the type filter.
 */
const names: Record<string, string> = {
  ...kinds,
  halfcard: '在线买单'
}
const stateNames: Record<Order['status'], string> = {
  0: '待付款',
  1: '待使用',
  2: '已完成',
  3: '已完成',
  4: '待收货',
  5: '已取消',
  7: '已退款',
  8: '待发货',
  9: '已过期',
  10: '退款申请中'
}
const foodStates: Partial<typeof stateNames> = { 1: '待取餐', 4: '配送中', 8: '待接单' }

/** The buyer has sent the goods back. */
const comesBack = ({ after }: Order, type: 2 | 3) => after?.type === type && !!after.parcel

/**
 * A paid group order has status 1 even while members are missing, so the team has to be checked
 * too.
 */
const waitsForTeam = ({ status, team }: Order) => status === 1 && !!team && !isFull(team)

/** The state for the merchant. After an exchange, the store ships again. Orders of incomplete teams need no action. */
const stateOf = (order: Order) => (comesBack(order, 2) ? 8 : waitsForTeam(order) ? 0 : order.status)

/**
 * The first match wins, so the order of the checks matters. An exchange or return hides the plain
 * status: state 1 is still a request, and after that the parcel tells whether the buyer has sent
 * the goods. A refund request, type 1, is left to the checks below.
 */
function stateName(order: Order) {
  const { after, status, plugin, table, use, team } = order
  if (after && after.type > 1) {
    const wish = after.type === 2 ? '换货' : '退货'
    if (after.state === 1) return `申请${wish}`
    return after.parcel ? `买家已寄回，待${after.type === 2 ? '换货' : '退款'}` : `${wish}中，等买家寄回`
  }
  // The rider continues during a refund request, so the order keeps status 4.
  if (after && status === 4) return stateNames[10]
  if (team && waitsForTeam(order)) return `拼团中，还差${team.need - team.joined.length}人`
  if (status === 1 && table) return '用餐中'
  if (status === 1 && use === 'visit') return '待服务'
  // Status 8 reads 待接单 for a food order and 待发货 for a parcel. `||` also catches the `false` of
  // orders that do not use the food names.
  return ((plugin === 'citydelivery' || use === 'store' || use === 'rider') && foodStates[status]) || stateNames[status]
}

/**
 * A refund is possible in three cases: the order can still be returned, the buyer's refund request
 * is open, or the goods of a return have been sent back. An order without lines is never
 * refundable.
 */
const canRefund = (order: Order) =>
  order.lines.length > 0 && (canReturn(order) || (order.after?.type === 1 && order.after.state === 1) || comesBack(order, 3))

/** Tells the seller about open and granted refunds. */
export function returnText(order: Order) {
  const { after, codes } = order
  const { asked, gone, left } = returnsOf(order)
  const used = codes.filter(({ status }) => status === 2).length
  const isOpen = [1, 4, 8].includes(order.status) && left.pieces > 0
  // Parts that do not apply are falsy and drop out before joining. The last part is a list of its
  // own that becomes one line: with one of two pieces refunded it says 已退 1 件 and 还剩 1 件, each
  // with its amount. If that list is empty, it joins to an empty string, which the outer filter
  // removes.
  return [
    order.till?.paid && '已在店内收款，不计入店铺余额',
    after && `买家申请${wishes[after.type]} ${asked.pieces} 件${after.type === 2 ? '' : `，${sumText(asked).trim()}`}`,
    after &&
      left.pieces > asked.pieces &&
      `其余 ${left.pieces - asked.pieces} 件${hasRest(order) ? '照常交给买家' : '等这次申请处理完再继续'}`,
    after?.reason && `原因：${after.reason}`,
    after?.detail && `说明：${after.detail}`,
    [
      gone.pieces && !isOver(order) && `已退 ${gone.pieces} 件${sumText(gone)}`,
      used && isOpen && `已核销 ${used} 件`,
      (gone.pieces || used) && isOpen && `还剩 ${left.pieces} 件${sumText(left)}`
    ]
      .filter(Boolean)
      .join('，')
  ]
    .filter(Boolean)
    .join('\n')
}

/** The order for a clerk. Only managers can decide about refunds and parcels. */
function managed(order: Order, decides: boolean): Served<ManagedOrder> {
  const { plugin, buyer, lines, address, parcel, bill, use, table, after, stay } = order
  const isFood = plugin === 'citydelivery'
  const [line] = lines
  // The sign is turned so that reductions show as a positive amount: -300 for `member` and -200
  // for `points` give 500. Entries missing from the bill count as 0.
  const reduced = -(['member', 'points', 'first', 'packet', 'reduced', 'store'] as const).reduce((sum, name) => sum + (bill[name] ?? 0), 0)
  // Parsing gives a new array, so adding the pictures below does not touch the stored answers.
  const answers = JSON.parse(order.datas || '[]') as Pick<CustomFormAnswer, 'id' | 'title' | 'data'>[]
  if (after?.pictures.length) answers.push({ id: 'img', title: '售后凭证', data: after.pictures })
  // Sums leave out refunded pieces.
  const kept = (cents: number) => (isOver(order) ? cents : keptOf(order, cents))
  // `refundflag`, `deliverytype` for parcels and `afterstatus` depend on `decides`; other clerks
  // get `afterstatus` only in state 5. The deposit is added to `price` after `kept`, so refunded
  // pieces do not reduce it. `num` falls back to 1 if no pieces are counted.
  return {
    id: order.id,
    a: 'a',
    plugin,
    pluginname: order.till ? '会员卡' : (names[plugin] ?? '商品'),
    orderno: order.tid,
    status: stateOf(order),
    statusname: stateName(order),
    mid: buyer.mid,
    // Hotel orders show the guest's name instead of the buyer's.
    nickname: stay?.guest || buyer.nickname,
    mobile: stay?.mobile ?? buyer.mobile,
    name: address?.name ?? stay?.guest ?? buyer.nickname,
    gimg: pictureOf(order),
    gname: order.title,
    optiontitle: line ? choiceText(line) : '',
    num: (isOver(order) ? piecesOf(order) : keptPieces(order)) || 1,
    unitprice: yuan(unitOf(order)),
    ...(lines.length > 1 && {
      goodsarray: lines.map(line => {
        const choice = choiceText(line)
        const name = line.title ?? order.title
        return { name: choice ? `${name}（${choice}）` : name, num: line.num, money: yuan(line.unit) }
      })
    }),
    usetype: isFood ? (table ? '店内就餐' : use === 'counter' ? '到店自取' : use === 'rider' ? '平台配送' : '商家配送') : '',
    express: address
      ? {
          name: address.name,
          tel: address.tel,
          address: addressText(address),
          lat: address.lat,
          lng: address.lng,
          expresssn: parcel?.number ?? '',
          expressname: carriers.find(({ name }) => name === parcel?.company)?.alias ?? ''
        }
      : [],
    tablename: table?.name,
    eatnum: table?.people ?? 0,
    mealfee: yuan(bill.seat ?? 0),
    // Includes the delivery fee, so that the amounts on the card add up.
    packingmoney: yuan(kept((bill.packing ?? 0) + (bill.freight ?? 0))),
    deposit: yuan(bill.deposit ?? 0),
    livetime: stay && stayText(stay),
    remark: order.remark ?? '',
    tiptext: returnText(order),
    markprice: yuan(kept(reduced)),
    price: yuan(kept(order.till?.paid ?? salePrice(order)) + (bill.deposit ?? 0)),
    goodsprice: yuan(kept(listPrice(order))),
    moinfoflag: Number(answers.length > 0),
    moinfo: answers,
    refundflag: Number(decides && canRefund(order)),
    deliverytype: use === 'parcel' ? (decides ? 1 : null) : use === 'store' || use === 'rider' ? 2 : null,
    afterid: after?.id,
    afterstatus: decides || after?.state === 5 ? after?.state : null,
    aftertype: after?.type,
    afterExpresssn: after?.parcel?.number ?? ''
  }
}

/** Refunds an order: at the buyer's request, for returned goods, or on the store's own initiative. */
function refund(world: World, order: Order) {
  // The clerk's list may be outdated, so the rule behind the refund flag is checked again here.
  if (!canRefund(order)) throw refuse('订单状态已变化')
  // Taken before the refund changes the order, because the message reports only what this call
  // added: 1 piece gone before and 3 after give 2.
  const before = returnsOf(order).gone
  if (order.after?.type === 1) agree(world, order)
  else if (order.after) receiveReturn(world, order)
  // A second tap or a clerk with an outdated list must not refund the remaining pieces as well.
  else if (order.grantedAt && world.clock.now - order.grantedAt < MINUTE) throw refuse('刚刚已经退过款，请刷新订单后再操作')
  else end(world, order, 7)
  const { gone } = returnsOf(order)
  return `已退款 ${gone.pieces - before.pieces} 件${sumText({ amount: gone.amount - before.amount })}`
}

/** The "finished" tab contains reviewed and unreviewed orders. */
const tabs: Record<string, number[]> = { 3: [2, 3] }

export const merchantOrders: Feature<StoreOrderActions> = world => ({
  '&p=store&do=orderList': call => {
    const store = call.store(staff)
    const { userid, type, status = '0', keyword = '' } = call.fields
    // `filter` makes a new array, so the sorting leaves `world.orders` as it is.
    const sold = world.orders.filter(order => order.seller === store && order.paidAt && isPurchase(order)).sort((a, b) => b.at - a.at)
    // Status '0' means no filter by state, so incomplete group orders appear there. Other tabs
    // compare the merchant's state: an exchange whose goods were sent back is found under 8, and
    // tab 3 covers 2 and 3.
    const found = sold.filter(
      order =>
        (!userid || order.buyer.mid === userid) &&
        (!type || order.plugin === type) &&
        (status === '0' || (tabs[status] ?? [Number(status)]).includes(stateOf(order))) &&
        order.tid.includes(keyword.trim())
    )
    const { list, total } = paged(found, call.fields)
    // Built from all sold orders, not from the filtered ones, so that choosing a type does not
    // remove the others from the menu.
    const sorts = [...new Set(sold.map(({ plugin }) => plugin))].map(plugin => [plugin, names[plugin] ?? '商品'])
    const decides = isManager(store, call.member())
    return {
      orderlist: list.map(order => managed(order, decides)),
      pagetotal: total,
      typelist: { '': '全部类型', ...Object.fromEntries(sorts) },
      fishimg: 1
    }
  },
  '&p=store&do=storeRefund': ({ fields, member }) => {
    const order = orderAtWork(world, member(), fields.id, managers)
    // A missing `afterid` skips the check; an empty one runs it and stands for a clerk who saw no
    // request.
    if (fields.afterid !== undefined) checkRead(order, fields.afterid)
    return answer({}, refund(world, order))
  },
  '&p=store&do=agreeAfter': ({ fields, member }) => {
    // The order is looked up by the request's id, so the id of a replaced request finds nothing.
    const asked = world.orders.find(({ after }) => after && after.id === fields.afterid)
    checkRead(asked, fields.afterid ?? '')
    agree(world, orderAtWork(world, member(), asked?.id, managers))
  },
  '&p=citydelivery&do=acceptOrderApi': ({ fields, member }) => {
    accept(world, orderAtWork(world, member(), fields.orderid))
    return answer({}, '接单成功')
  },
  '&p=housekeep&do=finishOrder': ({ fields, member }) => {
    finish(world, orderOfSide(world, member(), fields.id))
    return answer({}, '订单已完成')
  },
  '&p=pay&do=sendGoods': ({ fields, member }) => {
    const order = orderAtWork(world, member(), fields.orderid, managers)
    // The client sends the alias, but the order keeps the carrier's name; `managed` turns it back
    // into the alias for the card.
    const carrier = carriers.find(({ alias }) => alias === fields.alias)
    if (!carrier) throw refuse('请选择快递公司')
    // Carrier and number are checked before anything changes, so a refused form leaves the order
    // as it was.
    if (!fields.expresssn) throw refuse('请填写快递单号')
    // A correction needs a parcel on its way, status 4, and leaves the state alone. Otherwise the
    // call takes in the returned goods of an exchange or accepts a waiting order.
    if (fields.edit_flag === '1') {
      if (order.status !== 4) throw refuse('订单状态已变化')
    } else if (comesBack(order, 2)) receiveReturn(world, order)
    else accept(world, order)
    // An earlier `at` is kept, so correcting the number does not move the shipping time.
    order.parcel = { company: carrier.name, number: fields.expresssn, at: order.parcel?.at ?? world.clock.now }
  },
  '&p=store&do=checkcodeCash': call => {
    const store = call.store(staff)
    const typed = (call.fields.verifcode ?? '').trim()
    const order = world.orders.find(
      one => one.seller === store && (pickupCode(one) === typed || one.codes.some(({ code }) => code === typed))
    )
    // Orders with a pickup code skip the question about a second redemption.
    if (order && pickupCode(order)) return handOut(world, order, typed, call.member())
    // Only an unused code leads to the question. A used or unknown one goes on to `writeOff`, so
    // the clerk gets a refusal and not a pointless question.
    const isOpen = order?.codes.some(({ code, status }) => code === typed && status === 1)
    // `apptip` 1 marks a refusal that the same call with `sureapp` '1' gets past. `order!` holds
    // because `isOpen` is true only if an order was found.
    if (isOpen && usedLately(world, order!) && call.fields.sureapp !== '1')
      throw refuse('这笔订单今天已经核销过，是否继续核销？', { apptip: 1 })
    writeOff(world, store, typed, call.member())
  },
  '&p=store&do=verifList': call => {
    const store = call.store(staff)
    // `time` holds two day starts in seconds, separated by a comma; the same value twice means
    // that one day. Without it, the range is open at both ends.
    const { verifmid, keyword = '', time } = call.fields
    // The last day is included.
    const [from = 0, until = Infinity] = time ? time.split(',').map((seconds, index) => Number(seconds) * 1000 + index * DAY) : []
    const all = writeOffsOf(world, call.member()).filter(({ order }) => storeOfOrder(order) === store)
    // Collected before the filters, so that the choice of clerks stays complete while one is
    // selected. Codes without a clerk add nothing.
    const clerks = new Set(all.flatMap(({ code }) => code.by ?? []))
    const found = all.filter(
      ({ order, code }) =>
        (!verifmid || code.by?.mid === verifmid) && (order.tid.includes(keyword) || !!code.by?.nickname.includes(keyword))
    )
    return {
      ...writeOffPage(found, call.fields, [from, until]),
      adminlist: [...clerks].map(({ mid, mobile, nickname }) => ({ mid, mobile, name: nickname }))
    }
  }
})
