/*
 * Turns what a draft or the server holds into the fields of the form, and back again. `filledFrom`
 * lays the given values over a new form, and `toBody` undoes its change of shape: pictures are a
 * list in the form and one string outside it. Both work on a deep clone, so that editing the form
 * does not alter the source and the body can be changed without touching the form.
 * `showTimeNumStr` words the times for their rows.
 */
import type { CompetitionForm, CompetitionGroupForm, CompetitionProjectForm } from '@/api/competition'
import { ORGANIZER, PAYMENT } from '@/common/enums'
import type { Id } from '@/common/request'
import { deepClone, givenOf, splitList } from '@/libs/tool'
import { momentText, windowText } from '../times'

/** What the organiser has filled in. */
export interface CompetitionFields extends Omit<CompetitionForm, 'activityPics'> {
  sportId: Id
  /**
   * The list form of `activityPics`, which `splitList` takes apart and `join` puts together again.
   */
  pictures: string[]
}

export type Rules = CompetitionForm['competitionDo']

export const newGroup = (): CompetitionGroupForm => ({ groupName: '', needNum: '' })

/**
 * Amounts start empty and not at 0, because 0 means free of charge and would pass the check
 * unseen. One empty group comes along, ready to be filled in.
 */
export const newProject = (): CompetitionProjectForm => ({
  projectName: '',
  projectAmount: '',
  leaderAmount: '',
  projectDesc: '',
  groupInfoList: [newGroup()],
})

/**
 * Built anew on each call, so that two forms share no nested object or list. Its keys also decide
 * what `filledFrom` takes over: a top-level field that is not listed here is dropped from a draft.
 */
const newFields = (sportId: Id): CompetitionFields => ({
  sportId,
  activityAvatar: '',
  activityTitle: '',
  placeNum: '',
  organizeType: ORGANIZER.person,
  clubId: null,
  paymentType: PAYMENT.prepaid,
  des: '',
  pictures: [],
  contactPerson: '',
  phone: '',
  wxCode: '',
  isOpenSign: 1,
  activityRemarkParamDto: {},
  placeDo: { city: null, region: null, placeName: null, latitude: null, longitude: null, address: null },
  competitionDo: {
    competitionType: null,
    isAllowExit: 0,
    isOpenVote: 0,
    competitionStartTime: null,
    competitionEndTime: null,
    applyStartTime: null,
    applyEndTime: null,
    listPublicityStartTime: null,
    listPublicityEndTime: null,
    drawPublicityStartTime: null,
    drawPublicityEndTime: null,
    multiProjectNum: 0,
    deadlineCancelTime: null,
    relatedOrganizationList: [],
  },
  projectInfoList: [newProject()],
})

/** The form of that sport with what a draft or the server holds. What they lack stands as on a new form. */
export function filledFrom(source: Partial<CompetitionForm>, sportId: Id): CompetitionFields {
  const fields = newFields(sportId)
  // The rules are taken out to be merged field by field; spread with the others, a draft holding
  // only some of them would wipe out the remaining defaults.
  const { activityPics, competitionDo, ...others } = deepClone(source)
  // Whatever else a stored record holds is dropped here and so does not travel back through
  // `toBody`. `sportId` is set after these values, so the argument wins over one in the source.
  const known = Object.entries(givenOf(others)).filter(([name]) => name in fields)
  return {
    ...fields,
    ...(Object.fromEntries(known) as Partial<CompetitionFields>),
    sportId,
    competitionDo: { ...fields.competitionDo, ...givenOf(competitionDo ?? {}) },
    pictures: splitList(activityPics),
  }
}

/** The form as the server takes it. */
export function toBody({ pictures, ...fields }: CompetitionFields): CompetitionForm & { sportId: Id } {
  // The projects are taken out because an empty captain's fee has to become null, while a fee of 0
  // stays 0.
  const { projectInfoList, ...rest } = deepClone(fields)
  return {
    ...rest,
    activityPics: pictures.join(),
    projectInfoList: projectInfoList.map(({ leaderAmount, ...project }) => ({
      ...project,
      // Nobody types it where there are no captains.
      leaderAmount: leaderAmount === '' ? null : leaderAmount,
    })),
  }
}

export type TimeWindow = 'competition' | 'apply' | 'listPublicity'

/** When something is, as its row tells it; "" until it is chosen. */
export function showTimeNumStr(rules: Rules, key: TimeWindow | 'deadlineCancelTime') {
  if (key === 'deadlineCancelTime') return momentText(rules.deadlineCancelTime)
  // The names are put together from `key`: "apply" reads `applyStartTime` and `applyEndTime`, so
  // each `TimeWindow` needs both fields in the rules.
  return windowText(rules[`${key}StartTime`], rules[`${key}EndTime`], '-', '-')
}
