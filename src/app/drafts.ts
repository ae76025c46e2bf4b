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

export const readDraft = (key: string) => read(CURRENT + key)
export const storeDraft = (key: string, text: string | undefined) => write(CURRENT + key, text)

export function forgetDrafts() {
  for (const name of namesFrom(CURRENT)) write(name, undefined)
}

/** The id of the member who typed the current drafts, empty for a guest. The owner stays the same when the session expires. */
export const draftOwner = () => read(OWNER) ?? ''
export const setDraftOwner = (member: string) => write(OWNER, member || undefined)

/** Renames drafts. Keeps a draft that already has the new name, because it is newer. */
function move(from: string, to: string) {
  const names = namesFrom(from)
  for (const name of names) {
    const text = read(name)!
    const target = to + name.slice(from.length)
    write(name, undefined)
    if (read(target) === null) write(target, text)
  }
  return names.length > 0
}

/**
 * Puts the owner's drafts away and restores those of `member`. A guest's drafts go to the member who logs in.
 * Returns whether any drafts were restored.
 */
export function switchDrafts(member: string): boolean {
  const owner = draftOwner()
  if (owner === member) return false
  if (owner) move(CURRENT, setAsideFor(owner))
  setDraftOwner(member)
  return !!member && move(setAsideFor(member), CURRENT)
}
