import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, type Flag, type Id } from '@/app/wire'
import type { GiftPeople } from './gifts'

/** A red packet that the platform hands out. */
export interface OfferedPacket extends RedPacketItem {
  /** This member can't take it any more. */
  is_over?: Flag
  /** Notes on its use, as HTML. */
  description?: string
}

/** Some servers send the flag's zero as text. */
export const isTaken = ({ is_over }: OfferedPacket) => isGiven(is_over)

export interface OwnPacket extends RedPacketItem, GiftPeople {
  /** 0: `use_where` says it all; else there is a list of places. */
  usegoods_type?: Id
  link?: string
  /** 6: it waits for whoever takes it as a gift. */
  status?: Id
  /** "1": it may be given away. */
  transferstatus?: Flag
}

export type GivenPacket = RedPacketItem & GiftPeople

export interface PacketCounts {
  not_used?: Id
  used?: Id
  expired?: Id
  alltr?: Id
  /** Pages of the list that was asked for. */
  total?: Id
  expireSoon?: Id
}

export interface UsePlace {
  name: string
  link?: string
}

/** On its way to somebody else. */
export const isWaiting = ({ status }: OwnPacket) => Number(status) === 6

/** What a tap on one of the member's packets does: it leads to where all is sold, or shows its places. */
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
    /** A red packet was taken on its own page. */
    packetTaken: void
  }
}
