import { copyText } from './phone'

interface ShareContent {
  title: string
  desc?: string
  url: string
}

/** Whether the phone has a share sheet. */
export const canShare = 'share' in navigator

/** Opens the phone's share sheet, or copies the link if there is none. Resolves with whether the user has shared the link. */
export async function share({ title, desc, url }: ShareContent): Promise<boolean> {
  if (canShare) {
    try {
      await navigator.share({ title, text: desc, url })
      return true
    } catch (error) {
      if ((error as Error).name === 'AbortError') return false
    }
  }
  return copyText(`${title} ${url}`.trim(), '链接已复制，去粘贴给好友吧')
}
