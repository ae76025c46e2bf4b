import { pageDraft, readDraft, storeDraft } from '@/app/drafts'
import { backPage, getPages, topPage, type Page } from '@/platform/pages'
import { usePage } from './usePage'

/**
 * What pages return to the page that has opened them, by name. Each feature declares its own:
 * `declare module '@/composables/useResult' { interface PageResults { … } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageResults {}

/** Returns a result to the page below, which reads it with `useResult` when it is shown again. Undefined takes the last result back. */
export function returnResult<Name extends keyof PageResults>(page: Page, name: Name, result: PageResults[Name] | undefined) {
  const below = getPages()[getPages().indexOf(page) - 1]
  if (below) storeDraft(pageDraft(below.key, `result ${name}`), JSON.stringify(result))
}

/** Closes a page and returns the user's choice. */
export function closeWithResult<Name extends keyof PageResults>(page: Page, name: Name, result: PageResults[Name]) {
  if (page !== topPage()) return
  returnResult(page, name, result)
  backPage()
}

/**
 * Calls `take` once with the result of a page that this page has opened, even if the phone has ended the app in between.
 * In a component that appears after the page has loaded its data, `take` runs at once.
 * If a page has several forms that can ask for the same result, `isAsking` returns whether this one is open.
 */
export function useResult<Name extends keyof PageResults>(name: Name, take: (result: PageResults[Name]) => unknown, isAsking = () => true) {
  const { page, onShow } = usePage()
  const key = pageDraft(page.key, `result ${name}`)
  function look() {
    if (!isAsking()) return
    const result = readDraft(key)
    if (result === null) return
    storeDraft(key, undefined)
    take(JSON.parse(result) as PageResults[Name])
  }
  onShow(look)
  if (page.shown) look()
}
