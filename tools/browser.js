// Finds Chromium by the setting CHROMIUM, then on PATH, then installs it with the system's package manager.
import { execFileSync } from 'node:child_process'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/**
 * Gives the path, or an empty string: command -v exits non-zero for an unknown name, and
 * execFileSync throws on that.
 */
function onPath(command) {
  try {
    return execFileSync('sh', ['-c', `command -v ${command}`], { encoding: 'utf8' }).trim()
  } catch {
    return ''
  }
}

/**
 * The order of NAMES decides; undefined when none is there.
 */
const findInstalled = () => NAMES.map(onPath).find(Boolean)

const run = (command, values) => execFileSync(command, values, { stdio: 'inherit' })

function installChromium() {
  const isRoot = process.getuid?.() === 0
  const asRoot = (...words) => (isRoot ? run(words[0], words.slice(1)) : run('sudo', words))
  if (onPath('apt-get')) {
    asRoot('apt-get', 'update', '-qq')
    asRoot('apt-get', 'install', '-y', '-qq', 'chromium')
  } else if (onPath('dnf')) asRoot('dnf', 'install', '-y', 'chromium')
  else if (onPath('apk')) asRoot('apk', 'add', 'chromium')
  else if (onPath('brew')) run('brew', ['install', '--cask', 'chromium'])
}

export function findBrowser() {
  // An empty CHROMIUM counts as unset; a filled one is returned without checking that it exists.
  const found = process.env.CHROMIUM || findInstalled()
  if (found) return found
  try {
    installChromium()
  } catch {
    // The package manager has said why.
  }
  // This second search decides: without a known package manager installChromium returns quietly,
  // having installed nothing.
  const installed = findInstalled()
  if (installed) return installed
  console.error('No Chromium found. Install one, or set CHROMIUM to the path of yours.')
  process.exit(1)
}
