import { acceptedNotifications } from '@/platform/notifications'
import { _post_form } from './request'
import { base64Json } from './text'

/** Offers the platform's notifications of one kind, and tells the server which the user takes. */
export function saveFormId(temp_type: string | number) {
  _post_form<{ temp_id: string }[]>('&do=TempId', { temp_type }, async ({ data }) => {
    if (!data.length) return
    const form_id = await acceptedNotifications(data.map(template => template.temp_id))
    _post_form('&do=SetFromId', { form_id, info: base64Json(data) })
  })
}
