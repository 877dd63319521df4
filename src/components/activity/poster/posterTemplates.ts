/*
 * Describes the layout of every activity poster as plain data; nothing is drawn here. posterBoard
 * in shareActive.ts takes one entry of TEMPLATES together with the texts of an activity and makes
 * the board from both. Boxes are left, top, width and height, in the units of the 750 wide board.
 * Pictures are bare names, to which shareActive.ts adds host, folder and ".png". The keys are the
 * type numbers that posterList.ts and specialRecords.ts refer to.
 */
import type { Box } from '@/libs/poster'

// Every template is 750 wide. The grounds of the club templates are divided alike: the cover ends at 584, a line
// above the title stands between 592 and 654, the rows begin below 718.

/** A picture of the folder "activity-poster", or a colour. */
export type Decoration = { picture: string; box: Box } | { color: string; box: Box; radius?: number }

/**
 * What is left out gets its default in shareActive.ts, and title and time differ there: size 40
 * and weight 600 for a title, size 28 and no weight for a time. Both start at 40 from the left.
 */
interface Line {
  top: number
  color: string
  /**
   * Moving a time to the right also narrows it, since its width is 750 - 24 - left: 614 for 112.
   * The width of a title stays at its `limit`, so there both have to be changed together.
   */
  left?: number
  size?: number
  weight?: string
}

/**
 * The width is no field, because posterBoard sets 750 for all. Whether `time` is present decides
 * two things at once: that the line is drawn and that the row for the time is dropped.
 */
export interface PosterTemplate {
  /**
   * Has to reach below the lowest part. In template 1 the footer starts at 588 and is 406 high,
   * which gives exactly 994.
   */
  height: number
  /**
   * The club templates do without, as pictures fill their whole board. In 103 the cover takes 0 to
   * 600 and the picture below it 600 to 1120.
   */
  background?: string
  /** In drawing order: what lies under the cover, over it, and over the texts. */
  under?: Decoration[]
  /**
   * Apart from template 2, with 670 by 560, the boxes are all close to 5 to 4, so an activity's
   * picture meets nearly the same shape on each poster.
   */
  cover: { box: Box; radius?: number }
  /**
   * Also the place for strips that texts stand on. In template 2 the coloured one from 600 to 674
   * carries the title at 619; moved to `top`, it would hide that title.
   */
  over?: Decoration[]
  /**
   * Still drawn before the code, so a decoration cannot cover that.
   */
  top?: Decoration[]
  /** Wider titles are cut at `limit`. */
  title: Line & { limit?: number }
  /** Without a line of its own the time is one of the rows. "split" puts an arrow between start and end. */
  time?: Line & { isSplit?: boolean }
  /**
   * Up to four rows: place, time, price and count. A missing one lets those below move up, so no
   * row has a fixed position of its own.
   */
  rows: {
    /**
     * A set whose `time` is empty fits only a template with its own `time` line. Elsewhere the row
     * for the time would ask for a picture named just ".png".
     */
    icons: keyof typeof ICON_SETS
    /**
     * Upper edge of the first row that is present. With 728 and the default step of 60, four rows
     * start at 728, 788, 848 and 908.
     */
    top: number
    /**
     * Where the icons start; the words follow 56 further right.
     */
    left?: number
    /** From one row to the next. */
    step?: number
    color: string
    placeColor?: string
    /**
     * The widest that the place may be, 500 if left out. A row beside the code can get less, as
     * the smaller of both widths counts.
     */
    placeLimit?: number
  }
  /**
   * Changes the price only for payment that is settled later: with it the row says "￥30起", without
   * it priceText returns an empty text and the row is left out.
   */
  hasFullPrice?: boolean
  /** The code and the white plate behind it, both centred on one point. `plate` 0: none. */
  code: { centre: [x: number, y: number]; size?: number; plate?: number; isSquare?: boolean; isCut?: boolean }
}

/**
 * Without a type annotation, so that `icons` accepts exactly these keys and a misspelt set does
 * not compile.
 */
