import type { Flag } from '@/app/wire'

/** The current clerk's rights, part of a store's record. */
export interface ClerkRights {
  /** 0: may verify codes and handle orders, but not manage the store. */
  clerkstatus?: Flag
}

/** Whether the clerk may manage the store. True if the server doesn't say. */
export const decides = (record: ClerkRights | undefined) => Number(record?.clerkstatus) !== 0
