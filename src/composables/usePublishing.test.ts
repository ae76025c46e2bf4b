import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, reactive } from 'vue'
import { forgetDrafts } from '@/app/drafts'
import type { Response } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { useFormDraft } from './useFormDraft'
import { usePublishing } from './usePublishing'

const { confirmed, payNow } = vi.hoisted(() => ({
  confirmed: vi.fn<(question: string) => Promise<boolean>>(),
  payNow: vi.fn((_page: unknown, orderid: unknown) => !!orderid)
}))
vi.mock('@/app/feedback', () => ({ confirmed, mayBeDone: () => () => {}, noConnection: () => {} }))
vi.mock('@/app/phoneRelay', () => ({ bindWhenMissing: async (refusal: Response) => refusal.data.message === '未绑定手机号' }))
vi.mock('@/links/cashier', () => ({ payNow }))
vi.mock('@/platform/dialogs', () => ({ showLoading: () => () => {} }))

type Outcome = 'published' | 'refused' | 'without a phone' | 'lost' | 'offline'
interface Listing {
  id: string
  title: string
  isUnpaid: boolean
  orderid?: string
}
/** What the server holds. It names a listing only in its publisher's list. */
let listings: Listing[]
let orders: number

beforeEach(() => {
  forgetDrafts()
  listings = []
  orders = 0
  payNow.mockClear()
  confirmed.mockReset().mockResolvedValue(false)
})

const look = vi.fn()
/** The form as it stands after it was opened or reloaded. */
function open({ id, isListed = true }: { id?: string; isListed?: boolean } = {}) {
  const form = reactive({ title: '' })
  const page = { events: mitt(), url: 'form' }
  let publishing!: ReturnType<typeof usePublishing>
  const host = defineComponent({
    setup() {
      publishing = usePublishing(useFormDraft('post', form), {
        what: '信息',
        place: '我的帖子',
        look,
        id,
        fee: { plugin: 'pocket' },
        again: () => opened.publish(),
        own: {
          // One on each page.
          list: async (number: number) =>
            isListed ? { data: { list: listings.slice(number - 1, number), total: listings.length } } : undefined,
          read: (row: Listing) => row
        }
      } as never)
      return () => null
    }
  })
  const wrapper = mount(host, { global: { provide: { [pageKey as symbol]: page } } })
  const opened = {
    form,
    close: () => wrapper.unmount(),
    async show() {
      page.events.emit('show')
      await flushPromises()
    },
    /** Resolves with whether it went out. */
    async publish(outcome: Outcome = 'published') {
      let went = false
      await publishing.publish({ ...form }, async (known, { lost, fail }) => {
        went = true
        if (outcome === 'lost') lost()
        if (outcome === 'refused') fail({ data: { message: '内容重复' } } as Response)
        if (outcome === 'without a phone') fail({ data: { message: '未绑定手机号' } } as Response)
        if (outcome !== 'published') return undefined
        const changed = listings.find(one => one.id === known)
        if (changed) {
          changed.title = form.title
          return {}
        }
        listings.unshift({ id: String(listings.length + 1), title: form.title, isUnpaid: true, orderid: String(++orders) })
        return { orderid: String(orders) }
      })
      return went
    }
  }
  return opened
}

test('what may be published already goes out again only after a yes', async () => {
  await open().publish('lost')
  expect(look).not.toHaveBeenCalled()
  expect(await open().publish()).toBe(false)
  confirmed.mockResolvedValue(true)
  expect(await open().publish('offline')).toBe(true)
  confirmed.mockResolvedValue(false)
  expect(await open().publish()).toBe(false)
})

test('a form that was refused for want of a phone goes out by itself once that is bound', async () => {
  const { form, publish } = open()
  form.title = '新'
  await publish('without a phone')
  await flushPromises()
  expect(listings.map(one => one.title)).toEqual(['新'])
})

test.each<[Outcome, boolean]>([
  ['published', false],
  ['refused', false],
  ['offline', false],
  ['lost', true]
])('nobody is asked after it was %s (a change: %s)', async (outcome, isChange) => {
  await open({ id: isChange ? '7' : undefined }).publish(outcome)
  confirmed.mockClear()
  expect(await open().publish()).toBe(true)
  expect(confirmed).not.toHaveBeenCalled()
})

const paid = () => void (listings[0]!.isUnpaid = false)
const cancelled = () => void (listings[0]!.orderid = String(++orders))
const deleted = () => void listings.pop()
const another = () => void listings.unshift({ id: '99', title: '别的', isUnpaid: true, orderid: '99' })

test.each<[string, { meanwhile?: () => void; title?: string; reloads?: boolean }, { titles: string[]; paidFor: string[] }]>([
  ['the same content goes back to the same order', {}, { titles: ['旧'], paidFor: ['1', '1'] }],
  ['changed content changes the listing', { title: '新' }, { titles: ['新'], paidFor: ['1', '1'] }],
  ['also after a reload', { title: '新', reloads: true }, { titles: ['新'], paidFor: ['1', '1'] }],
  [
    'also where it stands on a later page of the list',
    { title: '新', meanwhile: another },
    { titles: ['别的', '新'], paidFor: ['1', '1'] }
  ],
  ['what was paid for meanwhile is not paid again', { meanwhile: paid }, { titles: ['旧'], paidFor: ['1'] }],
  ['nor published again once it is changed', { meanwhile: paid, title: '新' }, { titles: ['新'], paidFor: ['1'] }],
  ['where the order was cancelled, the new one is paid', { meanwhile: cancelled }, { titles: ['旧'], paidFor: ['1', '2'] }],
  ['what was deleted is published anew', { meanwhile: deleted, title: '新' }, { titles: ['新'], paidFor: ['1', '2'] }]
])('back from the cashier: %s', async (_, { meanwhile, title = '旧', reloads }, { titles, paidFor }) => {
  let page = open()
  page.form.title = '旧'
  await page.publish()
  await page.show()
  page.form.title = title
  await flushPromises()
  if (reloads) {
    page.close()
    page = open()
    expect(page.form.title).toBe(title)
  }
  meanwhile?.()
  await page.publish()
  expect(listings.map(one => one.title)).toEqual(titles)
  expect(payNow.mock.calls.flatMap(([, orderid]) => orderid || [])).toEqual(paidFor)
})

test('a change waits until it is known which listing it belongs to', async () => {
  const { form, publish } = open({ isListed: false })
  await publish()
  form.title = '新'
  expect(await publish()).toBe(false)
})

test('a listing known by its order alone, which is paid by now, is not published again', async () => {
  const { publish } = open()
  await publish()
  Object.assign(listings[0]!, { isUnpaid: false, orderid: undefined })
  expect(await publish()).toBe(false)
})

test('a change whose answer got lost is sent again', async () => {
  const { form, publish } = open()
  await publish()
  form.title = '新'
  await publish('lost')
  expect(await publish()).toBe(true)
  expect(listings.map(one => one.title)).toEqual(['新'])
})
