/*
 * Checks that searches lead to the right services, stores and posts, and that the store list is
 * ordered as requested. The tests only send queries, so they share one server, and they use an
 * empty token and one fixed position.
 */
import { expect, test } from 'vitest'
import { asking } from '../asking'
import { createServer } from '../index'

const ask = asking(createServer())
const at = { lat: 30.2741, lng: 120.1551 }
const search = async (word: string, type = '') => (await ask('', '&do=Search', { search: word, type, page: 1, ...at })).data

test.each([
  ['租房', 'pages/subPages2/houseproperty/rentahouse/rentahouse'],
  ['外卖', 'pages/subPages2/businessCenter/businessCenter'],
  ['保洁', 'pages/mainPages/index/diypage?type=18'],
  ['找工作', 'pages/subPages2/hirePlatform/recruitmentList/recruitmentList'],
  ['拼车回家', 'pages/subPages2/hitchRide/index/index']
])('who types "%s" is led to the service', async (word, url) => {
  // The first search tells which tabs have results; the second one opens the first tab and must
  // list the service on top.
  const { tabinfo } = await search(word)
  expect((await search(word, tabinfo[0].type)).list[0].url).toBe(url)
})

test('a search with additional words still finds the service', async () => {
  expect((await search('搬家公司')).list.map(({ title }: { title: string }) => title)).toEqual(
    expect.arrayContaining(['电话本', '顺达搬家'])
  )
})

test.each([
  ['停车', '小巷子手工馄饨·片儿川·葱油拌面（武林夜市总店）'],
  ['番茄炒蛋', '阿婆家常菜'],
  ['奶茶店', '甜心奶茶'],
  ['面包店', '麦田烘焙'],
  ['剪头发', '老陈理发店']
])('stores are found by what they have: %s', async (word, name) => {
  expect((await search(word, '2')).list[0].storename).toBe(name)
})

test('posts are found by category, but not by a hidden author', async () => {
  const posts = async (keyword: string) => (await ask('', '&p=pocket&do=infoList', { keyword })).data.list
  expect((await posts('房屋租售'))[0].onetype).toBe('房屋租售')
  const named = await posts('豆豆妈')
  expect(named.length).toBeGreaterThan(0)
  // The name may find only posts that show it, since any other match would reveal who wrote a post
  // without a name.
  expect(named.filter(({ nickname }: { nickname: string }) => nickname !== '豆豆妈')).toEqual([])
})

test('the order by distance lists the nearest first, and the default order lists closed stores last', async () => {
  const list = async (order?: string) => (await ask('', '&p=store&do=homeList', { order, page_index: 99, ...at })).data.list
  // Distances are texts with a unit and are compared in metres: '1.2km' becomes 1200, '300m'
  // becomes 300.
  const away = (await list('2')).map(({ distance }: { distance: string }) => parseFloat(distance) * (distance.endsWith('km') ? 1000 : 1))
  // `sort` works in place, so without the copy the list would be compared with itself and always
  // match.
  expect(away).toEqual([...away].sort((one, other) => one - other))
  const smart = await list()
  expect(smart[0].storename).toContain('小巷子')
  expect(smart.slice(-2).map(({ is_business }: { is_business: number }) => is_business)).toContain(0)
})
