/*
 * Draws wide banners over a court scene, and square crests with an emblem on a coloured field. In
 * both, the seed given by the caller settles what varies.
 */
import { pick } from '../pick'
import { gearAt } from './gear'
import { WHITE } from './kit'
import { cover } from './scenes'
import { disc, gradient, inside, rect, svg, text } from './svg'

const WIDTH = 750
const HEIGHT = 340

/** A wide scene for carousels, with its words on the left: players would stand behind them. */
export function banner(sport: string, seed: number, title = '', line = '') {
  // Changing y2 from 1 to 0 levels the gradient, so that it fades sideways from the words. It
  // relies on the exact text that gradient writes; with other text the replace would silently do
  // nothing.
  const shade = gradient('shade', ['#111111a6', '#11111100']).replace('y2="1"', 'y2="0"')
  return svg(
    [WIDTH, HEIGHT],
    `<g transform="translate(0 -20)">${inside(cover(sport, seed, 'court'))}</g>` +
      (title ? shade + rect(0, 0, 520, HEIGHT, 'url(#shade)') : '') +
      text(title, 54, 128, title.length > 10 ? 38 : 48, { color: WHITE, weight: 800, align: 'start' }) +
      text(line, 55, 184, 26, { color: WHITE, weight: 400, align: 'start' }),
    'slice',
  )
}

const CRESTS = [
  ['#23a35b', '#0d5a24'],
  ['#3f72d4', '#173f8f'],
  ['#f0894a', '#b0402a'],
  ['#16b3a4', '#0a5a69'],
  ['#7d63dc', '#3c2787'],
]
const EMBLEMS = ['badminton', 'basketball', 'football', 'frisbee', 'tennis', 'volleyball', 'rugby']

/** The crest of a club or an institution. */
export function crest(sport: string, seed: number) {
  // These two names stand for no sport, so the seed picks an emblem, as it also picks the colours.
  const emblem = sport === 'logo' || sport === 'institution' ? pick(EMBLEMS, seed) : sport
  return svg(
    [240, 240],
    gradient('crest', pick(CRESTS, seed)) +
      rect(0, 0, 240, 240, 'url(#crest)') +
      disc(120, 120, 98, 'none', 'stroke="#fff" stroke-width="4" opacity=".55"') +
      disc(120, 120, 88, '#ffffff1f') +
      gearAt(emblem, 116, 116, 0.78),
  )
}
