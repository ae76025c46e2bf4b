import { acceptedNotifications } from '@/platform/notifications'
import type { NotificationTemplate } from './records'
import { ask } from './request'
import { base64Json } from './text'
import { listOf } from './wire'

/** Asks the user to allow notifications, and reports the choice to the server. Resolves with true if notifications will come. */
export async function subscribe(templates: NotificationTemplate[]): Promise<boolean> {
  const form_id = await acceptedNotifications(templates.map(template => template.temp_id))
  return !!(await ask('&do=SetFromId', { form_id, info: base64Json(templates) })) && form_id.length > 0
}

/** Asks the user to allow the platform's notifications of one type, and reports the choice to the server. */
export async function saveFormId(temp_type: string | number) {
  const templates = listOf((await ask('&do=TempId', { temp_type }, { quiet: true }))?.data)
  if (templates.length) await subscribe(templates)
}
