/*
 * Checks which way to pay a sign-up takes and what the page does next. A case mixes rules, price
 * and balances in one record; roadOf spreads it over an input without money or rights and returns
 * the way to pay, the amount held and the step. Many rows sit at a border, a cent above or below
 * what is due.
 */
import { expect, it } from 'vitest'
import type { ActivityBaseInfo } from '@/api/activity'
import { ORGANIZER, PAYMENT } from '@/common/enums'
import type { PayWay } from '@/common/pay'
import { type RoadInput, signUpRoad } from './signUpRoad'

/** The activity's rules, the price and the balances in one record. */
type Case = Partial<RoadInput & ActivityBaseInfo & RoadInput['price']>

/**
 * The second amount is what is due without the card; left out, it equals the first.
 */
const prepaid = (beforeAllDiscountPrice: number, priceWithoutCard = beforeAllDiscountPrice) => ({
  ...{ paymentType: PAYMENT.prepaid, beforeAllDiscountPrice, priceWithoutCard },
})
/**
 * Together these make the signer a card holder of the organising club, so the pay sheet opens even
 * when WeChat is preselected.
 */
const MEMBER = { organizeType: ORGANIZER.club, isClubMember: 1, isSupportCardPay: 1 }
const DEPOSIT = { paymentType: PAYMENT.aa, earnestTotal: 9.9 }
const SETTLED_LATER = { paymentType: PAYMENT.settledLater, earnestTotal: 110 }
const wallet = (signUserAvailableAmount: number) => ({ signUserAvailableAmount })
const card = (symb: number) => ({ symb })
/**
 * The deposit is then taken from the card and nothing else, so a wallet of 500 does not help a
 * card that holds 9.
 */
const CARD_ONLY = { bondWay: 1 }
const USED = { isUseQuity: true }
const INSURED = { isPayhasInsurPrice: true }

function roadOf(given: Case) {
  // The case is spread into the details, the price and the input alike, as each reads its own
  // fields from it.
  const noPrice = { beforeAllDiscountPrice: 0, priceWithoutCard: 0, earnestTotal: 0 }
  const { payType, due, step } = signUpRoad({
    details: given as ActivityBaseInfo,
    price: { ...noPrice, isFreeAct: false, isPayhasInsurPrice: false, ...given },
    symb: 0,
    signUserAvailableAmount: 0,
    isUseQuity: false,
    isCmbUse: false,
    ...given,
  })
  return [payType, due, step]
}

// An undefined amount means that nothing is held, as with prepaid fees. A wallet of 49 covers the
// card price of 45 but not the 50 due without a card, so WeChat is taken. A deposit looks at the
// card first and then the wallet, and a used right skips the card.
it.each<[string, Case, payType: PayWay, due: number | undefined, step: string]>([
  ['prepaid, enough in the wallet', { ...prepaid(50), ...wallet(50) }, 'wallet', undefined, 'paySheet'],
  ['prepaid, a cent short', { ...prepaid(50), ...wallet(49.99) }, 'weChat', undefined, 'order'],
  ['prepaid, enough at the card price alone', { ...prepaid(45, 50), ...wallet(49) }, 'weChat', undefined, 'order'],
  ['prepaid, a member', { ...prepaid(45), ...MEMBER, ...card(60) }, 'card', undefined, 'paySheet'],
  ['and insured', { ...prepaid(45), ...MEMBER, ...card(60), ...INSURED }, 'weChat', undefined, 'paySheet'],
  ['free', { ...prepaid(0), isFreeAct: true }, 'wallet', undefined, 'paySheet'],
  ['deposit', { ...DEPOSIT, ...wallet(9.9) }, 'wallet', 9.9, 'notes'],
  ['a cent short', { ...DEPOSIT, ...wallet(9.89) }, 'wallet', 9.9, 'recharge'],
  ['by card only', { ...DEPOSIT, ...CARD_ONLY, ...card(9), ...wallet(500) }, 'card', 9.9, 'rechargeCard'],
  ['deposit by card', { ...DEPOSIT, ...card(9.9) }, 'card', 9.9, 'notes'],
  ['with a free-play right', { ...DEPOSIT, ...USED, ...card(50), ...wallet(50) }, 'wallet', 9.9, 'notes'],
  ['settled later', { ...SETTLED_LATER, ...wallet(110) }, 'wallet', 110, 'notes'],
  ['settled later, a cent short', { ...SETTLED_LATER, ...wallet(109.99) }, 'wallet', 110, 'payBond'],
  ['offline', { paymentType: 0, ...wallet(500) }, 'weChat', undefined, 'order'],
  ['bank zone', { ...DEPOSIT, isCmbUse: true }, 'points', undefined, 'paySheet'],
])('%s', (_, given, payType, due, step) => {
  expect(roadOf(given)).toEqual([payType, due, step])
})
