import type { ActivityCard } from '@/api/common'
import { KIND, ORGANIZER, PAYMENT } from '@/common/enums'
import { leaverToText } from '@/libs/sportLevel'

type Activity = Partial<ActivityCard>

export interface ActivityPrice {
  /** A word, such as "AA制", is drawn smaller than an amount. */
  kind: 'amount' | 'word' | 'free'
  text: string
}

export interface ActivityBadge {
  text: string
  /** Under `static_url`; a badge without one is drawn as text. */
  picture?: string
}

/** Who comes: those who signed up with their number, or people who may like to. */
export interface SignUpState {
  avatars: string[]
  kind: 'open' | 'full' | 'interested'
  text: string
  /** The places offered: "/8". */
  places: string
}

const FEWEST_EVALUATIONS = 11

const FREE: ActivityBadge = { text: '免费玩', picture: 'free-activity/free-icon.png' }
const INSURANCE: ActivityBadge = { text: '运动保险', picture: 'home-page/insure-icon2.png' }
const EARLY: ActivityBadge = { text: '早鸟优惠', picture: 'home-page/bird-dis-icon.png' }
const FEMALE: ActivityBadge = { text: '女士优惠', picture: 'home-page/girl-dis-icon.png' }
const SENIOR: ActivityBadge = { text: '60岁以上免费' }

/** Beside the title of the plain card. */
export function priceOf({
  paymentType,
  showCost,
}: Pick<Activity, 'paymentType' | 'showCost'>): ActivityPrice | undefined {
  if (!showCost) return undefined
  const isFree = paymentType === PAYMENT.prepaid && showCost.includes('免费')
  if (isFree) return { kind: 'amount', text: showCost }
  return isPrepaid(paymentType) ? amount(showCost) : { kind: 'word', text: showCost }
}

/** On the cover of the picture card, which says nothing of money paid on the spot. */
export function coverPriceOf({ paymentType, showCost }: Activity): ActivityPrice | undefined {
  if (!showCost) return undefined
  if (paymentType === PAYMENT.prepaid && showCost === '免费') return { kind: 'free', text: '免费活动' }
  if (isPrepaid(paymentType)) return amount(showCost)
  return paymentType === PAYMENT.aa ? { kind: 'word', text: showCost } : undefined
}

const isPrepaid = (paymentType?: number) => paymentType === PAYMENT.prepaid || paymentType === PAYMENT.settledLater
const amount = (cost: string): ActivityPrice => ({ kind: 'amount', text: `￥${cost}` })

/** Of the plain card. */
export function badgesOf(activity: Activity) {
  return pick(freePlay(activity), insurance(activity), ...discounts(activity), [activity.isFreeSixty, SENIOR])
}

/** Of the picture card: in another order, and none for people over 60. */
export function coverBadgesOf(activity: Activity) {
  return pick(insurance(activity), freePlay(activity), ...discounts(activity))
}

type Choice = [isShown: unknown, badge: ActivityBadge]

const pick = (...choices: Choice[]) => choices.filter(([isShown]) => isShown).map(([, badge]) => badge)
const freePlay = ({ isSupportFreePlay }: Activity): Choice => [isSupportFreePlay, FREE]
const insurance = ({ isBuyInsure, isOpenClubInsure }: Activity): Choice => [isBuyInsure || isOpenClubInsure, INSURANCE]
const discounts = ({ isEarlyDiscount, isInEarlyDiscount, isFemaleDiscount }: Activity): Choice[] => [
  [isEarlyDiscount && isInEarlyDiscount, EARLY],
  [isFemaleDiscount, FEMALE],
]

/** How far the places are taken. */
export function placesOf({ activityMemberDtos, isAllowQueue, ...activity }: Activity): SignUpState {
  const applied = activity.applyMemberNum ?? 0
  const needed = activity.needMemberNum ?? 0
  const isOpen = applied < needed
  const state = isOpen ? '报名中' : isAllowQueue ? '等位报名中' : '报名已满'
  return {
    avatars: activityMemberDtos?.map(({ avatar }) => avatar) ?? [],
    kind: isOpen ? 'open' : 'full',
    text: `${state} ${applied}`,
    places: `/${needed}`,
  }
}

/** Nothing while there is nobody to show. */
export function signUpOf(activity: Activity, { hidesInterested = false } = {}): SignUpState | undefined {
  const { activityMemberDtos, randUser } = activity
  if (activityMemberDtos?.length) return placesOf(activity)
  if (hidesInterested || !randUser?.randUserList?.length) return undefined
  const { randUserList, isClub, userCount } = randUser
  const text = isClub ? `${userCount}人去过` : `等${userCount}人想去`
  return { avatars: randUserList, kind: 'interested', text, places: '' }
}

/** How a club was rated, once enough people did; people have no rating. */
export function ratingOf({ organizeType, organizerInfoDto }: Activity) {
  const { evaluateCount = 0, avgEvaluateScore = 0 } = organizerInfoDto ?? {}
  if (organizeType !== ORGANIZER.club || evaluateCount < FEWEST_EVALUATIONS) return undefined
  return { count: evaluateCount, score: avgEvaluateScore }
}

/** "L2.5-L4.5" or "萌新-进阶"; "" for a competition, which has none. */
export function levelRangeOf({ type, levelLower, levelUpper, sportId }: Activity) {
  if (type === KIND.competition) return ''
  return `${leaverToText(levelLower, sportId)}-${leaverToText(levelUpper, sportId)}`
}
