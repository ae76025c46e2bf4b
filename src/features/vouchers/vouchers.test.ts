/*
 * Tests the display rules of red packets and gifts, then the sheet that gives an item away. The
 * first half calls pure functions with small packets built by `packet`. The second half mounts
 * `GiftSheet` with faked `ask` and `share`: `planned` collects the ids of registered gifts, and
 * `sharedGifts` reads the record ids from the shared links. Comparing the two shows whether a gift
 * was registered twice or got into the wrong link.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { sharePage } from '@/app/shareCards'
import { pageKey } from '@/platform/pageKey'
import type { Page } from '@/platform/pages'
import { share } from '@/platform/sharing'
import { conditionText, isSum, type PacketScreen } from '@/components/redPackets'
import { giverLines, receiverLines } from './gifts'
import GiftSheet from './GiftSheet.vue'
import { mayBeGiven, scopeOf, type OwnPacket } from './packets'

// Vitest moves these mocks above the imports, so `GiftSheet` and `sharePage` already load with the
// fakes.
vi.mock('@/app/request', () => ({ ask: vi.fn() }))
vi.mock('@/platform/sharing', () => ({ canShare: true, share: vi.fn() }))

const packet = (more: Partial<OwnPacket> = {}): OwnPacket => ({ id: '1', title: '', cut_money: '5.00', ...more })

test.each<[PacketScreen, string]>([
  ['wallet', '0 1 4'],
  ['past', '0 1 5'],
  ['square', '0 1'],
  ['detail', '1'],
  ['popup', '0 1'],
  ['picker', '0 1 4'],
  ['other', '0 1 4 5']
])('the red packets with a currency sign on the screen "%s"', (screen, kinds) => {
  const signed = ['0', '1', '4', '5'].filter(redpack_type => isSum(packet({ redpack_type }), screen))
  expect(signed.join(' ')).toBe(kinds)
  // A packet without a type is a sum on each screen, but "9折" is not, even with type 1, which
  // every row above signs.
  expect([isSum(packet(), screen), isSum(packet({ cut_money: '9折', redpack_type: '1' }), screen)]).toEqual([true, false])
})

test.each([
  [undefined, ''],
  ['30.00', '满30.00可用'],
  ['0.00', '无门槛'],
  ['0', '无门槛'],
  ['限指定商家', '限指定商家']
])('the minimum amount %s is shown as "%s"', (full_money, text) => {
  expect(conditionText(packet({ full_money }))).toBe(text)
})

// The order of the checks decides: the whole mall wins over type 5, type 5 wins over
// `usegoods_type`, and status 6 blocks even a packet that has a link.
test.each([
  ['everywhere', { use_where: '全平台可用', link: 'a', redpack_type: '5' }],
  [undefined, { use_where: '全平台可用' }],
  ['link', { use_where: '茶馆', link: 'a', redpack_type: '5', usegoods_type: '1' }],
  ['places', { use_where: '美食', link: 'a', usegoods_type: '2' }],
  [undefined, { use_where: '美食', link: 'a', usegoods_type: '0' }],
  [undefined, { use_where: '全平台可用', link: 'a', status: '6' }]
] as const)('a tap on a red packet has the scope %s: %j', (scope, more) => {
  expect(scopeOf(packet(more))).toBe(scope)
})

// Without `transferstatus` the answer is false as well; status 6 overrules a flag that is set.
test("a packet that waits for its receiver can't be given away again", () => {
  expect([{}, { transferstatus: '1' }, { transferstatus: '1', status: '6' }].map(one => mayBeGiven(packet(one)))).toEqual([
    false,
    true,
    false
  ])
})

// An empty phone number drops its whole line, and `transfermode` changes only the label.
test("shows the known details of a gift's giver and receiver", () => {
  expect(giverLines({ transferflag: '0', oldnickname: '阿飞' })).toEqual([])
  expect(giverLines({ transferflag: '1', oldnickname: '阿飞', oldmobile: '' })).toEqual([['赠送人', '阿飞']])
  expect(receiverLines({ transfermode: '1', getname: '豆豆妈' })).toEqual([['赠送对象', '豆豆妈']])
  expect(receiverLines({ transfermode: '2', getname: '豆豆妈' })).toEqual([['领取对象', '豆豆妈']])
})

const planned: unknown[] = []
/**
 * Turns each way of sharing into a plain button that calls its `run`, so a click can start it.
 */
const ShareWays = { props: ['ways'], emits: ['close'], template: '<button v-for="way in ways" @click="way.run()">{{ way.name }}</button>' }
const page = { route: 'pages/subPages/coupon/coupon', shown: true, events: mitt(), query: {}, window: {} }
const sheet = (id: number) =>
  mount(GiftSheet, {
    props: { type: 2, item: { id: String(id) } },
    global: {
      provide: { [pageKey as symbol]: page },
      stubs: { PopManager: { template: '<div><slot /></div>' }, ShareWays }
    }
  })
const give = async (view: ReturnType<typeof sheet>) => {
  await view.findAll('button').at(-1)!.trigger('click')
  await flushPromises()
}
/** The gift in each link that was passed to the phone's share sheet. */
const sharedGifts = () => vi.mocked(share).mock.calls.map(([{ url }]) => url.split('&isred=')[1])

// `planned` is emptied in place because the fake below keeps using the same array. Resetting
// `share` also drops its recorded calls, which `sharedGifts` would otherwise count in the next
// test.
beforeEach(() => {
  planned.length = 0
  vi.mocked(share).mockReset().mockResolvedValue(true)
  vi.mocked(ask).mockImplementation((async (_: string, { id }: { id: number }) => {
    planned.push(id)
    // The record id is ten times the item's id, so item 1 appears as 10 in a link and the two
    // can't be confused.
    return { errno: 0, data: { recordid: id * 10 } }
  }) as never)
})

test('cancelling the share sheet registers no second gift', async () => {
  // Only the first share is cancelled. The sheet must stay open, and the second try must send
  // record 10 again without another request.
  vi.mocked(share).mockResolvedValueOnce(false)
  const view = sheet(1)
  await give(view)
  expect(view.emitted('close')).toBeUndefined()
  await give(view)
  expect([planned, sharedGifts(), view.emitted('close')?.length]).toEqual([['1'], ['10', '10'], 1])
})

test('another share doesn’t contain the gift, even if the phone has ended the app while the share sheet was open', async () => {
  // A promise that never settles leaves the first share open. The later share uses the same `page`
  // object, so a gift still stored there would appear in its link instead of undefined.
  vi.mocked(share).mockReturnValueOnce(new Promise(() => {}))
  await give(sheet(1))
  await sharePage(page as unknown as Page, 'chat')
  expect(sharedGifts()).toEqual(['10', undefined])
})

test('after a lost answer, the list reloads and no second gift is registered', async () => {
  // Replaces one answer: it runs the caller's `lost` callback, the third argument's way to report
  // a missing reply, and adds nothing to `planned`.
  vi.mocked(ask).mockImplementationOnce((async (_action: string, _fields: object, { lost }: { lost: () => void }) => lost()) as never)
  const view = sheet(1)
  await give(view)
  expect([view.emitted('unsure')?.length, view.emitted('close')?.length]).toEqual([1, 1])
})
