import type { ClubManagerInsurance } from '@/api/club'
import { MANAGER_INSURANCE } from '@/common/enums'
import type { World } from '.'
import { asset } from '../assets'
import { DAY, dateText, dateTimeText } from '../time'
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

/** What a club may rely on: what covers one activity alone is used up. */
export const heldInsurances = (club: number | null, { managerInsurances }: Pick<World, 'managerInsurances'>) =>
  managerInsurances.filter(
    ({ clubId, status, activityTitle }) => clubId === club && VALID.includes(status) && !activityTitle,
  )

/** What its club has bought for this activity alone. */
export const ownPolicy = ({ activityId }: Activity, { managerInsurances }: World) =>
  managerInsurances.find((policy) => policy.activityId === activityId && VALID.includes(policy.status))

/** The insurance of its club within whose days it lies. */
export const clubPolicy = ({ settings, start, end }: Activity, data: Pick<World, 'managerInsurances'>) =>
  heldInsurances(settings.clubId, data).find(
    ({ effectiveDate, expirationDate }) =>
      effectiveDate.slice(0, 10) <= dateText(start) && dateText(end) <= expirationDate.slice(0, 10),
  )

/** An activity counts as insured by its club only within the days of that insurance. */
export function fitInsurance(activity: Activity, data: Pick<World, 'managerInsurances'>) {
  if (!clubPolicy(activity, data)) activity.settings.isOpenClubInsure = 0
}

/** As the partner reports it, with the names that he was given. A month that follows ends the reminder of the old one. */
export function buyManagerInsurance({ managerInsurances, insureNotices, now }: World, terms: Record<string, string>) {
  const { clubid, startdate = '', enddate = '', sportname, sportid } = terms
  const added = insurance(managerInsurances.length + 1, Date.parse(startdate), Date.parse(enddate), now())
  const activityId = sportid ? Number(sportid) : undefined
  managerInsurances.unshift({ ...added, clubId: Number(clubid), activityId, activityTitle: sportname })
  if (!sportname) insureNotices.delete(Number(clubid))
}

/** The partner's own page offers the latest policy that has not begun. */
export function surrenderInsurance({ managerInsurances }: World) {
  const policy = managerInsurances.find(({ status }) => status === pending)
  if (policy) policy.status = surrendered
}
