/*
 * Turns submitted publishing forms into activity records. Settings are read first, then times and
 * groups, and newActivity joins them; a match or competition is attached on top of that. Inputs
 * may hold numbers as text, so they are converted here, while a missing place or an empty list of
 * groups ends in fail. A weekly or dated form is resolved to days separately, and each activity is
 * then built for one day with an id given by the caller.
 */
import type { ActivityGroupForm, ActivityPublishInfo } from '@/api/activity'
import type { CompetitionForm } from '@/api/competition'
import type { Id } from '@/common/request'
import { KIND, MATCH_TYPE, ORGANIZER } from '@/common/enums'
import { fail } from '../call'
import { DAY, dateText, momentOf } from '../time'
import { type Activity, type ActivitySettings, DEFAULT_SETTINGS, type Group, newActivity } from './activities'
import { isTrackSport } from './athletics'
import { listedGroup, newCompetition } from './competitions'
import { newMatch } from './matches'
import type { Place } from './places'

/** The format of a match comes beside its form. */
export type Published = ActivityPublishInfo & { matchType?: number | string }

/**
 * Number('') and Number(null) are both 0, so blanks are caught first: an empty bond becomes null,
 * while a typed '0' stays 0.
 */
const numberOf = (typed: unknown) => (typed === '' || typed === null || typed === undefined ? null : Number(typed))

/** Every list searches and filters by these. */
function listedFields({ activityTitle = '', placeDo }: Pick<ActivityPublishInfo, 'activityTitle' | 'placeDo'>) {
  if (!placeDo || typeof placeDo !== 'object') fail('请选择活动地点')
  // Spread before the place, so a key the place lacks is an empty string and not undefined.
  const unknown = { placeName: '', address: '', city: '', region: '' }
  return { activityTitle, placeDo: { ...unknown, ...(placeDo as Place) } }
}

/** What the organiser set, its typed numbers read. */
export function settingsFrom(form: ActivityPublishInfo): ActivitySettings {
  // Only names that DEFAULT_SETTINGS has are copied, so other form fields, such as the groups,
  // stay out of the settings.
  const known = Object.keys(DEFAULT_SETTINGS) as (keyof ActivitySettings & keyof ActivityPublishInfo)[]
  // Undefined values are dropped because spreading them would overwrite the defaults. Null and ''
  // count as given and do replace them.
  const given = known.flatMap((name) => (form[name] === undefined ? [] : [[name, form[name]] as const]))
  const isTrack = isTrackSport(form.sportId)
  // Later spreads win: defaults, then the form, then the checked place, then the converted
  // numbers, which must come last to replace the raw text. organizeType follows from clubId,
  // whatever the form says.
  return {
    ...DEFAULT_SETTINGS,
    ...(Object.fromEntries(given) as Partial<ActivitySettings>),
    ...listedFields(form),
    sportId: Number(form.sportId),
    organizeType: form.clubId ? 0 : 1,
    clubId: numberOf(form.clubId),
    coachId: numberOf(form.coachId),
    insurePlanId: numberOf(form.insurePlanId),
    bond: numberOf(form.bond),
    femaleDiscountAmount: numberOf(form.femaleDiscountAmount),
    earlyDiscountAmount: numberOf(form.earlyDiscountAmount),
    freePlayCount: numberOf(form.freePlayCount),
    trackActConfigDto: isTrack ? form.trackActConfigDto : null,
    activityProjectDtoList: isTrack ? form.activityProjectDtoList : undefined,
  }
}

/**
 * An empty name falls back to the default one, since || also catches ''. placeNum stays text, as
 * it can be a range such as '1-2'.
 */
export function groupFrom(form: ActivityGroupForm, groupId: number): Group {
  const { maleLevelLower, maleLevelUpper, femaleLevelLower, femaleLevelUpper } = form
  return {
    groupId,
    groupName: form.groupName || '默认分组',
    needMemberNum: Number(form.needMemberNum),
    applyAmount: Number(form.applyAmount),
    placeNum: form.placeNum,
    ...{ maleLevelLower, maleLevelUpper, femaleLevelLower, femaleLevelUpper },
  }
}

/** What lists show of an athletics activity stands in its one group: all places, and the lowest fee. */
export const trackGroup = ({ trackActConfigDto, activityProjectDtoList = [] }: ActivitySettings) => ({
  needMemberNum: Number(trackActConfigDto?.needNum),
  applyAmount: Math.min(...activityProjectDtoList.map(({ projectAmount }) => Number(projectAmount))),
})

