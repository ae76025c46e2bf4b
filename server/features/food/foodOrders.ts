/*
 * Previews and creates food orders that may span several stores. Both handlers start with chosen,
 * which picks the buyer's cart lines, groups them by store and refuses when nothing is left or a
 * kitchen is closed. The preview prices each group with foodTerms and adds the bills up. Creating
 * an order prices the groups again, checks the delivery rules for each store and hands them to
 * orderFood in one call.
 */
import { Base64 } from 'js-base64'
import type { CartSelection } from '@/features/food/cart'
import type { FoodOrderActions } from '@/features/food/foodOrderActions'
import { refuse, type Feature, type Fields } from '../../feature'
import { cartOf, unitPrice, type CartLine } from '../../world/dishes'
import {
  byStore,
  foodTerms,
  LEAST_BROUGHT,
  orderFood,
  orderLine,
  pointsFor,
  RANGE,
  tableOf,
  waysOf,
  type FoodWay
} from '../../world/foodOrders'
import { isServing } from '../../world/hours'
import { balance, yuan } from '../../world/money'
import { choiceText } from '../../world/orders'
import { distance, distanceText, placeOf } from '../../world/places'
import { storeOf } from '../../world/stores'
import type { Member } from '../../world/people'
import { addressEntry, defaultAddress } from '../addresses'
import { packetCard } from '../checkout/checkout'

type Chosen = CartSelection[number] & { remark?: string; redpackid?: string }

/**
 * Bad base64 and bad JSON both end in the same refusal, which asks the buyer to choose again.
 */
function selectionOf(goodsinfo: unknown): Chosen[] {
  try {
    return JSON.parse(Base64.decode(String(goodsinfo))) as Chosen[]
  } catch {
    throw refuse('请重新选择要购买的商品')
  }
}

/**
 * Values other than 1 and 2, also missing ones, become 0, the way that needs no address.
 */
const wayOf = (way: unknown) => ([1, 2].includes(Number(way)) ? Number(way) : 0) as FoodWay

