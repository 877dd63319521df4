/*
 * Checks both insurance offers on activities that are described by a few fields. The first table
 * puts each activity to a member and to a manager, since the answers can differ. The second part
 * starts from one evening that fits and changes it until it no longer does; its clock is set,
 * because that rule compares the activity's day with today.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { ActivityDetails } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { isClubInsuranceOffered, isInsuranceOffered } from './insuranceOffers'

const MANAGER = true
const MEMBER = false

describe('the insurance of those who take part is offered', () => {
  // With `isBuyInsure` set, a row gets past the branch for activities without insurance, so the
  // payment fields decide.
  const prepaid = { isBuyInsure: 1, paymentType: PAYMENT.prepaid }
  test.each<[string, Partial<ActivityDetails>, boolean[]]>([
    ['to members and managers of an activity without one', { isSign: 1 }, [true, true]],
    ['to managers alone before they sign up', {}, [false, true]],
    ['to nobody once it has started', { isSign: 1, isLiving: 1 }, [false, false]],
    ['to nobody once it is called off', { isSign: 1, activityStatus: 1 }, [false, false]],
    ['to managers who buy it for everybody', { ...prepaid, isUnifyBuyInsure: 1, isSign: 1 }, [false, true]],
    ['to whoever paid by club card, but has none', { ...prepaid, isSign: 1, curPayType: 1 }, [true, true]],
    ['to nobody who has one', { ...prepaid, isSign: 1, curPayType: 1, isCurrBuyedInsure: 1 }, [false, false]],
    ['to nobody who bought it with the sign-up', { ...prepaid, isSign: 1, curPayType: 0 }, [false, false]],
    ['to managers of an AA activity', { ...prepaid, paymentType: 1, isSign: 1 }, [false, true]],
  ])('%s', (_, details, [toMember, toManager]) => {
    expect(isInsuranceOffered(details, MEMBER)).toBe(toMember)
    expect(isInsuranceOffered(details, MANAGER)).toBe(toManager)
  })
})

describe('the insurance of the organiser', () => {
  const evening: Partial<ActivityDetails> = {
    organizeType: 0,
    type: 0,
    sportId: 1,
    isBuyInsure: 0,
    activityDate: '2026-12-23',
    startTime: '19:00',
    endDate: '2026-12-23',
    endTime: '23:00',
  }
  // Half an hour before midnight in UTC+8: the evening starts less than a day later, yet counts as
  // tomorrow, since the rule compares days and not hours.
  beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-12-22T23:30:00+08:00') }))

  // From 19:00 to 23:00 is exactly 4 hours, the longest that still fits.
  test('fits a club that plays for four hours tomorrow', () => {
    expect(isClubInsuranceOffered(evening, MANAGER)).toBe(true)
    expect(isClubInsuranceOffered(evening, MEMBER)).toBe(false)
  })

  // Lasting from 19:00 to 23:30 is 4.5 hours and too long. From 21:00 to 00:30 is 3.5 hours, short
  // enough, but it ends on another date.
  test.each<[string, Partial<ActivityDetails>]>([
    ['longer', { endTime: '23:30' }],
    ['past midnight', { startTime: '21:00', endDate: '2026-12-24', endTime: '00:30' }],
    ['today', { activityDate: '2026-12-22', startTime: '23:45', endDate: '2026-12-22', endTime: '23:59' }],
    ['a match', { type: 1 }],
    ['organised by a person', { organizeType: 1 }],
    ['insured otherwise', { isBuyInsure: 1 }],
    ['a sport that the partner does not insure', { sportId: 9 }],
  ])('does not fit: %s', (_, change) => {
    expect(isClubInsuranceOffered({ ...evening, ...change }, MANAGER)).toBe(false)
  })
})
