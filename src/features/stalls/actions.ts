import type { Id, List } from '@/app/wire'
import type { AboutMarket, MarketHome, Stall, VillageHome } from './market'

export interface StallActions {
  '&p=Im&do=newHomePage': (fields: { newpage: 1 }) => MarketHome
  '&p=Im&do=newIndexInfo': () => VillageHome
  '&p=im&do=mmAboutInfo': () => AboutMarket
  /** The districts that have goods. */
  '&p=groupon&do=distidList': () => List<{ distid: Id; name: string }>
  '&p=Store&do=getStoreinfo': (fields: { sid?: Id; newpage: 1 }) => Stall
  /** Keeps a goods, or drops it. */
  '&p=Goods&do=goodsCollection': (fields: { id?: Id; goodstype: 2 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StallActions {}
}
