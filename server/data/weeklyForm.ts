/*
 * Turns a club's weekly form into real activities, one at a time. Each weekly entry holds its form
 * and the latest activity made from it; when that has ended, continueWeekly makes the next, adds
 * it to the shared activities and enters the fixed members. The demonstration entries are built
 * here as well, from each club's hours and an activity it already has.
 */
import type { ActivityPublishInfo } from '@/api/activity'
import { APPLICANT, GROUPING, KIND, PAYMENT } from '@/common/enums'
import { keeperOf } from '../access'
import { asset } from '../assets'
import { publishForm } from '../records/publishForm'
import { DAY } from '../time'
import { type Activity, DEFAULT_SETTINGS, newActivity } from './activities'
import { createWeeklyHours, type WeeklyActivity, type WeeklyHours } from './clubLife'
import type { Club } from './clubs'
import { addEntry } from './entries'
import { activityFrom, daysOf } from './publishing'
import { sport } from './sports'

/**
 * The position plus one is the form's weekNumber: 周三 is 3 and 周日 is 7.
 */
export const WEEK = '一二三四五六日'

interface Known {
  clubs: Club[]
  activities: Activity[]
}

/** What a club holds every week, from the form in which that is set. */
export function weeklyFrom(form: ActivityPublishInfo, id: number): Omit<WeeklyActivity, 'latest'> {
  // An end time begins with a word for the day, which is dropped: 当日, 21, 00 becomes 21:00.
  const [start, [, ...end]] = [form.startTimeList || [], form.endTimeList || ['']]
  // Groups without an id are numbered on from the highest there is: 3, none, none becomes 3, 4, 5.
  // Given ids must stay, because fixed members refer to them.
  let lastGroup = Math.max(0, ...form.activityGroupDoList.map((group) => Number(group.id ?? 0)))
  return {
    id,
    clubId: Number(form.clubId),
    sportId: Number(form.sportId),
    week: `周${WEEK[form.weekNumber - 1]}`,
    activityTime: `${start.join(':')}-${end.join(':')}`,
    placeName: form.placeDo.placeName ?? '',
    cancelStatus: 0,
    form: {
      ...form,
      activityGroupDoList: form.activityGroupDoList.map((group) => ({ ...group, id: group.id ?? ++lastGroup })),
    },
  }
}

/** As clubs usually hold it. */
function usualForm({ clubId, sportId, week, activityTime }: WeeklyHours, { clubs, activities }: Known) {
  const club = clubs.find(({ id }) => id === clubId)!
  const like = activities.find(({ settings }) => settings.clubId === clubId && settings.type === KIND.activity)
  const { contactPerson, phone, wxCode, place: placeDo } = club
  // Later entries win: the club's own contact and place and the sport of these hours replace those
  // of the similar activity.
  const settings = { ...DEFAULT_SETTINGS, ...like?.settings, contactPerson, phone, wxCode, placeDo, clubId, sportId }
  const activityTitle = `${club.clubName}${week}固定局`
  const activityAvatar = asset(`cover/${sport(sportId).key}-1.jpg`)
  const [start = [], end = []] = activityTime.split('-').map((time) => time.split(':'))
  // The end falls on the next day unless it sorts after the start as text: 01,00 after 22,00 gives
  // 次日. That relies on hours with two digits.
  const form: ActivityPublishInfo = {
    ...publishForm(
      newActivity(
        0,
        club.ownerId,
        { start: 0, end: 0 },
        { ...settings, activityTitle, activityAvatar, activityPics: activityAvatar },
        like?.groups ?? [],
      ),
    ),
    startTimeList: start,
    endTimeList: [end.join() > start.join() ? '当日' : '次日', ...end],
    weekNumber: WEEK.indexOf(week.slice(1)) + 1,
    isWeekPublish: 1,
    dateList: [],
  }
  return form
}

