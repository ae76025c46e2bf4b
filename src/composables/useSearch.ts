import { ref } from 'vue'

/**
 * For the search box above a list. `typed` is the text in the box. `keyword` is the text to request the list with: it changes only
 * when the user starts the search, so that all pages of the list match the same keyword.
 */
export function useSearch(restart: () => unknown, initial = '') {
  const typed = ref(initial)
  const keyword = ref(initial.trim())
  function search() {
    keyword.value = typed.value.trim()
    void restart()
  }
  /** For a box that searches when it loses the focus. Unchanged text starts no search: the user may have tapped an item of the list. */
  const leave = () => void (typed.value.trim() !== keyword.value && search())
  return { typed, keyword, search, leave }
}
