import type { Id } from '@/app/wire'
import type { ActivityRecord } from './activity'
import type { ActivityFields, EditorRecord } from './activityForm'

export interface ActivityActions {
  /** `id` stands in the address. */
  '&p=activity&do=activityDetail': (fields: { id?: Id }) => ActivityRecord
  /** `id` and `sid` stand in the address. */
  '&p=activity&do=createActivityPage': (fields: { id?: Id; sid?: Id }) => EditorRecord
  '&p=activity&do=createActivityApi': (fields: ActivityFields) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends ActivityActions {}
}
