import { paidOptionsClosed } from '@/app/paidOptions'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** Paid promotions that the platform offers for a post. */
export interface PocketExtension {
  set?: {
    is_openTop?: Flag
    is_openRed?: Flag
    /** 1: promotion in all channels. */
    fullchnnel?: Flag
  }
  /** Prices for pinning a post to the top. */
  list?: List<{ day: Id; price: Amount }>
  /** Red packets, with their amount and number of parts. */
  red_list?: List<{ red_price: Amount; num: Id }>
}

/** How a red packet is split (`redpagestatus`: 0 randomly, 1 evenly), and whether it requires sharing (`geredstatus`). */
export interface PacketKind {
  redpagestatus: 0 | 1
  geredstatus: 0 | 1
}

export const topOffers = (offers?: PocketExtension) => (Number(offers?.set?.is_openTop) && !paidOptionsClosed() ? listOf(offers!.list) : [])

export const packetOffers = (offers?: PocketExtension) =>
  Number(offers?.set?.is_openRed) > 0 && !paidOptionsClosed() ? listOf(offers!.red_list) : []

export const offersPromotion = (offers?: PocketExtension) => isOn(offers?.set?.fullchnnel)
