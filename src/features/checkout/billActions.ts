import type { RedPacketItem } from '@/app/records'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { BillPayInfo } from './billTotal'

/** A benefit of a member's card, or a package of benefits. */
export interface BenefitPack {
  id: Id
  name: string
  limit?: string
  /** Remaining uses. */
  surplus: Id
}

/** What a member's card offers at the clerk's store. */
interface BenefitInfo extends BillPayInfo {
  card_id?: Id
  pack?: List<BenefitPack>
  /** 1: the benefit is valid at several stores, and the clerk must choose one. */
  is_shop?: Flag
  shop_list?: List<{ id: Id; logo?: string; storename: string; address?: string }>
}

/** The id of an order that must be paid, or the payment if nothing was left to pay. */
type BillOrder = Id | { status: Id; tid: string; plugin: string }

/** The driver who receives the fare. */
interface Driver {
  drivername?: string
  avatar?: string
  plate1?: string
  plate2?: string
  plate_number?: string
  company?: string
}

export interface BillActions {
  '&p=halfcard&do=getPayOnlineInfo': (fields: { sid?: Id }) => BillPayInfo & {
    /** Benefits of the payer's card at this store. */
    pack?: List<BenefitPack>
    /** 1: the number of discounted bills per day is limited. `surnum` are left today. */
    surflag?: Flag
    surnum?: Id
    /** 1: this bill may get no member discount. The payer is told at once. */
    overflag?: Flag
  }
  '&p=halfcard&do=getRedpackList': (fields: { sid?: Id; money: string }) => {
    useList?: List<RedPacketItem>
    noUseList?: List<RedPacketItem>
  }
  '&p=halfcard&do=usePayOnline': (fields: {
    sid?: Id
    money: string
    no_money: string
    redpackid?: Id
    integralstatus?: number
    storeredstatus?: number
  }) => BillOrder

  /** `type` 1: privileges of the card. 2: discount on a bill. 3: a package. */
  '&p=halfcard&do=useInfo': (fields: { type?: Id; sid?: Id; pack_id?: Id; mid?: Id }) => BenefitInfo
  '&p=halfcard&do=usePrivileged': (fields: { mid?: Id; packids: Id[]; money: string; no_money: string; card_id?: Id }) => unknown

  '&p=taxipay&do=pay_bill': (fields: { masid: Id }) => { master?: Driver | []; urls?: List<{ thumb: string; link?: string }> }
  '&p=taxipay&do=pay_order': (fields: { masid: Id; money: Amount }) => Id
}

declare module '@/app/actions' {
  interface ServerActions extends BillActions {}
}
