import {
  checkClubIsSettledApi,
  checkCoachIsSettled,
  checkInstitutionIsSettled,
  getClubDetailApi,
  getCoachDetail,
  getInstitutionDetailApi,
} from '@/api/coach'
import { COACH_OWNER, codeFrom, REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'

/** Who applies to be listed under 找教练, as an address names it. */
export const ownerFrom = (type?: string) => codeFrom(COACH_OWNER, type) ?? COACH_OWNER.coach

/** How each of them is asked about: the last application, and its record. */
export const APPLICATIONS = {
  [COACH_OWNER.coach]: {
    name: '教练',
    title: '教练入驻',
    lead: '教练将获取百万曝光，引流精准用户，让更多学员找到您。',
    form: '/pages/coach/coach_add',
    async check() {
      const last = await checkCoachIsSettled()
      return last && { status: last.data ?? REVIEW.none, id: last.coachId }
    },
    load: (id: Id) => getCoachDetail({ coachId: id, ...currentPosition() }),
  },
  [COACH_OWNER.institution]: {
    name: '机构',
    title: '机构入驻',
    lead: '机构下的教练将获取百万曝光，引流精准用户,让更多学员光顾您的机构。',
    form: '/pages/coach/institution_add',
    check: checkInstitutionIsSettled,
    load: (id: Id) => getInstitutionDetailApi({ id, ...currentPosition() }),
  },
  [COACH_OWNER.club]: {
    name: '俱乐部',
    title: '俱乐部教练入驻',
    lead: '俱乐部下的教练将获取百万曝光，引流精准用户,让更多学员光顾您的机构。',
    form: '/pages/coach/club_add',
    check: checkClubIsSettledApi,
    load: (id: Id) => getClubDetailApi({ id, ...currentPosition() }),
  },
} as const

/** Nothing when it never ends. */
export const isExpired = (expirationTime: string | undefined, now: number) =>
  Boolean(expirationTime) && momentOf(expirationTime!) < now

/** Of a time that the server wrote, "2026-12-22 09:00:00", here. */
export const momentOf = (text: string) => new Date(text.replace(' ', 'T')).getTime()
