/*
 * Takes a purchase from the order page to its payment and the gift afterwards. Preview and
 * creation both pass through chosen, so they work from the same selection and terms; creation then
 * bills again and holds stock, points and red packet. Paying from the balance settles an order at
 * once, while the other ways leave a callback in world.payments that settles it later. Red packets
 * live in a map inside this feature, the rest in the shared world.
 */
import { goodsPlugins } from '../data/goodsCards'
import { storeOf } from '../data/stores'
import { refuse, type Call, type Feature, type Member } from '../feature'
import { addOrder, cents, findOrder, markPaid, myOrders, select, wayOf, yuan, type Order, type Selection } from '../orders'
import { picture } from '../pictures'
import { billOf, cardLevels, cityFreight, terms, type RedPacket } from '../prices'

/**
 * Used for the result page and as the title of the gift, so both show the same words.
 */
const thanks = (storename: string) => `${storename} 感谢惠顾 减 3 元`

/** The ways of having a goods that its `usestatus` allows. */
const allowedUses: Record<number, number[]> = { 0: [0], 1: [1], 2: [0, 1], 4: [0, 2, 3] }

export const checkout: Feature = world => {
  // Keyed by mid and filled at a member's first request. Later calls get the same array, so used
  // flags and added packets last as long as this feature instance.
  const packets = new Map<string, RedPacket[]>()
  const packetsOf = ({ mid }: Member) => {
    if (!packets.has(mid)) {
      packets.set(mid, [
        {
          id: `${mid}-1`,
          title: '新人见面礼',
          label: '平台',
          cut_money: '5.00',
          full_money: '30.00',
          redpack_type: 1,
          use_where: '全平台商品',
          time: '2027-01-31 前有效'
        },
        {
          id: `${mid}-2`,
          title: '冬日暖心红包',
          label: '平台',
          cut_money: '20.00',
          full_money: '150.00',
          redpack_type: 1,
          use_where: '美食类商品',
          time: '2027-02-28 前有效'
        }
      ])
    }
    return packets.get(mid)!
  }

  const addressFor = ({ mid }: Member) => world.addresses.find(one => one.mid === mid && one.type === '0' && one.status === 1)
  // Goods of types '5', '7' and '8' take no packets. For the others the goods total is compared in
  // cents: 2 × 1500 = 3000 just reaches a full_money of '30.00'.
  const usablePackets = (member: Member, { goods, unit, num }: Selection) =>
    ['5', '7', '8'].includes(goods.type) ? [] : packetsOf(member).filter(packet => !packet.used && unit * num >= cents(packet.full_money))
  // An unpaid order already uses up the first-order price. Once cancelled (status 5) it no longer
  // counts, and neither do orders without goods.
  const isFirstOrder = (member: Member) => !!member.isNew && !myOrders(world, member).some(({ goods, status }) => goods && status !== 5)

  function chosen(call: Call) {
    const member = call.member()
    const selection = select(world, member, call.fields)
    const offer = terms(member, selection, isFirstOrder(member))
    // For type '8' the points are the price, so too few are refused. For other types they are only
    // a discount.
    if (selection.goods.type === '8' && offer.points > Number(member.credit1 ?? 0)) throw refuse('积分不足')
    return { member, selection, offer }
  }

  function preview(call: Call) {
    // Nothing is held here. Stock or points may change before the order is sent, which is why
    // createOrder works everything out again.
    const { member, selection, offer } = chosen(call)
    const { goods, spec, num, unit } = selection
    // Amounts are computed in cents and leave as yuan strings. The card prices are an object keyed
    // by levelid, or an empty array if the goods has none.
    return {
      plugin: goodsPlugins[goods.type],
      sid: goods.sid,
      goodsimg: goods.logo,
      goodsname: goods.goods_name,
      optionname: spec?.title ?? '',
      goodsprice: yuan(unit),
      expressprice: yuan(offer.express),
      usestatus: wayOf(goods),
      address: addressFor(member) ?? '',
      delevery: { use_make: Number(goods.id === '302'), use_own: 1, use_store: 1 },
      mobile: call.fields.thmobile || member.mobile,
      realname: call.fields.thname || member.nickname,
      halfcardflag: member.cardLevel ? 1 : 0,
      vipdiscount: yuan(offer.held),
      is_openvip: 1,
      carddiscount: offer.hasCardPrice
        ? Object.fromEntries(cardLevels.map(({ levelid }) => [levelid, { vipprice: yuan(offer.perUnit(levelid)) }]))
        : [],
      credit: offer.points,
      allcredit: member.credit1 ?? 0,
      creditdiscount: yuan(goods.type === '8' ? 0 : offer.points),
      storeredmoney: '0.00',
      is_com_dis: 0,
      com_dis_price: '0.00',
      firstdiscount: yuan(offer.first),
      fullreducelist: { title: '满减优惠', list: offer.reductions },
      redpacklist: { list: usablePackets(member, selection) },
      diyformid: '',
      threestatus: 0,
      num
    }
  }

  function createOrder(call: Call) {
    // All refusals in this function come before the first change, so a refused request takes no
    // stock, points or packet.
    const { member, selection } = chosen(call)
    if (!member.mobile) throw refuse('未绑定手机号')
    const { fields } = call
    const { goods, spec, num, unit, bargain } = selection
    const usestatus = Number(fields.usestatus)
    // Goods of way 4 accept 0, 2 or 3 but not 1. A missing usestatus becomes NaN, which is in no
    // list and is refused too.
    if (!allowedUses[wayOf(goods)]!.includes(usestatus)) throw refuse('请选择配送方式')
    // Only the member's own addresses are searched. Usestatus 0 needs none, so an addressid sent
    // with it is ignored.
    const address = usestatus > 0 ? world.addresses.find(one => one.mid === member.mid && one.id === String(fields.addressid)) : undefined
    if (usestatus > 0 && !address) throw refuse('请选择收货地址')
    const packet = usablePackets(member, selection).find(({ id }) => id === fields.redpackid)
    // No redpackid or '0' means no packet. Any other id must still be usable, or the member would
    // pay more than the page showed.
    if (fields.redpackid && fields.redpackid !== '0' && !packet) throw refuse('红包已失效，请重新选择')
    // The rest of the bill is spread into the order below. It stands first there, so the fields
    // named after it win.
    const { due, points, card, cardPrice, ...bill } = billOf(member, selection, { isFirstOrder: isFirstOrder(member), packet, fields })

    // What an order holds comes back when it ends unpaid.
    const hold = (sign: 1 | -1) => {
      // Sign 1 takes and -1 gives back: with num 2, a spec stock of 10 goes to 8 and returns to
      // 10. Both directions share these lines so that they can't drift apart.
      if (spec) spec.stk -= sign * num
      if (packet) packet.used = sign > 0
      if (bargain) bargain.ordered = sign > 0
      if (points) member.credit1 = Number(member.credit1) - sign * points
    }
    goods.stk -= num
    hold(1)
    const order = addOrder(world, member, {
      ...bill,
      plugin: goodsPlugins[goods.type],
      title: goods.goods_name,
      price: due,
      goods,
      num,
      optionname: spec?.title ?? '',
      unitPrice: unit,
      usestatus,
      address: address && { ...address },
      contact: { name: fields.thname, mobile: fields.thmobile },
      remark: fields.remark,
      credit: points,
      redpack: cents(packet?.cut_money),
      card: cardPrice,
      // Teams of this city are complete at once.
      ...(goods.type === '3' && { fightstatus: 2, groupstatus: 2 }),
      release: () => hold(-1),
      // Runs on payment, so an unpaid order gives neither card level nor points. It reads order,
      // which is set only once addOrder has returned, so it must not be called during that call.
      onPaid() {
        if (card) member.cardLevel = card.levelid
        // One point for each full yuan: 2350 cents earn 23.
        order.earned = Math.floor(due / 100)
        member.credit1 = Number(member.credit1 ?? 0) + order.earned
      }
    })
    // Status 1 sends the order on to payment. With nothing due it is marked paid here, because no
    // payment request will follow.
    if (due > 0) return { status: 1, orderid: order.id, tid: order.tid, plugin: order.plugin }
    markPaid(order, goods.type === '8' ? '积分支付' : '无需支付')
    return { status: 0, orderid: order.id, recordid: order.id, tid: order.tid, plugin: order.plugin }
  }

  // Lets only status 0 through. Cancelled orders are checked first to get their own message
  // instead of the one for paid orders.
  function payable(order: Order): Order {
    if (order.status === 5) throw refuse('订单已取消，请重新下单')
    if (order.status !== 0) throw refuse('订单已支付，请勿重复支付')
    return order
  }
  // Searches the member's own orders, so another member's number is answered as unknown.
  const byNumber = (member: Member, tid: unknown) => {
    const order = myOrders(world, member).find(one => one.tid === tid)
    if (!order) throw refuse('订单不存在')
    return order
  }

  return {
    '&p=pay&do=orderSubmit': preview,
    '&p=halfcard&do=cardList': () => ({ list: cardLevels, payclose: 0 }),
    '&p=pay&do=getFreight': call => {
      const member = call.member()
      // The address must belong to the member, but the freight itself depends only on
      // deliverystatus.
      if (!world.addresses.some(({ id, mid }) => id === call.fields.addressid && mid === member.mid)) throw refuse('请选择收货地址')
      return { deliverymoney: yuan(cityFreight(call.fields.deliverystatus)), makeorderno: '', nkorderno: `D${world.nextId()}` }
    },
    '&p=pay&do=createOrder': createOrder,
    '&p=pay&do=getOrderInfo': call => {
      const member = call.member()
      const order = payable(findOrder(world, member, call.fields.orderid))
      // The remaining time is in whole seconds, 90,400 ms giving 90. It never falls below 1, even
      // if the order is just lapsing.
      return {
        tid: order.tid,
        goodname: order.title,
        price: yuan(order.price),
        sytime: Math.max(1, Math.round((order.lapses - Date.now()) / 1000)),
        credit: 1,
        balance: member.credit2 ?? '0.00',
        wechat: 1,
        alipay: 1,
        yunpay: 0,
        yltmpay: 0,
        lklpay: 0,
        storevip: 0
      }
    },
    '&p=pay&do=requestPay': call => {
      const member = call.member()
      const order = payable(byNumber(member, call.fields.order_no))
      const balance = cents(member.credit2)
      if (Number(call.fields.pay_type) === 1) {
        // Both sides are cents. A credit2 of '50.00' and a price of 3000 leave '20.00'; a balance
        // equal to the price is enough.
        if (balance < order.price) throw refuse('余额不足')
        member.credit2 = yuan(balance - order.price)
        markPaid(order, '余额支付')
        return { status: 1 }
      }
      // The phone's payment service tells this server by itself once it has the money.
      world.payments.set(order.tid, () => markPaid(order, Number(call.fields.pay_type) === 3 ? '支付宝支付' : '微信支付'))
      // Type 3 gets one string of parameters, the other types an object. In both cases the order
      // is still unpaid when this reply goes out.
      if (Number(call.fields.pay_type) === 3) return `out_trade_no=${order.tid}&total_amount=${yuan(order.price)}`
      return {
        timeStamp: String(Math.floor(Date.now() / 1000)),
        nonceStr: order.id,
        package: `prepay_id=${order.tid}`,
        paySign: `signed-${order.tid}`
      }
    },
    '&p=pay&do=payOver': call => {
      const order = byNumber(call.member(), call.fields.tid)
      // Three states are refused, each with its own message. Status 7 differs from 5 in that money
      // had arrived and was returned.
      if (order.status === 0) throw refuse('还没有收到这笔付款')
      if (order.status === 5) throw refuse('订单已取消')
      if (order.status === 7) throw refuse('订单已取消，付款已原路退回')
      // An order without goods may have no store, and then the coupon list is left out.
      const store = storeOf(order.goods?.sid)
      return {
        plugin: order.plugin,
        orderid: order.id,
        price: yuan(order.price),
        paytype: order.paytype,
        vipdiscount: yuan(order.byCard ?? 0),
        integral: order.earned ?? 0,
        balance: '0.00',
        fightstatus: order.fightstatus,
        fightgoodsid: order.goods?.id,
        couponlist: store ? [thanks(store.storename)] : undefined,
        getcouflag: Number(!!order.thanked),
        paidprid: order.id,
        redpacklist: [],
        advs: [
          {
            thumb: picture('wrapped-gift+sparkles', 750, 220, { title: '分享给好友', text: '各得一个红包' }),
            thumburl: 'pages/subPages/redpacket/redsquare'
          }
        ]
      }
    },
    '&p=pay&do=getCoupon': call => {
      const member = call.member()
      const order = findOrder(world, member, call.fields.id)
      // The gift needs a paid order and is given once per order.
      if (!order.paytime || order.thanked) throw refuse('您已经领取过了')
      order.thanked = true
      const title = thanks(storeOf(order.goods?.sid)?.storename ?? '')
      // The new packet joins the same array that usablePackets reads, so it can be used for the
      // next purchase from 20.00 on.
      packetsOf(member).push({
        id: `${order.id}-3`,
        title,
        label: '支付有礼',
        cut_money: '3.00',
        full_money: '20.00',
        redpack_type: 1,
        use_where: '全平台商品',
        time: '2027-03-31 前有效'
      })
    }
  }
}
