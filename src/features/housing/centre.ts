import type { Flag, List } from '@/app/wire'

/** The member's housing tools, and whether the member can publish homes. */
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
