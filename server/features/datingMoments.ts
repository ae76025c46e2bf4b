import type { MomentActions } from '@/features/dating/momentActions'
import { paged, type Feature } from '../feature'

/** What dating members write to all. */
export const datingMoments: Feature<MomentActions> = () => ({
  '&p=dating&do=dynamicList': ({ fields }) => paged([], fields)
})
