/*
 * Draws the pictures of the club ranks, the medals for places and the discount badges, and offers
 * them as LEVELS, a table from picture name to a function that returns the SVG. RANKS holds the
 * colours, name and icon that the drawing functions share, and its order matters, since a rank's
 * position gives the number in its picture names. perRank builds the entries of one rank, numbers
 * builds runs of numbered names, and LEVELS merges both when the module loads. The drawing itself
 * waits until an entry is called.
 */
import { pick } from '../pick'
import { rays } from './grounds'
import { iconAt } from './icons'
import { type Pictures, WHITE, widthOf } from './kit'
import { disc, gradient, group, rect, scatter, shape, stroke, svg, text } from './svg'

/**
 * Colours must be six-digit hex: crest and ornament append 00 to ground[1] and to a metal tone to
 * get the same colour fully transparent.
 */
interface Rank {
  name: string
  /** Light and deep tone of its metal. */
  metal: [light: string, deep: string]
  /** Ground of its pages, from the upper left to the lower right. */
  ground: [from: string, to: string]
  /**
   * Colour of the rank's written name and of its benefit icons.
   */
  letters: string
  /**
   * Full icon name with its weight, such as shield-fill, since emblem passes it on unchanged.
   */
  icon: string
  /** White words stand on it. */
  isDark?: boolean
}

/** The alliance's six ranks, 1 to 6. */
const RANKS: Rank[] = [
  {
    name: '青铜',
    metal: ['#f3bd8c', '#b4642e'],
    ground: ['#fbe3cc', '#eeb285'],
    letters: '#803500',
    icon: 'shield-fill',
  },
  {
    name: '白银',
    metal: ['#d4e0f3', '#7d97c9'],
    ground: ['#e9f1fd', '#acc6f0'],
    letters: '#153f8c',
    icon: 'shield-star-fill',
  },
  {
    name: '黄金',
    metal: ['#ffe07a', '#e9930c'],
    ground: ['#fff0bf', '#ffc457'],
    letters: '#8f2400',
    icon: 'medal-fill',
  },
  {
    name: '钻石',
    metal: ['#b9a4ff', '#5b34e6'],
    ground: ['#8f73f5', '#4d2bd0'],
    letters: '#671dfc',
    icon: 'diamond-fill',
    isDark: true,
  },
  {
    name: '大师',
    metal: ['#ffd98f', '#e08a1a'],
    ground: ['#fff1d6', '#ffd08a'],
    letters: '#ce6b00',
    icon: 'trophy-fill',
  },
  {
    name: '王者',
    metal: ['#ff9a76', '#d0271b'],
    ground: ['#ffe0cb', '#ff9f7d'],
    letters: '#bf0000',
    icon: 'crown-fill',
  },
]

/**
 * The shield is drawn on a 100 x 100 field and scaled, so size 150 gives a factor of 1.5. It
 * brings its own gradient called metal, so a picture that contains an emblem needs other names for
 * its further gradients, as rim and ground are.
 */
const emblem = ({ metal, icon }: Rank, x: number, y: number, size: number) =>
  gradient('metal', metal) +
  group(
    `translate(${x} ${y}) scale(${size / 100})`,
    shape('M50 2L90 20V52Q88 82 50 98Q12 82 10 52V20Z', 'url(#metal)') +
      shape('M50 11L82 26V52Q80 76 50 89Q20 76 18 52V26Z', '#fff', 'opacity=".22"') +
      iconAt(icon, WHITE, 27, 25, 46),
  )

/** The badge beside a club's name, 100 x 44. */
function badge(rank: Rank, star?: number) {
  const [light, deep] = rank.metal
  // Without a star the rank's name stands alone, and the text below grows from 34 to 38 to fill
  // the freed room.
  const words = star ? `${rank.name}${star}` : rank.name
  return svg(
    [200, 88],
    gradient('rim', [light, WHITE, light]) +
      rect(28, 16, 168, 56, deep, 28, 'stroke="url(#rim)" stroke-width="3"') +
      rect(36, 20, 152, 24, WHITE, 12, 'opacity=".16"') +
      text(words, 132, 44, star ? 34 : 38, { color: WHITE, weight: 700, more: 'letter-spacing="1"' }) +
      emblem(rank, 0, 2, 84),
  )
}

