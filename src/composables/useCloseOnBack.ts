import { inject, watchEffect } from 'vue'
import { pageKey } from '@/platform/pageKey'
import { closeOnBack, topPage } from '@/platform/pages'

/** While `isOpen` returns a truthy value, the phone's back button calls `close` instead of leaving the page. */
export function useCloseOnBack(isOpen: () => unknown, close: () => void) {
  const page = inject(pageKey, undefined)
  watchEffect(onCleanup => {
    if (isOpen() && (!page || topPage() === page)) onCleanup(closeOnBack(close))
  })
}
