import type { ClubManagerInsurance } from '@/api/club'
import { MANAGER_INSURANCE } from '@/common/enums'
import type { World } from '.'
import { asset } from '../assets'
import { DAY, dateText, dateTimeText, momentFrom } from '../time'
import type { Activity } from './activities'

export interface ManagerInsurance extends ClubManagerInsurance {
  clubId: number
  /** The one that it covers; without it all that the club holds in that time. */
  activityId?: number
  applicant: { applicant: string; insCredentials: string; phone: string }
}

const { active, expired, surrendered, pending, invalid } = MANAGER_INSURANCE
const APPLICANT = { applicant: '欧阳小北', insCredentials: '330106199305121228', phone: '13800000007' }
/** The club of the main demonstration user. */
const CLUB = 2
/** It may insure one activity of its choice. */
const CLUB_WITH_PACKAGE = 8
const ONCE = 1

type Seed = [status: number, start: number, activityTitle?: string, activityId?: number]

/** Begin so many days from today. */
const SEEDS: Seed[] = [
  [pending, 7, '晴天社圣诞后第一局｜主理人险护航', 26],
  [active, -6],
  [surrendered, -20, '下班后羽毛球 AA 局'],
  [invalid, -32],
  ...Array.from({ length: 9 }, (_, index): Seed => [expired, -40 - index * 30]),
]

export function createManagerInsurances(now: number): ManagerInsurance[] {
  const policies = SEEDS.map(([status, start, activityTitle, activityId], index) => {
    const begin = now + start * DAY
    return {
      ...insurance(index + 1, begin, begin + (activityTitle ? 1 : 30) * DAY, begin - 10 * DAY),
      status,
      activityTitle,
      activityId,
    }
  })
  const unused = insurance(policies.length + 1, now, now + 60 * DAY, now - DAY)
  return [...policies, { ...unused, status: active, clubId: CLUB_WITH_PACKAGE, selectType: ONCE }]
}

function insurance(id: number, start: number, end: number, ordered: number): ManagerInsurance {
  return {
    id,
    clubId: CLUB,
    applicant: APPLICANT,
    status: pending,
    planName: '朗跃主理人险',
    effectiveDate: dateTimeText(start),
    expirationDate: dateTimeText(end),
    createTime: dateTimeText(ordered),
    policyUrl: asset('documents/主理人险保单.pdf'),
  }
}

const VALID: number[] = [active, pending]
/** Whoever was insured stays so. */
const IN_ITS_TIME: number[] = [...VALID, expired]

const lastingInsurances = (club: number | null, { managerInsurances }: World, statuses: number[]) =>
  managerInsurances.filter(
    ({ clubId, status, activityTitle }) => clubId === club && statuses.includes(status) && !activityTitle,
  )

/** What a club may rely on: what covers one activity alone is used up. */
export const heldInsurances = (club: number | null, data: World) => lastingInsurances(club, data, VALID)

/** Policies begin and end; who is reminded of one that runs out is not reminded once it has. */
export function passInsurances({ managerInsurances, insureNotices }: World, now: number) {
  const time = dateTimeText(now)
  for (const policy of managerInsurances.filter(({ status }) => VALID.includes(status))) {
    if (policy.effectiveDate <= time) policy.status = active
    if (policy.expirationDate < time) policy.status = expired
  }
  for (const [clubId, { expirationDate }] of insureNotices) {
    if (expirationDate < dateText(now)) insureNotices.delete(clubId)
  }
}

const covers = ({ effectiveDate, expirationDate }: ManagerInsurance, { start, end }: Activity) =>
  effectiveDate.slice(0, 10) <= dateText(start) && dateText(end) <= expirationDate.slice(0, 10)

/** What its club has bought for this activity alone. It lapses when the activity moves to another day. */
export const ownPolicy = (activity: Activity, { managerInsurances }: World) =>
  managerInsurances.find(
    (policy) =>
      policy.activityId === activity.activityId && IN_ITS_TIME.includes(policy.status) && covers(policy, activity),
  )

/** By which an activity is insured now: its own, or the one of its club, where the organiser relies on that. */
export function policyOf(activity: Activity, data: World) {
  const { clubId, isOpenClubInsure } = activity.settings
  const lasting = isOpenClubInsure
    ? lastingInsurances(clubId, data, IN_ITS_TIME).filter(({ selectType }) => selectType !== ONCE)
    : []
  return ownPolicy(activity, data) ?? lasting.find((policy) => covers(policy, activity))
}

/** As the partner reports it, with the names that he was given. A month that follows ends the reminder of the old one. */
export function buyManagerInsurance({ managerInsurances, insureNotices, now }: World, terms: Record<string, string>) {
  const { clubid, startdate = '', enddate = '', sportname, sportid } = terms
  const added = insurance(managerInsurances.length + 1, momentFrom(startdate), momentFrom(enddate), now())
  const activityId = sportid ? Number(sportid) : undefined
  managerInsurances.unshift({ ...added, clubId: Number(clubid), activityId, activityTitle: sportname })
  if (!sportname) insureNotices.delete(Number(clubid))
}

/** The partner's own page offers the latest policy that has not begun. */
export function surrenderInsurance({ managerInsurances }: World) {
  const policy = managerInsurances.find(({ status }) => status === pending)
  if (policy) policy.status = surrendered
}
