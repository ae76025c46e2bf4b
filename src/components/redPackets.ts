import type { RedPacketItem } from '@/app/records'

/** Where a packet is shown: each screen has its own kinds that are no sums of money. */
export type PacketScreen = 'wallet' | 'past' | 'square' | 'detail' | 'popup' | 'picker' | 'other'
const noSums: Record<PacketScreen, string> = { wallet: '5', past: '4', square: '45', detail: '045', popup: '45', picker: '5', other: '' }

/** Whether the sign of money stands before what a packet saves. It never does before words, such as "9折". */
export const isSum = ({ cut_money, redpack_type }: RedPacketItem, screen: PacketScreen) =>
  !Number.isNaN(Number(cut_money)) && !(String(redpack_type ?? '') && noSums[screen].includes(String(redpack_type)))

/** From which price on it counts. Some lists send the number, others the words. */
export function conditionText({ full_money }: RedPacketItem): string {
  if (full_money == null || full_money === '') return ''
  if (Number.isNaN(Number(full_money))) return String(full_money)
  return Number(full_money) ? `满${full_money}可用` : '无门槛'
}
