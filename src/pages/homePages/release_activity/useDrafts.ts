import type { ActivityPublishInfo } from '@/api/activity'
import { useDraft } from '@/components/activity/form/draft'
import type { PublishMode } from './modes'
import { filledFromDraft, type PublishForm, toBody } from './record'

/** The half-filled form that waits on this phone: one for each mode, but a weekly activity has none. */
export function useDrafts(mode: PublishMode) {
  const draft = useDraft<ActivityPublishInfo>(`pubActivityInfo${mode.pubType}`)

  return {
    read(): PublishForm | undefined {
      const stored = mode.taskId ? undefined : draft.read()
      return stored && filledFromDraft(stored, mode)
    },

    /** Without the holder of the insurance: identity numbers are not kept on the phone. */
    store(form: PublishForm) {
      const { actInsuranceApplicantDo: _, ...kept } = toBody(form, mode)
      return draft.store(kept)
    },

    remove: draft.remove,
  }
}

export type Drafts = ReturnType<typeof useDrafts>
