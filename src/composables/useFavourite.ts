import { computed, ref, watch } from 'vue'
import { showSuccess } from '@/app/feedback'
import { isOn, type Flag, type Id } from '@/app/wire'
import { useBusy } from './useBusy'

/**
 * Whether the member keeps something, and how many do. `read` tells what the record on the page says;
 * `toggle` asks the server to keep it or not, and only its yes turns the heart. Where the page changes its record
 * for other reasons too, `toggle` also writes that yes into it.
 */
export function useFavourite(
  read: () => { on?: Flag; count?: Id | null },
  toggle: (keep: boolean) => Promise<unknown>,
  dropped = '取消收藏'
) {
  const on = ref(false)
  const count = ref(0)
  watch(
    read,
    said => {
      on.value = isOn(said.on)
      count.value = Number(said.count) || 0
    },
    { immediate: true, flush: 'sync' }
  )
  const { busy, run } = useBusy(async () => {
    const keep = !on.value
    const many = Math.max(0, count.value + (keep ? 1 : -1))
    if (!(await toggle(keep))) return
    on.value = keep
    count.value = many
    showSuccess(on.value ? '收藏成功' : dropped)
  })
  return { on: computed(() => on.value), count: computed(() => count.value), busy, toggle: () => run() }
}

export type Favourite = ReturnType<typeof useFavourite>
