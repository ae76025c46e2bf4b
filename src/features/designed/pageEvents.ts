import { onScopeDispose } from 'vue'
import { events } from '@/app/events'
import { usePage } from '@/composables/usePage'

/** Tells the blocks of a designed page that the user has scrolled to the end. */
export function reportBottom() {
  events.emit('pageBottom')
  events.emit('tabsBottom')
}

/**
 * Loads more of a block's list when the user reaches the end of the page. Hidden pages in the navigation stack ignore the event.
 * So do lists above the visible part, since new items would push away what the user is reading.
 */
export function onPageBottom(event: 'pageBottom' | 'tabsBottom', root: () => HTMLElement | null, more: () => unknown) {
  const { page } = usePage()
  const hear = () => void (page.shown && root() && root()!.getBoundingClientRect().bottom >= 0 && more())
  events.on(event, hear)
  onScopeDispose(() => events.off(event, hear))
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The category that a designed page was opened with. Lists with category tabs start there. */
    cate_id: string
  }
}
