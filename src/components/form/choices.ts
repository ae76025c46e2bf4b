import { isSame, listOf, type Id, type List } from '@/app/wire'
import { showToast } from '@/platform/dialogs'

/** An option to choose. The server uses either `title` or `name`. */
export interface Choice {
  id: Id
  title?: string
  name?: string
}

/** A category with its subcategories. The server uses one of three names for them. */
export interface Category extends Choice {
  list?: List<Choice>
  twotype?: List<Choice>
  children?: List<Choice>
}

export const choiceText = ({ title, name }: Choice) => title ?? name ?? ''
export const textChoices = (texts: readonly string[]): Choice[] => texts.map(text => ({ id: text, title: text }))

/** Ids may be numbers or strings. */
export const includesId = (ids: readonly Id[], id: Id) => ids.some(one => isSame(one, id))

export const subcategoriesOf = ({ list, twotype, children }: Category) => listOf(list ?? twotype ?? children)

/** The chosen subcategories with the ids of their parent categories, in the order of `ids`. Unknown ids are left out. */
export function chosenSubcategories(tree: readonly Category[], ids: readonly Id[]): (Choice & { parent: Id })[] {
  const leaves = tree.flatMap(category => subcategoriesOf(category).map(leaf => ({ ...leaf, parent: category.id })))
  return ids.flatMap(id => leaves.find(leaf => isSame(leaf.id, id)) ?? [])
}

/** Adds an id to the choice, or removes it. If the limit is 1, the new id replaces the old one. */
export function toggled(chosen: readonly Id[], id: Id, limit = Infinity): Id[] {
  if (includesId(chosen, id)) return chosen.filter(one => !isSame(one, id))
  if (limit === 1) return [id]
  if (chosen.length < limit) return [...chosen, id]
  showToast(`最多选择${limit}项`)
  return [...chosen]
}
