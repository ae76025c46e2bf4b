/*
 * Checks through real requests that packets and favourites stay consistent across separate
 * features. The first test takes a packet on a store's page and looks for it when ordering; the
 * second compares the answers of the detail page and the storefront.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

test('a store’s red packet is taken once and is valid only at that store', async () => {
  // Can name server before its declaration, because the function reads it when called, and the
  // first call comes later.
  const ask = (action: string, fields: object = {}) => asking(server)('local-1', action, fields)
  const server = createServer()
  const offered = async (goods: string) => {
    const { data } = await ask('&p=pay&do=orderSubmit', { id: goods, num: 1 })
    return data.redpacklist.list.some(({ title }: { title: string }) => title === '早餐红包')
  }
  const take = () => ask('&p=redpack&do=getRedPack', { id: '953', red_pack_source: '1' })
  expect((await take()).errno).toBe(0)
  expect((await take()).message).toBe('您已经领取过了')
  const { data } = await ask('&p=store&do=getStoreDetailGoods', { sid: 2 })
  const own = data.list.find(({ type }: { type: string }) => type === '1')
  // One order holds goods of store 2, which issued the packet, and the other goods '101', which
  // must come from a different store for this check to mean anything.
  expect([await offered(own.id), await offered('101')]).toEqual([true, false])
})

test('a store’s card, detail page and storefront agree, also after it becomes a favourite', async () => {
  const ask = asking(createServer())
  const told = async () => {
    // The coordinates let both pages work out a distance, so that is compared as well.
    const fields = { sid: 4, lat: '30.25', lng: '120.16' }
    const { data: page } = await ask('local-1', '&p=store&do=detail', fields)
    const { data: front } = await ask('local-1', '&p=Im&do=storeDiyPage', fields)
    const blocks = Object.values(front.item) as { id: string; data: Record<string, unknown> }[]
    // Matches by prefix, since layouts can use numbered variants of this block.
    const head = blocks.find(({ id }) => id.startsWith('merchant_information'))!.data
    expect([head.is_collection, head.collectionnum, head.distance]).toEqual([page.is_collection, page.pv, page.distance])
    return Number(head.collectionnum)
  }
  const before = await told()
  await ask('local-1', '&p=store&do=collection', { sid: 4 })
  // Needs a member who has not marked store 4 before, as the action would otherwise lower the
  // count.
  expect(await told()).toBe(before + 1)
})
