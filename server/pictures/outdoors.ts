/*
 * Paints a 750 x 500 scene for an outdoor activity, with sky, sun, ridges, foreground and gear.
 * LANDS holds the colours and the foreground for each kind, and landscape stacks the layers from
 * back to front. The seed picks the sky, places the sun and feeds scatter, which shapes ridges,
 * trees and houses.
 */
import { pick } from '../pick'
import { gearAt } from './gear'
import { disc, gradient, rect, round, scatter, shape, stroke, svg } from './svg'

const WIDTH = 750
const HEIGHT = 500

interface Land {
  /** Sky from top to bottom, one list a mood. */
  skies: string[][]
  /** From the far ridge to the near one. */
  ridges: string[]
  /** High and sharp, or low and soft. */
  peaks: boolean
  /**
   * Draws the foreground, laid over the ridges. It may ignore the seed, as cycling does with its
   * fixed road.
   */
  near: (seed: number) => string
}

/** A line of hills or mountains across the picture, filled to its foot. */
function ridge(top: number, rise: number, color: string, seed: number, peaks: boolean) {
  const places = scatter(seed, 7)
  // Seven points at steps of 125 span exactly the width of 750. They swing below and above top in
  // turn: with top 240, rise 76 and a value of 0.5, an even point lies near 293 and an odd one
  // near 187.
  const points = places.map((value, index): [x: number, y: number] => [
    index * 125,
    round(top + (index % 2 ? -1 : 1) * rise * (0.4 + value * 0.6)),
  ])
  const line = peaks
    ? points.map((point) => point.join()).join('L')
    : points
        .map(([x, y], index) => {
          // Both control points sit 62 along, about half a step, at the heights of their own ends,
          // so the curve is level at each point and has no kinks. The first point has no
          // predecessor and just starts the path.
          const [lastX, lastY] = points[index - 1] ?? [x, y]
          return index ? `C${lastX + 62},${lastY} ${x - 62},${y} ${x},${y}` : `${x},${y}`
        })
        .join('')
  return shape(`M${line}L${WIDTH},${HEIGHT}H0Z`, color)
}

/**
 * The outline ends at 0.9 of the size below the tip, so a tree of 60 stops 6 above foot.
 */
const tree = (x: number, foot: number, size: number, color: string) =>
  `<path d="M${x} ${foot - size}l${size * 0.28} ${size * 0.5}h${-size * 0.1}l${size * 0.2} ${size * 0.4}` +
  `h${-size * 0.76}l${size * 0.2} ${-size * 0.4}h${-size * 0.1}Z" fill="${color}"/>`

const trees = (seed: number, color: string, snow = false) =>
  scatter(seed + 9, 9)
    .map((value, index) => tree(30 + index * 88 + value * 50, (snow ? 420 : 440) + value * 60, 60 + value * 40, color))
    .join('')

const LANDS: Record<string, Land> = {
  ski: {
    skies: [
      ['#5aa9ee', '#cfe9fb'],
      ['#7d83d8', '#f6cfd8'],
      ['#27417a', '#7fa6d8'],
    ],
    ridges: ['#b9d3ec', '#dcebf7', '#ffffff'],
    peaks: true,
    near: (seed) =>
      stroke(
        'M-20 500C180 460 330 470 420 400S560 340 620 330M10 520C210 476 350 486 440 412S570 350 632 336',
        '#bcd3e8',
        3,
      ) + trees(seed, '#3d6f8f', true),
  },
  hiking: {
    skies: [
      ['#62b8e8', '#e2f4e9'],
      ['#f2a065', '#fde6c0'],
      ['#4d8fa8', '#d9eedd'],
    ],
    ridges: ['#9cc9b8', '#5fa583', '#2f7d57'],
    peaks: true,
    near: (seed) =>
      shape('M300 500Q420 440 360 404T420 330L428 330Q392 372 410 402T420 500Z', '#f3e3bd') + trees(seed, '#1d5c3f'),
  },
  cycling: {
    skies: [
      ['#58b5ef', '#dff3fb'],
      ['#f08a6b', '#fddcae'],
      ['#5b6fc4', '#f2c9cf'],
    ],
    ridges: ['#a9d6b4', '#74bb86', '#3f9a63'],
    peaks: false,
    near: () =>
      shape('M150 500C260 420 560 430 470 352L486 352C640 420 420 430 420 500Z', '#4a5568') +
      stroke('M285 500C350 430 590 424 478 354', '#ffffff', 4, 'stroke-dasharray="16 14"'),
  },
  cat_mouse: {
    skies: [
      ['#1c1f4a', '#5b4a9c'],
      ['#0f2745', '#2f7a8f'],
      ['#2c1745', '#b0507f'],
    ],
    ridges: [],
    peaks: false,
    // The pale far houses come first, then the dark near ones; seed + 3 gives the second row other
    // heights.
    near: (seed) => skyline(seed, 250, '#ffffff', 0.1) + skyline(seed + 3, 330, '#0b0d24', 0.75),
  },
}

/** Houses with lit windows. */
function skyline(seed: number, top: number, color: string, opacity: number) {
  const houses = scatter(seed + 5, 10).map((value, index) => {
    const [x, y] = [index * 76 - 6, round(top + value * 90)]
    // Eight places in two columns and four rows, lit above 0.45. Place 5 is column 1, row 2, at x
    // + 42, y + 78.
    const windows = scatter(seed + index, 8).map((lit, at) =>
      lit > 0.45
        ? rect(x + 14 + (at % 2) * 28, y + 18 + (at >> 1) * 30, 14, 16, '#ffd166', 2, `opacity="${opacity}"`)
        : '',
    )
    return rect(x, y, 70, HEIGHT - y, color, 3, `opacity="${opacity}"`) + windows.join('')
  })
  return houses.join('')
}

export const isLandscape = (kind: string) => kind in LANDS

export function landscape(kind: string, seed: number) {
  // The ! merely quiets the type check: a kind that LANDS lacks throws here.
  const { skies, ridges, peaks, near } = LANDS[kind]!
  // Ridges start at 240, 315 and 390. In mountain lands their rise shrinks from 76 to 60 to 44,
  // and the nearest one is drawn soft.
  const hills = ridges.map((color, index) =>
    ridge(240 + index * 75, peaks ? 76 - index * 16 : 26, color, seed * 7 + index + 2, peaks && index < 2),
  )
  return svg(
    [WIDTH, HEIGHT],
    gradient('sky', pick(skies, seed), 0) +
      rect(0, 0, WIDTH, HEIGHT, 'url(#sky)') +
      disc(150 + (seed % 4) * 70, 130, 42, '#ffffff', 'opacity=".75"') +
      hills.join('') +
      near(seed) +
      gearAt(kind, 595, 155, 0.88),
    'slice',
  )
}
