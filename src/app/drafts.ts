/** What was typed into forms and not sent yet, as JSON text. It outlives a reload, but neither the run nor the session. */
const PREFIX = 'formDraft:'

export function keptDraft(key: string): string | null {
  try {
    return sessionStorage.getItem(PREFIX + key)
  } catch {
    return null
  }
}

export function keepDraft(key: string, text: string | undefined) {
  try {
    if (text === undefined) sessionStorage.removeItem(PREFIX + key)
    else sessionStorage.setItem(PREFIX + key, text)
  } catch (error) {
    console.warn('the draft is not kept', error)
  }
}

export function forgetDrafts() {
  try {
    for (const name of Object.keys(sessionStorage)) if (name.startsWith(PREFIX)) sessionStorage.removeItem(name)
  } catch {
    // Where nothing may be kept there is nothing to forget.
  }
}
