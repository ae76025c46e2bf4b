import { pageLink } from '@/app/links'
import type { Flag, Id, List } from '@/app/wire'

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
interface JobPublisher {
  name?: string
  logo?: string
  is_authentication?: Flag
  nature?: string
  scale?: string
  industry?: string
}

export const jobLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails', { id })
export const companyLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/companyDetails/companyDetails', { id })
export const resumeLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/resume/resume', { id, flag: 1 })

export const publisherProfile = ({ nature, scale, industry }: JobPublisher) =>
  nature && scale && industry ? [nature, scale, industry].join('·') : '个人招聘'
