import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

const FONT = 'zcool-qingke-huangyou'

/** One heavy font stands in for all that the app loads for its titles. */
export function titleFont(name: string) {
  // The levels of players are written in digits: the small part of the font is enough.
  const letters = name.startsWith('AlibabaPuHuiTi') ? 'latin' : 'chinese-simplified'
  const file = `@fontsource/${FONT}/files/${FONT}-${letters}-400-normal.woff2`
  return readFileSync(createRequire(import.meta.url).resolve(file))
}
