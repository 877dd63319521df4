import type { ActivityDetails } from '@/api/activity'
import config from '@/common/config'
import { raiseLoading, usePageEntry } from '@/host'
import { useBriefCover } from '@/libs/coverBriefly'
import { usePainter } from '@/libs/poster'
import { maskedRequest } from '@/libs/request'
import { useTimers } from '@/libs/timers'
import { showShareImageMenu } from '@/platform/share'
import { canvasData, type PosterMode } from './shareActive'

/** How long the closing share sheet has the phone to itself. */
const SETTLING = 300

/** Draws a poster of an activity, or its code alone, and offers the picture to send or keep. */
export function useSharePoster() {
  const page = usePageEntry()
  const paint = usePainter()
  const timers = useTimers()
  const { coverBriefly } = useBriefCover()

  return async function createSharePoster(details: Partial<ActivityDetails>, modeType: PosterMode) {
    const endPreparing = raiseLoading('海报绘制中')
    await new Promise<void>((resolve) => timers.after(SETTLING, resolve))
    endPreparing()
    const board = canvasData({ ...details, modeType, static_url: config.staticUrl })
    const path = await maskedRequest(() => paint(board))
    if (path && page.isTop) await coverBriefly(() => showShareImageMenu(path))
  }
}
