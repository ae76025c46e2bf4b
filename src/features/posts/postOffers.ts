import { paidOptionsClosed } from '@/app/paidOptions'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** What the platform sells for a post. */
export interface PocketExtension {
  set?: {
    is_openTop?: Flag
    is_openRed?: Flag
    /** 1: promotion in all channels. */
    fullchnnel?: Flag
  }
  /** Days on top. */
  list?: List<{ day: Id; price: Amount }>
  /** Red packets: the sum, and into how many parts it goes. */
  red_list?: List<{ red_price: Amount; num: Id }>
}

/** How a red packet is split, at random or evenly, and whether it takes sharing first. */
export interface PacketKind {
  redpagestatus: 0 | 1
  geredstatus: 0 | 1
}

export const topOffers = (offers?: PocketExtension) => (Number(offers?.set?.is_openTop) && !paidOptionsClosed() ? listOf(offers!.list) : [])

export const packetOffers = (offers?: PocketExtension) =>
  Number(offers?.set?.is_openRed) > 0 && !paidOptionsClosed() ? listOf(offers!.red_list) : []

export const offersChannels = (offers?: PocketExtension) => isOn(offers?.set?.fullchnnel)
