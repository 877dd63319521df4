// Everything that CI checks, in the order in which a fault is cheapest to find.
import { run } from './setup.js'

const { findBrowser } = await import('./browser.js')
const environment = { CHROMIUM: findBrowser(), TZ: 'Asia/Shanghai' }

const steps = [
  ['prettier', '--check', '.', '--log-level', 'warn'],
  ['vue-tsc', '--noEmit'],
  ['eslint', '.', '--max-warnings=0'],
  ['vitest', 'run'],
  ['vite', 'build', '--logLevel', 'warn'],
  ['playwright', 'test'],
]

for (const [command, ...values] of steps) {
  console.log(`\n> ${command} ${values.join(' ')}`)
  run('npx', ['--no-install', command, ...values], environment)
}
