/*
 * Sells coaches, institutions and clubs their listing: the first year, renewals and extra places
 * for coaches. Each handler checks status and count, works out the amount and passes `orderOf` a
 * callback with what the payment changes. `orderOf` compares the amount with the one the phone
 * sent, creates the order and either returns payment data or settles at once from the club's
 * promotion money. The listing changes in that callback, and rebates for inviters follow it.
 */
import type { PayOrderParams } from '@/common/pay'
import { COACH_OWNER, type Code, LISTING_ORDER, REVIEW } from '@/common/enums'
import { expansionFee, renewedDays, settledFeeTable, yearlyFee } from '@/components/coach/settledFees'
import { ownCoach, ownerKind, ownListing } from '../../access'
import { fail, type Operations, type SignedInCall } from '../../call'
import { changePromotionMoney } from '../../data/clubMoney'
import type { Coach, Institution } from '../../data/coaches'
import { submit } from '../../data/reviews'
import { dateText, DAY, momentFrom } from '../../time'
import { payRebates } from './invitations'
import { isOver, LISTING_PATHS } from './listings'

const PATHS = [['coach', COACH_OWNER.coach], ...LISTING_PATHS] as const
const NAMES = { [COACH_OWNER.coach]: '教练', [COACH_OWNER.institution]: '机构', [COACH_OWNER.club]: '俱乐部' }

const CHANGED = '费用已变更，请重新进入页面'
/** The `payType` of what a club has paid in. */
const BY_PROMOTION_MONEY = 7

/** What listings pay: their first year, each further one, and more places for coaches. */
export function registerFees({ signedIn }: Operations) {
  // The same two operations are registered for every kind; `kind` picks the fee table and the
  // lookup of the listing.
  for (const [path, kind] of PATHS) {
    const { places, mostExtra } = settledFeeTable[kind]

    signedIn(`POST /vorti/${path}/prePay`, (call): PayOrderParams | undefined => {
      const listing = paidFor(call, kind)
      // A coach has no places to sell, so whatever count he sends is ignored.
      const count = kind === COACH_OWNER.coach ? 0 : (call.query.number('coachCount') ?? 0)
      if (listing.status !== REVIEW.saved) fail('该申请已支付入驻费用')
      if (count < places || count > places + mostExtra) fail('教练名额有误')
      // The callback may run long after this call, hence `call.data.now()` for the moment of
      // payment instead of `call.now`.
      return orderOf(call, listing, LISTING_ORDER.listing, yearlyFee(kind, count), () => {
        if (count) Object.assign(listing, { coachCount: count })
        submit(listing, call.data.now())
      })
    })

    signedIn(`POST /vorti/${path}/renew`, (call): PayOrderParams | undefined => {
      const listing = paidFor(call, kind)
      if (listing.status !== REVIEW.approved) fail('审核通过后才可续费')
      const count = 'coachCount' in listing ? listing.coachCount : undefined
      return orderOf(call, listing, LISTING_ORDER.renewal, yearlyFee(kind, count), () => {
        const now = call.data.now()
        const hasEnded = isOver(listing, now)
        // A renewal in time continues from the present end, so the days left aren't lost. After
        // the end there is nothing to continue, and the new period gets a new `effectiveTime` as
        // well.
        const [firstDay, lastDay] = renewedDays(dateText(now), hasEnded ? undefined : dateText(endOf(listing)))
        if (hasEnded) listing.effectiveTime = `${firstDay} 00:00:00`
        listing.expirationTime = `${lastDay} 23:59:59`
      })
    })
  }

  for (const [path, kind] of LISTING_PATHS) {
    signedIn(`POST /vorti/${path}/expansion`, (call): PayOrderParams | undefined => {
      const listing = ownListing(call, call.query.number('targetId'), kind)
      const count = call.query.number('coachCount') ?? 0
      if (listing.status !== REVIEW.approved) fail('审核通过后才可扩容')
      if (isOver(listing, call.now)) fail('您的机构已过期，请先续费')
      if (count < 1 || count > settledFeeTable[kind].mostExtra) fail('请添加扩容名额')
      // The limit is on the total: a club with 1 place may add 1, but adding 2 would make 3 and is
      // refused.
      if (kind === COACH_OWNER.club && (listing.coachCount ?? 0) + count > 2) fail('扩容后不能超过2人')
      // With 10.6 days left this is 10, and the fees for 10, 11 and 9 days are tried. The one
      // equal to the sent amount is taken, and days below 0 count as 0.
      const days = Math.floor((endOf(listing) - call.now) / DAY)
      // The phone counts the days by its own clock.
      const amount = [days, days + 1, days - 1]
        .map((left) => expansionFee(kind, count, Math.max(0, left)))
        .find((fee) => fee === call.query.number('payAmount'))
      if (amount === undefined) fail(CHANGED)
      // The count is read again when the payment arrives, so places added in the meantime are
      // kept.
      const onPaid = () => void (listing.coachCount = (listing.coachCount ?? 0) + count)
      // On its last day nothing is due.
      return amount ? orderOf(call, listing, LISTING_ORDER.places, amount, onPaid) : onPaid()
    })
  }
}

const paidFor = (call: SignedInCall, kind: Code<typeof COACH_OWNER>): Coach | Institution =>
  kind === COACH_OWNER.coach
    ? ownCoach(call, call.query.number('targetId'))
    : ownListing(call, call.query.number('targetId'), kind)

const endOf = ({ expirationTime = '' }: Coach | Institution) => momentFrom(expirationTime)

const TITLES = {
  [LISTING_ORDER.listing]: '入驻',
  [LISTING_ORDER.renewal]: '续费',
  [LISTING_ORDER.places]: '教练扩容',
}

/** The phone reckons the amount by the same table: who was shown another one does not pay. */
function orderOf(
  { data, user, query }: SignedInCall,
  listing: Coach | Institution,
  type: Code<typeof LISTING_ORDER>,
  amount: number,
  onPaid: () => void,
) {
  if (query.number('payAmount') !== amount) fail(CHANGED)
  // Only institutions and clubs have `institutionImg`, which tells them from a coach at run time.
  const title = NAMES['institutionImg' in listing ? ownerKind(listing) : COACH_OWNER.coach] + TITLES[type]
  const once = `${title} ${listing.id}`
  // The listing is changed first, then the inviters get their parts.
  const settle = () => {
    onPaid()
    payRebates(data, listing, type, amount)
  }
  const isByClub = query.number('payType') === BY_PROMOTION_MONEY
  const clubId = 'clubId' in listing ? listing.clubId : undefined
  const line = { clubId: Number(clubId), cateName: title, amount: -amount, time: data.now() }
  // The money is taken before an order exists, so a club without enough of it leaves no unpaid
  // order. A listing without a club can't pay this way.
  if (isByClub && !(clubId && changePromotionMoney(data.promotionFlow, line))) fail('推广余额不足')
  const order = data.orders.create({ userId: user.userId, title, amount, once, onPaid: settle })
  if (!isByClub) return data.orders.payment(order)
  // Nothing is left for the phone to pay: the order is settled here, and undefined takes the place
  // of payment data.
  data.orders.settle(order.orderSn)
  return undefined
}
