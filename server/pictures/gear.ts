/*
 * Draws sports gear as pieces of SVG, put together once when the module loads. Each drawing is
 * centred near 0, 0, so gearAt can place and scale them all alike. It takes a drawing from GEAR,
 * else the icon named in ICONS, else a trophy. The rackets and balls use fixed clip ids, so two of
 * a kind in one picture would share the first one's clip.
 */
import { iconAt } from './icons'
import { disc, group, rect, shape, stroke } from './svg'

// What a sport is played with, in white lines around 0, 0 and about 200 high.

const WHITE = '#ffffff'
/**
 * Lets the ground show through; where two such areas overlap, the white gets stronger.
 */
const FAINT = 'rgba(255,255,255,.14)'

/**
 * Centres the lines on 0 in both directions: 9 lines with a gap of 13 lie at -52, -39 and so on up
 * to 52.
 */
const strings = (count: number, gap: number, reach: number) =>
  Array.from({ length: count }, (_, index) => (index - (count - 1) / 2) * gap)
    .map((at) => `M${at} ${-reach}V${reach}M${-reach} ${at}H${reach}`)
    .join('')

/** A racket with its head at the origin, leaning by some degrees. */
function racket(headWidth: number, headHeight: number, shaft: number, grip: number) {
  // y grows downwards from the middle of the head. For badminton the shaft ends at 52 + 62 = 114
  // and the grip at 150. The frame is drawn after the strings and covers their cut ends.
  const foot = headHeight + shaft
  return (
    `<clipPath id="head"><ellipse rx="${headWidth}" ry="${headHeight}"/></clipPath>` +
    `<ellipse rx="${headWidth}" ry="${headHeight}" fill="${FAINT}"/>` +
    `<g clip-path="url(#head)">${stroke(strings(9, 13, 80), WHITE, 1.6, 'opacity=".7"')}</g>` +
    `<ellipse rx="${headWidth}" ry="${headHeight}" fill="none" stroke="${WHITE}" stroke-width="7"/>` +
    stroke(`M0 ${headHeight}V${foot}`, WHITE, 5) +
    stroke(`M0 ${foot}v${grip}`, WHITE, 11)
  )
}

export const shuttle =
  shape('M-13 14L-27-34Q0-46 27-34L13 14Z', 'rgba(255,255,255,.25)') +
  stroke('M-13 14L-27-34Q0-46 27-34L13 14M-5 14L-10-39M5 14L10-39M-20-12Q0-20 20-12', WHITE, 3.4) +
  shape('M-14 14H14V18A14 14 0 0 1-14 18Z', WHITE)

/**
 * Seams may overrun the circle, as the clip cuts them off; the rim comes last to cover the cuts.
 */
const ball = (radius: number, seams: string, fill = FAINT) =>
  `<clipPath id="ball"><circle r="${radius}"/></clipPath>${disc(0, 0, radius, fill)}` +
  `<g clip-path="url(#ball)">${seams}</g>` +
  `<circle r="${radius}" fill="none" stroke="${WHITE}" stroke-width="6"/>`

const tennisBall = ball(26, stroke('M-26-14Q2 0-12 26M26 14Q-2 0 12-26', WHITE, 4))

const basketball = ball(74, stroke('M-74 0H74M0-74V74M-52-60Q-8 0-52 60M52-60Q8 0 52 60', WHITE, 5))

const patch = 'M0-24L23-7L14 20H-14L-23-7Z'
/**
 * Each outer patch is moved 72 up within its own turn, so the five spread around the ball. They
 * reach from 49 to 82 off the middle, and the clip at 74 trims them.
 */
const football = ball(
  74,
  shape(patch, WHITE) +
    stroke('M0-24V-50M23-7L48-16M14 20L30 42M-14 20L-30 42M-23-7L-48-16', WHITE, 5) +
    [0, 72, 144, 216, 288]
      .map((turn) => group(`rotate(${turn}) translate(0 -72)`, shape('M-24-10L-16 16L0 23L16 16L24-10Z', WHITE)))
      .join(''),
)

