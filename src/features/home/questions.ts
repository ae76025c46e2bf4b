import type { positionFields } from '@/app/area'
import type { Id } from '@/app/wire'

/** What the home page asks first. The head of the page asks the same, so it must come out the same to the letter. */
export type Here = ReturnType<typeof positionFields>
export const pageQuestion = (aid: Id, here: Here) => ['&do=newHomePage', { aid, ...here }] as const
export const blockQuestion = (key: string, here: Here) => ['&do=getItemParams', { item_key: key, ...here }] as const

/** How many blocks are asked for at a time. */
export const AHEAD = 4
