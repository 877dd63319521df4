/*
 * Describes the orders for a listing: its first year, a renewal or more places for coaches. As the
 * order itself cannot be asked about, `traces` loads the listing and reads from it what a payment
 * would have changed.
 */
import type { CoachDetail, InstitutionDetail } from '@/api/coach'
import { type COACH_OWNER, type Code, REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import { upTo } from '@/libs/change'
import type { OrderKind } from '@/libs/checkout'
import { APPLICATIONS } from './applications'

type Listing = Partial<CoachDetail & InstitutionDetail>

/** What a payment leaves in a listing: there is nobody to ask about the order itself. */
const TRACES = {
  // Compares by size, so the review codes that follow payment must stay above `REVIEW.saved`. A
  // listing without a status has no trace.
  firstYear: ({ status = REVIEW.none }) => (status > REVIEW.saved ? ['paid'] : []),
  renewal: ({ expirationTime = '' }) => [expirationTime],
  places: ({ coachCount = 0 }) => upTo(coachCount),
} satisfies Record<string, (listing: Listing) => Id[]>

export const listingOrder = (name: keyof typeof TRACES, owner: Code<typeof COACH_OWNER>): OrderKind => ({
  name: `coachListing-${name}-${owner}`,
  codes: { weChat: 1, alipay: 4, promotion: 7 },
  trustsProvider: true,
  isUnique: name === 'firstYear' ? true : undefined,
  async traces({ subject }) {
    const listing = await APPLICATIONS[owner].load(subject)
    return listing && TRACES[name](listing)
  },
  lead: (page) => page.leave(),
})
