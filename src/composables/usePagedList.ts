import { computed, ref, shallowRef, triggerRef } from 'vue'
import { loadOrReport, undefinedOnError, withOwnErrorDisplay } from '@/app/outages'
import type { Answer } from '@/app/request'
import { listOf, type Id, type List } from '@/app/wire'
import { topPage } from '@/platform/pages'
import { linesHaveMoved } from '@/platform/still'
import { useReloadOnUserChange } from './useReloadOnUserChange'

interface PagedData<T> {
  list?: List<T>
  total?: Id | number | null
  pagetotal?: Id | number | null
  totalpage?: Id | number | null
  page_number?: Id | number | null
}

interface PagedListOptions<T, D> {
  /** Reads the list and the number of pages from a response with unusual field names. */
  read?: (data: D) => { list?: List<T>; total?: Id | number | null }
}

const PAGES_AT_ONCE = 3

/** The server uses several names for the number of pages. */
const readUsual = <T>({ list, total, pagetotal, totalpage, page_number }: PagedData<T>) => ({
  list,
  total: total ?? pagetotal ?? totalpage ?? page_number
})

/**
 * A list that the server returns page by page. `ask` requests one page, starting with 1.
 * After a failure, `more` requests the same page again. Responses for an older filter are ignored.
 * The list reloads by itself after a login or a logout.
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
  const outage = ref(false)
  const refusal = ref('')
  /** True after the first response or failure. */
  const loaded = ref(false)
  let round = 0
  /** The number of items on each page. */
  let sizes: number[] = []

  async function fetchPage(number: number) {
    const answer = await ask(number)
    if (!answer) return undefined
    // Some actions return no data if the list is empty.
    const { list, total } = read(answer.data ?? ({} as D))
    const found = listOf(list)
    return { found, isLast: !found.length || (total != null && number >= Number(total)) }
  }

  async function load(next: number) {
    const mine = ++round
    hasReader()
    loading.value = true
    const { found: answer, ...failure } = await loadOrReport(() => fetchPage(next), next === 1 && items.value.length > 0)
    if (mine !== round) return
    loading.value = false
    loaded.value = true
    failed.value = !answer
    outage.value = failure.outage
    refusal.value = failure.refusal
    if (!answer) return
    items.value = next === 1 ? answer.found : [...items.value, ...answer.found]
    sizes = [...(next === 1 ? [] : sizes), answer.found.length]
    page.value = next
    ended.value = answer.isLast
  }

  /** Requests a page, with one retry after an outage. */
  async function fetchPageWithRetry(number: number) {
    let isLost = false
    const found = await undefinedOnError(() =>
      withOwnErrorDisplay(
        () => fetchPage(number),
        () => (isLost = true)
      )
    )
    return isLost ? undefinedOnError(() => fetchPage(number)) : found
  }

  /**
   * Reloads all loaded pages, a few at a time, without moving the scroll position.
   * Pages that can't be loaded keep their old items.
   * The page that contains `changed`, the item that the user has just changed, is loaded first.
   */
  async function renew(changed?: unknown) {
    if (!items.value.length) return load(1)
    const mine = ++round
    const host = topPage()
    hasReader()
    loading.value = true
    let start = 0
    const pages = sizes.map(size => items.value.slice(start, (start += size)))
    // Unchanged items stay the same objects, so that their cards aren't rendered again.
    const known = new Map(items.value.map(item => [JSON.stringify(item), item]))
    const renewed = new Map<number, T[]>()
    const waiting = pages.map((_, index) => index + 1)
    const urgent = pages.findIndex(one => one.includes(changed as T))
    if (urgent > 0) waiting.unshift(...waiting.splice(urgent, 1))
    while (waiting.length) {
      const numbers = waiting.splice(0, PAGES_AT_ONCE).filter(number => number <= pages.length)
      const answers = await Promise.all(numbers.map(fetchPageWithRetry))
      if (mine !== round) return
      if (!answers.some(Boolean)) break
      answers.forEach((answer, index) => {
        const number = numbers[index]!
        if (!answer || number > pages.length) return
        renewed.set(
          number,
          answer.found.map(item => known.get(JSON.stringify(item)) ?? item)
        )
        if (answer.isLast) pages.length = number
        if (number === pages.length) ended.value = answer.isLast
      })
      // After an addition or deletion, items move to other pages. None may appear twice.
      const moved = new Set([...renewed.values()].flat())
      const shown = pages.map((old, index) => renewed.get(index + 1) ?? old.filter(item => !moved.has(item)))
      sizes = shown.map(({ length }) => length)
      const all = shown.flat()
      const replaced = all.filter((item, index) => item !== items.value[index])
      if (replaced.some(item => items.value.includes(item)) && host === topPage()) linesHaveMoved()
      if (replaced.length || all.length !== items.value.length) items.value = all
      page.value = pages.length
      failed.value = false
    }
    loading.value = false
  }
  const hasReader = useReloadOnUserChange(renew)

  return {
    items,
    page,
    loading,
    ended,
    failed,
    /** The last request failed because of the network. */
    outage,
    /** The server's message if it refused the last request. */
    refusal,
    loaded,
    empty: computed(() => loaded.value && !failed.value && !items.value.length),
    /** Loads the first page again. The old items stay until the response comes. */
    reload: () => load(1),
    renew,
    /** Clears the list and loads it again, for a new filter. */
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
    /** Rerenders the list after an item was changed in place. */
    changed: () => triggerRef(items)
  }
}
