/*
 * Sets up three kinds of campaign in which friends act for one another and plays them at different
 * stages: bargains, help campaigns with prize tiers, and red packets split by a team. Campaigns
 * are built as plain objects and pushed into the world, with variants spread from a first one.
 * Scenes passed to `ago` then let members open records or teams, have friends join, and in some
 * cases claim the result. Claims have to come after the joining that earns them.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { cutPrice, launchBargain } from '../world/bargains'
import { goodsOf } from '../world/goods'
import { askForHelp, claim, help, type HelpCampaign } from '../world/helps'
import { cents, post } from '../world/money'
import { givePacket } from '../world/packets'
import { memberOf, type Member } from '../world/people'
import { claimShare, joinSplit, startSplit, type SplitCampaign } from '../world/splits'
import { DAY, HOUR, MINUTE } from '../world/time'

const rules = (...lines: string[]) => `<ol>${lines.map(line => `<li>${line}</li>`).join('')}</ol>`

/** Simulates campaigns in which friends help each other. */
export function playFriends(world: World, ago: (time: number, scene: () => void) => void, start: number) {
  const person = (mid: string) => memberOf(world, mid)!
  const [xiaoman, mum, afei, soda, landlady] = [person('1'), person('12'), person('13'), person('14'), person('16')]
  const [wang, carpenter, tea] = [person('11'), person('15'), person('20')]
  const goods = (id: string) => goodsOf(world, id)!
  // Builds a reward whose `give` posts the amount to the receiver's points, so the title and the
  // booked number cannot drift apart.
  const points = (amount: number, why: string) => ({
    title: `${amount} 积分`,
    icons: 'coin+sparkles',
    give: (to: Member) => post(world, to, 'points', amount, why)
  })

  // 林小满 bargains for flowers, and friends ask her to help. One bargain has reached its lowest price.
  ago(5 * HOUR, () => {
    const flowers = launchBargain(world, xiaoman, goods('703'), '9703')
    // Two friends cut here, three cut the headphones and six cut the bread, where the owner is one
    // of the six.
    for (const friend of [mum, soda]) cutPrice(world, flowers, friend)
    const headphones = launchBargain(world, mum, goods('701'), '9701')
    for (const friend of [mum, wang, afei]) cutPrice(world, headphones, friend)
    const bread = launchBargain(world, landlady, goods('702'), '9702')
    for (const friend of [landlady, wang, afei, soda, carpenter, tea]) cutPrice(world, bread, friend)
    // Put into the list directly, without `launchBargain` or a cut, so this bargain begins with an
    // empty `cuts`.
    world.bargains.push({ id: '9704', by: soda, of: goods('704'), until: goods('704').until, cuts: [] })
  })

  const help1: HelpCampaign = {
    id: '1',
    title: '邻里助力节：叫上街坊，好礼免费拿',
    share: '就差你一下！帮我助力，你也有积分拿',
    icons: 'handshake+wrapped-gift+party-popper',
    from: start - 5 * DAY,
    until: start + 3 * DAY + 5 * HOUR,
    advs: [
      {
        thumb: picture('handshake+wrapped-gift+party-popper', 750, 320, { title: '邻里助力节', text: '叫上街坊，好礼免费拿', tone: 0 }),
        link: 'pages/subPages/bargin/barginlist/barginlist'
      },
      {
        thumb: picture('watermelon+grapes+cherries', 750, 320, { title: '十人助力', text: '水果礼盒送到家', tone: 2 }),
        link: 'pages/subPages/goods/index?type=1&id=107'
      }
    ],
    tiers: [
      {
        need: 3,
        reward: {
          title: '8 元通用红包',
          icons: 'red-envelope+sparkles',
          // Amounts are in cents: 800 is the 8 yuan of the title, to be kept in step with it.
          give: to => givePacket(world, to, { title: '助力红包', cut: 800, full: 3000, days: 30 })
        }
      },
      { need: 5, reward: { title: '手冲咖啡一杯（小岛咖啡自取）', icons: 'hot-beverage+sparkles', isFetched: true } },
      { need: 10, reward: { title: '当季水果礼盒 五斤装', icons: 'watermelon+grapes+cherries', goods: goods('107') } }
    ],
    thanks: points(20, '为好友助力'),
    explain: rules(
      '发起助力后把页面分享给好友，每位好友可以为同一个人助力一次。',
      '助力人数达到一档，就能领取这一档的奖品；实物奖品需要填写收货地址，运费由平台承担。',
      '为好友助力的人也能领取 20 积分。',
      '已经达成的奖品，活动结束后也能领取。'
    ),
    records: []
  }
  // The spread is shallow, so `records` needs a new array; otherwise both campaigns would collect
  // into one list. Tiers and thanks stay shared with the first. This campaign begins two days
  // after the start, so no scene uses it.
  const help2 = {
    ...help1,
    id: '2',
    title: '元宵灯会助力',
    share: '',
    from: start + 2 * DAY,
    until: start + 9 * DAY,
    advs: [],
    records: []
  }
  // Keeps the inherited beginning five days back and ended an hour before the start, so the help
  // collected below falls within its run.
  const help3: HelpCampaign = {
    ...help1,
    id: '3',
    title: '老街夜市重新开街啦，请街坊们一起来为夜市摊主们加油打气助力大行动（第二季）',
    share: '',
    until: start - HOUR,
    explain: '',
    records: []
  }
  world.helpCampaigns.push(help1, help2, help3)
  /** The friends help one after the other, with a pause between them. */
  function collect(campaign: HelpCampaign, owner: Member, id: string, since: number, pause: number, ...friends: Member[]) {
    ago(since, () => void askForHelp(world, campaign, owner, id))
    // A function, because the record does not exist until the scene that asks for help has run. It
    // is found by the id passed to `askForHelp`.
    const record = () => campaign.records.find(one => one.id === id)!
    friends.forEach((friend, index) => ago(since - pause * (index + 1), () => help(world, campaign, record(), friend)))
    // Returns a claim to be made at the start itself, after the helps. `tier` is the number of
    // helpers a tier needs, not its index.
    return (tier: number) => ago(0, () => void claim(world, campaign, record(), owner, tier))
  }
  // Five friends at steps of 3 hours 17 minutes take 16 hours 25 minutes of the day, which passes
  // the tiers for 3 and 5. Just the first is claimed, so the second stays open.
  collect(help1, xiaoman, '101', DAY, 3 * HOUR + 17 * MINUTE, wang, mum, afei, landlady, soda)(3)
  collect(help1, mum, '112', 5 * HOUR, 73 * MINUTE, wang, carpenter)
  // The slice yields up to ten members, as many as the highest tier needs. Ten steps of 2 hours 11
  // minutes end about 26 hours before the start, ahead of the campaign's end.
  const claimOld = collect(help3, xiaoman, '301', 2 * DAY, 2 * HOUR + 11 * MINUTE, ...world.members.slice(3, 13))
  for (const tier of [5, 10]) claimOld(tier)

  // `patience` and `size` are also spelled out in the title and rules as two hours and three
  // people, so the texts have to follow a change.
  const split1: SplitCampaign = {
    id: '1',
    title: '三人成团，瓜分 8.88 元',
    money: cents('8.88'),
    size: 3,
    stock: 200,
    starts: 3,
    patience: 2 * HOUR,
    from: start - 5 * DAY,
    until: start + 10 * DAY,
    detail: rules('发起组队并邀请好友，两小时内组满三人就能瓜分红包。', '每人分到的金额随机，发起人多得 0.50 元，直接存入余额。'),
    teams: []
  }
  // Inherits the running time and `starts` but gets its own `teams`, since a shared array would
  // mix the teams of both campaigns. The codeword is repeated in the rules.
  const split2: SplitCampaign = {
    ...split1,
    id: '2',
    title: '口令红包：老街夜市的街坊们，组队来领一份开街的彩头',
    money: cents('6.66'),
    size: 2,
    stock: 36,
    patience: 30 * HOUR,
    isSecret: true,
    codeword: '湖畔夜市',
    detail: rules('两人组队成功后，输入夜市门口海报上的口令领取。', '本周口令：湖畔夜市。'),
    teams: []
  }
  world.splitCampaigns.push(split1, split2)
  ago(3 * HOUR, () => {
    for (const [first, second, third] of [
      [wang, carpenter, tea],
      [landlady, person('18'), person('29')]
    ] as const) {
      // The starter and two friends make up the size of 3. Claims come in a second loop, once the
      // team is full.
      const team = startSplit(world, split1, first)
      for (const friend of [second, third]) joinSplit(world, split1, team, friend)
      for (const friend of [first, second, third]) claimShare(world, split1, team, friend)
    }
  })
  ago(20 * MINUTE, () => {
    // Nobody joins this team, and 20 of its 120 minutes have passed at the start.
    startSplit(world, split1, soda, '114')
    // The second member completes this team of two, but no share is claimed, so both are still to
    // be collected.
    joinSplit(world, split2, startSplit(world, split2, mum, '212'), xiaoman)
  })
}
