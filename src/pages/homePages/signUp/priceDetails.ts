/*
 * Turns prices that are already calculated into titled rows of text. `signUpDetails` explains the
 * price of the page and `memberDetails` that of one club member; both build on `partRows` for the
 * price and its deductions and on `memberRow` for the card. Friends get a section of their own
 * where their sum has to be told apart. Nothing is charged from here: the amounts come from
 * `signUpPrice` and `memberPrice`.
 */
import type { ActivityBaseInfo } from '@/api/activity'
import { DISCOUNT_WAY } from '@/common/enums'
import { FREE_PLAY_PRICE } from '@/components/coupon/welfarePack'
import { money } from '@/libs/money'
import type { MemberDiscountDetails, PersonPriceInfo } from './personPrice'
import type { SignUp } from './useSignUp'

interface Row {
  name: string
  text: string
}

/** Amounts that end with their sum. */
export interface PriceSection {
  title?: string
  rows: Row[]
}

/** What a member card takes off. */
interface Membership {
  discount?: number | null
  discountLevel?: number
}

/**
 * The page's totals and the prices of one person both fit this shape, so `partRows` serves either.
 */
type Parts = Pick<PersonPriceInfo, 'originalPrice' | 'femaleDiscountPrice' | 'brildDisCountPrice'>

const yuan = (amount: number) => `¥${money.text(amount)}`
/** Sums of nothing go without decimals. */
const sumText = (amount: number) => (amount ? yuan(amount) : '¥0')

/** How the price of the page comes about. */
export function signUpDetails(signUp: SignUp): PriceSection[] {
  // Without extras the fee sections already end with what the user pays, and no further section
  // follows.
  const extras = extraRows(signUp)
  return [...feeSections(signUp), ...(extras.length ? [{ rows: extras }] : [])]
}

/** What the fee does not cover, so that the last sum is what the user pays. */
function extraRows({ price, pack }: SignUp): Row[] {
  const { isBuyQuity, isUseQuity } = pack.newUserEquityForm
  const { insurAllPrice, disCountPrice } = price.bar
  const rows = [
    ...(isUseQuity ? [{ name: '免费玩权益', text: `-${yuan(price.bottomShowAmount)}` }] : []),
    ...(isBuyQuity ? [{ name: '福利包', text: yuan(FREE_PLAY_PRICE) }] : []),
    ...(insurAllPrice ? [{ name: '保险费', text: yuan(insurAllPrice) }] : []),
  ]
  // The closing sum needs at least one row before it. With a fee of 40 and insurance of 5 it says
  // 45.
  return rows.length ? [...rows, { name: '共计', text: yuan(disCountPrice) }] : []
}

function feeSections({ price, activity, import_type, friends }: SignUp): PriceSection[] {
  const { details } = activity
  const { selfPriceObj: own, hangPriceObj: theirs, isShowClubDiscount } = price
  const sum = sumText(price.bottomShowAmount)
  // `details` goes in twice: once for the user's own discount and level, once for the way the
  // discount is counted.
  const cardRow = (amount: number, text?: string) =>
    isShowClubDiscount ? memberRow(amount, details, details, text) : []

  // Friends who share the member discount can be summed up with the user in one list. Where they
  // don't, a common list would hide that the card row is his alone.
  const isApart = import_type === 'default' && !details.isHangDiscount && friends.hangPeopleDetails.length
  if (!isApart) {
    const { originalTotalPrice: originalPrice, grilDisCount, brildDisCount, allClubDiscount } = price
    const parts = { originalPrice, femaleDiscountPrice: grilDisCount, brildDisCountPrice: brildDisCount }
    const row = cardRow(allClubDiscount, money.plain(allClubDiscount))
    return [{ rows: [...partRows(parts, sumText), ...row, { name: '实付款', text: sum }] }]
  }
  // Where the card row is left out, its discount must stay out of the subtotal as well, or the
  // rows above would not add up to it.
  const ownSum = yuan(isShowClubDiscount ? own.price : own.beforeDiscountsPrice)
  return [
    section('本人费用', own, cardRow(own.clubDiscountPrice), ownSum),
    section('挂人费用', theirs, [], yuan(theirs.price)),
    { rows: [{ name: '合计', text: sum }] },
  ]
}

/** The same for a club member whom a manager signs up. */
export function memberDetails(
  { own, allEraHangPriceInfo: theirs, totalPrice }: MemberDiscountDetails,
  member: Membership,
  details: ActivityBaseInfo,
): PriceSection[] {
  const cardRow = (amount: number) => memberRow(amount, member, details)
  const ownRow = cardRow(own.clubDiscountPrice)
  // `memberPrice` leaves the friends' part out when there are none; the total is then the member's
  // own price.
  if (!theirs) return [{ rows: [...partRows(own), ...ownRow, { name: '实付款', text: yuan(own.price) }] }]
  return [
    section('本人费用', own, ownRow, yuan(own.price)),
    section('挂人费用', theirs, cardRow(theirs.clubDiscountPrice), yuan(theirs.price)),
    { rows: [{ name: '合计', text: yuan(totalPrice) }] },
  ]
}

function section(title: string, parts: Parts, memberRows: Row[], sum: string): PriceSection {
  return { title, rows: [...partRows(parts), ...memberRows, { name: '小计', text: sum }] }
}

/**
 * `textOf` applies to the original price only. Deductions are left out at 0, so they never need
 * the short form of a zero.
 */
function partRows({ originalPrice, femaleDiscountPrice, brildDisCountPrice }: Parts, textOf = yuan): Row[] {
  return [
    { name: '原价', text: textOf(originalPrice) },
    ...(femaleDiscountPrice ? [{ name: '女士优惠', text: `-${yuan(femaleDiscountPrice)}` }] : []),
    ...(brildDisCountPrice ? [{ name: '早鸟优惠', text: `-${yuan(brildDisCountPrice)}` }] : []),
  ]
}

/** A rate as such, an amount as it was taken off. */
function memberRow(
  amount: number,
  { discount, discountLevel }: Membership,
  { discountWay }: ActivityBaseInfo,
  text = money.text(amount),
): Row[] {
  // The amount is 0 also where no card discount applied, which keeps an empty membership from
  // being shown.
  if (!amount) return []
  // For a rate the amount only decides whether there is a row: 45 at a rate of 9 takes off 4.50,
  // yet the text gives the 9.
  return [{ name: `V${discountLevel}会员`, text: discountWay === DISCOUNT_WAY.rate ? `${discount}折` : `-￥${text}` }]
}
