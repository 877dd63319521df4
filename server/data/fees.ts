/*
 * Works out the unrounded price of one place from the activity's settings, the applicant and the
 * moment of signing up. The payment type decides how far the calculation goes: some types return
 * early, the others go on through the early discount and then the member discount, so the latter
 * is taken from what the former leaves.
 */
import { DISCOUNT_WAY, PAYMENT, SEX } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import type { Call } from '../call'
import { type Activity, type Entry, isInEarlyDiscount } from './activities'
import { type Athlete, projectsFee } from './athletics'
import { memberDiscount, membership } from './clubs'
import { groupOf } from './entries'

export type Applicant = Pick<Entry, 'groupId' | 'userId' | 'friend' | 'projects'> & { athlete?: Athlete }

/**
 * What somebody pays for his place when he signs up, before it is rounded. Below 0 where the discounts are more than the
 * fee: that lowers the sum of those who pay together.
 */
export function feeOf(
  activity: Activity,
  { groupId, userId, friend, projects, athlete }: Applicant,
  isByCard: boolean,
  { data, now }: Pick<Call, 'data' | 'now'>,
) {
  const { settings } = activity
  const { paymentType, bond, isFemaleDiscount, femaleDiscountAmount, earlyDiscountAmount, isVipDiscount } = settings
  if (paymentType === PAYMENT.offline) return 0
  if (paymentType === PAYMENT.aa) return bond ?? 0

  const sex = friend?.sex ?? userWith(userId, data)?.sex
  const forWomen = isFemaleDiscount && sex === SEX.female ? (femaleDiscountAmount ?? 0) : 0
  // Prices by project need both the projects and the athlete; without either, the group's amount
  // counts.
  const price = projects && athlete ? projectsFee(activity, projects, athlete) : groupOf(activity, groupId).applyAmount
  const fee = price - forWomen
  // The women's reduction is already taken off here, but neither the early nor the member discount
  // applies.
  if (paymentType === PAYMENT.settledLater) return fee

  const due = fee - (isInEarlyDiscount(activity, now) ? (earlyDiscountAmount ?? 0) : 0)
  const club = organizingClub(activity, data)
  // With a `discountRange` set, only payment by card earns the discount; a friend's place also
  // needs `isHangDiscount`.
  const isForMembers = isVipDiscount && (isByCard || !club?.discountRange) && (!friend || club?.isHangDiscount)
  const discount = club && isForMembers && memberDiscount(club, membership(club, userId))
  if (!discount) return due
  // A rate counts in tenths: 50 due at 8 gives 40. A fixed amount stops at 0: 20 due less 30 gives
  // 0.
  return club.discountWay === DISCOUNT_WAY.rate ? (due * discount) / 10 : Math.max(0, due - discount)
}