const volleyball = ball(
  74,
  [0, 120, 240]
    .map((turn) => group(`rotate(${turn})`, stroke('M0 0Q-8-44-44-64M0 0Q30-30 22-74M-18-26Q-46-14-70-34', WHITE, 5)))
    .join(''),
)

/**
 * Needs no clip: the side seams end at 58, 40, practically on the outline.
 */
const rugbyBall =
  `<ellipse rx="88" ry="54" fill="${FAINT}" stroke="${WHITE}" stroke-width="6"/>` +
  stroke('M-58-40Q-40 0-58 40M58-40Q40 0 58 40M-30 0H30M-20-9V9M-7-9V9M7-9V9M20-9V9', WHITE, 5)

const flyingDisc =
  `<ellipse cy="7" rx="92" ry="36" fill="${FAINT}"/>` +
  `<ellipse rx="92" ry="34" fill="${FAINT}" stroke="${WHITE}" stroke-width="6"/>` +
  `<ellipse cy="-4" rx="60" ry="19" fill="none" stroke="${WHITE}" stroke-width="3" opacity=".8"/>` +
  stroke('M-92 2Q-88 40 0 44Q88 40 92 2', WHITE, 5)

const paddle =
  rect(-44, -66, 88, 112, FAINT, 38, `stroke="${WHITE}" stroke-width="7"`) +
  stroke('M-28 30H28', WHITE, 4) +
  stroke('M0 48V92', WHITE, 14)

const HOLES: [x: number, y: number][] = [
  [0, 0],
  [-12, -10],
  [12, -10],
  [-10, 12],
  [11, 11],
]
const pickleBall = ball(24, HOLES.map(([x, y]) => disc(x, y, 3.4, WHITE)).join(''))

const bat =
  `<circle cy="-14" r="54" fill="${FAINT}" stroke="${WHITE}" stroke-width="7"/>` +
  stroke('M-36 26Q0 14 36 26', WHITE, 4) +
  stroke('M0 42V84', WHITE, 15)

/**
 * Only the large thing is turned. The small one is placed outside that group, so x and y count in
 * upright directions and size changes it alone.
 */
const leaning = (turn: number, thing: string, x: number, y: number, small: string, size = 1) =>
  group(`rotate(${turn})`, thing) + group(`translate(${x} ${y}) scale(${size})`, small)

const GEAR: Partial<Record<string, string>> = {
  badminton: leaning(28, racket(42, 52, 62, 36), 88, -20, group('rotate(-32)', shuttle), 0.8),
  tennis: leaning(30, racket(50, 62, 26, 44), 92, -24, tennisBall),
  basketball,
  football,
  volleyball,
  rugby: group('rotate(-24)', rugbyBall),
  frisbee: group('rotate(-14)', flyingDisc),
  pickleball: leaning(26, paddle, 86, -30, pickleBall),
  pingpong: leaning(28, bat, 78, -36, disc(0, 0, 13, WHITE)),
}

/** Sports that an icon stands for. */
const ICONS: Partial<Record<string, string>> = {
  athletics: 'person-simple-run',
  athletics_team: 'person-simple-run',
  ski: 'person-simple-ski',
  hiking: 'person-simple-hike',
  cycling: 'bicycle',
  cat_mouse: 'cat',
}

export function gearAt(sport: string, x: number, y: number, scale: number) {
  // A box of 192 starting at -96 puts the icon's middle at 0, 0 like the drawings. Names in ICONS
  // must exist in the Phosphor set, or iconAt throws.
  const thing = GEAR[sport] ?? iconAt(ICONS[sport] ?? 'trophy', WHITE, -96, -96, 192)
  // The scale applies before the move, so x and y stay in the units of the picture.
  return group(`translate(${x} ${y}) scale(${scale})`, thing)
}
