import { onScopeDispose } from 'vue'
import { events } from '@/app/events'
import { usePage } from '@/composables/usePage'

/** Tells the paging blocks of a designed page that its end is in sight. */
export function reportBottom() {
  events.emit('pageBottom')
  events.emit('tabsBottom')
}

/**
 * Goes on with a block's list at the end of its page. Pages further down in the stack hear the event too,
 * and a list that was scrolled past must not push away what is read below it.
 */
export function onPageBottom(event: 'pageBottom' | 'tabsBottom', root: () => HTMLElement | null, more: () => unknown) {
  const { page } = usePage()
  const hear = () => void (page.shown && root() && root()!.getBoundingClientRect().bottom >= 0 && more())
  events.on(event, hear)
  onScopeDispose(() => events.off(event, hear))
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** Category that a designed page was opened with: its tabbed lists start with it. */
    cate_id: string
  }
}
