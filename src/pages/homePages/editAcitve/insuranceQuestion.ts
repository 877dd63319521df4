/*
 * Decides what to ask when an insured activity moves to another time. isPolicyConcerned comes
 * first, since insuranceQuestion does not itself check whether the time has changed. The answer
 * then depends on the kind of insurance: one for this activity alone is judged by the clock and
 * the new length, any other by the days it covers.
 */
import dayjs from 'dayjs'
import type { ActivityDetails } from '@/api/activity'
import type { ClubManagerInsurance } from '@/api/club'
import type { EditForm } from './editRecord'

/** What a new time means for the insurance that the club holds for its organisers. */
export type InsuranceQuestion = 'lost' | 'buyAgain' | 'giveBack' | 'uncovered'

/** A `clubInsureType`: it covers this activity alone. */
const ONCE = 1
const LONGEST_HOURS = 4

type Insured = Pick<
  ActivityDetails,
  | 'isBuyInsure'
  | 'isOpenClubInsure'
  | 'clubInsureType'
  | 'activityDate'
  | 'startTime'
  | 'endDate'
  | 'endTime'
  | 'actStartTimeTamp'
>
type Times = Pick<EditForm, 'isChangeTime' | 'start' | 'end'>

/** Whether the insurance has a say at all. */
export function isPolicyConcerned(details: Insured, { isChangeTime, start, end }: Times) {
  const isMoved =
    start !== `${details.activityDate} ${details.startTime}` || end !== `${details.endDate} ${details.endTime}`
  return !details.isBuyInsure && Boolean(details.isOpenClubInsure) && Boolean(isChangeTime) && isMoved
}

export const isOncePolicy = ({ clubInsureType }: Insured) => clubInsureType === ONCE

export function insuranceQuestion(
  details: Insured,
  { start, end }: Times,
  held: ClubManagerInsurance[],
): InsuranceQuestion | undefined {
  if (!isOncePolicy(details)) return held.some((one) => covers(one, start, end)) ? undefined : 'uncovered'
  if (!dayjs(start).isSame(end, 'day')) return
  const loaded = dayjs.unix(details.actStartTimeTamp)
  if (dayjs().isSame(loaded, 'day')) return 'lost'
  if (dayjs().isAfter(loaded)) return
  // The third argument keeps the fraction: 4 hours and 1 minute are about 4.02 and give giveBack,
  // where whole hours would still count as 4.
  return dayjs(end).diff(start, 'hour', true) <= LONGEST_HOURS ? 'buyAgain' : 'giveBack'
}

/**
 * One policy must hold both days; two that follow each other do not add up. Days are compared as
 * texts, with the first and the last included.
 */
function covers({ effectiveDate, expirationDate }: ClubManagerInsurance, start: string, end: string) {
  const [from, until] = [effectiveDate, expirationDate].map((moment) => moment.slice(0, 10)) as [string, string]
  return [start, end].every((moment) => from <= moment.slice(0, 10) && moment.slice(0, 10) <= until)
}
