/*
 * Plays the history of the matchmakers through the world's own operations instead of writing
 * finished records. Each scene goes to ago with its distance in the past. The distances carry the
 * logic: a matchmaker applies first, gets clients 14 days back, the clients pay after that, and
 * the withdrawal follows the first payments. A scene moved to another day must still come after
 * those it builds on.
 */
import { qrSvg } from '../qr'
import type { World } from '../world'
import { saveProfile } from '../world/dating'
import { decide, findListing } from '../world/listings'
import { apply, ownApplication, payMatchmaker, recommend } from '../world/matchmakers'
import { pay } from '../world/orders'
import { memberOf } from '../world/people'
import { DAY } from '../world/time'
import { decideWithdrawal, withdrawMoney } from '../world/withdrawals'

/**
 * The empty string means that the application is never paid; an object carries the reason of a
 * refusal.
 */
type End = 'shown' | 'review' | '' | { refused: string }

/**
 * Member 37 has an empty description, and the scene below also drops that member's avatar, so one
 * entry shows a matchmaker without either. A nickname is given only where it differs from the
 * member's own.
 */
const rows: [mid: string, days: number, end: End, describe: string, nickname?: string][] = [
  ['12', 26, 'shown', '小区里热心了二十年，牵成过 11 对。喜欢先喝杯茶，聊清楚彼此想要的生活，再安排见面。'],
  ['1', 24, 'shown', '开面包店认识的街坊多，谁单身、谁靠谱，心里有数。周末店里有单身早午餐。'],
  ['16', 22, 'shown', '房东也做媒，租客里的好小伙好姑娘都介绍过。'],
  [
    '11',
    20,
    'shown',
    '退休教师，学生遍布全城。说媒不收礼，只求你们好好过日子。',
    '湖墅南路王老师（擅长为教师、医生、公务员和工程师牵线搭桥）'
  ],
  ['21', 18, 'shown', '心理咨询背景，帮你看清自己适合什么样的人。'],
  ['37', 16, 'shown', ''],
  ['36', 3, 'review', '工地上好小伙多，就是没时间认识人，我来帮忙。'],
  ['2', 5, { refused: '二维码图片看不清，请重新上传' }, '跑腿时认识的人多，见过的姑娘小伙都记得。'],
  ['13', 1, '', '骑行队里单身的不少，一起骑一圈就熟了。']
]

/** Simulates matchmakers, their clients and their earnings. */
export function playMatchmakers(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  for (const [mid, days, end, describe, nickname] of rows)
    ago(days * DAY, () => {
      const by = person(mid)
      const order = apply(world, by, {
        nickname: nickname ?? by.nickname,
        phone: by.mobile,
        wechat_number: `hongniang_${mid}`,
        qq_unmber: '',
        describe,
        avatar: mid === '37' ? '' : by.avatar,
        qrcode: qrSvg(`weixin://contacts/profile/hongniang_${mid}`)
      })
      // Member 13 stops here with an unpaid application. A refusal object is truthy, so it passes
      // on to the payment, which comes before every decision.
      if (!end || !order) return
      pay(world, order.tid, '微信支付')
      if (typeof end === 'string') decide(findListing(world, 'matchmaker', order.listing!.id), end)
      else decide(findListing(world, 'matchmaker', order.listing!.id), 'refused', end.refused)
    })

  // All buyers in the purchases below are clients of member 1, so those payments concern a single
  // matchmaker.
  const clients = { 1: ['17', '18', '28', '29', '33', '34'], 12: ['1', '26', '30'], 11: ['25', '32'] }
  for (const [helper, mids] of Object.entries(clients))
    ago(14 * DAY, () => {
      // The helper's application is looked up inside the scene, at 14 days; the helpers applied
      // 24, 26 and 20 days back, so it exists by then.
      for (const mid of mids) person(mid).matchmaker = ownApplication(world, person(helper))
    })
  // Purchases of the clients.
  for (const [days, mid, price] of [
    [13, '28', 9900],
    [11, '34', 3900],
    [8, '29', 3900],
    [6, '33', 990],
    [4, '18', 9900],
    [2, '28', 2990]
  ] as const)
    ago(days * DAY, () => payMatchmaker(world, person(mid), price))
  // Four of the purchases, 13 to 6 days back, come before this withdrawal; the other two come
  // after it.
  ago(5 * DAY, () => decideWithdrawal(world, withdrawMoney(world, person('1'), 'matchmaker', 2000, '2')))
  ago(3 * DAY, () => {
    const client = findListing(world, 'dating', '13')
    for (const id of ['8', '4']) recommend(world, person('12'), client, findListing(world, 'dating', id))
  })
  // A profile that was refused.
  ago(2 * DAY, () => {
    // The form is a copy of profile 6 with another realname, so profile 6 itself keeps its values.
    const refused = saveProfile(world, person('24'), { ...findListing(world, 'dating', '6').form, realname: '赵先生' }, { keeps: false })
    decide(refused, 'refused', '封面需要本人的清晰照片')
  })
}
