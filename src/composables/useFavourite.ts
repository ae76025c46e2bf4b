import { computed, ref, watch } from 'vue'
import { showSuccess } from '@/app/feedback'
import { isOn, type Flag, type Id } from '@/app/wire'
import { useBusy } from './useBusy'

/**
 * Whether the member keeps something, and how many do. `read` tells what the record on the page says;
 * `toggle` asks the server, and only its yes turns the heart.
 */
export function useFavourite(read: () => { on?: Flag; count?: Id | null }, toggle: () => Promise<unknown>) {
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
    if (!(await toggle())) return
    on.value = !on.value
    count.value = Math.max(0, count.value + (on.value ? 1 : -1))
    showSuccess(on.value ? '收藏成功' : '取消收藏')
  })
  return { on: computed(() => on.value), count: computed(() => count.value), busy, toggle: () => run() }
}

export type Favourite = ReturnType<typeof useFavourite>
