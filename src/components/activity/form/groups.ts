import type { ActivityGroupForm } from '@/api/activity'
import type { Id } from '@/common/request'
import { hasNamedLevels } from '@/libs/sportLevel'

const LOWEST = 1
const HIGHEST_NAMED = 4
const HIGHEST_USUAL = 8

const highestOf = (sport: Id) => (hasNamedLevels(sport) ? HIGHEST_NAMED : HIGHEST_USUAL)

let lastKey = 0

/** New groups, open to the usual levels of the sport; `activityId` where the activity exists. */
export function addGroup(sport: Id, count = 1, activityId: Id | null = null): ActivityGroupForm[] {
  const upper = highestOf(sport)
  return Array.from({ length: count }, () => ({
    // Lists are drawn by this key: groups made in the same moment need keys of their own.
    key: (lastKey = Math.max(Date.now(), lastKey + 1)),
    activityId,
    groupName: '',
    needMemberNum: '',
    applyAmount: '',
    placeNum: '',
    ...{ maleLevelLower: LOWEST, maleLevelUpper: upper, femaleLevelLower: LOWEST, femaleLevelUpper: upper },
  }))
}

/** Groups whose levels somebody has chosen. A sport with named levels cuts them down to its usual ones. */
const chosen = new WeakSet<ActivityGroupForm>()

/** Levels that nobody has chosen are the usual ones of the new sport, too. */
export function followSport(group: ActivityGroupForm, before: Id, sport: Id) {
  const isUsual = (lower: number, upper: number) => lower === LOWEST && upper === highestOf(before)
  const { maleLevelLower, maleLevelUpper, femaleLevelLower, femaleLevelUpper } = group
  if (!isUsual(maleLevelLower, maleLevelUpper) || !isUsual(femaleLevelLower, femaleLevelUpper)) chosen.add(group)
  if (!chosen.has(group)) group.maleLevelUpper = group.femaleLevelUpper = highestOf(sport)
}

const isNamed = (level: number) => Number.isInteger(Number(level)) && level >= LOWEST && level <= HIGHEST_NAMED

/** A sport with named levels knows only four: other bounds would keep people out. */
export function fitLevels(group: ActivityGroupForm, sport: Id) {
  if (!hasNamedLevels(sport)) return
  if (!isNamed(group.maleLevelLower)) group.maleLevelLower = LOWEST
  if (!isNamed(group.femaleLevelLower)) group.femaleLevelLower = LOWEST
  if (!isNamed(group.maleLevelUpper)) group.maleLevelUpper = HIGHEST_NAMED
  if (!isNamed(group.femaleLevelUpper)) group.femaleLevelUpper = HIGHEST_NAMED
}
