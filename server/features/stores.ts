/*
 * Finds stores by the request's fields and returns their cards in pages.
 */
import { findStores, storeCards } from '../data/storeCards'
import { paged, type Feature } from '../feature'

export const stores: Feature = () => ({
  '&p=store&do=homeList': ({ fields }) => paged(storeCards(fields, findStores(fields)), fields)
})
