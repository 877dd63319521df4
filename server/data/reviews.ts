import type { ReviewStep } from '@/api/coach'
import { type Code, REVIEW, REVIEW_STEP } from '@/common/enums'
import { renewedDays } from '@/components/coach/settledFees'
import type { World } from '.'
import { dateText, dateTimeText, MINUTE } from '../time'
import { each } from './each'
import { listVenue } from './venues'

// What the platform reviews: applications of coaches, institutions, clubs and venues.

export interface Reviewed {
  status: Code<typeof REVIEW>
  resDetail?: string
  /** The last one first. */
  steps: ReviewStep[]
  /** Absent of the samples, which stay in their states. */
  submittedAt?: number
}

const REVIEWED_AFTER = 20 * MINUTE

export const stepAt = (
  now: number,
  auditRecord: string,
  auditStatus: Code<typeof REVIEW_STEP> = REVIEW_STEP.plain,
): ReviewStep => ({
  auditRecord,
  auditStatus,
  createTime: dateTimeText(now),
})

export function submit(application: Reviewed, now: number) {
  Object.assign(application, { status: REVIEW.underReview, resDetail: undefined, submittedAt: now })
  application.steps.unshift(stepAt(now, '提交审核'))
}

/** What nobody has decided in time is approved: the year that was paid for begins. */
export function decideApplications({ coaches, institutions, venues, venueApplications }: World, now: number) {
  each([...coaches, ...institutions], (listing) => {
    if (!isDue(listing, now)) return
    approve(listing, '审核通过', now)
    const { effectiveTime, expirationTime } = listingYear(now)
    listing.effectiveTime ??= effectiveTime
    listing.expirationTime ??= expirationTime
  })
  each(venueApplications, (application) => {
    if (!isDue(application, now)) return
    approve(application, '审核通过，已为您开通商家后台', now)
    application.realPlaceId ??= listVenue(application.form, venues).id
  })
}

/** The year of a listing that begins at a moment. */
export function listingYear(start: number) {
  const [first, last] = renewedDays(dateText(start))
  return { effectiveTime: `${first} 00:00:00`, expirationTime: `${last} 23:59:59` }
}

const isDue = ({ status, submittedAt }: Reviewed, now: number) =>
  status === REVIEW.underReview && submittedAt !== undefined && submittedAt + REVIEWED_AFTER <= now

function approve(application: Reviewed, text: string, now: number) {
  application.status = REVIEW.approved
  application.steps.unshift(stepAt(now, text, REVIEW_STEP.approved))
}
