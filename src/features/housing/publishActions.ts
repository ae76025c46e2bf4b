import type { Amount, Id, List } from '@/app/wire'
import type { HouseKind } from './houses'
import type { HouseFields } from './publishing'

interface Label {
  id: Id
  title: string
  /** Icon of a facility. */
  image?: string
}
type Release = (fields: HouseFields) => {
  /** Id of the saved listing. */
  id: Id
}

export interface HousePublishActions {
  /** `type`: 4 decorations, 9 facilities, 10 labels for rentals, 12 labels for homes for sale, 13 labels for new projects. */
  '&p=house&do=labelList': (fields: { type: 4 | 9 | 10 | 12 | 13 }) => {
    label?: List<Label>
    /** Types of buildings. */
    construction?: List<Label>
    decoration?: List<Label>
  }
  '&p=house&do=getPrice': (fields: { type: HouseKind; releasetype?: string }) => {
    /** The publishing fee. */
    price?: Amount
  }
  '&p=house&do=releaseNewHouse': Release
  '&p=house&do=releaseOldHouse': Release
  '&p=house&do=releaseRenting': Release
  '&p=house&do=createOrder': (fields: { id: Id; type: HouseKind }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends HousePublishActions {}
}
