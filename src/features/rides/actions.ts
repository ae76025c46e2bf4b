import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { RideTrip } from './trips'

export interface RideActions {
  /** `type`: 1 those who look for a car, 2 those who drive one, 0 both. */
  '&p=vehicle&do=homeList': (fields: ListFields & { type?: Id; transport_type?: Id }) => {
    list?: List<RideTrip>
    /** Number of pages. */
    total?: Id
  }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends RideActions {}
}
