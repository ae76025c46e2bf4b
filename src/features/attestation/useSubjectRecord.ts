import { computed, watch } from 'vue'
import type { Answer } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, type Id } from '@/app/wire'
import { useCurrentStore } from '@/composables/useCurrentStore'
import { usePage } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'

/** Loads a record about the member (`rzType` 1), the store in the link or the merchant's current store, as soon as the id is known. */
export function useSubjectRecord<D>(rzType: Id | number | undefined, ask: (sid: Id) => Promise<Pick<Answer<D>, 'data'> | undefined>) {
  const { query, onShow } = usePage<{ storeid?: Id }>()
  const isPerson = isOn(rzType)
  const store = isPerson ? undefined : useCurrentStore(query.storeid)
  const sid = computed(() => (isPerson ? settings.user.mid : store) ?? '')
  const of = useRecord(() => ask(sid.value), { now: false })

  const load = () => void (of.record.value === undefined && (isPerson || store) && of.reload())
  // Also sends the request for guests: the server's refusal opens the login.
  onShow(load)
  watch(sid, known => known && load())
  return { ...of, sid }
}
