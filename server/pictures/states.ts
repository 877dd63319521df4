/*
 * Makes two tables of pictures, keyed by picture name, whose values are functions that build the
 * SVG text when called. Short tuples of names and colours go through mapValues to a maker: nothing
 * draws a person with a thought bubble, outcome a large icon on a disc. Two outcomes that do not
 * fit this pattern are written out by hand. No chance is involved: colours and confetti follow
 * from the length of a name or a fixed seed, so a picture looks the same each time.
 */
import { pick } from '../pick'
import { bust } from './faces'
import { emojiAt, iconAt } from './icons'
import { ACCENT, GREEN, INK, mapValues, ORANGE, type Pictures, RED, TEAL, WHITE } from './kit'
import { disc, rect, scatter, stroke, svg } from './svg'

const GROUNDS = ['#e3f5f3', '#ece8fb', '#fdeedb', '#e2effc']

/** Somebody who looks for what is not there, and thinks of it. */
function nothing([person, icon]: [string, string]) {
  // The length of the name chooses the colour, so one person keeps one ground. 'man-look' gives 8
  // for a list of four, so this relies on pick to bring larger numbers into range.
  const ground = pick(GROUNDS, person.length)
  // The clip ends at y = 246, the middle line of the floor's ellipse, so the bust is cut off where
  // it meets the floor. The bubble comes last and lies over the person.
  return () =>
    svg(
      [360, 280],
      `<clipPath id="round"><path d="M0 0H360V246H0Z"/></clipPath>` +
        `<ellipse cx="180" cy="246" rx="150" ry="12" fill="#eef0f1"/>` +
        disc(168, 146, 100, ground) +
        `<g clip-path="url(#round)">${bust(person, 158, 250, 214)}</g>` +
        disc(248, 128, 7, WHITE, `stroke="#d9dee0" stroke-width="3"`) +
        rect(246, 26, 88, 84, WHITE, 30, 'stroke="#d9dee0" stroke-width="3"') +
        iconAt(icon, '#9aa5a9', 264, 42, 52),
    )
}

/** Empty lists. */
export const EMPTY: Pictures = mapValues<[person: string, icon: string]>(
  {
    'home/noData': ['man-look', 'magnifying-glass'],
    'wallt/not-data': ['woman-look', 'file-dashed'],
    'notice_msg/not-data': ['woman-waits', 'bell-z'],
    'club/sandglass': ['man-waiting', 'hourglass-medium'],
    'club/not-icon': ['woman-counts', 'ranking'],
    'club/not-album': ['man-camera', 'racquet'],
    'club/not-time': ['woman-calendar', 'calendar-blank'],
    'club-page/not-club': ['man-alone', 'users-three'],
    'coach/not-act': ['man-coach', 'calendar-x'],
    'coach/not-train': ['woman-trainer', 'chalkboard-teacher'],
    'clubLevel/no-record-icon': ['woman-record', 'medal'],
    'evaluate/write-img': ['woman-writes', 'note-pencil'],
    'active_detail/signUp_noData': ['man-first', 'user-plus'],
    'healthy-pages/history-empty': ['woman-heart', 'heartbeat'],
    'match/icon-badminton': ['man-badminton', 'racquet'],
  },
  nothing,
)

const confetti = (seed: number) =>
  scatter(seed, 14)
    .map((value, index) => {
      // Fourteen even steps round the circle, about 25.7 degrees each; the seed changes only the
      // distance from the middle.
      const angle = (index / 14) * 2 * Math.PI
      // From 108 to 138. Stretched by 1.2 across and 0.8 down, that is at most 166 and 110 from
      // the middle (180, 120), which keeps the anchor points inside 360 by 240.
      const reach = 108 + value * 30
      const [x, y] = [Math.round(180 + Math.cos(angle) * reach * 1.2), Math.round(120 + Math.sin(angle) * reach * 0.8)]
      const color = pick(['#ffb405', '#ff8fab', '#6a8bff', '#00c7bd'], index)
      // Odd pieces are dots and even ones are slips of paper, each turned about its own corner:
      // piece 2 by 80 degrees, piece 4 by 160.
      return index % 2
        ? disc(x, y, 6, color)
        : rect(x, y, 14, 8, color, 3, `transform="rotate(${index * 40} ${x} ${y})"`)
    })
    .join('')

/** How something ended, large. */
function outcome([icon, color, isGlad]: [icon: string, color: string, isGlad: boolean]) {
  // Confetti comes first and so lies behind the discs. Its seed is the length of the icon's name,
  // 10 for 'check-bold', so pictures with the same icon share one pattern.
  return () =>
    svg(
      [360, 240],
      (isGlad ? confetti(icon.length) : '') +
        disc(180, 120, 92, color, 'opacity=".14"') +
        disc(180, 120, 68, color) +
        iconAt(icon, WHITE, 138, 78, 84),
    )
}

/**
 * Turns the element it is put into about (80, 80), the middle of the 160 by 160 loading picture;
 * another size needs another centre.
 */
const TURNING =
  '<animateTransform attributeName="transform" type="rotate" from="0 80 80" to="360 80 80" dur="0.9s" ' +
  'repeatCount="indefinite"/>'

export const OUTCOMES: Pictures = {
  ...mapValues<[string, string, boolean]>(
    {
      'evaluate/ic_complete': ['star-fill', '#ffb405', true],
      'insure/sign-success': ['check-bold', TEAL, true],
      'config-icon/success-icon': ['check-bold', TEAL, true],
      'app/me/chuangjianchenggong': ['check-bold', TEAL, true],
      'putInAdPages/chuangjianchenggong': ['check-bold', TEAL, true],
      'active/success': ['check-bold', GREEN, true],
      'active/error': ['x-bold', RED, false],
      'app/me/zhuxiao': ['hourglass-medium-fill', ORANGE, false],
      'free-activity/daizhifu': ['ticket-fill', ORANGE, false],
      'me-page/settleLogo': ['storefront-fill', INK, false],
    },
    outcome,
  ),
  'pace-train/success': () =>
    svg([300, 200], `<g transform="translate(-30 -20)">${confetti(5)}</g>` + emojiAt('trophy', 90, 38, 120)),
  'config-icon/loading02': () =>
    svg(
      [160, 160],
      rect(0, 0, 160, 160, 'rgba(17,17,17,.72)', 28) +
        disc(80, 80, 36, 'none', 'stroke="#ffffff" stroke-opacity=".25" stroke-width="9"') +
        `<g>${stroke('M80 44A36 36 0 0 1 116 80', ACCENT, 9)}${TURNING}</g>`,
    ),
}
