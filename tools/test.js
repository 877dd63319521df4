// Everything that CI checks: side by side what needs no build, then the built app in a browser.
import { spawn } from 'node:child_process'

const { findBrowser } = await import('./browser.js')
const env = { ...process.env, CHROMIUM: findBrowser(), TZ: 'Asia/Shanghai' }

const CHECKS = [
  'prettier --check . --log-level warn',
  'vue-tsc --noEmit',
  'eslint . --max-warnings=0',
  'vitest run --reporter=agent',
]
const BROWSER_TESTS = ['vite build --logLevel warn', 'playwright test']

function start(command, stdio) {
  const tool = spawn('npx', ['--no-install', ...command.split(' ')], { env, stdio })
  const hasPassed = new Promise((resolve) => tool.on('close', (code) => resolve(code === 0)))
  return { tool, hasPassed }
}

/** Shows what a check said only once it has failed, or the four would talk at once. */
async function check(command) {
  const { tool, hasPassed } = start(command, ['ignore', 'pipe', 'pipe'])
  const said = []
  for (const stream of [tool.stdout, tool.stderr]) stream.on('data', (piece) => said.push(piece))
  if (await hasPassed) return console.log(`✓ ${command}`)
  console.log(`\n✗ ${command}\n${Buffer.concat(said)}`)
  process.exitCode = 1
}

await Promise.all(CHECKS.map(check))
for (const command of BROWSER_TESTS) {
  if (process.exitCode) break
  console.log(`\n> ${command}`)
  if (!(await start(command, 'inherit').hasPassed)) process.exitCode = 1
}
