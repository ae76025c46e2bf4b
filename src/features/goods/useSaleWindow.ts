import { computed, watch, type ShallowRef } from 'vue'
import { useClock } from '@/composables/useClock'
import { usePage } from '@/composables/usePage'
import { isOutdated, isTimed, saleWindow, type GoodsDetail } from './goodsDetail'

/** Where the sale of a goods stands, second by second. Once it begins or ends, `refresh` asks what can be done now. */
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
      // The countdown drops the last part of a second, and the server's clock is known to two seconds only:
      // it may need a second question, but never a third.
      for (const wait of [1000, 3000]) {
        await pause(wait)
        if (!page.shown || !goods.value || !isOutdated(goods.value, sale.value)) return
        await refresh()
      }
    }
  )
  return { now, sale }
}
