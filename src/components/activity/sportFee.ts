import { computed } from 'vue'
import { useSportLevel } from '@/libs/sportLevel'
import type { Activity } from './activityDetails'

/** What the fee for the equipment is called: "羽毛球费". Until the sports are known it is just that. */
export function useSportFee(activity: Activity) {
  const { portToTxt } = useSportLevel()
  return computed(() => `${portToTxt(activity.details.sportId) || '器材'}费`)
}
