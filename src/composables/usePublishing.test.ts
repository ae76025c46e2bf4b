/*
 * Tests what a second attempt to publish does after the user returns from the cashier, reloads the
 * form or loses a response: pay the same order, update the listing, publish anew or send nothing.
 * `open` mounts the form on a minimal page, and its `publish` also plays the server, which keeps
 * its state in `listings` and `orders`. That state and the drafts outlive a closed form, so
 * `beforeEach` has to clear them.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, reactive } from 'vue'
import { forgetDrafts } from '@/app/drafts'
import type { Response } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import { useFormDraft } from './useFormDraft'
import { usePublishing } from './usePublishing'

/**
 * The factories of `vi.mock` run before the rest of the module, so the mocks they use have to be
 * hoisted as well.
 */
const { confirmed, payNow } = vi.hoisted(() => ({
  confirmed: vi.fn<(question: string) => Promise<boolean>>(),
  payNow: vi.fn((_page: unknown, orderid: unknown) => !!orderid)
}))
vi.mock('@/app/feedback', () => ({ confirmed, mayBeDone: () => () => {}, noConnection: () => {} }))
// Resolves with true for this one message, as if the user had bound a phone at once. Other
// refusals resolve with false.
vi.mock('@/app/phoneRelay', () => ({ bindPhoneIfMissing: async (refusal: Response) => refusal.data.message === '未绑定手机号' }))
vi.mock('@/links/cashier', () => ({ payNow }))

type Outcome = 'published' | 'refused' | 'without a phone' | 'lost' | 'offline'
interface Listing {
  id: string
  title: string
  isUnpaid: boolean
  orderid?: string
}
/** The listings on the server. Their ids appear only in the list of the member's own listings. */
let listings: Listing[]
let orders: number

beforeEach(() => {
  forgetDrafts()
  listings = []
  orders = 0
  payNow.mockClear()
  // Any question to the user is answered with no, unless a test sets another answer.
  confirmed.mockReset().mockResolvedValue(false)
})

const look = vi.fn()
/** Opens the form, as after a reload. */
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
        // `opened` is declared further down, which works because this runs only after `open` has
        // returned. The repeated attempt uses the default outcome, so it succeeds.
        again: () => opened.publish(),
        own: {
          // One listing per page.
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
    /** Resolves with whether the form was sent. */
    async publish(outcome: Outcome = 'published') {
      let went = false
      await publishing.publish({ ...form }, async (known, { lost, fail }) => {
        went = true
        // A lost request changes nothing in `listings`, so the new content is still missing on the
        // server afterwards.
        if (outcome === 'lost') lost()
        if (outcome === 'refused') fail({ data: { message: '内容重复' } } as Response)
        if (outcome === 'without a phone') fail({ data: { message: '未绑定手机号' } } as Response)
        if (outcome !== 'published') return undefined
        // `known` is the id that the composable has found for the listing. An update returns no
        // order, while a new listing returns its order but not its id, which has to be looked up
        // in the member's list.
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

test('a form refused for a missing phone number is sent again after the user has bound one', async () => {
  const { form, publish } = open()
  form.title = '新'
  await publish('without a phone')
  await flushPromises()
  expect(listings.map(one => one.title)).toEqual(['新'])
})

const paid = () => void (listings[0]!.isUnpaid = false)
/**
 * The listing stays but gets a new order: after order 1, the user has to pay order 2.
 */
const cancelled = () => void (listings[0]!.orderid = String(++orders))
const deleted = () => void listings.pop()
/**
 * Takes the first place in the list. With one listing per page, the user's own one moves to page
 * 2.
 */
const another = () => void listings.unshift({ id: '99', title: '别的', isUnpaid: true, orderid: '99' })

test.each<[string, { meanwhile?: () => void; title?: string; reloads?: boolean }, { titles: string[]; paidFor: string[] }]>([
  ['the same content opens the same order', {}, { titles: ['旧'], paidFor: ['1', '1'] }],
  ['changed content updates the listing', { title: '新' }, { titles: ['新'], paidFor: ['1', '1'] }],
  ['changed content updates the listing after a reload', { title: '新', reloads: true }, { titles: ['新'], paidFor: ['1', '1'] }],
  [
    'changed content updates a listing on a later page of the list',
    { title: '新', meanwhile: another },
    { titles: ['别的', '新'], paidFor: ['1', '1'] }
  ],
  ['a fee that was paid meanwhile is not charged again', { meanwhile: paid }, { titles: ['旧'], paidFor: ['1'] }],
  ['a paid listing is updated, not published again', { meanwhile: paid, title: '新' }, { titles: ['新'], paidFor: ['1'] }],
  ['after the order was cancelled, the new order is paid', { meanwhile: cancelled }, { titles: ['旧'], paidFor: ['1', '2'] }],
  ['a deleted listing is published again', { meanwhile: deleted, title: '新' }, { titles: ['新'], paidFor: ['1', '2'] }]
])('back from the cashier: %s', async (_, { meanwhile, title = '旧', reloads }, { titles, paidFor }) => {
  let page = open()
  page.form.title = '旧'
  await page.publish()
  await page.show()
  page.form.title = title
  // Lets pending work on the changed form finish before it may be closed, since the reopened form
  // must show the new title.
  await flushPromises()
  if (reloads) {
    page.close()
    page = open()
    expect(page.form.title).toBe(title)
  }
  // Happens after any reload and right before the second attempt, so the form hasn't been told of
  // the change.
  meanwhile?.()
  await page.publish()
  expect(listings.map(one => one.title)).toEqual(titles)
  // Calls without an order id are dropped, so the result lists just the orders that the cashier
  // was opened for.
  expect(payNow.mock.calls.flatMap(([, orderid]) => orderid || [])).toEqual(paidFor)
})

test('changes are not sent while the id of the listing is unknown', async () => {
  const { form, publish } = open({ isListed: false })
  await publish()
  form.title = '新'
  expect(await publish()).toBe(false)
})

test('a paid listing that is known only by its order is not published again', async () => {
  const { publish } = open()
  await publish()
  // The first response gave only the order id, and the listing no longer carries it. Nothing links
  // the two any more, so sending the form could create a second listing.
  Object.assign(listings[0]!, { isUnpaid: false, orderid: undefined })
  expect(await publish()).toBe(false)
})

test('a change whose response was lost is sent again', async () => {
  const { form, publish } = open()
  await publish()
  form.title = '新'
  await publish('lost')
  // The content equals that of the lost attempt, but that attempt must not count as published.
  expect(await publish()).toBe(true)
  expect(listings.map(one => one.title)).toEqual(['新'])
})
