import type { Flag, Id, List } from '@/app/wire'

interface HuntPlace {
  id: Id
  logo?: string
  name: string
  lat?: Id
  lng?: Id
  /** 1: the member has checked in here. */
  signflag?: Flag
}

export interface HuntRecord {
  bgcolor?: string
  advs?: List<{ thumb: string }>
  /** Number of check-ins needed for the prize (`prizenum`), and its points (`prizecredit`). */
  prizenum?: Id
  prizecredit?: Id
  arealist?: List<HuntPlace>
  /** 1: offers navigation to the places. */
  showlocation?: Flag
  /** 1: the member has claimed the prize. */
  getflag?: Flag
  /** The rules, as HTML. */
  detail?: string | null
}
