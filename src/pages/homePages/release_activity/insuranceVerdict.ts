import dayjs from 'dayjs'
import type { ClubManagerInsurance } from '@/api/club'
import { CLUB_INSURE_PART_SPORT_EUMS, CLUB_INSURE_SPORT_EUMS } from '@/common/enums'
import { isSame } from '@/common/request'
import type { PublishForm } from './record'
import { NEXT_DAY } from './times'

// Whether the insurance that a club holds for its organisers (主理人险) covers what is being published.

/** "YYYY-MM-DD HH:mm:ss" */
export interface Slot {
  startDate: string
  endDate: string
}

/** A verdict's `checkInsuranceStatus`. */
export const COVER = { none: 0, partly: 1, otherSportPartly: 3, otherSport: 4, tooLong: 5, full: 10 } as const

/** The `selectType` of a package for one activity. */
const ONCE = 1
const LONGEST_HOURS = 4
const OLDER_KIND = 0

const DAY = 'YYYY-MM-DD'
const dayOf = (moment: string) => moment.slice(0, DAY.length)

type When = Pick<PublishForm, 'isWeekPublish' | 'weekNumber' | 'dateList' | 'startTimeList' | 'endTimeList'>

/** When the activity takes place: of a weekly one the next time. Without chosen times a slot is its day. */
export function getSelectDateList({ isWeekPublish, weekNumber, dateList, startTimeList, endTimeList }: When): Slot[] {
  const [hour = '00', minute = '00'] = startTimeList
  const [day = '', endHour = '00', endMinute = '00'] = endTimeList
  return (isWeekPublish ? [nextDayOf(weekNumber)] : dateList).map((date) => {
    const end = day === NEXT_DAY ? dayjs(date).add(1, 'day').format(DAY) : date
    return { startDate: `${date} ${hour}:${minute}:00`, endDate: `${end} ${endHour}:${endMinute}:00` }
  })
}

function nextDayOf(weekNumber: number) {
  return dayjs()
    .add((weekNumber - dayjs().day() + 7) % 7, 'day')
    .format(DAY)
}

/** Whether the first slot begins tomorrow or later: what covers one activity is bought before its day. */
export const isAfterToday = ([first]: Slot[]) =>
  first !== undefined && dayjs(first.startDate).isAfter(dayjs().endOf('day'))

export const isOnce = ({ selectType }: ClubManagerInsurance) => selectType === ONCE

interface Question {
  held: ClubManagerInsurance[]
  slots: Slot[]
  sportId: PublishForm['sportId']
  sportName: string
}

export function verdictOf({ held, slots, sportId, sportName }: Question) {
  const covers = slots.map((slot) => held.find((insurance) => isCovered(slot, insurance)))
  const isOlder = covers.some((insurance) => insurance?.isNew === OLDER_KIND)
  const sports = isOlder ? CLUB_INSURE_PART_SPORT_EUMS : CLUB_INSURE_SPORT_EUMS
  const isSportCovered = sports.some(({ value }) => isSame(value, sportId))
  const missed = slots.filter((_, index) => !covers[index])
  const checkInsuranceStatus = statusOf()

  function statusOf() {
    if (missed.length === slots.length) return COVER.none
    if (!isSportCovered) return missed.length ? COVER.otherSportPartly : COVER.otherSport
    if (missed.length) return COVER.partly
    return held.some(isOnce) && lengthOf(slots[0]!) > LONGEST_HOURS ? COVER.tooLong : COVER.full
  }

  function tips() {
    if (checkInsuranceStatus === COVER.full) return '该活动品类和时间都符合保障要求'
    const faults = [
      sportId && !isSportCovered ? `${sportName}品类不在保障范围内` : '',
      missed.length ? `${missed.map(({ startDate, endDate }) => period(startDate, endDate)).join('、')}不在保期内` : '',
      checkInsuranceStatus === COVER.tooLong ? '次包只保障4小时内的活动' : '',
    ].join('')
    return faults || [sportId ? '' : '请选择运动品类', slots.length ? '' : '请选择活动日期'].filter(Boolean).join(';')
  }

  return {
    checkInsuranceStatus,
    /** At least one of the days is insured. */
    isInForce: checkInsuranceStatus === COVER.full || checkInsuranceStatus === COVER.partly,
    insuranceStatusText: STATUS_TEXTS[checkInsuranceStatus] ?? '不生效',
    tipsText: tips(),
    validSportsStr: sports.map(({ name }) => name).join('、'),
    clubvalidInsuranceDateText: held.map((one) => period(one.effectiveDate, one.expirationDate)).join('、'),
  }
}

const STATUS_TEXTS: Record<number, string> = {
  [COVER.full]: '已自动生效',
  [COVER.partly]: '保期内活动已自动生效，非保期内不生效',
}

/** By the day: an insurance holds to the end of its last one. */
function isCovered(slot: Slot, { effectiveDate, expirationDate }: ClubManagerInsurance) {
  return dayOf(effectiveDate) <= dayOf(slot.startDate) && dayOf(slot.endDate) <= dayOf(expirationDate)
}

const lengthOf = ({ startDate, endDate }: Slot) => dayjs(endDate).diff(startDate, 'hour', true)

function period(start: string, end: string) {
  return dayOf(start) === dayOf(end) ? dayOf(start) : `${dayOf(start)}-${dayOf(end)}`
}
