import type { positionFields } from '@/app/area'
import type { Id } from '@/app/wire'

/** The first requests of the home page. `early.ts` sends the same requests in advance, so both must match exactly. */
export type PositionFields = ReturnType<typeof positionFields>
export const homePageRequest = (aid: Id, here: PositionFields) => ['&do=newHomePage', { aid, ...here }] as const
export const homeBlockRequest = (key: string, here: PositionFields) => ['&do=getItemParams', { item_key: key, ...here }] as const

/** How many blocks are requested at the same time. */
export const PARALLEL_BLOCKS = 4
