import type { Flag, Id, List } from '@/app/wire'
import type { DiyPageRecord, TopAdvert } from '@/features/designed/diyPage'
import type { RedPacketOffer } from './redPacket'

export interface HomeActions {
  /** The area's home page with the keys of its blocks. `getItemParams` loads each block. */
  '&do=newHomePage': (fields: { aid: Id; lat?: Id; lng?: Id }) => {
    page?: DiyPageRecord
    adv?: List<TopAdvert>
    item?: List<string>
    /** 1: the area uses the home page of the stall market. */
    newpage1699?: Flag
  }
  '&p=redpack&do=newRedPackInfo': () => RedPacketOffer
  /** `id`: the festival, or empty for the current one. */
  '&p=redpack&do=festivalRedPackDesc': (fields: { id: Id }) => RedPacketOffer
  '&p=redpack&do=getRedPack': (fields: {
    /** One or more ids, joined by commas. */
    id: string
    red_pack_source: string
    festival_id?: Id
  }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends HomeActions {}
}
