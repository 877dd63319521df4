import type { ActivityGroupForm, ActivityPublishInfo, ActivityTemplate, FilledForm } from '@/api/activity'
import { type Code, GROUPING, KIND, MATCH_TYPE, ORGANIZER, PAYMENT, SPORT } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { isAaSystem, isAthletics } from '@/components/activity/activityKinds'
import { addGroup, fitLevels } from '@/components/activity/form/groups'
import { newSettings } from '@/components/activity/form/settings'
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
    ...newSettings(),
    type: mode.isTraining ? KIND.training : KIND.activity,
    groupWithClubMemberDtoList: [],
    sportId: null,
    isWeekPublish: 0,
    weekNumber: 1,
    dateList: [],
    startTimeList: '',
    endTimeList: '',
    pictures: [],
    placeAddress: '',
    city: null,
    isOwnerJoin: 1,
    clubId: null,
    groups: { [GROUPING.none]: [], [GROUPING.groups]: [] },
    activityType: GROUPING.none,
    bond: '',
    bondWay: 0,
    isOpenClubInsure: 0,
    insurePlanId: null,
    insurePlanName: '',
    maxMemberCount: '',
    maxTeamCount: '',
    coachName: '',
    coachId: null,
    maleLevelUpper: highestLevel,
    femaleLevelUpper: highestLevel,
  }
}

/** What there is to choose besides, by what is chosen already. The form draws by it, and nothing else is sent. */
export function offersOf(form: PublishForm, { match, isTraining, taskId }: PublishMode, sport: Id) {
  const isTrack = isAthletics({ sportId: sport })
  const isClub = !isTraining && form.organizeType === ORGANIZER.club
  const hasClub = isClub && Boolean(form.clubId)
  return {
    weekly: Boolean(taskId) || (isClub && !match && !isTrack),
    /** For activities that are held once. */
    freePlay: hasClub && !isTrack && !form.isWeekPublish,
    /** What a club holds for its organisers covers no matches. */
    clubInsurance: hasClub && Boolean(form.sportId) && !match,
    /** The money that is held at sign-up comes from the member card alone. */
    cardOnly: isClub && isAaSystem(form),
    womenDiscount: !isTrack,
    earlyBird: !isTrack && form.paymentType === PAYMENT.prepaid,
  }
}

/** Sets what one choice means for the others. May run at any time, and changes nothing the second time. */
export function settle(form: PublishForm, mode: PublishMode, sport: Id) {
  if (isAthletics({ sportId: sport })) {
    Object.assign(form, { isBuyInsure: 1, isOpenClubInsure: 0, paymentType: PAYMENT.prepaid })
  }
  // A draft or template may be of another sport, and of a person.
  if (mode.match && isSame(sport, SPORT.tour)) {
    form.sportId = sport
    if (form.organizeType === ORGANIZER.person) form.organizeType = null
  }
  if (!offersOf(form, mode, sport).weekly) form.isWeekPublish = 0
  const offers = offersOf(form, mode, sport)
  if (!offers.freePlay) form.isSupportFreePlay = 0
  if (!offers.clubInsurance) form.isOpenClubInsure = 0
  if (!offers.cardOnly) form.bondWay = 0
  if (!offers.womenDiscount) form.isFemaleDiscount = 0
  if (!offers.earlyBird) form.isEarlyDiscount = 0
  if (isSame(sport, SPORT.catAndMouse)) form.activityType = GROUPING.none
  const { groups } = form
  if (groups[GROUPING.none].length !== 1) groups[GROUPING.none] = [groups[GROUPING.none][0] ?? addGroup(sport)[0]!]
  if (form.activityType === GROUPING.groups && groups[GROUPING.groups].length < LEAST_GROUPS) {
    groups[GROUPING.groups] = addGroup(sport, LEAST_GROUPS)
  }
  for (const group of Object.values(groups).flat()) fitLevels(group, sport)
}

/** The form as a template fills it. What the template lacks stands as on a new form. */
export function filledFromTemplate(form: PublishForm, template: ActivityTemplate, mode: PublishMode): PublishForm {
  const filled = read(template, newRecord(mode))
  const { activityType, actInsuranceApplicantDo: named } = filled
  return {
    ...filled,
    ...ownOf(form, filled, mode),
    ...planOf(template),
    // Its days have passed.
    ...{ dateList: [], openAdvanceDay: 3, openSignTime: '12:00' },
    groups: { ...form.groups, [activityType]: filled.groups[activityType] },
    isShowRealName: 1,
    // Without a holder of the insurance it leaves the one whom the user usually names.
    actInsuranceApplicantDo: named?.insName ? named : form.actInsuranceApplicantDo,
  }
}

