/*
 * Builds the one or two columns of a category filter and turns a tap on an entry into a change of
 * the list filter. The panel keeps no choice of its own: the columns and the title are derived
 * from the filter's ids at each call. A tap goes through `choose`, and the next call of `columns`
 * finds the new entries.
 */
import type { FilterCategory } from '@/app/records'
import { isSame, listOf, type Id, type List } from '@/app/wire'
import type { ColumnEntry } from './FilterColumn.vue'
import { isFilterSet, type FilterPanel, type ListFilter, type PanelHost } from './listFilter'

const titleOf = ({ title, name }: FilterCategory) => title ?? name
/**
 * Absent ids are skipped, so an entry without `cate_two` can't match an unset subcategory through
 * that field.
 */
const find = (list: List<FilterCategory> | undefined, wanted: Id | undefined, level: 'cate_one' | 'cate_two') =>
  listOf(list).find(entry => [entry.id, entry[level]].some(id => id !== undefined && isSame(id, wanted)))

/** The chosen category and subcategory. Default: the category that stands for "all". */
export function chosenCategory(categories: List<FilterCategory> | undefined, { category, subcategory }: ListFilter) {
  const one = find(categories, category || '0', 'cate_one')
  const two = find(one?.list, subcategory, 'cate_two')
  // A subcategory of '' or 0 means "all", so the title is then the parent category's.
  const named = two && isFilterSet(subcategory) ? two : one
  return { one, two, title: named && titleOf(named) }
}

export function useCategoryPanel(categories: () => List<FilterCategory> | undefined, { filter, choose }: PanelHost): FilterPanel {
  const column = (list: List<FilterCategory> | undefined, on: FilterCategory | undefined, tap: (entry: FilterCategory) => void) =>
    listOf(list).map((entry, key): ColumnEntry => ({ key, label: entry.name, on: entry === on, choose: () => tap(entry) }))
  return {
    chosen: () => (isFilterSet(filter.value.category) ? filter.value.title : '') ?? '',
    columns() {
      const { one, two } = chosenCategory(categories(), filter.value)
      // A category with subcategories keeps the panel open for the second column. The old
      // subcategory is cleared because it belongs to another parent.
      const ones = column(categories(), one, entry =>
        choose({ category: entry.cate_one ?? entry.id ?? '', subcategory: '', title: titleOf(entry) }, !!listOf(entry.list).length)
      )
      const twos = column(one?.list, two, entry => {
        const subcategory = entry.cate_two ?? entry.id ?? ''
        // `one` is set here, because without it this column has no entries to tap.
        choose({ subcategory, title: titleOf(isFilterSet(subcategory) ? entry : one!) })
      })
      return twos.length ? [ones, twos] : [ones]
    }
  }
}