/** Once an activity has ended its weekly task makes the next, by what is set then. */
export function continueWeekly(all: WeeklyActivity[], { clubs, activities }: Known, now: number) {
  for (const weekly of all) {
    const { form, fixed = [], clubId, latest } = weekly
    const club = clubs.find(({ id }) => id === clubId)
    if (!club || weekly.cancelStatus || latest.end > now) continue
    // Searching from a day after the last start keeps an activity that ended earlier today from
    // being held today again. Weeks already gone by aren't made up for.
    const [day = ''] = daysOf(form, Math.max(now, latest.start + DAY))
    // Worked out anew in each round, after the previous push, so two activities made in one call
    // get different ids. The list must not be empty.
    const activityId = Math.max(...activities.map((one) => one.activityId)) + 1
    const next = activityFrom(form, day, activityId, keeperOf(latest.publisherId, clubId, { clubs }))
    // Without this the old end would still be past, and the next call would make yet another
    // activity.
    weekly.latest = next
    activities.push(next)
    for (const { groupId, memberId, memberRemarkList } of fixed) {
      // The new activity has group ids of its own, so the group is found by its position in the
      // form. An unknown id gives -1 and no group, and the member is passed over, like one who has
      // left the club.
      const group = next.groups[form.activityGroupDoList.findIndex(({ id }) => id === groupId)]
      const member = club.members.find((one) => one.memberId === memberId)
      if (!group || !member) continue
      const remarks = memberRemarkList.map(({ key, value }) => ({ key, value }))
      const place = { groupId: group.groupId, userId: member.userId, remarks, createdAt: now }
      addEntry(next, { ...place, payStatus: 1, payType: 0, payAmount: 0 })
    }
  }
}

const INSURED = 22
const GROUPED = 23

/** They pay it with the fee. */
function insured(form: ActivityPublishInfo): ActivityPublishInfo {
  const { contactPerson: insName, phone: insPhone } = form
  return {
    ...form,
    paymentType: PAYMENT.prepaid,
    activityGroupDoList: form.activityGroupDoList.map((group) => ({ ...group, applyAmount: 45 })),
    isBuyInsure: 1,
    insurePlanId: 1,
    actInsuranceApplicantDo: { insType: APPLICANT.person, insName, insCredentials: '330106199305121228', insPhone },
  }
}

/**
 * The first that they bring are those of next week. Two of 晴天's are unlike the others: the members of one are
 * insured, and one has groups, a question and members who need not sign up any more.
 */
export function createWeeklyActivities(known: Known, now: number) {
  const all = createWeeklyHours(known.clubs).map((hours): WeeklyActivity => {
    const form = usualForm(hours, known)
    const [day = ''] = daysOf(form, now)
    const { ownerId } = known.clubs.find(({ id }) => id === hours.clubId)!
    // This first activity comes from the usual form. The changes below replace weekly.form alone,
    // so they show from the next activity that continueWeekly makes.
    return { ...hours, form, latest: activityFrom(form, day, 0, ownerId) }
  })
  for (const weekly of all) {
    const { form } = weekly
    if (weekly.id === INSURED) weekly.form = insured(form)
    if (weekly.id !== GROUPED) continue
    // The first group is the pattern for both new ones, which differ only in id and name.
    const [group] = form.activityGroupDoList
    weekly.form = {
      ...form,
      activityType: GROUPING.groups,
      activityGroupDoList: ['进阶组', '新手组'].map((groupName, index) => ({ ...group!, id: index + 1, groupName })),
      activityRemarkParamDto: {
        remarkReason: '定做队服',
        activityRemarkDtoList: [{ id: 1, remarkName: '球衣尺码', remarkExample: 'L' }],
      },
    }
    const { members } = known.clubs.find(({ id }) => id === weekly.clubId)!
    // The club's last member gets M and the one before him XL, both in group 1, 进阶组. The club
    // needs at least two members.
    weekly.fixed = ['M', 'XL'].map((value, index) => ({
      groupId: 1,
      memberId: members.at(-1 - index)!.memberId,
      memberRemarkList: [{ keyId: 1, key: '球衣尺码', value }],
    }))
  }
  return all
}
