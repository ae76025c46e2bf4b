/*
 * Sets the clock back an hour between mounting and clicking, then checks that the capturing,
 * target and bubbling listeners all run, in that order.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { keepListenersAfterClockChange } from './listeners'

test('all listeners receive events after the phone’s clock was set back', async () => {
  keepListenersAfterClockChange()
  const heard = vi.fn()
  const row = mount({
    template: `<div @click.capture="heard('row')" @click="heard('outside')"><button @click="heard('button')" /></div>`,
    setup: () => ({ heard })
  })
  // The mount comes first because Vue stamps listeners when it attaches them.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() - 3_600_000)
  await row.find('button').trigger('click')
  expect(heard.mock.calls.flat()).toEqual(['row', 'button', 'outside'])
})
