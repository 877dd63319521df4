import type { World } from '.'
import { fail } from '../call'
import { DAY, momentOf, periodEnd, periodStart } from '../time'
import { visitsOf } from './attendance'
import type { Club, Membership } from './clubs'

/** Each has a last day. The highest counts of the one that a manager gave last and of what was reached since. */
export interface HeldLevel {
  discountLevel: number
  until: number
  /** What a manager chose who gave it. */
  given?: { type: number; endDate: string }
}

type Rated = Pick<Club, 'settlementPeriod'>

/** What is reached in one period holds until the end of the next. */
export const endOfNext = ({ settlementPeriod: period }: Rated, now: number) => periodEnd(period, periodEnd(period, now))

export function holdLevels(member: Pick<Membership, 'heldLevels' | 'discountLevel'>, levels: HeldLevel[]) {
  const given = levels.findIndex((one) => one.given)
  member.heldLevels = levels
  member.discountLevel = Math.max(0, ...levels.slice(Math.max(0, given)).map(({ discountLevel }) => discountLevel))
}

export function reachLevel(club: Rated, member: Membership, discountLevel: number, now: number) {
  const until = endOfNext(club, now)
  const { heldLevels } = member
  const isHeld = heldLevels.some((one) => one.discountLevel >= discountLevel && one.until >= until)
  if (!discountLevel || (isHeld && member.discountLevel >= discountLevel)) return
  holdLevels(member, [...heldLevels, { discountLevel, until }])
}

/** By the codes of what a manager can choose. */
const ENDS: Record<number, (club: Rated, now: number, endDate: string) => number> = {
  1: ({ settlementPeriod }, now) => periodEnd(settlementPeriod, now),
  2: endOfNext,
  3: () => Infinity,
  4: (_, __, endDate) => momentOf(endDate) + DAY,
}

/** What he has reached, or paid for, is his again once the given one ends. */
export function giveLevel(
  club: Rated,
  member: Membership,
  { discountLevel, type, endDate }: { discountLevel: number; type: number; endDate: string },
  now: number,
) {
  const reached = member.heldLevels.filter(({ given }) => !given)
  const until = (ENDS[type] ?? fail('请选择有效日期'))(club, now, endDate)
  holdLevels(member, [...reached, { discountLevel, until, given: { type, endDate } }])
}

/** Who came often enough in a period reaches a level, and levels end. */
export function passLevels({ clubs, activities }: Pick<World, 'clubs' | 'activities'>, since: number, now: number) {
  for (const { start, settings } of activities.filter((one) => one.start > since && one.start <= now)) {
    const club = clubs.find(({ id }) => id === settings.clubId)
    for (const member of club?.members ?? []) {
      const visits = visitsOf(club!, member.userId, activities, start)
      const count = visits.filter((visit) => visit.start >= periodStart(club!.settlementPeriod, start)).length
      const level = club!.levels.findLast(({ actCount }) => actCount && count >= actCount)
      if (level) reachLevel(club!, member, level.discountLevel, start)
    }
  }
  for (const member of clubs.flatMap(({ members, former }) => [...members, ...former])) {
    const levels = member.heldLevels.filter(({ until }) => until > now)
    if (levels.length < member.heldLevels.length) holdLevels(member, levels)
  }
}
