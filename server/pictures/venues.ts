/*
 * Draws a sport's venue as a picture of 750 by 500: a landscape, an open field or a hall with
 * three courts side by side. For fields and halls the seed picks the colours and moves the eye to
 * the left, the middle or the right, so the same sport and seed give the same picture. Both derive
 * the camera from the size of the court and then paint from back to front, since nothing else
 * decides what hides what.
 */
import { pick } from '../pick'
import { COURTS } from './courts'
import { isLandscape, landscape } from './outdoors'
import { type Camera, camera, outline, type Point } from './space'
import { drawCourt, drawLegs, trace } from './stage'
import { disc, gradient, rect, scatter, shape, stroke, svg } from './svg'

const WIDTH = 750
const HEIGHT = 500

const HALLS: [wall: string, floor: string, court: string][] = [
  ['#e9eef2', '#c9a574', '#23935a'],
  ['#dfe8f5', '#8fa6c4', '#2f62c9'],
  ['#f4ece0', '#d2aa78', '#d9643a'],
  ['#e2f1ee', '#7fb8b0', '#12898c'],
]
const DAYS: [sky: string, haze: string, lawn: string][] = [
  ['#5fb6ee', '#e4f5fb', '#3f9e56'],
  ['#f0916a', '#fde3bd', '#4a8f4c'],
  ['#22355f', '#6d7fb0', '#2c6b52'],
]

export function venue(sport: string, seed: number) {
  if (isLandscape(sport)) return landscape(sport, seed)
  // Tennis is played outside for odd seeds and in the hall for even ones. field reads COURTS
  // without a fallback, so whatever counts as outside here must have an entry there; an unknown
  // sport goes to the hall.
  const isOutside = COURTS[sport]?.ground !== undefined || (sport === 'tennis' && seed % 2 === 1)
  return isOutside ? field(sport, seed) : hall(sport, seed)
}

/**
 * An upright wall across the view at distance x, standing on the floor; y is half its width and z
 * its full height.
 */
const box = (x: number, y: number, z: number): Point[] => [
  [x, -y, 0],
  [x, y, 0],
  [x, y, z],
  [x, -y, z],
]

function hall(sport: string, seed: number) {
  const court = COURTS[sport] ?? COURTS.badminton!
  const [wall, floor, color] = pick(HALLS, seed)
  const { length, width, margin, top = 0 } = court
  // Half the length of the hall: a court of 13.4 gives 6.7 + 2.5 = 9.2. The lower bound of 3.4
  // matters only for lengths under 1.8.
  const long = Math.max(length / 2 + 2.5, 3.4)
  // The distance between the middles of neighbouring courts. Width 6.1 with margin 1 gives 7.7, so
  // the floor's half width is about 12.7, while the outer courts end at 10.75.
  const step = width + Math.max(margin * 1.6, 1)
  const [half, high] = [step * 1.65, long * 1.05 + 0.8]
  // The eye stands outside the near end of the hall, at 2.1 times its half length, so that the
  // whole room lies ahead. seed % 3 shifts it by half a step to one side, not at all, or to the
  // other.
  const look = camera({
    eye: [-long * 2.1, ((seed % 3) - 1) * step * 0.5, high * 0.62],
    target: [0, 0, high * 0.34],
    zoom: 0.92,
    center: [375, 268],
    scale: WIDTH,
  })
  const courts = [-step, 0, step].map((offset) => {
    // Moves the point before projecting it, so one court drawn about 0 can be put in three places.
    // A second shift by top lifts the court to the height of the table, while the legs are drawn
    // from the floor and before it.
    const here: Camera = ([x, y, z = 0]) => look([x, y + offset, z])
    return (top ? drawLegs(court, here) : '') + drawCourt(court, ([x, y, z = 0]) => here([x, y, z + top]), color, 0.92)
  })
  return svg(
    [WIDTH, HEIGHT],
    rect(0, 0, WIDTH, HEIGHT, '#3a4656') +
      shape(outline(look, box(long, half, high)), wall) +
      windows(look, long, half, high) +
      [-1, 1]
        .map((side) =>
          shape(
            outline(look, [
              [-long, side * half, 0],
              [long, side * half, 0],
              [long, side * half, high],
              [-long, side * half, high],
            ]),
            wall,
            'opacity=".82"',
          ),
        )
        .join('') +
      shape(
        outline(look, [
          [-long, -half],
          [long, -half],
          [long, half],
          [-long, half],
        ]),
        floor,
      ) +
      courts.join('') +
      ceiling(look, long, half, high),
    'slice',
  )
}

