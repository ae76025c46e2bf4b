/*
 * Takes a job application from the resume check to the employer's answer. `apply` stores it in
 * `world.applications` as `sent`; `see` and `reply` then change that same object, here through
 * timers. Applications refer to the job and member objects themselves, so lookups compare
 * identity, not ids. `offer` starts from the other side: it submits the job for review and later
 * feeds a simulated seeker into `apply`.
 */
import type { EditedJob } from '@/features/jobs/jobForm'
import type { resumeRecord } from '@/features/jobs/resumes'
import { refuse } from '../feature'
import type { World } from './index'
import { listingsOf, ownListings, review, type Listing } from './listings'
import { write } from './messages'
import type { Member, Party } from './people'
import { isManager } from './stores'
import { simulate, MINUTE, SECOND } from './time'

/** The fields of the job form. */
export interface JobPost extends EditedJob {
  industry_pid: string
  industry_id: string
  position_id: string
  /** Number of views. */
  pv?: number
}
export type ResumeRecord = ReturnType<typeof resumeRecord>

export interface Application {
  id: string
  job: Listing<'job'>
  by: Member
  at: number
  state: 'sent' | 'seen' | 'invited' | 'declined'
}

/**
 * The newest resume in any state, so one still under review is enough to apply.
 */
export const resumeOf = (world: World, member: Member | undefined) => (member ? ownListings(world, 'resume', member)[0] : undefined)

const employerOf = ({ by, store }: Listing<'job'>): Party | undefined => store ?? by

/**
 * For a store's job only its managers count, even if someone else published it.
 */
export const isEmployer = (member: Member, { by, store }: Listing<'job'>) => (store ? isManager(store, member) : by === member)

export const applicationsFor = ({ applications }: World, job: Listing<'job'>) => applications.filter(one => one.job === job)

/** Sends a member's resume to the employer. A simulated employer soon reads it and invites the member. */
export function apply(world: World, member: Member, job: Listing<'job'>): Application {
  if (job.state !== 'shown') throw refuse('该职位已停止招聘')
  if (isEmployer(member, job)) throw refuse('不能应聘自己发布的职位')
  if (!resumeOf(world, member)) throw refuse('请先完善简历信息！')
  // A declined application counts too, so nobody can apply twice for one job.
  if (applicationsFor(world, job).some(({ by }) => by === member)) throw refuse('您已经投递过该职位')
  const application: Application = { id: world.nextId(), job, by: member, at: world.clock.now, state: 'sent' }
  world.applications.push(application)
  const employer = employerOf(job)
  simulate(world, employer, 20 * SECOND, () => see(application))
  // Requiring `seen` keeps an answer given in the meantime from being overwritten.
  simulate(world, employer, MINUTE, () => job.state === 'shown' && application.state === 'seen' && reply(world, application, 'invited'))
  return application
}

export function see(application: Application) {
  // Reading again must not reset an answered application.
  if (application.state === 'sent') application.state = 'seen'
}

export function reply(world: World, application: Application, state: 'invited' | 'declined') {
  // Repeating an answer sends no second message.
  if (application.state === state) return
  application.state = state
  const employer = employerOf(application.job)
  if (employer && state === 'invited')
    write(
      world,
      employer,
      application.by,
      `您好，您应聘的“${application.job.form.title}”通过了初筛，方便的话这两天来面试，时间可以在这里约。`
    )
}

/** Submits a job for review. Once the job is shown, a simulated job seeker applies for it. */
export function offer(world: World, job: Listing<'job'>) {
  review(world, job)
  simulate(world, undefined, 80 * SECOND, () => {
    const free = listingsOf(world, 'resume').filter(({ by }) => by && !by.played && !isEmployer(by, job))
    // An expected position "12-34" fits industry "12".
    const fits = free.find(({ form }) => form.expect_position.some(id => String(id).split('-')[0] === job.form.industry_pid))
    const found = fits ?? free[0]
    // An earlier application, real or simulated, makes this step do nothing.
    if (job.state === 'shown' && found && !applicationsFor(world, job).length) apply(world, found.by!, job)
  })
}
