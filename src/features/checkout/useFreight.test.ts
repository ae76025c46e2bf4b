import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick, ref, shallowRef } from 'vue'
import { ask } from '@/app/request'
import type { DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'
import { useFreight } from './useFreight'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('the delivery fee is requested once, and again only after a failure', async () => {
  vi.mocked(ask)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errno: 0, message: '', data: { deliverymoney: '3.00' } })
  const preview = shallowRef<OrderPreview>()
  const choice = ref<DeliveryChoice>(4)
  const scope = effectScope()
  const { quote, blocked, retry } = scope.run(() =>
    useFreight(
      () => preview.value,
      () => choice.value
    )
  )!
  const show = async () => {
    preview.value = { usestatus: '4', address: { id: '1', name: '林', tel: '1' } } as OrderPreview
    void retry()
    await nextTick()
    await flushPromises()
  }
  await show()
  expect(ask).toHaveBeenCalledTimes(1)
  expect(blocked.value).toContain('配送费没有查到')
  await show()
  expect(ask).toHaveBeenCalledTimes(2)
  await show()
  expect(ask).toHaveBeenCalledTimes(2)
  expect([blocked.value, quote.value?.deliverymoney]).toEqual(['', '3.00'])
  scope.stop()
})
