import { settings } from '@/app/settings'
import { isSame, type Id } from '@/app/wire'
import type { JobCardRecord } from './jobs'

/** Fields of a job that only its publisher sees. */
export interface OwnJob {
  status?: Id
  /** The unpaid order for the fee. The cashier page also expects `order_plugin`. */
  order_id?: Id
  order_plugin?: string
  position_id?: Id
  /** The platform's reason for rejecting the job. */
  reason?: string | null
}
export type ManagedJob = JobCardRecord & OwnJob

/** Reads the store id from a link. The text "null" means no store. */
export const storeInLink = (sid: string | undefined) => (sid && sid !== 'null' ? sid : '')

/** Loads the jobs published by the member, or by the store `sid`. */
export const ownJobsFilter = (sid: string) =>
  ({
    recruitment_type: sid ? 2 : 1,
    release_sid: sid,
    release_mid: sid ? '' : settings.user.mid,
    is_total: 1,
    page_index: 10,
    is_private: 1,
    ownRecruit: 1
  }) as const

/** Unconfirmed: all codes except 1 and 5. Unknown codes get no badge. */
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

export type JobAction = '去支付' | '收到的简历' | '置顶' | '编辑' | '结束招聘' | '重新招聘' | '删除'

const actions: Record<JobState, JobAction[]> = {
  unpaid: ['去支付', '编辑', '删除'],
  review: ['编辑', '删除'],
  recruiting: ['收到的简历', '置顶', '编辑', '结束招聘', '删除'],
  refused: ['编辑', '删除'],
  ended: ['收到的简历', '重新招聘', '编辑', '删除']
}

/** The actions available in the job's current status, most important first. */
export const actionsOf = (job: OwnJob): JobAction[] => actions[stateOf(job) ?? 'review']
