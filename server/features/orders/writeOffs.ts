/*
 * Lets buyers redeem the codes of their orders and lists what has been redeemed. A redemption
 * finds the buyer's order, checks a password or the order's kind, and only then changes the world
 * through writeOff or handOut. The history runs the other way: writeOffsOf collects pairs of order
 * and code, and writeOffPage filters, pages and totals them. An order's pickup code stands for the
 * whole order, while each of its other codes stands for one piece.
 */
import type { WriteOffActions } from '@/features/orders/writeOffActions'
import { paged, refuse, type Call, type Feature } from '../../feature'
import type { World } from '../../world'
import { yuan } from '../../world/money'
import {
  handOut,
  keptPieces,
  keptPrice,
  returnsOf,
  salePrice,
  storeOfOrder,
  usableCodes,
  writeOff,
  type Order,
  type WriteOffWay
} from '../../world/orders'
import type { Member } from '../../world/people'
import { DAY, when } from '../../world/time'
import { goodsIn, orderOf, pickupCode, worksAt } from './orders'

/** The default password for redeeming codes, for stores that have set none. */
const PASSWORD = '1234'

/**
 * Names for the ways of redeeming. The handlers below pass 4, and a code without a recorded way is
 * treated as 1.
 */
const ways: Record<WriteOffWay, string> = { 1: '输码核销', 2: '扫码核销', 3: '后台核销', 4: '密码核销', 5: '系统自动核销' }
export const kinds: Record<string, string> = {
  rush: '限时抢购',
  groupon: '超值团购',
  nkfightgroup: '好友拼团',
  coupon: '优惠券',
  bargain: '一起砍价',
  consumption: '积分商城',
  activity: '同城活动',
  citydelivery: '外卖',
  hotel: '酒店订房',
  housekeep: '上门服务'
}

/** All redeemed codes that the member may see as buyer, as redeeming clerk or as staff of the store. */
export function writeOffsOf({ orders }: World, member: Member) {
  // The pickup code joins the order's other codes here. The filter drops codes without usedAt,
  // which the sort and writeOffPage rely on when they read usedAt with "!". The newest come first.
  return orders
    .flatMap(order => [...order.codes, ...(order.pickup ? [order.pickup] : [])].map(code => ({ order, code })))
    .filter(({ order, code }) => code.usedAt && (order.buyer === member || code.by === member || worksAt(storeOfOrder(order), member)))
    .sort((one, other) => other.code.usedAt! - one.code.usedAt!)
}

/** Pieces with the buyer. Leaves out pieces with an open refund request. */
const handedOut = (order: Order) => keptPieces(order) - returnsOf(order).asked.pieces

/**
 * A pickup code reports the remaining pieces and price, less what an open refund request asks for.
 * Any other code reports one piece and an even share: a sale of 9000 with 3 codes gives 3000 each.
 */
const writeOffRecord = ({ order, code }: ReturnType<typeof writeOffsOf>[number]) => ({
  avatar: order.buyer.avatar,
  nickname: order.buyer.nickname,
  pluginname: kinds[order.plugin],
  goodimg: goodsIn(order)?.logo,
  remark: order.title,
  optionname: code.line.choice ?? '',
  ...(code === order.pickup
    ? { num: handedOut(order), orderprice: yuan(keptPrice(order) - returnsOf(order).asked.amount) }
    : { num: 1, orderprice: yuan(salePrice(order) / order.codes.length) }),
  verifnickname: code.by?.nickname,
  createtime: when(code.usedAt),
  type: code.how ?? 1,
  storename: storeOfOrder(order)?.storename,
  verifrcode: code.code
})

interface WriteOffFilter {
  page?: string
  type?: string
}

/** One page of redeemed codes, with the totals of all pages. */
export function writeOffPage(all: ReturnType<typeof writeOffsOf>, { page, type }: WriteOffFilter, [from, until]: [number, number]) {
  // The start of the range is included and its end is not, so adjoining ranges never count a code
  // twice. The fallback to 1 must match the one in writeOffRecord, or the filter would disagree
  // with the type shown.
  const found = all.filter(({ code }) => (!type || String(code.how ?? 1) === type) && code.usedAt! >= from && code.usedAt! < until)
  const { list, total } = paged(found, { page })
  return {
    list: list.map(one => ({ ...writeOffRecord(one), orderno: one.order.tid })),
    totalpage: total,
    allnum: found.length,
    allfen: found.reduce((sum, { order, code }) => sum + (code === order.pickup ? handedOut(order) : 1), 0),
    typelist: Object.entries(ways).map(([way, name]) => ({ type: way, name }))
  }
}

