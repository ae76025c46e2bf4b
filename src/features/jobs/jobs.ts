import { say } from '@/app/say'
import type { Flag, Id, List } from '@/app/wire'
import type { ListFilter } from '@/components/filter/listFilter'
import type { JobFilter } from './actions'

/** A job as the lists of the platform give it. The texts come worded. */
export interface JobCardRecord {
  id: Id
  title?: string
  salary?: string
  /** 1: topped. */
  is_top?: Flag
  welfare_list?: List<string>
  region?: string
  release_time?: string
  release?: JobPublisher | null
}

/** Who offers a job: a company with its profile, or a person. */
interface JobPublisher extends CompanyFacts {
  name?: string
  logo?: string
  is_authentication?: Flag
}

/** What a company tells about itself in a line. */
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
  /** 1 by a person, 2 by a company. */
  recruitment_type?: Id
  release_sid?: Id
  desc_disclaimers?: string
  recommend?: List<JobCardRecord>
  /** 0: the reader has not applied yet. */
  is_delivery?: Id | null
}

/** Education, welfare and experience, as the platform words them. */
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
/** What isn't narrowed isn't named. */
export const jobFields = ({ industry, area, order, more }: ListFilter): JobFilter => ({
  ...industry,
  ...(area !== undefined && { area_id: area }),
  ...(order !== undefined && { sort: order }),
  ...more
})

/** Work that is paid by the hour or the day. */
export const isPartTime = (jobType: Id | undefined) => ['2', '4'].includes(String(jobType))

export const factsLine = ({ nature, scale, industry }: CompanyFacts) => [nature, scale, industry].filter(Boolean).join('·')

export const publisherProfile = (publisher: JobPublisher) => {
  const { nature, scale, industry } = publisher
  return nature && scale && industry ? factsLine(publisher) : '个人招聘'
}
