import { computed, ref, shallowRef } from 'vue'
import { attempt } from '@/app/outages'
import type { Answer } from '@/app/request'
import { useReader } from './useReader'

interface RecordOptions<D, T> {
  /** Makes the page's record of the answer's data. */
  read?: (data: D) => T | undefined
  /** false: the page itself says when to load first. */
  now?: boolean
  /** true: a login changes nothing about it, as it says the same to everybody or is what the user has begun to work with. */
  fixed?: boolean
}

/**
 * One record that a page shows. It is asked for at once, and again by `reload`: what is shown stays until the new one comes,
 * also when none comes. Only the answer to the last question counts. A success without data is no answer.
 * After a login or a logout it is loaded anew by itself, unless it is `fixed`.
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

  async function find() {
    const answer = await ask()
    return answer?.data == null ? undefined : read(answer.data)
  }

  async function reload() {
    const mine = ++round
    hasReader()
    loading.value = true
    const { found, ...failure } = await attempt(find, record.value !== undefined)
    if (mine !== round) return
    loading.value = false
    failed.value = found === undefined
    outage.value = failure.outage
    refusal.value = failure.refusal
    if (found !== undefined) record.value = found
  }
  const hasReader = useReader(({ entry }) => {
    // Private pages only ever show their own member's, and mostly hold a form that was filled from it.
    if (record.value === undefined || !(fixed || entry?.isPrivate)) void reload()
  })
  if (now) void reload()

  return {
    record,
    loading,
    /** The last question found no answer. */
    failed,
    /** No answer came at all: it is worth a look at the network. */
    outage,
    /** What the server said when it refused. */
    refusal,
    /** Nothing to show, and nothing on its way. */
    missing: computed(() => failed.value && record.value === undefined),
    reload
  }
}
