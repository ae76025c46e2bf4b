import { events } from '@/app/events'

/** Tells the paging blocks of a designed page that its end is in sight. */
export function reportBottom() {
  events.emit('isBottomMore')
  events.emit('tabisBottomMore')
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** Category that a designed page was opened with: its tabbed lists start with it. */
    cate_id: string
  }
}
