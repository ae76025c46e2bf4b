import type { RedPacketItem } from '@/app/records'
import { isGiven, isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

export interface RedPacketOffer {
  switch?: Flag
  list?: List<RedPacketItem>
  image?: string
  color?: { bg_color?: string; price_color?: string; button_color?: string; text_color?: string }
  /** The festival of these red packets. `next` is the following one, or empty. */
  current?: Id
  next?: Id | null
  intervalmin?: Id
  get_status?: Flag
}

/** What happens after the response. If a new user's red packets are gone, festivals follow. */
export function nextStep(offer: RedPacketOffer, newcomer: boolean): 'show' | 'festival' | 'hide' {
  const on = isOn(offer.switch)
  if (on && listOf(offer.list).length) return 'show'
  return newcomer && (on || isOn(offer.get_status)) ? 'festival' : 'hide'
}

/** Also ends the pause if the phone's clock was set back. */
export const isPaused = (since: number | undefined, minutes: number, now = Date.now()) =>
  since !== undefined && now >= since && now - since < minutes * 60_000

/** 0 requests the current festival. Empty means that no festival is left. */
export const festivalsEnded = (next: RedPacketOffer['next']) => next === '' || next == null

export const receiveFields = (list: RedPacketOffer['list'], current: RedPacketOffer['current'], newcomer: boolean) => ({
  id: listOf(list)
    .map(({ id }) => id)
    .join(','),
  red_pack_source: isGiven(current) ? '3' : '2',
  ...(!newcomer && { festival_id: current })
})
