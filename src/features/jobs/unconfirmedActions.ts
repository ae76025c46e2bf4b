import type { Id, List } from '@/app/wire'
import type { JobFilter } from './actions'
import type { Company } from './companies'
import type { JobCardRecord } from './jobs'
import type { Resume } from './resumes'

export const applicationStates = { sent: 1, seen: 2, invited: 3, declined: 4 } as const

export interface SentApplication {
  id: Id
  status?: Id
  /** When the application was sent, as display text. */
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

/** Unconfirmed: if the server rejects these actions, their pages show its error message. Fields and codes may differ too. */
export interface UnconfirmedJobActions {
  '&p=recruit&do=enterpriseList': (fields: Page & { keyword?: string; industry_pid?: Id; area_id?: Id }) => {
    list?: List<Company>
    total?: Id
  }
  '&p=recruit&do=resumeList': (fields: Page & JobFilter) => { list?: List<Resume>; total?: Id }
  /** The member's own applications. */
  '&p=recruit&do=deliverList': (fields: Page & { status?: Id }) => { list?: List<SentApplication>; total?: Id }
  /** Applications for one of the member's jobs. The server marks the returned applications as seen. */
  '&p=recruit&do=receiveList': (fields: Page & { id: Id; sid?: Id }) => { list?: List<ReceivedApplication>; total?: Id }
  /** Invites an applicant (3) or declines the application (4). */
  '&p=recruit&do=answerResume': (fields: { id: Id; status: 3 | 4 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedJobActions {}
}
