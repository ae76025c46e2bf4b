import type { Id } from '@/app/wire'
import type { StorefrontAnswer } from './storefront'

export interface StorefrontActions {
  /** The page that a store's merchant laid out. */
  '&p=Im&do=storeDiyPage': (fields: {
    type: string
    /** Empty for the store's own page. */
    page_id: string
    sid: Id
    lat?: Id
    lng?: Id
    city_id?: Id
  }) => StorefrontAnswer
}

declare module '@/app/actions' {
  interface ServerActions extends StorefrontActions {}
}
