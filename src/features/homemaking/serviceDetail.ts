import type { Amount, Flag, Id, List } from '@/app/wire'
import type { HomemakingComment } from './homemaking'

/** One of them has to be chosen. */
interface ServiceChoice {
  id: Id
  name: string
  price_text?: string
}

/** Of each group, one item may be added. */
interface ExtraGroup {
  title: string
  items?: List<{ id: Id; title: string; addprice?: Amount }>
}

/** A service with who does it, as its page shows it. */
export interface ServiceDetail {
  service: {
    title: string
    price_text?: string
    salenum?: Id
    adv?: List<string>
    videourl?: string | null
    detail?: string | null
    /** 1: one choice, 2: extras, else neither. */
    optionstatus?: Id
    /** 1: a store does it, else a person. */
    type?: Id
    /** Entry of the person. */
    objid?: Id
    /** Points of the customer, and how much of the price they may pay in percent. */
    usercredit?: Amount
    payintegral?: Amount
  }
  storeinfo: {
    /** A store, or the member behind a person's entry. */
    sid: Id
    name?: string
    logo?: string
    address?: string
    lat?: Id
    lng?: Id
    mobile?: string
    catearray?: List<string>
    attestation?: { bondflag?: Flag; attestation?: Flag } | readonly []
  }
  comment?: List<HomemakingComment>
  /** Number of pages of reviews. */
  commenttotal?: Id
  hidereply?: Flag
  /** 1: only members of the card may call and order. */
  hidecontact?: Flag
  optionarray?: List<ServiceChoice>
  specsarray?: List<ExtraGroup>
  /** The customer's default address. */
  address?: string
  expressid?: Id
}

export const isByStore = ({ type }: ServiceDetail['service']) => String(type) === '1'

/** Adds an extra in place of the other of its group, or takes it off. */
export function toggleExtra(chosen: Id[], group: readonly { id: Id }[], id: Id): Id[] {
  const others = chosen.filter(one => !group.some(item => item.id === one))
  return chosen.includes(id) ? others : [...others, id]
}
