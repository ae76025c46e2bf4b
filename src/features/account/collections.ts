import type { PlatformInfo } from '@/app/records'
import { isOn, type Flag } from '@/app/wire'
import type { StoreCard } from '@/features/stores/storeCard'

/** A store in the member's collection. */
export type CollectedStore = Pick<StoreCard, 'id' | 'logo' | 'storename' | 'score' | 'distance' | 'storehours' | 'attestation'> & {
  /** 0: closed at the moment. */
  hourstatus?: Flag
}

export const collectedCard = ({ hourstatus, ...store }: CollectedStore): StoreCard => ({ ...store, is_business: hourstatus })

export type CollectionKind = 'stores' | 'posts' | 'cards'

/** Posts and business cards are offered only if the platform has them. */
export const collectionTabs = ({ pocketflag, citycardflag }: PlatformInfo): { value: CollectionKind; text: string }[] => [
  { value: 'stores', text: '店铺' },
  ...(isOn(pocketflag) ? [{ value: 'posts' as const, text: '帖子' }] : []),
  ...(isOn(citycardflag) ? [{ value: 'cards' as const, text: '名片' }] : [])
]
