/*
 * Opens the page of whoever runs an activity, a club or a coach, and does nothing for other
 * organisers. useSignUpEntry sends viewers there when they must join the club first.
 */
import { KIND, ORGANIZER } from '@/common/enums'
import type { PageHandle } from '@/libs/page'
import type { Activity } from '@/components/activity/activityDetails'

/** Whether the organiser has a page of his own: clubs and coaches do. */
export function hasPage({ details }: Activity) {
  return details.organizeType === ORGANIZER.club || details.type === KIND.training
}

export function to_club(activity: Activity, page: PageHandle) {
  const { organizeType, clubId, coachId, coachType } = activity.details
  if (!hasPage(activity)) return
  // The club is tested first, so a training organised by a club leads to the club, not to the
  // coach.
  if (organizeType === ORGANIZER.club) void page.open('/pages/homePages/club_details', { id: clubId })
  else void page.open('/pages/coach/coach_detail', { id: coachId, type: coachType })
}
