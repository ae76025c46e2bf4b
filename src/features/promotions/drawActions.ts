import type { Id, List } from '@/app/wire'
import type { DrawGameHome, DrawWays, WonPrize } from './draws'

export interface DrawActions {
  /** `head_id` is the member whose link opened the game. All fields stand in the address. */
  '&p=draw&do=home': (fields: { id?: Id; draw_id?: Id; head_id?: Id }) => DrawGameHome
  /** `serial_number`: the place of the won prize on the board, from 1 on. */
  '&p=draw&do=draw': (fields: { id?: Id; code?: Id; usetype?: Id }) => { serial_number?: Id }
  '&p=draw&do=shareSetInfo': (fields: { id: Id }) => DrawWays
  /** Unconfirmed: a server that refuses this name leaves the list empty. */
  '&p=draw&do=myPrize': (fields: { page: number }) => { list: List<WonPrize>; total: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends DrawActions {}
}