function windows(look: Camera, x: number, half: number, high: number) {
  // Eight panes between -0.88 and 0.88 of the half width. With half = 11 the pane at 0 runs from
  // 0.33 to 2.17, and 0.66 of wall stays between two panes.
  const panes = [-4, -3, -2, -1, 0, 1, 2, 3].map((at): Point[] => {
    const [left, right] = [(at * half) / 4.4 + half * 0.03, ((at + 1) * half) / 4.4 - half * 0.03]
    return [
      [x, left, high * 0.55],
      [x, right, high * 0.55],
      [x, right, high * 0.82],
      [x, left, high * 0.82],
    ]
  })
  return (
    shape(panes.map((pane) => outline(look, pane)).join(''), '#9fd0ee') +
    shape(outline(look, box(x, half, high * 0.2)), '#000', 'opacity=".1"')
  )
}

/** Beams, and lamps between them. */
function ceiling(look: Camera, long: number, half: number, high: number) {
  const places = [-0.9, -0.45, 0, 0.45, 0.9].map((part) => part * long)
  const beams = places.map((x) =>
    trace(look, [
      [x, -half, high],
      [x, 0, high * 1.08],
      [x, half, high],
    ]),
  )
  const lamps = places.flatMap((x) =>
    [-0.62, 0, 0.62].map((part): Point[] => {
      const [y, z, size] = [part * half, high * 0.96, half * 0.13]
      return [
        [x - 0.2, y - size, z],
        [x + 0.2, y - size, z],
        [x + 0.2, y + size, z],
        [x - 0.2, y + size, z],
      ]
    }),
  )
  return (
    stroke(beams.join(''), '#ffffff', 5, 'opacity=".35"') +
    shape(lamps.map((lamp) => outline(look, lamp)).join(''), '#fffbe8')
  )
}

function field(sport: string, seed: number) {
  const court = COURTS[sport]!
  const [sky, haze, lawn] = pick(DAYS, seed)
  // A court may state how much of it to show; the camera and the floodlights then follow that
  // measure instead of the full length.
  const size = court.shown ?? court.length
  const look = camera({
    eye: [-size * 0.98, size * 0.22 * ((seed % 3) - 1), size * 0.19],
    target: [0, 0, 0],
    zoom: 0.94,
    center: [375, 330],
    scale: WIDTH,
  })
  // A point on the ground very far ahead lands practically on the horizon; its height in the
  // picture is where sky and lawn meet.
  const [, horizon] = look([1e6, 0, 0])
  // The middles run from -10 to 765 and so span the whole width. The lawn is painted later and
  // hides the lower half of each disc, which leaves a row of treetops.
  const trees = scatter(seed + 4, 26).map((value, index) =>
    disc(index * 31 - 10, horizon + 2, 16 + value * 20, index % 2 ? '#2f7d57' : '#3b8f62'),
  )
  return svg(
    [WIDTH, HEIGHT],
    gradient('sky', [sky, haze], 0) +
      rect(0, 0, WIDTH, horizon + 20, 'url(#sky)') +
      trees.join('') +
      rect(0, horizon, WIDTH, HEIGHT - horizon, lawn) +
      (court.ground === 'track' ? drawCourt(court, look, '#d65a3c', 1) : drawCourt(court, look, lawn)) +
      [-1, 1].map((side) => floodlight(look, size * 0.45, side * size * 0.52, size * 0.26)).join(''),
    'slice',
  )
}

function floodlight(look: Camera, x: number, y: number, high: number) {
  // Only the pole is drawn in perspective. The lamp head is placed at its projected top and has
  // the same size in pixels at any distance.
  const [left, top] = look([x, y, high])
  return (
    stroke(
      trace(look, [
        [x, y, 0],
        [x, y, high],
      ]),
      '#4a5568',
      5,
    ) +
    rect(left - 26, top - 16, 52, 26, '#4a5568', 4) +
    [-16, 0, 16].map((shift) => disc(left + shift, top - 3, 6.5, '#fff6d6')).join('')
  )
}
