import { ref } from 'vue'

/** For the search box above a list: what is typed, and what the list is asked for. The list starts over with each new word. */
export function useSearch(restart: () => unknown) {
  const typed = ref('')
  const keyword = ref('')
  function search() {
    if (typed.value === keyword.value) return
    keyword.value = typed.value
    void restart()
  }
  return { typed, keyword, search }
}
