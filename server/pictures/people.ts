/*
 * Draws 750 by 500 pictures of people as SVG text: a row of posers before a wall, or one person
 * beside a piece of sports gear. The seed picks the colours and the head count and goes into the
 * name given to bust. Later parts cover earlier ones, so walls come first and people last.
 */
import { pick } from '../pick'
import { bust } from './faces'
import { gearAt } from './gear'
import { disc, gradient, rect, scatter, stroke, svg } from './svg'

const WIDTH = 750
/**
 * backdrop writes 330 + 170 = 500 and 750 as plain numbers, so a change here must be carried there
 * too.
 */
const HEIGHT = 500
const WALLS: [wall: string, floor: string][] = [
  ['#2aa866', '#15804a'],
  ['#4d7fe0', '#2854ad'],
  ['#f2a25c', '#dd6f3f'],
  ['#1fb5a8', '#0f7f85'],
  ['#8b74e3', '#5940b4'],
]

/** Players who pose for the album in front of their court. */
export function groupPhoto(seed: number) {
  const [wall, floor] = pick(WALLS, seed)
  const count = 3 + (seed % 4)
  const places = scatter(seed + 2, count)
  const size = 400 - count * 18
  const people = places.map((value, index) => {
    // The row is centred: three people stand 213 apart at about 162, 375 and 588, six stand about
    // 117 apart from 83 to 667.
    const x = WIDTH / 2 + (index - (count - 1) / 2) * (580 / count + 20)
    return bust(
      `${index % 2 ? 'woman' : 'man'}-photo-${seed}-${index}`,
      x,
      HEIGHT + 8 + (index % 2) * 26 - value * 12,
      size,
    )
  })
  return svg([WIDTH, HEIGHT], rect(0, 0, WIDTH, HEIGHT, wall) + backdrop(seed, floor) + people.join(''), 'slice')
}

/** A court wall: a light strip, a net line, what they play with. */
function backdrop(seed: number, floor: string) {
  const sport = pick(['badminton', 'basketball', 'tennis', 'football', 'frisbee', 'volleyball'], seed)
  return (
    gradient('shine', ['#ffffff55', '#ffffff00']) +
    rect(0, 0, WIDTH, HEIGHT, 'url(#shine)') +
    rect(0, 330, WIDTH, 170, floor) +
    stroke('M0 330H750', '#ffffff', 5, 'opacity=".8"') +
    disc(120, 96, 60, '#ffffff', 'opacity=".1"') +
    disc(640, 200, 96, '#ffffff', 'opacity=".08"') +
    gearAt(sport, 122, 104, 0.66) +
    gearAt(sport, 640, 92, 0.5)
  )
}

/** A coach or player alone, with the sport's ball or racket. */
export function portrait(sport: string, seed: number) {
  const [from, to] = pick(WALLS, seed)
  return svg(
    [WIDTH, HEIGHT],
    gradient('wall', [from, to]) +
      rect(0, 0, WIDTH, HEIGHT, 'url(#wall)') +
      disc(300, 300, 230, '#ffffff', 'opacity=".14"') +
      gearAt(sport, 590, 170, 1) +
      bust(`${seed % 2 ? 'woman' : 'man'}-coach-${seed}`, 300, HEIGHT + 4, 460),
    'slice',
  )
}
