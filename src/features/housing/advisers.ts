import type { Id, List } from '@/app/wire'

export interface HouseAdviser {
  id: Id
  avatar?: string
  nickname?: string
  corporate_name?: string | null
  city?: string
  district?: string
  label_list?: List<string>
  phone?: string
}

/** The city and district in which an adviser works. */
export const adviserPlace = ({ city, district }: HouseAdviser) => [city, district].filter(Boolean).join('·')
