import { goodsPlugins } from '../data/goodsCards'
import { storeOf } from '../data/stores'
import { refuse, type Call, type Feature, type Fields, type Member } from '../feature'
import { addOrder, cents, findOrder, markPaid, myOrders, select, wayOf, yuan, type Order, type Selection } from '../orders'
import { picture } from '../pictures'

interface RedPacket { id: string; title: string; label: string; cut_money: string; full_money: string; redpack_type: number; use_where: string; time: string; usedBy?: string }

const POINTS_TO_CENTS = 1

export const checkout: Feature = world => {
  const packets = new Map<string, RedPacket[]>()
  const packetsOf = ({ mid }: Member) => {
    if (!packets.has(mid)) {
      packets.set(mid, [
        { id: `${mid}-1`, title: '新人见面礼', label: '平台', cut_money: '5.00', full_money: '30.00', redpack_type: 1, use_where: '全平台商品', time: '2027-01-31 前有效' },
        { id: `${mid}-2`, title: '冬日暖心红包', label: '平台', cut_money: '20.00', full_money: '150.00', redpack_type: 1, use_where: '美食类商品', time: '2027-02-28 前有效' }
      ])
    }
    return packets.get(mid)!
  }

  const addressFor = ({ mid }: Member) => world.addresses.find(one => one.mid === mid && one.type === '0' && one.status === 1)
  const freightOf = (selection: Selection) => (wayOf(selection.goods) === 1 || wayOf(selection.goods) === 2 ? 600 : 0)
  const pointsOf = (member: Member, { goods, unit, num }: Selection) => (goods.type === '8' ? Number(goods.price) * num : Math.min(Number(member.credit1 ?? 0), Math.floor(unit * num * 0.1 / POINTS_TO_CENTS)))
  const usablePackets = (member: Member, { goods, unit, num }: Selection) =>
    (goods.type === '8' || goods.type === '5' ? [] : packetsOf(member).filter(packet => !packet.usedBy && unit * num >= cents(packet.full_money)))

  function preview(call: Call) {
    const member = call.member()
    const selection = select(call.fields)
    const { goods, spec, num, unit } = selection
    const credit = pointsOf(member, selection)
    if (goods.type === '8' && credit > Number(member.credit1 ?? 0)) throw refuse('积分不足')
    return {
      plugin: goodsPlugins[goods.type], sid: goods.sid, goodsimg: goods.logo, goodsname: goods.goods_name, optionname: spec?.title ?? '',
      goodsprice: yuan(unit), expressprice: yuan(freightOf(selection)), usestatus: wayOf(goods), address: addressFor(member) ?? '',
      delevery: { use_make: 0, use_own: 1, use_store: 1 }, mobile: member.mobile, realname: member.nickname, halfcardflag: 0, vipdiscount: '0.00', is_openvip: 1,
      carddiscount: goods.type === '1' || goods.type === '2' ? { 1: { vipprice: yuan(Math.round(unit * 0.05)) }, 2: { vipprice: yuan(Math.round(unit * 0.1)) } } : [],
      credit, allcredit: member.credit1 ?? 0, creditdiscount: yuan(goods.type === '8' ? 0 : credit * POINTS_TO_CENTS), storeredmoney: '0.00', is_com_dis: 0, com_dis_price: '0.00',
      firstdiscount: '0.00', fullreducelist: { title: '满减优惠', list: goods.type === '2' ? [{ full_money: 300, cut_money: 30 }, { full_money: 150, cut_money: 10 }] : [] },
      redpacklist: { list: usablePackets(member, selection) }, diyformid: '', threestatus: 0, num
    }
  }

  const cardLevels = [
    { id: '1', levelid: '1', name: '湖畔银卡', price: '9.90', days: 30 },
    { id: '2', levelid: '2', name: '湖畔金卡', price: '68.00', days: 365 }
  ]
  const freight = (num: unknown) => (Number(num) === 3 ? 400 : 300)

  /** The server works the amount out by itself: what the app shows is only a preview. */
  function amount(member: Member, selection: Selection, fields: Fields) {
    const { goods, unit, num } = selection
    const level = cardLevels.find(({ id }) => id === fields.vip_card_id)
    const goodsPrice = unit * num
    let due = goodsPrice
    const cardSaving = level && (goods.type === '1' || goods.type === '2') ? Math.round(unit * (level.id === '2' ? 0.1 : 0.05)) : 0
    due -= cardSaving * num
    const points = Number(fields.creditstatus) === 1 || goods.type === '8' ? pointsOf(member, selection) : 0
    if (goods.type === '8' && points > Number(member.credit1 ?? 0)) throw refuse('积分不足')
    if (goods.type !== '8') due -= points * POINTS_TO_CENTS
    const packet = usablePackets(member, selection).find(({ id }) => id === fields.redpackid)
    if (Number(fields.redpackid) !== 0 && fields.redpackid && !packet) throw refuse('红包已失效，请重新选择')
    due -= cents(packet?.cut_money)
    const usestatus = Number(fields.usestatus)
    const delivery = usestatus === 1 ? freightOf(selection) : usestatus === 2 || usestatus === 3 ? freight(usestatus) : 0
    if (usestatus > 1) due += delivery
    const basis = goodsPrice - cardSaving + cents(level?.price)
    const tier = goods.type === '2' ? (basis >= 30000 ? 3000 : basis >= 15000 ? 1000 : 0) : 0
    const price = Math.max(0, due) + (usestatus === 1 ? delivery : 0) + cents(level?.price) - tier
    return { price: Math.max(0, price), points, packet, delivery, tier, level }
  }

  function createOrder(call: Call) {
    const member = call.member()
    if (!member.mobile) throw refuse('未绑定手机号')
    const { fields } = call
    const selection = select(fields)
    const { goods, spec, num, unit, isTeam } = selection
    const usestatus = Number(fields.usestatus)
    const address = addressFor(member)
    if (usestatus > 0 && !address) throw refuse('请选择收货地址')
    const { price, points, packet, delivery, tier, level } = amount(member, selection, fields)
    goods.stk -= num
    if (spec) spec.stk -= num
    if (packet) packet.usedBy = 'order'
    if (points) member.credit1 = Number(member.credit1) - points
    const order = addOrder(world, member, {
      plugin: goodsPlugins[goods.type], title: goods.goods_name, price, goods, num, optionname: spec?.title ?? '', unitPrice: unit, usestatus, address: usestatus ? { ...address! } : undefined,
      contact: { name: fields.thname, mobile: fields.thmobile }, remark: fields.remark, credit: points, redpack: cents(packet?.cut_money), freight: delivery, reduce: tier, card: cents(level?.price),
      fightstatus: isTeam ? 2 : 0, groupstatus: isTeam ? 2 : 0,
      // What an order held comes back when it ends unpaid.
      release() {
        if (spec) spec.stk += num
        if (packet) packet.usedBy = undefined
        if (points) member.credit1 = Number(member.credit1) + points
      }
    })
    if (price > 0) return { status: 1, orderid: order.id, tid: order.tid, plugin: order.plugin }
    markPaid(order, goods.type === '8' ? '积分支付' : '无需支付')
    return { status: 0, orderid: order.id, recordid: order.id, tid: order.tid, plugin: order.plugin }
  }

  function payable(order: Order): Order {
    if (order.status === 5) throw refuse('订单已超时取消，请重新下单')
    if (order.status !== 0) throw refuse('订单已支付，请勿重复支付')
    return order
  }
  const byNumber = (member: Member, tid: unknown) => {
    const order = myOrders(world, member).find(one => one.tid === tid)
    if (!order) throw refuse('订单不存在')
    return order
  }

  return {
    '&p=pay&do=orderSubmit': preview,
    '&p=halfcard&do=cardList': () => ({ list: cardLevels, payclose: 0 }),
    '&p=pay&do=getFreight': call => {
      if (!world.addresses.some(({ id, mid }) => id === call.fields.addressid && mid === call.member().mid)) throw refuse('请选择收货地址')
      return { deliverymoney: yuan(freight(call.fields.deliverystatus)), makeorderno: '', nkorderno: `D${world.nextId()}` }
    },
    '&p=pay&do=createOrder': createOrder,
    '&p=pay&do=getOrderInfo': call => {
      const member = call.member()
      const order = payable(findOrder(world, member, call.fields.orderid))
      return {
        tid: order.tid, goodname: order.title, price: yuan(order.price), sytime: Math.max(1, Math.round((order.lapses - Date.now()) / 1000)),
        credit: 1, balance: member.credit2 ?? '0.00', wechat: 1, alipay: 1, yunpay: 0, yltmpay: 0, lklpay: 0, storevip: 0
      }
    },
    '&p=pay&do=requestPay': call => {
      const member = call.member()
      const order = payable(byNumber(member, call.fields.order_no))
      const balance = cents(member.credit2)
      if (Number(call.fields.pay_type) === 1) {
        if (balance < order.price) throw refuse('余额不足')
        member.credit2 = yuan(balance - order.price)
        markPaid(order, '余额支付')
        return { status: 1 }
      }
      // The phone's payment service tells this server by itself once it has the money.
      world.payments.set(order.tid, () => markPaid(order, Number(call.fields.pay_type) === 3 ? '支付宝支付' : '微信支付'))
      if (Number(call.fields.pay_type) === 3) return `out_trade_no=${order.tid}&total_amount=${yuan(order.price)}`
      return { timeStamp: String(Math.floor(Date.now() / 1000)), nonceStr: order.id, package: `prepay_id=${order.tid}`, paySign: `signed-${order.tid}` }
    },
    '&p=pay&do=payOver': call => {
      const order = byNumber(call.member(), call.fields.tid)
      if (order.status === 0) throw refuse('还没有收到这笔付款')
      if (order.status === 5) throw refuse('订单已取消')
      const store = storeOf(order.goods?.sid)
      return {
        plugin: order.plugin, orderid: order.id, price: yuan(order.price), paytype: order.paytype, vipdiscount: 0, integral: Math.floor(order.price / 100), balance: '0.00',
        fightstatus: order.fightstatus, fightgoodsid: order.goods?.id, couponlist: store ? [`${store.storename} 下次到店减 3 元`] : undefined, getcouflag: 0, paidprid: order.id,
        redpacklist: [], advs: [{ thumb: picture('wrapped-gift+sparkles', 750, 220, { title: '分享给好友', text: '各得一个红包' }), thumburl: 'pages/subPages/redpacket/redsquare' }]
      }
    },
    '&p=pay&do=getCoupon': call => void call.member()
  }
}
