import type { ActivityBaseInfo, ActivityCurrUserData } from '@/api/activity'
import { ORGANIZER, PAYMENT } from '@/common/enums'
import type { PayWay } from '@/common/pay'
import type { Id } from '@/common/request'
import { FREE_PLAY_PRICE } from '@/components/coupon/welfarePack'
import { money } from '@/libs/money'
import {
  type PricedMember,
  type PricedPerson,
  femaleDiscount,
  getPersonPriceInfo,
  memberPrice,
  sumOf,
} from './personPrice'

// What a sign-up costs: the phone works it out, the server charges what it is told.
// Amounts are yuan, and exact; only the texts are rounded.

/** default: the user, and friends; hang: friends only; era: a manager signs up club members. */
export type SignUpMode = 'default' | 'hang' | 'era'

/** An address may hold anything. */
export const modeFrom = (text?: string): SignUpMode => (text === 'hang' || text === 'era' ? text : 'default')

export const DEFAULT_PAY_TYPE: PayWay = 'weChat'

/** The welfare pack: used for this sign-up, bought with it. */
export interface NewUserEquityForm {
  isUseQuity: boolean
  isBuyQuity: boolean
}

export interface PriceInput {
  import_type: SignUpMode
  details: ActivityBaseInfo
  currUserInfo: ActivityCurrUserData
  /** The signer's own fee and sex. */
  checkGroupMany: number
  sex?: number | null
  friends: PricedPerson[]
  members: PricedMember[]
  /** So many of them would have to wait for a place, and are not insured. */
  waitingCount?: number
  /** The insurance that is bought with the sign-up, for one person. */
  buyInsureInfo: { planId?: Id; amount?: number }
  /** The balance of the club card. */
  symb: number
  /** The way to pay that was chosen; the result has the one in force. */
  payType: PayWay
  /** Of the mode "era". */
  debitType: number
  newUserEquityForm: NewUserEquityForm
  /** The partner bank's points take the place of card and wallet. */
  isCmbUse: boolean
}

export type SignUpPrice = ReturnType<typeof signUpPrice>

/** Who pays for the members whom a manager signs up: their club cards, or nobody yet. */
export const DEBIT = { cards: 1, nobody: 2 } as const

/** Everything that the page shows and sends of the price. */
export function signUpPrice(choice: PriceInput) {
  const { details, import_type, debitType } = choice
  const totals = countDiscountMoney(choice)
  const { originalTotalPrice, beforeAllDiscountPrice, afterClubDiscount } = totals

  const isShowClubDiscount = isMemberPriceShown(choice, beforeAllDiscountPrice)
  const bottomShowAmount = money.round(isShowClubDiscount ? beforeAllDiscountPrice : afterClubDiscount)
  const priceWithoutCard = money.round(details.discountRange ? afterClubDiscount : beforeAllDiscountPrice)
  // Of all ways to pay, the card alone would leave out the insurance.
  const { disCountPrice } = withExtras(priceWithoutCard, 0, { ...choice, payType: 'weChat' })
  const isFreeAct = isPrepaid(details) && disCountPrice <= 0
  const payTypes = offeredPayTypes(choice, isFreeAct)
  const input = { ...choice, payType: payTypes.includes(choice.payType) ? choice.payType : DEFAULT_PAY_TYPE }

  const isByCard = import_type === 'era' ? debitType === DEBIT.cards : input.payType === 'card'
  const finalPayAmount = isByCard ? money.round(beforeAllDiscountPrice) : priceWithoutCard
  const isComparable = isPrepaid(details) && import_type !== 'era'

  return {
    ...totals,
    /** Due for nobody, however he pays. */
    isFreeAct,
    priceWithoutCard,
    payTypes,
    payType: input.payType,
    isShowClubDiscount,
    bottomShowAmount,
    /** The amounts of the bottom bar, and those of the pay sheet, which are charged. */
    bar: withExtras(bottomShowAmount, originalTotalPrice, input),
    pop: withExtras(finalPayAmount, originalTotalPrice, input),
    /** Where the full price stands beside them, struck through. */
    isShowOldPirce: {
      bottomPrice: isComparable && originalTotalPrice !== bottomShowAmount,
      choosePay: isComparable && originalTotalPrice !== 0 && originalTotalPrice !== finalPayAmount,
    },
    isPayhasInsurPrice: isPayhasInsurPrice(input),
    insuranceStatus: insuranceStatus(input),
    earnestMoney: earnestMoney(input),
    /** What is held for all together where the fee is not prepaid. */
    earnestTotal: earnestTotal(input),
  }
}

/** Holds a card of the club that organises the activity. */
export function isSignUserClubVip({ isClubMember, organizeType }: ActivityBaseInfo) {
  return Boolean(isClubMember) && organizeType === ORGANIZER.club
}

