import {
  checkClubIsSettledApi,
  checkCoachIsSettled,
  checkInstitutionIsSettled,
  getClubDetailApi,
  getCoachDetail,
  getInstitutionDetailApi,
} from '@/api/coach'
import { COACH_OWNER, type Code, codeFrom, REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'

/** Who has coaches: an institution or a club. */
export type ListingOwner = typeof COACH_OWNER.institution | typeof COACH_OWNER.club

/** Who applies to be listed under 找教练, as an address names it. */
export const ownerFrom = (type?: string) => codeFrom(COACH_OWNER, type) ?? COACH_OWNER.coach

/** The same where only who has coaches of his own is meant. */
export const employerFrom = (type?: string): ListingOwner =>
  codeFrom(COACH_OWNER, type) === COACH_OWNER.club ? COACH_OWNER.club : COACH_OWNER.institution

/** How each of them is asked about: the last application, and its record. */
export const APPLICATIONS = {
  [COACH_OWNER.coach]: {
    name: '教练',
    title: '教练入驻',
    lead: '教练将获取百万曝光，引流精准用户，\n让更多学员找到您。',
    form: '/pages/coach/coach_add',
    state: '/pages/coach/coach_register',
    async check() {
      const last = await checkCoachIsSettled()
      return last && { status: last.data ?? REVIEW.none, id: last.coachId }
    },
    load: (id: Id) => getCoachDetail({ coachId: id, ...currentPosition() }),
  },
  [COACH_OWNER.institution]: {
    name: '机构',
    title: '机构入驻',
    lead: '机构下的教练将获取百万曝光，引流精准用户,\n让更多学员光顾您的机构。',
    form: '/pages/coach/institution_add',
    state: '/pages/coach/coach_register',
    check: checkInstitutionIsSettled,
    load: (id: Id) => getInstitutionDetailApi({ id, ...currentPosition() }),
  },
  [COACH_OWNER.club]: {
    name: '俱乐部',
    title: '俱乐部教练入驻',
    lead: '俱乐部下的教练将获取百万曝光，引流精准用户,\n让更多学员光顾您的机构。',
    form: '/pages/coach/club_add',
    state: '/pages/coach/club_coach_register',
    check: checkClubIsSettledApi,
    load: (id: Id) => getClubDetailApi({ id, ...currentPosition() }),
  },
} as const

/** The application that is not approved yet; nobody has two. Null when that is not known. */
export async function pendingOf(owner: Code<typeof COACH_OWNER>): Promise<Id[] | null> {
  const last = await APPLICATIONS[owner].check()
  return last && (last.status !== REVIEW.approved && last.id ? [last.id] : [])
}
