/*
 * Fills a world with past activity around homes. Tables of visits and viewing requests are turned
 * into scenes, which go to `ago` with the time that has passed since, and the scenes call the
 * world's own functions instead of writing records directly. Fees, favourites and complaints
 * follow for the member with mid 1. The members, houses and the agency's store must exist in the
 * world beforehand.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import type { World } from '../world'
import { houseFee, publishingFee, type House } from '../world/houses'
import { findListing } from '../world/listings'
import { mark } from '../world/marks'
import { pay, place } from '../world/orders'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'
import { answerReport, answerViewing, askForViewing, enterHouse, leaveHouse, reportHouse } from '../world/viewings'
import { communities } from './communities'
import { advisers, AGENCY } from './houses'

/** Simulates visits to homes, viewings and complaints. */
export function playViewings(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const house = (id: string): House => findListing(world, 'house', id)
  const xiaoman = person('1')

  const agency = storeOf(world, AGENCY)!
  agency.profile = { ...agency.profile, housestatus: '1' }

  // `time` is how long ago the visit began, in milliseconds. The spread rows derive their values
  // from the index: mid 14 has index 3, so it visits house 204, 23 hours ago, for 159 seconds.
  const looks: [mid: string, house: string, time: number, seconds: number][] = [
    ['12', '208', 3 * DAY, 95],
    ['29', '208', 2 * DAY, 48],
    ['16', '208', 30 * HOUR, 0],
    ['20', '208', 5 * HOUR, 260],
    ['1', '101', 2 * DAY, 80],
    ['1', '2', 2 * DAY - HOUR, 40],
    ['1', '202', DAY, 130],
    ['1', '102', 20 * HOUR, 66],
    ['1', '3', 4 * HOUR, 35],
    ['1', '205', 3 * HOUR, 12],
    ...['11', '12', '13', '14', '15', '16', '18', '19', '24', '26', '27', '29', '30'].map(
      (mid, index) =>
        [mid, ['102', '202', '104', '204'][index % 4]!, (index * 7 + 2) * HOUR, (index * 53) % 400] as [string, string, number, number]
    )
  ]
  for (const [mid, id, time, stay] of looks) {
    ago(time, () => enterHouse(world, person(mid), house(id)))
    // Leaving lies `stay` seconds nearer to the present than entering, hence the subtraction. A
    // stay of 0 records no leaving, as for mid 16 in house 208.
    if (stay) ago(time - stay * 1000, () => leaveHouse(world, person(mid), house(id)))
  }

  const viewings: [
    mid: string,
    house: string,
    asked: number,
    ahead: number,
    remark: string,
    answer?: 'agreed' | 'refused',
    reason?: string
  ][] = [
    ['16', '204', 9 * DAY, 2 * DAY, ''],
    ['1', '104', 6 * DAY, 8 * DAY, '带爸妈一起看，需要停车位', 'refused', '业主临时出差，本周不方便看房，可以下周再约'],
    ['30', '104', 5 * DAY, 6 * DAY, '想看看晚上的江景', 'refused', '该时段已有客户预约'],
    ['1', '202', 2 * DAY, 3 * DAY, '想确认一下地暖和车位', 'agreed'],
    ['12', '202', 30 * HOUR, 4 * DAY, '家里有两个孩子，想先看看周边的幼儿园和小学，也请提前告诉我物业费和取暖费大概是多少，谢谢', 'agreed'],
    ['26', '102', 8 * HOUR, 2 * DAY, '周末下午都可以'],
    ['1', '106', 5 * HOUR, 2 * DAY, ''],
    ['14', '204', 2 * HOUR, 3 * DAY, '开工作室，需要能注册公司']
  ]
  for (const [mid, id, asked, ahead, remark, answer, reason] of viewings)
    ago(asked, () => {
      const by = person(mid)
      // `ahead` counts from the clock as it stands when the scene runs. The hour then lies between
      // 9 and 12 and depends on the house: 202 % 4 is 2, so house 202 is viewed at 11:00.
      const day = dayjs(world.clock.now + ahead).startOf('day')
      const time = day.add(9 + (Number(id) % 4), 'hour').valueOf()
      const viewing = askForViewing(world, house(id), by, { time, mobile: by.mobile, remark })
      // Rows without an answer leave the request open. In the table, a `reason` accompanies
      // refusals only.
      if (answer) answerViewing(world, viewing, answer, reason)
    })

  // The price follows from the kind of the house itself, so the order can't disagree with its
  // listing.
  const fee = (id: string) => ({
    plugin: 'house',
    title: '发布房源',
    price: publishingFee(house(id).form.kind, false),
    listing: house(id)
  })
  ago(8 * DAY, () => pay(world, place(world, xiaoman, fee('109')).tid, '微信支付'))
  ago(4 * DAY, () => pay(world, place(world, xiaoman, fee('208')).tid, '微信支付'))
  // Unlike the two orders above, this fee is not followed by a `pay`.
  ago(HOUR, () => void houseFee(world, house('210')))

  for (const thing of [house('1'), house('102'), house('101'), house('202'), communities[1]!, communities[9]!, advisers[0]!])
    ago(2 * DAY, () => void mark(world, 'collect', xiaoman, thing))

  // `of` takes the title and cover from the house's form, with empty text if there is no cover.
  // Returning the report lets a scene answer it at once, as for house 205, while the one about
  // house 102 gets no answer.
  const report = (id: string, title: string, text: string, pictures: string[] = []) => {
    const { form } = house(id)
    const of = { id, title: form.title, picture: String(form.cover_image ?? '') }
    return reportHouse(world, { by: xiaoman, kind: form.kind, of, title, text, pictures })
  }
  ago(3 * DAY, () => answerReport(report('205', '价格与实际不符', '电话里说月租 1200 元，页面写的是 980 元。')))
  ago(5 * HOUR, () => report('102', '图片不是这套房', '客厅的照片和上周看到的另一套一样。', [picture('couch-and-lamp', 600, 600)]))
}
