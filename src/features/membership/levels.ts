import type { MemberCardLevel } from '@/app/records'
import { big } from '@/app/money'
import type { Flag, Id, List } from '@/app/wire'
import type { CustomFormRecord } from '@/components/form/customForm'

export interface CardOffer extends CustomFormRecord {
  list?: List<MemberCardLevel>
  /** Percent off for newcomers. */
  newreate?: Id
  /** 1: there is a special-care card as well, which is activated by code alone. */
  flag074?: Flag
  /** 0: members may activate a card by code. */
  activation_code?: Flag
  payclose?: Flag
  bankflag?: Flag
  banknum?: string
  realname?: string
  mobile?: string
}

/** The place of the special-care card in the row of levels, in place of an id. */
export const SPECIAL_CARE = 'special-care'
export const SPECIAL_CARE_NOTES = '本卡为现役军人,退役军人和其他优抚对象专属卡,需在线联系客服实名免费申请,不支持在线开通。'

export const acceptsPoints = (level: MemberCardLevel | undefined) => Number(level?.dkcredit) > 0

interface Choice {
  /** A tap on a level counts the newcomers' discount in; the level that is chosen at first stands at its list price. */
  tapped: boolean
  points: boolean
}

/** What the button says a level costs. The server works out what is to be paid. */
export function shownPrice({ newreate }: CardOffer, level: MemberCardLevel | undefined, { tapped, points }: Choice) {
  const list = big(level?.price)
  const price = tapped
    ? list
        .times(big(100).minus(big(newreate)))
        .div(100)
        .round(2)
    : list
  return points && acceptsPoints(level) ? price.minus(big(level?.dkmoney)) : price
}

/** How long bank-card numbers may be: there are longer ones among those that a purchase takes. */
const longest = { buy: 25, activate: 19 }

export const isBankNumber = (text: string, deed: keyof typeof longest) => text.length >= 13 && text.length <= longest[deed]
