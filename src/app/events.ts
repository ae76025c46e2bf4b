import mitt from 'mitt'

/** Events between features. Each feature declares its own: `declare module '@/app/events' { interface AppEvents { … } }` */
export interface AppEvents {
  /** A page with paged blocks has reached its bottom. */
  isBottomMore: void
  tabisBottomMore: void
  /** A member has logged in. */
  Intracity: void
  SHOW2: void
  /** The phone binding has closed; true: a number is bound now. */
  phoneBinding: boolean
  /** The member has completed the profile that an action asked for. */
  usercenteck: void
  /** The member has put the profile off. */
  natobek: void
  /** The current page's share card is to be fetched anew. */
  shareflow: void
  shareLogistics: void
  myredpacketShare: void
  couponShare: void
}

export const events = mitt<AppEvents & Record<string | symbol, unknown>>()
