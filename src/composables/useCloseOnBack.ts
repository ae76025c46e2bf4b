import { inject, watchEffect } from 'vue'
import { pageKey } from '@/platform/pageKey'
import { closeOnBack, topPage } from '@/platform/pages'

/** While `isOpen` holds, the phone's back closes what lies over the page instead of leaving it. */
export function useCloseOnBack(isOpen: () => unknown, close: () => void) {
  const page = inject(pageKey, undefined)
  watchEffect(onCleanup => {
    if (isOpen() && (!page || topPage() === page)) onCleanup(closeOnBack(close))
  })
}
