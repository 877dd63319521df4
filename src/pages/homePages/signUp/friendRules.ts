import type { ActivityDetails, HangRecord } from '@/api/activity'
import type { Id } from '@/common/request'
import { NAMED_LEVELS, leaverToText, hasNamedLevels } from '@/libs/sportLevel'

// What holds for the friends whom somebody signs up, wherever they are added.

type FriendRules = Partial<Pick<ActivityDetails, 'isAllowHang' | 'hangCount' | 'currUserHangCount'>>

const NO_LIMIT = -1
export const NICKNAME_LENGTH = 13

export function isLimitHangCount({ isAllowHang, hangCount }: FriendRules) {
  return Boolean(isAllowHang) && (hangCount ?? NO_LIMIT) !== NO_LIMIT
}

/** So many friends, on top of those whom he signed up before, are more than one person may bring. */
export function isOverHangCount(details: FriendRules, friends: number) {
  const before = Number(details.currUserHangCount ?? 0)
  return isLimitHangCount(details) && before + friends > Number(details.hangCount)
}

/** The history has one level for all sports: where that is no named one, a friend starts at the first. */
export function levelFromHistory({ sportLevel }: Pick<HangRecord, 'sportLevel'>, sportId?: Id) {
  const isKnown = !hasNamedLevels(sportId) || NAMED_LEVELS.some(({ value }) => value === sportLevel)
  return isKnown ? sportLevel : 1
}

export function historyLevelText(record: HangRecord, sportId?: Id) {
  return leaverToText(levelFromHistory(record, sportId), sportId) || '萌新'
}
