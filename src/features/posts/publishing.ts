import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import { postFormLink } from '@/links'

export interface SecondCategory {
  id: Id
  title: string
  /** 1: only card holders can publish in this category. */
  noflag?: Flag
}

export interface PostCategory extends SecondCategory {
  img?: string
  color?: string
  /** Opened instead of the publishing form. */
  url?: string | null
  list?: List<SecondCategory>
}

type CategoryStep = { members: true } | { choices: SecondCategory[] } | { url: string }

/** The next step after choosing a category. */
export function categoryStep(category: PostCategory): CategoryStep {
  if (isOn(category.noflag)) return { members: true }
  if (category.url) return { url: category.url }
  const choices = listOf(category.list)
  return choices.length ? { choices } : { url: postFormLink(category.id) }
}

declare module '@/app/events' {
  interface AppEvents {
    /** A post was published, after its fee was paid if it had one. The value is the post's id. */
    published: string
  }
}