export const ICON_SETS = {
  m1: { place: 'm1-location3', time: 'm1-time', price: 'm1-wallet', count: 'm1-member' },
  m3: { place: 'm3-location3', time: '', price: 'm3-wallet', count: 'm3-member' },
  m4: { place: 'm4-loca', time: '', price: 'm4-mony', count: 'm4-member' },
  m5: { place: 'm5-location', time: 'm5-time', price: 'm5-wallet', count: 'm5-member' },
  m11: { place: 'm11-location', time: '', price: 'm11-wallet', count: 'm11-member' },
  dark: { place: 'location-111', time: 'time-111', price: 'wallet-111', count: 'member-111' },
  white: { place: 'location-fff', time: 'time-fff', price: 'wallet-fff', count: 'member-fff' },
}

/**
 * Shared by all templates except 1, 2 and 3, which are shorter.
 */
const HEIGHT = 1120
const BOARD: Box = [0, 0, 750, HEIGHT]
const BLACK = '#000000'
const INK = '#111111'
const GREY = '#555555'
const WHITE = '#ffffff'
const BLUE = '#2F57FF'

/**
 * Leaves 28 at the left, the right and the top, and ends at 28 + 556 = 584.
 */
const COVER: Box = [28, 28, 694, 556]
/**
 * Ends at 578, which leaves a little more of the ground visible round the cover.
 */
const SMALL_COVER: Box = [38, 38, 674, 540]
/**
 * Fills the full width without a margin and ends at 600, so titles below it start at 640 or lower.
 */
const TOP_COVER: Box = [0, 0, 750, 600]
/** The two places of the code. */
const RIGHT: [number, number] = [620, 980]
/**
 * Centred across the board. The usual plate of 168 begins at 926, so a fourth row can come beside
 * it: in template 5 that row starts at 940, and its words get 275 - 60 - 56 = 159. The pair is
 * annotated because a bare array would be inferred as number[].
 */
const FOOT: [number, number] = [375, 1010]

/**
 * Covers 750 by 1120, so it suits only templates of the common height. Template 2 gives its ground
 * a box of its own for that reason.
 */
const ground = (name: string): Decoration => ({ picture: name, box: BOARD })

/** Club 101, and 109 with pictures of its own. */
const tagged = (background: string, tag: string): PosterTemplate => ({
  height: HEIGHT,
  under: [ground(background)],
  cover: { box: COVER, radius: 20 },
  over: [{ picture: tag, box: [486, 8, 252, 252] }],
  time: { top: 612, color: INK },
  title: { top: 664, color: INK, limit: 610 },
  rows: { icons: 'dark', top: 766, color: INK },
  code: { centre: RIGHT },
})

/**
 * `satisfies` checks each entry against PosterTemplate but keeps the exact keys, which PosterType
 * needs.
 */
