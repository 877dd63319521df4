import type { ActivityDetails } from '@/api/activity'
import config from '@/common/config'
import { showToast } from '@/common/util'
import { useSharePicture } from '@/libs/poster'
import { useTimers } from '@/libs/timers'
import { canvasData, type PosterMode } from './shareActive'

/** How long the closing share sheet has the phone to itself. */
const SETTLING = 300

/** Shares a poster of an activity, or its code alone. */
export function useSharePoster() {
  const sharePicture = useSharePicture()
  const timers = useTimers()

  return async (details: Partial<ActivityDetails>, modeType: PosterMode) => {
    if (!details.activityQrcode) return void showToast('该活动暂无二维码')
    await sharePicture(async () => {
      await new Promise<void>((resolve) => timers.after(SETTLING, resolve))
      return canvasData({ ...details, modeType, static_url: config.staticUrl })
    })
  }
}
