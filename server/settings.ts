import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { parseEnv } from 'node:util'

/** What the app was built with: the stand-in server knows the same upload credentials. */
export const settings: Record<string, string | undefined> = {
  ...parseEnv(readFileSync(join(import.meta.dirname, '../.env'), 'utf8')),
  ...process.env,
}
