import type { FollowInfo } from '@/app/records'
import type { Id } from '@/app/wire'

export const mayContinue = ({ status }: FollowInfo) => String(status) === '0'

/** The server expects a different spelling for some types. */
export const followAction = (type: Id | number) => (['4', '10', '12'].includes(String(type)) ? '&do=follow' : '&do=Follow')
