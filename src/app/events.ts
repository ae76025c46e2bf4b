import mitt from 'mitt'
import { backPage, getPages } from '@/platform/pages'

/** Events between features. Each feature declares its own: `declare module '@/app/events' { interface AppEvents { … } }` */
export interface AppEvents {
  /** The user has scrolled a page to its bottom. Blocks with lists load their next page. */
  pageBottom: void
  tabsBottom: void
  loggedIn: void
  /** The user has closed the phone binding. True: a number is bound now. */
  phoneBinding: boolean
  /** The member has saved the name and picture that an action required. */
  profileCompleted: void
  /** The member has declined to complete the profile. */
  profilePutOff: void
  listingShared: void
  /** The server has refused a write request and saved nothing. */
  writeRefused: void
  /** The user has tapped "retry". */
  retried: void
}

export const events = mitt<Pick<AppEvents, keyof AppEvents>>()

/**
 * Closes the page and emits an event with the user's choice for the page below.
 * After a reload, the page below starts to listen only when it is shown, so the event waits for that.
 */
export function closeWithEvent<Name extends keyof AppEvents>(name: Name, payload: AppEvents[Name]) {
  const below = getPages().at(-2)
  const emitEvent = () => {
    below?.events.off('show', emitEvent)
    events.emit(name, payload as never)
  }
  if (below && !below.ready) below.events.on('show', emitEvent)
  else emitEvent()
  backPage()
}
