import type { Plugin } from 'postcss'

const UNKNOWN = [
  { sign: /^(translate|rotate|scale):/, instead: 'transform' },
  { sign: /color-mix\(|light-dark\(|oklch\(/, instead: 'a fixed colour' },
  { sign: /\d[dsl]v[hw]\b/, instead: 'the height of ly-page' },
]

/** Refuses styles that the oldest phones we serve (Android web view 92, iOS 15.4) would silently leave out. */
export function olderPhones(): Plugin {
  return {
    postcssPlugin: 'older-phones',
    Declaration(declaration) {
      const found = UNKNOWN.find(({ sign }) => sign.test(`${declaration.prop}: ${declaration.value}`))
      if (found) throw declaration.error(`Older phones ignore this. Take ${found.instead}.`)
    },
  }
}
