/*
 * Sets up drivers and distributors and plays the purchases, fares and withdrawals around them.
 * `playDistribution` first links customers to distributors, and each buyer in `purchases` is a
 * customer in one of the circles. It then queues scenes with `ago`, in which orders pass through
 * placing, paying and, depending on the outcome, redeeming or ending. Members, stores and goods
 * must exist beforehand.
 */
import { picture } from '../pictures'
import { qrSvg } from '../qr'
import type { World } from '../world'
import { dealerLevels, INVITE_REWARD, makeDealer } from '../world/distribution'
import type { Driver } from '../world/drivers'
import { goodsOf, goodsPlugins } from '../world/goods'
import { post } from '../world/money'
import { end, pay, place, usableCodes, writeOff } from '../world/orders'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'
import { decideWithdrawal, withdrawMoney } from '../world/withdrawals'

/** Companies that a driver can belong to. */
export const taxiCompanies = [
  { id: '1', name: '湖畔出租' },
  { id: '2', name: '杭州湖畔同城绿色新能源出租汽车服务有限公司（城东分公司）' },
  { id: '3', name: '个体经营' }
]

/** Drivers who take fares in the app, by member. */
export const cityDrivers: Driver[] = [
  { mid: '2', drivername: '周大树', plate1: '浙', plate2: 'A', plate_number: 'T3806', company: taxiCompanies[0]!.name },
  { mid: '24', drivername: '赵铁柱', plate1: '浙', plate2: 'A', plate_number: 'DT9527', company: taxiCompanies[1]!.name }
]

/**
 * The picture is put into the HTML once, when the module loads.
 */
export const dealerAgreement = `<p><b>一、怎么赚佣金</b></p><p>好友通过您分享的链接、海报或二维码来到湖畔同城，就成为您的客户。客户每完成一笔消费，您都能拿到佣金。</p><p><b>二、什么时候到账</b></p><p>订单核销或确认收货后佣金到账，可随时申请提现；退款的订单不结算佣金。</p><p><b>三、请这样推广</b></p><p>如实介绍商品和商家，不群发骚扰信息，不承诺平台没有的优惠。违反约定的，平台有权取消分销资格。</p><p><img src="${picture('handshake+money-bag', 750, 360)}" /></p>`

/**
 * Mentions the screen texts 等级说明 and 未结算 as plain words, so they do not follow if those labels
 * change.
 */
export const dealerHelp = `<p><b>客户是怎么绑定的？</b></p><p>新朋友第一次打开您分享的内容并注册后，就绑定为您的客户，之后的消费都算您的推广订单。</p><p><b>佣金有多少？</b></p><p>按订单实付金额和您的分销等级计算，可以在“等级说明”里查看比例。</p><p><b>为什么有的订单没有佣金？</b></p><p>还没有核销或收货的订单显示“未结算”；退款订单不结算。</p><p><b>多久可以提现？</b></p><p>到账后随时可以申请，审核通过后打款到您选择的账户。</p>`

export const salesHelp = `<p><b>业务员能做什么？</b></p><p>把客户带给您服务的商户，客户在这些商户的每笔消费都会为您结算佣金。</p><p><b>怎么绑定客户？</b></p><p>让客户扫描“我的海报”上的二维码注册即可。</p><p><img src="${picture('money-bag+handshake', 750, 360)}" /></p>`

/**
 * Plain text with line breaks, unlike the HTML texts above. The 5 元 is typed in by hand and is not
 * tied to any constant.
 */
export const inviteRules =
  '1. 分享您的邀请海报，好友扫码注册后加入您的圈子。\n2. 每邀请一位新朋友，奖励 5 元，直接进入余额；好友常来消费，另有奖励，金额以到账为准。\n3. 同一手机号、同一设备只算一次。\n4. 通过虚假注册获得的奖励会被收回。'

/** Distributors, the index of their level, and the customers they have brought. */
const circles: [dealer: string, level: number, customers: string[]][] = [
  ['17', 2, ['2', '12', '14', '1']],
  ['1', 0, ['24', '29', '27', '20', '11', '13', '19']],
  ['19', 0, ['15', '36']],
  ['2', 1, ['18']],
  ['21', 1, ['22', '26', '37']],
  ['30', 0, ['33']]
]

