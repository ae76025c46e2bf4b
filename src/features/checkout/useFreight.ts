import { computed, nextTick, ref, shallowRef, watch } from 'vue'
import { navigationTo } from '@/app/links'
import { ask } from '@/app/request'
import { ADDRESS_PICK, type DeliveryAddress } from '@/features/addresses/addresses'
import { showModal } from '@/platform/dialogs'
import { consumeMode, isDelivered, type DeliveryChoice } from './delivery'
import type { FreightQuote, OrderPreview } from './records'

/** What the courier's quote depends on. */
const destination: (keyof DeliveryAddress)[] = ['id', 'name', 'tel', 'county', 'detailed_address', 'houseNumber', 'lat', 'lng']

/**
 * Requests the fee for same-city delivery. A new delivery method or address, or a change of the address, starts a new request.
 * The order can't be placed while `asking`. `fault` says why it can't be placed afterwards.
 */
export function useFreight(preview: () => OrderPreview | undefined, choice: () => DeliveryChoice) {
  const quote = shallowRef<FreightQuote>()
  const fault = ref('')
  const asking = ref(false)
  let latestRequest = 0

  const delivers = computed(() => {
    const order = preview()
    return !!order && isDelivered(order, choice())
  })
  const addressId = computed(() => {
    const address = preview()?.address
    return address ? address.id : undefined
  })

  async function askFreight() {
    const request = ++latestRequest
    const { usestatus, sid, goodsprice, plugin } = preview()!
    asking.value = true
    fault.value = ''
    const answer = await ask(
      '&p=pay&do=getFreight',
      {
        addressid: addressId.value,
        deliverystatus: consumeMode(usestatus, choice()),
        sid,
        goodsmoney: goodsprice,
        plugin
      },
      { fail: ({ data }) => request === latestRequest && (fault.value = data.message), needsData: true }
    )
    if (request !== latestRequest) return
    asking.value = false
    if (answer) quote.value = answer.data
    else fault.value ||= '配送费没有查到，请重新选择配送方式'
  }

  watch([delivers, choice, () => JSON.stringify(preview()?.address, destination)], async ([isWanted]) => {
    latestRequest++
    quote.value = undefined
    asking.value = false
    fault.value = ''
    if (!isWanted) return
    if (addressId.value !== undefined) return askFreight()
    fault.value = '请先填写收货地址后再进行操作'
    const { confirm } = await showModal({ title: '友情提示', content: fault.value, showCancel: false, confirmText: '前往' })
    if (confirm) navigationTo({ url: ADDRESS_PICK })
  })

  /** Requests the fee again after a failure. */
  async function retry() {
    const before = latestRequest
    await nextTick()
    // A new address has already started a request.
    if (latestRequest === before && delivers.value && !quote.value && !asking.value && addressId.value !== undefined) await askFreight()
  }

  return { quote, asking, fault, retry }
}
