/*
 * Settles what participants still owe once an activity's costs are known. `personAmount` works out
 * the figure for one person; `collect` takes the figures the organiser sends, finds one for each
 * payer, and stores the outcome in `activity.dues`. On the way `dueOf` sets them against money
 * already held and may refund or charge at once, so a call moves money and doesn't just record it.
 */
import type { PayPeopleInfo } from '@/api/common'
import { type Code, DISCOUNT_WAY, FREE_PLAY, PARTNER_PLATFORM, PAYMENT, SETTLEMENT, SEX } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import { fail, type SignedInCall } from '../call'
import type { Activity, Due, Entry } from './activities'
import { memberDiscount, membership } from './clubs'
import { participants, type Payer, payersOf } from './entries'
import { REFUND, refundFees, takeMore } from './payments'
import { cents, split } from './wallets'
import type { World } from '.'

// What an organiser collects after an activity: its costs, or what a prepayment was short of, or too much.

/** Up to so many times what was held at sign-up is taken without asking. */
const UNASKED = 1.5

/**
 * Undefined when neither friend nor user has one; the split then doesn't count the person as a
 * woman.
 */
export const sexOf = ({ friend, userId }: Entry, data: World) => friend?.sex ?? userWith(userId, data)?.sex

/** What one person owes before the member discount, until the organiser sends the collection. */
export function personAmount(activity: Activity, entry: Entry, data: World) {
  const { collection, settings, costs } = activity
  const set = collection?.amounts.get(entry.id)
  if (set !== undefined) return set
  if (collection?.groupAmounts) {
    const isLeftOut = entry.enrollChannel === PARTNER_PLATFORM || entry.payType === FREE_PLAY
    const amount = isLeftOut ? 0 : (collection.groupAmounts.get(entry.groupId) ?? 0)
    // Nobody gets back more than he has paid.
    return collection.payMode === SETTLEMENT.refund ? Math.min(amount, paidBy(entry)) : amount
  }
  // The women's discount is added to the total first, so that the shares still cover the cost: 300
  // for five, two of them women with 10 off, makes 320, or 64 each, and the women pay 54.
  const people = participants(activity)
  const isWoman = (one: Entry) => sexOf(one, data) === SEX.female
  const discount = settings.isFemaleDiscount ? (settings.femaleDiscountAmount ?? 0) : 0
  const total = (collection?.totalCost ?? costs?.totalCost ?? 0) + discount * people.filter(isWoman).length
  // Shares go by position, so the entry has to be among the participants.
  const share = split(total, people.length)[people.indexOf(entry)]!
  return Math.max(0, cents(share - (isWoman(entry) ? discount : 0)))
}

const paidBy = ({ payStatus, payAmount }: Entry) => (payStatus ? payAmount : 0)

export function clubStanding(activity: Activity, { userId }: Entry, data: World) {
  const club = organizingClub(activity, data)
  const member = membership(club, userId)
  return {
    clubMemberDiscountLevel: member?.discountLevel ?? 0,
    clubMemberDiscount: (club && memberDiscount(club, member)) ?? undefined,
  }
}

function afterDiscount(activity: Activity, { entry, people }: Payer, amount: number, data: World) {
  const club = organizingClub(activity, data)
  const { clubMemberDiscount: discount } = clubStanding(activity, entry, data)
  const isPartner = activity.settings.paymentType === PAYMENT.settledLater && entry.enrollChannel === PARTNER_PLATFORM
  if (!club || !discount || !activity.settings.isAaOpenMemberDiscount || isPartner) return amount
  const count = club.isHangDiscount ? people.length : 1
  if (club.discountWay === DISCOUNT_WAY.amount) return Math.max(0, cents(amount - discount * count))
  // 120 for three people at 8 tenths becomes 112 when the discount is for the member alone, and 96
  // when it covers all he pays for.
  return cents(amount - (amount / people.length) * count * (1 - discount / 10))
}

/** Asks everybody for his share. What was held at sign-up pays for it, and the rest goes back. */
export function collect(activity: Activity, rows: PayPeopleInfo[], call: SignedInCall) {
  const { paymentType } = activity.settings
  if (paymentType === PAYMENT.prepaid) fail('预付费活动无需收款')
  const isSettled = paymentType === PAYMENT.settledLater
  // Goes through all payers before any money moves: a missing row ends the call with nothing
  // charged. Negative or unreadable figures become 0.
  const amounts = payersOf(activity).map((payer): [Payer, number] => {
    const row = rows.find(({ userId }) => Number(userId) === payer.entry.userId) ?? fail('成员名单已变化')
    return [payer, Math.max(0, cents(Number(isSettled ? row.realAmount : row.originalAmount) || 0))]
  })
  // `due` is spread last, as a refund replaces `originalAmount` by the capped sum.
  activity.dues = amounts.map(([payer, originalAmount]): Due => {
    const due = dueOf(activity, payer, originalAmount, call)
    return { userId: payer.entry.userId, originalAmount, ...due }
  })
}

type Share = Pick<Due, 'amount' | 'held' | 'isPaid'> & Partial<Pick<Due, 'originalAmount'>>

function dueOf(activity: Activity, payer: Payer, amount: number, call: SignedInCall): Share {
  const { entry, people } = payer
  const held = cents(people.reduce((sum, one) => sum + paidBy(one), 0))
  const giveBack = (amount?: number) => refundFees(activity, people, REFUND.surplus, call, amount)
  const mode: Code<typeof SETTLEMENT> = activity.collection?.payMode ?? SETTLEMENT.totalCost
  if (entry.payType === FREE_PLAY) {
    giveBack()
    return { amount: 0, held: 0, isPaid: true }
  }
  if (entry.enrollChannel === PARTNER_PLATFORM) return { amount: 0, held, isPaid: true }
  // The amount comes on top of what was paid, so nothing held is set against it.
  if (mode === SETTLEMENT.topUp) return { amount, held: 0, isPaid: amount <= 0 }
  if (mode === SETTLEMENT.refund) {
    // Capped by what is held: with 50 held and 20 to return, 30 stay.
    const surplus = Math.min(amount, held)
    giveBack(surplus)
    return { originalAmount: surplus, amount: 0, held: cents(held - surplus), isPaid: true }
  }

  const share = Math.max(0, afterDiscount(activity, payer, amount, call.data))
  // Below 0 when more is held than owed: 50 against a share of 30 gives -20, and 20 go back.
  const rest = cents(share - held)
  giveBack(-rest)
  // With 40 held, a share up to 60 is tried without asking; above that, or when `takeMore` returns
  // false, the rest stays open. The limit is checked first because `takeMore` charges.
  const isTaken = rest <= 0 || (share <= held * UNASKED && takeMore(activity, entry, rest, call))
  return isTaken ? { amount: 0, held: share, isPaid: true } : { amount: rest, held, isPaid: false }
}
