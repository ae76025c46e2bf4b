import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import { postFormLink } from '@/links'

export interface SecondCategory {
  id: Id
  title: string
  /** 1: only members publish there. */
  noflag?: Flag
}

/** What people publish in. */
export interface PostCategory extends SecondCategory {
  img?: string
  color?: string
  /** Leads there in place of the form. */
  url?: string | null
  list?: List<SecondCategory>
}

export type CategoryStep = { members: true } | { choices: SecondCategory[] } | { url: string }

/** What the choice of a category leads to. */
export function categoryStep(category: PostCategory): CategoryStep {
  if (isOn(category.noflag)) return { members: true }
  if (category.url) return { url: category.url }
  const choices = listOf(category.list)
  return choices.length ? { choices } : { url: postFormLink(category.id) }
}

declare module '@/app/events' {
  interface AppEvents {
    /** A post went out, by its id: its fee is paid, or it had none. */
    published: string
  }
}
