import type { ActionRecord } from '@/app/actions'
import { isOn, listOf, type Id } from '@/app/wire'
import { dishOfMenu, type Dish } from './dishes'

/** A store's menu, prepared for its page. */
export interface Menu {
  categories: { id: string; name: string }[]
  sections: { id: Id; category: string; title: string; dishes: Dish[] }[]
  /** Only one category is shown at a time. */
  isParted: boolean
  /** The menu shows search results. */
  isFound: boolean
}

export function menuOf(record: ActionRecord<'&p=citydelivery&do=goodsInfo'>, search = ''): Menu {
  const sections = listOf(record.goodslist).map(({ id, pid, catename, categoods }) => ({
    id,
    category: String(pid),
    title: catename,
    dishes: listOf(categoods)
      .filter(dish => dish.pid === undefined || String(dish.pid) === String(id))
      .map(dishOfMenu)
  }))
  return {
    categories: listOf(record.catelist).map(({ id, name }) => ({ id: String(id), name })),
    sections,
    isParted: !search && isOn(record.loadtype),
    isFound: !!search
  }
}
