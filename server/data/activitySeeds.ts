import { PAYMENT } from '@/common/enums'
import { asset } from '../assets'
import { pick } from '../pick'
import { chinaTime, DAY, dateText, MINUTE, momentOf } from '../time'
import { type Activity, type ActivitySettings, DEFAULT_SETTINGS, type Group, newActivity } from './activities'
import type { Club } from './clubs'
import { addEntry } from './entries'
import { HISTORY } from './history'
import { placeAt } from './places'
import { PROGRAMME } from './programme'
import { SAMPLES } from './samples'
import { isNumericSport, sport } from './sports'
import { MAIN_USER } from './users'

export interface ActivitySeed extends Partial<ActivitySettings> {
  activityTitle: string
  /** The next such weekday after today, 0 Sunday to 6; or { in: days from today }. */
  day: number | { in: number }
  /** So many weeks before that. */
  weeksAgo?: number
  /** "14:00-17:00" */
  time: string
  /** A landmark, or a hall near it: "黄龙体育中心/训练馆". */
  at: string
  /** The fee; the same for all groups that name none. */
  price?: number
  places?: number
  levels?: [lower: number, upper: number]
  groupList?: Partial<Group>[]
  /** The user who published it; else the owner of the club. */
  by?: number
  /** How many people have signed up; those of `members` come first. */
  signed?: number
  members?: number[]
}

/** A hall stands some 300 metres from the gate. */
const HALL_OFFSET = 0.0027

const DESCRIPTION = `水平相近的朋友一起打，新朋友也欢迎。用球由组织者提供，请自带装备与室内鞋。
开场前 10 分钟到场热身，迟到请提前说一声。
停车：场馆地下车库，凭活动截图可抵两小时。`

/** The samples with their fixed ids, the clubs' programme of last week, this week and the next, and some of before. */
export function createActivities(clubs: Club[], now: number): Activity[] {
  const samples = SAMPLES.map((seed, index) => createActivity(index + 1, seed, dayOf(seed, now), clubs, now))
  const programme = [-7, 0, 7].flatMap((shift, week) =>
    PROGRAMME.map((seed, index) =>
      createActivity(1000 * (week + 1) + index, seed, dayOf(seed, now) + shift * DAY, clubs, now),
    ),
  )
  const history = HISTORY.map((seed, index) => createActivity(4001 + index, seed, dayOf(seed, now), clubs, now))
  return [...samples, ...programme, ...history]
}

function dayOf({ day, weeksAgo = 0 }: ActivitySeed, now: number) {
  const ahead = typeof day === 'number' ? ((day - chinaTime(now).day() + 6) % 7) + 1 : day.in
  return momentOf(dateText(now)) + (ahead - 7 * weeksAgo) * DAY
}

function createActivity(activityId: number, seed: ActivitySeed, day: number, clubs: Club[], now: number): Activity {
  const { day: _, weeksAgo: __, time, at, price = 0, places = 8, ...more } = seed
  const { levels, groupList = [{}], by, signed, members, ...settings } = more
  const club = clubs.find(({ id }) => id === settings.clubId)
  const sportId = settings.sportId ?? club?.sportIds[0] ?? 1
  const [landmark = '', hall] = at.split('/')
  const place = placeAt(landmark)
  const { key } = sport(sportId)
  const [start, end] = time.split('-').map((clock) => momentOf(dateText(day), clock)) as [number, number]
  const [lower, upper] = levels ?? (isNumericSport(sportId) ? [1, 8] : [1, 4])
  const bounds = { maleLevelLower: lower, maleLevelUpper: upper, femaleLevelLower: lower, femaleLevelUpper: upper }
  const groups = groupList.map((group, index) => ({
    groupId: activityId * 100 + index + 1,
    groupName: groupList.length > 1 ? `${index + 1}组` : '默认分组',
    needMemberNum: places,
    applyAmount: price,
    placeNum: settings.placeNum ?? '',
    ...bounds,
    ...group,
  }))
  const { contactPerson = '', phone = '', wxCode = '' } = club ?? {}
  const activity = newActivity(
    activityId,
    by ?? club?.ownerId ?? 7,
    { start, end: end > start ? end : end + DAY },
    {
      ...DEFAULT_SETTINGS,
      sportId,
      contactPerson,
      phone,
      wxCode,
      organizeType: club ? 0 : 1,
      activityType: groups.length > 1 ? 1 : 0,
      activityAvatar: asset(`cover/${key}-${activityId % 6}.jpg`),
      activityPics: [1, 2].map((number) => asset(`cover/${key}-${number}.jpg`)).join(','),
      des: DESCRIPTION,
      placeDo: hall ? { ...place, placeName: landmark + hall, latitude: place.latitude + HALL_OFFSET } : place,
      ...settings,
    },
    groups,
  )
  const count = signed ?? (activityId * 7) % (places + 3)
  signUpMembers(activity, club, { count, first: members ?? [], until: Math.min(start, now) })
  return activity
}

interface SignedUp {
  count: number
  first: number[]
  until: number
}

function signUpMembers(activity: Activity, club: Club | undefined, { count, first, until }: SignedUp) {
  const others = club?.members.map(({ userId }) => userId) ?? Array.from({ length: 60 }, (_, index) => 101 + index)
  const shift = (activity.activityId * 5) % others.length
  // The main user joins only where a sample says so: she wants something to sign up for.
  const userIds = [...others.slice(shift), ...others.slice(0, shift)].filter((userId) => userId !== MAIN_USER)
  const { paymentType, bond } = activity.settings
  const isByPrice = paymentType === PAYMENT.prepaid || paymentType === PAYMENT.settledLater
  const people = [...new Set([...first, ...userIds])].slice(0, count)
  people.forEach((userId, index) => {
    const group = pick(activity.groups, index)
    addEntry(activity, {
      userId,
      groupId: group.groupId,
      payStatus: paymentType === 0 ? 0 : 1,
      payType: pick(club ? [0, 3, 0, 1] : [0, 3], index),
      payAmount: isByPrice ? group.applyAmount : (bond ?? 0),
      createdAt: until - 3 * DAY + index * 47 * MINUTE,
    })
  })
}
