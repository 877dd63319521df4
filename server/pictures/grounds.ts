import { iconAt } from './icons'
import { gradient, rect, scatter, shape, type Size, svg } from './svg'

const SPORTS = [
  'racquet',
  'basketball',
  'soccer-ball',
  'volleyball',
  'tennis-ball',
  'sneaker-move',
  'football',
  'trophy',
  'bicycle',
  'timer',
]

interface Ground {
  colors: string[]
  /** Of the small things strewn over it. */
  ink?: string
  strength?: number
  fit?: 'slice' | 'stretch'
  /** The colours run straight down instead of towards the lower right. */
  isDown?: boolean
  radius?: number
}

/** Balls and rackets strewn over an area, the same for the same seed. */
export function strewn(width: number, height: number, color: string, strength: number, seed = 3) {
  const step = 118
  const columns = Math.ceil(width / step)
  const things = SPORTS.map((icon, index) => `<g id="thing${index}">${iconAt(icon, color, -26, -26, 52)}</g>`)
  const places = scatter(seed, columns * Math.ceil(height / step)).map((value, index) => {
    const [column, row] = [index % columns, Math.floor(index / columns)]
    const [x, y] = [column * step + 46 + (row % 2) * 46, Math.round(row * step + 48 + value * 26)]
    const thing = (column * 3 + row * 7) % SPORTS.length
    const turn = Math.round(value * 60 - 30)
    return `<use href="#thing${thing}" transform="translate(${x} ${y}) rotate(${turn})"/>`
  })
  return `<defs>${things.join('')}</defs><g opacity="${strength}">${places.join('')}</g>`
}

/** Light that shines from a point to all sides. */
export const rays = (x: number, y: number) =>
  [0, 30, 60, 90, 120, 150]
    .map((turn) =>
      shape(
        'M0 0L-38-700H38ZM0 0L-38 700H38Z',
        '#fff',
        `opacity=".14" transform="translate(${x} ${y}) rotate(${turn})"`,
      ),
    )
    .join('')

/** A coloured ground, with or without a pattern. */
export function ground([width, height]: Size, options: Ground, more = '') {
  const { colors, ink, strength = 0.12, fit = 'slice', radius = 0, isDown } = options
  return svg(
    [width, height],
    gradient('ground', colors, isDown ? 0 : 1) +
      rect(0, 0, width, height, 'url(#ground)', radius) +
      (ink ? strewn(width, height, ink, strength) : '') +
      more,
    fit,
  )
}
