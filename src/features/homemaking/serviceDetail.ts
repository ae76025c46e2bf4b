import type { Amount, Flag, Id, List } from '@/app/wire'
import type { HomemakingComment } from './homemaking'

/** A variant of a service. One must be chosen. */
interface ServiceChoice {
  id: Id
  name: string
  price_text?: string
}

/** A group of extras. At most one of them can be chosen. */
interface ExtraGroup {
  title: string
  items?: List<{ id: Id; title: string; addprice?: Amount }>
}

/** A service with its provider, as its page shows it. */
export interface ServiceDetail {
  service: {
    title: string
    price_text?: string
    salenum?: Id
    adv?: List<string>
    videourl?: string | null
    detail?: string | null
    /** 1: has variants, 2: has extras, otherwise neither. */
    optionstatus?: Id
    /** 1: offered by a store, otherwise by a person. */
    type?: Id
    /** Id of the person's registration. */
    objid?: Id
    /** The customer's points, followed by how many percent of the price can be paid with points. */
    usercredit?: Amount
    payintegral?: Amount
  }
  storeinfo: {
    /** Id of the store, or of the member who offers the service. */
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
  /** 1: only holders of the member card can call or order. */
  hidecontact?: Flag
  optionarray?: List<ServiceChoice>
  specsarray?: List<ExtraGroup>
  /** The customer's default address. */
  address?: string
  expressid?: Id
}

export const isByStore = ({ type }: ServiceDetail['service']) => String(type) === '1'

/** The chosen extras after a tap. A group has at most one chosen extra, and a second tap deselects it. */
export function toggleExtra(chosen: Id[], group: readonly { id: Id }[], id: Id): Id[] {
  const others = chosen.filter(one => !group.some(item => item.id === one))
  return chosen.includes(id) ? others : [...others, id]
}