/** The activity of one day. */
export function activityFrom(form: Published, day: string, activityId: number, publisherId: number): Activity {
  const settings = settingsFrom(form)
  const [hour, minute] = form.startTimeList
  const [endDay, endHour, endMinute] = form.endTimeList
  const start = momentOf(day, `${hour}:${minute}`)
  // Both times are read on the starting day, so an end marked 次日 needs a day added: 22:00 to 次日
  // 01:00 lasts three hours.
  const end = momentOf(day, `${endHour}:${endMinute}`) + (endDay === '次日' ? DAY : 0)
  // Group ids are the activity id times 100 plus a position from 1: activity 12 has 1201, 1202 and
  // so on, which keeps ids distinct for up to 100 groups each. For athletics, only the first group
  // is kept, and the figures of trackGroup override its own.
  const groups = settings.trackActConfigDto
    ? [groupFrom({ ...form.activityGroupDoList[0]!, ...trackGroup(settings) }, activityId * 100 + 1)]
    : form.activityGroupDoList.map((group, index) => groupFrom(group, activityId * 100 + index + 1))
  if (!groups.length) fail('至少创建一个分组！')
  const activity = newActivity(activityId, publisherId, { start, end }, settings, groups)
  activity.policyHolder = form.actInsuranceApplicantDo?.insName
  if (!form.matchType) return activity
  settings.type = KIND.match
  // matchType may arrive as text, hence Number. Any type other than teams becomes a rotation,
  // without the team limits.
  const isTeams = Number(form.matchType) === MATCH_TYPE.teams
  const { maxTeamCount, maxMemberCount } = form
  activity.match = newMatch(
    activityId,
    isTeams ? { matchType: MATCH_TYPE.teams, maxTeamCount, maxMemberCount } : { matchType: MATCH_TYPE.rotation },
  )
  return activity
}

export function activityFromCompetition(
  form: CompetitionForm & { sportId: Id },
  activityId: number,
  publisherId: number,
): Activity {
  const { competitionStartTime, competitionEndTime } = form.competitionDo
  // Here the whole form is spread, not just the known settings, so the fields after it must stay
  // after it to take effect.
  const settings: ActivitySettings = {
    ...DEFAULT_SETTINGS,
    ...form,
    type: KIND.competition,
    organizeType: form.organizeType ?? ORGANIZER.person,
    sportId: Number(form.sportId),
    coachId: null,
    // A person may have looked at a club before.
    clubId: form.organizeType === ORGANIZER.club ? numberOf(form.clubId) : null,
    ...listedFields(form),
  }
  // Built before the group, because listedGroup derives the listed figures from the finished
  // competition.
  const competition = newCompetition(activityId, form)
  const anyLevel = { maleLevelLower: 0.5, maleLevelUpper: 9, femaleLevelLower: 0.5, femaleLevelUpper: 9 }
  const group: Group = {
    groupId: activityId * 100 + 1,
    groupName: '默认分组',
    ...listedGroup(competition),
    placeNum: form.placeNum,
    ...anyLevel,
  }
  // The form counts in seconds and activities in milliseconds; a missing time becomes 0.
  const times = { start: (competitionStartTime ?? 0) * 1000, end: (competitionEndTime ?? 0) * 1000 }
  return { ...newActivity(activityId, publisherId, times, settings, [group]), competition }
}

/** The days on which a form is held: of a weekly one the next, which is a week away once today's hour has passed. */
export function daysOf(form: ActivityPublishInfo, now: number) {
  if (!form.isWeekPublish) return form.dateList
  // A text with a date alone is parsed as UTC, so getUTCDay gives that date's weekday in any
  // server time zone.
  const today = new Date(dateText(now)).getUTCDay()
  // Adding 7 keeps the remainder from going negative: for weekNumber 1 on a Friday (5), (1 - 5 +
  // 7) % 7 is 3 days ahead. 0 and 7 both give Sunday.
  const day = now + ((form.weekNumber - today + 7) % 7) * DAY
  const [hour, minute] = form.startTimeList
  // A start exactly at now counts as passed and moves to next week.
  return [dateText(momentOf(dateText(day), `${hour}:${minute}`) > now ? day : day + 7 * DAY)]
}
