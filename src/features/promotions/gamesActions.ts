import type { Id, List } from '@/app/wire'
import type { LotteryClaim, LotteryCode, LotteryItem, LotteryRecord, PastRound } from './lottery'
import type { QuestionSet, QuizRecord } from './quiz'
import type { SignInEntry, SignInRank, SignInRecord } from './signIn'

interface Paged<T> {
  list: List<T>
  total: Id
}

/** Actions of the shopping lottery, the daily sign-in and the quiz. */
export interface GamesActions {
  '&p=luckydraw&do=drawPageInfo': (fields: { id: Id; recordid?: Id; lat?: Id; lng?: Id }) => LotteryRecord
  /** Rewards the member who shared the link (`sharemid`). */
  '&p=luckydraw&do=getShareCode': (fields: { sharemid: Id; recordid: Id }) => unknown
  '&p=luckydraw&do=getVideoCode': (fields: { id: Id; recordid: Id }) => unknown
  '&p=luckydraw&do=getDrawGoods': (fields: { id: Id }) => LotteryClaim
  /** These three action names are unconfirmed. If the server refuses an action, its list stays empty. `type` 2: only winning codes. */
  '&p=luckydraw&do=myCodeList': (fields: { page: number; type?: Id }) => Paged<LotteryCode>
  '&p=luckydraw&do=drawGoodsList': (fields: { page: number; id: Id; lat?: Id; lng?: Id }) => Paged<LotteryItem>
  '&p=luckydraw&do=previousList': (fields: { page: number; id: Id }) => Paged<PastRound>

  '&p=nksign&do=getSignInfo': () => SignInRecord
  /** `orders`: the member's position among today's sign-ins. */
  '&p=nksign&do=signIn': () => { integral: Id; orders: Id }
  /** These two action names are unconfirmed. If the server refuses an action, its list stays empty. */
  '&p=nksign&do=signRecord': (fields: { page: number }) => Paged<SignInEntry>
  '&p=nksign&do=signRank': () => { list: List<SignInRank> }

  '&p=answer&do=answerPage': (fields: { id: 1 }) => QuizRecord
  '&p=answer&do=startAnswer': (fields: { id: 1 }) => QuestionSet
}

declare module '@/app/actions' {
  interface ServerActions extends GamesActions {}
}
