import type { Id } from '@/app/wire'
import type { ActivityRecord } from './activity'
import type { ActivityFields, EditorRecord } from './activityForm'

export interface ActivityActions {
  /** `id` is sent in the URL. */
  '&p=activity&do=activityDetail': (fields: { id?: Id }) => ActivityRecord
  /** `id` and `sid` are sent in the URL. */
  '&p=activity&do=createActivityPage': (fields: { id?: Id; sid?: Id }) => EditorRecord
  '&p=activity&do=createActivityApi': (fields: ActivityFields) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends ActivityActions {}
}
