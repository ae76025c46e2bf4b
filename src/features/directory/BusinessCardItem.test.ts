/*
 * Mounts one list item with a mocked request and taps its delete button twice while the outcome of
 * the removal stays unknown.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { ask, type AskOptions } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import BusinessCardItem from './BusinessCardItem.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('a card is not saved again if the response to its removal got lost, and the list could not be loaded either', async () => {
  // Answers through `lost`, as if the response never arrived: the server may or may not have
  // removed the card.
  vi.mocked(ask).mockImplementation((async (_: string, __: object, { lost }: AskOptions) => lost!()) as never)
  const kept = { failed: ref(false), reload: vi.fn(async () => void (kept.failed.value = true)) }
  const view = mount(BusinessCardItem, { props: { item: { id: '7' }, kept } })
  async function drop() {
    await view.get('.delete').trigger('click')
    for (const modal of [...dialogState.modals]) modal.answer(true)
    await flushPromises()
    for (const modal of [...dialogState.modals]) modal.answer(true)
  }
  await drop()
  await drop()
  // The second tap may only reload the list, since a repeated request could add the card again.
  expect(ask).toHaveBeenCalledOnce()
  expect(kept.reload).toHaveBeenCalledTimes(2)
})
