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

/** An order to pay. The cashier page expects `type` as its plugin. */
export interface JobOrder {
  orderid: Id
  type: string
}

/** Filters of a list of jobs. Unconfirmed: a server that doesn't support `area_id` or `keyword` returns all jobs. */
export interface JobFilter {
  industry_pid?: Id
  industry_id?: Id
  position_id?: Id
  area_id?: Id
  keyword?: string
  /** Fields of the "more filters" panel. */
  [more: string]: Id | undefined
}

export interface JobActions {
  '&p=recruit&do=homeList': (
    fields: Omit<ListFields, 'is_total'> &
      JobFilter & {
        is_total?: Id
        page_index?: number
        /** Only jobs of this store. */
        release_sid?: Id
        /** 1: returns the member's own jobs in any status, or with `release_sid` those of their store. */
        ownRecruit?: 1
        is_private?: 1
        recruitment_type?: 1 | 2
        release_mid?: Id
      }
  ) => {
    list?: List<JobCardRecord & OwnJob>
    /** Number of pages. */
    total?: Id
  }
  '&p=recruit&do=recruitDesc': (fields: { id: Id }) => JobDetail
  /** Takes `id` in the URL. */
  '&p=recruit&do=enterpriseDesc': () => CompanyProfile
  /** Takes `type` in the URL: 1 education, 2 welfare, 3 experience. */
  '&p=recruit&do=getLabel': () => List<JobLabel>
  /**
   * Takes `type`, `id` and `sid` in the URL. "get" returns the job, or without an `id` the terms for a new one.
   * "post" sends the job as JSON. A `status` above 0 in the response means there is an order to pay.
   */
  '&p=recruit&do=editRecruit': (fields: { data?: string; creditstatus?: 0 | 1 }) => EditedJob & {
    release?: JobTerms
    status?: Id
  } & Partial<JobOrder>
  '&p=recruit&do=recruitChangeStatus': (fields: { id: Id; status: Id }) => unknown
  /** Takes `id` in the URL. */
  '&p=recruit&do=deleteRecruit': () => unknown
  /** Takes `type` in the URL: "get", or "post" with the resume as JSON. Returns an empty value if the member has no resume. */
  '&p=recruit&do=editResume': (fields: { data?: string }) => StoredResume | readonly [] | '' | null
  '&p=recruit&do=resumeDesc': (fields: { id: Id }) => ResumeDetail
  '&p=recruit&do=submitResume': (fields: { id: Id }) => unknown
  /** Without fields, returns the prices for pinning a job to the top. With fields, creates the order. */
  '&p=recruit&do=recruitTop': (fields: { type?: 'post'; recruit_id?: Id; top_day?: Id; top_price?: Amount }) => List<JobTop> | JobOrder
}

declare module '@/app/actions' {
  interface ServerActions extends JobActions {}
}
