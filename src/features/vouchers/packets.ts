import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, type Flag, type Id } from '@/app/wire'
import type { GiftPeople } from './gifts'

/** A red packet that members can claim. */
export interface OfferedPacket extends RedPacketItem {
  /** Set if this member can't claim the packet any more. */
  is_over?: Flag
  /** Terms of use, as HTML. */
  description?: string
}

/** Some servers send the flag as the text "0", which is truthy. */
export const isTaken = ({ is_over }: OfferedPacket) => isGiven(is_over)

export interface OwnPacket extends RedPacketItem, GiftPeople {
  /** 0: `use_where` is complete, else the places have to be loaded. */
  usegoods_type?: Id
  link?: string
  /** 6: given away, not claimed yet. */
  status?: Id
  /** "1": the member can give the packet away. */
  transferstatus?: Flag
}

export type GivenPacket = RedPacketItem & GiftPeople

export interface PacketCounts {
  not_used?: Id
  used?: Id
  expired?: Id
  alltr?: Id
  /** Number of pages of the requested list. */
  total?: Id
  expireSoon?: Id
}

export interface UsePlace {
  name: string
  link?: string
}

/** Whether the packet was given away but not claimed yet. */
export const isWaiting = ({ status }: OwnPacket) => Number(status) === 6

/** What a tap on a packet does. "everywhere": opens the mall, "link": shows the single place, "places": loads the list of places. */
export function scopeOf(packet: OwnPacket): 'everywhere' | 'link' | 'places' | undefined {
  const { use_where, usegoods_type, redpack_type, link } = packet
  if (isWaiting(packet)) return undefined
  if (use_where === '全平台可用') return link ? 'everywhere' : undefined
  if (Number(redpack_type) === 5) return link ? 'link' : undefined
  return Number(usegoods_type) ? 'places' : undefined
}

export const mayBeGiven = (packet: OwnPacket) => isOn(packet.transferstatus) && !isWaiting(packet)

declare module '@/app/events' {
  interface AppEvents {
    /** The user has claimed a red packet on its page. */
    packetTaken: void
  }
}
