import type { AdItem } from '@/api/ad'
import { activityWith } from '../access'
import type { Call } from '../call'
import { type Activity, activityTime, showCost } from '../data/activities'
import { adsAt, type Placement } from '../data/ads'
import type { Coach } from '../data/coaches'
import { coachCard } from './coachCard'

/** The ads of one place in the app. */
export function adsFor(location: number, call: Call): AdItem[] {
  return adsAt(location, call.query.number('sportId'), call.query.text('city')).map((one) => adItem(one, call))
}

/** A promotion shows what it promotes, as it is now. */
function adItem({ ad, activityId, coachId }: Placement, call: Call): AdItem {
  const activity = activityWith(activityId, call.data)
  const coach = call.data.coaches.find(({ id }) => id === coachId)
  return { ...ad, ...(activity && promotedActivity(activity)), ...(coach && promotedCoach(coach, call)) }
}

function promotedActivity(activity: Activity): AdItem {
  const { activityId, settings } = activity
  const { activityTitle, activityAvatar } = settings
  return {
    homePic: activityAvatar,
    link: '/pages/homePages/activity_details',
    params: { id: activityId },
    actInfo: { activityTitle, activityTime: activityTime(activity), showCost: showCost(activity) },
  }
}

function promotedCoach(coach: Coach, call: Call): AdItem {
  const { id, type = 0 } = coach
  return { link: '/pages/coach/coach_detail', params: { id, type }, coachDetailDto: coachCard(coach, call) }
}
