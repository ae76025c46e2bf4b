/*
 * Sets up shopping lotteries, promotion tasks and a record of daily sign-ins, and plays each to a
 * different stage. Lotteries and tasks are built as objects and pushed into the world, and later
 * scenes passed to `ago` work on those same objects. A lottery scene opens a round before codes go
 * into it; a task is taken, then proved with a screenshot, then checked. The list of friends
 * supplies the members who sign in, collect codes and take the first task.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { goodsOf } from '../world/goods'
import { drawCodes, giveCode, openedFrom, openRound, type Lottery } from '../world/lotteries'
import { memberOf } from '../world/people'
import { checkProof, sendProof, takeTask, type PromotionTask } from '../world/promotionTasks'
import { signedToday, signIn } from '../world/signIns'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE } from '../world/time'

const steps = (...lines: string[]) => `<ol>${lines.map(line => `<li>${line}</li>`).join('')}</ol>`

/** Simulates shopping lotteries, promotion tasks and daily sign-ins. */
export function playGames(world: World, ago: (time: number, scene: () => void) => void, start: number) {
  const person = (mid: string) => memberOf(world, mid)!
  const goods = (id: string) => goodsOf(world, id)!
  const store = (sid: string) => storeOf(world, sid)!
  const xiaoman = person('1')
  // The order matters twice. Sign-ins test day % (index + 1) < 2, so the first two friends sign in
  // daily, the third skips days 2, 5 and 8, and the ninth comes on days 9, 1 and 0. Codes are also
  // dealt out in this order.
  const friends = ['14', '12', '11', '16', '13', '18', '29', '20', '26'].map(person)

  // Some members sign in daily, others now and then. Just after midnight, two of these days can fall on the same date.
  for (let day = 9; day >= 0; day--)
    for (const [index, friend] of friends.entries())
      if (day % (index + 1) < 2)
        ago(day * DAY + (20 - 2 * index) * MINUTE, () => void (signedToday(world, friend) || signIn(world, friend)))

  // This lottery is bound by time, with rounds of seven days. The other two are spread from it and
  // replace what differs.
  const weekly: Lottery = {
    id: '1',
    title: '街坊购物节：逛好店，攒码抽大奖',
    icons: 'wrapped-gift+shopping-bags+party-popper',
    rules: steps(
      '购买参加活动的商品、在参加活动的门店买单，每笔得一个抽奖码。',
      '分享活动给好友，好友打开后您再得一个。',
      '倒计时结束后自动开奖，中奖码当场公布；退款的订单，抽奖码随之失效。',
      '实物奖品无需付款，填写领取方式即可。'
    ),
    levels: [
      { title: '当季水果礼盒 五斤装', icons: 'watermelon+grapes+cherries', num: 1, goods: goods('107') },
      { title: '手工可颂六只装', icons: 'croissant+butter', num: 2, goods: goods('102') },
      { title: '88 积分', icons: 'coin+sparkles', num: 3, points: 88 }
    ],
    goods: ['102', '107', '201', '112', '301', '501', '703', '204', '303', '110', '106'].map(goods),
    stores: [
      { store: store('1'), bills: true, mall: true },
      { store: store('13'), bills: true }
    ],
    lasts: 7 * DAY,
    rounds: []
  }
  // Ends by number instead of time, so the inherited `lasts` is cleared explicitly and `size`
  // takes its place. The middle level is empty with `num` 0. A new `rounds` array keeps its rounds
  // apart from the weekly ones.
  const quick: Lottery = {
    ...weekly,
    id: '2',
    title: '满码即开：凑齐 30 个码就开奖',
    icons: 'admission-tickets+high-voltage',
    levels: [
      { title: '手工曲奇一罐', icons: 'cookie+glass-of-milk', num: 1, goods: goods('803') },
      { title: '', icons: '', num: 0 },
      { title: '20 积分', icons: 'coin', num: 5, points: 20 }
    ],
    goods: ['104', '502', '704', '206'].map(goods),
    stores: [{ store: store('11'), mall: true }],
    lasts: undefined,
    size: 30,
    rounds: []
  }
  const over: Lottery = {
    ...weekly,
    id: '3',
    title: '老街夜市重新开街购物抽奖，感谢每一位来夜市吃过、逛过、帮摊主吆喝过的街坊（第二季）',
    icons: '',
    rules: '',
    levels: [{ title: '66 积分', icons: '', num: 2, points: 66 }],
    goods: [],
    stores: [],
    lasts: 4 * DAY,
    isLast: true,
    rounds: []
  }
  world.lotteries.push(weekly, quick, over)
  // Deals codes to the friends in turn and starts with the first again on each call: with nine
  // friends, a count of 11 would give the first two a second code.
  const collect = (lottery: Lottery, count: number) => {
    for (let num = 0; num < count; num++) giveCode(world, lottery, friends[num % friends.length]!, 'drawvideo', '观看视频')
  }
  // The last round ended some days ago. 林小满 has not claimed her prize yet.
  ago(12 * DAY, () => openRound(world, weekly, '11'))
  // The code for 林小满 comes from a friend opening what she shared, and it falls between two
  // batches, so it is the third of the twelve. Moving the calls changes who holds which code.
  ago(11 * DAY, () => {
    collect(weekly, 2)
    openedFrom(world, weekly, person('14'), xiaoman)
    collect(weekly, 9)
  })
  // This lies beyond the seven days of round '11', which began 12 days back.
  ago(20 * HOUR, () => {
    openedFrom(world, weekly, person('12'), xiaoman)
    collect(weekly, 5)
  })
  ago(3 * DAY, () => {
    openRound(world, quick, '21')
    collect(quick, 30)
    // The 30 codes before this call meet the lottery's `size`, and the 24 after it stay below it.
    // The draw has to sit between the two batches.
    drawCodes(world, quick)
    collect(quick, 24)
  })
  // Opened nine days back and lasting four, this lottery's last round was over five days before
  // the start.
  ago(9 * DAY, () => {
    openRound(world, over, '31')
    collect(over, 7)
  })

  // Defaults come first and `more` last, so a task names just what differs. `taken` is a new array
  // on each call, which keeps the participants of different tasks apart.
  const task = (id: string, title: string, points: number, more: Partial<PromotionTask> = {}): PromotionTask => ({
    id,
    title,
    points,
    from: start - 12 * DAY,
    until: start + 18 * DAY,
    detail: steps(
      '把湖畔同城的海报发到朋友圈或小区群，保留两小时以上；',
      '截图中要能看到海报和发布时间；',
      '回到这里提交截图，审核通过后积分自动到账。'
    ),
    colour: '',
    adverts: [],
    areas: [],
    taken: [],
    ...more
  })
  const poster = task('1', '转发邻里节海报到朋友圈', 30, {
    colour: '#ffd9a8',
    adverts: [picture('party-popper+handshake', 700, 300, { title: '邻里节', text: '海报长按即可保存', tone: 1 })],
    areas: ['西湖区', '拱墅区', '上城区']
  })
  const group = task('2', '把小区业主群介绍给湖畔同城', 80, {
    detail: steps('请群主邀请平台小助手进群，群里至少有 50 位邻居；', '提交一张群人数的截图，聊天内容可以打码。')
  })
  const sticker = task('3', '帮楼下小店贴一张收款码旁的活动贴纸，并说服老板在柜台上放一周（店主同意后再贴，注意不要挡住证照）', 50, {
    areas: ['全城']
  })
  const video = task('4', '拍一条逛夜市的短视频', 60, {
    detail: '<p>时长 15 秒以上，拍到夜市的招牌和一样你爱吃的，发布后提交截图。</p>'
  })
  // Ran from 12 to 2 days before the start, which leaves room for the scene of eight days ago.
  const ended = task('5', '开街首日打卡', 20, { until: start - 2 * DAY })
  // Seven tasks with ids 6 to 12 for stores 3 to 9. Points rise by 5, so index 6 gives id 12,
  // store 9 and 10 + 30 = 40 points.
  const cheers = Array.from({ length: 7 }, (_, index) =>
    task(String(6 + index), `给${store(String(index + 3)).storename}的新品写一句推荐语`, 10 + 5 * index, {
      detail: '<p>去店里尝一尝，写一句真心话发给朋友，提交聊天或朋友圈截图。</p>'
    })
  )
  world.promotionTasks.push(poster, group, sticker, video, ended, ...cheers)
  const proof = { mobile: xiaoman.mobile, nickname: '小满', image: picture('mobile-phone+party-popper', 400, 700) }
  ago(8 * DAY, () => {
    for (const friend of friends) takeTask(world, poster, friend)
    for (const [one, isGood] of [
      [ended, true],
      [video, false]
    ] as const) {
      takeTask(world, one, xiaoman)
      sendProof(world, one, xiaoman, proof)
      // `at(-1)` relies on the entry just taken by 林小满 being the last one. Another `takeTask` on
      // the same task in between would have the wrong entry checked. One proof is approved and the
      // other turned down.
      checkProof(world, one, one.taken.at(-1)!, isGood)
    }
  })
  // Taken without a proof, so this task is still to be done.
  ago(2 * DAY, () => takeTask(world, group, xiaoman))
  ago(HOUR, () => {
    takeTask(world, sticker, xiaoman)
    // Sent but not checked, so this proof waits for a decision.
    sendProof(world, sticker, xiaoman, proof)
  })
}
