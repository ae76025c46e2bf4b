/*
 * Cleans HTML with a DOMPurify instance of its own, so the hook below does not affect other users
 * of the library. The hook completes addresses and settles which frames stay.
 */
import DOMPurify from 'dompurify'
import { site } from '@/app/site'

const purifier = DOMPurify(window)

function fullAddress(address: string): string {
  try {
    return new URL(address, `${import.meta.env.VITE_STATIC_ORIGIN || site.siteInfo.siteroot}/`).href
  } catch {
    // An address that cannot be parsed becomes empty instead of stopping the whole clean-up.
    return ''
  }
}

purifier.addHook('afterSanitizeAttributes', element => {
  for (const name of ['src', 'poster']) {
    const address = element.getAttribute(name)
    if (address) element.setAttribute(name, fullAddress(address))
  }
  if (element.tagName === 'IMG') element.setAttribute('loading', 'lazy')
  if (element.tagName !== 'IFRAME') return
  // This must follow the loop above: a relative `src` has its full address by now and can pass the
  // test for http. A frame without `src` is removed.
  if (/^https?:/.test(element.getAttribute('src') ?? '')) element.setAttribute('sandbox', 'allow-scripts allow-popups allow-presentation')
  else element.remove()
})

/** Removes scripts from server HTML. Text, inline styles, pictures and embedded pages are kept. */
export const sanitise = (html: string): string =>
  purifier.sanitize(html, {
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['allowfullscreen', 'frameborder'],
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select']
  })
