/*
 * Keeps the lines, nets and frames of the playing areas as plain data in metres. Small helpers
 * turn a few numbers into lines of points, and bothEnds adds a copy with x negated, so a court can
 * spell out one end and list what spans the middle separately. Points with a third number carry a
 * height, as in hoops, goals and posts. All courts are built once, when the module loads, and are
 * looked up by sport in COURTS.
 */
import { arc, type Point } from './space'

/** A court in metres, its middle at 0, 0; x runs along it. */
export interface Court {
  length: number
  width: number
  /**
   * Each inner list is one unbroken line through its points. The numbers don't follow from length
   * and width, so a change of size has to be made in both places.
   */
  lines: Point[][]
  /** Room around the court that has the court's colour. */
  margin: number
  lineWidth: number
  /**
   * half runs from the middle to one end: in tennis it is 6, which takes the net half a metre past
   * the side lines at 5.5.
   */
  net?: { height: number; half: number }
  /** Frames that stand on the court, as poles from point to point. */
  frames?: Point[][]
  ground?: 'grass' | 'track'
  /** Its height, when it is a table. */
  top?: number
  /** How many metres a picture shows, when not the whole length. */
  shown?: number
}

/**
 * The first corner comes again at the end to close the outline.
 */
const box = (x1: number, y1: number, x2: number, y2: number): Point[] => [
  [x1, y1],
  [x2, y1],
  [x2, y2],
  [x1, y2],
  [x1, y1],
]
const across = (x: number, half: number): Point[] => [
  [x, -half],
  [x, half],
]
const along = (y: number, from: number, to: number): Point[] => [
  [from, y],
  [to, y],
]
/** The same lines on both halves. */
const bothEnds = (lines: Point[][]) => [...lines, ...lines.map((line) => line.map(([x, y, z]): Point => [-x, y, z]))]

const badminton: Court = {
  length: 13.4,
  width: 6.1,
  margin: 1.5,
  lineWidth: 0.07,
  net: { height: 1.5, half: 3.05 },
  lines: [
    box(-6.7, -3.05, 6.7, 3.05),
    along(-2.59, -6.7, 6.7),
    along(2.59, -6.7, 6.7),
    ...bothEnds([across(1.98, 3.05), across(5.94, 3.05), along(0, 1.98, 6.7)]),
  ],
}

/**
 * The halves of 23.77 and 10.97 are rounded to 11.9 and 5.5. The centre line from -6.4 to 6.4
 * already spans both halves; inside bothEnds it would be there twice.
 */
const tennis: Court = {
  length: 23.77,
  width: 10.97,
  margin: 3.5,
  lineWidth: 0.12,
  net: { height: 1, half: 6 },
  lines: [
    box(-11.9, -5.5, 11.9, 5.5),
    along(-4.1, -11.9, 11.9),
    along(4.1, -11.9, 11.9),
    along(0, -6.4, 6.4),
    ...bothEnds([across(6.4, 4.1), along(0, 11.5, 11.9)]),
  ],
}

const pickleball: Court = {
  length: 13.4,
  width: 6.1,
  margin: 1.8,
  lineWidth: 0.08,
  net: { height: 0.9, half: 3.3 },
  lines: [box(-6.7, -3.05, 6.7, 3.05), ...bothEnds([across(2.13, 3.05), along(0, 2.13, 6.7)])],
}

const volleyball: Court = {
  length: 18,
  width: 9,
  margin: 2.6,
  lineWidth: 0.1,
  net: { height: 2.4, half: 4.8 },
  lines: [box(-9, -4.5, 9, 4.5), across(0, 4.5), ...bothEnds([across(3, 4.5)])],
}

/**
 * Post with arm, backboard and ring for the end where x is positive. With x at 12.6 the post
 * stands at 14.2, just behind the end line at 14, and the board hangs at 12.9.
 */
const hoop = (x: number): Point[][] => [
  [
    [x + 1.6, 0, 0],
    [x + 1.6, 0, 3.1],
    [x + 0.3, 0, 3.3],
  ],
  [
    [x + 0.3, -0.9, 2.9],
    [x + 0.3, 0.9, 2.9],
    [x + 0.3, 0.9, 4],
    [x + 0.3, -0.9, 4],
    [x + 0.3, -0.9, 2.9],
  ],
  arc(x - 0.1, 0, 0.3).map(([a, b]) => [a, b, 3.05]),
]

