/*
 * Runs `useFreight` against a mocked `ask` and counts the requests. Each `show` call replaces the
 * preview and calls `retry` in the same tick, so the watcher and `retry` compete, and the counts
 * prove that only one of them asks.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick, ref, shallowRef } from 'vue'
import { ask } from '@/app/request'
import type { DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'
import { useFreight } from './useFreight'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('the delivery fee is requested once, and again after a failure or a change of the address', async () => {
  vi.mocked(ask)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errno: 0, message: '', data: { deliverymoney: '3.00' } })
  const preview = shallowRef<OrderPreview>()
  const choice = ref<DeliveryChoice>(4)
  // The watcher and computed values need an owner outside a component; `scope.stop()` ends them.
  const scope = effectScope()
  const { quote, asking, fault, retry } = scope.run(() =>
    useFreight(
      () => preview.value,
      () => choice.value
    )
  )!
  // Builds a new object each time. With an equal address the watcher stays quiet, because it
  // compares the address as JSON, and only `retry` can ask.
  const show = async (address = '滨江路1号') => {
    preview.value = { usestatus: '4', address: { id: '1', name: '林', tel: '1', detailed_address: address } } as OrderPreview
    void retry()
    await nextTick()
    await flushPromises()
  }
  await show()
  expect(ask).toHaveBeenCalledTimes(1)
  expect([fault.value, asking.value]).toEqual([expect.stringContaining('配送费没有查到'), false])
  await show()
  expect(ask).toHaveBeenCalledTimes(2)
  // A quote is present now, so `retry` does nothing.
  await show()
  expect(ask).toHaveBeenCalledTimes(2)
  expect([fault.value, quote.value?.deliverymoney]).toEqual(['', '3.00'])
  await show('山顶路8号')
  expect(ask).toHaveBeenCalledTimes(3)
  scope.stop()
})
