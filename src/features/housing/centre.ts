import type { Flag, List } from '@/app/wire'

/** What the platform offers a member around homes. The lists of homes read it too. */
export interface HouseCentreInfo {
  avatar?: string
  nickname?: string
  user_set?: List<{ icon?: string; title?: string; link?: string }>
  /** 1: the member may publish from the lists. */
  storeStatus?: Flag
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** As it was when the member last opened the housing centre. */
    myuse: HouseCentreInfo
  }
}
