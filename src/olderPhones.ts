/** What the oldest phones that we serve lack: Android web views from 92 on, iOS from 15.4 on. */

/** Not seen by a loop over the keys of a list. */
function addToLists(name: 'findLast' | 'findLastIndex', value: (this: unknown[], isSought: Seeker) => unknown) {
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value })
}
type Seeker = (entry: unknown, index: number, list: unknown[]) => unknown

addToLists('findLastIndex', function (isSought) {
  let index = this.length
  while (index-- && !isSought(this[index], index, this));
  return index
})
addToLists('findLast', function (isSought) {
  return this[this.findLastIndex(isSought)]
})

AbortSignal.timeout ??= (time) => {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), time)
  return controller.signal
}

type Corner = { x: number; y: number }

CanvasRenderingContext2D.prototype.roundRect ??= function (left, top, width, height, radii = 0) {
  const corners = [radii].flat() as (Corner | number)[]
  const wished = corners.map((radius) => (typeof radius === 'number' ? { x: radius, y: radius } : radius))
  // Corners that don't fit shrink alike, so that a pill stays one.
  const room = wished.flatMap(({ x, y }) => [width / (2 * x), height / (2 * y)])
  const scale = Math.min(1, ...room.filter((part) => part >= 0))
  const [a, b = a, c = a, d = b] = wished.map(({ x, y }) => ({ x: x * scale, y: y * scale })) as [Corner, ...Corner[]]
  const right = left + width
  const bottom = top + height
  const turn = Math.PI / 2
  this.moveTo(left + a.x, top)
  this.ellipse(right - b.x, top + b.y, b.x, b.y, 0, -turn, 0)
  this.ellipse(right - c.x, bottom - c.y, c.x, c.y, 0, 0, turn)
  this.ellipse(left + d.x, bottom - d.y, d.x, d.y, 0, turn, 2 * turn)
  this.ellipse(left + a.x, top + a.y, a.x, a.y, 0, 2 * turn, 3 * turn)
  this.closePath()
}
