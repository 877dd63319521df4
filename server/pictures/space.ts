export type Point = [x: number, y: number, z?: number]
export type Camera = (point: Point) => [number, number]

interface View {
  /** Where the camera stands and what it looks at, in metres; z is the height. */
  eye: [number, number, number]
  target: [number, number, number]
  /** Bigger is nearer. */
  zoom: number
  width: number
  height: number
}

/** A camera over a court: turns metres on the ground into places in the picture. */
export function camera({ eye, target, zoom, width, height }: View): Camera {
  const forward = unit(minus(target, eye))
  const right = unit(cross(forward, [0, 0, 1]))
  const up = cross(right, forward)
  return ([x, y, z = 0]) => {
    const ray = minus([x, y, z], eye)
    const depth = Math.max(dot(ray, forward), 0.1)
    return [width / 2 + (dot(ray, right) / depth) * zoom * width, height / 2 - (dot(ray, up) / depth) * zoom * width]
  }
}

type Vector = [number, number, number]

const minus = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const cross = (a: Vector, b: Vector): Vector => [
  a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0],
]
const unit = (a: Vector): Vector => {
  const length = Math.sqrt(dot(a, a))
  return [a[0] / length, a[1] / length, a[2] / length]
}
