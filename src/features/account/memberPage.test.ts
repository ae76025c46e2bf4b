import { expect, test } from 'vitest'
import { collectionTabs } from './collections'
import { firstTab, homeTabs } from './memberPage'

test.each([
  ['a link from a post opens the posts', { is_pocket: '1', is_store: '1' }, '1', 'issue', ['issue', 'shop', 'visitor']],
  ['any other link the stores', { is_pocket: '1', is_store: '1' }, undefined, 'shop', ['issue', 'shop', 'visitor']],
  ['no posts where the platform has none', { is_pocket: '0', is_store: '1' }, '1', 'shop', ['shop', 'visitor']],
  ['visitors alone', { is_pocket: '1', is_store: '0' }, '2', 'visitor', ['issue', 'visitor']]
] as const)('%s', (_, home, checkType, first, tabs) => {
  expect(firstTab(home, checkType)).toBe(first)
  expect(homeTabs(home).map(({ value }) => value)).toEqual(tabs)
})

test.each([
  [{ pocketflag: '1', citycardflag: '1' }, ['店铺', '帖子', '名片']],
  [{ pocketflag: '0', citycardflag: '1' }, ['店铺', '名片']],
  [{}, ['店铺']]
])('collections of a platform with %j', (platform, texts) => expect(collectionTabs(platform).map(({ text }) => text)).toEqual(texts))
