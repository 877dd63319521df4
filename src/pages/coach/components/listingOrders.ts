import type { CoachDetail, InstitutionDetail } from '@/api/coach'
import type { COACH_OWNER, Code } from '@/common/enums'
import type { OrderKind } from '@/libs/checkout'
import { APPLICATIONS } from './applications'

type Listing = Partial<CoachDetail & InstitutionDetail>

/** What changes in a listing once it is paid: there is nobody to ask about the order itself. */
const STANDINGS = {
  firstYear: ({ status }: Listing) => status,
  renewal: ({ expirationTime }: Listing) => expirationTime,
  places: ({ coachCount }: Listing) => coachCount,
}

export const listingOrder = (name: keyof typeof STANDINGS, owner: Code<typeof COACH_OWNER>): OrderKind => ({
  name: `coachListing-${name}-${owner}`,
  codes: { weChat: 1 },
  async getStanding({ subject }) {
    const listing = await APPLICATIONS[owner].load(subject)
    return listing && (STANDINGS[name](listing) ?? '')
  },
  lead: (page) => page.leave(),
})
