import { rpx } from '@/platform/window'

type Length = string | number | null | undefined

/** Most blocks give lengths for a page 375 wide. The app's layout is 750 wide. */
export const double = (length: Length) => rpx(Number(length) * 2)
/** Some blocks give lengths in CSS pixels. */
export const px = (length: Length) => `${Number(length) || 0}px`
