/*
 * Opens the deposit page for store 33, lets the deposit become paid behind its back, and then
 * presses the button.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import AgreementLine from '@/components/AgreementLine.vue'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import DepositPage from './DepositPage.vue'

/**
 * `vi.mock` is moved above the imports, so the object it uses has to be hoisted too. The test
 * changes this object later to alter the answers.
 */
const server = vi.hoisted(() => ({ is_money: '0' }))
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: server })) }))

test('a deposit that was paid on another page is not ordered again, and belongs to the store in the link', async () => {
  // The stored store differs from the one in the link, so a request with sid 2 would expose the
  // wrong choice.
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(DepositPage, {
    global: { provide: { [pageKey as symbol]: { shown: true, events, query: { rzType: '2', storeid: '33' } } } }
  })
  events.emit('show')
  await flushPromises()
  page.getComponent(AgreementLine).vm.$emit('update:modelValue', true)
  await flushPromises()
  server.is_money = '1'
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  const sent = vi.mocked(ask).mock.calls as unknown as [action: string, fields: { sid: string }][]
  // The set ignores order and repeats. A `bondOrder` entry would make it differ.
  expect(new Set(sent.map(([action, { sid }]) => `${action.split('do=')[1]} ${sid}`))).toEqual(
    new Set(['attMoney 33', 'getInfo 33', 'infoSet 33'])
  )
  expect(page.text()).toContain('诚信保证金已缴费')
})
