import type { Flag, List } from '@/app/wire'

/** The housing tools available to a member. The lists of homes use this too. */
export interface HouseCentreInfo {
  avatar?: string
  nickname?: string
  user_set?: List<{ icon?: string; title?: string; link?: string }>
  /** 1: the lists show the member a button to publish homes. */
  storeStatus?: Flag
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** Stored when the member last opened the housing centre. */
    myuse: HouseCentreInfo
  }
}
