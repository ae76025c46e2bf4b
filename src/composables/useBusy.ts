import { ref } from 'vue'

/** Ignores calls of `run` while the action is still running. Bind `busy` to the button. */
export function useBusy<A extends unknown[]>(action: (...args: A) => Promise<unknown>) {
  const busy = ref(false)
  async function run(...args: A) {
    if (busy.value) return
    busy.value = true
    try {
      await action(...args)
    } finally {
      busy.value = false
    }
  }
  return { busy, run }
}
