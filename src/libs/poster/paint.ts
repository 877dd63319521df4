import { type PosterBoard, lengthOf } from './board'
import { paintBox } from './box'
import { loadPictures } from './pictures'
import { paintText } from './text'

/** Pixels for each rpx: the picture is 1125 wide, as on a good phone. */
const DENSITY = 1.5
/** What the phones' canvases can hold. */
const MOST_PIXELS = 4096 * 4096
const LONGEST_SIDE = 16_384

/** Draws a board into an image file. */
export async function paintBoard(board: PosterBoard) {
  const pictures = await loadPictures(board.views)
  const width = lengthOf(board.width)
  const height = lengthOf(board.height)
  const density = Math.min(DENSITY, Math.sqrt(MOST_PIXELS / (width * height)), LONGEST_SIDE / Math.max(width, height))

  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * density)
  canvas.height = Math.round(height * density)
  const context = canvas.getContext('2d')!
  context.scale(density, density)
  paintBox(context, { type: 'view', css: { width, height, background: board.background } })
  for (const view of board.views) {
    if (view.type === 'text') paintText(context, view, width)
    else if (view.type === 'view') paintBox(context, view)
    else paintBox(context, view, pictures.get(view.url), view.mode)
  }
  return exportImage(canvas)
}

async function exportImage(canvas: HTMLCanvasElement) {
  const image = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  // Phones give a canvas little memory; this one returns its share at once.
  canvas.width = 0
  if (!image) throw new Error('poster not exported')
  return image
}
