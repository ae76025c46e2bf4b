/*
 * Fills the world with a believable past by replaying orders, visits, packets, parcels and top-ups
 * at given distances from the start. Clerks, referrers and addresses are set directly first,
 * because the scenes depend on them. The scenes then go through small helpers: order and ate only
 * place an order, bought also pays it, delivered also has it accepted, and use writes off its
 * codes. Scenes that continue one story share the order in a variable, so they must run from the
 * oldest to the newest. Dates inside scenes are taken from the world's clock and not from the real
 * time.
 */
import dayjs from 'dayjs'
import type { World } from '../world'
import { placeBill } from '../world/bills'
import { goodsOf, goodsPlugins } from '../world/goods'
import { findListing, listingsOf } from '../world/listings'
import { mark } from '../world/marks'
import { cents, post } from '../world/money'
import { requestRefund } from '../world/afterSales'
import { courierPrice, sendParcel } from '../world/courier'
import { take } from '../world/errands'
import { accept, end, finish, pay, place, storeOfOrder, usableCodes, writeOff, type Order, type Use } from '../world/orders'
import { giveAway, givePacket } from '../world/packets'
import { lookAt, memberOf, takeCard, type Member } from '../world/people'
import { storeOf } from '../world/stores'
import { openTeam } from '../world/teams'
import { DAY, HOUR, MINUTE } from '../world/time'
import { credit, orderTopUp, type TopUp } from '../world/topUps'
import { book } from '../world/visits'
import { couriers } from './couriers'
import { knownDish, type KnownDish } from './dishes'

