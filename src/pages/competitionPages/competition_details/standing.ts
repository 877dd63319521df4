import type { CompetitionDetails } from '@/api/competition'
import { COMPETITION_STATE } from '@/common/enums'
import type { ActivityState } from '@/components/activity/cover-picture.vue'

type Details = Partial<CompetitionDetails>

const STATES: Record<number, ActivityState> = {
  [COMPETITION_STATE.running]: 'running',
  [COMPETITION_STATE.over]: 'over',
  [COMPETITION_STATE.cancelled]: 'cancelled',
}
/** The `activityStatus` of a paused competition: activities have another one. */
const PAUSED = 5

export const stateOf = ({ competitionStats = 0, activityStatus }: Details) =>
  STATES[competitionStats] ?? (activityStatus === PAUSED ? 'paused' : undefined)

/** How many projects somebody may still enter, of how many. */
const placesOf = ({ currUserLeftApplyCount, multiProjectNum = 0 }: Details) => ({
  left: parseFloat(String(currUserLeftApplyCount)),
  most: Number(multiProjectNum) + 1,
})

export function hasEntered(details: Details) {
  const { left, most } = placesOf(details)
  return left < most
}

/**
 * What somebody can do who has entered nothing yet, some projects, or all that he may. What was called off has paid
 * everybody back, and what is over its organiser: he may still change what stands on its page.
 */
export function offersOf(details: Details) {
  const { competitionStats, isPublisher } = details
  const { left, most } = placesOf(details)
  const isCancelled = competitionStats === COMPETITION_STATE.cancelled
  const isOpen = !isCancelled && competitionStats !== COMPETITION_STATE.over
  return {
    canEnter: isOpen && left === most,
    canGoOn: isOpen && left > 0 && left < most,
    canLeave: isOpen && left < most,
    canEdit: !isCancelled && Boolean(isPublisher),
    canCallOff: isOpen && Boolean(isPublisher),
  }
}

/** Everybody may see who has entered for some time, and the publisher always. `now` in seconds. */
export function isListOpen({ isPublisher, listPublicityStartTime, listPublicityEndTime }: Details, now: number) {
  const isPublic = Boolean(listPublicityStartTime && listPublicityEndTime)
  return Boolean(isPublisher) || (isPublic && now > listPublicityStartTime! && now < listPublicityEndTime!)
}
