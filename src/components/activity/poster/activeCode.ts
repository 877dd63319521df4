import type { ActivityDetails } from '@/api/activity'
import config from '@/common/config'
import { log } from '@/common/log'
import { whenIdle } from '@/host'
import { usePainter } from '@/libs/poster'
import { activeData, sharePageData } from './activeCard'

/**
 * Draws a picture of an activity in the background: the one that its card shows in a chat ("sharePage"), or a
 * tall card with its code. `show` gets the newest one only, and nothing while that is drawn: the one before may tell
 * another place or time.
 */
export function useActiveCode(show: (path?: string) => void) {
  const paint = usePainter()
  let latest = ''

  return async function init(details: Partial<ActivityDetails>, mode?: 'sharePage') {
    const board = mode === 'sharePage' ? sharePageData(details, config.staticUrl) : activeData(details)
    const description = JSON.stringify(board)
    // Most reloads change nothing that the picture shows.
    if (description === latest) return
    latest = description
    show()
    await whenIdle()
    if (description !== latest) return
    try {
      const path = await paint(board)
      if (description === latest) show(path)
    } catch (error) {
      log.warn('activeCode==>失败', error)
      if (description === latest) latest = ''
    }
  }
}
