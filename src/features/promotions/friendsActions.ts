/*
 * Types the requests and answers of the promotions that members play with friends. Each key is the
 * query part that selects a server action, and its function type pairs the fields to send with the
 * data that comes back. Nothing here runs: the types only take effect by being merged into the
 * app's shared list of actions.
 */
import type { Amount, Id, List } from '@/app/wire'
import type { BargainDetail } from './bargain'
import type { HelpPageRecord, HelpPrize, HelpPrizeOrder } from './friendsHelp'
import type { SplitPageRecord } from './splitPacket'
import type { TeamBuy } from './teamBuy'

/**
 * Sent along when a member starts, joins or helps. Both coordinates are optional, so the request
 * can also be made without a location.
 */
interface Position {
  lat?: Id
  lng?: Id
}

/** Actions of bargains, team buys, friends' help and split packets. */
export interface FriendsActions {
  '&p=bargain&do=detail': (fields: { id?: Id; order_id?: Id }) => BargainDetail
  '&p=bargain&do=cut': (fields: Position & { id?: Id }) => { price: Amount }
  '&p=nkfightgroup&do=groupDetail': (fields: { order_id?: Id; group_id?: Id }) => TeamBuy
  '&p=nkfightgroup&do=helpJoin': (fields: { group_id: Id }) => unknown
  '&p=call&do=callInfo': (fields: { id?: Id; recordid?: Id }) => HelpPageRecord
  '&p=call&do=launchCall': (fields: Position & { id: Id }) => { recordid: Id }
  '&p=call&do=helpCall': (fields: Position & { id: Id; recordid?: Id }) => unknown
  /** `type` 1: the reward for helpers, 2: the reward of the tier with `num` helpers. */
  '&p=call&do=receivePrize': (fields: {
    id: Id
    recordid?: Id
    type: 1 | 2
    num: Id
    specid: 0
    /**
     * The type allows only 0 here and for `specid`. `prizeLink` puts the same two zeros into the
     * link to the order form.
     */
    buystatus: 0
  }) => HelpPrizeOrder | readonly [] | null
  '&p=call&do=prizeList': (fields: { page: number }) => { list?: List<HelpPrize>; total?: Id }
  '&p=partition&do=partitionPage': (fields: { id?: Id; recordid?: Id }) => SplitPageRecord
  '&p=partition&do=lunchPartition': (fields: Position & { id?: Id }) => { recordid: Id }
  '&p=partition&do=joinPartition': (fields: Position & { recordid?: Id }) => unknown
  '&p=partition&do=getPrize': (fields: { recordid?: Id; codeword?: string }) => unknown
}

/**
 * Declaration merging adds the actions to the shared interface. It extends the existing module
 * only because the imports above make this file a module itself.
 */
declare module '@/app/actions' {
  interface ServerActions extends FriendsActions {}
}
