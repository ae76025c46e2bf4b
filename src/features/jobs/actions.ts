import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { Resume } from './companies'
import type { JobCardRecord } from './jobs'

export interface JobTop {
  day: Id
  price: Id
}

export interface JobActions {
  '&p=recruit&do=homeList': (fields: ListFields & { page_index?: number; /** Of this store alone. */ release_sid?: Id }) => {
    list?: List<JobCardRecord>
    /** Number of pages. */ total?: Id
  }
  '&p=recruit&do=resumeDesc': (fields: { id: Id }) => Resume
  /** Without fields, what pinning a job costs; with them, the order for it and the plugin that the cashier needs. */
  '&p=recruit&do=recruitTop': (fields: {
    type?: 'post'
    recruit_id?: Id
    top_day?: Id
    top_price?: Id
  }) => List<JobTop> | { orderid: Id; type: string }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends JobActions {}
}
