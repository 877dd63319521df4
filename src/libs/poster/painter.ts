import { getCurrentPages, usePageEntry } from '@/host'
import type { PosterBoard } from './board'
import { paintBoard } from './paint'

/** Draws boards into image files and answers their paths. The files live as long as the page. */
export function usePainter() {
  const page = usePageEntry()
  return async (board: PosterBoard) => {
    const path = URL.createObjectURL(await paintBoard(board))
    const forget = () => URL.revokeObjectURL(path)
    // The page may have gone meanwhile.
    if (getCurrentPages().includes(page)) page.on('unload', forget)
    else forget()
    return path
  }
}
