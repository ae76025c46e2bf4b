import { site } from '@/app/site'

/** The absolute URL of a web link. Resolves relative links against the platform's site. `undefined` for schemes other than HTTP(S). */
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
 * The sandbox permissions of a framed page.
 * Pages on the app's own origin don't get `allow-same-origin`, or they could access the app. They may navigate back to the app.
 * Pages of other sites keep their origin, since they need their storage. They can't replace the app.
 */
export function frameRights(address: string): string {
  const own = new URL(address).origin === location.origin
  return `allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals ${own ? 'allow-top-navigation-by-user-activation' : 'allow-same-origin'}`
}

/** The app page that a frame has navigated to. Partner sites send users back to the app this way. */
export function wayBack(frame: HTMLIFrameElement): string | undefined {
  try {
    const { origin, pathname, hash } = frame.contentWindow!.location
    return origin === location.origin && pathname === location.pathname ? hash.replace(/^#\/?/, '') : undefined
  } catch {
    // The frame still shows another site, whose location is not readable.
    return undefined
  }
}
