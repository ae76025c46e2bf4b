import { rpx } from '@/platform/window'

type Length = string | number | null | undefined

/** The designer gives the lengths of most blocks for a page 375 wide, half the layout's 750 … */
export const double = (length: Length) => rpx(Number(length) * 2)
/** … and those of some as they are on the screen. */
export const px = (length: Length) => `${Number(length) || 0}px`
