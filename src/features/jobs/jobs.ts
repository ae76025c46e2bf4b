import { say } from '@/app/say'
import { isGiven, type Flag, type Id, type List } from '@/app/wire'
import type { ListFilter } from '@/components/filter/listFilter'
import type { JobFilter } from './actions'

/** A job, as returned by the lists. Its texts are ready to display. */
export interface JobCardRecord {
  id: Id
  title?: string
  salary?: string
  /** 1: pinned to the top. */
  is_top?: Flag
  welfare_list?: List<string>
  region?: string
  release_time?: string
  release?: JobPublisher | null
}

/** The publisher of a job: a company with its profile, or a person. */
interface JobPublisher extends CompanyFacts {
  name?: string
  logo?: string
  is_authentication?: Flag
}

/** The industry, size and type of a company, shown in one line. */
export interface CompanyFacts {
  nature?: string
  scale?: string
  industry?: string
}

export interface JobDetail extends JobCardRecord {
  experience?: string
  education?: string
  age?: string
  gender_text?: string
  pv?: Id
  people_number?: Id | null
  job_description?: string
  work_address?: string
  work_lat?: Id
  work_lng?: Id
  contact_phone?: string
  /** Published by 1 a person, 2 a company. */
  recruitment_type?: Id
  release_sid?: Id
  desc_disclaimers?: string
  recommend?: List<JobCardRecord>
  /** 0: the member has not applied yet. */
  is_delivery?: Id | null
}

/** A label for education, welfare or experience. */
export interface JobLabel {
  id: Id
  title: string
}

export const labelTypes = { education: 1, welfare: 2, experience: 3 } as const

export const jobTypes = () => [
  { id: '1', title: say('全职', '전직') },
  { id: '2', title: say('兼职', '겸직하다.겸직') },
  { id: '3', title: '副业' },
  { id: '4', title: '寒暑假工' }
]

/** The initial choice of a picker: the stored one, otherwise the first option. */
export const chosenOrFirst = (options: readonly JobLabel[], id: Id | undefined): Id => (isGiven(id) ? id : (options[0]?.id ?? ''))

/** Leaves out unused filters. */
export const jobFields = ({ industry, area, order, more }: ListFilter): JobFilter => ({
  ...industry,
  ...(area !== undefined && { area_id: area }),
  ...(order !== undefined && { sort: order }),
  ...more
})

/** Part-time jobs are paid by the hour or the day. */
export const isPartTime = (jobType: Id | undefined) => ['2', '4'].includes(String(jobType))

export const factsLine = ({ nature, scale, industry }: CompanyFacts) => [nature, scale, industry].filter(Boolean).join('·')

export const publisherProfile = (publisher: JobPublisher) => {
  const { nature, scale, industry } = publisher
  return nature && scale && industry ? factsLine(publisher) : '个人招聘'
}
