/**
 * Drafts of forms that were not sent yet, as JSON text. A draft survives a reload of the app, but not the closing of its window.
 * Members see only their own drafts.
 */
const CURRENT = 'formDraft:'
const OWNER = 'formDraftOwner'
const setAsideFor = (member: string) => `formDraftOf:${member}:`

/** Drafts that the browser refused to store. They are lost on a reload. */
const unstored = new Map<string, string>()

function read(name: string): string | null {
  try {
    return unstored.get(name) ?? sessionStorage.getItem(name)
  } catch {
    return null
  }
}

function write(name: string, text: string | undefined) {
  unstored.delete(name)
  try {
    sessionStorage.removeItem(name)
    if (text !== undefined) sessionStorage.setItem(name, text)
  } catch (error) {
    console.warn('the draft is not stored', error)
    if (text !== undefined) unstored.set(name, text)
  }
}

function namesFrom(prefix: string): string[] {
  let stored: string[] = []
  try {
    stored = Object.keys(sessionStorage)
  } catch {
    // The browser blocks the storage.
  }
  return [...stored, ...unstored.keys()].filter(name => name.startsWith(prefix))
}

function rename(from: string, to: string) {
  const text = read(from)!
  write(from, undefined)
  write(to, text)
}

/**
 * A draft that was set aside for the current member comes back when it is read, unless there is a newer one. So a form that was opened
 * before the login can't overwrite it.
 */
export function readDraft(key: string) {
  const setAside = setAsideFor(draftOwner()) + key
  if (read(CURRENT + key) === null && read(setAside) !== null) rename(setAside, CURRENT + key)
  return read(CURRENT + key)
}

export const storeDraft = (key: string, text: string | undefined) => write(CURRENT + key, text)

/** Deletes all drafts of the current user. */
export function forgetDrafts() {
  for (const name of [...namesFrom(CURRENT), ...namesFrom(setAsideFor(draftOwner()))]) write(name, undefined)
}

/** The id of the member who typed the current drafts, empty for a guest. The owner stays the same when the session expires. */
export const draftOwner = () => read(OWNER) ?? ''
export const setDraftOwner = (member: string) => write(OWNER, member || undefined)

/** Sets the owner's drafts aside. A guest's drafts go to the member who logs in. Returns whether `member` has drafts that were set aside. */
export function switchDrafts(member: string): boolean {
  const owner = draftOwner()
  if (owner === member) return false
  if (owner) for (const name of namesFrom(CURRENT)) rename(name, setAsideFor(owner) + name.slice(CURRENT.length))
  setDraftOwner(member)
  return !!member && namesFrom(setAsideFor(member)).length > 0
}

/** Names a draft that is kept only until its page closes. A reload of the app doesn't close pages. */
export const pageDraft = (pageKey: string, name: string) => `page ${pageKey} ${name}`

/** Deletes the drafts of a page that has closed, also those of members who have logged out. */
export function forgetPage(pageKey: string) {
  for (const name of namesFrom('formDraft')) if (name.includes(pageDraft(pageKey, ''))) write(name, undefined)
}
