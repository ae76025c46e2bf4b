/*
 * Builds the links to the stall market's pages, so callers needn't know their paths or query
 * names. The query keeps the order of the fields, as in `type=2&id=7`.
 */
import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'

export const STALL_HOME = 'pagesA/HomePageCustomization/HomePageCustomization'

/** A goods as the stall market shows it. */
export const stallGoodsLink = (id: Id | undefined, type: Id | undefined) =>
  pageLink('pagesA/HomePageCustomization/ProductDetails/ProductDetails', { type, id })

export const stallLink = (sid: Id | undefined) => pageLink('pagesA/HomePageCustomization/BusinessDetails/BusinessDetails', { sid })
