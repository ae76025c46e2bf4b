/*
 * Runs the store actions against a fresh server for each test, so marks left by one test cannot
 * reach the other. The first compares list, detail and paged sections; the second follows a
 * favourite through its toggle.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

test('every listed store opens, and its counts match its lists', async () => {
  const ask = asking(createServer())
  const { data: first } = await ask('', '&p=store&do=homeList', { page: 1, page_index: 100 })
  for (const { id, storename, logo, is_business } of first.list) {
    const { data } = await ask('', '&p=store&do=detail', { sid: id })
    expect(data).toMatchObject({ id, storename, logo, is_business })
    for (const action of ['&p=store&do=getStoreDetailGoods', '&p=store&do=getStoreComment', '&p=store&do=getStoreDynamic']) {
      const { errno, data: last } = await ask('', action, { sid: id, page: 1 })
      // Both sides are booleans, so a store with no entries passes too, provided its total is 0.
      expect([errno, last.list.length > 0]).toEqual([0, last.total > 0])
    }
  }
})

test('a favourite store is marked only for its member', async () => {
  const ask = asking(createServer())
  const kept = async (token: string) => {
    const { data } = await ask(token, '&p=store&do=detail', { sid: 2 })
    return [data.is_collection, Number(data.pv)]
  }
  const [, before] = await kept('local-12')
  // An empty token is refused, and the count checked below shows that the refused call added
  // nothing.
  expect((await ask('', '&p=store&do=collection', { sid: 2 })).errno).toBe(5)
  await ask('local-12', '&p=store&do=collection', { sid: 2 })
  expect([await kept('local-12'), await kept('local-11')]).toEqual([
    [1, before! + 1],
    [0, before! + 1]
  ])
  // The same action a second time removes the mark, which brings the count back to its start.
  await ask('local-12', '&p=store&do=collection', { sid: 2 })
  expect(await kept('local-12')).toEqual([0, before])
})
