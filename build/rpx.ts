import type { Plugin } from 'postcss'

/** Converts rpx, of which the phone frame is 750 wide, to container query units of the frame. */
export function rpx(): Plugin {
  return {
    postcssPlugin: 'rpx',
    Declaration(declaration) {
      if (declaration.value.includes('rpx')) {
        declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, length) => `${+(length / 7.5).toFixed(4)}cqw`)
      }
    }
  }
}
