/*
 * Turns a published activity into the form that edits it, and the form back into the body that is
 * sent. fetchActivity loads the details and the groups side by side and fills the form from both.
 * toBody needs those same details again, because the standing times and the untouched match fields
 * come from them and not from the form.
 */
import {
  type ActivityDetails,
  type ActivityEditForm,
  type ActivityGroupForm,
  type ActivityPublishInfo,
  activity_details,
  getGroupInfo,
} from '@/api/activity'
import { MATCH_TYPE, PAYMENT } from '@/common/enums'
import { type Id, listOf } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { newSettings } from '@/components/activity/form/settings'
import { decryptPhone, deepClone, splitList } from '@/libs/tool'
import { timeValue } from './editTimes'

type Derived = 'startTimeList' | 'endTimeList' | 'activityPics' | 'isExtendNextDay' | 'matchDo'

/** What the organiser can change. What follows from it is worked out when it is sent. */
export interface EditForm extends Omit<ActivityEditForm, Derived> {
  /** "YYYY-MM-DD HH:mm" */
  start: string
  end: string
  pictures: string[]
  teams: Pick<ActivityPublishInfo, 'maxMemberCount' | 'maxTeamCount'>
}

/**
 * These keys also decide what editFormOf copies from the loaded details: a field missing here is
 * not taken over. Being a function, it gives each form its own arrays.
 */
const defaults = (): Omit<EditForm, 'start' | 'end' | 'pictures' | 'teams'> => ({
  ...newSettings(),
  paymentType: PAYMENT.offline,
  cancelApplyDeadline: null,
  isChangeTime: 0,
  isChangeCancel: 1,
  insurancePlanDo: null,
  placeName: '',
  placeId: null,
  placeList: [],
  remark: '',
  needMemberNum: null,
  actInsuranceApplicantDo: null,
  activityGroupDoList: [],
  isSupportRaffle: 0,
  isAllowRaffleList: 1,
  reminderAfterText: null,
  reminderAfterImgUrl: null,
})

export type PublishedActivity = NonNullable<Awaited<ReturnType<typeof fetchActivity>>>

/** The published activity as it stands, with its form. */
export async function fetchActivity(activityId: Id) {
  const [loaded, groups] = await Promise.all([
    activity_details({ activityId, ...currentPosition() }),
    getGroupInfo({ activityId }),
  ])
  // Without either of the two replies there is no form, rather than one with empty groups that a
  // save could send.
  if (!loaded || !groups) return null
  const details = { ...loaded, phone: decryptPhone(loaded.phone) }
  return { details, form: editFormOf(details, listOf(groups)) }
}

function editFormOf(details: ActivityDetails, groups: ActivityGroupForm[]): EditForm {
  const form = defaults()
  // Only undefined leaves the default in place; a null or 0 from the server is kept. The values
  // are cloned so that typing into the form does not reach into the details.
  const loaded = Object.keys(form).flatMap((name) => {
    const value = details[name as keyof ActivityDetails]
    return value === undefined ? [] : [[name, deepClone(value)]]
  })
  const { maxMemberCount, maxTeamCount } = details.matchDo ?? {}
  // The order counts: loaded values override the defaults, and the worked-out fields below
  // override both. A team limit that is 0 or missing becomes an empty text.
  return {
    ...form,
    ...(Object.fromEntries(loaded) as Partial<EditForm>),
    activityGroupDoList: groups.map((group) => ({ ...group, oldNeedMemberNum: group.needMemberNum })),
    start: `${details.activityDate} ${details.startTime}`,
    end: `${details.endDate} ${details.endTime}`,
    pictures: splitList(details.activityPics),
    teams: { maxMemberCount: Number(maxMemberCount) || '', maxTeamCount: Number(maxTeamCount) || '' },
  }
}

/** A match between teams that nobody groups has so many people a team, and so many teams. */
export const isWholeTeamMatch = ({ matchDo, activityType }: ActivityDetails) =>
  matchDo?.matchType === MATCH_TYPE.teams && !activityType

export function placesOf({ activityGroupDoList, teams }: EditForm, details: ActivityDetails) {
  // With 10 people a team and 4 teams this gives 40. An empty limit counts as 0, and so makes the
  // whole product 0.
  if (isWholeTeamMatch(details)) return Number(teams.maxMemberCount) * Number(teams.maxTeamCount)
  return activityGroupDoList.reduce((sum, { needMemberNum }) => sum + (Number(needMemberNum) || 0), 0)
}

/** The form as the server takes it. Who has thought better of another time keeps the one that stands. */
export function toBody(form: EditForm, details: ActivityDetails): ActivityEditForm {
  const { start, end, pictures, teams, ...fields } = deepClone(form)
  // While isChangeTime is 0 the typed times are dropped, even if they differ from those of the
  // details.
  const [from, until] = form.isChangeTime
    ? [start, end]
    : [`${details.activityDate} ${details.startTime}`, `${details.endDate} ${details.endTime}`]
  const places = placesOf(form, details)
  const groups = fields.activityGroupDoList.map((group) =>
    isWholeTeamMatch(details) ? { ...group, needMemberNum: places } : group,
  )
  const limits = details.matchDo?.matchType === MATCH_TYPE.teams ? teams : {}
  // Later entries win, so the typed team limits replace those of the loaded match while its other
  // fields stay. An activity from 2026-12-26 22:00 until 2026-12-27 01:00 gets isExtendNextDay 1,
  // as the first ten characters differ.
  return {
    ...fields,
    activityGroupDoList: groups,
    matchDo: { ...details.matchDo, ...limits },
    activityPics: pictures.join(),
    startTimeList: timeValue(from),
    endTimeList: timeValue(until),
    isExtendNextDay: from.slice(0, 10) === until.slice(0, 10) ? 0 : 1,
  }
}