/**
 * Looks back a span of DAY from the world's clock, not to midnight. A code used exactly DAY ago no
 * longer counts.
 */
export const usedLately = ({ clock }: World, { codes }: Order) => codes.some(({ usedAt }) => usedAt && clock.now - usedAt < DAY)

export const writeOffs: Feature<WriteOffActions> = world => {
  // The store's own verkey replaces the default password. The comparison is strict, so a number
  // never matches. It throws on a mismatch, so callers must run it before they redeem anything.
  function checkPassword(order: Order, typed: unknown) {
    const own = storeOfOrder(order)?.profile?.verkey as string | undefined
    if (typed !== (own || PASSWORD)) throw refuse(own ? '核销密码不正确' : `核销密码不正确。演示店铺的密码是 ${PASSWORD}`)
  }
  /** Redeems codes of one order. `ids` holds the codes. */
  function useCodes({ fields, member }: Call<{ ids?: unknown }>, allowed: (order: Order) => void) {
    const buyer = member()
    const ids = Object.values(fields.ids ?? {}) as string[]
    // The first code picks the order, and only among the buyer's own. With no ids, ids[0] is
    // undefined and the request is normally refused below.
    const order = world.orders.find(one => one.buyer === buyer && one.codes.some(({ code }) => code === ids[0]))
    if (!order) throw refuse('请选择要使用的核销码')
    allowed(order)
    // Checks all codes before the loop redeems the first, so one used code in the list leaves the
    // others untouched. Codes of a second order fail here too.
    if (!ids.every(id => usableCodes(order).some(({ code }) => code === id))) throw refuse('核销码已使用或已失效')
    for (const id of ids) writeOff(world, storeOfOrder(order)!, id, buyer, 4)
  }

  return {
    '&p=pay&do=selfUse': ({ fields, member }) => {
      const order = orderOf(world, member(), fields.id)
      const pickup = pickupCode(order)
      const codes = usableCodes(order).map(({ code, status }) => ({ id: code, checkcode: code, status }))
      // Asks for confirmation when codes remain and one was used lately. The app repeats the call
      // with sureapp 1 to get past this.
      if (usableCodes(order).length && usedLately(world, order) && Number(fields.sureapp) !== 1)
        throw refuse('这笔订单今天已经核销过，是否继续核销？', { apptip: 1 })
      // A pickup code is offered as a single entry under the order's id. Other codes are offered
      // only in status 1.
      return {
        goodsLogo: goodsIn(order)?.logo,
        goodsName: order.title,
        optionName: order.lines[0]?.choice,
        checkcodes: pickup ? [{ id: order.id, checkcode: pickup, status: 1 }] : order.status === 1 ? codes : [],
        useStatua: Number(order.plugin !== 'consumption')
      }
    },
    '&p=pay&do=useCheckcode': call => useCodes(call, order => checkPassword(order, call.fields.verkey)),
    '&p=consumption&do=writeCheckcode': call =>
      useCodes(call, order => {
        // This route asks for no password, so it accepts only orders of this plugin.
        if (order.plugin !== 'consumption') throw refuse('请输入核销密码')
      }),
    '&p=citydelivery&do=useCheckcode': ({ fields, member }) => {
      const buyer = member()
      const order = orderOf(world, buyer, fields.id)
      checkPassword(order, fields.verkey)
      handOut(world, order, pickupCode(order), buyer, 4)
    },
    '&p=member&do=memberVerifInfo': ({ fields, member }) => {
      const { storeid, time } = fields
      // The time field holds two values in seconds, parted by a comma: "100,200" becomes 100000 to
      // 200000 milliseconds. Without it the range is open at both ends.
      const [from = 0, until = Infinity] = time ? time.split(',').map(seconds => Number(seconds) * 1000) : []
      const own = writeOffsOf(world, member())
      // Taken before the store filter, so that the choice of stores stays complete after one is
      // selected. The Set keeps each store once.
      const stores = new Set(own.map(({ order }) => storeOfOrder(order)!))
      const found = own.filter(({ order }) => !storeid || storeOfOrder(order)?.sid === storeid)
      return {
        ...writeOffPage(found, fields, [from, until]),
        storelist: [...stores].map(({ sid, storename }) => ({ id: sid, storename }))
      }
    }
  }
}
