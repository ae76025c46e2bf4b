import { computed, ref, watch } from 'vue'
import { showSuccess } from '@/app/feedback'
import { isOn, type Flag, type Id } from '@/app/wire'
import { SECOND_TAP } from '@/platform/still'
import { useBusyInBackground } from './useBusy'

/**
 * Whether the member has marked an item as a favourite, and how many members have. `read` returns both from the page's record.
 * `toggle` sends the change and resolves with a truthy value on success. If the page also changes its record for other reasons,
 * `toggle` must write the new state into the record. Send the change with `useFlip`.
 */
export function useFavourite(
  read: () => { on?: Flag; count?: Id | null },
  toggle: (keep: boolean) => Promise<unknown>,
  removedText = '取消收藏'
) {
  const on = ref(false)
  const count = ref(0)
  watch(
    read,
    state => {
      on.value = isOn(state.on)
      count.value = Number(state.count) || 0
    },
    { immediate: true, flush: 'sync' }
  )
  const { busy, run } = useBusyInBackground(async () => {
    const keep = !on.value
    const newCount = Math.max(0, count.value + (keep ? 1 : -1))
    if (!(await toggle(keep))) return
    on.value = keep
    count.value = newCount
    showSuccess(on.value ? '收藏成功' : removedText)
    // The second tap of an impatient user would undo the change.
    await new Promise(resolve => setTimeout(resolve, SECOND_TAP))
  })
  return { on: computed(() => on.value), count: computed(() => count.value), busy, toggle: () => run() }
}

export type Favourite = ReturnType<typeof useFavourite>
