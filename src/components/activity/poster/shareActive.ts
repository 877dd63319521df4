import type { ActivityDetails } from '@/api/activity'
import { type Box, type PosterBoard, type PosterView, fill, picture, text } from '@/libs/poster'
import { ICON_SETS, TEMPLATES } from './posterTemplates'
import type { Decoration, PosterTemplate, PosterType } from './posterTemplates'
import { priceText } from './posterTexts'

/** "ewm": the code alone. */
export type PosterMode = PosterType | 'ewm'

export interface PosterOptions extends Partial<ActivityDetails> {
  modeType: PosterMode
  /** The asset host: every picture's name follows it directly. */
  static_url: string
}

const LEFT = 40
const BOARD_WIDTH = 750

/** The poster of an activity. */
export function canvasData(options: PosterOptions): PosterBoard {
  if (options.modeType === 'ewm') return codeBoard(options)
  const template: PosterTemplate = TEMPLATES[options.modeType]
  const decorate = (decorations: Decoration[] = []) => decorations.map((one) => decorationView(one, options))
  return {
    width: BOARD_WIDTH,
    height: template.height,
    background: template.background,
    views: [
      ...decorate(template.under),
      picture(options.activityAvatar ?? '', template.cover.box, template.cover.radius),
      ...decorate(template.over),
      titleView(template, options),
      ...timeViews(template, options),
      ...rowViews(template, options),
      ...decorate(template.top),
      ...codeViews(template, options),
    ],
  }
}

function codeBoard({ activityQrcode = '' }: PosterOptions): PosterBoard {
  return {
    width: 300,
    height: 300,
    background: 'transparent',
    views: [fill('#ffffff', [0, 0, 300, 300]), codeView(activityQrcode, [10, 10, 280, 280])],
  }
}

const partOf = ({ static_url }: PosterOptions, name: string) => `${static_url}activity-poster/${name}.png`

function decorationView(decoration: Decoration, options: PosterOptions) {
  return 'picture' in decoration
    ? picture(partOf(options, decoration.picture), decoration.box)
    : fill(decoration.color, decoration.box, decoration.radius)
}

function titleView({ title }: PosterTemplate, { activityTitle }: PosterOptions) {
  const { left = LEFT, top, color, size = 40, weight = '600', limit = 618 } = title
  return text(activityTitle, left, top, { color, fontSize: size, fontWeight: weight, width: limit, maxLines: 1 })
}

function timeViews({ time }: PosterTemplate, options: PosterOptions): PosterView[] {
  if (!time) return []
  const { left = LEFT, top, color, size = 28, weight, isSplit } = time
  const look = { color, fontSize: size, fontWeight: weight }
  const { activityTime = '' } = options
  const [, day, start, end] = /^(\S+ \S+) (.+?)-(.+)$/.exec(activityTime) ?? []
  if (!isSplit || !day) return [text(activityTime, left, top, look)]
  return [
    text(day, left, top, { ...look, width: 296 - left, maxLines: 1 }),
    text(start, 304, top, { ...look, width: 92, maxLines: 1 }),
    picture(partOf(options, 'm3-arrow'), [400, top + 8, 24, 24]),
    text(end, 444, top, look),
  ]
}

/** An icon and a text for each fact that the activity has. */
function rowViews({ rows, time, hasFullPrice, code }: PosterTemplate, options: PosterOptions): PosterView[] {
  const { icons, left = LEFT, top, step = 60, color, placeColor = color, placeLimit = 500 } = rows
  const set = ICON_SETS[icons]
  const facts = [
    { icon: set.place, words: options.placeName, color: placeColor, limit: placeLimit },
    { icon: set.time, words: time ? '' : options.activityTime },
    { icon: set.price, words: priceText(options, hasFullPrice ? 'full' : 'short') },
    { icon: set.count, words: options.needMemberNum },
  ]
  return facts
    .filter(({ words }) => words !== '' && words !== undefined)
    .flatMap(({ icon, words, color: ownColor = color, limit = BOARD_WIDTH }, index) => {
      const y = top + index * step
      const width = Math.min(limit, rowEnd(code, y) - left - 56)
      return [
        picture(partOf(options, icon), [left, y, 40, 40]),
        text(words, left + 56, y + 3, { color: ownColor, fontSize: 28, lineHeight: 40, width, maxLines: 1 }),
      ]
    })
}

/** A row beside the code ends before it. */
function rowEnd({ centre: [x, y], size = 160, plate = 168 }: PosterTemplate['code'], top: number) {
  const reach = Math.max(size, plate) / 2
  const isBeside = Math.abs(top + 20 - y) < reach + 20
  return isBeside ? x - reach - 16 : BOARD_WIDTH - 24
}

function codeViews({ code }: PosterTemplate, { activityQrcode = '' }: PosterOptions) {
  const {
    centre: [x, y],
    size = 160,
    plate = 168,
    isSquare,
    isCut,
  } = code
  const square = (side: number): Box => [x - side / 2, y - side / 2, side, side]
  return [
    ...(plate ? [fill('#ffffff', square(plate), isSquare ? 0 : plate / 2)] : []),
    codeView(activityQrcode, square(size), isCut ? size / 2 : 0),
  ]
}

function codeView(...code: Parameters<typeof picture>): PosterView {
  return { ...picture(...code), isNeeded: true }
}
