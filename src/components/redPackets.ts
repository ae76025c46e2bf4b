import type { RedPacketItem } from '@/app/records'

/** The screen that shows a red packet. It decides which kinds of packets show an amount of money. */
export type PacketScreen = 'wallet' | 'past' | 'square' | 'detail' | 'popup' | 'picker' | 'other'
const kindsWithoutSum: Record<PacketScreen, string> = {
  wallet: '5',
  past: '4',
  square: '45',
  detail: '045',
  popup: '45',
  picker: '5',
  other: ''
}

/** Whether the packet's value is shown with a currency sign. Texts such as "9折" never are. */
export const isSum = ({ cut_money, redpack_type }: RedPacketItem, screen: PacketScreen) =>
  !Number.isNaN(Number(cut_money)) && !(String(redpack_type ?? '') && kindsWithoutSum[screen].includes(String(redpack_type)))

/** The minimum price for using the packet. Some lists send a number, others a text. */
export function conditionText({ full_money }: RedPacketItem): string {
  if (full_money == null || full_money === '') return ''
  if (Number.isNaN(Number(full_money))) return String(full_money)
  return Number(full_money) ? `满${full_money}可用` : '无门槛'
}
