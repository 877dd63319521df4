/*
 * Converts an event between three shapes: the one the service returns, the one the launch page
 * edits and the one that is sent. A new form starts from defaults, an edited event is laid over
 * the same defaults, and `missingIn` names the first gap. `bodyOf` builds the request without
 * checking anything itself, so that check has to come first. Other functions turn the form into
 * the Chinese labels for players, limits and fees.
 */
import type { Id } from '@/common/request'
import type { EventForm, MatchEvent, SetRule } from '../service'
import { labelOf, newMatchOptions, type ParticipantOption } from '../service/options'
import { clockText } from '../service/texts'

export type LaunchTab = EventForm['organizeTypeCode']

/** What the organiser has filled in. The draft on the phone has the same fields. */
export interface LaunchFormData extends Omit<
  EventForm,
  'modeCode' | 'organizeTypeCode' | 'organizerType' | `${'male' | 'female'}Level${'Min' | 'Max'}Code`
> {
  /**
   * The empty string means no choice yet: `missingIn` refuses it, while `bodyOf` would send it as
   * PERSON.
   */
  organizerType: EventForm['organizerType'] | ''
  venueNo: string
  remark: string
  clubName: string
  /** For the row of the players only: how many games there are is chosen at the start. */
  totalGames?: number
  venueMapPoiName: string
  /**
   * Levels are numbers here but text in the request, so `EventForm`'s own four fields are left out
   * above; `formOf` parses them and `bodyOf` turns 2.5 back into '2.5'.
   */
  maleLevelMinCode?: number
  maleLevelMaxCode?: number
  femaleLevelMinCode?: number
  femaleLevelMaxCode?: number
  entryFee: string
}

/**
 * Fields without a value are still listed, because `formOf` copies only keys that exist in this
 * object; one left out here would be lost from an edited event unless `formOf` sets it by name.
 * Each call gives a fresh object.
 */
export const emptyForm = (): LaunchFormData => ({
  title: '',
  organizerType: '',
  clubId: undefined,
  clubName: '',
  genderLimitCode: 'ALL',
  maxParticipantCount: 8,
  totalGames: 14,
  ruleCode: 'SINGLE_SET',
  rulePointsCode: 'POINT_21',
  eventDate: '',
  startTime: '19:00',
  endTime: '21:00',
  venueMapPoiName: '',
  venueAddress: '',
  venueLatitude: undefined,
  venueLongitude: undefined,
  venueNo: '',
  remark: '',
  realnameRequiredFlag: 'N',
  phoneRequiredFlag: 'N',
  maleLevelLimitFlag: 'N',
  maleLevelMinCode: undefined,
  maleLevelMaxCode: undefined,
  femaleLevelLimitFlag: 'N',
  femaleLevelMinCode: undefined,
  femaleLevelMaxCode: undefined,
  shareScopeCode: 'ALL',
  withdrawLimitType: 'NONE',
  withdrawLimitHours: undefined,
  entryFee: 'free',
})

/** What an event can cost, by its codes. Only free ones can be published here. */
const FEES: Record<string, string> = { FREE: 'free', BEFORE_MATCH: 'before', AFTER_MATCH: 'after' }

/** An event that is to be edited, and the name of its club. What it lacks stands as in a new form. */
export function formOf(event: MatchEvent, clubName = ''): LaunchFormData {
  const form = emptyForm()
  const known = Object.entries(event).filter(([key, value]) => key in form && value !== undefined)
  const { venueMapPoiName, venueAddress, totalGames, startTime, endTime } = event
  // Later entries win: defaults, then the event's own values, then the converted fields.
  // `totalGames` is set even when the event has none, otherwise the default 14 would pass for a
  // number already chosen.
  return {
    ...form,
    ...(Object.fromEntries(known) as Partial<LaunchFormData>),
    clubName,
    entryFee: FEES[event.chargesMethod ?? ''] ?? form.entryFee,
    totalGames,
    startTime: clockText(startTime) || form.startTime,
    endTime: clockText(endTime) || form.endTime,
    ruleCode: (event.ruleCode as SetRule | undefined) ?? form.ruleCode,
    venueMapPoiName: venueMapPoiName || venueAddress || '',
    venueLatitude: numberFrom(event.venueLatitude),
    venueLongitude: numberFrom(event.venueLongitude),
    maleLevelMinCode: numberFrom(event.maleLevelMinCode),
    maleLevelMaxCode: numberFrom(event.maleLevelMaxCode),
    femaleLevelMinCode: numberFrom(event.femaleLevelMinCode),
    femaleLevelMaxCode: numberFrom(event.femaleLevelMaxCode),
  }
}

/**
 * Zero is kept as a value, while null and an empty string become undefined, not the 0 that
 * `Number` would make of them.
 */
const numberFrom = (value?: Id) => (value || value === 0 ? Number(value) : undefined)

