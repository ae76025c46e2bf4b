import { usePage } from '@/composables/usePage'
import { getPages } from '@/platform/pages'
import type { DeliveryAddress } from './addresses'

/** Hears the address that was picked in the address book (`ADDRESS_PICK`), once this page shows again. */
export function useAddressPick(onPick: (address: DeliveryAddress) => void) {
  const { page, onShow } = usePage()
  onShow(() => {
    const { pickedAddress } = page.data
    delete page.data.pickedAddress
    if (pickedAddress) onPick(pickedAddress as DeliveryAddress)
  })
}

/** Hands an address to the page below the book. */
export function handAddressBack(address: DeliveryAddress) {
  const below = getPages().at(-2)
  if (below) below.data.pickedAddress = address
}
