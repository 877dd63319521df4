import { ANNUAL } from './annual'
import { DISC_ICONS, LINE_ICONS, TABS } from './appIcons'
import { ARTICLES } from './articles'
import { BACKGROUNDS } from './backgrounds'
import { BOARDS } from './boards'
import { CLUB_POSTERS, MATCHES } from './clubPosters'
import type { Pictures } from './kit'
import { LEVELS } from './levels'
import { EMOJI, ENTRIES, MARKS, ORNAMENTS, TAGS, TILES } from './marks'
import { PAPERS } from './papers'
import { PORTRAITS } from './portraits'
import { POSTERS } from './posters'
import { SCREENS } from './screens'
import { EMPTY, OUTCOMES } from './states'

/** Every picture that the app asks for by a name of its own. */
export const APP_PICTURES: Pictures = {
  ...LINE_ICONS,
  ...DISC_ICONS,
  ...TABS,
  ...MARKS,
  ...TAGS,
  ...EMOJI,
  ...ENTRIES,
  ...TILES,
  ...ORNAMENTS,
  ...EMPTY,
  ...OUTCOMES,
  ...LEVELS,
  ...BACKGROUNDS,
  ...POSTERS,
  ...CLUB_POSTERS,
  ...MATCHES,
  ...PAPERS,
  ...SCREENS,
  ...BOARDS,
  ...ARTICLES,
  ...ANNUAL,
  ...PORTRAITS,
}
