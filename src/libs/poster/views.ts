import type { PictureView, PosterView } from './board'

/** Left, top, width and height, in rpx. */
export type Box = [left: number, top: number, width: number, height: number]

const place = ([left, top, width, height]: Box) => ({ left, top, width, height })
const corners = (radius: number) => `${radius} ${radius} ${radius} ${radius}`

export function picture(url: string, box: Box, radius = 0): PictureView {
  return { type: 'image', url, mode: 'aspectFill', css: { ...place(box), radius: corners(radius) } }
}

export function fill(background: string, box: Box, radius = 0): PosterView {
  return { type: 'view', css: { ...place(box), background, radius: corners(radius) } }
}

interface TextLook {
  color: string
  fontSize: number
  fontWeight?: string
  lineHeight?: number
  /** Wraps the text; with `maxLines` what is left over ends in "…". Without it the text ends at the board's edge. */
  width?: number
  maxLines?: number
  /** On one line, in smaller letters where it would not fit: for what a cut would make untrue. */
  isWhole?: boolean
  /** Within `width`. */
  textAlign?: 'center' | 'right'
}

type Words = string | number | null | undefined

export function text(words: Words, left: number, top: number, look: TextLook): PosterView {
  return { type: 'text', text: words, css: { left, top, ...look } }
}
