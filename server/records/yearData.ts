/*
 * Tells a user's sporting year from fixed figures, joined with live names, pictures and clubs.
 * MAIN_USER gets the full story, whose totals and monthly rows are reckoned from the tables below;
 * anybody else gets his name, picture and the few figures of a beginner.
 */
import type { UserYearData } from '@/api/user'
import { clubWith, userWith } from '../access'
import type { SignedInCall } from '../call'
import { sport, sportPicture } from '../data/sports'
import { MAIN_USER } from '../data/users'

/** Activities in each month of 2025. */
const MONTHS = [3, 2, 6, 8, 9, 7, 4, 9, 12, 10, 8, 5]
/**
 * Each activity counts as two hours, in the monthly rows as in the total, so the two agree.
 */
const MINUTES = 120
/** Activities by sport, and the people met, the most frequent first. */
const SPORTS = [
  [1, 62],
  [27, 12],
  [9, 6],
  [3, 3],
] as const
/**
 * Every id here and in MEMBERS must belong to a user, as person does not allow for one that is not
 * found.
 */
const FRIENDS = [2, 9, 3, 8, 101, 102, 103, 104, 106, 108]
const MEMBERS = [2, 8, 102, 4, 104, 101, 106, 5, 108, 110]

/**
 * The row type of a list that may be absent, so that the mapped rows below are checked field by
 * field.
 */
type RowOf<List extends 'monthActData' | 'myStyleData'> = NonNullable<UserYearData[List]>[number]

/** The year 2025 behind a user. Only 晴天 was here long enough for all that it can tell. */
export function yearData({ user, data }: SignedInCall): UserYearData {
  const { avatar, nickName } = user
  // FIRST_STEPS is declared further down, which works because it is read when the function is
  // called, after the module has loaded.
  if (user.userId !== MAIN_USER) return { avatar, nickName, joinTime: '2025-12-03 20:14:00', ...FIRST_STEPS }

  const person = (userId: number) => userWith(userId, data)!
  // Expects the club to exist, so both uses test clubWith first and leave the field undefined when
  // it does not.
  const club = (id: number): NonNullable<UserYearData['topClubData']> => {
    const { clubName, clubAvatar, mainLevel, subLevel } = clubWith(id, data)!
    return { clubName, avatar: clubAvatar, mainLevel, subLevel }
  }
  // The months add up to 83, which gives 83 * 120 = 9960 minutes. The counts in SPORTS and in
  // timeSlotData also add up to 83, so a change to one table needs the same in the others.
  const actNum = MONTHS.reduce((sum, count) => sum + count)
  return {
    avatar,
    nickName,
    joinTime: '2023-03-18 19:30:00',
    sportMin: actNum * MINUTES,
    actNum,
    cost: 3486.5,
    insuranceNum: 36,
    friendNum: 128,
    monthActData: MONTHS.map((count, index): RowOf<'monthActData'> => ({
      month: index + 1,
      count,
      time: count * MINUTES,
    })),
    timeSlotData: { morningEarly: 4, morning: 15, afternoon: 22, night: 42 },
    dayData: [
      { morning: 'morning', timeStr: '2025-05-17 06:30:00' },
      { morning: 'night', timeStr: '2025-09-26 23:40:00' },
    ],
    myStyleData: SPORTS.map(([id, count]): RowOf<'myStyleData'> => ({
      sportName: sport(id).sportName,
      pic: sportPicture(id),
      actNum: count,
    })),
    clubActData: clubWith(1, data) && { ...club(1), clubNum: 9, newClubNum: 4 },
    clubData: {
      adminClubCount: 1,
      totalFeeFlow: 28640.5,
      totalActCount: 96,
      totalClubActTime: 11520,
      totalMemberCount: 1134,
      buyInsureMemberCount: 402,
      clubEvaluateCount: 87,
      clubEvaluateGoodCount: 85,
    },
    topClubData: clubWith(2, data) && {
      ...club(2),
      attendanceList: MEMBERS.map((userId, index): { nickName: string; actCount: number } => ({
        nickName: person(userId).nickName,
        actCount: 48 - index * 4,
      })),
    },
    friendData: FRIENDS.map((userId) => {
      // These names hide the user's own from the top of the function, within this callback alone.
      const { nickName, avatar } = person(userId)
      return { nickName, avatar }
    }),
  }
}

/**
 * The single activity lies in December, the month of the joinTime given with it, and its 90
 * minutes are also the total.
 */
const FIRST_STEPS: UserYearData = {
  sportMin: 90,
  actNum: 1,
  cost: 35,
  monthActData: [{ month: 12, count: 1, time: 90 }],
  timeSlotData: { morningEarly: 0, morning: 0, afternoon: 0, night: 0 },
}
