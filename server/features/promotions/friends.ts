/*
 * Answers the requests of four games played with friends: bargains, team buying, help campaigns
 * and split red packets. Handlers find their records in the shared world, mostly through small
 * lookup functions that throw a refusal when nothing matches, so the code after them can rely on a
 * result. Changes are left to the rules in the world modules, while the page handlers turn the
 * current state into a reply. Pages ask for a visitor, who may be missing; actions and the prize
 * list ask for a member.
 */
import type { FriendsActions } from '@/features/promotions/friendsActions'
import { answer, paged, refuse, type Feature, type Fields } from '../../feature'
import { picture } from '../../pictures'
import { bargainPrice, cutPrice, hasFailed, isBought, type Bargain } from '../../world/bargains'
import { goodsPlugins } from '../../world/goods'
import { askForHelp, claim, claimOf, help, type HelpCampaign, type HelpRecord, type Reward } from '../../world/helps'
import { yuan } from '../../world/money'
import type { Member } from '../../world/people'
import { placeOf } from '../../world/places'
import { isClaimed } from '../../world/prizes'
import {
  claimShare,
  hasExpired,
  isComplete,
  joinSplit,
  leftOver,
  openSplit,
  startsLeft,
  startSplit,
  type SplitCampaign,
  type SplitTeam
} from '../../world/splits'
import { includes, isFull, joinTeam, takesHelp } from '../../world/teams'
import { ageText, seconds, when } from '../../world/time'

const face = ({ nickname, avatar }: Member) => ({ nickname, avatar })
const rewardPicture = ({ icons }: Reward) => picture(icons, 300, 300)

