import type { ActivityBaseInfo, SignUpProject, TrackActConfig } from '@/api/activity'
import { DISCOUNT_WAY, PAYMENT, SEX } from '@/common/enums'
import type { Id } from '@/common/request'
import { money } from '@/libs/money'

export interface PricedPerson {
  /** 1 male, 0 female. */
  sex?: number | null
  /** The fee of the group that he was added with. */
  groupMany: number
}

export interface PricedMember extends PricedPerson {
  userId: Id
  discount?: number | null
  hangPeopleVoList: PricedPerson[]
}

const FIELDS = [
  ...(['originalPrice', 'femaleDiscountPrice', 'brildDisCountPrice'] as const),
  ...(['beforeDiscountsPrice', 'clubDiscountPrice', 'price'] as const),
]

/**
 * The price of one person, or of several together. `beforeDiscountsPrice` has the discounts for women and for
 * early birds taken off, `price` also the one by member card.
 */
export type PersonPriceInfo = Record<(typeof FIELDS)[number], number>

/** The price of a chosen club member and his friends. */
export interface MemberDiscountDetails {
  own: PersonPriceInfo
  allEraHangPriceInfo?: PersonPriceInfo
  totalPrice: number
}

/** `discount` is that of the card which counts for this person. A rate of 0, or of 10 and more, is none. */
export function getPersonPriceInfo(
  { groupMany, sex, discount }: PricedPerson & { discount?: number | null },
  details: ActivityBaseInfo,
): PersonPriceInfo {
  const { isVipDiscount, discountWay } = details
  const femaleDiscountPrice = femaleDiscount(sex, details)
  const brildDisCountPrice = earlyBirdDiscount(details)
  const before = money.subtract(groupMany, femaleDiscountPrice, brildDisCountPrice)
  const taken = { originalPrice: groupMany, femaleDiscountPrice, brildDisCountPrice }
  const info = { ...taken, beforeDiscountsPrice: before }

  if (isVipDiscount && discount && discountWay === DISCOUNT_WAY.amount) {
    return { ...info, clubDiscountPrice: discount, price: Math.max(0, money.subtract(before, discount)) }
  }
  const isRate = isVipDiscount && discountWay === DISCOUNT_WAY.rate && discount && discount > 0 && discount < 10
  const price = isRate ? money.multiply(before, discount, 0.1) : before
  return { ...info, clubDiscountPrice: money.subtract(before, price), price }
}

/** A friend whom a club member brings. An amount off counts only as far as there is something to pay. */
function getEraHangItemPrice(friend: PricedPerson, member: PricedMember, details: ActivityBaseInfo) {
  const discount = details.isHangDiscount ? member.discount : null
  const info = getEraPrice({ ...friend, discount }, details)
  return { ...info, clubDiscountPrice: Math.max(0, money.subtract(info.beforeDiscountsPrice, info.price)) }
}

/** Each is charged apart: whole cents, and nobody less than 0. */
function getEraPrice(person: Parameters<typeof getPersonPriceInfo>[0], details: ActivityBaseInfo) {
  const info = getPersonPriceInfo(person, details)
  return { ...info, price: Math.max(0, money.round(info.price)) }
}

export function memberPrice(member: PricedMember, details: ActivityBaseInfo): MemberDiscountDetails {
  const own = getEraPrice(member, details)
  const friends = member.hangPeopleVoList.map((friend) => getEraHangItemPrice(friend, member, details))
  if (!friends.length) return { own, totalPrice: own.price }
  const allEraHangPriceInfo = sumOf(friends)
  return { own, allEraHangPriceInfo, totalPrice: money.add(own.price, allEraHangPriceInfo.price) }
}

/** The price of the chosen projects of an athletics activity. */
export function comTrackPrice(projects: SignUpProject[], config?: Partial<TrackActConfig> | null, age = 0) {
  if (config?.isFreeSixty && age > 60) return 0
  const total = money.add(...projects.map(({ projectAmount }) => projectAmount))
  const items = (config?.isMultiDiscount && config.trackActConfigItemList) || []
  const discount = items.find(({ projectCount }) => Number(projectCount) === projects.length)
  return money.subtract(total, discount?.preferentialAmount)
}

export function femaleDiscount(sex: number | null | undefined, details: ActivityBaseInfo) {
  return details.isFemaleDiscount && sex === SEX.female ? Number(details.femaleDiscountAmount) : 0
}

/** Only for activities that are prepaid in full. */
function earlyBirdDiscount(details: ActivityBaseInfo) {
  const isDue = details.paymentType === PAYMENT.prepaid && details.isEarlyDiscount && details.isInEarlyDiscount
  return isDue ? Number(details.earlyDiscountAmount) : 0
}

export function sumOf(prices: PersonPriceInfo[]) {
  const sums = FIELDS.map((field) => [field, money.add(...prices.map((price) => price[field]))])
  return Object.fromEntries(sums) as PersonPriceInfo
}
