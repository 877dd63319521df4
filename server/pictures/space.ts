import { round } from './svg'

export type Point = [x: number, y: number, z?: number]
export type Camera = (point: Point) => [number, number]

export interface View {
  /** Where the camera stands and what it looks at, in metres; z is the height. */
  eye: [number, number, number]
  target: [number, number, number]
  /** Bigger is nearer. */
  zoom: number
  /** Where the target stands in the picture. */
  center: [number, number]
  scale: number
}

type Vector = [number, number, number]

const minus = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const cross = (a: Vector, b: Vector): Vector => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]
const unit = (a: Vector): Vector => {
  const length = Math.hypot(...a)
  return [a[0] / length, a[1] / length, a[2] / length]
}

/** Turns places in metres into places in the picture. */
export function camera({ eye, target, zoom, center, scale }: View): Camera {
  const forward = unit(minus(target, eye))
  const right = unit(cross(forward, [0, 0, 1]))
  const up = cross(right, forward)
  return ([x, y, z = 0]) => {
    const ray = minus([x, y, z], eye)
    const size = (zoom * scale) / Math.max(dot(ray, forward), 0.5)
    return [center[0] + dot(ray, right) * size, center[1] - dot(ray, up) * size]
  }
}

/** The outline through some points, as path data. */
export const outline = (look: Camera, points: Point[]) =>
  `M${points.map((point) => look(point).map(round).join()).join('L')}Z`

/** A line painted on the ground: nearer is wider. */
export function painted(look: Camera, points: Point[], width: number) {
  return points
    .slice(1)
    .map((end, index) => {
      const start = points[index]!
      const length = Math.hypot(end[0] - start[0], end[1] - start[1]) || 1
      const [right, up] = [((end[0] - start[0]) / length) * width * 0.5, ((end[1] - start[1]) / length) * width * 0.5]
      const corner = ([x, y, z]: Point, ahead: number, side: number): Point => [
        x + right * ahead - up * side,
        y + up * ahead + right * side,
        z,
      ]
      return outline(look, [corner(start, -1, -1), corner(start, -1, 1), corner(end, 1, 1), corner(end, 1, -1)])
    })
    .join('')
}

/** A circle or a part of it on the ground, from one angle to another in turns. */
export function arc(x: number, y: number, radius: number, from = 0, to = 1): Point[] {
  const steps = Math.ceil(40 * Math.abs(to - from))
  return Array.from({ length: steps + 1 }, (_, index) => {
    const angle = 2 * Math.PI * (from + ((to - from) * index) / steps)
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)]
  })
}