export const friends: Feature<FriendsActions> = world => {
  const bargainOf = (id: unknown) => {
    const bargain = world.bargains.find(one => one.id === id)
    if (!bargain) throw refuse('砍价活动不存在')
    return bargain
  }
  // The last cut is taken as the latest. A bargain without cuts counts as updated now.
  const latestCut = ({ cuts }: Bargain) => cuts.at(-1)?.at ?? world.clock.now

  const helpOf = (id: unknown) => {
    const campaign = world.helpCampaigns.find(one => one.id === id)
    if (!campaign) throw refuse('活动不存在或已下架')
    return campaign
  }
  // Searches one campaign, so a record id from another campaign is refused even if it exists.
  const recordOf = ({ records }: HelpCampaign, id: unknown): HelpRecord => {
    const record = records.find(one => one.id === id)
    if (!record) throw refuse('没有找到这条助力')
    return record
  }
  const mustBeSomewhere = (fields: Fields) => {
    if (!placeOf(fields)) throw refuse('未授权定位信息，无法参与')
  }

  const splitOf = (id: unknown) => {
    const campaign = world.splitCampaigns.find(one => one.id === id)
    if (!campaign) throw refuse('活动不存在或已下架')
    return campaign
  }
  // Requests name the team but not its campaign, so the campaigns are searched in turn. The pair
  // has the order in which joinSplit and claimShare take it after world, because it is spread into
  // their arguments.
  const splitTeam = (id: unknown): [SplitCampaign, SplitTeam] => {
    for (const campaign of world.splitCampaigns) {
      const team = campaign.teams.find(one => one.id === id)
      if (team) return [campaign, team]
    }
    throw refuse('没有找到这个队伍')
  }
  // The order decides where states overlap. In a complete team, a reader who has claimed gets 4
  // and a teammate who has not gets 3, even after the time is over. An incomplete team is 2 until
  // it expires and 5 afterwards; without a team the answer is 1.
  function splitStatus(campaign: SplitCampaign, team: SplitTeam | undefined, reader: Member | undefined) {
    if (!team) return 1
    if (team.joined.find(({ who }) => who === reader)?.claimedAt) return 4
    if (isComplete(campaign, team)) return 3
    return hasExpired(world, campaign, team) ? 5 : 2
  }

  return {
    '&p=bargain&do=detail': ({ fields, visitor }) => {
      const reader = visitor()
      const bargain = bargainOf(fields.id)
      const { id, by, of, until, cuts, order } = bargain
      const isOwn = by === reader
      const failed = hasFailed(world, bargain)
      const price = bargainPrice(bargain)
      // filter makes a new array, so sorting it leaves world.bargains in its order.
      const ranking = world.bargains.filter(one => one.of === of).sort((one, other) => bargainPrice(one) - bargainPrice(other))
      // proportion is the part of the possible discount already reached: with an old price of 105,
      // a limit of 19 and a price of 62 it is 43 / 86, or 0.5. The old price must differ from the
      // limit, or this divides by zero. A failed bargain reports '3' before a purchase is
      // considered. stock includes the goods already sold, while stk is what is left.
      return {
        id,
        goods_id: of.id,
        name: of.title,
        thumbs: [of.logo, picture(of.icons, 750, 750, { of: `${of.title} 2` })],
        endtime: seconds(until),
        ...face(by),
        price: yuan(price),
        oldprice: yuan(of.old),
        goods_price: yuan(of.price),
        proportion: Number(((of.old - price) / (of.old - of.price)).toFixed(4)),
        is_originator: Number(isOwn),
        is_bargain: Number(includes(cuts, reader)),
        status: failed ? '3' : isBought(bargain) ? '2' : '1',
        orderid: isBought(bargain) ? order!.id : '0',
        buytip: Number(isOwn && !failed && !isBought(bargain)),
        stock: of.stock + of.sold,
        stk: of.stock,
        storename: of.store.storename,
        address: of.store.address,
        location: of.store.at,
        mobile: of.store.mobile,
        rank: ranking.map(one => ({ ...face(one.by), price: yuan(bargainPrice(one)), updatetime: ageText(world, latestCut(one)) })),
        list: cuts.map(({ who, amount }) => ({ ...face(who), price: yuan(amount) })).reverse()
      }
    },
    '&p=bargain&do=cut': ({ fields, member }) => ({ price: yuan(cutPrice(world, bargainOf(fields.id), member({ phone: true }))) }),

    '&p=nkfightgroup&do=groupDetail': ({ fields, visitor }) => {
      const reader = visitor()
      // Shared links contain the buyer's order id.
      const team = world.orders.find(({ id }) => id === fields.order_id)?.team ?? world.teams.find(({ id }) => id === fields.group_id)
      // The order id is tried first, and the group id if that gives no team.
      if (!team) throw refuse('没有找到这个团')
      const { id, of, need, joined, until } = team
      // A full team has status 2 even after its time is over; otherwise the status is 1 before the
      // end and 3 from then on. With need 3 and two members, lacknum is 1. kingimg is 1 for the
      // first member, since !0 is true.
      return {
        group_id: id,
        status: isFull(team) ? 2 : until > world.clock.now ? 1 : 3,
        goods: {
          name: of.title,
          logo: of.logo,
          peoplenum: need,
          price: yuan(of.price),
          aloneprice: yuan(of.specs[0]?.alone ?? of.alone ?? of.old),
          realsalenum: of.sold
        },
        user: joined.map(({ who, at }, index) => ({ ...face(who), createtime: when(at), kingimg: Number(!index) })),
        neednum: need,
        lacknum: need - joined.length,
        failtime: seconds(until),
        helpjoin: Number(takesHelp(of)),
        is_participate: Number(includes(joined, reader))
      }
    },
    '&p=nkfightgroup&do=helpJoin': ({ fields, member }) => {
      const helper = member()
      const team = world.teams.find(({ id }) => id === fields.group_id)
      if (!team || !takesHelp(team.of)) throw refuse('这个团不需要帮忙')
      // Checked before the full team, so a member of a finished team hears that they are already
      // in it.
      if (includes(team.joined, helper)) throw refuse('您已经在这个团里了')
      // The team counts as ended at exactly until, which matches the status in groupDetail.
      if (isFull(team) || team.until <= world.clock.now) throw refuse('这个团已经结束了')
      joinTeam(world, team, helper)
    },

    '&p=call&do=callInfo': ({ fields, visitor }) => {
      const reader = visitor()
      const campaign = helpOf(fields.id)
      const { id, title, share, icons, from, until, advs, tiers, thanks, explain, records } = campaign
      // A recordid opens that record, whoever owns it. Without one the reader's own record is
      // used; if there is none, the page shows the reader's name with no helpers.
      const record = fields.recordid ? recordOf(campaign, fields.recordid) : records.find(({ by }) => by === reader)
      const shown = record?.by ?? reader
      // The outer getflag says whether the reader has claimed the thanks for helping. Those in
      // sharegifts say whether the owner of the record has claimed the reward for that number of
      // helpers.
      return {
        recordid: record?.id ?? '',
        nickname: shown?.nickname ?? '',
        avatar: shown?.avatar ?? '',
        hirnum: record?.helps.length ?? 0,
        ownflag: Number(!!record && record.by === reader),
        helpflag: String(Number(!!record && includes(record.helps, reader))),
        getflag: String(Number(!!record && !!claimOf(record, reader))),
        helprank: record?.helps.map(({ who, at }) => ({ ...face(who), hit_time: when(at) })).reverse() ?? [],
        callinfo: {
          id,
          title,
          share_title: share,
          share_desc: title,
          share_image: picture(icons, 500, 500),
          share_wxapp_image: picture(icons, 500, 400),
          start_time: seconds(from),
          end_time: seconds(until),
          state: '1',
          advs,
          sharegifts: tiers.map(({ need, reward }) => ({
            usernum: need,
            title: reward.title,
            image: rewardPicture(reward),
            getflag: Number(!!record && !!claimOf(record, record.by, need))
          })),
          helpimage: rewardPicture(thanks),
          helptitle: thanks.title,
          explain
        }
      }
    },
    '&p=call&do=launchCall': ({ fields, member }) => {
      const by = member()
      // The place is checked first, so a request without one stops before anything is started.
      mustBeSomewhere(fields)
      return { recordid: askForHelp(world, helpOf(fields.id), by).id }
    },
    '&p=call&do=helpCall': ({ fields, member }) => {
      const friend = member()
      mustBeSomewhere(fields)
      const campaign = helpOf(fields.id)
      help(world, campaign, recordOf(campaign, fields.recordid), friend)
    },
    '&p=call&do=receivePrize': ({ fields, member }) => {
      const campaign = helpOf(fields.id)
      // undefined stands for the thanks given to a helper. Type '2' asks for the owner's reward,
      // and a num of '10' becomes 10.
      const tier = fields.type === '2' ? Number(fields.num) : undefined
      const { id, reward, code } = claim(world, campaign, recordOf(campaign, fields.recordid), member(), tier)
      // Goods are not handed out here. The reply names the goods and the claim's id, which the
      // caller sends as callid when ordering.
      if (reward.goods) return answer({ goodsid: reward.goods.id, plugin: goodsPlugins[reward.goods.type], callid: id }, '实物商品，请下单')
      return answer([], code ? '领取成功，兑换码在领奖记录里' : '领取成功')
    },
    '&p=call&do=prizeList': ({ fields, member }) => {
      const own = member()
      // A claim is stored in the record it belongs to, which may be a friend's. The records of all
      // campaigns are therefore searched and then filtered by who claimed.
      const claims = world.helpCampaigns
        .flatMap(({ records }) => records.flatMap(one => one.claims))
        .filter(({ who }) => who === own)
        .sort((one, other) => other.at - one.at)
      return paged(
        claims.map(({ id, reward, prize, code, at }) => ({
          id,
          goods_id: reward.goods?.id ?? 0,
          goods_plugin: reward.goods ? goodsPlugins[reward.goods.type] : '',
          orderid: prize && isClaimed(prize) ? prize.order!.id : '0',
          title: reward.title,
          image: rewardPicture(reward),
          createtime: when(at),
          code: code ?? ''
        })),
        fields
      )
    },

    '&p=partition&do=partitionPage': ({ fields, visitor }) => {
      const reader = visitor()
      const campaign = splitOf(fields.id)
      const { title, money, size, from, until, detail, teams, isSecret, codeword } = campaign
      const asked = teams.find(({ id }) => id === fields.recordid)
      // If the friend's team is closed, the member can start a new team.
      const isOpen = asked && (includes(asked.joined, reader) || (!isComplete(campaign, asked) && !hasExpired(world, campaign, asked)))
      // A reader who belongs to the requested team keeps seeing it when it is complete or expired.
      // Others see it while it can be joined, and otherwise get what openSplit returns, which may
      // be no team.
      const team = isOpen ? asked : openSplit(world, campaign, reader)
      const isIn = !!team && includes(team.joined, reader)
      const own = team?.joined.find(({ who }) => who === reader)
      // lunchnum is held at 0 if startsLeft goes below it. The reply tells whether a password is
      // needed, not what it is. prizeinfo stays empty until the reader has claimed and keeps the
      // extra apart, while the barrage adds it to the amount. The barrage takes the last eight
      // claims in team order, not by time.
      return {
        partition: {
          title,
          money: yuan(money),
          allnum: leftOver(campaign),
          showstatus: Number(!!isSecret),
          lunchnum: Math.max(0, startsLeft(campaign, reader)),
          hidelunchnum: 0,
          hideallnum: 0,
          starttime: when(from).slice(0, 16),
          endtime: when(until).slice(0, 16),
          detail,
          codewordstatus: Number(!!codeword),
          share_wxapp_image: picture('red-envelope+party-popper', 500, 400)
        },
        recordinfo: team
          ? {
              id: team.id,
              lacknum: String(size - team.joined.length),
              invite: Number(!isIn),
              invitename: team.joined[0]!.who.nickname,
              aljoin: Number(isIn),
              failtime: seconds(team.until)
            }
          : [],
        joinlist: team?.joined.map(({ who }) => face(who)) ?? [],
        prizeinfo: own?.claimedAt ? { money: yuan(own.amount), addprize: yuan(own.extra) } : [],
        status: splitStatus(campaign, team, reader),
        barrage: teams
          .flatMap(({ joined }) => joined)
          .filter(({ claimedAt }) => claimedAt)
          .slice(-8)
          .map(({ who, amount, extra }) => ({ ...face(who), money: yuan(amount + extra) }))
      }
    },
    '&p=partition&do=lunchPartition': ({ fields, member }) => ({ recordid: startSplit(world, splitOf(fields.id), member()).id }),
    '&p=partition&do=joinPartition': ({ fields, member }) => {
      const friend = member()
      // A refusal is thrown, so the success message below is reached after a completed join.
      joinSplit(world, ...splitTeam(fields.recordid), friend)
      return answer([], '加入成功')
    },
    '&p=partition&do=getPrize': ({ fields, member }) => {
      const own = member()
      // The password is passed on unchanged for claimShare to judge. The sum it returns goes into
      // the message.
      const sum = claimShare(world, ...splitTeam(fields.recordid), own, fields.codeword)
      return answer([], `领取成功，${yuan(sum)} 元已存入余额`)
    }
  }
}