/** Rays and lights behind the header of a rank's pages. */
function header(rank: Rank, width: number, height: number) {
  // Each value serves twice: as the x of its own light and as the y of another one. The index + 7
  // reaches 24 in a list of 18, so this relies on pick accepting an index past the end. The radii
  // run through 2, 4, 6 and 8.
  const lights = scatter(rank.name.charCodeAt(0), 18).map((value, index, all) =>
    disc(
      Math.round(value * width),
      Math.round(pick(all, index + 7) * height),
      2 + (index % 4) * 2,
      WHITE,
      'opacity=".5"',
    ),
  )
  // Rays and emblem share one centre, at 0.8 of the width and 0.4 of the height. For 750 x 520
  // that is 600, 208, so the emblem of 150 starts 75 before it, at 525, 133.
  return svg(
    [width, height],
    gradient('ground', rank.ground) +
      rect(0, 0, width, height, 'url(#ground)') +
      rays(width * 0.8, height * 0.4) +
      lights.join('') +
      emblem(rank, width * 0.8 - 75, height * 0.4 - 75, 150),
    'slice',
  )
}

/**
 * Four leaves hang on one stem, each 20 lower and 2 further left than the last. The leaf's path
 * reaches up to y = -8, so the first shift of 14 keeps it inside the picture.
 */
const ear = ({ metal }: Rank) =>
  svg(
    [48, 96],
    [14, 34, 54, 74]
      .map((y, index) =>
        shape('M30 14Q6 8 12-8Q30-6 30 14Z', pick(metal, index), `transform="translate(${-2 * index} ${y})"`),
      )
      .join('') + stroke('M34 8Q30 50 20 92', metal[1], 3),
  )

/**
 * The x of 72 suits names of two characters: 2 x 64 + 16 makes a width of 144, and 72 is its
 * middle. A longer name would need another x.
 */
const nameOf = ({ name, letters }: Rank) =>
  svg(
    [widthOf(name, 64) + 16, 80],
    text(name, 72, 40, 64, { color: letters, weight: 800, more: 'font-style="italic"' }),
  )

/** What the header fades into, at the upper edge of the content. */
const crest = ({ ground }: Rank) =>
  svg(
    [750, 160],
    gradient('ground', [ground[1], `${ground[1]}00`], 0) + rect(0, 0, 750, 160, 'url(#ground)'),
    'stretch',
  )

/**
 * Fades to white at the foot, except for a dark rank, which keeps its deep ground all the way down
 * so that white words stay readable.
 */
const panel = ({ ground, isDark }: Rank) =>
  svg(
    [694, 600],
    gradient('ground', [ground[0], isDark ? ground[1] : WHITE], 0) + rect(0, 0, 694, 600, 'url(#ground)', 24),
    'stretch',
  )

const gain = ({ metal }: Rank) =>
  svg([132, 40], gradient('pill', [metal[1], metal[0]]) + rect(0, 0, 132, 40, 'url(#pill)', 20))

const ornament = ({ metal, isDark }: Rank) => {
  // A dark rank takes its light metal tone, which stands out from the deep ground; the others take
  // the deep one.
  const color = metal[isDark ? 0 : 1]
  return svg(
    [96, 20],
    gradient('line', [`${color}00`, color]) +
      rect(0, 9, 74, 3, 'url(#line)') +
      group('rotate(45 84 10)', rect(78, 4, 12, 12, color)),
  )
}

/**
 * The order gives the numbers 1 to 4 in the picture names. The weight is left out because benefit
 * appends -duotone.
 */
const BENEFITS = ['medal', 'trend-up', 'handshake', 'star']
const benefit = ({ metal, letters }: Rank, icon: string) =>
  svg([96, 96], disc(48, 48, 46, metal[0], 'opacity=".35"') + iconAt(`${icon}-duotone`, letters, 20, 20, 56))

const MEDALS: [light: string, deep: string][] = [
  ['#ffe07a', '#f0a316'],
  ['#e3ebf6', '#97abc9'],
  ['#f6c69c', '#c0763d'],
]

/** Places 1 to 3. */
const medal = (place: number) => {
  const [light, deep] = pick(MEDALS, place - 1)
  return svg(
    [80, 96],
    shape('M20 2H38L46 40H30Z', '#f0483c') +
      shape('M60 2H42L34 40H50Z', '#ff7a6b') +
      gradient('metal', [light, deep]) +
      disc(40, 60, 33, 'url(#metal)') +
      disc(40, 60, 25, 'none', 'stroke="#fff" stroke-width="2" opacity=".7"') +
      text(String(place), 40, 60, 34, { color: WHITE, weight: 800 }),
  )
}

