import type { Id } from '@/app/wire'
import type { StorefrontAnswer } from './storefront'

export interface StorefrontActions {
  /** Returns the storefront that the merchant has designed. */
  '&p=Im&do=storeDiyPage': (fields: {
    type: string
    /** Empty for the store's main page. */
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