export const TEMPLATES = {
  1: {
    height: 994,
    background: WHITE,
    cover: { box: [20, 20, 710, 568], radius: 32 },
    over: [
      { picture: 'subscript-top', box: [0, 0, 100, 100] },
      { picture: 'm1-footer-bg', box: [0, 588, 750, 406] },
      { picture: 'subscript-bottom', box: [650, 508, 100, 100] },
      { picture: 'm1-line', box: [16, 604, 140, 96] },
    ],
    title: { top: 628, size: 44, color: BLACK },
    rows: { icons: 'm1', top: 728, color: GREY },
    hasFullPrice: true,
    code: { centre: [620, 858], plate: 180 },
  },
  2: {
    height: 1030,
    background: BLACK,
    under: [
      { picture: 'm2-bg', box: [0, 0, 750, 1030] },
      { color: BLACK, box: [16, 16, 718, 694] },
    ],
    cover: { box: [40, 40, 670, 560] },
    over: [
      { picture: 'm2-footer-bg', box: [16, 618, 718, 396] },
      { color: '#00EBF8', box: [40, 600, 670, 74] },
      { color: WHITE, box: [40, 674, 670, 60] },
    ],
    title: { left: 64, top: 619, size: 36, color: BLACK, limit: 610 },
    time: { left: 64, top: 690, color: BLACK, weight: '400' },
    rows: { icons: 'm3', left: 64, top: 768, color: WHITE, placeColor: '#EEEEEE', placeLimit: 400 },
    hasFullPrice: true,
    code: { centre: [604, 886], size: 152 },
  },
  3: {
    height: 1080,
    background: BLACK,
    cover: { box: TOP_COVER },
    over: [
      { picture: 'm3-line', box: [0, 500, 750, 128] },
      { picture: 'm3-info-bg', box: [32, 640, 686, 186] },
    ],
    title: { left: 52, top: 689, size: 36, weight: '800', color: BLACK },
    time: { left: 52, top: 776, size: 30, weight: '500', color: WHITE, isSplit: true },
    rows: { icons: 'm3', left: 52, top: 858, color: WHITE, placeColor: '#EEEEEE', placeLimit: 420 },
    hasFullPrice: true,
    code: { centre: [620, 960], plate: 180 },
  },
  4: {
    height: HEIGHT,
    background: BLACK,
    under: [ground('m4-bg')],
    cover: { box: [20, 20, 710, 568] },
    over: [
      { picture: 'm4-title-bg', box: [0, 604, 750, 116] },
      { picture: 'm4-time', box: [40, 752, 60, 24] },
    ],
    title: { top: 642, weight: '800', color: BLACK },
    time: { left: 112, top: 750, color: '#FF5780' },
    rows: { icons: 'm4', top: 816, color: GREY, placeLimit: 420 },
    hasFullPrice: true,
    code: { centre: RIGHT, size: 158, isSquare: true },
  },
  /** The cat-and-mouse game. */
  5: {
    height: HEIGHT,
    background: BLUE,
    under: [
      { picture: 'm5-bg', box: [20, 40, 710, 952] },
      { picture: 'm5-top-bg', box: [0, 0, 296, 80] },
    ],
    cover: { box: [40, 100, 670, 536] },
    top: [{ picture: 'm5-bot-bg', box: [466, 836, 284, 284] }],
    title: { left: 60, top: 684, size: 44, color: BLACK },
    rows: { icons: 'm5', left: 60, top: 772, step: 56, color: GREY },
    hasFullPrice: true,
    code: { centre: FOOT },
  },
  /** Skiing. */
  6: {
    height: HEIGHT,
    background: BLUE,
    under: [ground('m6-bg')],
    cover: { box: [20, 20, 710, 568] },
    over: [{ picture: 'ski_title', box: [40, 552, 220, 92] }],
    title: { left: 60, top: 684, size: 44, color: BLACK },
    rows: { icons: 'm5', left: 60, top: 772, step: 56, color: GREY },
    code: { centre: FOOT },
  },
  /** Clubs that insure what they organise. */
  10: {
    height: HEIGHT,
    background: BLUE,
    under: [ground('m10-bg')],
    cover: { box: [28, 78, 694, 556], radius: 20 },
    over: [{ picture: 'p10-icon', box: [552, 524, 180, 180] }],
    time: { top: 658, color: WHITE },
    title: { top: 742, color: '#1C1C1C' },
    rows: { icons: 'm5', top: 830, color: GREY },
    code: { centre: RIGHT, size: 168, plate: 0 },
  },
  11: {
    height: HEIGHT,
    background: BLUE,
    under: [{ picture: 'm11-info-bg', box: [0, 540, 750, 580] }],
    cover: { box: TOP_COVER },
    title: { top: 640, color: WHITE },
    time: { top: 704, color: WHITE },
    rows: { icons: 'm11', top: 768, step: 56, color: '#EEEEEE' },
    code: { centre: FOOT },
  },
  /** From here on each belongs to one club. */
  101: tagged('m101-bg', 'm101-tag'),
  102: {
    height: HEIGHT,
    under: [ground('m102-bg')],
    cover: { box: SMALL_COVER },
    title: { top: 635, color: INK },
    rows: { icons: 'white', top: 756, color: WHITE },
    code: { centre: RIGHT, size: 168, isCut: true },
  },
  103: {
    height: HEIGHT,
    under: [{ picture: 'm103-cont-bg', box: [0, 600, 750, 520] }],
    cover: { box: TOP_COVER },
    top: [{ picture: 'm103-text-icon', box: [24, 470, 260, 164] }],
    title: { top: 650, color: INK },
    rows: { icons: 'dark', top: 724, step: 56, color: INK },
    code: { centre: FOOT },
  },
  104: {
    height: HEIGHT,
    under: [ground('m104-bg')],
    cover: { box: SMALL_COVER, radius: 10 },
    title: { top: 634, weight: '500', color: WHITE, limit: 624 },
    rows: { icons: 'white', top: 732, color: WHITE },
    code: { centre: RIGHT, isCut: true },
  },
  105: {
    height: HEIGHT,
    under: [ground('m105-bg')],
    cover: { box: COVER },
    time: { top: 609, color: '#1D4E9E' },
    title: { top: 682, weight: '500', color: WHITE, limit: 624 },
    rows: { icons: 'white', top: 776, color: WHITE },
    code: { centre: RIGHT, isCut: true },
  },
  106: {
    height: HEIGHT,
    under: [ground('m106-bg')],
    cover: { box: COVER },
    over: [{ picture: 'm106-icon', box: [566, 500, 164, 108] }],
    title: { top: 635, weight: '500', color: '#F93B9D', limit: 624 },
    rows: { icons: 'white', top: 748, step: 58, color: WHITE },
    code: { centre: FOOT, isCut: true },
  },
  107: {
    height: HEIGHT,
    under: [ground('m107-bg')],
    cover: { box: COVER, radius: 16 },
    over: [
      { picture: 'm107-icon2', box: [590, 480, 140, 120] },
      { picture: 'm107-icon1', box: [18, 596, 714, 154] },
    ],
    time: { top: 620, color: INK },
    title: { top: 676, weight: '500', color: INK, limit: 624 },
    rows: { icons: 'white', top: 788, color: WHITE },
    code: { centre: RIGHT, isCut: true },
  },
  108: {
    height: HEIGHT,
    under: [ground('m108-bg')],
    cover: { box: COVER },
    title: { top: 634, color: WHITE },
    rows: { icons: 'white', top: 732, color: WHITE },
    code: { centre: RIGHT, isCut: true },
  },
  109: tagged('m109-1-bg', 'm109-tag-1'),
  110: {
    height: HEIGHT,
    under: [ground('m110-bg')],
    cover: { box: COVER, radius: 20 },
    over: [{ picture: 'm110-tag', box: [225, 0, 300, 52] }],
    title: { top: 634, color: WHITE },
    rows: { icons: 'white', top: 732, color: WHITE },
    code: { centre: RIGHT, isCut: true },
  },
  111: {
    height: HEIGHT,
    under: [ground('m111-bg')],
    cover: { box: [28, 48, 694, 556], radius: 20 },
    over: [{ picture: 'm111-icon', box: [560, 470, 176, 176] }],
    time: { top: 616, color: WHITE },
    title: { top: 680, weight: '500', color: INK, limit: 624 },
    rows: { icons: 'dark', top: 764, step: 56, color: INK },
    code: { centre: FOOT, isCut: true },
  },
  112: {
    height: HEIGHT,
    under: [ground('m112-bg')],
    cover: { box: COVER },
    over: [
      { picture: 'm112-icon2', box: [20, 536, 194, 58] },
      { picture: 'm112-icon1', box: [546, 470, 186, 132] },
    ],
    time: { top: 609, color: '#0562FF' },
    title: { top: 680, weight: '500', color: WHITE, limit: 624 },
    rows: { icons: 'white', top: 764, step: 56, color: WHITE },
    code: { centre: FOOT, isCut: true },
  },
} satisfies Record<number, PosterTemplate>

/**
 * The union of the numbers above, not simply `number`: a list that names a poster without a
 * template fails to compile.
 */
export type PosterType = keyof typeof TEMPLATES
