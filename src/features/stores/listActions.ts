import type { ListFields } from '@/app/actions'
import type { Flag, Id, List } from '@/app/wire'
import type { RankedStore, RankingActivity } from './ranking'
import type { StoreCard } from './storeCard'

/** Which stores a list asks for; what is empty or missing narrows nothing. */
export interface StoreFilter extends ListFields {
  order?: Id
  cate_one?: Id
  cate_two?: Id
  /** An area: the city, or a district of it. */
  region_id?: Id
  search?: string
  /** 1: the categories ask. */
  newpage?: Flag
}

export interface StoreCategory {
  name: string
  cate_one: Id
  thumb?: string
  list?: List<{ name: string; cate_two: Id }>
}

/** A store at which the member has red-packet money. */
export interface StoreMoney {
  id: Id
  logo?: string
  storename: string
  balance: Id
}

interface Vote {
  rankid: Id
  sid: Id
}

export interface StoreListActions {
  /** `total` is the number of pages. */
  '&p=store&do=homeList': (fields: StoreFilter) => { list?: List<StoreCard>; total?: Id }
  '&p=store&do=getStoreClass': () => List<StoreCategory>
  /** It also claims the red packets that wait for the member; `success` tells how many. */
  '&p=halfcard&do=getStoreRedList': (fields: { search: string }) => { list?: List<StoreMoney>; success?: Id }
  /** Claims the red packet that a store gives out. `datas`: the answers of its form as JSON; `formid`: an earlier entry. */
  '&p=Im&do=getStoreRedPack': (fields: { id: Id; diyformid: Id; formid: Id; sid: Id; lat?: Id; lng?: Id; datas?: string }) => unknown
  '&p=ranklist&do=rankPage': (fields: { rankid: Id }) => RankingActivity
  /** `allpage` is the number of pages. */
  '&p=ranklist&do=rankStoreList': (fields: { rankid: Id; storename: string; page: number }) => { list?: List<RankedStore>; allpage?: Id }
  '&p=ranklist&do=likeStore': (fields: Vote) => unknown
  '&p=ranklist&do=cancelLike': (fields: Vote) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StoreListActions {}
}
