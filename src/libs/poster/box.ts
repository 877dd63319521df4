/*
 * Paints one box of a board, and a picture into it where there is one. Lengths stay in rpx, as the
 * caller has scaled the context. The rounded outline serves twice, for the fill and as the clip of
 * the picture.
 */
import { type BoxView, type PictureView, lengthOf } from './board'

type Context = CanvasRenderingContext2D

interface Rectangle {
  left: number
  top: number
  width: number
  height: number
}

/** A filled box; a picture fills it further. */
export function paintBox(context: Context, { css }: BoxView | PictureView, picture?: HTMLImageElement, mode?: string) {
  const box = {
    left: lengthOf(css.left),
    top: lengthOf(css.top),
    width: lengthOf(css.width),
    height: lengthOf(css.height),
  }
  // Paired with `restore`, else the clip of this picture would cut all later views.
  context.save()
  context.beginPath()
  context.roundRect(box.left, box.top, box.width, box.height, cornersOf(css.radius || css.borderRadius, box))
  context.fillStyle = css.background || css.backgroundColor || 'transparent'
  context.fill()
  if (picture) {
    context.clip()
    const { left, top, width, height } = fit(picture, box, mode)
    context.drawImage(picture, left, top, width, height)
  }
  context.restore()
}

function cornersOf(radius = '0', { width, height }: Rectangle) {
  return radius
    .trim()
    .split(/\s+/)
    .map((corner) => {
      const length = lengthOf(corner)
      // A percentage counts by each side: 50% of 80 by 40 gives 40 across and 20 down, an ellipse.
      return corner.endsWith('%') ? { x: (width * length) / 100, y: (height * length) / 100 } : length
    })
}

function fit({ naturalWidth, naturalHeight }: HTMLImageElement, box: Rectangle, mode?: string): Rectangle {
  if (mode === 'widthFix') return { ...box, height: (naturalHeight * box.width) / naturalWidth }
  if (mode !== 'aspectFill') return box
  // The larger scale leaves no gap: 200 by 100 in a box of 100 by 100 keeps scale 1, starts 50
  // left of the box, and the clip cuts both sides.
  const scale = Math.max(box.width / naturalWidth, box.height / naturalHeight)
  const width = naturalWidth * scale
  const height = naturalHeight * scale
  return { left: box.left + (box.width - width) / 2, top: box.top + (box.height - height) / 2, width, height }
}
