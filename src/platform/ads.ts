interface RewardedVideo {
  load(): Promise<unknown>
  /** Resolves once the video is closed; `isEnded`: it was watched to its end. */
  show(): Promise<{ isEnded?: boolean } | undefined>
}

/** An ad service of the phone, by ad unit. The native shell hands one over where there is any; without one no ads are shown. */
export interface AdService {
  rewardedVideo?(unit: string): RewardedVideo
  interstitial?(unit: string): { show(): Promise<unknown> }
}

let service: AdService = {}
export const provideAds = (found: AdService) => void (service = found)

/** Without it nobody is offered a reward for a video. */
export const hasRewardedVideos = () => !!service.rewardedVideo

/** Resolves once the video is closed, with whether it was watched to its end: only then there is a reward. */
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
