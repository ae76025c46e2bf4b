/*
 * Takes a member through a promotion task. Taking it adds a participation in state -1, sending
 * proof moves that to 0, and the check ends it at 1 or 2. The first two steps need a running task
 * and refuse a repeat. Points are posted only on approval.
 */
import { refuse } from '../feature'
import type { World } from './index'
import { post } from './money'
import type { Member } from './people'
import { simulate, SECOND } from './time'

/** -1 taken, 0 in review, 1 approved, 2 refused. */
type State = -1 | 0 | 1 | 2

export interface Participation {
  by: Member
  state: State
  proof?: { mobile: string; nickname: string; image: string }
  sentAt?: number
  checkedAt?: number
}

/** A task that promotes the platform outside the app. Members earn points for it. */
export interface PromotionTask {
  id: string
  title: string
  points: number
  from: number
  until: number
  detail: string
  colour: string
  adverts: string[]
  areas: string[]
  /** In the order in which members took the task. */
  taken: Participation[]
}

/**
 * The end is exclusive: a task from 100 until 200 runs at 100 and at 199, but not at 200.
 */
export const isRunning = ({ clock }: World, { from, until }: PromotionTask) => from <= clock.now && clock.now < until
export const participation = ({ taken }: PromotionTask, member: Member | undefined) => taken.find(({ by }) => by === member)

function mustRun(world: World, task: PromotionTask) {
  if (!isRunning(world, task)) throw refuse(task.from > world.clock.now ? '任务还没有开始' : '任务已经结束')
}

export function takeTask(world: World, task: PromotionTask, by: Member) {
  mustRun(world, task)
  if (participation(task, by)) throw refuse('您已经领取过这个任务了')
  task.taken.push({ by, state: -1 })
}

export function sendProof(world: World, task: PromotionTask, by: Member, proof: Participation['proof']) {
  mustRun(world, task)
  const own = participation(task, by)
  if (!own) throw refuse('请先领取任务')
  // State 2 is turned away here too, so a member whose proof was refused can't send another.
  if (own.state !== -1) throw refuse('您已经提交过了，请等待审核')
  Object.assign(own, { state: 0, proof, sentAt: world.clock.now })
  simulate(world, undefined, 20 * SECOND, () => checkProof(world, task, own, true))
}

/**
 * Ignores the task's dates, so proof sent just before the end still earns points. Every approving
 * call posts them, so call this once per participation.
 */
export function checkProof(world: World, { title, points }: PromotionTask, own: Participation, isGood: boolean) {
  Object.assign(own, { state: isGood ? 1 : 2, checkedAt: world.clock.now })
  if (isGood) post(world, own.by, 'points', points, `推广任务 ${title}`)
}
