import { DISC_ICONS, LINE_ICONS } from './appIcons'
import type { Pictures } from './kit'
import { EMPTY, OUTCOMES } from './states'
import { EMOJI, ENTRIES, MARKS, ORNAMENTS, TAGS, TILES } from './marks'

export const APP_PICTURES: Pictures = {
  ...LINE_ICONS, ...DISC_ICONS, ...MARKS, ...TAGS, ...EMOJI, ...ENTRIES, ...TILES, ...ORNAMENTS, ...EMPTY, ...OUTCOMES,
}
