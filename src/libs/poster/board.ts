/** A length in rpx: "76.22rpx", "0" or the bare number. */
export type Length = string | number

interface Placement {
  left?: Length
  top?: Length
  width?: Length
  height?: Length
}

interface BoxStyle extends Placement {
  background?: string
  backgroundColor?: string
  /** Four corners from the top left clockwise: "40rpx 40rpx 0 0"; "50% 50% 50% 50%" is a circle. */
  radius?: string
  borderRadius?: string
}

export interface PictureView {
  type: 'image'
  url: string
  /** Without one the picture is stretched to its box. */
  mode?: 'aspectFill' | 'widthFix' | 'scaleToFill'
  /** The board is worth nothing without it, such as the code of an invitation: the drawing fails. */
  isNeeded?: boolean
  css: BoxStyle
}

export interface BoxView {
  type: 'view'
  css: BoxStyle
}

export interface TextView {
  type: 'text'
  text: string | number | null | undefined
  css: Placement & {
    color?: string
    fontSize?: Length
    fontWeight?: string | number
    /** As high as the font when absent. */
    lineHeight?: Length
    /** Within `width`. */
    textAlign?: 'center' | 'right' | 'left'
    /** What does not fit ends in "…". */
    maxLines?: number
    /** On one line, in smaller letters where it would not fit: for what a cut would make untrue. */
    isWhole?: boolean
    isCenter?: boolean
  }
}

export type PosterView = PictureView | BoxView | TextView

/** The description of a picture that the app draws. Later views cover earlier ones. */
export interface PosterBoard {
  width: Length
  height: Length
  /** Transparent when absent. */
  background?: string
  views: PosterView[]
}

export const lengthOf = (length: Length | undefined) => parseFloat(String(length)) || 0
