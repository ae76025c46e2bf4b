import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { DatingMember } from './members'

export interface DatingActions {
  '&p=dating&do=homeList': (fields: ListFields & { /** 1 male, 2 female, 0 both. */ gneder?: Id }) => {
    list?: List<DatingMember>
    /** Number of pages. */
    total?: Id
    /** Wording of the cards: 0 matchmaking, 1 campus. */
    university?: Id
  }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends DatingActions {}
}
