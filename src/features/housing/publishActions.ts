import type { Amount, Id, List } from '@/app/wire'
import type { HouseKind } from './houses'
import type { HouseFields } from './publishing'

interface Label {
  id: Id
  title: string
  /** Of a facility. */
  image?: string
}
type Release = (fields: HouseFields) => { /** Of the saved listing. */ id: Id }

export interface HousePublishActions {
  /** `type`: 4 decorations, 9 facilities, and labels of homes to let (10), for sale (12) and of new houses (13). */
  '&p=house&do=labelList': (fields: { type: 4 | 9 | 10 | 12 | 13 }) => {
    label?: List<Label>
    /** Kinds of buildings. */
    construction?: List<Label>
    decoration?: List<Label>
  }
  '&p=house&do=getPrice': (fields: { type: HouseKind; releasetype?: string }) => { /** What publishing costs. */ price?: Amount }
  '&p=house&do=releaseNewHouse': Release
  '&p=house&do=releaseOldHouse': Release
  '&p=house&do=releaseRenting': Release
  '&p=house&do=createOrder': (fields: { id: Id; type: HouseKind }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends HousePublishActions {}
}
