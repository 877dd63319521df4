/*
 * Turns an activity and a template number into a PosterBoard, the list of views that the poster
 * library paints. canvasData picks the template and collects the texts for posterBoard; the mode
 * "ewm" goes to codeBoard instead. posterBoard lets a helper make each part and joins the results
 * in drawing order, so later views lie over earlier ones. All of it is computed from the
 * arguments, and no state is kept.
 */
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

/** What stands on a poster. What is missing leaves its row out. */
export interface PosterContent {
  picture?: string
  title?: string
  time?: string
  place?: string | null
  price?: string
  count?: string | number
  code?: string
  static_url: string
}

const LEFT = 40
const BOARD_WIDTH = 750

/** The poster of an activity. */
export function canvasData(options: PosterOptions): PosterBoard {
  if (options.modeType === 'ewm') return codeBoard(options.activityQrcode)
  // Annotated so that optional fields such as `hasFullPrice` can be read: the exact type of an
  // entry lacks those that it leaves out.
  const template: PosterTemplate = TEMPLATES[options.modeType]
  return posterBoard(template, {
    picture: options.activityAvatar,
    title: options.activityTitle,
    time: options.activityTime,
    place: options.placeName,
    price: priceText(options, template.hasFullPrice ? 'full' : 'short'),
    count: options.needMemberNum,
    code: options.activityQrcode,
    static_url: options.static_url,
  })
}

export function posterBoard(template: PosterTemplate, content: PosterContent): PosterBoard {
  const decorate = (decorations: Decoration[] = []) => decorations.map((one) => decorationView(one, content))
  return {
    width: BOARD_WIDTH,
    height: template.height,
    background: template.background,
    views: [
      ...decorate(template.under),
      picture(content.picture ?? '', template.cover.box, template.cover.radius),
      ...decorate(template.over),
      titleView(template, content),
      ...timeViews(template, content),
      ...rowViews(template, content),
      ...decorate(template.top),
      ...codeViews(template, content),
    ],
  }
}

/**
 * The white ground leaves a margin of 10 round the code.
 */
export function codeBoard(code = ''): PosterBoard {
  return {
    width: 300,
    height: 300,
    background: 'transparent',
    views: [fill('#ffffff', [0, 0, 300, 300]), codeView(code, [10, 10, 280, 280])],
  }
}

const partOf = ({ static_url }: PosterContent, name: string) => `${static_url}activity-poster/${name}.png`

function decorationView(decoration: Decoration, content: PosterContent) {
  return 'picture' in decoration
    ? picture(partOf(content, decoration.picture), decoration.box)
    : fill(decoration.color, decoration.box, decoration.radius)
}

function titleView({ title }: PosterTemplate, content: PosterContent) {
  const { left = LEFT, top, color, size = 40, weight = '600', limit = 618 } = title
  return text(content.title, left, top, { color, fontSize: size, fontWeight: weight, width: limit, maxLines: 1 })
}

function timeViews({ time }: PosterTemplate, content: PosterContent): PosterView[] {
  if (!time) return []
  const { left = LEFT, top, color, size = 28, weight, isSplit } = time
  const look = { color, fontSize: size, fontWeight: weight, isWhole: true }
  const { time: words = '' } = content
  // "10-01 Sat 09:00-11:00" gives "10-01 Sat", "09:00" and "11:00": a hyphen within the first two
  // words does not split. Without a match all three are undefined, and the text is written in one
  // piece below.
  const [, day, start, end] = /^(\S+ \S+) (.+?)-(.+)$/.exec(words) ?? []
  if (!isSplit || !day) return [text(words, left, top, { ...look, width: BOARD_WIDTH - 24 - left })]
  return [
    text(day, left, top, { ...look, width: 296 - left }),
    text(start, 304, top, { ...look, width: 92 }),
    picture(partOf(content, 'm3-arrow'), [400, top + 8, 24, 24]),
    text(end, 444, top, { ...look, width: BOARD_WIDTH - 24 - 444 }),
  ]
}

/** An icon and a text for each fact that the activity has. */
function rowViews({ rows, time, code }: PosterTemplate, content: PosterContent): PosterView[] {
  const { icons, left = LEFT, top, step = 60, color, placeColor = color, placeLimit = 500 } = rows
  const set = ICON_SETS[icons]
  // The order here is the order on the poster. An empty text for the time stands for "has its own
  // line".
  const facts = [
    { icon: set.place, words: content.place, color: placeColor, limit: placeLimit, isWhole: false },
    { icon: set.time, words: time ? '' : content.time },
    { icon: set.price, words: content.price },
    { icon: set.count, words: content.count },
  ]
  // Compared one by one because a count of 0 must keep its row. Filtering comes before the index
  // is used, so the remaining rows close up.
  return facts
    .filter(({ words }) => words !== '' && words !== undefined && words !== null)
    .flatMap(({ icon, words, color: ownColor = color, limit = BOARD_WIDTH, isWhole = true }, index) => {
      const y = top + index * step
      // In template 1 the row at 908 is beside the code: it ends at 620 - 90 - 16 = 514, which
      // leaves 514 - 40 - 56 = 418 for the words.
      const width = Math.min(limit, rowEnd(code, y) - left - 56)
      return [
        picture(partOf(content, icon), [left, y, 40, 40]),
        text(words, left + 56, y + 3, { color: ownColor, fontSize: 28, lineHeight: 40, width, maxLines: 1, isWhole }),
      ]
    })
}

/** A row beside the code ends before it. */
function rowEnd({ centre: [x, y], size = 160, plate = 168 }: PosterTemplate['code'], top: number) {
  const reach = Math.max(size, plate) / 2
  // Compares the middle of the 40 high row with that of the code. With centre 858 and reach 90, a
  // row at 728 ends at 768, just where the plate begins: the distance is 110, not less, so it
  // keeps the full width.
  const isBeside = Math.abs(top + 20 - y) < reach + 20
  return isBeside ? x - reach - 16 : BOARD_WIDTH - 24
}

function codeViews({ code }: PosterTemplate, content: PosterContent) {
  // The defaults of `size` and `plate` must equal those in rowEnd, or rows would end at the wrong
  // place.
  const {
    centre: [x, y],
    size = 160,
    plate = 168,
    isSquare,
    isCut,
  } = code
  // Boxes start at a corner, so half the side is taken off the centre.
  const square = (side: number): Box => [x - side / 2, y - side / 2, side, side]
  // A radius of half the side makes a circle, of the plate and, with `isCut`, of the code itself.
  return [
    ...(plate ? [fill('#ffffff', square(plate), isSquare ? 0 : plate / 2)] : []),
    codeView(content.code ?? '', square(size), isCut ? size / 2 : 0),
  ]
}

/**
 * Both kinds of board get their code from here, so it carries `isNeeded` in each; no other view
 * does.
 */
function codeView(...code: Parameters<typeof picture>): PosterView {
  return { ...picture(...code), isNeeded: true }
}