/** Further purchases of these people. The last word is the order's outcome. */
const purchases: [days: number, buyer: string, goods: string, end?: 'open' | 'back'][] = [
  [26, '29', '204'],
  [24, '13', '208'],
  [22, '22', '201'],
  [19, '24', '207', 'back'],
  [17, '15', '206'],
  [15, '11', '108'],
  [13, '26', '208'],
  [11, '20', '203'],
  [9, '36', '205'],
  [7, '37', '112'],
  [6, '33', '101'],
  [5, '18', '201'],
  [4, '29', '206', 'open'],
  [3, '19', '208'],
  [2, '15', '201'],
  [0, '20', '201'],
  [0, '11', '208', 'open']
]

/** Simulates purchases that earn commissions. */
export function playDistribution(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const [xiaoman, dashu, xiaoyu, mum] = [person('1'), person('2'), person('17'), person('12')]
  for (const [dealer, level, customers] of circles) {
    // `level` is a position in `dealerLevels`, counted from 0.
    makeDealer(person(dealer), dealerLevels[level]!)
    // A member has a single referrer, so a customer listed in two circles would keep the later
    // one. Links can form a chain: 17 brought 1, 1 brought 19, and 19 brought 15.
    for (const mid of customers) person(mid).referrer = person(dealer)
  }
  // Has to follow the loop above, which gives both members their `dealer` record.
  xiaoman.dealer!.leads = xiaoyu.dealer!.leads = xiaoyu.dealer!.holder = true
  // Written directly, since this member heads no circle and so got no record from the loop.
  mum.dealer = { level: '1', state: 'refused', reason: '昵称里有推广信息，请修改后重新申请', quota: 0 }
  // The card of 周大树 expired 18 days ago, because the simulated past begins 30 days ago.
  dashu.card = { levelid: '1', until: world.clock.now + 12 * DAY }
  // Merges the two contact fields into the profile and keeps its other fields.
  Object.assign(xiaoyu.profile, { wechat_number: 'xiaoyu-hupan', wechat_qrcode: qrSvg('微信号 xiaoyu-hupan') })

  for (const [sid, enabled] of [
    ['7', true],
    ['14', true],
    ['13', false]
  ] as const)
    storeOf(world, sid)!.clerks.push({ member: xiaoman, role: 5, enabled })

  for (const [days, mid, id, outcome] of purchases)
    ago(days * DAY + 3 * HOUR, () => {
      const goods = goodsOf(world, id)!
      const { store, title, type, price } = goods
      // Adds one unit ahead of the order for one unit, so goods with a stock of 0 still have one
      // to sell.
      goods.stock++
      const lines = [{ of: goods, num: 1, unit: price }]
      // The order's price equals the unit price because its single line has a quantity of 1.
      const order = place(world, person(mid), { plugin: goodsPlugins[type], title, price, seller: store, lines, use: 'shop' })
      pay(world, order.tid, '微信支付')
      // Decides the outcome after payment: 'back' ends the order, no outcome redeems all its
      // usable codes with `dashu` as the clerk, and 'open' matches neither branch, so the order
      // stays paid.
      if (outcome === 'back') end(world, order, 7)
      else if (!outcome) for (const { code } of usableCodes(order)) writeOff(world, store, code, dashu)
    })
  for (const [hours, mid, price] of [
    [200, '14', 2350],
    [80, '18', 1800],
    [2, '12', 4120]
  ] as const)
    ago(hours * HOUR, () => {
      // The seller is the driver himself, not a store, and there are no order lines because a fare
      // has no goods.
      const fare = place(world, person(mid), { plugin: 'taxipay', title: '打车费 浙A·T3806', price, seller: dashu })
      pay(world, fare.tid, '微信支付')
    })

  // Other members withdraw their earnings too.
  for (const [index, mid] of ['21', '30', '19', '18', '26', '29'].entries())
    ago((index + 4) * 7 * HOUR, () => {
      // Grows with the index from 1200 to 5850, while the times go back from 28 to 63 hours.
      const sum = 1200 + index * 930
      // Credits exactly the sum that is withdrawn next, so the scene does not rely on the member's
      // earlier balance.
      post(world, person(mid), 'balance', sum, INVITE_REWARD)
      decideWithdrawal(world, withdrawMoney(world, person(mid), 'balance', sum, '2'))
    })
  // Nothing is credited first here: the 500 is drawn on what these two accounts hold from earlier
  // scenes.
  for (const [earner, account] of [
    [xiaoman, 'dealer'],
    [xiaoyu, 'sales']
  ] as const)
    ago(8 * DAY, () => decideWithdrawal(world, withdrawMoney(world, earner, account, 500, '1')))
}
