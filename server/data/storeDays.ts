/*
 * Plays paid orders, returns and stored credit for one bakery through the world's own functions,
 * so stock, order and balance records come from the same code paths. Scenes handed to ago run at a
 * time given as an offset into the past. Most steps chain on the order that place returns: its tid
 * goes to pay, then the order itself to accept and the refund functions. Addresses derive from one
 * member's existing address, which must be in the world first.
 */
import type { World } from '../world'
import { agree, requestRefund, sendBack } from '../world/afterSales'
import { goodsOf, goodsPlugins } from '../world/goods'
import { accept, pay, place, type Order, type Use } from '../world/orders'
import { memberOf } from '../world/people'
import type { Address } from '../world/places'
import { buyMembership, spendCredit } from '../world/storeMembers'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE } from '../world/time'
import { knownDish } from './dishes'

/** Simulates the bakery's open orders and its customers' balances. */
export function playStoreDays(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const bakery = storeOf(world, '2')!
  const mum = person('12')
  const doors: Record<string, [street: string, door: string]> = {
    '11': ['湖墅南路 210 弄', '5 幢 1 单元 201'],
    '19': ['莫干山路 870 号花园新村', '22 幢 604']
  }
  // Members with an entry in doors get a copy of mum's address with their own name, phone and
  // door, so they keep her region, coordinates and id. Others get her address object itself, not a
  // copy.
  function homeOf(mid: string): Address {
    const home = world.addresses.find(({ owner }) => owner === mum)!
    if (!doors[mid]) return home
    const owner = person(mid)
    const [detailed_address, houseNumber] = doors[mid]
    return { ...home, owner, name: owner.nickname, tel: owner.mobile, detailed_address, houseNumber }
  }

  function bought(mid: string, id: string, use: Use, more: Partial<Order> = {}) {
    const goods = goodsOf(world, id)!
    // Restocked by the one piece sold, before place runs, so this past sale doesn't lower what the
    // shelf shows at the start.
    goods.stock += 1
    const price = goods.price
    const made = place(world, person(mid), {
      plugin: goodsPlugins[goods.type]!,
      title: goods.title,
      price,
      seller: bakery,
      lines: [{ of: goods, num: 1, unit: price }],
      use,
      address: use === 'shop' ? undefined : homeOf(mid),
      ...more
    })
    pay(world, made.tid, '微信支付')
    return made
  }

  const birthday = [
    { id: 'text', title: '蛋糕上写什么', data: '祝豆豆三岁生日快乐，天天开心' },
    { id: 'datetime', title: '方便收货的时间', data: ['16:00', '18:30'] },
    { id: 'checkbox', title: '另外需要', data: ['蜡烛', '餐盘', '生日帽'] }
  ]
  ago(50 * MINUTE, () =>
    bought('12', '302', 'store', {
      datas: JSON.stringify(birthday),
      remark: '孩子对坚果过敏，请不要放任何坚果；到了先打电话，宝宝可能在睡觉'
    })
  )
  ago(2 * DAY, () => {
    const made = bought('19', '102', 'parcel')
    accept(world, made)
    requestRefund(world, made, { type: 2, reason: '收到商品破损', detail: '有两只压扁了' })
  })
  // The return goes in order: sendBack needs the shop's agreement first, and the request follows
  // acceptance.
  ago(3 * DAY, () => {
    const made = bought('11', '102', 'parcel')
    accept(world, made)
    requestRefund(world, made, { type: 3, reason: '买多了', detail: '' })
    agree(world, made)
    sendBack(world, made, { company: '飞燕速运', number: 'FY3308117742' })
  })
  // The bill parts add up to 300 + 200 - 300 = 200, which is the 200 added to the dishes in price;
  // change both together.
  ago(15 * MINUTE, () => {
    const bread = knownDish(world, 'bread')
    const latte = knownDish(world, 'latte')
    const made = place(world, mum, {
      plugin: 'citydelivery',
      title: `${bread.title}、${latte.title}`,
      seller: bakery,
      lines: [
        { of: bread, num: 1, unit: bread.price },
        { of: latte, num: 2, unit: latte.price }
      ],
      bill: { freight: 300, packing: 200, reduced: -300 },
      price: bread.price + 2 * latte.price + 200,
      use: 'store',
      address: homeOf('12')
    })
    pay(world, made.tid, '微信支付')
  })

  const joins = (mid: string, sid: string, name: string, price: number) =>
    pay(world, buyMembership(world, person(mid), storeOf(world, sid)!, { name, price })!.tid, '微信支付')
  // Joins are two days apart, from 26 days ago down to 4. Every third member, starting with index
  // 0, takes the cheaper card. Member 12 has index 1, so she joins 24 days ago with the 12800
  // card, before she spends credit below.
  for (const [index, mid] of ['11', '12', '13', '14', '16', '19', '20', '21', '22', '23', '24', '25'].entries())
    ago((26 - index * 2) * DAY, () => (index % 3 ? joins(mid, '2', '常客储值卡', 12800) : joins(mid, '2', '尝鲜储值卡', 1990)))
  ago(3 * DAY + HOUR, () => spendCredit(world, mum, bakery, 2990, '到店买可颂六只装'))
  ago(DAY + HOUR, () => spendCredit(world, mum, bakery, 1800, '拿铁一杯'))
  for (const sid of ['1', '13']) ago(11 * DAY, () => joins('1', sid, '常客储值卡', 12800))
  ago(4 * DAY + HOUR, () => spendCredit(world, person('1'), storeOf(world, '1')!, 4600, '到店消费'))
}
