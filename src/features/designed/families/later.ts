import { defineAsyncComponent, type Component } from 'vue'

/** A block's view that is loaded when a page has it; a lost connection gets two more tries. */
export const later = (load: () => Promise<{ default: Component }>) =>
  defineAsyncComponent({
    loader: load,
    onError: (_, retry, fail, attempts) => (attempts < 3 ? setTimeout(retry, 1000) : fail())
  })
