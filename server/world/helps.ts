import { refuse } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import type { Member } from './people'
import { win, type Prize } from './prizes'
import { joinLater, includes } from './teams'

export interface Reward {
  title: string
  icons: string
  /** Goods that the winner claims through an order. */
  goods?: Goods
  /** Hands the reward over at once. */
  give?: (to: Member) => void
  /** Whether the winner picks the reward up with a code. */
  isFetched?: boolean
}

interface Claim {
  id: string
  who: Member
  reward: Reward
  /** The number of helps that earned the reward. Undefined: the thank-you reward of a helper. */
  tier?: number
  prize?: Prize
  code?: string
  at: number
}

/** A member's participation in a campaign, with the friends who helped. */
export interface HelpRecord {
  id: string
  by: Member
  helps: { who: Member; at: number }[]
  claims: Claim[]
}

/** A campaign that rewards members for getting enough friends to help. */
export interface HelpCampaign {
  id: string
  title: string
  /** The text of the share card. */
  share: string
  icons: string
  from: number
  until: number
  advs: { thumb: string; link: string }[]
  tiers: { need: number; reward: Reward }[]
  thanks: Reward
  explain: string
  records: HelpRecord[]
}

const isRunning = ({ clock }: World, { from, until }: HelpCampaign) => from <= clock.now && clock.now < until
function mustRun(world: World, campaign: HelpCampaign) {
  if (!isRunning(world, campaign)) throw refuse(campaign.from > world.clock.now ? '活动还没有开始' : '活动已结束')
}

export function askForHelp(world: World, campaign: HelpCampaign, by: Member, id = world.nextId()): HelpRecord {
  mustRun(world, campaign)
  const own = campaign.records.find(one => one.by === by)
  if (own) throw refuse('您已经参加过了', { recordid: own.id })
  const record = { id, by, helps: [], claims: [] }
  campaign.records.push(record)
  expectHelp(world, campaign, record)
  return record
}

function expectHelp(world: World, campaign: HelpCampaign, record: HelpRecord) {
  const { by, helps } = record
  const most = campaign.tiers.at(-1)!.need
  joinLater(
    world,
    one => one === by || includes(helps, one),
    neighbour => {
      if (isRunning(world, campaign) && helps.length < most) help(world, campaign, record, neighbour)
    }
  )
}

export function help(world: World, campaign: HelpCampaign, record: HelpRecord, who: Member) {
  mustRun(world, campaign)
  const { by, helps } = record
  if (by === who) throw refuse('不能给自己助力，邀请好友来帮忙吧')
  if (includes(helps, who)) throw refuse('您已经助力过了')
  helps.push({ who, at: world.clock.now })
  expectHelp(world, campaign, record)
}

export const claimOf = ({ claims }: HelpRecord, who: Member | undefined, tier?: number) =>
  claims.find(one => one.who === who && one.tier === tier)

/** Claims the owner's reward for a tier, or without `tier` a helper's thank-you reward. Each can be claimed once. */
export function claim(world: World, campaign: HelpCampaign, record: HelpRecord, who: Member, tier?: number): Claim {
  const reward = tier === undefined ? campaign.thanks : campaign.tiers.find(({ need }) => need === tier)?.reward
  if (!reward) throw refuse('没有这个奖品')
  if (tier === undefined ? !includes(record.helps, who) : record.by !== who || record.helps.length < tier)
    throw refuse(tier === undefined ? '请先为好友助力' : '助力人数还不够')
  if (claimOf(record, who, tier)) throw refuse('您已经领取过了')
  const id = world.nextId()
  const made = {
    id,
    who,
    reward,
    tier,
    at: world.clock.now,
    prize: reward.goods && win(world, who, reward.goods, id),
    code: reward.isFetched ? `ZL${id}` : undefined
  }
  record.claims.push(made)
  reward.give?.(who)
  return made
}
