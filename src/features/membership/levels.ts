import type { MemberCardLevel } from '@/app/records'
import { big } from '@/app/money'
import type { Flag, Id, List } from '@/app/wire'
import type { CustomFormRecord } from '@/components/form/customForm'

export interface CardOffer extends CustomFormRecord {
  list?: List<MemberCardLevel>
  /** Discount for new members, in percent. */
  newreate?: Id
  /** 1: a special-care card exists too. It can only be activated by a code. */
  flag074?: Flag
  /** 0: members may activate a card by code. */
  activation_code?: Flag
  payclose?: Flag
  bankflag?: Flag
  banknum?: string
  realname?: string
  mobile?: string
}

/** Stands for the special-care card in the list of levels, as that card has no id. */
export const SPECIAL_CARE = 'special-care'
export const SPECIAL_CARE_NOTES = '本卡为现役军人,退役军人和其他优抚对象专属卡,需在线联系客服实名免费申请,不支持在线开通。'

export const acceptsPoints = (level: MemberCardLevel | undefined) => Number(level?.dkcredit) > 0

interface Choice {
  /** Whether the user tapped a level. Only then does the price include the discount for new members. */
  tapped: boolean
  points: boolean
}

/** The price shown on the button. The server calculates the amount to pay. */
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

/** Maximum length of bank-card numbers. Purchases accept longer numbers than activations. */
const longest = { buy: 25, activate: 19 }

export const isBankNumber = (text: string, action: keyof typeof longest) => text.length >= 13 && text.length <= longest[action]
