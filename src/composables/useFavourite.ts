import { computed, ref, watch, type Ref } from 'vue'
import { showSuccess } from '@/app/feedback'
import type { AskOptions } from '@/app/request'
import { isOn, type Flag, type Id } from '@/app/wire'
import { useBusyInBackground } from './useBusy'
import { useFlip } from './useFlip'

/**
 * Whether the member has marked an item as a favourite, and how many members have. `read` returns both from the record of the page,
 * `send` sends the change and resolves with a truthy value on success:
 *   useFavourite(detail, () => ({ on: detail.record.value?.is_collection }), options => ask('&p=store&do=collection', { sid }, options))
 * If the page also changes its record for other reasons, `send` must write the new state into the record.
 */
export function useFavourite(
  record: { reload: () => unknown; failed: Readonly<Ref<boolean>> },
  read: () => { on?: Flag; count?: Id | null },
  send: (options: Pick<AskOptions, 'lost'>, keep: boolean) => Promise<unknown>,
  removedText = '取消收藏'
) {
  const flip = useFlip(record.reload, record.failed)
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
    if (!(await flip('收藏', options => send(options, keep)))) return
    on.value = keep
    count.value = newCount
    showSuccess(on.value ? '收藏成功' : removedText)
  })
  return { on: computed(() => on.value), count: computed(() => count.value), busy, toggle: () => run() }
}

export type Favourite = ReturnType<typeof useFavourite>
