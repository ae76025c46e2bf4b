import type { Id, List } from '@/app/wire'
import type { AboutMarket, MarketHome, Stall, VillageHome } from './market'

export interface StallActions {
  '&p=Im&do=newHomePage': (fields: { newpage: 1 }) => MarketHome
  '&p=Im&do=newIndexInfo': () => VillageHome
  '&p=im&do=mmAboutInfo': () => AboutMarket
  /** Returns the districts with goods on sale. */
  '&p=groupon&do=distidList': () => List<{ distid: Id; name: string }>
  '&p=Store&do=getStoreinfo': (fields: { sid?: Id; newpage: 1 }) => Stall
  /** Saves goods, or removes saved goods. */
  '&p=Goods&do=goodsCollection': (fields: { id?: Id; goodstype: 2 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StallActions {}
}
