/*
 * Checks through requests that a free sample is limited to one per member, and that the market's
 * filters and its sorting return the right goods.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask } = freshServer()
const TASTE = '255'

test('each member gets one free sample, which counts as a sale', async () => {
  const take = () => ask('local-12', '&p=pay&do=createOrder', { id: TASTE, num: 1, usestatus: 0, plugin: 'groupon' })
  const sold = async () => (await ask('', '&p=goods&do=getGoodsDetail', { id: TASTE, type: '2', newpage: 1 })).data.buy_num as number
  const before = await sold()
  expect((await take()).data.status).toBe(0)
  // The second request must fail without adding a sale, which the count below confirms by growing
  // by exactly one.
  expect((await take()).errno).toBe(1)
  expect(await sold()).toBe(before + 1)
})

test('the market filters by stall and district and lists its own stalls first', async () => {
  const goods = async (fields: object) =>
    (await ask('', '&p=groupon&do=homeList', { page: 1, page_index: 50, is_total: 1, status: 2, ...fields })).data.list as {
      id: string
      type: string
      address: string
    }[]
  expect((await goods({ sid: '52' })).map(({ id }) => id)).toEqual(['252', '258'])
  // A stall with only flash sales is not empty.
  expect((await goods({ sid: '2' })).map(({ type }) => type)).toContain('1')
  const districts = (await ask('', '&p=groupon&do=distidList')).data as { distid: string; name: string }[]
  // Every district on offer must lead to at least one item, so choosing a filter can't open an
  // empty list. The address check works because addresses begin with their district.
  for (const { distid, name } of districts) {
    const found = await goods({ distid })
    expect(found.length).toBeGreaterThan(0)
    expect(found.every(({ address }) => address.startsWith(name))).toBe(true)
  }
  expect((await goods({ sort: 2 }))[0]!.address).toContain('夜市')
})
