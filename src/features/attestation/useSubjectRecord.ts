import { computed, watch } from 'vue'
import type { Answer } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, type Id } from '@/app/wire'
import { useCurrentStore } from '@/composables/useCurrentStore'
import { usePage } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'

/** A record about the member (`rzType` 1) or else the merchant's current store, loaded once it is known who that is. */
export function useSubjectRecord<D>(rzType: Id | number | undefined, ask: (sid: Id) => Promise<Pick<Answer<D>, 'data'> | undefined>) {
  const isPerson = isOn(rzType)
  const store = isPerson ? undefined : useCurrentStore()
  const sid = computed(() => (isPerson ? settings.user.mid : store) ?? '')
  const of = useRecord(() => ask(sid.value), { now: false })

  const load = () => void (of.record.value === undefined && (isPerson || store) && of.reload())
  // A guest asks as well: that leads to the login.
  usePage().onShow(load)
  watch(sid, known => known && load())
  return { ...of, sid }
}