/** Simulates the city's past with the same functions that handle requests. */
export function playStory(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const xiaoman = person('1')
  const dashu = person('2')
  const xiaoyu = person('17')
  const mum = person('12')
  const afei = person('13')
  const soda = person('14')
  // The order and the length matter. Bakery sales pick a buyer by day % 5, so day 28 goes to index
  // 3, soda, and the group purchases below pair five goods with these five members by index.
  const regulars = [person('11'), mum, afei, soda, person('19')]
  const bakery = storeOf(world, '2')!

  bakery.clerks = [
    { member: xiaoman, role: 1, enabled: true },
    { member: dashu, role: 2, enabled: true },
    { member: xiaoyu, role: 5, enabled: true }
  ]
  storeOf(world, '25')!.clerks = [{ member: xiaoman, role: 1, enabled: true }]
  storeOf(world, '26')!.clerks = [
    { member: person('21'), role: 1, enabled: true },
    { member: xiaoman, role: 3, enabled: true }
  ]
  storeOf(world, '1')!.clerks = [{ member: xiaoyu, role: 5, enabled: true }]
  // Without as const, each pair would widen to an array of strings and members, and neither half
  // could be passed on with its own type.
  for (const [sid, owner] of [
    ['6', mum],
    ['16', person('19')],
    ['20', afei],
    ['21', afei],
    ['5', afei],
    ['23', person('23')]
  ] as const)
    storeOf(world, sid)!.clerks = [{ member: owner, role: 1, enabled: true }]
  for (const friend of [xiaoman, mum, soda]) friend.referrer = xiaoyu
  const home = {
    type: '0',
    status: '1',
    province: '浙江省',
    city: '杭州市',
    provinceid: '330000',
    cityid: '330100',
    provinceidName: '浙江省',
    areaidName: '杭州市'
  }
  const west = { county: '西湖区', countyid: '330104', distidName: '西湖区' }
  const north = { county: '拱墅区', countyid: '330103', distidName: '拱墅区' }
  // These come before the further addresses of the same member, since addressOf takes the first
  // match: xiaoman's orders go to address 1.
  world.addresses.push(
    {
      ...home,
      ...west,
      id: '1',
      owner: xiaoman,
      name: '林小满',
      tel: xiaoman.mobile,
      detailed_address: '文三路 478 号华星时代广场',
      houseNumber: 'A 座 1206',
      lat: '30.2768',
      lng: '120.1265'
    },
    {
      ...home,
      ...north,
      id: '2',
      owner: mum,
      name: '豆豆妈',
      tel: mum.mobile,
      detailed_address: '大关东苑',
      houseNumber: '8 幢 302',
      lat: '30.3151',
      lng: '120.1502'
    }
  )
  // The addresses of 林小满.
  const people = { owner: xiaoman, type: '1', status: '0' }
  // Later spreads win. The shared part after home turns type '0' into '1' and status into '0';
  // address 3 then sets its status back to '1', while 4 and 5 keep '0'.
  world.addresses.push(
    {
      ...home,
      ...west,
      ...people,
      id: '3',
      status: '1',
      name: '林小满',
      tel: xiaoman.mobile,
      houseNumber: '文三路 478 号华星时代广场 A 座 1206'
    },
    {
      ...people,
      id: '4',
      name: '林妈妈',
      tel: '13957401122',
      province: '浙江省',
      city: '宁波市',
      county: '海曙区',
      provinceid: '330000',
      cityid: '330200',
      countyid: '330203',
      houseNumber: '月湖街道柳汀街 230 弄 6 号 402 室'
    },
    {
      ...people,
      id: '5',
      name: '湖畔创意产业园三号楼前台代收（请先打电话，周末没有人）',
      tel: '0571-88001234',
      province: '上海市',
      city: '上海市',
      county: '浦东新区',
      provinceid: '310000',
      cityid: '310100',
      countyid: '310115',
      houseNumber: '张江高科技园区博云路 2 号浦软大厦 B 座 1 层大堂左侧快递收发室'
    }
  )
  // Gives undefined for a member without an address, and the order is then placed without one.
  const addressOf = (owner: Member) => world.addresses.find(one => one.owner === owner)

  // In cents. A way of delivery that is missing here costs nothing.
  const freights: Partial<Record<Use, number>> = { parcel: 600, store: 300, rider: 400 }

  /** Orders goods. The store restocks them, so that the past doesn't empty the shelves. */
  function order(buyer: Member, id: string, num = 1, use: Use = 'shop', more: Partial<Order> = {}, patience?: number) {
    const goods = goodsOf(world, id)!
    const spec = goods.specs[0]
    // Goods with specs keep a count in both places, so both grow by the number about to be sold.
    goods.stock += num
    if (spec) spec.stock += num
    // The price of the first spec takes precedence over the price of the goods.
    const unit = spec?.price ?? goods.price
    const freight = freights[use] ?? 0
    // The price must include the freight that the bill lists: two pieces at 2000 sent as a parcel
    // make 4600. Fields in more come last and replace these, without the price being worked out
    // again.
    const draft = {
      plugin: goodsPlugins[goods.type],
      title: goods.title,
      price: unit * num + freight,
      bill: { freight },
      seller: goods.store,
      lines: [{ of: goods, spec, num, unit }],
      use,
      address: use === 'shop' ? undefined : addressOf(buyer),
      ...more
    }
    return place(world, buyer, draft, patience)
  }
  function bought(...parts: Parameters<typeof order>) {
    const made = order(...parts)
    pay(world, made.tid, '微信支付')
    return made
  }
  /** Orders food from a store. */
  function ate(buyer: Member, sid: string, lines: [dish: KnownDish, num: number][], use: Use, more: Partial<Order> = {}) {
    // Single parts in more.bill replace the defaults and the rest stay. The merged bill is written
    // after ...more below; otherwise the partial bill from more would overwrite it.
    const bill = { freight: freights[use] ?? 0, packing: 200, ...more.bill }
    const chosen = lines.map(([name, num]) => {
      const of = knownDish(world, name)
      return { of, num, unit: of.price }
    })
    // The price is the dishes plus every part of the bill, so deductions have to be negative. The
    // hotpot order below has 0 + 0 + 600 - 2000 - 500, which lowers its price by 1900.
    return place(world, buyer, {
      plugin: 'citydelivery',
      title: chosen.map(({ of }) => of.title).join('、'),
      seller: storeOf(world, sid),
      lines: chosen,
      use,
      address: use === 'counter' ? undefined : addressOf(buyer),
      ...more,
      bill,
      price: chosen.reduce((sum, { num, unit }) => sum + num * unit, 0) + Object.values(bill).reduce((sum, part) => sum + part, 0)
    })
  }
  // The default count covers all codes the order has when this is called, so pay first. The list
  // is cut before the loop starts, so writing off a code can't shift the ones still to come.
  const use = (made: Order, count = made.codes.length) => {
    for (const { code } of usableCodes(made).slice(0, count)) writeOff(world, storeOfOrder(made)!, code, dashu)
  }

  ago(29 * DAY, () => {
    post(world, xiaoman, 'balance', cents(300), '余额充值')
    post(world, xiaoman, 'points', 1000, '注册送积分')
    for (const one of [dashu, xiaoyu, mum]) post(world, one, 'balance', cents(200), '余额充值')
  })
  ago(20 * DAY, () => takeCard(world, xiaoyu, '2', 365))
  for (const [index, one] of [person('20'), person('16'), person('29')].entries())
    ago((index + 1) * DAY, () => takeCard(world, one, '1', 30))
  for (let day = 5; day > 0; day--) ago(day * DAY, () => post(world, xiaoman, 'points', 10, '每日签到'))

  // A month of sales at the bakery.
  for (let day = 28; day > 0; day--) ago(day * DAY - 2 * HOUR, () => use(bought(regulars[day % regulars.length]!, day % 3 ? '102' : '302')))
  ago(3 * HOUR, () => bought(mum, '302', 1, 'store'))
  ago(5 * HOUR, () => bought(mum, '102', 1, 'parcel'))
  // The usable codes are asked for again after the first write-off, so that end gets one that is
  // still unused and not the one just written off.
  ago(DAY, () => {
    const made = bought(soda, '102', 3)
    use(made, 1)
    end(world, made, 7, usableCodes(made).slice(0, 1))
  })
  ago(8 * HOUR, () => requestRefund(world, bought(afei, '102')))

  // 林小满 has an order in every state.
  ago(25 * DAY, () => end(world, bought(xiaoman, '504'), 9))
  ago(16 * DAY, () => end(world, bought(xiaoman, '502'), 7))
  ago(12 * DAY, () => order(xiaoman, '108'))
  ago(8 * DAY, () => use(bought(xiaoman, '204')))
  // The listing keeps its price in yuan as form data, hence the conversion. The first 20
  // characters of the text serve as the title. Being a const, this helper must stand above its
  // calls, unlike delivered and toppedUp, which are hoisted.
  const boughtItem = (buyer: Member, id: string) => {
    const item = findListing(world, 'post', id)
    const price = cents(item.form.transfermoney)
    const title = item.form.content.slice(0, 20)
    const lines = [{ of: item, num: 1, unit: price }]
    const made = place(world, buyer, {
      plugin: 'pocket',
      title,
      price,
      seller: item.by,
      lines,
      listing: item,
      address: addressOf(buyer)
    })
    pay(world, made.tid, '支付宝支付')
  }
  ago(8 * DAY, () => boughtItem(mum, '27'))
  ago(7 * DAY, () => boughtItem(xiaoman, '22'))
  ago(6 * DAY, () => finish(world, delivered(xiaoman, '302', 'store')))
  ago(2 * DAY, () => requestRefund(world, bought(xiaoman, '203')))
  ago(2 * DAY, () => delivered(xiaoman, '304', 'parcel'))
  ago(DAY, () => bought(xiaoman, '301', 1, 'parcel'))
  ago(9 * HOUR, () => bought(xiaoman, '501', 2))
  /** Starts a group purchase that still needs members. */
  function startTeam(buyer: Member, id: string) {
    const made = order(buyer, id)
    // Set between placing and paying, so that the team opens as part of the payment. This is why
    // bought can't be used here: it would pay before the callback exists.
    made.onPaid = () => void openTeam(world, goodsOf(world, id)!, buyer, made)
    pay(world, made.tid, '微信支付')
  }
  ago(2 * HOUR, () => startTeam(xiaoman, '305'))
  ago(3 * DAY, () => {
    const nails = bought(xiaoman, '110', 3)
    // Counts from the clock at the time of the scene. With the clock three days back, day(5) is
    // two days after the start and day(9) six days after it.
    const day = (days: number) => dayjs(world.clock.now).add(days, 'day').format('YYYY-MM-DD')
    book(world, nails, {
      date: day(5),
      from: '14:00',
      until: '15:00',
      num: 1,
      remark: '和朋友一起来，想坐在窗边，两个人都做浅色，麻烦提前把色卡准备好，谢谢'
    })
    // Only the first visit is moved to state 1. It is done before the second booking, while this
    // is the one visit on the order.
    nails.visits![0]!.state = 1
    book(world, nails, { date: day(9), from: '10:30', until: '11:30', num: 1, remark: '' })
  })
  ago(2 * HOUR, () => {
    const tea = bought(mum, '209', 2)
    const date = dayjs(world.clock.now).add(4, 'day').format('YYYY-MM-DD')
    book(world, tea, { date, from: '14:00', until: '15:00', num: 1, remark: '带一个五岁的孩子，想坐院子里' })
  })
  ago(30 * HOUR, () => {
    const hotpot = ate(
      xiaoman,
      '3',
      [
        ['pot', 1],
        ['beef', 2]
      ],
      'counter',
      { table: { name: '大厅 12 号', people: 3 }, points: 500, bill: { packing: 0, seat: 600, reduced: -2000, points: -500 } }
    )
    pay(world, hotpot.tid, '微信支付')
    finish(world, hotpot)
  })
  ago(3 * MINUTE, () => ate(xiaoman, '3', [['beef', 1]], 'store'))
  // The second order takes over the tid of the first, so the dishes of two stores form one
  // payment. Pay runs once, after both are placed.
  ago(40 * MINUTE, () => {
    const first = ate(
      xiaoman,
      '2',
      [
        ['bread', 1],
        ['latte', 2]
      ],
      'counter',
      { remark: '面包切厚一点' }
    )
    ate(xiaoman, '13', [['dumplings', 2]], 'counter', { tid: first.tid })
    pay(world, first.tid, '微信支付')
  })
  // Shared by the scenes from 35 minutes ago to two minutes after the start. The first one assigns
  // it, and the others would fail on undefined if they ran earlier.
  let lunch: Order
  ago(35 * MINUTE, () => {
    lunch = ate(
      xiaoman,
      '1',
      [
        ['pork', 1],
        ['greens', 1],
        ['rice', 2]
      ],
      'rider',
      { remark: '不要香菜' }
    )
    pay(world, lunch.tid, '微信支付')
  })
  ago(30 * MINUTE, () => accept(world, lunch))
  ago(25 * MINUTE, () => take(world, lunch, dashu))
  // The ride has to exist by now, so this comes after dashu has taken the order. The time is
  // written directly into it.
  ago(12 * MINUTE, () => (lunch.ride!.fetched = world.clock.now))
  // The food arrives soon after the app is opened.
  ago(-2 * MINUTE, () => lunch.status === 4 && (lunch.ride!.arrived = world.clock.now))
  // Stays unpaid. It is the one order here that passes a patience, a whole day instead of the
  // default.
  ago(20 * MINUTE, () => order(xiaoman, '202', 1, 'shop', {}, DAY))
  function delivered(buyer: Member, id: string, way: Use) {
    const made = bought(buyer, id, 1, way)
    accept(world, made)
    return made
  }

  // Goods 301 starts two hours ago with the first regular, 305 six hours ago with the last.
  for (const [index, id] of ['301', '302', '303', '304', '305'].entries()) ago((2 + index) * HOUR, () => startTeam(regulars[index]!, id))

  // Amounts are in cents, so the first takes 5 yuan off 30. The last is given nine days ago for
  // seven days, so its term is over at the start.
  ago(9 * DAY, () => {
    givePacket(world, xiaoman, { title: '新人见面礼', cut: 500, full: 3000, days: 30 })
    givePacket(world, xiaoman, { title: '冬日暖心红包', cut: 2000, full: 15000, days: 60, where: '美食类商品' })
    givePacket(world, xiaoman, { title: '周末下午茶红包', cut: 600, full: 4000, days: 7, where: '甜品饮品' })
  })
  // Members visit each other's pages.
  world.members.forEach((one, index) => ago((index + 1) * 5 * HOUR, () => lookAt(world, one, xiaoman)))
  for (const [index, one] of regulars.entries()) ago((index + 2) * HOUR, () => lookAt(world, xiaoman, one))
  // Simulates invitations. 林小满 has spent her reward.
  for (const [inviter, guests] of [
    [xiaoyu, [xiaoman, mum, soda]],
    [xiaoman, [person('19'), person('20')]],
    [afei, [person('16')]]
  ] as const)
    guests.forEach((guest, index) => ago((12 + index) * DAY, () => mark(world, 'invite', guest, inviter)))
  for (const id of ['23', '27']) findListing(world, 'post', id).form.isGift = true
  // Bills that were paid at the counter.
  const paidBill = (payer: Member, sid: string, money: string) =>
    pay(world, placeBill(world, payer, storeOf(world, sid)!, { money }).tid, '微信支付')
  ago(17 * DAY, () => paidBill(xiaoman, '3', '328'))
  ago(13 * DAY, () => paidBill(xiaoman, '4', '38'))
  ago(10 * DAY, () => paidBill(xiaoman, '13', '32'))
  ago(5 * DAY, () => paidBill(mum, '2', '46.5'))
  ago(26 * HOUR, () => paidBill(soda, '2', '28'))
  ago(4 * DAY, () => {
    const store = storeOf(world, '1')!
    // Works by tenths, so cut is 0. It is tied to the store by the object; where only holds its
    // name as text.
    givePacket(world, xiaoman, { title: '老街坊买单红包', cut: 0, tenths: 9, full: 5000, days: 30, where: store.storename, store })
    post(world, xiaoman, 'store 1', 1200, '商户会员红包')
  })

  ago(HOUR, () => {
    // The title is derived from the cut, so 800 becomes 8 元红包. The about texts below repeat the
    // minimum by hand: 满 30 元 belongs to 3000, so change them together.
    const packet = (owner: Member, cut: number, full: number) =>
      givePacket(world, owner, { title: `${cut / 100} 元红包`, cut, full, days: 30 })
    giveAway(world, { id: '1', about: '阿婆家常菜可用', order: bought(afei, '501') })
    giveAway(world, { id: '2', about: '满 30 元可用', packet: packet(afei, 800, 3000) })
    giveAway(world, { id: '3', about: '满 80 元可用', packet: packet(xiaoman, 1500, 8000) })
    for (const sid of ['1', '3', '8', '11', '13', '16']) mark(world, 'collect', xiaoman, storeOf(world, sid)!)
    for (const business of listingsOf(world, 'business').slice(0, 3)) mark(world, 'collect', xiaoman, business)
    // Inside this loop, post is a listing and hides the imported function that books money.
    for (const post of listingsOf(world, 'post')
      .filter(({ by }) => by !== xiaoman)
      .slice(0, 7))
      mark(world, 'collect', xiaoman, post)
    for (const id of ['2', '3', '4']) mark(world, 'collect', xiaoman, findListing(world, 'card', id))
  })

  // One parcel has arrived, the other will be collected tomorrow.
  const sent = (goods: string, to: string, group: number, pickup?: number) => {
    // The sender is address 3, and both ids must exist among the addresses pushed above, because
    // the assertions hide a failed lookup until the price is worked out.
    const [from, receiver] = ['3', to].map(id => world.addresses.find(one => one.id === id)!)
    const courier = couriers[group]![0]!
    const price = courierPrice(courier, from!, receiver!, { kilos: 2, volume: 0 })!
    pay(world, sendParcel(world, xiaoman, { from: from!, to: receiver!, goods, courier, pickup }, price).tid, '微信支付')
  }
  ago(11 * DAY, () => sent('衣物首饰', '4', 0))
  // Going to the start of the next day before setting the hour makes the pickup exactly 8:00,
  // whatever the time of the scene.
  ago(50 * MINUTE, () => sent('文件', '5', 1, dayjs(world.clock.now).add(1, 'day').startOf('day').hour(8).valueOf()))

  // 林小满 tops up her family's phones. One number was wrong, and one top-up is still pending.
  const phones: [days: number, account: string, operator: string, money: number, type: string, price: number][] = [
    [27, '13800000000', '2', 100, '2', 9900],
    [24, '18057110086', '1', 50, '2', 4950],
    [21, '13106537720', '3', 50, '1', 4800],
    [18, '13800000000', '2', 50, '2', 4950],
    [15, '18057110086', '1', 100, '3', 10000],
    [12, '13106537720', '3', 50, '1', 4800],
    [9, '1380571', '', 50, '2', 4950],
    [6, '19557112233', '2', 30, '2', 2970],
    [3, '13800000000', '2', 100, '2', 9900]
  ]
  // The prices are in cents and follow the phone credit table in topUps.ts: 50 yuan of type 1
  // costs 4800, 100 yuan of type 2 costs 9900.
  for (const [days, account, operator, money, type, price] of phones)
    ago(days * DAY, () => toppedUp({ kind: 'phone', account, money, form: { operator, type } }, price))
  const lights = { eletype: 'gw', province: '浙江省', city: '杭州市' }
  // 99.5 turns yuan into cents at a share of 0.995, so 200 yuan costs 19900 and 300 yuan 29850.
  for (const [days, money] of [
    [20, 200],
    [5, 300]
  ] as const)
    ago(days * DAY, () => toppedUp({ kind: 'power', account: '3301688520', money, form: lights }, money * 99.5))
  // Carries its own copy of the product m100s and its price from topUps.ts, so a change there has
  // to be repeated here.
  ago(2 * DAY, () => {
    const product = { id: 'm100s', title: '100元话费慢充（24 小时内分批到账，携号转网用户请勿购买）', subtitle: '分批到账' }
    toppedUp({ kind: 'phone', account: '18057110086', money: 100, form: { operator: '1' }, product }, 9500)
  })
  // The last argument leaves this one paid but not credited, which is the pending top-up.
  ago(HOUR, () => toppedUp({ kind: 'phone', account: '13800000000', money: 50, form: { operator: '2', type: '1' } }, 4800, false))
  function toppedUp(topUp: TopUp, price: number, arrived = true) {
    const made = orderTopUp(world, xiaoman, topUp, price)
    pay(world, made.tid, '微信支付')
    if (arrived) credit(world, made)
  }
}
