import { computed, ref, shallowRef, triggerRef } from 'vue'
import type { Answer } from '@/app/request'

interface PagedData<T> {
  list?: T[] | null
  total?: number | string
  pagetotal?: number | string
  totalpage?: number | string
}

interface PagedListOptions<T, D> {
  /** Where the answer keeps its list and its number of pages, when that is not `list` and `total`. */
  read?: (data: D) => { list?: T[] | null; total?: number | string | null }
}

const readUsual = <T>(data: PagedData<T>) => ({ list: data.list, total: data.total ?? data.pagetotal ?? data.totalpage })

/**
 * A list that the server hands out by pages. `ask` requests one page, from 1 on.
 * One request runs at a time; the page rises only on success; answers to an older filter are dropped.
 */
export function usePagedList<T, D = PagedData<T>>(
  ask: (page: number) => Promise<Answer<D> | undefined>,
  { read = readUsual as never }: PagedListOptions<T, D> = {}
) {
  const items = shallowRef<T[]>([])
  const page = ref(0)
  const loading = ref(false)
  const ended = ref(false)
  const failed = ref(false)
  /** True once a first answer or failure has come. */
  const loaded = ref(false)
  let round = 0

  async function load(next: number) {
    const mine = ++round
    loading.value = true
    const answer = await ask(next)
    if (mine !== round) return
    loading.value = false
    loaded.value = true
    failed.value = !answer
    if (!answer) return
    const { list, total } = read(answer.data ?? ({} as D))
    const found = list ?? []
    items.value = next === 1 ? found : [...items.value, ...found]
    page.value = next
    ended.value = !found.length || (total != null && next >= Number(total))
  }

  return {
    items,
    page,
    loading,
    ended,
    failed,
    loaded,
    empty: computed(() => loaded.value && !failed.value && !items.value.length),
    /** Loads the first page anew; what is shown stays until the answer comes. */
    reload: () => load(1),
    /** Empties the list first, for another filter. */
    restart() {
      items.value = []
      page.value = 0
      loaded.value = false
      ended.value = false
      return load(1)
    },
    async more() {
      if (!loading.value && !ended.value) await load(page.value + 1)
    },
    /** Tells the view that an item was changed in place. */
    changed: () => triggerRef(items)
  }
}