/** The sums of all persons. Two of the old names say the opposite of what they hold. */
function countDiscountMoney(input: PriceInput) {
  const { import_type, details, checkGroupMany, sex, currUserInfo, friends, members } = input
  const ownDiscount = currUserInfo.isClubMember ? currUserInfo.discount : null
  const own = { groupMany: checkGroupMany, sex, discount: ownDiscount }
  const selfPriceObj = sumOf(import_type === 'default' ? [getPersonPriceInfo(own, details)] : [])
  const discount = details.isHangDiscount ? ownDiscount : null
  const hangPriceObj = sumOf(friends.map((friend) => getPersonPriceInfo({ ...friend, discount }, details)))
  const memberPrices = new Map(members.map((member) => [member.userId, memberPrice(member, details)]))
  const ofMembers = [...memberPrices.values()].flatMap(({ own, allEraHangPriceInfo = sumOf([]) }) => [
    own,
    allEraHangPriceInfo,
  ])
  const total = sumOf([selfPriceObj, hangPriceObj, ...ofMembers])
  // The other modes tell no discounts.
  const told = import_type === 'default' ? total : sumOf([])
  return {
    selfPriceObj,
    hangPriceObj,
    memberPrices,
    originalTotalPrice: total.originalPrice,
    /** After all discounts. */
    beforeAllDiscountPrice: Math.max(0, total.price),
    /** Before the member discount. */
    afterClubDiscount: Math.max(0, total.beforeDiscountsPrice),
    grilDisCount: told.femaleDiscountPrice,
    brildDisCount: told.brildDisCountPrice,
    allClubDiscount: told.clubDiscountPrice,
  }
}

const isPrepaid = ({ paymentType }: ActivityBaseInfo) => paymentType === PAYMENT.prepaid

/** Where only the club card gives the member discount, the bar shows it once the card can pay. */
function isMemberPriceShown(input: PriceInput, price: number) {
  const { import_type, details, symb } = input
  if (import_type === 'era') return true
  const isWithinReach = !details.discountRange || (isCardOffered(input) && money.compare(symb, price) >= 0)
  const isForThem = import_type === 'default' || details.isHangDiscount
  return Boolean(isWithinReach && details.isVipDiscount && isForThem)
}

function isCardOffered({ details, isCmbUse, newUserEquityForm }: PriceInput) {
  const takesCard = !isPrepaid(details) || details.isSupportCardPay
  return Boolean(takesCard) && isSignUserClubVip(details) && !newUserEquityForm.isUseQuity && !isCmbUse
}

/** The rows of the pay sheet. */
function offeredPayTypes(input: PriceInput, isFreeAct: boolean) {
  const offers: [PayWay, boolean][] = [
    ['card', isCardOffered(input)],
    ['weChat', !isFreeAct],
    [input.isCmbUse ? 'points' : 'wallet', true],
  ]
  return offers.filter(([, isOffered]) => isOffered).map(([way]) => way)
}

/** Not bought by the organiser for all. */
const isSoldToMembers = ({ isBuyInsure, isUnifyBuyInsure }: ActivityBaseInfo) =>
  Boolean(isBuyInsure && !isUnifyBuyInsure)

/** The insurance is bought and charged with the sign-up. */
function isPayhasInsurPrice({ details, buyInsureInfo }: PriceInput) {
  return isPrepaid(details) && isSoldToMembers(details) && Number(buyInsureInfo.planId) > 0
}

/** byCard: the chosen club card does not pay it. closed: the activity has one that cannot be bought now. */
export const INSURANCE = { fine: 0, byCard: 1, closed: 2 }

function insuranceStatus(input: PriceInput) {
  const { details, buyInsureInfo, payType } = input
  if (isPayhasInsurPrice(input)) return payType === 'card' ? INSURANCE.byCard : INSURANCE.fine
  const isOffered = Number(buyInsureInfo.planId) > 0
  return isSoldToMembers(details) && Number(details.insurePlanId) > 0 && !isOffered ? INSURANCE.closed : INSURANCE.fine
}

const countPersons = ({ import_type, friends }: PriceInput) =>
  ({ default: friends.length + 1, hang: friends.length, era: 0 })[import_type]

/** Adds the insurance and the welfare pack. */
function withExtras(amount: number, originalPrice: number, input: PriceInput) {
  const { waitingCount = 0, buyInsureInfo, payType } = input
  const { isUseQuity, isBuyQuity } = input.newUserEquityForm
  const persons = countPersons(input)
  const premium = isPayhasInsurPrice(input) && payType !== 'card' ? (buyInsureInfo.amount ?? 0) : 0
  const insurAllPrice = money.multiply(premium, Math.max(0, persons - waitingCount))
  const due = money.add(amount, insurAllPrice)
  const packPrice = isBuyQuity ? FREE_PLAY_PRICE : 0
  // A used right pays for everything but the insurance of the signer, who then comes alone.
  const disCountPrice = money.add(isUseQuity ? insurAllPrice : due, packPrice)
  return {
    insurAllPrice,
    /** What is due. */
    disCountPrice,
    disCountPriceStr: money.text(disCountPrice),
    originalPriceStr: money.text(money.add(originalPrice, insurAllPrice, isUseQuity ? 0 : packPrice)),
    /** What a free-play right would save. */
    freePlaySaveMoney: persons && due > 0 ? money.round(due / persons) : 0,
  }
}

/** What an AA activity holds for each person, or one that is settled afterwards for all together. */
function earnestMoney({ import_type, details, checkGroupMany, sex, friends, members }: PriceInput) {
  if (details.paymentType === PAYMENT.aa) return Number(details.bond)
  if (details.paymentType !== PAYMENT.settledLater) return 0
  const signer = import_type === 'default' ? [{ groupMany: checkGroupMany, sex }] : []
  const fees = [...signer, ...friends, ...members].map((person) =>
    money.subtract(person.groupMany, femaleDiscount(person.sex, details)),
  )
  return Math.max(0, money.add(...fees))
}

function earnestTotal(input: PriceInput) {
  const amount = earnestMoney(input)
  return input.details.paymentType === PAYMENT.aa ? money.multiply(amount, countPersons(input)) : money.round(amount)
}
