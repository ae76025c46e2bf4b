import { ref } from 'vue'

/**
 * For the search box above a list: what is typed, and the `keyword` that the list is asked for. What is still being typed stays out of
 * it, so that all pages of a list belong together.
 */
export function useSearch(restart: () => unknown, initial = '') {
  const typed = ref(initial)
  const keyword = ref(initial.trim())
  function search() {
    keyword.value = typed.value.trim()
    void restart()
  }
  /** For a box that searches once it is left. With nothing new in it the list stays: it may be left by a tap on an item. */
  const leave = () => void (typed.value.trim() !== keyword.value && search())
  return { typed, keyword, search, leave }
}
