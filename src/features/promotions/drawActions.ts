import type { Id, List } from '@/app/wire'
import type { DrawGameHome, DrawWays, WonPrize } from './draws'

export interface DrawActions {
  /** `head_id`: the member who shared the link. Send all fields in the query string. */
  '&p=draw&do=home': (fields: { id?: Id; draw_id?: Id; head_id?: Id }) => DrawGameHome
  /** `serial_number`: position of the won prize on the board, counted from 1. */
  '&p=draw&do=draw': (fields: { id?: Id; code?: Id; usetype?: Id }) => { serial_number?: Id }
  '&p=draw&do=shareSetInfo': (fields: { id: Id }) => DrawWays
  /** Unconfirmed action name. If the server refuses the action, the list stays empty. */
  '&p=draw&do=myPrize': (fields: { page: number }) => { list: List<WonPrize>; total: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends DrawActions {}
}
