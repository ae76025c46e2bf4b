import type { ListFields } from '@/app/actions'
import type { Amount, Id, List } from '@/app/wire'
import type { CompanyProfile } from './companies'
import type { EditedJob, JobTerms } from './jobForm'
import type { JobCardRecord, JobDetail, JobLabel } from './jobs'
import type { OwnJob } from './ownJobs'
import type { ResumeDetail, StoredResume } from './resumes'

export interface JobTop {
  day: Id
  price: Id
}

/** An order that the cashier takes with the plugin `type`. */
export interface JobOrder {
  orderid: Id
  type: string
}

/** What a list of jobs is narrowed by. Unconfirmed: a server that doesn't know `area_id` or `keyword` lists all. */
export interface JobFilter {
  industry_pid?: Id
  industry_id?: Id
  position_id?: Id
  area_id?: Id
  keyword?: string
  /** Of the panel "more filters", by their names there. */
  [more: string]: Id | undefined
}

export interface JobActions {
  '&p=recruit&do=homeList': (
    fields: Omit<ListFields, 'is_total'> &
      JobFilter & {
        is_total?: Id
        page_index?: number
        /** Of this store alone. */ release_sid?: Id
        /** 1: what one has published oneself, or with `release_sid` one's store, in every state. */ ownRecruit?: 1
        is_private?: 1
        recruitment_type?: 1 | 2
        release_mid?: Id
      }
  ) => {
    list?: List<JobCardRecord & OwnJob>
    /** Number of pages. */ total?: Id
  }
  '&p=recruit&do=recruitDesc': (fields: { id: Id }) => JobDetail
  /** `id` stands in the address. */
  '&p=recruit&do=enterpriseDesc': () => CompanyProfile
  /** `type` stands in the address: 1 education, 2 welfare, 3 experience. */
  '&p=recruit&do=getLabel': () => List<JobLabel>
  /**
   * `type`, `id` and `sid` stand in the address. "get" answers the job, or without one the terms of a new one.
   * "post" takes the job as JSON; a `status` above 0 leaves an order to pay.
   */
  '&p=recruit&do=editRecruit': (fields: { data?: string; creditstatus?: 0 | 1 }) => EditedJob & {
    release?: JobTerms
    status?: Id
  } & Partial<JobOrder>
  '&p=recruit&do=recruitChangeStatus': (fields: { id: Id; status: Id }) => unknown
  /** `id` stands in the address. */
  '&p=recruit&do=deleteRecruit': () => unknown
  /** `type` stands in the address: "get", or "post" with the resume as JSON. Who has none gets nothing. */
  '&p=recruit&do=editResume': (fields: { data?: string }) => StoredResume | readonly [] | '' | null
  '&p=recruit&do=resumeDesc': (fields: { id: Id }) => ResumeDetail
  '&p=recruit&do=submitResume': (fields: { id: Id }) => unknown
  /** Without fields, what pinning a job costs; with them, the order for it and the plugin that the cashier needs. */
  '&p=recruit&do=recruitTop': (fields: { type?: 'post'; recruit_id?: Id; top_day?: Id; top_price?: Amount }) => List<JobTop> | JobOrder
}

declare module '@/app/actions' {
  interface ServerActions extends JobActions {}
}
