import type { Id, List } from '@/app/wire'

export interface Company {
  id: Id
  logo?: string
  storename?: string
  nature?: string
  scale?: string
  industry?: string
  area?: string
  release_recruit?: Id
}

export interface Resume {
  id: Id
  avatar?: string
  name?: string
  salary?: string
  age?: Id
  experience?: string
  education?: string
  expect_position_list?: List<string>
  city?: string
}
