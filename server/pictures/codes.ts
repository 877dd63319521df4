import { encode } from 'uqr'
import { INK, TEAL, WHITE } from './kit'
import { disc, group, rect, shape, svg } from './svg'

const SIDE = 400

function cells(words: string, side: number, border: number) {
  const { data, size } = encode(words, { ecc: 'M', border })
  const dark = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])))
  return shape(dark.join(''), INK, `transform="scale(${side / size})" shape-rendering="crispEdges"`)
}

/** A QR code that can be scanned, with a quiet zone of its own. */
export const qrCode = (words: string) => svg([SIDE, SIDE], rect(0, 0, SIDE, SIDE, WHITE) + cells(words, SIDE, 2))

/** The code of a page of the mini program: round, as the posters expect it, and scanned like any other. */
export function pageCode(words: string) {
  const side = 262
  const arcs = 'stroke-width="12" stroke-linecap="round" stroke-dasharray="110 172.74" stroke-dashoffset="55"'
  const margin = (SIDE - side) / 2
  return svg(
    [SIDE, SIDE],
    disc(SIDE / 2, SIDE / 2, SIDE / 2, WHITE) +
      disc(SIDE / 2, SIDE / 2, 180, 'none', `stroke="${TEAL}" ${arcs}`) +
      group(`translate(${margin} ${margin})`, cells(words, side, 0)),
  )
}
