/*
 * Checks store search, red packets that ask for answers, balance payouts and ranking votes through
 * the same requests a client sends. One server answers all tests, so what a request changes stays
 * visible to later ones. The tests that change something therefore read a value, act, and read it
 * again.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

const member = 'local-1'
const ask = asking(createServer())
const names = ({ data }: Awaited<ReturnType<typeof ask>>) => data.list.map(({ storename }: { storename: string }) => storename)

// Both the stores and their order must match. Kind '102' filters by kind because 102 % 100 is 2,
// while '800' leaves 0 and so accepts the whole trade '8'. The last row shows that conditions add
// up: the first row has a hot pot store in trade '1', but the district excludes it.
test.each([
  [{ cate_one: '1', cate_two: '102' }, ['山城老灶火锅（湖滨店）', '大口吃肉烧烤']],
  [{ cate_one: '8', cate_two: '800' }, ['毛孩子宠物医院']],
  [{ search: '茶馆' }, ['一叶茶馆']],
  [{ cate_one: '1', region_id: '330104', search: '火锅' }, []]
])('the stores for %j', async (fields, stores) => {
  expect(names(await ask('', '&p=store&do=homeList', fields))).toEqual(stores)
})

test('a store gives its red packet once in return for answers, and the page shows the answers later', async () => {
  const packet = { id: 'r1', sid: '1', diyformid: '21', formid: '' }
  const page = async () => {
    const { data } = await ask(member, '&do=HomePage', { type: '1', page_id: '1', sid: '1', redid: 'r1' })
    return Object.values(data.item as Record<string, { id: string; data: unknown }>).find(({ id }) => id === 'custom_form')!.data
  }
  expect(await page()).toBe(0)
  // The refused attempt must not use up the packet, since the next request still succeeds.
  expect((await ask(member, '&p=Im&do=getStoreRedPack', packet)).message).toBe('请填写您的称呼')
  // Each answer carries its position as a text key. The third is left empty, and the empty object
  // expected for it below matches any object.
  const datas = JSON.stringify(['小满', '路过', ''].map((data, key) => ({ data, key: String(key) })))
  expect((await ask(member, '&p=Im&do=getStoreRedPack', { ...packet, datas })).errno).toBe(0)
  expect((await ask(member, '&p=Im&do=getStoreRedPack', { ...packet, datas })).message).toBe('您已经领取过了')
  expect(await page()).toMatchObject({ diyform: { list: [{ data: { value: '小满' } }, { data: { value: '路过' } }, {}] } })
})

test('opening the store balances pays out reserved money once', async () => {
  const look = async (search = '') => (await ask(member, '&p=halfcard&do=getStoreRedList', { search })).data
  const first = await look('麦田')
  // All three balances are paid although the search narrows the list to one, so the payout doesn't
  // depend on the search.
  expect([first.success, first.list]).toMatchObject([3, [{ id: '2', balance: '5.00' }]])
  const again = await look()
  expect([again.success, again.list.length]).toEqual([0, 3])
})

test('a vote counts once, moves the store up and can be withdrawn', async () => {
  const vote = (action: string, rankid = '1') => ask(member, `&p=ranklist&do=${action}`, { rankid, sid: '19' })
  const votes = async () =>
    (await ask('', '&p=ranklist&do=rankStoreList', { rankid: '1', storename: '琴岛', page: 1 })).data.list[0].allnum as string
  // The count arrives as text. Without the conversion, adding 1 would append a digit.
  const before = Number(await votes())
  expect((await vote('likeStore')).errno).toBe(0)
  expect((await vote('likeStore')).errno).toBe(1)
  expect(Number(await votes())).toBe(before + 1)
  await vote('cancelLike')
  expect(Number(await votes())).toBe(before)
  expect((await vote('likeStore', '2')).message).toBe('活动已结束')
})
