import type { ActivityBaseInfo } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import type { PayWay } from '@/common/pay'
import { money } from '@/libs/money'
import { isAaSystem } from '@/components/activity/activityKinds'
import { DEFAULT_PAY_TYPE, type SignUpPrice, isSignUserClubVip } from './signUpPrice'

export interface RoadInput {
  details: ActivityBaseInfo
  price: Pick<
    SignUpPrice,
    'beforeAllDiscountPrice' | 'priceWithoutCard' | 'earnestTotal' | 'isFreeAct' | 'isPayhasInsurPrice'
  >
  /** The balances of the club card and of the wallet. */
  symb: number
  signUserAvailableAmount: number
  /** A used free-play right withdraws the club card, unless the deposit takes nothing else. */
  isUseQuity: boolean
  isCmbUse: boolean
}

interface Road {
  payType: PayWay
  /** The amount that an AA activity holds, or one that is settled afterwards. */
  due?: number
  /**
   * - paySheet: the user chooses how to pay
   * - order: the order follows at once
   * - notes: it follows once the user has agreed to the rules of the deposit
   * - payBond: the same, but he pays the amount by WeChat
   * - recharge, rechargeCard: first the wallet or the club card needs money
   */
  step: 'paySheet' | 'order' | 'notes' | 'payBond' | 'recharge' | 'rechargeCard'
}

/** How a sign-up is paid, decided afresh at every submission. */
export function signUpRoad(input: RoadInput): Road {
  const { details, isCmbUse } = input
  if (isCmbUse) return { payType: 'points', step: 'paySheet' }
  if (details.paymentType === PAYMENT.prepaid) return prepaidRoad(input)
  if (isAaSystem(details)) return depositRoad(input)
  return { payType: DEFAULT_PAY_TYPE, step: 'order' }
}

function depositRoad(input: RoadInput): Road {
  const { details, price, symb, signUserAvailableAmount, isUseQuity } = input
  const due = price.earnestTotal
  const takesCard = !isUseQuity || details.bondWay
  if (takesCard && money.compare(symb, due) >= 0) return { payType: 'card', due, step: 'notes' }
  if (details.bondWay) return { payType: 'card', due, step: 'rechargeCard' }
  if (money.compare(signUserAvailableAmount, due) >= 0) return { payType: 'wallet', due, step: 'notes' }
  return { payType: 'wallet', due, step: details.paymentType === PAYMENT.settledLater ? 'payBond' : 'recharge' }
}

function prepaidRoad(input: RoadInput): Road {
  const { details, price } = input
  const payType = preselect(input)
  if (payType === DEFAULT_PAY_TYPE && !isSignUserClubVip(details)) return { payType, step: 'order' }
  // Card and wallet are no first choice where an insurance is to be bought with the sign-up.
  const isInsured = price.isPayhasInsurPrice && !price.isFreeAct
  return { payType: isInsured ? DEFAULT_PAY_TYPE : payType, step: 'paySheet' }
}

function preselect({ details, price, symb, signUserAvailableAmount }: RoadInput) {
  if (price.isFreeAct) return 'wallet'
  if (details.isSupportCardPay && money.compare(symb, price.beforeAllDiscountPrice) >= 0) return 'card'
  const isCovered = signUserAvailableAmount > 0 && money.compare(signUserAvailableAmount, price.priceWithoutCard) >= 0
  return isCovered ? 'wallet' : DEFAULT_PAY_TYPE
}
