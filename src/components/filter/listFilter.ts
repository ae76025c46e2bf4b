import type { Ref } from 'vue'
import type { Id } from '@/app/wire'
import type { ColumnEntry } from './FilterColumn.vue'

/** What a list is narrowed by. What was never chosen is absent; an empty text or 0 asks for everything. */
export interface ListFilter {
  area?: Id
  category?: Id
  subcategory?: Id
  /** The name of the category. */
  title?: string
  order?: Id
  gender?: Id
  /** A trade, down to the position. */
  industry?: { industry_pid: Id; industry_id: Id; position_id: Id }
  /** Of the further filters, as request fields: an unset one is empty text. */
  more?: Record<string, Id>
}

/** What the panel of a tab offers. */
export interface FilterPanel {
  columns: () => ColumnEntry[][]
  /** The name of what narrows the list, for the tab. */
  chosen: () => string
  open?: () => void
}

/** What a panel is given: the filter in force, and the way to change it, after which the panel closes unless it `staysOpen`. */
export interface PanelHost {
  filter: Ref<ListFilter>
  choose: (change: ListFilter, staysOpen?: boolean) => void
}

export const narrows = (id: Id | undefined) => id !== undefined && id !== '' && String(id) !== '0'
