import type { Flag } from '@/app/wire'

/** What a store's record tells about the clerk who asks for it. */
export interface ClerkRights {
  /** 0: they take codes and orders, and change nothing of the store. */
  clerkstatus?: Flag
}

/** Where the server doesn't tell, everybody may try. */
export const decides = (record: ClerkRights | undefined) => Number(record?.clerkstatus) !== 0
