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

/** A page on the app's own address must stay shut in, or it could reach into the app. Others need their own storage to work. */
export function frameRights(address: string): string {
  const rights =
    'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals allow-top-navigation-by-user-activation'
  return new URL(address).origin === location.origin ? rights : `${rights} allow-same-origin`
}
