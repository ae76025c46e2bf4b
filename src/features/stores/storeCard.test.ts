import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { navigationTo } from '@/app/links'
import { dialogState, hideToast } from '@/platform/dialogs'
import { setStored } from '@/platform/storage'
import { storeMarks, type StoreCardHost } from './storeCard'
import StoreCards from './StoreCards.vue'
import { kindsWithBadge, foldGoods, addGoodsBadges } from './storeGoods'

vi.mock('@/app/links', async links => ({ ...(await links<typeof import('@/app/links')>()), navigationTo: vi.fn() }))

const full = {
  id: '1',
  storename: '阿婆家常菜',
  deliverystatus: '1',
  attestation: { attestation: '2', bondflag: '1' },
  panorama: '1',
  videourl: '1'
}
const goods = (...kinds: string[]) =>
  Object.fromEntries(
    ['active', 'coupon', 'groupon', 'activity'].map(kind => [kind, kinds.includes(kind) ? { name: kind, price: '9.90' } : ('' as const)])
  )

beforeEach(() => {
  vi.mocked(navigationTo).mockClear()
  hideToast()
  setStored('platformInfor', {})
})

test.each<[StoreCardHost | undefined, string[]]>([
  ['block', ['delivery', 'certified', 'deposit', 'panorama', 'video']],
  [undefined, ['certified', 'deposit', 'panorama', 'video']],
  ['profile', ['panorama', 'video']]
])('the marks of a store card for the host %j', (host, kinds) => {
  expect(storeMarks(full, host).map(({ kind }) => kind)).toEqual(kinds)
})

test('a URL in place of the flag shows no mark for panorama or video', () => {
  expect(storeMarks({ id: '1', panorama: 'https://example.com/vr', videourl: 'https://example.com/a.mp4' })).toEqual([])
})

test.each([
  [2, false, 2, 0],
  [3, false, 1, 2],
  [3, true, 3, 0]
])('%i offers, unfolded %s: %i lines and %i badges', (count, unfolded, lines, rest) => {
  const view = foldGoods(
    Array.from({ length: count }, () => ({ tag: '券' })),
    unfolded
  )
  expect([view.lines.length, view.rest.length]).toEqual([lines, rest])
})

test('only one store is unfolded at a time, and unfolded offers without a badge are hidden', async () => {
  const cards = mount(StoreCards, {
    props: { stores: ['1', '2'].map(id => ({ id, storename: `店 ${id}`, goods: goods('active', 'coupon', 'activity') })) }
  })
  const lines = () => cards.findAll('.sells').map(area => area.findAll('.line:not(.rest)').length)
  expect(lines()).toEqual([1, 1])
  await cards.findAll('.sells')[0]!.trigger('click')
  expect(lines()).toEqual([2, 1])
  await cards.findAll('.sells')[1]!.trigger('click')
  expect(lines()).toEqual([1, 2])
  await cards.findAll('.sells')[1]!.trigger('click')
  expect(lines()).toEqual([1, 1])
  expect(navigationTo).not.toHaveBeenCalled()
})

test('a card opens its link or the store’s page, but not after a tap on the pay button or a mark', async () => {
  setStored('platformInfor', { style1670: '1' })
  const cards = mount(StoreCards, {
    props: { on: 'post', stores: { a: full, b: { id: '2', storename: '别处', shop_url: 'https://example.com' } } }
  })
  const opened = () =>
    vi
      .mocked(navigationTo)
      .mock.calls.splice(0)
      .map(([{ url }]) => url)
  await cards.findAll('.upper')[0]!.trigger('click')
  await cards.findAll('.upper')[1]!.trigger('click')
  expect(opened()).toEqual(['pagesA/merchantcustomization/merchantcustomization?sid=1', 'https://example.com'])
  await cards.find('.small-button').trigger('click')
  expect(opened()).toEqual(['pages/subPages2/newBuyOrder/buyOrder?sid=1'])
  await cards.find('.deposit').trigger('click')
  await flushPromises()
  expect(dialogState.toast.value?.text).toBe('商户保证金已缴纳')
  expect(opened()).toEqual([])
})

test('a store’s offers get their badges in order, and empty kinds are left out', () => {
  const goods = { coupon: '' as const, bargain: { name: 'a' }, groupon: { name: 'b' }, activity: { name: 'c' } }
  const badges = (kinds?: string[]) => addGoodsBadges(goods, kinds).map(({ tag }) => tag)
  expect(badges()).toEqual(['砍', '团', undefined])
  expect(badges(kindsWithBadge.cards)).toEqual([undefined, '团', undefined])
  expect(badges(kindsWithBadge.storeTab)).toEqual(['砍', '团', '活'])
})

test('an offer opens its goods page, or the store if there is no such page', async () => {
  const offers = { active: { id: '7', name: '秒杀' }, halfcard: { id: '8', name: '周三 8 折' } }
  const cards = mount(StoreCards, { props: { stores: [{ id: '3', storename: '阿婆家常菜', goods: offers }] } })
  for (const line of cards.findAll('.sells .line')) await line.trigger('click')
  expect(vi.mocked(navigationTo).mock.calls.map(([{ url }]) => url)).toEqual([
    'pages/subPages/goods/index?id=7&type=1',
    'pagesA/merchantcustomization/merchantcustomization?sid=3'
  ])
})
