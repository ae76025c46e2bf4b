import { site } from '@/app/site'

/** The full address of a web link, also of one that is relative to the platform's site; nothing for any other scheme. */
export function webAddress(link: string | undefined): string | undefined {
  if (!link) return undefined
  try {
    const address = new URL(link.trim(), /^\s*\.?\//.test(link) ? `${site.siteInfo.siteroot}/` : undefined)
    return ['http:', 'https:'].includes(address.protocol) ? address.href : undefined
  } catch {
    return undefined
  }
}

/**
 * A page on the app's own address must stay shut in, or it could reach into the app; it may lead the user back to it.
 * Others need their own storage to work, and may put nothing in the app's place.
 */
export function frameRights(address: string): string {
  const own = new URL(address).origin === location.origin
  return `allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals ${own ? 'allow-top-navigation-by-user-activation' : 'allow-same-origin'}`
}

/** The page of the app to which a web page has led its frame: that is how partners bring users back. */
export function wayBack(frame: HTMLIFrameElement): string | undefined {
  try {
    const { origin, pathname, hash } = frame.contentWindow!.location
    return origin === location.origin && pathname === location.pathname ? hash.replace(/^#\/?/, '') : undefined
  } catch {
    // It is still on its own site, into which nobody may look.
    return undefined
  }
}
