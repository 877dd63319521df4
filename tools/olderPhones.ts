import { AtRule, type Plugin } from 'postcss'

const UNKNOWN = [
  { sign: /^(translate|rotate|scale):/, instead: 'transform' },
  { sign: /color-mix\(|light-dark\(|oklch\(/, instead: 'a fixed colour' },
  { sign: /\d[dsl]v[hw]\b/, instead: 'the height of ly-page' },
]

/** For what a card does when it is tapped, but not when a button in it is. */
const BUT_NOT_WITH = /:not\(:has\([^()]*\)\)/g

/** Refuses styles that the oldest phones we serve (Android web view 92, iOS 15.4) would silently leave out. */
export function olderPhones(): Plugin {
  return {
    postcssPlugin: 'older-phones',
    Once(root) {
      root.walkRules(/:has\(/, (rule) => {
        const selector = rule.selector.replace(BUT_NOT_WITH, '')
        if (selector.includes(':has(')) throw rule.error('Older phones ignore this. Take a class.')
        // They would leave out the whole rule: for them it holds without the exception.
        const forOlder = new AtRule({ name: 'supports', params: 'not selector(:has(a))' })
        rule.after(forOlder.append(rule.clone({ selector })))
      })
    },
    Declaration(declaration) {
      const found = UNKNOWN.find(({ sign }) => sign.test(`${declaration.prop}: ${declaration.value}`))
      if (found) throw declaration.error(`Older phones ignore this. Take ${found.instead}.`)
    },
  }
}
