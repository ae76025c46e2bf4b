/*
 * Lets the user descend through three levels of industries, where each tap loads the next column.
 * The path is kept in `levels`, one item per visible column with its entries and its marked id.
 * The filter changes only in `finish`, after a tap on "all" or on an entry of the third column.
 */
import { ref, shallowRef } from 'vue'
import type { IndustryNode } from '@/app/records'
import type { Id } from '@/app/wire'
import type { ColumnEntry } from './FilterColumn.vue'
import type { FilterPanel, PanelHost } from './listFilter'
import { loadIndustries } from './selectInfo'

/** Three levels: industry, sub-industry and position. */
export function useIndustryPanel({ choose }: PanelHost): FilterPanel {
  const levels = shallowRef<{ entries: IndustryNode[]; id: Id }[]>([])
  const chosen = ref('')

  async function load(level: 1 | 2 | 3, pid?: Id) {
    const before = levels.value
    const entries = await loadIndustries(level, pid)
    // Each mark and each load replaces the array. A reply that arrives after another tap finds a
    // different array and is dropped.
    if (before === levels.value) levels.value = [...before.slice(0, level - 1), { entries, id: '' }]
  }

  function finish(title = '') {
    // Levels that were not reached give ''. "All" below industry 5 gives the ids '5', '' and ''.
    const [industry_pid = '', industry_id = '', position_id = ''] = levels.value.map(({ id }) => id)
    chosen.value = title
    choose({ industry: { industry_pid, industry_id, position_id } })
  }

  return {
    open: () => void (levels.value[0]?.entries.length || load(1)),
    chosen: () => chosen.value,
    columns: () =>
      levels.value.map(({ entries, id }, at) => {
        // Cuts off the deeper columns, which belong to the entry marked before.
        const mark = (marked: Id) => (levels.value = [...levels.value.slice(0, at), { entries, id: marked }])
        const above = levels.value[at - 1]
        const all: ColumnEntry = {
          key: 'all',
          label: '全部',
          on: !id,
          choose() {
            mark('')
            // "All" is named after the entry above it. The first column has none, so its title is
            // ''.
            finish(above?.entries.find(node => node.id === above.id)?.title)
          }
        }
        const nodes = entries.map(node => ({
          key: node.id,
          label: node.title,
          on: node.id === id,
          choose() {
            mark(node.id)
            // Must follow `mark`, because `load` remembers the current array and drops its reply
            // if that array is replaced. Index 0 loads level 2.
            if (at < 2) void load((at + 2) as 2 | 3, node.id)
            else finish(node.title)
          }
        }))
        return [all, ...nodes]
      })
  }
}
