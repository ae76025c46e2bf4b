/*
 * Runs member actions against a server that each test creates for itself. `ask` takes a session
 * token, an action and its fields: a token such as `local-20` acts as the member with mid 20, and
 * an empty one as a guest. The tests check that favourites, visitor counts and lists stay right
 * while marks, visits and accounts change.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

type Row = { id: string; nickname: string; mid: string; store: { id: string } }

test('a member’s favourites are counted, listed and removed', async () => {
  const ask = asking(createServer())
  const mine = async (action: string, fields = {}) => (await ask('local-20', action, { page: 1, ...fields })).data
  const count = async () => (await mine('&p=member&do=memberInfo')).collectnum
  // The later counts are absolute, so they need a member who starts without favourites.
  expect(await count()).toBe(0)
  await mine('&p=store&do=collection', { sid: '2' })
  await mine('&p=store&do=collection', { sid: '5' })
  const [post] = (await mine('&p=pocket&do=infoList')).list
  await mine('&p=pocket&do=collection', { id: post.id })
  await mine('&p=citycard&do=cardCollect', { id: '3' })

  // Two stores, one post and one card.
  expect(await count()).toBe(4)
  // Store 5 was marked last and so comes first.
  expect((await mine('&p=member&do=storeCollect')).list.map(({ store }: Row) => store.id)).toEqual(['5', '2'])
  expect((await mine('&p=pocket&do=getCollectionList')).list.map(({ id }: Row) => id)).toEqual([post.id])
  expect((await mine('&p=citycard&do=homeList', { is_collect: 1 })).list.map(({ id }: Row) => id)).toEqual(['3'])
  // The same action works as a switch: calling it again for store 5 removes the favourite.
  await mine('&p=store&do=collection', { sid: '5' })
  expect(await count()).toBe(3)
})

test('a member’s page counts its visitors and hides anonymous posts', async () => {
  const server = createServer()
  const ask = asking(server)
  const home = async (token: string) => (await ask(token, '&p=member&do=mainPageInfo', { mid: '20' })).data
  const before = await home('local-20')
  await home('local-12')
  const seen = await home('local-12')
  expect([before.useself, seen.useself]).toEqual(['1', 0])
  // Two visits by member 12 lie between the readings. The second one is already included, because
  // a visit is recorded before its response is built.
  expect(Number(seen.main_browse) - before.main_browse).toBe(2)
  const visitors = (await ask('', '&p=member&do=visitorList', { mid: '20', page: 1 })).data.list
  expect(visitors[0].nickname).toBe('豆豆妈')
  // The repeated visit raises the view counter but adds no second entry for the same visitor.
  expect(visitors.filter(({ nickname }: Row) => nickname === '豆豆妈')).toHaveLength(1)

  // Asks as a guest for mids 0 to 36. A response without a list counts as empty, so gaps in the
  // mids do no harm.
  const found = await Promise.all(
    Array.from({ length: 37 }, async (_, mid) => (await ask('', '&p=pocket&do=userList', { mid, page: 1, status: 0 })).data.list ?? [])
  )
  // Without enough posts the check for anonymous names below would pass on an empty list.
  expect(found.flat().length).toBeGreaterThan(10)
  expect(found.flat().filter(({ nickname }: Row) => nickname.includes('匿名'))).toEqual([])
})

test('lists still load after a member’s account is deleted', async () => {
  const ask = asking(createServer())
  const left = []
  // Starts at 2 because member 1 makes the reads below. Mids whose request fails are skipped, and
  // the next check ensures that some accounts were really deleted.
  for (let mid = 2; mid < 40; mid++) if (!(await ask(`local-${mid}`, '&p=member&do=cancellation')).errno) left.push(mid)
  expect(left.length).toBeGreaterThan(2)
  const reads = [
    '&p=citycard&do=homeList',
    '&p=dating&do=homeList',
    '&p=answer&do=answerPage',
    '&p=pocket&do=infoList',
    '&p=store&do=homeList',
    '&p=im&do=infoList',
    '&p=member&do=visitorList',
    '&p=member&do=memberInfo',
    '&do=newHomePage'
  ]
  // Comparing the action together with its `errno` shows in a failure which list broke.
  for (const action of reads) expect([action, (await ask('local-1', action, { page: 1 })).errno]).toEqual([action, 0])
})
