import { isOn, type Flag } from '@/app/wire'

export interface RedPacketItem {
  id: string | number
  title: string
  cut_money: string | number
  full_money?: string
  /** 4 and 5 are no sums of money. */
  redpack_type?: string | number
  usetime_text?: string
  use_where?: string
}

export interface RedPacketOffer {
  switch?: Flag
  list?: RedPacketItem[]
  image?: string
  color?: { bg_color?: string; price_color?: string; button_color?: string; text_color?: string }
  /** The festival of the listed packets, and the one after it: empty for none. */
  current?: string | number
  next?: string | number | null
  intervalmin?: string | number
  get_status?: Flag
}

/** What an offer leads to. Newcomer packets that are gone make way for the festival's. */
export function afterOffer(offer: RedPacketOffer, newcomer: boolean): 'show' | 'festival' | 'hide' {
  const on = isOn(offer.switch)
  if (on && offer.list?.length) return 'show'
  return newcomer && (on || isOn(offer.get_status)) ? 'festival' : 'hide'
}

export const isPaused = (since: number | undefined, minutes: number, now = Date.now()) =>
  since !== undefined && now - since < minutes * 60_000

/** 0 asks for the current festival; an empty value says that there is none left. */
export const festivalsEnded = (next: RedPacketOffer['next']) => next === '' || next == null

export const receiveFields = (list: RedPacketItem[], current: RedPacketOffer['current'], newcomer: boolean) => ({
  id: list.map(({ id }) => id).join(','),
  red_pack_source: current ? '3' : '2',
  ...(!newcomer && { festival_id: current })
})

export const isMoney = ({ redpack_type }: RedPacketItem) => !['4', '5'].includes(String(redpack_type))
