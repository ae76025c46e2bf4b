import { acceptedNotifications } from '@/platform/notifications'
import type { NotificationTemplate } from './records'
import { ask } from './request'
import { base64Json } from './text'
import { listOf } from './wire'

/** Asks the phone whether these notifications may come, and tells the server. Resolves with whether they will. */
export async function subscribe(templates: NotificationTemplate[]): Promise<boolean> {
  const form_id = await acceptedNotifications(templates.map(template => template.temp_id))
  return !!(await ask('&do=SetFromId', { form_id, info: base64Json(templates) })) && form_id.length > 0
}

/** Offers the platform's notifications of one kind, and tells the server which the user takes. */
export async function saveFormId(temp_type: string | number) {
  const templates = listOf((await ask('&do=TempId', { temp_type }, { quiet: true }))?.data)
  if (templates.length) await subscribe(templates)
}
