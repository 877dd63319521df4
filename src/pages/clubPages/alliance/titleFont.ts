import config from '@/common/config'
import { log } from '@/common/log'
import { loadFont } from '@/platform/fonts'

/** The ranks' titles and numbers are written in it; until it is there, and without it, in the phone's own. */
export const TITLE_FONT = 'YouSheBiaoTiHei'

export const loadTitleFont = () =>
  loadFont(TITLE_FONT, config.titleFontUrl).catch((error) => log.warn('title font not loaded', error))
