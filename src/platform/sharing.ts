import { copyText } from './phone'

export interface ShareContent {
  title: string
  desc?: string
  url: string
}

/** Whether the phone has a share sheet. */
export const canShare = 'share' in navigator

/** Hands a card to the phone's share sheet, or copies its link where there is none. Tells whether it went out. */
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
