import { navigateTo } from '@/common/util'
import type { Activity } from '../../mixins/activityDetails'

const CLUB = 0
const TRAINING = 3

/** Whether the organiser has a page of his own: clubs and coaches do. */
export function hasPage({ details }: Activity) {
  return details.organizeType === CLUB || details.type === TRAINING
}

export function to_club(activity: Activity) {
  const { organizeType, clubId, coachId, coachType } = activity.details
  if (!hasPage(activity)) return
  if (organizeType === CLUB) void navigateTo('/pages/homePages/club_details', { id: clubId })
  else void navigateTo('/pages/coach/coach_detail', { id: coachId, type: coachType })
}
