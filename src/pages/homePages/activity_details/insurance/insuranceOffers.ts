import dayjs from 'dayjs'
import type { ActivityDetails } from '@/api/activity'
import { ACTIVITY_STATUS, CLUB_INSURE_SPORT_EUMS, KIND, ORGANIZER, PAYMENT, valueToText } from '@/common/enums'
import { ACTIVITY_PAY_CODES } from '@/components/activity/activityOrders'

// Which insurance is offered to whom.

/** Hours that the organiser's insurance holds. */
const LONGEST = 4

type Details = Partial<ActivityDetails>

/** Whether the viewer can buy the insurance of the people who take part. */
export function isInsuranceOffered(details: Details, isManager: boolean) {
  if (details.isLiving || details.isOver || details.activityStatus === ACTIVITY_STATUS.cancelled) return false
  if (!details.isBuyInsure) return isManager || Boolean(details.isSign)
  if (details.paymentType !== PAYMENT.prepaid || details.isUnifyBuyInsure) return isManager
  // Others have bought it with their sign-up.
  return details.curPayType === ACTIVITY_PAY_CODES.card && !details.isCurrBuyedInsure
}

/** Whether the insurance for the organiser fits: for short activities of clubs that nobody insures yet. */
export function isClubInsuranceOffered(details: Details, isManager: boolean) {
  const { organizeType, isBuyInsure, sportId, type, activityDate, startTime, endDate, endTime } = details
  if (!isManager || organizeType !== ORGANIZER.club || isBuyInsure || type === KIND.match) return false
  if (!valueToText(CLUB_INSURE_SPORT_EUMS, sportId)) return false
  if (!dayjs(activityDate).isAfter(dayjs(), 'day') || activityDate !== endDate) return false
  return dayjs(`${endDate} ${endTime}`).diff(`${activityDate} ${startTime}`, 'hour', true) <= LONGEST
}
