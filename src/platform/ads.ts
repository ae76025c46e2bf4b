/** An ad service of the phone, by ad unit. The native shell hands one over where there is any; without one no ads are shown. */
export interface AdService {
  rewardedVideo?(unit: string): { show(): Promise<unknown>; load(): Promise<unknown> }
  interstitial?(unit: string): { show(): Promise<unknown> }
}

let service: AdService = {}
export const provideAds = (found: AdService) => void (service = found)

export async function showRewardedVideo(unit: string) {
  const ad = service.rewardedVideo?.(unit)
  if (!ad) return
  try {
    await ad.show().catch(() => ad.load().then(() => ad.show()))
  } catch (error) {
    console.warn('激励视频 广告显示失败', error)
  }
}

export async function showInterstitial(unit: string) {
  try {
    await service.interstitial?.(unit).show()
  } catch (error) {
    console.warn('插屏广告显示失败', error)
  }
}
