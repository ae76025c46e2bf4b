import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { showToast } from '@/platform/dialogs'
import { useBusy } from './useBusy'

test('after the message about one order, the next order can be accepted while the list is refreshed, but not the same one', async () => {
  const sent: string[] = []
  let refreshed = () => {}
  const { busy, run } = useBusy(async (order: string) => {
    sent.push(order)
    await Promise.resolve()
    showToast('接单成功')
    await new Promise<void>(resolve => (refreshed = resolve))
  })
  void run('a')
  void run('b')
  await flushPromises()
  expect([sent, busy.value]).toEqual([['a'], false])
  void run('a')
  void run('b')
  await flushPromises()
  expect(sent).toEqual(['a', 'b'])
  refreshed()
})

test('a form stays busy until its action has ended, also after a message', async () => {
  let calls = 0
  const { busy, run } = useBusy(async (event?: Event) => {
    calls++
    showToast(event ? '已提交' : '')
    await new Promise(() => {})
  })
  void run(new Event('click'))
  void run(new Event('click'))
  await flushPromises()
  expect([calls, busy.value]).toEqual([1, true])
})
