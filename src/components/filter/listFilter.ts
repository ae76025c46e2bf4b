import type { Ref } from 'vue'
import type { Id } from '@/app/wire'
import type { ColumnEntry } from './FilterColumn.vue'

/** The filter of a list. A missing field was never set. An empty string or 0 means "all". */
export interface ListFilter {
  area?: Id
  category?: Id
  subcategory?: Id
  /** The name of the chosen category. */
  title?: string
  order?: Id
  gender?: Id
  /** The ids of the chosen industry, sub-industry and position. */
  industry?: { industry_pid: Id; industry_id: Id; position_id: Id }
  /** Further filters as request fields. Unset fields are empty strings. */
  more?: Record<string, Id>
}

/** The content of a tab's panel. */
export interface FilterPanel {
  columns: () => ColumnEntry[][]
  /** The name of the chosen option, shown on the tab. */
  chosen: () => string
  open?: () => void
}

/** Lets a panel read and change the filter. A change closes the panel, unless `staysOpen` is set. */
export interface PanelHost {
  filter: Ref<ListFilter>
  choose: (change: ListFilter, staysOpen?: boolean) => void
}

export const isFilterSet = (id: Id | undefined) => id !== undefined && id !== '' && String(id) !== '0'
