interface RewardedVideo {
  load(): Promise<unknown>
  /** Resolves when the video is closed. `isEnded`: the user has watched all of it. */
  show(): Promise<{ isEnded?: boolean } | undefined>
}

/** The ad service of the phone. The native shell can provide one with `provideAds`. Otherwise the app shows no ads. */
export interface AdService {
  rewardedVideo?(unit: string): RewardedVideo
  interstitial?(unit: string): { show(): Promise<unknown> }
}

let service: AdService = {}
export const provideAds = (found: AdService) => void (service = found)

/** If false, don't offer rewards for videos. */
export const hasRewardedVideos = () => !!service.rewardedVideo

/** Shows a video. Resolves with whether the user has watched all of it and gets the reward. */
export async function showRewardedVideo(unit: string): Promise<boolean> {
  const ad = service.rewardedVideo?.(unit)
  if (!ad) return false
  try {
    const closed = await ad.show().catch(() => ad.load().then(() => ad.show()))
    return !!closed?.isEnded
  } catch (error) {
    console.warn('激励视频 广告显示失败', error)
    return false
  }
}

export async function showInterstitial(unit: string) {
  try {
    await service.interstitial?.(unit).show()
  } catch (error) {
    console.warn('插屏广告显示失败', error)
  }
}
