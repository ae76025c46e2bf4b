import mitt from 'mitt'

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