/** What still has to be filled in. */
export function missingIn(form: LaunchFormData, tab: LaunchTab) {
  // Checks stop at the first gap. A title of blanks counts as empty, as `bodyOf` trims it.
  if (!form.title.trim()) return '请输入比赛名称'
  if (!form.organizerType) return '请选择组织者类型'
  if (form.organizerType === 'CLUB' && !form.clubId) return '请选择俱乐部'
  if (!form.eventDate) return '请选择比赛日期'
  if (!form.startTime || !form.endTime) return '请选择比赛时间'
  if (tab === 'PRE_SIGNUP' && !form.venueMapPoiName) return '请选择比赛地点'
  return undefined
}

/** As it is sent: without what is empty, and without what only this phone needs. */
export const bodyOf = (form: LaunchFormData, organizeTypeCode: LaunchTab): EventForm => ({
  title: form.title.trim(),
  modeCode: 'ROUND8',
  organizeTypeCode,
  organizerType: form.organizerType || 'PERSON',
  clubId: form.organizerType === 'CLUB' ? form.clubId : undefined,
  eventDate: form.eventDate,
  startTime: form.startTime,
  endTime: form.endTime,
  venueAddress: form.venueAddress || undefined,
  venueLatitude: form.venueLatitude,
  venueLongitude: form.venueLongitude,
  venueNo: form.venueNo || undefined,
  remark: form.remark || undefined,
  genderLimitCode: form.genderLimitCode,
  maxParticipantCount: form.maxParticipantCount,
  ruleCode: form.ruleCode,
  rulePointsCode: form.rulePointsCode,
  realnameRequiredFlag: form.realnameRequiredFlag,
  phoneRequiredFlag: form.phoneRequiredFlag,
  maleLevelLimitFlag: form.maleLevelLimitFlag,
  maleLevelMinCode: form.maleLevelMinCode?.toString(),
  maleLevelMaxCode: form.maleLevelMaxCode?.toString(),
  femaleLevelLimitFlag: form.femaleLevelLimitFlag,
  femaleLevelMinCode: form.femaleLevelMinCode?.toString(),
  femaleLevelMaxCode: form.femaleLevelMaxCode?.toString(),
  shareScopeCode: form.shareScopeCode,
  withdrawLimitType: form.withdrawLimitType,
  withdrawLimitHours: form.withdrawLimitHours,
})

/** 8人，每人7场，共14场; 4人，开启时可选3/6/9场; 10人，开启时可选5~30场. */
export function participantText({ label, matches, min, max, fixed, perPerson }: ParticipantOption, total?: number) {
  if (fixed) return `${label}，每人${perPerson}场，共${matches[0]}场`
  // A total of 0 counts as none and leads to the choices. Fixed options have returned already,
  // whatever the total.
  if (total) return `${label}，共${total}场`
  return `${label}，开启时可选${matches === 'range' ? `${min}~${max}` : matches.join('/')}场`
}

export function participantsLabel({ maxParticipantCount, totalGames }: LaunchFormData) {
  const { participants } = newMatchOptions
  // A count that matches no option borrows the fifth one, so `participants` must keep at least
  // five entries; with fewer, `participantText` would fail on undefined.
  const option = participants.find(({ value }) => value === maxParticipantCount) ?? participants[4]!
  return `预计${participantText(option, totalGames)}`
}

/** 真实姓名、女等级(2-4.5)、限退赛 */
export function limitText(form: LaunchFormData) {
  // These defaults fill the text only: with the limit on, a minimum of 2 and no maximum, it reads
  // 女等级(2-9), while `bodyOf` sends no maximum.
  const { maleLevelMinCode = 0.5, maleLevelMaxCode = 9, femaleLevelMinCode = 0.5, femaleLevelMaxCode = 9 } = form
  const limits: [isOn: boolean, text: string][] = [
    [form.realnameRequiredFlag === 'Y', '真实姓名'],
    [form.phoneRequiredFlag === 'Y', '手机号'],
    [form.maleLevelLimitFlag === 'Y', `男等级(${maleLevelMinCode}-${maleLevelMaxCode})`],
    [form.femaleLevelLimitFlag === 'Y', `女等级(${femaleLevelMinCode}-${femaleLevelMaxCode})`],
    [form.shareScopeCode === 'ORGANIZER_ONLY', '仅组织方'],
    [form.withdrawLimitType === 'TIME_LIMIT', '限退赛'],
  ]
  return limits.flatMap(([isOn, text]) => (isOn ? [text] : [])).join('、') || '不限等级和退赛'
}

export const hasFee = ({ entryFee }: LaunchFormData) => entryFee === 'before' || entryFee === 'after'

/**
 * The paid kinds have their texts here; any other code is looked up in the options, and one
 * without a label reads as free.
 */
export function feeText({ entryFee }: LaunchFormData) {
  if (entryFee === 'before') return '赛前收款'
  if (entryFee === 'after') return '赛后收款'
  return labelOf(newMatchOptions.entryFee, entryFee) ?? '免费参与'
}
