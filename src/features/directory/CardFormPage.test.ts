/*
 * Submits the card form against a small fake server and compares the orders that reach payment.
 * The fake `ask` reads the shared `server` object, which tests change between saves, and the
 * mocked `payNow` records each order id for `opened` to read back. Each test starts from a stored
 * draft that passes the form's checks.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetDrafts, storeDraft } from '@/app/drafts'
import type { AskOptions } from '@/app/request'
import AgreementLine from '@/components/AgreementLine.vue'
import { payNow } from '@/links/cashier'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { cardForm } from './cardForm'
import CardFormPage from './CardFormPage.vue'

/**
 * Hoisted because `vi.mock` factories are moved above the imports, before ordinary constants have
 * a value.
 */
const server = vi.hoisted(() => ({ orders: 100, isDue: true, cards: [] as object[] }))
vi.mock('@/app/request', () => ({
  async ask(action: string, _: object, { fail }: AskOptions = {}) {
    switch (action.split('do=')[1]) {
      case 'createCityCardPage':
        return { data: { cates: [] } }
      case 'createCityCardApi':
        return { data: { paystatus: '1', orderid: String(++server.orders) } }
      case 'getOrderInfo':
        // Once `isDue` is false, the lookup reports through `fail` and resolves to undefined.
        return server.isDue ? { data: {} } : void fail!({} as never)
      case 'myCard':
        return { data: { list: server.cards } }
      default:
        return { data: {} }
    }
  }
}))
vi.mock('@/links/cashier', async original => ({ ...(await original<object>()), payNow: vi.fn(() => true) }))

const page = () => ({ events: mitt(), query: {}, url: 'form' })
async function open() {
  const view = mount(CardFormPage, {
    global: { provide: { [pageKey as symbol]: page() }, stubs: { CardFields: true, FarBottom: true, PlanField: true } }
  })
  await flushPromises()
  // A new card can't be saved before the terms are accepted, and the draft doesn't hold that
  // consent.
  view.findComponent(AgreementLine).vm.$emit('update:modelValue', true)
  return {
    close: () => view.unmount(),
    async save() {
      await view.get('form').trigger('submit')
      await flushPromises()
    }
  }
}
const opened = () => vi.mocked(payNow).mock.calls.map(([, orderid]) => orderid)

beforeEach(() => {
  forgetDrafts()
  vi.mocked(payNow).mockClear()
  // Counting restarts at 100, so the first order of each test is 101.
  Object.assign(server, { orders: 100, isDue: true, cards: [] })
  // `lat` stays empty here, so the check for a region doesn't apply.
  const form = { ...cardForm(), name: '林小满', mobile: '13800000000', wechat: 'xm', address: '文三路', meal_id: '2' }
  storeDraft('business-card-new', JSON.stringify({ form }))
})

test('a card that was not paid for at once leads to the same order after the form was closed', async () => {
  const form = await open()
  await form.save()
  form.close()
  // Creating another order would return 102, so a second 101 shows that the reopened form reused
  // the first.
  await (await open()).save()
  expect(opened()).toEqual(['101', '101'])
})

test.each<[string, object[], string[]]>([
  ['a new order if the former one has lapsed', [], ['101', '102']],
  ['a question if the former one may have been paid', [{ id: '7' }], ['101']]
])('once the order of a card has ended, saving leads to %s', async (_, cards, orders) => {
  const { save } = await open()
  await save()
  Object.assign(server, { isDue: false, cards })
  await save()
  // Only the case with a card in `myCard` needs an answer. Declining must leave 101 as the sole
  // payment.
  dialogState.modals[0]?.answer(false)
  await flushPromises()
  expect(opened()).toEqual(orders)
})
