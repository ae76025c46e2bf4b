import mitt from 'mitt'
import { backPage, getPages } from '@/platform/pages'

/** Events between features. Each feature declares its own: `declare module '@/app/events' { interface AppEvents { … } }` */
export interface AppEvents {
  /** A page with paged blocks has reached its bottom. */
  pageBottom: void
  tabsBottom: void
  /** A member has logged in. */
  loggedIn: void
  /** The phone binding has closed; true: a number is bound now. */
  phoneBinding: boolean
  /** The member has completed the profile that an action asked for. */
  profileCompleted: void
  /** The member has put the profile off. */
  profilePutOff: void
  listingShared: void
  /** The server has answered a request that writes, and has saved nothing. */
  writeRefused: void
  /** The user tries again to load something. */
  retried: void
}

export const events = mitt<AppEvents & Record<string | symbol, unknown>>()

/** Closes the page and tells the one below what was chosen. After a reload that one begins to listen only once it shows. */
export function backWith<Name extends keyof AppEvents>(name: Name, said: AppEvents[Name]) {
  const below = getPages().at(-2)
  const tell = () => {
    below?.events.off('show', tell)
    events.emit(name, said as never)
  }
  if (below && !below.ready) below.events.on('show', tell)
  else tell()
  backPage()
}
