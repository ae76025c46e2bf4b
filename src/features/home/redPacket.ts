import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

export interface RedPacketOffer {
  switch?: Flag
  list?: List<RedPacketItem>
  image?: string
  color?: { bg_color?: string; price_color?: string; button_color?: string; text_color?: string }
  /** The festival of the listed packets, and the one after it: empty for none. */
  current?: Id
  next?: Id | null
  intervalmin?: Id
  get_status?: Flag
}

/** What an offer leads to. Newcomer packets that are gone make way for the festival's. */
export function afterOffer(offer: RedPacketOffer, newcomer: boolean): 'show' | 'festival' | 'hide' {
  const on = isOn(offer.switch)
  if (on && listOf(offer.list).length) return 'show'
  return newcomer && (on || isOn(offer.get_status)) ? 'festival' : 'hide'
}

/** A clock that was set back meanwhile ends the pause. */
export const isPaused = (since: number | undefined, minutes: number, now = Date.now()) =>
  since !== undefined && now >= since && now - since < minutes * 60_000

/** 0 asks for the current festival; an empty value says that there is none left. */
export const festivalsEnded = (next: RedPacketOffer['next']) => next === '' || next == null

export const receiveFields = (list: RedPacketOffer['list'], current: RedPacketOffer['current'], newcomer: boolean) => ({
  id: listOf(list)
    .map(({ id }) => id)
    .join(','),
  red_pack_source: isGiven(current) ? '3' : '2',
  ...(!newcomer && { festival_id: current })
})