/** A draft holds the form as it stood, but for the days. */
export const filledFromDraft = (draft: Partial<ActivityPublishInfo>, mode: PublishMode): PublishForm => ({
  ...read(draft, newRecord(mode)),
  dateList: [],
})

/** A weekly activity brings what the form knows, and nothing else. */
export function filledFromTask(task: FilledForm, mode: PublishMode): PublishForm {
  const form = newRecord(mode)
  const known = Object.entries(read(task, form)).filter(([name]) => name in form)
  return { ...(Object.fromEntries(known) as unknown as PublishForm), ...planOf(task), isWeekPublish: 1 }
}

function read(source: Partial<ActivityPublishInfo>, form: PublishForm): PublishForm {
  const { activityGroupDoList, activityPics, isExtendNextDay: _, ...fields } = deepClone(source)
  const given = Object.entries(fields).filter(([, value]) => value !== null && value !== undefined)
  const filled = { ...form, ...(Object.fromEntries(given) as Partial<PublishForm>) }
  // The server also gives it as a text.
  if (filled.organizeType !== null) filled.organizeType = Number(filled.organizeType) as Code<typeof ORGANIZER>
  if (filled.paymentType === PAYMENT.offline) filled.paymentType = PAYMENT.aa
  if (!filled.activityProjectDtoList.length) filled.activityProjectDtoList = form.activityProjectDtoList
  if (activityGroupDoList) filled.groups = { ...form.groups, [filled.activityType]: activityGroupDoList }
  return { ...filled, pictures: splitList(activityPics) }
}

/** The insurance that members buy when they sign up. */
function planOf(source: FilledForm): Pick<PublishForm, 'insurePlanId' | 'insurePlanName'> {
  const { paymentType, isBuyInsure, isUnifyBuyInsure, insurePlanId, insurancePlanDo } = source
  return paymentType === PAYMENT.prepaid && isBuyInsure && !isUnifyBuyInsure && insurePlanId
    ? { insurePlanId, insurePlanName: insurancePlanDo?.planName ?? '' }
    : { insurePlanId: null, insurePlanName: '' }
}

/** A training keeps its coach when an activity fills the form, an activity its organiser when a training does. */
function ownOf(form: PublishForm, filled: PublishForm, mode: PublishMode): Partial<PublishForm> {
  const { type, paymentType } = newRecord(mode)
  const isOfSameKind = (filled.type === KIND.training) === Boolean(mode.isTraining)
  const { coachId, coachName, sportId, organizeType, clubId, contactPerson, phone, wxCode } = isOfSameKind
    ? filled
    : form
  const contact = { contactPerson, phone, wxCode }
  if (!mode.isTraining) return { type, ...contact, organizeType, clubId, coachId: null, coachName: '' }
  const coach = { coachId, coachName, sportId: sportId ?? filled.sportId }
  return { type, paymentType, ...contact, ...coach, organizeType: null, clubId: null }
}

export const groupsOf = (form: PublishForm) => form.groups[form.activityType]

/** How many can sign up. A match between teams has so many people a team, and so many teams. */
export function placesOf(form: PublishForm, { match }: PublishMode) {
  if (match?.matchType === MATCH_TYPE.teams && form.activityType === GROUPING.none) {
    return Number(form.maxMemberCount) * Number(form.maxTeamCount)
  }
  return groupsOf(form).reduce((sum, { needMemberNum }) => sum + Number(needMemberNum), 0)
}

/** The form as the server takes it. */
export function toBody(form: PublishForm, mode: PublishMode): ActivityPublishInfo {
  const { groups: _, pictures, ...fields } = deepClone(form)
  // A template may bring the sum of its costs.
  Reflect.deleteProperty(fields, 'totalCost')
  const isWhole = mode.match?.matchType === MATCH_TYPE.teams && form.activityType === GROUPING.none
  const places = placesOf(form, mode)
  return {
    ...fields,
    dateList: form.isWeekPublish && !mode.taskId ? [] : fields.dateList,
    activityPics: pictures.join(),
    activityGroupDoList: deepClone(groupsOf(form)).map((group) =>
      isWhole ? { ...group, needMemberNum: places } : group,
    ),
    isExtendNextDay: form.endTimeList && form.endTimeList[0] === '次日' ? 1 : 0,
  }
}
