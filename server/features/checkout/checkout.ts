/*
 * Takes an order from the form through payment to the result page. The form and the creation of an
 * order choose goods and terms through the same helper, so both start from the same prices.
 * Placing an order leaves the card and team steps in a callback for the time of payment. The
 * cashier then finds orders by id or by payment number, and orders with the same number are paid
 * as one sum. The thank-you packet can be claimed after payment.
 */
import type { CheckoutActions } from '@/features/checkout/actions'
import { unanswered } from '../../data/customForm'
import { refuse, type Call, type Feature, type Fields } from '../../feature'
import { picture } from '../../pictures'
import { enrolmentForm } from '../activities'
import { addressEntry, defaultAddress } from '../addresses'
import { ticketDesk } from './tickets'
import { goodsPlugins } from '../../world/goods'
import type { House } from '../../world/houses'
import { balance, yuan } from '../../world/money'
import { earnedPoints, isOver, pay, place, storeOfOrder, type Order, type Use } from '../../world/orders'
import { givePacket, validText, type Packet } from '../../world/packets'
import { hasCard, takeCard, type Member } from '../../world/people'
import { billOf, cardLevels, cityFreight, reductionList, select, terms } from '../../world/prices'
import { isManager } from '../../world/stores'
import { checkTeam, includes, joinTeam, openTeam, openTeams, teamStatus } from '../../world/teams'

/**
 * Used both on the result page and as the packet's title. The 3 yuan in the text must match the
 * `cut` of 300 cents in `getCoupon`.
 */
const thanks = (order: Order) => `${storeOfOrder(order)?.storename ?? ''} 感谢惠顾 减 3 元`

/** Delivery methods by `usestatus`, and the methods that each way of selling allows. */
const uses: Use[] = ['shop', 'parcel', 'store', 'rider']
/**
 * The values are positions in `uses`: way 4 allows 0, 2 and 3, that is shop, store and rider, and
 * refuses 1, parcel.
 */
const allowedUses = { 0: [0], 1: [1], 2: [0, 1], 4: [0, 2, 3] }

/**
 * `full` is in cents: 2000 gives 满20可用, and 0 gives 无门槛.
 */
export const thresholdText = ({ full }: Pick<Packet, 'full'>) => (full ? `满${full / 100}可用` : '无门槛')

/** The red packet card of the order form and the member's lists. */
export const packetCard = (packet: Packet) => ({
  id: packet.id,
  title: packet.title,
  label: '平台',
  cut_money: packet.tenths ? `${packet.tenths}折` : yuan(packet.cut),
  full_money: packet.tenths ? thresholdText(packet) : yuan(packet.full),
  redpack_type: packet.tenths ? 5 : 1,
  cut_discount: packet.tenths,
  use_where: packet.where,
  time: validText(packet)
})

/** Omits the payment actions that need an outside partner. */
type CityCheckout = Omit<CheckoutActions, '&p=taxipay&do=pay_adv' | '&p=taxipay&do=tabInfo'>

