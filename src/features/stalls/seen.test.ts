/*
 * Checks the links of history entries, each for the platform first and then for the stall market.
 */
import { expect, test } from 'vitest'
import { historyLink } from './seen'

// Points goods are `integral` on the platform but keep the number 8 on the market. Articles share
// one page, and type 4 is not among the sold kinds, so both its links are empty.
test.each([
  ['2', 'pages/subPages/goods/index?id=7&type=2', 'pagesA/HomePageCustomization/ProductDetails/ProductDetails?type=2&id=7'],
  ['8', 'pages/subPages/goods/index?id=7&type=integral', 'pagesA/HomePageCustomization/ProductDetails/ProductDetails?type=8&id=7'],
  ['9', 'pagesA/merchantcustomization/merchantcustomization?sid=7', 'pagesA/HomePageCustomization/BusinessDetails/BusinessDetails?sid=7'],
  ['10', 'pages/mainPages/headline/headlineDetail?headline_id=7', 'pages/mainPages/headline/headlineDetail?headline_id=7'],
  ['4', '', '']
])('a history entry of type %s has links for the platform and the stall market', (type, onPlatform, onMarket) => {
  expect([historyLink({ type, goods_id: '7' }), historyLink({ type, goods_id: '7' }, true)]).toEqual([onPlatform, onMarket])
})
