import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { loadOrReport } from '@/app/outages'
import type { Answer } from '@/app/request'
import { useReloadOnUserChange } from './useReloadOnUserChange'

interface RecordOptions<D, T> {
  /** Converts the response data to the page's record. */
  read?: (data: D) => T | undefined
  /** false: nothing is loaded until the page calls `reload`. */
  now?: boolean
  /** true: a login doesn't reload the record, because it is the same for all users or the user has started to edit it. */
  fixed?: boolean
}

/**
 * A record that a page shows. It is loaded at once, and again by `reload`. The old record stays until a new one has loaded.
 * Only the response to the latest request counts. A success without data counts as a failure.
 * The record reloads by itself after a login or a logout, unless it is `fixed`.
 */
export function useRecord<D, T = D>(
  ask: () => Promise<Pick<Answer<D>, 'data'> | undefined>,
  { read = data => data as unknown as T, now = true, fixed = false }: RecordOptions<D, T> = {}
) {
  const record = shallowRef<T>()
  const loading = ref(false)
  const failed = ref(false)
  const outage = ref(false)
  const refusal = ref('')
  let round = 0

  // `read` may open another page, so it must not run for a page that has closed.
  onScopeDispose(() => round++, true)

  async function fetchRecord(mine: number) {
    const answer = await ask()
    return answer?.data == null || mine !== round ? undefined : read(answer.data)
  }

  async function reload() {
    const mine = ++round
    hasReader()
    loading.value = true
    const { found, ...failure } = await loadOrReport(() => fetchRecord(mine), record.value !== undefined)
    if (mine !== round) return
    loading.value = false
    failed.value = found === undefined
    outage.value = failure.outage
    refusal.value = failure.refusal
    if (found !== undefined) record.value = found
  }
  const hasReader = useReloadOnUserChange(({ entry }) => {
    // Private pages are rebuilt for another member, and most of them contain a form that the record has filled.
    if (record.value === undefined || !(fixed || entry?.isPrivate)) void reload()
  })
  if (now) void reload()

  return {
    record,
    loading,
    /** The last request failed. */
    failed,
    /** The last request failed because of the network. */
    outage,
    /** The server's message if it refused the last request. */
    refusal,
    /** The record could not be loaded, and there is no older one. */
    missing: computed(() => failed.value && record.value === undefined),
    reload
  }
}
