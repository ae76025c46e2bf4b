import type { Flag, Id, List } from '@/app/wire'
import type { CompanyFacts } from './jobs'

export interface Company extends CompanyFacts {
  id: Id
  logo?: string
  storename?: string
  area?: string
  release_recruit?: Id
}

/** A company, as shown on its own page. */
export interface CompanyProfile extends CompanyFacts {
  storename?: string
  is_authentication?: Flag
  logo?: string
  /** HTML. */
  introduction?: string
  address?: string
  lat?: Id
  lng?: Id
  album?: List<string>
}
