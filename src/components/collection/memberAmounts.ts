import type { ActivityBaseInfo } from '@/api/activity'
import type { ActivityCosts, PayPeopleInfo } from '@/api/common'
import { DISCOUNT_WAY, FREE_PLAY, PARTNER_PLATFORM, PAYMENT } from '@/common/enums'
import { money } from '@/libs/money'

/** What of the activity decides how much each member owes. */
type Rules = Pick<ActivityBaseInfo, 'paymentType' | 'discountWay' | 'isHangDiscount'> &
  Partial<Pick<ActivityBaseInfo, 'isAaOpenMemberDiscount'>>
type Payer = Partial<PayPeopleInfo>

const isSettled = ({ paymentType }: Rules) => Number(paymentType) === PAYMENT.settledLater

export const isFreePlayer = ({ payType }: Payer) => payType === FREE_PLAY

/** Pays the partner platform; what is left is settled in cash. Shares of AA activities are not prepaid there. */
export const isPartnerPayer = (rules: Rules, { enrollChannel }: Payer) =>
  isSettled(rules) && enrollChannel === PARTNER_PLATFORM

/** For the whole sign-up, before the member discount. */
export const amountOf = (rules: Rules, { originalAmount, realAmount }: Payer) =>
  (isSettled(rules) ? realAmount : originalAmount) ?? 0

/** After the member discount, in whole cents: the totals are sums of what each one pays. */
export function discountedAmount(rules: Rules, payer: Payer) {
  const amount = amountOf(rules, payer)
  const discount = Number(payer.clubMemberDiscount ?? 0)
  if (!rules.isAaOpenMemberDiscount || discount <= 0 || isPartnerPayer(rules, payer)) return amount
  const people = payer.applyCount ?? 1
  const discounted = rules.isHangDiscount ? people : 1
  if (rules.discountWay === DISCOUNT_WAY.amount) {
    return Math.max(0, money.subtract(amount, money.multiply(discount, discounted)))
  }
  // In tenths of one person's share.
  const tenths = money.add(money.multiply(Math.min(discount, 10), discounted), 10 * (people - discounted))
  return money.round(money.divide(money.multiply(amount, tenths), 10 * people))
}

/** Whether the discount takes something off what he owes. */
export const hasDiscount = (rules: Rules, payer: Payer) =>
  !isFreePlayer(payer) && money.compare(discountedAmount(rules, payer), amountOf(rules, payer)) < 0

/** "(V2会员再打8折，应付84.00元)" */
export function discountText(rules: Rules, payer: Payer) {
  if (!hasDiscount(rules, payer)) return ''
  const { clubMemberDiscountLevel = 0, clubMemberDiscount, applyCount = 1 } = payer
  const discount =
    rules.discountWay === DISCOUNT_WAY.amount
      ? `减${clubMemberDiscount}元 ${applyCount > 1 ? '/人' : ''}`
      : `打${clubMemberDiscount}折`
  return `(V${clubMemberDiscountLevel}会员再${discount}，应付${money.text(discountedAmount(rules, payer))}元)`
}

/** Of a collection that is not out yet; afterwards the server's figures count. */
export function totalsOf(rules: Rules, payers: Payer[], totalMemberCount?: number) {
  const totalReceivable = money.add(...payers.map((payer) => amountOf(rules, payer)))
  return {
    totalReceivable,
    totalReceivableDiscount: money.add(
      ...payers.filter((payer) => !isFreePlayer(payer)).map((payer) => discountedAmount(rules, payer)),
    ),
    unitPayAmount: money.divide(totalReceivable, totalMemberCount),
  }
}

/** How a row goes out: with what was typed, and with what the member is to pay. */
export const sentRow = <Row extends PayPeopleInfo>(rules: Rules, row: Row) => ({
  ...row,
  beforeClubDiscountPrice: money.text(discountedAmount(rules, row)),
})

/** Whether the discount makes a difference that can be seen. */
export const isDiscounted = ({ totalReceivable, totalReceivableDiscount }: ActivityCosts) =>
  typeof totalReceivable === 'number' &&
  typeof totalReceivableDiscount === 'number' &&
  money.text(totalReceivable) !== money.text(totalReceivableDiscount)
