/*
 * Ranks a club's members by their attendance in a period and supplies the dates and code for a
 * poster. Both routes read the period through periodOf, so the same query means the same days in
 * each. rankMembers does the counting, and the code here cuts its result into podium, pages and
 * the caller's own line.
 */
import type { AttendanceEntry, AttendanceRanking, attendancePoster } from '@/api/club'
import { clubOf, userWith } from '../../access'
import { pageCode } from '../../assets'
import { type Call, type Operations, pageOf, type ReplyOf } from '../../call'
import { periodBounds, rankMembers } from '../../data/attendance'
import { type Membership, membership } from '../../data/clubs'
import { avatarOf } from '../../records/activityCard'
import { memberName } from '../../records/clubMember'
import { chinaTime } from '../../time'

const ON_PODIUM = 3
const MONTH = 1

/** Who comes most often. */
export function registerAttendance({ open }: Operations) {
  open('GET /vorti/clubMember/attendanceList', (call): AttendanceRanking => {
    const club = clubOf(call)
    const question = { ...periodOf(call), sportIds: call.query.numbers('sportIds') }
    // The place is fixed before the list is cut, so the first entry after the podium still carries
    // index 4.
    const ranked = rankMembers(club, call.data.activities, question, call.now).map(({ member, actCount }, place) =>
      attendanceEntry(member, { index: place + 1, actCount }, call),
    )
    const own = membership(club, call.user?.userId)
    const ownPlace = ranked.find(({ userId }) => userId === own?.userId)
    // The pages start after the podium, but total counts it too: with 10 ranked members they hold
    // 7 and total is 10. A member without a place gets index 0, and a caller outside the club an
    // empty object.
    return {
      list: { ...pageOf(ranked.slice(ON_PODIUM), call.query), total: ranked.length },
      topThreeList: ranked.slice(0, ON_PODIUM),
      currMember: ownPlace ?? (own ? attendanceEntry(own, { index: 0, actCount: 0 }, call) : {}),
    }
  })

  open('GET /vorti/clubMember/attendancePoster', (call): ReplyOf<typeof attendancePoster> => {
    const { start, end } = periodBounds(periodOf(call), call.now)
    const day = (moment: number) => chinaTime(moment).format('YYYY.MM.DD')
    // end is the first moment after the period, so one millisecond less falls on its last day: a
    // June period ends as 06.30, not 07.01.
    return {
      time: `${day(start)}-${day(end - 1)}`,
      qrcode: pageCode(`pages/clubPages/club_user_turn?scene=${clubOf(call).id},${call.query.text('sportId')}`),
    }
  })
}

const periodOf = ({ query }: Call): { period: number; periodDimension: number } => ({
  period: query.number('period') ?? 1,
  periodDimension: query.number('periodDimension') ?? MONTH,
})

/**
 * userId is added to the entry type because the list route finds the caller's own line by it.
 */
function attendanceEntry(
  member: Membership,
  place: Pick<AttendanceEntry, 'index' | 'actCount'>,
  call: Call,
): AttendanceEntry & { userId: number } {
  const { userId, discountLevel } = member
  return {
    ...place,
    userId,
    discountLevel,
    avatar: avatarOf(userId, call.data),
    nickName: memberName(member, call),
    originalNickName: userWith(userId, call.data)?.nickName,
  }
}
