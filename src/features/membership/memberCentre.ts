import { isGiven, isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** The member's own card. Without an `id` there is none. */
export interface HeldCard {
  id?: Id
  cardimg?: string
  avatar?: string
  username?: string
  /** The level. */
  name?: string
  endtime?: string
  banknum?: string
  /** Number of the physical card. */
  cardsn?: string
  qrcode?: string
  /** What was spent with the card, and what it has saved. */
  total_price?: Amount
  price?: Amount
  levelarmy?: Flag
}

export interface Privilege {
  thumb?: string
  name?: string
  color?: string
  link?: string
}

export interface Category {
  id: Id
  name?: string
}

export interface BenefitTab {
  type: string
  sort?: Id
  name?: string
  status?: Flag
}

export interface MemberCentre {
  info?: HeldCard
  list?: List<Privilege>
  switch_set?: {
    /** 1: the benefits are shown. */
    option_switch?: Flag
    hidesearch?: Flag
    levelstatus?: Flag
    statistics?: Flag
    hiderenew?: Flag
    noticestatus?: Flag
    /** Rows of categories above privilege stores and packages. */
    halfcard?: Flag
    package?: Flag
  }
  option_set?: List<BenefitTab>
  cardbgimg?: string
  cardTextColor?: string
  payback?: Flag
  credit?: Amount
  nodescribe?: string
  unshowtab?: Flag
  moreset?: Flag
}

export const cardState = ({ info }: MemberCentre) => (isGiven(info?.id) ? 'have' : 'nhave')

export const showsBenefits = ({ switch_set, unshowtab }: MemberCentre) => isOn(switch_set?.option_switch) && !isOn(unshowtab)

/** A balance of nothing is a balance; an empty text is none. */
export const showsBalance = (centre: MemberCentre) =>
  !!Number(centre.payback) && cardState(centre) === 'have' && (centre.credit ?? '') !== ''
