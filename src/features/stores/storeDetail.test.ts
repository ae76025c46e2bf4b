/*
 * Covers the store page from plain data mapping to mounted components. The first tests turn a
 * record into view data or a link and compare the result. The later ones take a favourite or a
 * component through a change, such as a pending request, new props or a hidden page, and wait for
 * promises or Vue before they compare. Toast and stored settings are set anew before each test
 * because they outlive a single one.
 */
import { flushPromises, mount, shallowMount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick, reactive, ref } from 'vue'
import RedEnvelope from '@/components/RedEnvelope.vue'
import { useFavourite } from '@/composables/useFavourite'
import { hideToast } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import { storeGoodsLink, storeGoodsView, type StoreGoodsItem } from './goodsTab'
import RedPacketOffer from './RedPacketOffer.vue'
import StorePapers from './StorePapers.vue'
import { detailTabs, type StoreTab } from './storeTabs'
import StoreTabs from './StoreTabs.vue'

beforeEach(() => {
  hideToast()
  setStored('TextSubstitution', { flag074: '1' })
})

test('shows the known, enabled tabs in the server’s order, or only the goods', () => {
  const order = [
    { type: 'photo', title: '环境', status: '1' },
    { type: 'comment', status: '0' },
    { type: 'hologram', status: '1' },
    { type: 'state', status: '1' }
  ]
  // `comment` is off and `hologram` is not a known type, so two of four entries remain, with
  // `photo` shown by the panel `album` and `state` by `news`.
  expect(detailTabs({ id: '1', order, album: ['a'] })).toEqual([{ panel: 'album', title: '环境', content: ['a'] }, { panel: 'news' }])
  // Status 2 does not count as enabled, so no tab is left and the goods take their place.
  expect(detailTabs({ id: '1', order: [{ type: 'comment', status: '2' }] })).toEqual([{ panel: 'goods' }])
})

test.each<[string, Partial<StoreGoodsItem>, object]>([
  [
    'a flash sale shows the member discount',
    { type: '1', discount_price: '3', buy_percentage: '120', storeredinfo: { reddismoney: '2' } },
    { saving: '立减¥3.00', facts: ['红包抵扣¥2.00'], progress: { percent: 100, text: '已售100%' }, button: { text: '购买' } }
  ],
  [
    'a group buy without a member discount shows no old price',
    { type: '2', oldprice: '20', discount_price: '0' },
    { old: undefined, saving: undefined }
  ],
  [
    'a team buy shows its size and sales',
    { type: '3', peoplenum: '3', buy_num: '8', oldprice: '20' },
    { marker: { text: '3人团' }, facts: ['已拼8件'], old: '¥20.00' }
  ],
  [
    'a free coupon can be claimed',
    { type: '5', is_charge: '0', buy_percentage: '40' },
    { price: { free: true }, progress: { text: '已领40%' }, button: { text: '领取' } }
  ],
  ['an activity shows its price range', { type: '9', minprice: '10', maxprice: '30' }, { price: { amount: '10', upTo: '30' } }],
  ['a service can have a text as price', { type: '10', title: '保洁', price: '80元/小时' }, { name: '保洁', price: { text: '80元/小时' } }],
  [
    'a dish shows the discount for points',
    { type: '11', name: '面', salenum: '5', creditmoney: '1' },
    { facts: ['已售5', '积分抵扣¥1.00'] }
  ],
  ['unknown goods have a name, but no button', { type: '42', goods_name: '新' }, { name: '新', button: undefined }]
])('%s', (_, item, view) => {
  // `toMatchObject` compares just the listed keys, so a row names what matters to its case. The
  // flash sale sends 120 percent and must show 100.
  expect(storeGoodsView({ id: '1', type: '', ...item })).toMatchObject(view)
})

