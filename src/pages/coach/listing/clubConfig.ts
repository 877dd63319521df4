/*
 * Decides whether a club is large enough to be listed and words the answer. Comparison and texts
 * take their limits from `clubConfig`, so they change together.
 */
import type { AdminClub } from '@/api/activity'

/** What a club must have more of to be listed with its coaches. */
export const clubConfig = { minMemberCount: 500, minActivityCount: 50 }

const { minMemberCount, minActivityCount } = clubConfig
const CONDITION = `【成员需大于${minMemberCount}人且活动大于${minActivityCount}场】的俱乐部入驻要求`

export const TOO_SMALL = `不符合${CONDITION}`

type Figures = Pick<AdminClub, 'memberCount' | 'activityCount'>

/**
 * Both limits are exclusive: 501 members with 51 activities pass, 500 with 60 do not.
 */
export const isLargeEnough = ({ memberCount = 0, activityCount = 0 }: Figures) =>
  memberCount > minMemberCount && activityCount > minActivityCount

export function sizeText(club: Figures) {
  const { memberCount = 0, activityCount = 0 } = club
  return `您的俱乐部成员数${memberCount}人，活动${activityCount}场。${isLargeEnough(club) ? '符合' : '不符合'}${CONDITION}`
}
