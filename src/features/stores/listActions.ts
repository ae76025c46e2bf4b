import type { ListFields } from '@/app/actions'
import type { Flag, Id, List } from '@/app/wire'
import type { RankedStore, RankingActivity } from './ranking'
import type { StoreCard } from './storeCard'

/** The filter of a store list. Empty and missing fields don't filter. */
interface StoreFilter extends ListFields {
  order?: Id
  cate_one?: Id
  cate_two?: Id
  /** Id of a city or district. */
  region_id?: Id
  search?: string
  /** 1: for the page of stores by category. */
  newpage?: Flag
}

interface StoreCategory {
  name: string
  cate_one: Id
  thumb?: string
  list?: List<{ name: string; cate_two: Id }>
}

/** A store where the member has red-packet money. */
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
  /** `total`: number of pages. */
  '&p=store&do=homeList': (fields: StoreFilter) => { list?: List<StoreCard>; total?: Id }
  '&p=store&do=getStoreClass': () => List<StoreCategory>
  /** Also claims all waiting red packets. `success`: number of claimed packets. */
  '&p=halfcard&do=getStoreRedList': (fields: { search: string }) => { list?: List<StoreMoney>; success?: Id }
  /** Claims a store's red packet. `datas`: the answers to the form as JSON, `formid`: id of the member's earlier answers. */
  '&p=Im&do=getStoreRedPack': (fields: { id: Id; diyformid: Id; formid: Id; sid: Id; lat?: Id; lng?: Id; datas?: string }) => unknown
  '&p=ranklist&do=rankPage': (fields: { rankid: Id }) => RankingActivity
  /** `allpage`: number of pages. */
  '&p=ranklist&do=rankStoreList': (fields: { rankid: Id; storename: string; page: number }) => { list?: List<RankedStore>; allpage?: Id }
  '&p=ranklist&do=likeStore': (fields: Vote) => unknown
  '&p=ranklist&do=cancelLike': (fields: Vote) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StoreListActions {}
}
