import type { Flag, Id, List } from '@/app/wire'

export interface HuntPlace {
  id: Id
  logo?: string
  name: string
  lat?: Id
  lng?: Id
  /** 1: the member has been here. */
  signflag?: Flag
}

/** A treasure hunt through the market. */
export interface HuntRecord {
  bgcolor?: string
  advs?: List<{ thumb: string }>
  /** How many places earn how many points. */
  prizenum?: Id
  prizecredit?: Id
  arealist?: List<HuntPlace>
  /** 1: the phone can show the way. */
  showlocation?: Flag
  /** 1: the member has the prize. */
  getflag?: Flag
  /** Its rules, as HTML. */
  detail?: string | null
}