export const foodOrders: Feature<FoodOrderActions> = world => {
  /** The ordered lines by store: one store's whole cart, or the chosen lines. */
  function chosen(buyer: Member, { sid, goodsinfo }: Fields) {
    const selection: Chosen[] = goodsinfo ? selectionOf(goodsinfo) : []
    // An id must match together with its store. Both sides are compared as text, so a numeric sid
    // of 2 in the JSON fits a store whose sid is the text 2.
    const isChosen = ({ store, id }: CartLine) =>
      selection.some(one => String(one.sid) === store.sid && one.cartid.some(line => String(line) === id))
    // The selection only filters the buyer's own cart, so an id from elsewhere adds nothing.
    const lines = goodsinfo ? cartOf(world, buyer).filter(isChosen) : cartOf(world, buyer, storeOf(world, sid))
    if (!lines.length) throw refuse('购物车里没有要购买的商品')
    const parts = byStore(lines)
    // One closed store refuses the whole purchase, and the message names the first one found.
    const resting = parts.map(([line]) => line!.store).find(store => !isServing(world, store))
    if (resting) throw refuse(`${resting.storename} 休息中，${resting.closed ? '暂时不能下单' : `请在营业时间内下单：${resting.hours}`}`)
    return { selection, parts }
  }

  return {
    '&p=citydelivery&do=deliveryOrderSubmit': call => {
      const fields: Fields = call.fields
      const buyer = call.member()
      const table = tableOf(world, fields.tableid)
      const { parts } = chosen(buyer, fields)
      const ways = waysOf(parts.map(([line]) => line!.store))
      const bills = parts.map(lines => ({ ...foodTerms(world, buyer, lines, { way: wayOf(fields.type), table }), lines }))
      const sum = (name: 'goods' | 'packing' | 'freight' | 'reduced' | 'member' | 'red' | 'sum') =>
        bills.reduce((total, bill) => total + bill[name], 0)
      const address = defaultAddress(world, buyer)
      const points = pointsFor(world, buyer, bills)
      // The member discount comes off the total of all stores, which stops at zero: 30 with a
      // discount of 35 gives 0. At a table, use_own is the only way switched on.
      return {
        list: bills.map(({ store, lines, freight, packing, reduced, packets, ...bill }) => ({
          sid: store.sid,
          storename: store.storename,
          distance: distanceText(call.at, store.at),
          goodlist: lines.map(line => ({
            thumb: line.dish.logo,
            name: line.dish.title,
            specname: choiceText(orderLine(line)),
            price: yuan(unitPrice(line)),
            num: line.num,
            creditmoney: ''
          })),
          redpacklist: { list: packets.map(packetCard) },
          deliverymoney: yuan(freight),
          alldeliverymoney: yuan(freight),
          packingmoney: yuan(packing),
          bzftext: '包装费',
          fulldkmoney: yuan(reduced),
          allmoney: yuan(bill.sum),
          deliverydistance: RANGE,
          lowdeliverymoney: yuan(LEAST_BROUGHT),
          makeorderno: '',
          nkorderno: freight ? `D${store.sid}${world.clock.now}` : ''
        })),
        statistics: {
          goodallmoney: yuan(sum('goods')),
          toatlprice: yuan(Math.max(0, sum('sum') - sum('member'))),
          packingmoney: yuan(sum('packing')),
          deliveryprice: yuan(sum('freight')),
          vipdiscount: yuan(sum('member')),
          fulldiscount: yuan(sum('reduced')),
          credit: points,
          allcredit: balance(world, buyer, 'points'),
          creditdiscount: yuan(points),
          storeredmoney: yuan(sum('red')),
          use_own: Number(!!table || ways.includes(0)),
          use_store: Number(!table && ways.includes(1)),
          use_make: Number(!table && ways.includes(2)),
          defaultType: 0
        },
        address: address ? addressEntry(address) : [],
        thinfo: { thname: buyer.nickname, thmobile: buyer.mobile },
        ...(table && { tableinfo: { name: table.name, peoplenum: table.seats, mealfee: yuan(table.fee) } }),
        newdiy: 0
      }
    },

    '&p=citydelivery&do=createDeliveryOrder': call => {
      const fields: Fields = call.fields
      const buyer = call.member({ phone: true })
      // An unknown table is refused below instead of quietly becoming an order without one.
      const table = fields.tableid ? tableOf(world, fields.tableid) : undefined
      if (fields.tableid && !table) throw refuse('桌位不存在，请重新扫码')
      const { parts, selection } = chosen(buyer, fields)
      // A table fixes the way at 0, whatever buytype says.
      const way = table ? 0 : wayOf(fields.buytype)
      if (!table && !waysOf(parts.map(([line]) => line!.store)).includes(way)) throw refuse('商家不支持这种配送方式')
      // Only the buyer's own addresses are searched, so another member's id ends in the refusal
      // below.
      const address = way ? world.addresses.find(one => one.owner === buyer && one.id === fields.addressid) : undefined
      if (way && !address) throw refuse('请选择收货地址')

      const home = address && placeOf({ lat: address.lat, lng: address.lng })

      // The parts are worked out before orderFood is called, so a refusal for one store stops the
      // purchase for all of them. With eatstatus 1 at a table at least one diner is counted: an
      // eatnum of 3 gives 3, a missing one gives 1.
      const orders = orderFood(world, buyer, {
        parts: parts.map(lines => {
          const { store } = lines[0]!
          const { packets, sum } = foodTerms(world, buyer, lines, { way, table })
          if (way === 1 && home && distance(store.at, home) > RANGE)
            throw refuse(`${store.storename} 只送 ${RANGE} 公里以内，您的地址超出配送范围`)
          // The least sum holds for each store's part, not for the whole purchase; a part equal to
          // it passes.
          if (way === 1 && sum < LEAST_BROUGHT) throw refuse(`${store.storename} 满${yuan(LEAST_BROUGHT)}元起送`)
          // An order by sid has no selection, so its remark and packet id stand directly in the
          // fields.
          const { remark, redpackid } = selection.find(({ sid }) => String(sid) === store.sid) ?? (fields as Chosen)
          // Only packets that foodTerms offers for this store count. One that is gone stops the
          // order, so the buyer does not pay more unnoticed.
          const packet = packets.find(({ id }) => id === String(redpackid))
          if (redpackid && !packet) throw refuse('红包已失效，请重新选择')
          return { lines, remark, packet }
        }),
        way,
        table,
        address,
        diners: table && Number(fields.eatstatus) === 1 ? Math.max(1, Number(fields.eatnum) || 1) : 0,
        usesPoints: Number(fields.creditstatus) === 1,
        usesRed: Number(fields.storeredstatus) === 1
      })
      // One price above zero is enough to ask for payment: prices 0 and 12 give the tid of the
      // second order. If nothing is due, the first order's tid goes back with nopaystatus 1.
      const due = orders.find(({ price }) => price > 0)
      return due ? { nopaytid: 0, info: due.tid } : { nopaytid: orders[0]!.tid, nopaystatus: 1 }
    }
  }
}
