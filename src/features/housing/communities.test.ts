/*
 * Checks which facts of a community are shown and how its homes are counted. The platform settings
 * live in storage, which outlasts a test, so they are removed after each one.
 */
import { afterEach, expect, test } from 'vitest'
import { removeStored, setStored } from '@/platform/storage'
import { communityFacts, homeCounts } from './communities'

afterEach(() => removeStored('platformInfor'))

test('a community shows its known facts, but hides its phone number if calls go through a relay', () => {
  // The text '0' is a known value and stays; empty and null values are left out.
  const community = { address: '文三路', car: '0', green_rate: '', phone: '0571', volume_rate: null }
  const labels = () => communityFacts(community).map(fact => fact.join(' '))
  expect(labels()).toEqual(['小区地址 文三路', '联系电话 0571', '车位数量 0个'])
  setStored('platformInfor', { axbswitch: '1' })
  expect(labels()).toEqual(['小区地址 文三路', '车位数量 0个'])
})

test('a community counts its homes of each kind', () => {
  expect(homeCounts({ oldnum: '4', rennum: '2' }).map(({ title, count }) => `${title} ${count}`)).toEqual([
    '新房房源 0',
    '二手房房源 4',
    '租房房源 2'
  ])
})
