import { reactive, type Reactive, type Ref } from 'vue'
import { pageDraft } from '@/app/drafts'
import { useFormDraft, type DraftOptions } from './useFormDraft'
import { usePage } from './usePage'

/**
 * Keeps what the user has typed or chosen until the page closes, also if the phone ends the app in between:
 *   const kept = useKept('order', { contact, remark, buyers }, { secret: ['cradId'] })
 *   … defaults from the server: kept.load({ contact: record.contact })
 * Keep values that belong together in one call, such as a car and the wishes for it. Keep only choices, never records from the server.
 * For long texts that should come back at a later visit, and for stored records, use `useFormDraft`.
 */
export const useKept = <T extends Record<string, Ref | unknown>>(name: string, values: T, options?: DraftOptions<Reactive<T>>) =>
  useFormDraft(pageDraft(usePage().page.key, name), reactive(values), options)
