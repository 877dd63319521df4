/*
 * Sends the points of a court through a camera function and returns bare SVG elements for the
 * caller to wrap. x runs along the length, y across the width and z upwards, with the middle of
 * the court at 0. SVG paints later elements over earlier ones, so the order in which the strings
 * are joined decides what covers what.
 */
import type { Court } from './courts'
import { type Camera, outline, painted, type Point } from './space'
import { round, shape, stroke } from './svg'

/**
 * Takes half measures: box(2, 1) is 4 by 2. The corners go round the edge in turn, so that the
 * outline does not cross itself.
 */
const box = (x: number, y: number): Point[] => [
  [-x, -y],
  [x, -y],
  [x, y],
  [-x, y],
]

/** The table under a table's lines: its legs and its shadow. */
export function drawLegs({ length, width, top = 0 }: Court, look: Camera) {
  const legs = box(length * 0.4, width * 0.4).map(([a, b]): Point[] => {
    return [
      [a, b, 0],
      [a, b, top],
    ]
  })
  // Half measures of 0.55 and 0.6 make the shadow 110% of the length and 120% of the width, so it
  // shows beyond the table.
  return (
    shape(outline(look, box(length * 0.55, width * 0.6)), '#000', 'opacity=".16"') +
    stroke(legs.map((leg) => trace(look, leg)).join(''), '#fff', 6, 'opacity=".6"')
  )
}

/** A court with its ground, lines, net and goals; `solid` is how much its colour covers the floor. */
export function drawCourt(court: Court, look: Camera, color: string, solid = 0.5) {
  const [x, y] = [court.length / 2, court.width / 2]
  const lines = court.lines.map((line) => painted(look, line, court.lineWidth * 1.5)).join('')
  return (
    shape(outline(look, box(x + court.margin, y + court.margin)), '#fff', 'opacity=".1"') +
    shape(outline(look, box(x, y)), color, `opacity="${solid}"`) +
    (court.ground === 'grass' ? mown(look, x + court.margin, y + court.margin) : '') +
    shape(lines, '#fff', 'opacity=".9"') +
    (court.net ? drawNet(look, court.net.half, court.net.height) : '') +
    (court.frames ? stroke(court.frames.map((frame) => trace(look, frame)).join(''), '#fff', 3.4) : '')
  )
}

/** A line through some points, as path data. */
export const trace = (look: Camera, points: Point[]) =>
  `M${points.map((point) => look(point).map(round).join()).join('L')}`

function mown(look: Camera, x: number, y: number) {
  const width = x / 7
  // With x = 70 a stripe is 10 wide and the seven centres lie 20 apart, from -60 to 60, which
  // leaves gaps as wide as the stripes.
  const stripes = [-6, -4, -2, 0, 2, 4, 6].map((at) =>
    outline(
      look,
      box(width / 2, y).map(([a, b]): Point => [a + at * width, b]),
    ),
  )
  return shape(stripes.join(''), '#fff', 'opacity=".07"')
}

function drawNet(look: Camera, half: number, height: number) {
  const columns = Array.from({ length: 25 }, (_, index) => (index / 12 - 1) * half)
  // A net above 1.2 has cloth 0.76 deep and stays open below: height 1.55 gives a foot of 0.79 and
  // rows at 0.98, 1.17 and 1.36. A lower net reaches down to 0.05.
  const foot = height > 1.2 ? height - 0.76 : 0.05
  const rows = [0.25, 0.5, 0.75].map((part) => foot + (height - foot) * part)
  const mesh = [
    ...columns.map((y): Point[] => [
      [0, y, foot],
      [0, y, height],
    ]),
    ...rows.map((z): Point[] => [
      [0, -half, z],
      [0, half, z],
    ]),
  ]
  const cloth: Point[] = [
    [0, -half, foot],
    [0, half, foot],
    [0, half, height],
    [0, -half, height],
  ]
  const posts: Point[][] = [
    [
      [0, -half, 0],
      [0, -half, height],
    ],
    [
      [0, half, 0],
      [0, half, height],
    ],
  ]
  return (
    shape(outline(look, cloth), '#fff', 'opacity=".16"') +
    stroke(mesh.map((line) => trace(look, line)).join(''), '#fff', 0.8, 'opacity=".5"') +
    stroke(posts.map((post) => trace(look, post)).join(''), '#fff', 4) +
    stroke(
      trace(look, [
        [0, -half, height],
        [0, half, height],
      ]),
      '#fff',
      4,
    )
  )
}
