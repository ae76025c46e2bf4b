import type { Flag, Id, List } from '@/app/wire'

/** A vote for the city's favourite stores. */
export interface RankingActivity {
  title?: string
  /** Members who voted, votes given, visitors. */
  peoplenum?: Id
  linknum?: Id
  pv?: Id
  advs?: List<{ thumb: string; link?: string }>
  /** The official account to follow; without any field there is none. */
  wxinfo?: { wxlogo?: string; wxname?: string; wxdesc?: string; wxqrcode?: string; wxdetail?: string } | List<never>
  bgmusic?: string
  /** 1: things fall over the page. */
  animation?: Flag
  /** The rules, as HTML. */
  detailinfo?: string
  /** Opened after a vote. */
  tourl?: string
}

export interface RankedStore {
  sid: Id
  storename: string
  logo?: string
  address?: string
  /** Its place by votes. */
  ranking?: Id
  /** Its votes. */
  allnum?: Id
  catearray?: List<string>
  attestation?: { attestation?: Id; bondflag?: Flag } | null
}

/** The account to follow, where the activity names one. */
export function accountOf({ wxinfo }: RankingActivity) {
  return wxinfo && !Array.isArray(wxinfo) && Object.values(wxinfo).some(Boolean)
    ? (wxinfo as Exclude<typeof wxinfo, List<never>>)
    : undefined
}

/** The votes of a store after one was given or taken back. */
export const withVote = (store: RankedStore, change: 1 | -1): RankedStore => ({
  ...store,
  allnum: String(Math.max(0, (Number(store.allnum) || 0) + change))
})

/** The medal of a card among the participants. The third place counts only near the top, as further pages may bring another third. */
export function medalOf({ ranking }: RankedStore, index: number) {
  const place = Number(ranking)
  return place === 1 || place === 2 || (place === 3 && index < 3) ? place : undefined
}
