import type { ActivityPublishInfo } from '@/api/activity'
import { isSame } from '@/common/request'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'
import type { PublishMode } from './modes'
import { filledFromDraft, type PublishForm, toBody } from './record'

declare module '@/platform/storage' {
  interface Stored {
    /** By what is published. */
    [draft: `pubActivityInfo${number}`]: Partial<ActivityPublishInfo> & { userId?: number | string }
  }
}

/** The half-filled form that waits on this phone: one for each mode, but a weekly activity has none. */
export function useDrafts(mode: PublishMode) {
  const user = useUserStore()
  const key = `pubActivityInfo${mode.pubType}` as const

  return {
    /** Nobody else finds it. */
    read(): PublishForm | undefined {
      const { userId, ...draft } = (!mode.taskId && getStorage(key)) || {}
      return userId && isSame(userId, user.userinfo.userId) ? filledFromDraft(draft, mode) : undefined
    },

    /** Without the holder of the insurance: identity numbers are not kept on the phone. */
    store(form: PublishForm) {
      const { actInsuranceApplicantDo: _, ...draft } = toBody(form, mode)
      setStorage(key, { ...draft, userId: user.userinfo.userId })
    },

    remove: () => removeStorage(key),
  }
}

export type Drafts = ReturnType<typeof useDrafts>
