/*
 * Turns a stored activity back into the values of the publishing form, so that it can be published
 * again or kept as a template. The settings are spread first and the fields after them replace or
 * add to them, so their order matters. templateRecord builds on publishForm and adds the
 * activity's id, time and cost.
 */
import type { ActivityGroupForm, ActivityPublishInfo, ActivityTemplate } from '@/api/activity'
import { type Activity, activityTime, type Group, showCost } from '../data/activities'
import { planWith } from '../data/insurancePlans'
import { dateText, timeText } from '../time'

/** A group as the forms edit it. */
export const groupForm = ({ groupId: id, ...group }: Group): ActivityGroupForm => ({ id, ...group })

/** An activity as the form that could publish it again. */
export function publishForm(activity: Activity): ActivityPublishInfo {
  const { settings, start, end, groups, match } = activity
  // From 19:00 to 21:00 on one day gives 当日; from 22:00 to 01:00 gives 次日, which also sets
  // isExtendNextDay and opens endTimeList.
  const endDay = dateText(start) === dateText(end) ? '当日' : '次日'
  return {
    ...settings,
    femaleDiscountAmount: settings.femaleDiscountAmount ?? '',
    earlyDiscountAmount: settings.earlyDiscountAmount ?? '',
    freePlayCount: settings.freePlayCount ?? '',
    bond: settings.bond ?? '',
    isExtendNextDay: endDay === '次日' ? 1 : 0,
    startTimeList: timeText(start).split(':'),
    endTimeList: [endDay, ...timeText(end).split(':')],
    dateList: [dateText(start)],
    placeAddress: settings.placeDo.address,
    city: settings.placeDo.city,
    activityGroupDoList: groups.map(groupForm),
    groupWithClubMemberDtoList: [],
    isWeekPublish: 0,
    weekNumber: 1,
    isOwnerJoin: 1,
    coachName: '',
    insurePlanName: '',
    actInsuranceApplicantDo: {},
    trackActConfigDto: settings.trackActConfigDto!,
    activityProjectDtoList: settings.activityProjectDtoList ?? [],
    maxMemberCount: Number(match?.maxMemberCount) || '',
    maxTeamCount: Number(match?.maxTeamCount) || '',
  }
}

/** The same with what its row in the lists of templates shows. */
export function templateRecord(activity: Activity): ActivityTemplate {
  // The id comes after the spread, so it is the activity's own whatever the form holds.
  return {
    ...publishForm(activity),
    id: activity.activityId,
    activityTime: activityTime(activity),
    showCost: showCost(activity),
    insurancePlanDo: planWith(activity.settings.insurePlanId),
  }
}
