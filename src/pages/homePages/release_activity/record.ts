import type { ActivityGroupForm, ActivityPublishInfo, ActivityTemplate } from '@/api/activity'
import { type Code, GROUPING, KIND, MATCH_TYPE, ORGANIZER, PAYMENT, SPORT } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { isAthletics } from '@/components/activity/activityKinds'
import { addGroup, fitLevels } from '@/components/activity/form/groups'
import { newProject, newTrackConfig } from '@/components/activity/form/track'
import { hasNamedLevels } from '@/libs/sportLevel'
import { deepClone, splitList } from '@/libs/tool'
import type { PublishMode } from './modes'

type Derived = 'activityGroupDoList' | 'activityPics' | 'isExtendNextDay'
type Groups = Record<Code<typeof GROUPING>, ActivityGroupForm[]>

/** What the organiser has filled in. What follows from it is worked out when it is sent. */
export interface PublishForm extends Omit<ActivityPublishInfo, Derived> {
  /** By `activityType`: who switches back finds what he had typed. */
  groups: Groups
  pictures: string[]
}

const LEAST_GROUPS = 2

export function newRecord(mode: PublishMode): PublishForm {
  const highestLevel = hasNamedLevels(currentSportId()) ? 4 : 8
  return {
    type: mode.isTraining ? KIND.training : KIND.activity,
    openAaDetail: 1,
    activityRemarkParamDto: {},
    groupWithClubMemberDtoList: [],
    sportId: null,
    isWeekPublish: 0,
    isRealName: 0,
    isShowRealName: 1,
    isAllowHang: 1,
    activityAvatar: '',
    pictures: [],
    placeAddress: '',
    activityTitle: '',
    startTimeList: '',
    endTimeList: '',
    cancelApplyDeadline: 12,
    des: '',
    isOwnerJoin: 1,
    isAllowQueue: 1,
    paymentType: PAYMENT.prepaid,
    organizeType: null,
    clubId: null,
    contactPerson: '',
    phone: '',
    wxCode: '',
    city: null,
    isOpenSign: 1,
    dateList: [],
    groups: { [GROUPING.none]: [], [GROUPING.groups]: [] },
    placeDo: { city: null, region: null, placeName: null, address: null, latitude: null, longitude: null },
    isFemaleDiscount: 0,
    femaleDiscountAmount: '',
    bond: '',
    isBuyInsure: 0,
    isOpenClubInsure: 0,
    insurePlanId: null,
    insurePlanName: '',
    isUnifyBuyInsure: 0,
    isAllowExchange: 1,
    activityType: GROUPING.none,
    bondWay: 0,
    isEarlyDiscount: 0,
    earlyDiscountAmount: '',
    earlyDay: null,
    earlyTime: '',
    placeNum: '',
    isOpenSignRegular: 0,
    openAdvanceDay: 3,
    openSignTime: '12:00',
    weekNumber: 1,
    maxMemberCount: '',
    maxTeamCount: '',
    hangCount: -1,
    copyInfoRemark: '',
    isAaOpenMemberDiscount: 0,
    isVipDiscount: 1,
    isAutoCancel: 0,
    autoCancelHours: 1,
    autoCancelCount: 6,
    actInsuranceApplicantDo: {},
    isSupportCardPay: 1,
    trackActConfigDto: newTrackConfig(),
    activityProjectDtoList: [newProject()],
    isSupportFreePlay: 0,
    freePlayCount: '',
    isSupportRaffle: 1,
    isAllowRaffleList: 0,
    reminderAfterImgUrl: '',
    reminderAfterText: '',
    applyNotice: '',
    coachName: '',
    coachId: null,
    maleLevelUpper: highestLevel,
    femaleLevelUpper: highestLevel,
  }
}

/** Sets what one choice means for the others. May run at any time, and changes nothing the second time. */
export function settle(form: PublishForm, sport: Id) {
  if (isAthletics({ sportId: sport })) {
    Object.assign(form, { isBuyInsure: 1, isOpenClubInsure: 0, paymentType: PAYMENT.prepaid })
    Object.assign(form, { isWeekPublish: 0, isSupportFreePlay: 0 })
  }
  if (isSame(sport, SPORT.catAndMouse)) form.activityType = GROUPING.none
  const { groups } = form
  if (groups[GROUPING.none].length !== 1) groups[GROUPING.none] = [groups[GROUPING.none][0] ?? addGroup(sport)[0]!]
  if (form.activityType === GROUPING.groups && groups[GROUPING.groups].length < LEAST_GROUPS) {
    groups[GROUPING.groups] = addGroup(sport, LEAST_GROUPS)
  }
  for (const group of Object.values(groups).flat()) fitLevels(group, sport)
}

