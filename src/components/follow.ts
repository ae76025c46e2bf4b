import type { Flag } from '@/app/wire'

/** Whether the member may go on, and the official account to follow first where not. */
export interface FollowInfo {
  status?: Flag
  gzimage?: string
  /** 1: Korean texts */
  korea?: Flag
}

export const mayGoOn = ({ status }: FollowInfo) => String(status) === '0'

/** The server knows some scenes under another spelling. */
export const followAction = (type: string | number) => (['4', '10', '12'].includes(String(type)) ? '&do=follow' : '&do=Follow')
