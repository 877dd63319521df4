import { usePageEntry } from '@/host'
import type { PosterBoard } from './board'
import { paintBoard } from './paint'

export type { PosterBoard, PosterView } from './board'
export { measureText } from './text'

/** Draws boards into image files and answers their paths. The files live as long as the page. */
export function usePainter() {
  const page = usePageEntry()
  return async (board: PosterBoard) => {
    const path = URL.createObjectURL(await paintBoard(board))
    page.on('unload', () => URL.revokeObjectURL(path))
    return path
  }
}
