import { computed, ref, shallowRef, triggerRef } from 'vue'
import { attempt, readable, withRetry } from '@/app/outages'
import type { Answer } from '@/app/request'
import { listOf, type Id, type List } from '@/app/wire'
import { useReader } from './useReader'

interface PagedData<T> {
  list?: List<T>
  total?: Id | number | null
  pagetotal?: Id | number | null
  totalpage?: Id | number | null
  page_number?: Id | number | null
}

interface PagedListOptions<T, D> {
  /** Where the answer keeps its list and its number of pages, when that is not `list` and `total`. */
  read?: (data: D) => { list?: List<T>; total?: Id | number | null }
}

const PAGES_AT_ONCE = 3

/** The number of pages has several names. */
const readUsual = <T>({ list, total, pagetotal, totalpage, page_number }: PagedData<T>) => ({
  list,
  total: total ?? pagetotal ?? totalpage ?? page_number
})

/**
 * A list that the server hands out by pages. `ask` requests one page, from 1 on.
 * One request runs at a time; the page rises only on success; answers to an older filter are dropped.
 * After a login or a logout it is loaded anew by itself.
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
  /** True once a first answer or failure has come. */
  const loaded = ref(false)
  let round = 0
  /** How many items each page has brought. */
  let sizes: number[] = []

  async function find(number: number) {
    const answer = await ask(number)
    if (!answer) return undefined
    // Where there is nothing, some answers have no data at all.
    const { list, total } = read(answer.data ?? ({} as D))
    const found = listOf(list)
    return { found, isLast: !found.length || (total != null && number >= Number(total)) }
  }

  async function load(next: number) {
    const mine = ++round
    hasReader()
    loading.value = true
    const { found: answer, ...failure } = await attempt(() => find(next), next === 1 && items.value.length > 0)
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

  /** Asks for a page, and once more when no answer came. */
  async function findTwice(number: number) {
    let isLost = false
    const found = await readable(() =>
      withRetry(
        () => find(number),
        () => (isLost = true)
      )
    )
    return isLost ? readable(() => find(number)) : found
  }

  /**
   * Loads all pages that are shown again, a few at a time, so that the reader stays where they are.
   * Each page is shown as soon as it has come. A page that doesn't come stays as it was.
   * The page of `changed`, the item that the user has just dealt with, is asked for first.
   */
  async function renew(changed?: unknown) {
    if (!items.value.length) return load(1)
    const mine = ++round
    hasReader()
    loading.value = true
    let start = 0
    const pages = sizes.map(size => items.value.slice(start, (start += size)))
    // An unchanged item stays the same object, so its card isn't drawn again.
    const known = new Map(items.value.map(item => [JSON.stringify(item), item]))
    const renewed = new Map<number, T[]>()
    const waiting = pages.map((_, index) => index + 1)
    const urgent = pages.findIndex(one => one.includes(changed as T))
    if (urgent > 0) waiting.unshift(...waiting.splice(urgent, 1))
    while (waiting.length) {
      const numbers = waiting.splice(0, PAGES_AT_ONCE).filter(number => number <= pages.length)
      const answers = await Promise.all(numbers.map(findTwice))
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
      // Something deleted or added moves items from page to page: none may stand twice.
      const moved = new Set([...renewed.values()].flat())
      const shown = pages.map((old, index) => renewed.get(index + 1) ?? old.filter(item => !moved.has(item)))
      sizes = shown.map(({ length }) => length)
      const all = shown.flat()
      if (all.length !== items.value.length || all.some((item, index) => item !== items.value[index])) items.value = all
      page.value = pages.length
      failed.value = false
    }
    loading.value = false
  }
  const hasReader = useReader(renew)

  return {
    items,
    page,
    loading,
    ended,
    failed,
    /** No answer came at all: it is worth a look at the network. */
    outage,
    /** What the server said when it refused. */
    refusal,
    loaded,
    empty: computed(() => loaded.value && !failed.value && !items.value.length),
    /** Loads the first page anew; what is shown stays until the answer comes. */
    reload: () => load(1),
    renew,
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
