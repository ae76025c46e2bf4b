export interface Company {
  id: string | number
  logo?: string
  storename?: string
  nature?: string
  scale?: string
  industry?: string
  area?: string
  release_recruit?: string | number
}

export interface Resume {
  id: string | number
  avatar?: string
  name?: string
  salary?: string
  age?: string | number
  experience?: string
  education?: string
  expect_position_list?: string[] | null
  city?: string
}
