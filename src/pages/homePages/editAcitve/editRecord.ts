import type { ActivityDetails, ActivityEditForm, ActivityGroupForm, ActivityPublishInfo } from '@/api/activity'
import { MATCH_TYPE, PAYMENT } from '@/common/enums'
import { newProject, newTrackConfig } from '@/components/activity/form/track'
import { deepClone, splitList } from '@/libs/tool'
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

const NOWHERE = { city: null, region: null, placeName: null, address: null, latitude: null, longitude: null }

const defaults = (): Omit<EditForm, 'start' | 'end' | 'pictures' | 'teams'> => ({
  activityTitle: '',
  activityAvatar: '',
  des: '',
  organizeType: null,
  contactPerson: '',
  phone: '',
  wxCode: '',
  placeDo: NOWHERE,
  placeNum: '',
  paymentType: PAYMENT.offline,
  isChangeTime: 0,
  isChangeCancel: 1,
  cancelApplyDeadline: null,
  isOpenSign: 1,
  isAllowExchange: 1,
  isAllowQueue: 1,
  isAllowHang: 1,
  hangCount: -1,
  isFemaleDiscount: 0,
  femaleDiscountAmount: '',
  isEarlyDiscount: 0,
  earlyDiscountAmount: '',
  earlyDay: null,
  earlyTime: '',
  isOpenSignRegular: 0,
  openAdvanceDay: 3,
  openSignTime: '12:00',
  isRealName: 0,
  isShowRealName: 1,
  openAaDetail: 1,
  copyInfoRemark: '',
  isAaOpenMemberDiscount: 0,
  isVipDiscount: 1,
  isAutoCancel: 0,
  autoCancelHours: 1,
  autoCancelCount: 6,
  isBuyInsure: 0,
  insurancePlanDo: null,
  actInsuranceApplicantDo: null,
  isUnifyBuyInsure: 0,
  isSupportCardPay: 1,
  trackActConfigDto: newTrackConfig(),
  activityProjectDtoList: [newProject()],
  activityGroupDoList: [],
  isSupportRaffle: 0,
  isAllowRaffleList: 1,
  isSupportFreePlay: 0,
  freePlayCount: '',
  reminderAfterText: null,
  reminderAfterImgUrl: null,
  applyNotice: '',
  activityRemarkParamDto: {},
})

/** The published activity as the form holds it. */
export function editFormOf(details: ActivityDetails, groups: ActivityGroupForm[]): EditForm {
  const form = defaults()
  const loaded = Object.keys(form).flatMap((name) => {
    const value = details[name as keyof ActivityDetails]
    return value === undefined ? [] : [[name, deepClone(value)]]
  })
  const { maxMemberCount, maxTeamCount } = details.matchDo ?? {}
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
  if (isWholeTeamMatch(details)) return Number(teams.maxMemberCount) * Number(teams.maxTeamCount)
  return activityGroupDoList.reduce((sum, { needMemberNum }) => sum + (Number(needMemberNum) || 0), 0)
}

/** The form as the server takes it. Who has thought better of another time keeps the one that stands. */
export function toBody(form: EditForm, details: ActivityDetails): ActivityEditForm {
  const { start, end, pictures, teams, ...fields } = deepClone(form)
  const [from, until] = form.isChangeTime
    ? [start, end]
    : [`${details.activityDate} ${details.startTime}`, `${details.endDate} ${details.endTime}`]
  const places = placesOf(form, details)
  const groups = fields.activityGroupDoList.map((group) =>
    isWholeTeamMatch(details) ? { ...group, needMemberNum: places } : group,
  )
  return {
    ...fields,
    activityGroupDoList: groups,
    matchDo: details.matchDo ? { ...details.matchDo, ...teams } : {},
    activityPics: pictures.join(),
    startTimeList: timeValue(from),
    endTimeList: timeValue(until),
    isExtendNextDay: from.slice(0, 10) === until.slice(0, 10) ? 0 : 1,
  }
}
