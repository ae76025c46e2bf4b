type Value = string | number | null

/** A job as the lists of the platform give it. The texts come worded. */
export interface JobCardRecord {
  id: string | number
  title?: string
  salary?: string
  /** 1: topped. */
  is_top?: Value
  welfare_list?: string[] | null
  region?: string
  release_time?: string
  release?: JobPublisher | null
}

/** Who offers a job: a company with its profile, or a person. */
interface JobPublisher {
  name?: string
  logo?: string
  is_authentication?: Value
  nature?: string
  scale?: string
  industry?: string
}

export const jobLink = (id: string | number) => `pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails?id=${id}`
export const companyLink = (id: string | number) => `pages/subPages2/hirePlatform/companyDetails/companyDetails?id=${id}`
export const resumeLink = (id: string | number) => `pages/subPages2/hirePlatform/resume/resume?id=${id}&flag=1`

export const publisherProfile = ({ nature, scale, industry }: JobPublisher) =>
  nature && scale && industry ? [nature, scale, industry].join('·') : '个人招聘'
