import { usePage } from '@/composables/usePage'
import { getPages } from '@/platform/pages'
import type { DeliveryAddress } from './addresses'

/**
 * Calls `onPick` with the address that was picked in the address book (`ADDRESS_PICK`), when this page is shown again.
 * If the page has several forms with an address, `isAsking` returns whether this one is open.
 */
export function useAddressPick(onPick: (address: DeliveryAddress) => void, isAsking = () => true) {
  const { page, onShow } = usePage()
  onShow(() => {
    if (!isAsking()) return
    const { pickedAddress } = page.data
    delete page.data.pickedAddress
    if (pickedAddress) onPick(pickedAddress as DeliveryAddress)
  })
}

/** Passes an address to the page that opened this one. */
export function returnPickedAddress(address: DeliveryAddress) {
  const below = getPages().at(-2)
  if (below) below.data.pickedAddress = address
}
