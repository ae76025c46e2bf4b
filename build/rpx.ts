import type { Plugin } from 'postcss'

/** Turns rpx (750 to the width of the phone frame) into container units of that frame. */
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
