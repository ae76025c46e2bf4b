const ROLES = ['button', 'checkbox', 'gridcell', 'link', 'radio', 'switch', 'tab']
/** Browsers turn keys into clicks only for their own buttons and links. */
const NEEDS_CLICK = ROLES.map(role => `[role="${role}"]:not(a, button, input)`).join()

/** Clicks a focused card, switch or other element with such a role when Enter or the space bar is pressed. */
export function supportKeyboard() {
  addEventListener('keydown', event => {
    const { key, target } = event
    if (!(target instanceof HTMLElement) || !target.matches(NEEDS_CLICK)) return
    // The space bar scrolls the page from a link.
    if (key !== 'Enter' && (key !== ' ' || target.role === 'link')) return
    event.preventDefault()
    if (!event.repeat) target.click()
  })
}