export const checkout: Feature<CityCheckout> = world => {
  const tickets = ticketDesk(world)
  // Chooses the goods and works out their terms for form and order alike. Goods priced in points
  // are refused here when the points don't suffice, so the form can't be opened for them either.
  function chosen({ fields, member }: Call<Fields>) {
    const buyer = member()
    const selection = select(world, buyer, fields)
    const offer = terms(world, buyer, selection)
    if (selection.goods.points && offer.points > balance(world, buyer, 'points')) throw refuse('积分不足')
    return { buyer, selection, offer }
  }
  // Matching the owner keeps members from using each other's addresses. The id is compared as
  // text, so 1 and "1" find the same address.
  const addressOf = (owner: Member, id: unknown) => world.addresses.find(one => one.owner === owner && one.id === String(id))

  /** Every manager of a store can pay for the store's listings. */
  const isFor = (member: Member) => (order: Order) => {
    const { buyer, status, listing } = order
    // This way in is open only while the order has status 0 and the listing is unpaid; afterwards
    // just the buyer finds the order.
    const isOfStore = status === 0 && listing?.state === 'unpaid' && listing.store && isManager(listing.store, member)
    return buyer === member || !!isOfStore
  }
  // Several orders may carry the same number and this returns the first, so amounts have to come
  // from `sumOf`: orders of 3000 and 1500 cents make 4500 due.
  function byNumber(member: Member, tid: unknown): Order {
    const order = world.orders.filter(isFor(member)).find(one => one.tid === tid)
    if (!order) throw refuse('订单不存在')
    return order
  }
  /** Food orders of several stores share one payment. */
  const sumOf = ({ tid }: Order, read = ({ price }: Order) => price) =>
    world.orders.reduce((sum, one) => (one.tid === tid ? sum + read(one) : sum), 0)
  // Returns the order so that calls can be chained. Cancelled is tested first, as the second test
  // treats whatever isn't 0 as paid.
  function payable(order: Order): Order {
    if (order.status === 5) throw refuse('订单已取消，请重新下单')
    if (order.status !== 0) throw refuse('订单已支付，请勿重复支付')
    return order
  }

  return {
    ...tickets.actions,
    '&p=pay&do=orderSubmit': call => {
      const { fields } = call
      const { buyer, selection, offer } = chosen(call)
      const { goods, spec, unit } = selection
      // An unknown or missing address falls back to the default one here, while `createOrder`
      // refuses it.
      const address = addressOf(buyer, fields.addressid) ?? defaultAddress(world, buyer)
      // One point is worth one cent: 500 points give a `credit` of 500 and a discount of 5 yuan.
      // For goods priced in points the discount is 0, since the points are the price.
      // `carddiscount` is an object by card level, or an empty array when there is no card price.
      return {
        plugin: goodsPlugins[goods.type],
        sid: goods.store.sid,
        goodsimg: goods.logo,
        goodsname: goods.title,
        optionname: spec?.title ?? '',
        goodsprice: yuan(unit),
        expressprice: yuan(offer.express),
        usestatus: goods.way,
        address: address ? addressEntry(address) : '',
        delevery: { use_make: Number(goods.id === '302'), use_own: 1, use_store: 1 },
        mobile: fields.thmobile || buyer.mobile,
        realname: fields.thname || buyer.nickname,
        halfcardflag: Number(hasCard(world, buyer)),
        vipdiscount: yuan(offer.held),
        is_openvip: Number(!selection.prize),
        carddiscount: offer.hasCardPrice
          ? Object.fromEntries(cardLevels.map(({ levelid }) => [levelid, { vipprice: yuan(offer.perUnit(levelid)) }]))
          : [],
        credit: offer.points,
        allcredit: balance(world, buyer, 'points'),
        creditdiscount: yuan(goods.points ? 0 : offer.points),
        storeredmoney: '0.00',
        is_com_dis: 0,
        com_dis_price: '0.00',
        firstdiscount: yuan(offer.first),
        fullreducelist: { title: '满减优惠', list: offer.reductions.length ? reductionList : [] },
        redpacklist: { list: offer.packets.map(packetCard) },
        ...enrolmentForm(goods),
        ...tickets.offer(goods),
        threestatus: 0
      }
    },
    '&p=pay&do=getFreight': ({ fields, member }) => {
      if (!addressOf(member(), fields.addressid)) throw refuse('请选择收货地址')
      return { deliverymoney: yuan(cityFreight(fields.deliverystatus)), makeorderno: '', nkorderno: `D${world.nextId()}` }
    },

    '&p=pay&do=createOrder': call => {
      const { fields } = call
      const { buyer, selection, offer } = chosen(call)
      // Asks for the member again with the phone option, which the form's preview doesn't need.
      call.member({ phone: true })
      const { goods, spec, num, unit, bargain, prize, isTeam } = selection
      // `unanswered` yields the question to name in the refusal, and goods without a form pass
      // with an empty list.
      const missing = unanswered(enrolmentForm(goods).diyform?.list ?? [], fields.datas || undefined)
      if (missing) throw refuse(`请填写${missing}`)
      const usestatus = Number(fields.usestatus)
      // A method that isn't a number is refused here as well, because it is in none of the lists.
      if (!allowedUses[goods.way].includes(usestatus)) throw refuse('请选择配送方式')
      const address = usestatus > 0 ? addressOf(buyer, fields.addressid) : undefined
      if (usestatus > 0 && !address) throw refuse('请选择收货地址')
      const visitors = goods.ticket && tickets.checked(buyer, goods, num, fields.pftdatas)
      // Looks among the packets offered for this selection, so one that has been used or doesn't
      // fit isn't found. A `redpackid` of 0 means that none was chosen.
      const packet = offer.packets.find(({ id }) => id === fields.redpackid)
      if (Number(fields.redpackid) && !packet) throw refuse('红包已失效，请重新选择')
      const team = world.teams.find(({ id }) => id === fields.groupid)
      // Checked before the order is placed, so a buyer who can't join gets the refusal instead of
      // an order to pay.
      if (isTeam && team) checkTeam(world, team, buyer)

      // The card bought along with the goods is split off: its price is part of the bill, but the
      // member receives it in `onPaid`.
      const { card, ...bill } = billOf(world, buyer, selection, fields, packet)
      const order = place(world, buyer, {
        ...bill,
        plugin: goodsPlugins[goods.type],
        title: goods.title,
        seller: goods.store,
        lines: [{ of: goods, spec, num, unit }],
        use: goods.ticket ? 'ticket' : goods.isCard ? 'cards' : uses[usestatus],
        address: address && { ...address },
        packet,
        remark: fields.remark,
        datas: visitors ? JSON.stringify(visitors) : fields.datas || undefined,
        // Runs on payment, so an order that lapses unpaid neither gives a card nor takes a place
        // in a team.
        onPaid() {
          if (card) takeCard(world, buyer, card.levelid, card.days)
          if (!isTeam) return
          // The team may have changed between ordering and paying. If it is no longer open, or the
          // buyer is already in it, a new team is opened, so the paid order still gets one.
          if (team && openTeams(world, goods).includes(team) && !includes(team.joined, buyer)) joinTeam(world, team, buyer, order)
          else openTeam(world, goods, buyer, order)
        }
      })
      // Linked after `place` has succeeded, so a refused order leaves the bargain or prize free
      // for another try.
      if (bargain) bargain.order = order
      if (prize) prize.order = order
      const { id: orderid, tid, plugin } = order
      // Status 1 sends the client to the cashier; 0 means that the order needs no payment.
      return { status: Number(order.status === 0), orderid, tid, plugin, recordid: orderid }
    },
    '&p=pay&do=getOrderInfo': ({ fields, member }) => {
      const buyer = member()
      // With `deliverystring` the search is by payment number, otherwise by order id.
      const order = world.orders
        .filter(isFor(buyer))
        .find(one => (fields.deliverystring ? one.tid === fields.deliverystring : one.id === fields.orderid))
      if (!order) throw refuse('订单不存在')
      payable(order)
      // The remaining time goes from milliseconds to seconds, 90400 giving 90, and is at least 1
      // so that a payable order never shows 0.
      return {
        tid: order.tid,
        goodname: order.title,
        price: yuan(sumOf(order)),
        sytime: Math.max(1, Math.round((order.lapses - world.clock.now) / 1000)),
        // A top-up of the balance can't be paid from the balance.
        credit: Number(order.plugin !== 'member'),
        balance: yuan(balance(world, buyer, 'balance')),
        wechat: 1,
        alipay: 1,
        yunpay: 0,
        yltmpay: 0,
        lklpay: 0,
        storevip: 0
      }
    },
    '&p=pay&do=requestPay': ({ fields, member }) => {
      const order = payable(byNumber(member(), fields.order_no))
      // Whoever pays becomes the buyer. A manager who pays for a store's listing would otherwise
      // lose sight of the order once its status leaves 0, and `payOver` couldn't find it.
      order.buyer = member()
      const { id, tid, listing, plugin } = order
      const way = Number(fields.pay_type)
      if (way === 1) {
        // The cashier already hides the balance for a top-up; this also refuses a request sent
        // without it.
        if (plugin === 'member') throw refuse('充值不能用余额支付')
        pay(world, tid, '余额支付', 'balance')
        return { status: 1, tieziid: listing?.id }
      }
      // The payment service notifies this server once it has the money.
      world.payments.set(tid, () => pay(world, tid, way === 3 ? '支付宝支付' : '微信支付'))
      // Alipay takes a query string, while the other outside payments get the object of WeChat
      // parameters below.
      if (way === 3) return `out_trade_no=${tid}&total_amount=${yuan(sumOf(order))}`
      return {
        timeStamp: String(Math.floor(world.clock.now / 1000)),
        nonceStr: id,
        package: `prepay_id=${tid}`,
        paySign: `signed-${tid}`
      }
    },
    '&p=pay&do=payOver': ({ fields, member }) => {
      // The result page is for paid orders: unpaid (0), cancelled (5) and cancelled with refund
      // (7) each get their own refusal.
      const order = byNumber(member(), fields.tid)
      if (order.status === 0) throw refuse('还没有收到这笔付款')
      if (order.status === 5) throw refuse('订单已取消')
      if (order.status === 7) throw refuse('订单已取消，付款已原路退回')
      // `bill.member` is a negative line, so its sign is turned: -500 shows as a discount of 5
      // yuan. `type` is the form's kind for a house; otherwise it is 2 for a depositor with a
      // `sid`, 1 for another depositor and undefined without one.
      return {
        // Bills are stored as orders of the member card.
        plugin: order.plugin === 'halfcard' && order.seller ? 'payonline' : order.plugin,
        orderid: order.id,
        price: yuan(sumOf(order)),
        paytype: order.paidBy,
        vipdiscount: yuan(sumOf(order, ({ bill }) => -(bill.member ?? 0))),
        integral: sumOf(order, earnedPoints),
        balance: '0.00',
        fightstatus: teamStatus(order),
        fightgoodsid: order.team?.of.id,
        couponlist: storeOfOrder(order) ? [thanks(order)] : undefined,
        getcouflag: Number(!!order.isThanked),
        recruit_id: order.plugin === 'recruit' ? order.listing?.id : undefined,
        release_sid: order.listing?.store?.sid ?? 0,
        house_id: order.plugin === 'house' ? order.listing?.id : undefined,
        type: order.listing?.kind === 'house' ? (order.listing as House).form.kind : order.depositor && ('sid' in order.depositor ? 2 : 1),
        tieziid: order.listing?.id,
        // A listing in review has no public page to open yet.
        gopocket: Number(order.listing?.state === 'shown'),
        demandid: order.errand && order.id,
        masid: order.plugin === 'taxipay' ? (order.seller as Member).mid : undefined,
        paidprid: order.id,
        usecredit: order.points && !order.bill.points ? order.points : 0,
        redpacklist: [],
        advs: [
          {
            thumb: picture('wrapped-gift+sparkles', 750, 220, { title: '分享给好友', text: '各得一个红包' }),
            thumburl: 'pages/subPages/redpacket/redsquare'
          }
        ]
      }
    },
    '&p=pay&do=getCoupon': ({ fields, member }) => {
      const owner = member()
      // Requires the buyer, so another member's order id ends in the same refusal as a packet
      // already claimed.
      const order = world.orders.find(one => one.buyer === owner && one.id === fields.id)
      if (!order?.paidAt || order.isThanked) throw refuse('您已经领取过了')
      if (isOver(order)) throw refuse('订单已退款，不能领取')
      // The mark on the order limits it to one packet. The packet takes 300 cents off from 2000
      // cents on and lasts 60 days.
      order.isThanked = true
      givePacket(world, owner, { title: thanks(order), cut: 300, full: 2000, days: 60 })
    }
  }
}
