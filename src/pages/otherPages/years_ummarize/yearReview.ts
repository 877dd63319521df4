import dayjs from 'dayjs'
import type { UserYearData } from '@/api/user'
import config from '@/common/config'
import { formatDate } from '@/common/filters'

/** Kilocalories in a minute of sport, and in a barbecue. */
const PER_MINUTE = 5.5
const PER_BARBECUE = 800
/** Yuan for a gram of gold. */
const GOLD_PRICE = 950
/** Who tried as many new clubs is an explorer. */
const MANY_CLUBS = 3

export const TIME_SLOTS = {
  morningEarly: { name: '清晨', showImage: 'step5-state1', tips: '不爱懒觉 只爱和太阳抢C位' },
  morning: { name: '上午', showImage: 'step5-state2', tips: '挥洒汗水 唤醒一整天的能量' },
  afternoon: { name: '下午', showImage: 'step5-state3', tips: '运动就是 你的专属下午茶' },
  night: { name: '晚上', showImage: 'step5-state4', tips: '月亮不睡你不睡 你是夜场特种队' },
}
type TimeSlot = keyof typeof TIME_SLOTS

export const yearPicture = (name: string) => `${config.staticUrl}years_ummarize26/${name}.png`

/** What the slides and the poster tell of a year. What the record lacks counts as 0 or nothing. */
export function reviewYear(record: UserYearData, now = Date.now()) {
  const sportMin = record.sportMin ?? 0
  const cost = record.cost ?? 0
  const sports = (record.myStyleData ?? []).map((sport) => ({ ...sport, actNum: sport.actNum ?? 0 }))
  const months = (record.monthActData ?? []).map(({ month, count = 0, time = 0 }) => ({ month, count, time }))
  const members = (record.topClubData?.attendanceList ?? []).map(({ nickName, actCount = 0 }) => ({
    nickName,
    actCount,
  }))
  const club = record.clubActData ?? {}
  return {
    avatar: record.avatar ?? '',
    nickName: record.nickName ?? '',
    joinTime: formatDate(record.joinTime, 'YYYY.M.D'),
    /** The day of joining is the first. */
    meetDay: record.joinTime ? dayjs(now).diff(record.joinTime, 'day') + 1 : 0,
    sportMin,
    consumeCalorie: Math.floor(PER_MINUTE * sportMin),
    bbqNum: Math.floor((PER_MINUTE * sportMin) / PER_BARBECUE),
    actNum: record.actNum ?? 0,
    cost,
    goldNum: Math.round((cost * 10) / GOLD_PRICE) / 10,
    months,
    maxActMonth: busiestMonth(months),
    timeSlots: record.timeSlotData ?? {},
    loveDistribution: favouriteSlot(record.timeSlotData ?? {}),
    moments: record.dayData ?? [],
    insuranceNum: record.insuranceNum ?? 0,
    sports,
    sportTitle: sports.length > 1 ? '全能型选手' : sports[0] && `${sports[0].sportName}狂热选手`,
    club,
    isExplorer: (club.newClubNum ?? 0) >= MANY_CLUBS,
    friendNum: record.friendNum ?? 0,
    friends: record.friendData ?? [],
    ownClubs: record.clubData ?? {},
    topClub: record.topClubData,
    members,
  }
}

export type YearReview = ReturnType<typeof reviewYear>

/** Of equal months the later one; none in a year without activities. */
function busiestMonth(months: { month: number; count: number }[]) {
  const highest = Math.max(1, ...months.map(({ count }) => count))
  return months.filter(({ count }) => count === highest).at(-1)?.month
}

function favouriteSlot(counts: NonNullable<UserYearData['timeSlotData']>) {
  const maxNum = Math.max(0, ...Object.values(counts))
  const slot = (Object.keys(counts) as TimeSlot[]).find((name) => counts[name] === maxNum)
  return slot && maxNum ? { ...TIME_SLOTS[slot], maxNum } : undefined
}
