import { actionUrl } from '@/app/request'
import { listOf, type Id, type List } from '@/app/wire'
import { appConfig } from '@/routes'
import { isTransportError, sendHttp } from '@/platform/http'
import { getStored } from '@/platform/storage'

export interface LiveEntry {
  id: Id
  logo?: string
  storename?: string
  /** Web address of the broadcast. */
  watchurl?: string | null
}

/** Fetched with a plain GET and open to guests, unlike the other server actions. */
export interface LiveActions {
  '&p=housekeep&do=getLiveList': () => List<LiveEntry>
}

/** Returns the broadcasts, or an error message. */
export async function askLiveList(): Promise<LiveEntry[] | string> {
  const token = getStored('norvak_user_token')
  const query = token ? `&token=${encodeURIComponent(token)}` : ''
  const response = await sendHttp(actionUrl(`&p=housekeep&do=getLiveList${query}`), { timeout: appConfig.networkTimeout.request })
  if (isTransportError(response)) return '网络请求失败'
  const answer = response.data as { errno?: unknown; data?: List<LiveEntry> } | null
  return response.statusCode === 200 && answer?.errno === 0 ? listOf(answer.data) : '获取直播列表失败'
}
