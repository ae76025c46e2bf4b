/*
 * Checks that the phone number typed into a popup survives closing it, but not a change of member.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { logOut, openSession } from '@/app/session'
import { state } from '@/app/store'
import ShellPopups from './ShellPopups.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('the phone number typed by one member doesn’t show to the next', async () => {
  openSession('first', { mid: '7' })
  // The stub renders its slot at all times, so the field can still be read after the popup has
  // closed.
  const view = mount(ShellPopups, { global: { stubs: { PopManager: { template: '<div><slot /></div>' } } } })
  const field = () => view.get<HTMLInputElement>('[name=phone]')
  state.asksForPhone = true
  await flushPromises()
  // Waits for components that are imported on demand, as the field may not exist before.
  await vi.dynamicImportSettled()
  await field().setValue('13800000000')
  state.asksForPhone = false
  await flushPromises()
  // Shows that closing alone keeps the number, so the empty field below is due to the new session.
  expect(field().element.value).toBe('13800000000')
  logOut()
  openSession('second', { mid: '8' })
  await flushPromises()
  expect(field().element.value).toBe('')
})
