import { acceptedNotifications } from '@/platform/notifications'
import { _post_form, ask } from './request'
import { base64Json } from './text'

interface Template {
  temp_id: string
}

/** Asks the phone whether these notifications may come, and tells the server. Resolves with whether they will. */
export async function subscribe(templates: Template[]): Promise<boolean> {
  const form_id = await acceptedNotifications(templates.map(template => template.temp_id))
  return !!(await ask('&do=SetFromId', { form_id, info: base64Json(templates) })) && form_id.length > 0
}

/** Offers the platform's notifications of one kind, and tells the server which the user takes. */
export function saveFormId(temp_type: string | number) {
  _post_form<Template[]>('&do=TempId', { temp_type }, ({ data }) => void (data.length && subscribe(data)))
}
