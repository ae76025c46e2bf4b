/*
 * Fills a world with past gifts of red packets and coupons by handing scenes to `ago`, each with
 * how long before it took place. Three members share the scenes. Local helpers build a coupon
 * order or a packet gift, which the scenes then let be taken, written off, ended or left
 * untouched.
 */
import type { World } from '../world'
import { goodsOf } from '../world/goods'
import { end, pay, place, storeOfOrder, usableCodes, writeOff } from '../world/orders'
import { giveAway, givePacket, takeGift } from '../world/packets'
import { memberOf, type Member } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'

/** Simulates gifts of red packets and coupons, so that one is in each state. */
export function playGifts(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const [xiaoman, mum, afei] = [person('1'), person('12'), person('13')]

  function coupon(buyer: Member, id: string, packet?: ReturnType<typeof givePacket>) {
    const goods = goodsOf(world, id)!
    const cut = packet?.cut ?? 0
    // The packet lowers the total while the line keeps the full unit price: 502 costs 5900, and
    // the 900 packet leaves 5000 to pay. The floor of 0 covers a packet worth more than the goods.
    const made = place(world, buyer, {
      plugin: 'coupon',
      title: goods.title,
      price: Math.max(0, goods.price - cut),
      bill: { packet: -cut },
      packet,
      seller: goods.store,
      lines: [{ of: goods, num: 1, unit: goods.price }],
      use: 'shop'
    })
    // Free coupons such as 505 have nothing to pay and skip this.
    if (made.price) pay(world, made.tid, '微信支付')
    return made
  }
  const given = (giver: Member, taker: Member, title: string, cut: number, full: number, direct = false) => {
    const packet = givePacket(world, giver, { title, cut, full, days: 30 })
    const gift = giveAway(world, { id: world.nextId(), about: '', packet })
    // Set before `takeGift`, so the gift is already marked when it is taken.
    gift.direct = direct
    takeGift(world, gift, taker)
  }

  ago(18 * DAY, () => {
    const spent = givePacket(world, xiaoman, { title: '电影之夜红包', cut: 900, full: 5000, days: 10 })
    const used = coupon(xiaoman, '502', spent)
    writeOff(world, storeOfOrder(used)!, usableCodes(used)[0]!.code, mum, 2)
  })
  // Given fifteen days ago for three days, so it has lapsed unused.
  ago(15 * DAY, () => givePacket(world, xiaoman, { title: '三天限时红包', cut: 400, full: 2500, days: 3 }))
  ago(14 * DAY, () => end(world, coupon(xiaoman, '505'), 9))
  ago(6 * DAY, () => given(xiaoman, mum, '遛娃红包', 1000, 6000))
  ago(5 * DAY, () => given(xiaoman, afei, '骑行补给红包', 300, 1500, true))
  ago(3 * DAY, () => given(mum, xiaoman, '豆豆妈的早餐红包', 200, 800))
  ago(2 * DAY, () => {
    const gift = giveAway(world, { id: world.nextId(), about: '', order: coupon(xiaoman, '501') })
    takeGift(world, gift, afei)
  })
  ago(DAY, () => coupon(xiaoman, '506'))
  ago(20 * HOUR, () => {
    const store = storeOf(world, '2')!
    givePacket(world, xiaoman, { title: '早餐红包', cut: 300, full: 1500, days: 2, where: store.storename, store })
  })
}