/** What is kept of an earlier publication: days pass, and the ids of its groups are its own. */
const templateFields = { dateList: [], openAdvanceDay: 3, openSignTime: '12:00' }

/** The form as a template fills it. What the template lacks stands as on a new form. */
export function filledFromTemplate(form: PublishForm, template: ActivityTemplate, mode: PublishMode): PublishForm {
  const { isBuyInsure, isUnifyBuyInsure, insurePlanId, insurancePlanDo } = template
  // A template without a holder of the insurance leaves the one whom the user usually names.
  const { actInsuranceApplicantDo: named } = template
  const hasPlan = template.paymentType === PAYMENT.prepaid && isBuyInsure && !isUnifyBuyInsure && insurePlanId
  return {
    ...read(template, newRecord(mode)),
    ...templateFields,
    ...ownOf(form, template, mode),
    isShowRealName: 1,
    actInsuranceApplicantDo: named?.insName ? named : form.actInsuranceApplicantDo,
    insurePlanId: hasPlan ? insurePlanId : null,
    insurePlanName: hasPlan ? (insurancePlanDo?.planName ?? '') : '',
  }
}

/** A draft holds the form as it stood, but for the days. */
export const filledFromDraft = (draft: Partial<ActivityPublishInfo>, mode: PublishMode): PublishForm => ({
  ...read(draft, newRecord(mode)),
  dateList: [],
})

/** A weekly activity brings what the form knows, and nothing else. */
export function filledFromTask(task: ActivityPublishInfo, mode: PublishMode): PublishForm {
  const form = newRecord(mode)
  const known = Object.entries(read(task, form)).filter(([name]) => name in form)
  return { ...(Object.fromEntries(known) as unknown as PublishForm), isWeekPublish: 1 }
}

function read(source: Partial<ActivityPublishInfo>, form: PublishForm): PublishForm {
  const { activityGroupDoList, activityPics, isExtendNextDay: _, ...fields } = deepClone(source)
  const given = Object.entries(fields).filter(([, value]) => value !== null && value !== undefined)
  const filled = { ...form, ...(Object.fromEntries(given) as Partial<PublishForm>) }
  if (filled.paymentType === PAYMENT.offline) filled.paymentType = PAYMENT.aa
  if (activityGroupDoList) filled.groups = { ...form.groups, [filled.activityType]: activityGroupDoList }
  return { ...filled, pictures: splitList(activityPics) }
}

/** A training keeps its coach when an activity fills the form, an activity its organiser when a training does. */
function ownOf(form: PublishForm, template: ActivityTemplate, mode: PublishMode): Partial<PublishForm> {
  const { type, paymentType } = newRecord(mode)
  const isOfSameKind = (template.type === KIND.training) === Boolean(mode.isTraining)
  if (mode.isTraining) {
    const { coachId, coachName, sportId } = isOfSameKind ? template : form
    return {
      type,
      paymentType,
      organizeType: null,
      clubId: null,
      coachId,
      coachName,
      sportId: sportId ?? template.sportId,
    }
  }
  const { organizeType, clubId } = isOfSameKind ? template : form
  return { type, organizeType, clubId, coachId: null, coachName: '' }
}

export const groupsOf = (form: PublishForm) => form.groups[form.activityType]

/** How many can sign up. A match between teams has so many people a team, and so many teams. */
export function placesOf(form: PublishForm, { match }: PublishMode) {
  if (match?.matchType === MATCH_TYPE.teams && form.activityType === GROUPING.none) {
    return Number(form.maxMemberCount) * Number(form.maxTeamCount)
  }
  return groupsOf(form).reduce((sum, { needMemberNum }) => sum + Number(needMemberNum), 0)
}

/** Free play is for activities of a club that are held once. */
export const canHaveFreePlay = ({ organizeType, clubId, isWeekPublish }: PublishForm) =>
  organizeType === ORGANIZER.club && clubId !== null && !isWeekPublish

/** The form as the server takes it. */
export function toBody(form: PublishForm, mode: PublishMode): ActivityPublishInfo {
  const { groups: _, pictures, ...fields } = deepClone(form)
  // A template may bring the sum of its costs.
  Reflect.deleteProperty(fields, 'totalCost')
  const isWhole = mode.match?.matchType === MATCH_TYPE.teams && form.activityType === GROUPING.none
  const places = placesOf(form, mode)
  return {
    ...fields,
    activityPics: pictures.join(),
    activityGroupDoList: deepClone(groupsOf(form)).map((group) =>
      isWhole ? { ...group, needMemberNum: places } : group,
    ),
    isExtendNextDay: form.endTimeList && form.endTimeList[0] === '次日' ? 1 : 0,
  }
}
