import type { Flag, Id, List } from '@/app/wire'
import type { DiyPageRecord, TopAdvert } from '@/features/designed/diyPage'
import type { RedPacketOffer } from './redPacket'

export interface HomeActions {
  /** The area's home page with the keys of its blocks, which load them one by one. */
  '&do=newHomePage': (fields: { aid: Id; lat?: Id; lng?: Id }) => {
    page?: DiyPageRecord
    adv?: List<TopAdvert>
    item?: List<string>
    /** 1: the area has the home page of the stall market instead. */
    newpage1699?: Flag
  }
  '&p=redpack&do=newRedPackInfo': () => RedPacketOffer
  /** `id`: the festival asked for, empty for the current one. */
  '&p=redpack&do=festivalRedPackDesc': (fields: { id: Id }) => RedPacketOffer
  '&p=redpack&do=getRedPack': (fields: {
    /** Several are joined by commas. */ id: string
    red_pack_source: string
    festival_id?: Id
  }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends HomeActions {}
}
