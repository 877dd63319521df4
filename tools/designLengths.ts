import type { Plugin } from 'postcss'

const DESIGN_WIDTH = 750

/** Turns design lengths (`28rpx`; 750 are the width of the screen) into lengths that the browser knows. */
export function designLengths(): Plugin {
  return {
    postcssPlugin: 'design-lengths',
    Declaration(declaration) {
      if (!declaration.value.includes('rpx')) return
      declaration.value = declaration.value.replace(
        /(-?\d*\.?\d+)rpx\b/g,
        (_, length: string) => `${Number(((Number(length) * 100) / DESIGN_WIDTH).toFixed(4))}vw`,
      )
    },
  }
}
