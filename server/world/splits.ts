import { refuse } from '../feature'
import type { World } from './index'
import { post } from './money'
import { isHere, type Member } from './people'
import { joinLater, includes } from './teams'
import { simulate, SECOND } from './time'

interface Share {
  who: Member
  /** In cents. 0 until the team is full. */
  amount: number
  /** The bonus for the member who started the team, in cents. */
  extra: number
  claimedAt?: number
}

/** Friends who share a sum of money once their team is full. */
export interface SplitTeam {
  id: string
  joined: Share[]
  until: number
}

export interface SplitCampaign {
  id: string
  title: string
  /** The sum that each full team shares, in cents. */
  money: number
  size: number
  /** How many teams can get the money. */
  stock: number
  /** How many teams each member may start. */
  starts: number
  /** How long a team may take to fill, in milliseconds. */
  patience: number
  /** Members must enter this word to claim their share. */
  codeword?: string
  /** Hides the amount. The page shows how many teams can still get the money. */
  isSecret?: boolean
  from: number
  until: number
  detail: string
  teams: SplitTeam[]
}

export const isComplete = ({ size }: SplitCampaign, { joined }: SplitTeam) => joined.length >= size
export const hasExpired = ({ clock }: World, campaign: SplitCampaign, team: SplitTeam) =>
  !isComplete(campaign, team) && team.until <= clock.now
export const leftOver = (campaign: SplitCampaign) => campaign.stock - campaign.teams.filter(team => isComplete(campaign, team)).length
export const startsLeft = ({ starts, teams }: SplitCampaign, who: Member | undefined) =>
  starts - teams.filter(({ joined }) => joined[0]!.who === who).length

/** The member's team that is still forming or whose share the member hasn't claimed. */
export const openSplit = (world: World, campaign: SplitCampaign, who: Member | undefined) =>
  campaign.teams.findLast(team => !hasExpired(world, campaign, team) && team.joined.some(one => one.who === who && !one.claimedAt))

function mustBeFree(world: World, campaign: SplitCampaign, who: Member) {
  if (campaign.from > world.clock.now) throw refuse('活动还没有开始')
  if (campaign.until <= world.clock.now) throw refuse('活动已结束')
  if (leftOver(campaign) < 1) throw refuse('红包已经分完了')
  const own = openSplit(world, campaign, who)
  if (own) throw refuse('您已经在一个队伍里了', { id: campaign.id, recordid: own.id })
}

export function startSplit(world: World, campaign: SplitCampaign, who: Member, id = world.nextId()): SplitTeam {
  mustBeFree(world, campaign, who)
  if (startsLeft(campaign, who) < 1) throw refuse('您的组队次数已用完')
  const team = { id, joined: [], until: world.clock.now + campaign.patience }
  campaign.teams.push(team)
  add(world, campaign, team, who)
  return team
}

export function joinSplit(world: World, campaign: SplitCampaign, team: SplitTeam, who: Member) {
  mustBeFree(world, campaign, who)
  if (isComplete(campaign, team)) throw refuse('队伍已满，自己组一队吧')
  if (hasExpired(world, campaign, team)) throw refuse('这个队伍已经过期了')
  add(world, campaign, team, who)
}

function add(world: World, campaign: SplitCampaign, team: SplitTeam, who: Member) {
  const { joined } = team
  joined.push({ who, amount: 0, extra: 0 })
  if (!isComplete(campaign, team))
    return joinLater(
      world,
      one => includes(joined, one),
      neighbour => {
        if (!isComplete(campaign, team) && !hasExpired(world, campaign, team)) add(world, campaign, team, neighbour)
      }
    )
  // The shares are uneven. The last member gets the rest, so that the sum is exact.
  let left = campaign.money
  joined.forEach((one, index) => {
    const others = joined.length - 1 - index
    one.amount = others ? Math.round((left / (others + 1)) * (index % 2 ? 1.2 : 0.85)) : left
    left -= one.amount
  })
  joined[0]!.extra = 50
  for (const one of joined)
    simulate(world, one.who, 5 * SECOND, () => {
      if (!one.claimedAt && isHere(world)(one.who)) claimShare(world, campaign, team, one.who, campaign.codeword)
    })
}

export function claimShare(world: World, campaign: SplitCampaign, team: SplitTeam, who: Member, codeword?: string) {
  // A member with two merged accounts may have several shares.
  const shares = team.joined.filter(one => one.who === who)
  if (!shares.length) throw refuse('您不在这个队伍里')
  if (!isComplete(campaign, team)) throw refuse('还差几位好友，组满就能领取')
  const open = shares.filter(({ claimedAt }) => !claimedAt)
  if (!open.length) throw refuse('您已经领取过了')
  if (campaign.codeword && codeword !== campaign.codeword) throw refuse('口令不正确')
  for (const share of open) share.claimedAt = world.clock.now
  const sum = open.reduce((total, { amount, extra }) => total + amount + extra, 0)
  post(world, who, 'balance', sum, '瓜分红包')
  return sum
}
