import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { HouseListing } from './houses'

type HouseList = (fields: ListFields) => { list?: List<HouseListing>; /** Number of pages. */ total?: Id }

export interface HousingActions {
  '&p=house&do=newHouseList': HouseList
  '&p=house&do=oldHouseList': HouseList
  '&p=house&do=rentingList': HouseList
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends HousingActions {}
}