test.each([
  ['2', 'pages/subPages/goods/index?id=7&type=2'],
  ['9', 'pages/subPages2/coursegoods/coursegoods?id=7&type=9'],
  ['10', 'pages/subPages2/homemaking/homemakingDetails/homemakingDetails?id=7'],
  ['11', 'pages/subPages2/businessCenter/foodIntroduced/foodIntroduced?id=7&num=0']
])('goods of type %j link to their page', (type, link) => {
  expect(storeGoodsLink({ id: '7', type })).toBe(link)
})

test('a favourite changes only after the server’s confirmation, and follows the reloaded record', async () => {
  const store = reactive({ is_collection: '0', pv: '12' })
  const asked = vi.fn()
  const { on, count, toggle } = useFavourite(
    { reload: vi.fn(), failed: ref(false) },
    () => ({ on: store.is_collection, count: store.pv }),
    asked
  )
  await toggle()
  expect([on.value, count.value]).toEqual([false, 12])
  let answer: (done: unknown) => void = () => {}
  // This keeps the request pending while `toggle` runs twice. A promise runs its executor at once,
  // so `answer` is the resolver before the first of these calls.
  asked.mockReturnValue(new Promise(resolve => (answer = resolve)))
  void toggle()
  void toggle()
  answer({})
  await flushPromises()
  // One call came from the first `toggle`, whose undefined answer changed nothing, and one from
  // the pair: a second tap during a request sends nothing.
  expect(asked).toHaveBeenCalledTimes(2)
  expect([on.value, count.value]).toEqual([true, 13])
  // The record wins over the local state: `is_collection` is still 0, so the favourite goes back
  // to off, and the count is 20, not 21.
  store.pv = '20'
  await nextTick()
  expect([on.value, count.value]).toEqual([false, 20])
})

test('the open tab stays open when the page is shown again', async () => {
  const tabs = (): StoreTab[] => [{ panel: 'text', content: '招牌面' }, { panel: 'code' }]
  const page = { shown: true, events: mitt(), query: {} }
  const wrapper = mount(StoreTabs, { props: { tabs: tabs() }, global: { provide: { [pageKey as symbol]: page } } })
  await wrapper.findAll('[role=tab]')[1]!.trigger('click')
  // `tabs()` builds new objects, as a reload would, so the selection can't depend on object
  // identity.
  await wrapper.setProps({ tabs: tabs() })
  expect(wrapper.get('[aria-selected=true]').text()).toBe('小程序二维码')
})

test("shows a store's documents as text, joined texts or pictures", () => {
  const papers = mount(StorePapers, {
    props: {
      papers: {
        类目: { type: 'text', value: '美食' },
        服务: { type: 'checkbox', value: ['停车', '包厢'] },
        执照: { type: 'pic', value: '/a.png' },
        许可: { type: 'img', value: { 0: '/b.png', 2: '/c.png' } }
      }
    }
  })
  // A picture has no text, so the empty string falls through to the number of images. The keys 0
  // and 2 leave a gap that must not count as a picture.
  expect(papers.findAll('dd').map(value => value.text() || value.findAll('img').length)).toEqual(['美食', '停车 - 包厢', 1, 2])
})

test('a red packet is offered with each new record, but not while the page is hidden', async () => {
  const page = reactive({ shown: true, events: mitt(), query: {} })
  const wrapper = shallowMount(RedPacketOffer, {
    props: { sid: '1', offer: { redid: 'r1' } },
    global: { provide: { [pageKey as symbol]: page } }
  })
  const envelope = wrapper.findComponent(RedEnvelope)
  expect(envelope.props('show')).toBe(true)
  envelope.vm.$emit('update:show', false)
  page.shown = false
  // The `redid` is the same, but the object is new. With the page shown, that is enough to open
  // the envelope again, as the last step checks.
  await wrapper.setProps({ offer: { redid: 'r1' } })
  expect(envelope.props('show')).toBe(false)
  page.shown = true
  await wrapper.setProps({ offer: { redid: 'r1' } })
  expect(envelope.props('show')).toBe(true)
})
