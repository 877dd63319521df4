import { readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'
import type { Plugin } from 'vite'

/** A build for a real platform says which settings nobody has set for it. An empty one may be meant. */
export function nameStandInValues(): Plugin {
  return {
    name: 'name-stand-in-values',
    apply: (_, { command, mode }) => command === 'build' && mode === 'platform',
    configResolved({ env, logger }) {
      const standIn = Object.entries(parseEnv(readFileSync('.env', 'utf8')))
      const left = standIn.filter(([name, value]) => value && env[name] === value).map(([name]) => name)
      if (left.length) logger.warn(`Still as for the stand-in server, see .env:\n${left.join('\n')}`)
    },
  }
}
