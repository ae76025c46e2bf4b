import { settings } from '@/app/settings'
import { isSame, type Id } from '@/app/wire'
import type { JobCardRecord } from './jobs'

/** What only its publisher reads of a job. */
export interface OwnJob {
  status?: Id
  /** The open order for its fee, and the plugin that the cashier needs. */
  order_id?: Id
  order_plugin?: string
  position_id?: Id
  /** Why the platform has refused it. */
  reason?: string | null
}
export type ManagedJob = JobCardRecord & OwnJob

/** The store of a link to a publisher's pages. The text "null" stands for a person. */
export const storeInLink = (sid: string | undefined) => (sid && sid !== 'null' ? sid : '')

/** Asks for the jobs that the member has published, or those of a store. */
export const ownJobsOf = (sid: string) =>
  ({
    recruitment_type: sid ? 2 : 1,
    release_sid: sid,
    release_mid: sid ? '' : settings.user.mid,
    is_total: 1,
    page_index: 10,
    is_private: 1,
    ownRecruit: 1
  }) as const

/** Unconfirmed: all but 1 and 5. A code that isn't here gets no badge. */
export const jobStatus = { unpaid: 1, review: 2, recruiting: 3, refused: 4, ended: 5 } as const
type JobState = keyof typeof jobStatus

export const stateOf = ({ status }: OwnJob) =>
  (Object.keys(jobStatus) as JobState[]).find(state => isSame(jobStatus[state], status)) as JobState | undefined

export const stateNames: Record<JobState, string> = {
  unpaid: '待付款',
  review: '审核中',
  recruiting: '招聘中',
  refused: '未通过',
  ended: '已结束'
}

export type JobDeed = '去支付' | '收到的简历' | '置顶' | '编辑' | '结束招聘' | '重新招聘' | '删除'

const deeds: Record<JobState, JobDeed[]> = {
  unpaid: ['去支付', '编辑', '删除'],
  review: ['编辑', '删除'],
  recruiting: ['收到的简历', '置顶', '编辑', '结束招聘', '删除'],
  refused: ['编辑', '删除'],
  ended: ['收到的简历', '重新招聘', '编辑', '删除']
}

/** What can be done with a job as it stands, the most wanted first. */
export const deedsOf = (job: OwnJob): JobDeed[] => deeds[stateOf(job) ?? 'review']
