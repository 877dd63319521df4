import dayjs from 'dayjs'
import type { CompetitionForm, CompetitionGroupForm, CompetitionProjectForm } from '@/api/competition'
import { ORGANIZER, PAYMENT } from '@/common/enums'
import { deepClone, givenOf, splitList } from '@/libs/tool'
import { momentText } from '../times'

/** What the organiser has filled in. */
export interface CompetitionFields extends Omit<CompetitionForm, 'activityPics'> {
  pictures: string[]
}

export type Rules = CompetitionForm['competitionDo']

export const newGroup = (): CompetitionGroupForm => ({ groupName: '', needNum: '' })

export const newProject = (): CompetitionProjectForm => ({
  projectName: '',
  projectAmount: '',
  leaderAmount: '',
  projectDesc: '',
  groupInfoList: [newGroup()],
})

const newFields = (): CompetitionFields => ({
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

/** The form with what a draft or the server holds. What they lack stands as on a new form. */
export function filledFrom(source: Partial<CompetitionForm>): CompetitionFields {
  const fields = newFields()
  const { activityPics, competitionDo, ...others } = deepClone(source)
  const known = Object.entries(givenOf(others)).filter(([name]) => name in fields)
  return {
    ...fields,
    ...(Object.fromEntries(known) as Partial<CompetitionFields>),
    competitionDo: { ...fields.competitionDo, ...givenOf(competitionDo ?? {}) },
    pictures: splitList(activityPics),
  }
}

/** The form as the server takes it. */
export function toBody({ pictures, ...fields }: CompetitionFields): CompetitionForm {
  return { ...deepClone(fields), activityPics: pictures.join() }
}

export type TimeWindow = 'competition' | 'apply' | 'listPublicity'

/** When something is, as its row tells it; "" until it is chosen. */
export function showTimeNumStr(rules: Rules, key: TimeWindow | 'deadlineCancelTime') {
  if (key === 'deadlineCancelTime') return momentText(rules.deadlineCancelTime)
  const { [`${key}StartTime` as const]: start, [`${key}EndTime` as const]: end } = rules
  if (!start || !end) return ''
  const isOneDay = dayjs.unix(start).isSame(dayjs.unix(end), 'day')
  return `${momentText(start)}-${isOneDay ? dayjs.unix(end).format('HH:mm') : momentText(end)}`
}
