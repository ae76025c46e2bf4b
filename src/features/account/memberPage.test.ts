/*
 * Checks which tabs a member's page and the collections offer, and which tab opens first. Both tab
 * lists leave out what the platform or the member doesn't have.
 */
import { expect, test } from 'vitest'
import { collectionTabs } from './collections'
import { firstTab, homeTabs } from './memberPage'

// Columns: title, flags, `checkType`, first tab, all tabs in order. In the third row `checkType` 1
// asks for posts, but `is_pocket` is 0, so the stores open instead.
test.each([
  ['a link from a post opens the posts', { is_pocket: '1', is_store: '1' }, '1', 'issue', ['issue', 'shop', 'visitor']],
  ['any other link opens the stores', { is_pocket: '1', is_store: '1' }, undefined, 'shop', ['issue', 'shop', 'visitor']],
  ['a platform without posts has no posts tab', { is_pocket: '0', is_store: '1' }, '1', 'shop', ['shop', 'visitor']],
  ['a member without stores starts with the visitors', { is_pocket: '1', is_store: '0' }, '2', 'visitor', ['issue', 'visitor']]
] as const)('%s', (_, home, checkType, first, tabs) => {
  expect(firstTab(home, checkType)).toBe(first)
  expect(homeTabs(home).map(({ value }) => value)).toEqual(tabs)
})

// Missing flags count as off, so an empty record leaves just the stores.
test.each([
  [{ pocketflag: '1', citycardflag: '1' }, ['店铺', '帖子', '名片']],
  [{ pocketflag: '0', citycardflag: '1' }, ['店铺', '名片']],
  [{}, ['店铺']]
])('a platform with %j has the collections %j', (platform, texts) =>
  expect(collectionTabs(platform).map(({ text }) => text)).toEqual(texts)
)
