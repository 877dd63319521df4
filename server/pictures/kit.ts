import { emojiAt, iconAt } from './icons'
import { disc, gradient, group, rect, svg, text } from './svg'

/** Drawings by their path under the static base, without extension. */
export type Pictures = Record<string, () => string>

export const INK = '#111111'
export const SECOND = '#555555'
export const HINT = '#888888'
export const FAINT = '#c4c4c4'
export const WHITE = '#ffffff'
export const ACCENT = '#00ebf8'
export const TEAL = '#00b9c6'
export const BLUE = '#2f57ff'
export const GREEN = '#00c77b'
export const RED = '#f0483c'
export const ORANGE = '#ff7a2f'
export const YELLOW = '#ffb405'
export const PINK = '#ff5c93'
export const VIOLET = '#7b5cf0'

const SIZE = 96

/** A Phosphor icon alone. */
export const mark =
  (name: string, color = INK) =>
  () =>
    svg([SIZE, SIZE], iconAt(name, color, 0, 0, SIZE))

/** A line icon whose inside is tinted: the app's entries and tools. */
export const tinted =
  (name: string, shade = ACCENT) =>
  () => {
    const icon = iconAt(`${name}-duotone`, INK, 0, 0, SIZE)
    return svg([SIZE, SIZE], icon.replace(/opacity="\.2"/g, `style="fill:${shade}" opacity=".6"`))
  }

export const emoji = (name: string) => () => svg([SIZE, SIZE], emojiAt(name, 4, 4, 88))

/** An icon on a round ground. */
export const onDisc =
  (name: string, ground: string, color = WHITE, part = 0.56) =>
  () => {
    const size = SIZE * part
    return svg([SIZE, SIZE], disc(48, 48, 48, ground) + iconAt(name, color, (SIZE - size) / 2, (SIZE - size) / 2, size))
  }

/** About how wide a text is drawn. */
export const widthOf = (words: string, size: number) =>
  [...words].reduce((width, letter) => width + (letter > '\u2e80' ? 1 : /[A-Z]/.test(letter) ? 0.78 : 0.58), 0) * size

interface Tag {
  /** One colour, or a gradient from the left to the right. */
  ground: string | string[]
  color?: string
  icon?: string
  /** A corner without rounding, for a tag that sits in a corner. */
  isCorner?: boolean
}

/** A short word on a coloured ground, as wide as it needs. */
export const tag =
  (words: string, { ground, color = WHITE, icon, isCorner }: Tag) =>
  () => {
    const lead = icon ? 34 : 12
    const width = Math.round(lead + widthOf(words, 24) + 14)
    const fill = typeof ground === 'string' ? ground : 'url(#tag)'
    return svg(
      [width, 40],
      (typeof ground === 'string' ? '' : gradient('tag', ground)) +
        rect(0, 0, width, 40, fill, isCorner ? 14 : 8) +
        (isCorner ? rect(0, 20, 20, 20, fill) : '') +
        (icon ? iconAt(icon, color, 7, 8, 24) : '') +
        text(words, lead, 20, 24, { color, align: 'start' }),
    )
  }

/** A rubber stamp, slightly turned. */
export const stamp = (words: string, color: string) => () =>
  svg(
    [200, 200],
    group(
      'rotate(-15 100 100)',
      disc(100, 100, 88, 'none', `stroke="${color}" stroke-width="6"`) +
        disc(100, 100, 76, 'none', `stroke="${color}" stroke-width="2" opacity=".7"`) +
        rect(0, 68, 200, 64, color, 10, 'opacity=".16"') +
        text(words, 100, 100, 42, { color, weight: 700 }),
    ),
  )

export const mapValues = <T>(table: Record<string, T>, draw: (value: T) => () => string): Pictures =>
  Object.fromEntries(Object.entries(table).map(([path, value]) => [path, draw(value)]))