/** A member's discount level, V0 to V6. */
const discountLevel = (level: number) => {
  // Level 0 has no rank behind it and gets grey tones; V1 to V6 borrow the metal of the rank with
  // the same number.
  const [light, deep] = level ? pick(RANKS, level - 1).metal : ['#c3cfd5', '#7d8f97']
  return svg(
    [120, 42],
    gradient('metal', [deep, light]) +
      rect(0, 0, 120, 42, deep, 21) +
      rect(0, 0, 120, 42, 'url(#metal)', 21, 'opacity=".6"') +
      iconAt('crown-simple-fill', WHITE, 14, 7, 28) +
      text(`V${level}`, 74, 21, 30, { color: WHITE, weight: 800 }),
  )
}

/**
 * Path and drawing receive the same number, counted from first. With a count of 7 and first = 0,
 * the names run from V0 to V6.
 */
const numbers = (path: (at: number) => string, count: number, draw: (at: number) => string, first = 1): Pictures =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [path(index + first), () => draw(index + first)]))

const perRank = (rank: Rank, index: number): Pictures => {
  const level = index + 1
  // The fifth rank's pictures were drawn twice; the app asks for the second set.
  const [second, third] = level === 5 ? ['2-5', '5-2'] : [`-${level}`, String(level)]
  // The names are irregular because the app asks for exactly these. Rank 3 gives level-bg-3 and
  // ear-icon-3, while rank 5 gives level-bg2-5, ear-icon-5-2, dan-level-icon-52-1 and
  // dan5-benefits3-1.
  return {
    [`clubLevel/level-bg${second}`]: () => header(rank, 750, 520),
    [`clubLevel/level-text${second}`]: () => nameOf(rank),
    [`clubLevel/ear-icon-${third}`]: () => ear(rank),
    [`clubLevel/main-bg1-${third}`]: () => crest(rank),
    [`clubLevel/lightning-icon-${level}`]: () => svg([48, 48], iconAt('lightning-fill', rank.metal[1], 0, 0, 48)),
    [`clubLevel/rank-bg1-${level}`]: () => gain(rank),
    [`clubLevel/dan${level}-content-bg${level === 5 ? 2 : ''}`]: () => panel(rank),
    // Rank 4 has no number here. Ranks 5 and 6 share rule-line-icon5, and as LEVELS merges the
    // ranks in order, the sixth rank's ornament is the one that stays.
    [`clubLevel/rule-line-icon${[1, 2, 3, '', 5, 5][index]}`]: () => ornament(rank),
    ...numbers(
      (star) => `clubLevel/dan-level-icon-${level === 5 ? 52 : level}-${star}`,
      4,
      (star) => badge(rank, star),
    ),
    ...numbers(
      (at) => `clubLevel/dan${level}-benefits${level === 5 ? '3-' : ''}${at}`,
      4,
      (at) => benefit(rank, pick(BENEFITS, at - 1)),
    ),
  }
}

/**
 * Later entries replace earlier ones of the same name, so the order of the spreads counts. Medals
 * and discount levels are listed under several folders with one drawing function behind them.
 */
export const LEVELS: Pictures = {
  ...RANKS.map(perRank).reduce((all, one) => ({ ...all, ...one })),
  'clubLevel/dan-level-icon-6': () => badge(pick(RANKS, 5)),
  ...numbers((place) => `clubLevel/rank1-${place}`, 3, medal),
  ...numbers((place) => `club/no${place}`, 3, medal),
  ...numbers((place) => `years_ummarize26/step12-no${place}`, 3, medal),
  ...numbers((level) => `club-page/V${level}`, 7, discountLevel, 0),
  ...numbers((level) => `club-page/level${level}`, 7, discountLevel, 0),
  'club/major/diamond-icon': () =>
    svg(
      [96, 96],
      gradient('gem', ['#ffd75e', '#ff9d1c']) +
        group(
          'rotate(45 48 48)',
          rect(18, 18, 60, 60, 'url(#gem)', 12) + rect(18, 18, 60, 30, WHITE, 12, 'opacity=".22"'),
        ),
    ),
}
