import { encode } from 'uqr'
import { INK, WHITE } from './kit'
import { rect, shape, svg } from './svg'

/** A QR code that can be scanned, with a quiet zone of its own. */
export function qrCode(words: string) {
  const { data, size } = encode(words, { ecc: 'M', border: 2 })
  const cells = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])))
  const scale = 400 / size
  return svg(
    [400, 400],
    rect(0, 0, 400, 400, WHITE)
      + shape(cells.join(''), INK, `transform="scale(${scale})" shape-rendering="crispEdges"`),
  )
}
