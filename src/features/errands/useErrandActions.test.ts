/*
 * Checks that a publisher's step waits for a confirmation before the server is asked.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { useErrandActions } from './useErrandActions'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('确认开始, which appears by itself, needs a confirmation', async () => {
  const { run } = useErrandActions(() => {})
  // Not awaited, because the action stays pending until the dialog is answered. `asks` is off
  // here, so the question comes from the publisher's own rule.
  void run({ id: '7', status: '6', type: '1', identity: '1' }, { text: '确认开始', action: 'step', to: 3 })
  await flushPromises()
  expect(ask).not.toHaveBeenCalled()
  dialogState.modals[0]!.answer(true)
  await flushPromises()
  expect(ask).toHaveBeenCalledOnce()
})
