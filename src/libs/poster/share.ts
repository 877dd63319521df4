import { usePage } from '@/libs/page'
import { showShareImageMenu } from '@/platform/share'
import type { PosterBoard } from './board'
import { usePainter } from './painter'

/**
 * Draws a board under a mask and offers the picture to send or keep. Offers nothing once the user has gone on to
 * another page. `getBoard` may ask the server first; null when there is nothing to draw. `onDrawn` clears the way for
 * the offer. Answers the picture.
 */
export function useSharePicture() {
  const page = usePage()
  const paint = usePainter()

  return async function sharePicture(
    getBoard: () => PosterBoard | null | Promise<PosterBoard | null>,
    title = '海报绘制中',
    onDrawn?: () => unknown,
  ) {
    const path = await page.wait(async () => {
      const board = await getBoard()
      return board && paint(board)
    }, title)
    if (!path) return null
    onDrawn?.()
    if (page.isTop) await showShareImageMenu(path)
    return path
  }
}