/**
 * The circle of 6.75 around 12.4 reaches y 6.6 near x 11, where the straight pieces to the end
 * line take over. Change radius, centre and straights together.
 */
const basketball: Court = {
  length: 28,
  width: 15,
  margin: 2.5,
  lineWidth: 0.11,
  frames: bothEnds(hoop(12.6)),
  lines: [
    box(-14, -7.5, 14, 7.5),
    across(0, 7.5),
    arc(0, 0, 1.8),
    ...bothEnds([
      box(8.2, -2.45, 14, 2.45),
      arc(8.2, 0, 1.8),
      arc(12.4, 0, 6.75, 0.285, 0.715),
      along(-6.6, 11, 14),
      along(6.6, 11, 14),
    ]),
  ],
}

/**
 * The front frame, then the slanted outline from the crossbar down to the ground behind it. Depth
 * is added to x, so this fits the positive end, and mirroring turns the other goal outwards too.
 */
const goal = (x: number, half: number, height: number, depth: number): Point[][] => [
  [
    [x, -half, 0],
    [x, -half, height],
    [x, half, height],
    [x, half, 0],
  ],
  [
    [x, -half, height],
    [x + depth, -half, 0],
    [x + depth, half, 0],
    [x, half, height],
  ],
]

const football: Court = {
  length: 60,
  width: 40,
  margin: 4,
  lineWidth: 0.28,
  ground: 'grass',
  frames: bothEnds(goal(30, 3.6, 2.6, 2)),
  lines: [
    box(-30, -20, 30, 20),
    across(0, 20),
    arc(0, 0, 7),
    arc(0, 0, 0.3),
    ...bothEnds([
      box(20, -12, 30, 12),
      box(26, -6, 30, 6),
      arc(22, 0, 6, 0.31, 0.69),
      arc(30, 20, 1, 0.5, 0.75),
      arc(30, -20, 1, 0.25, 0.5),
    ]),
  ],
}

const posts = (x: number): Point[][] => [
  [
    [x, -2.8, 0],
    [x, -2.8, 11],
  ],
  [
    [x, 2.8, 0],
    [x, 2.8, 11],
  ],
  [
    [x, -2.8, 3],
    [x, 2.8, 3],
  ],
]

/**
 * The posts stand on the lines at 30, so both numbers must move together.
 */
const rugby: Court = {
  length: 70,
  width: 40,
  margin: 4,
  lineWidth: 0.3,
  ground: 'grass',
  frames: bothEnds(posts(30)),
  lines: [
    box(-36, -20, 36, 20),
    across(0, 20),
    along(-15, -27, 27),
    along(15, -27, 27),
    ...bothEnds([across(30, 20), across(17, 20), across(8, 20)]),
  ],
}

const frisbee: Court = {
  length: 60,
  width: 26,
  margin: 5,
  lineWidth: 0.26,
  ground: 'grass',
  lines: [
    box(-30, -13, 30, 13),
    ...bothEnds([
      across(18, 13),
      [
        [12, -0.6],
        [12, 0.6],
      ],
      along(0, 11.4, 12.6),
    ]),
  ],
}

/** A table: its lines lie as high as its top. */
const pingpong: Court = {
  length: 2.74,
  width: 1.52,
  margin: 0,
  lineWidth: 0.02,
  top: 0.76,
  shown: 4,
  net: { height: 0.15, half: 0.9 },
  lines: [box(-1.37, -0.76, 1.37, 0.76), along(0, -1.37, 1.37)],
}

/** The straight of a running track. */
const athletics: Court = {
  length: 60,
  width: 9.8,
  margin: 2,
  lineWidth: 0.1,
  ground: 'track',
  shown: 19,
  lines: [
    ...Array.from({ length: 9 }, (_, lane) => along(lane * 1.22 - 4.9, -30, 30)),
    across(-6, 4.9),
    across(9, 4.9),
  ],
}

/**
 * An unlisted sport gives undefined, which the Partial type makes callers handle. Both athletics
 * names share one object.
 */
export const COURTS: Partial<Record<string, Court>> = {
  badminton,
  tennis,
  pickleball,
  volleyball,
  basketball,
  football,
  rugby,
  frisbee,
  athletics,
  pingpong,
  athletics_team: athletics,
}
