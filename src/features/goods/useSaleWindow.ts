import { computed, watch, type ShallowRef } from 'vue'
import { useClock } from '@/composables/useClock'
import { usePage } from '@/composables/usePage'
import { isOutdated, isTimed, saleWindow, type GoodsDetail } from './goodsDetail'

/** The state of a sale, updated every second. Calls `refresh` when the sale starts or ends. */
export function useSaleWindow(goods: ShallowRef<GoodsDetail | undefined>, kind: string, refresh: () => Promise<unknown>) {
  const { page, pause } = usePage()
  const now = useClock()
  const sale = computed(() =>
    goods.value && isTimed(kind) ? saleWindow(goods.value.starttime, goods.value.endtime, now.value) : undefined
  )

  watch(
    () => sale.value?.state,
    async (_, before) => {
      if (!before) return
      // The countdown rounds down to full seconds, and the server's clock is only known to within two seconds.
      // A second refresh may be needed, but never a third.
      for (const wait of [1000, 3000]) {
        await pause(wait)
        if (!page.shown || !goods.value || !isOutdated(goods.value, sale.value)) return
        await refresh()
      }
    }
  )
  return { now, sale }
}
