import type { Id, List } from '@/app/wire'
import type { JobFilter } from './actions'
import type { Company } from './companies'
import type { JobCardRecord } from './jobs'
import type { Resume } from './resumes'

/** How an employer stands to an application. */
export const applicationStates = { sent: 1, seen: 2, invited: 3, declined: 4 } as const

export interface SentApplication {
  id: Id
  status?: Id
  /** When it was sent, in words. */
  create_time?: string
  recruit?: JobCardRecord | null
}

export interface ReceivedApplication {
  id: Id
  status?: Id
  create_time?: string
  resume?: (Resume & { mid?: Id; phone?: string }) | null
}

interface Page {
  page: number
  page_index?: number
}

/**
 * Unconfirmed: a server that refuses these names leaves the pages that stand on them empty, with its words. It may have other fields
 * and codes too.
 */
export interface UnconfirmedJobActions {
  /** The companies that hire. */
  '&p=recruit&do=enterpriseList': (fields: Page & { keyword?: string; industry_pid?: Id; area_id?: Id }) => {
    list?: List<Company>
    total?: Id
  }
  /** The people who look for work. */
  '&p=recruit&do=resumeList': (fields: Page & JobFilter) => { list?: List<Resume>; total?: Id }
  /** Where the member has applied. */
  '&p=recruit&do=deliverList': (fields: Page & { status?: Id }) => { list?: List<SentApplication>; total?: Id }
  /** Who has applied for a job of one's own. Whoever is listed has been seen. */
  '&p=recruit&do=receiveList': (fields: Page & { id: Id; sid?: Id }) => { list?: List<ReceivedApplication>; total?: Id }
  /** Invites somebody who has applied, or declines. */
  '&p=recruit&do=answerResume': (fields: { id: Id; status: 3 | 4 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedJobActions {}
}
