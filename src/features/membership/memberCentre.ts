import { isGiven, isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** The member's own card. Without an `id`, the member has no card. */
interface HeldCard {
  id?: Id
  cardimg?: string
  avatar?: string
  username?: string
  /** Name of the card level. */
  name?: string
  endtime?: string
  banknum?: string
  /** Number of the physical card. */
  cardsn?: string
  qrcode?: string
  /** Total spent with the card, and total saved. */
  total_price?: Amount
  price?: Amount
  levelarmy?: Flag
}

interface Privilege {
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
    /** 1: shows categories above the privilege stores (`halfcard`) and the packages (`package`). */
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

/** A balance of 0 is shown. An empty text means no balance. */
export const showsBalance = (centre: MemberCentre) =>
  !!Number(centre.payback) && cardState(centre) === 'have' && (centre.credit ?? '') !== ''
