/*
 * Checks that the cards for tables are edited independently of each other. One card has a changed
 * fee and two are new; saving, refusing, cancelling and deleting must each touch a single card and
 * leave what was typed in the others.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import TablesPage from './TablesPage.vue'

const server = vi.hoisted(() => ({ tables: [{ id: '1', name: 'A1', peoplenum: '4', mealfee: '2.00' }], refuses: false }))
vi.mock('@/app/request', () => ({
  ask: async (action: string, fields: { tableid: string; name: string; peoplenum: string; mealfee: string }) => {
    if (action.endsWith('tableEdit')) {
      // A refusal gives undefined and leaves the stored tables as they were.
      if (server.refuses) return undefined
      // An accepted save is appended with the next id, so B1 becomes table 2.
      server.tables.push({ ...fields, id: String(server.tables.length + 1) })
    }
    return { errno: 0, message: '', data: { clerkstatus: '1', list: server.tables } }
  }
}))

test('each table is saved alone, and closed cards show only stored values', async () => {
  const page = mount(TablesPage, {
    global: { provide: { [pageKey as symbol]: { shown: true, events: mitt(), query: { sid: '1' } } }, stubs: { CodePopup: true } }
  })
  await flushPromises()
  // Buttons of the given card come first, then those of the whole page, which is how 添加桌位 is found
  // without a card.
  const press = async (text: string, card = 0) => {
    const scope = page.findAll('article')[card]?.findAll('button') ?? []
    await [...scope, ...page.findAll('.van-button')].find(button => button.text() === text)!.trigger('click')
    await flushPromises()
  }
  // Fills the inputs by position: name, number of people, fee.
  const type = (card: number, texts: string[]) =>
    Promise.all(texts.map((text, at) => page.findAll('article')[card]!.findAll('input')[at]!.setValue(text)))
  const shown = () =>
    page.findAll('article').map(card =>
      card
        .findAll('input')
        .map(({ element }) => element.value)
        .join(' ')
    )

  await press('编辑')
  await type(0, ['A1', '4', '20'])
  await press('添加桌位')
  await press('添加桌位')
  await type(1, ['B1', '2', ''])
  await type(2, ['B2', '6', ''])
  await press('保存', 1)
  // Only B1 was saved. The unsaved fee 20 and the unsaved card B2 survive the reloaded list.
  expect(shown()).toEqual(['A1 4 20', 'B1 2 ', 'B2 6 '])

  server.refuses = true
  await press('保存', 0)
  // 取消 is still there, so the refused card has stayed open.
  expect(page.findAll('article')[0]!.text()).toContain('取消')
  await press('取消', 0)
  // Cancelling brings back the stored fee 2.00 in place of 20.
  expect(shown()).toEqual(['A1 4 2.00', 'B1 2 ', 'B2 6 '])
  // The server still refuses, yet B2 goes, because it was never stored.
  await press('删除', 2)
  expect(shown()).toEqual(['A1 4 2.00', 'B1 2 '])
})
