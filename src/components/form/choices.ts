import { isSame, listOf, type Id, type List } from '@/app/wire'
import { showToast } from '@/platform/dialogs'

/** One of several that can be chosen, as the server names it. */
export interface Choice {
  id: Id
  title?: string
  name?: string
}

/** A first-level category with those that can be chosen. */
export interface Category extends Choice {
  list?: List<Choice>
  twotype?: List<Choice>
  children?: List<Choice>
}

export const choiceText = ({ title, name }: Choice) => title ?? name ?? ''
export const textChoices = (texts: readonly string[]): Choice[] => texts.map(text => ({ id: text, title: text }))

/** The same id may come as a number and as text. */
export const isAmong = (ids: readonly Id[], id: Id) => ids.some(one => isSame(one, id))

export const leavesOf = ({ list, twotype, children }: Category) => listOf(list ?? twotype ?? children)

/** The chosen ones with their first level, in the order in which they were chosen. Ids that the tree doesn't know are left out. */
export function chosenLeaves(tree: readonly Category[], ids: readonly Id[]): (Choice & { parent: Id })[] {
  const leaves = tree.flatMap(category => leavesOf(category).map(leaf => ({ ...leaf, parent: category.id })))
  return ids.flatMap(id => leaves.find(leaf => isSame(leaf.id, id)) ?? [])
}

/** Chooses another one, or drops it. Where one alone can be chosen it takes the former's place. */
export function toggled(chosen: readonly Id[], id: Id, limit = Infinity): Id[] {
  if (isAmong(chosen, id)) return chosen.filter(one => !isSame(one, id))
  if (limit === 1) return [id]
  if (chosen.length < limit) return [...chosen, id]
  showToast(`最多选择${limit}项`)
  return [...chosen]
}
