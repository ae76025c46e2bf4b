import dayjs from 'dayjs'
import { qrSvg } from '../qr'
import { storeOf } from '../data/stores'
import { paged, refuse, type Feature } from '../feature'
import { endOrder, findOrder, myOrders, wayOf, yuan, type Order } from '../orders'

const time = (milliseconds: number | undefined) => (milliseconds ? dayjs(milliseconds).format('YYYY-MM-DD HH:mm:ss') : '')

export const orders: Feature = world => {
  const listed = (order: Order) => {
    const store = storeOf(order.goods?.sid)
    return {
      id: order.id,
      tid: order.tid,
      plugin: order.plugin,
      status: order.status,
      typeid: order.goods?.type ?? 0,
      activityid: order.goods?.id,
      a: 'a',
      sid: store?.sid ?? 0,
      goodsname: order.title,
      goodsimg: order.goods?.logo,
      optionname: order.optionname,
      goodsprice: yuan(order.unitPrice ?? order.price),
      price: yuan(order.price),
      num: order.num,
      storename: store?.storename ?? '湖畔同城',
      shop_img: store?.logo,
      createtime: time(order.createtime),
      fightstatus: order.fightstatus,
      groupstatus: order.groupstatus,
      surerefund: 0,
      isRemind: order.isRemind,
      recordid: order.id,
      paidprid: 0
    }
  }

  const detail = (order: Order) => {
    const store = storeOf(order.goods?.sid)
    const byCode = !order.usestatus
    const unused = order.codes?.filter(({ status }) => status === 1) ?? []
    return {
      id: order.id,
      orderno: order.tid,
      a: 'a',
      status: order.status,
      usestatus: byCode ? 1 : order.usestatus === 1 ? 2 : 4,
      pluginno: order.goods?.type,
      goodsid: order.goods?.id,
      sid: store?.sid ?? '0',
      createtime: time(order.createtime),
      paytime: time(order.paytime),
      sytime: Math.floor(order.lapses / 1000),
      surerefund: 0,
      isRemind: order.isRemind,
      goodLogo: order.goods?.logo,
      goodName: order.title,
      optionName: order.optionname,
      num: order.num,
      unitPrice: yuan(order.unitPrice ?? order.price),
      expressname: order.shipped ? '云杉快递' : '',
      expresssn: order.shipped ? `YS${order.id}8806` : null,
      expName: order.address?.name,
      expTel: order.address?.tel,
      expAddress:
        order.address &&
        `${order.address.province}${order.address.city}${order.address.county} ${order.address.detailed_address} ${order.address.houseNumber}`,
      codeNum: String(unused.length),
      estimatetime: dayjs(order.createtime).add(60, 'day').format('YYYY-MM-DD'),
      checkcodes: order.codes ?? [],
      storelist: store
        ? [{ storename: store.storename, address: store.address, distance: '1.2km', lat: store.lat, lng: store.lng, mobile: store.mobile }]
        : [],
      qrcode: unused[0] && qrSvg(unused[0].checkcode),
      paytype: order.paytype,
      goodsprice: yuan((order.unitPrice ?? order.price) * order.num),
      expressprice: yuan(order.freight ?? 0),
      cardprice: order.card ? yuan(order.card) : '',
      redpackcount: order.redpack ? yuan(order.redpack) : '',
      creditmoney: order.goods?.type === '8' ? 0 : yuan(order.credit ?? 0),
      usecredit: order.goods?.type === '8' ? order.credit : 0,
      fullreducemoney: yuan(order.reduced ?? 0),
      vipdiscount: yuan(order.byCard ?? 0),
      firstdiscount: yuan(order.first ?? 0),
      refundtime: time(order.refundtime as number | undefined),
      actualprice: yuan(order.price),
      buyremark: order.remark
    }
  }

  return {
    '&p=member&do=orderList': call => {
      const { status = 10, page } = call.fields
      const mine = myOrders(world, call.member()).filter(order => Number(status) === 10 || order.status === Number(status))
      const { list, total } = paged(mine, { page })
      return { myorder: list.map(listed), pagetotal: total, changeflag: 0 }
    },
    '&p=pay&do=orderDetail': call => detail(findOrder(world, call.member(), call.fields.orderid)),
    '&p=Pay&do=getLogisticsInfo': call => {
      const order = findOrder(world, call.member(), call.fields.id)
      return { list: order.shipped ? [{ AcceptStation: '包裹已到达杭州转运中心', AcceptTime: time(Date.now()) }] : [] }
    },
    '&p=pay&do=cancelOrder': call => {
      const order = findOrder(world, call.member(), call.fields.id)
      if (order.status !== 0) throw refuse('订单状态已变化，不能取消')
      endOrder(order)
    },
    '&p=member&do=remindSend': call => {
      const order = findOrder(world, call.member(), call.fields.orderid)
      if (order.status !== 8) throw refuse('订单状态已变化')
      // Stores of this city ship as soon as somebody asks.
      Object.assign(order, { isRemind: 1, shipped: true, status: 4 })
    },
    '&p=pay&do=sureReceive': call => {
      const order = findOrder(world, call.member(), call.fields.id)
      if (order.status !== 4) throw refuse('订单状态已变化')
      order.status = 2
    },
    '&p=citydelivery&do=finishOrder': call => {
      const order = findOrder(world, call.member(), call.fields.id ?? call.query.id)
      if (order.status !== 4 || wayOf(order.goods!) !== 4) throw refuse('订单状态已变化')
      order.status = 2
    }
  }
}
