import type { Flag, Id, List } from '@/app/wire'

/** A vote for the favourite stores of a city. */
export interface RankingActivity {
  title?: string
  /** Number of voters, votes and visitors. */
  peoplenum?: Id
  linknum?: Id
  pv?: Id
  advs?: List<{ thumb: string; link?: string }>
  /** The official account to follow. Without any fields, there is no account. */
  wxinfo?: { wxlogo?: string; wxname?: string; wxdesc?: string; wxqrcode?: string; wxdetail?: string } | List<never>
  bgmusic?: string
  /** 1: shows `FallingThings`. */
  animation?: Flag
  /** The rules, as HTML. */
  detailinfo?: string
  /** Link to open after a vote. */
  tourl?: string
}

export interface RankedStore {
  sid: Id
  storename: string
  logo?: string
  address?: string
  /** Rank by votes. */
  ranking?: Id
  /** Number of votes. */
  allnum?: Id
  catearray?: List<string>
  attestation?: { attestation?: Id; bondflag?: Flag } | null
}

/** The official account to follow, if any. */
export function accountOf({ wxinfo }: RankingActivity) {
  return wxinfo && !Array.isArray(wxinfo) && Object.values(wxinfo).some(Boolean)
    ? (wxinfo as Exclude<typeof wxinfo, List<never>>)
    : undefined
}

/** The store with its votes changed by `change`. */
export const withVote = (store: RankedStore, change: 1 | -1): RankedStore => ({
  ...store,
  allnum: String(Math.max(0, (Number(store.allnum) || 0) + change))
})

/** The medal of a store in the list. Later pages may contain another third place, so that medal is only for the first three cards. */
export function medalOf({ ranking }: RankedStore, index: number) {
  const place = Number(ranking)
  return place === 1 || place === 2 || (place === 3 && index < 3) ? place : undefined
}
