/*
 * Runs the real price calculation and compares the rows that the page shows for it as plain text.
 * `detailsOf` goes through `signUpPrice` and `signUpDetails` for a user who signs up himself,
 * while the last test goes through `memberPrice` and `memberDetails` for a member whom a manager
 * signs up.
 */
import { expect, it } from 'vitest'
import type { ActivityBaseInfo } from '@/api/activity'
import { memberPrice } from './personPrice'
import { type PriceSection, memberDetails, signUpDetails } from './priceDetails'
import { signUpPrice } from './signUpPrice'
import type { SignUp } from './useSignUp'

const CARD = { isVipDiscount: 1, discountWay: 1, discountLevel: 2, discount: 5 }
const RULES = { paymentType: 2, ...CARD } as ActivityBaseInfo

/** The user signs himself up, and perhaps a friend. */
function detailsOf(
  friends: { sex: number; groupMany: number }[],
  rules: Partial<ActivityBaseInfo> = {},
  newUserEquityForm = { isUseQuity: false, isBuyQuity: false },
) {
  // `rules` come last, so a test can replace the card's discount too; the user's own discount
  // below is read from the result.
  const details = { ...RULES, ...rules }
  const price = signUpPrice({
    ...{ import_type: 'default', details, checkGroupMany: 45, sex: 0, friends, members: [] },
    currUserInfo: { isClubMember: 1, discount: details.discount },
    newUserEquityForm,
    ...{ buyInsureInfo: { planId: 1, amount: 5 }, symb: 0, payType: 'weChat' as const, debitType: 1, isCmbUse: false },
  })
  // Holds just what `signUpDetails` reads of a sign-up, hence the cast.
  const signUp = { import_type: 'default', price, activity: { details }, pack: { newUserEquityForm } }
  const withFriends = { ...signUp, friends: { hangPeopleDetails: friends } }
  return written(signUpDetails(withFriends as unknown as SignUp))
}

const written = (sections: PriceSection[]) =>
  sections.map(({ title = '', rows }) => title + rows.map(({ name, text }) => `|${name} ${text}`).join(''))

it('lists what was taken off, a friend without the member discount apart', () => {
  // In a single list the amount off is written plainly, as 5; in the sections below it has
  // decimals.
  expect(detailsOf([])).toEqual(['|原价 ¥45.00|V2会员 -￥5|实付款 ¥40.00'])
  // Both women get 10 off, but without `isHangDiscount` the card's 5 counts for the user alone: 45
  // - 10 - 5 = 30 and 45 - 10 = 35, together 65.
  expect(detailsOf([{ sex: 0, groupMany: 45 }], { isFemaleDiscount: 1, femaleDiscountAmount: 10 })).toEqual([
    '本人费用|原价 ¥45.00|女士优惠 -¥10.00|V2会员 -￥5.00|小计 ¥30.00',
    '挂人费用|原价 ¥45.00|女士优惠 -¥10.00|小计 ¥35.00',
    '|合计 ¥65.00',
  ])
  expect(detailsOf([], { discountWay: 0, discount: 9 })).toEqual(['|原价 ¥45.00|V2会员 9折|实付款 ¥40.50'])
})

it('ends with what the user pays', () => {
  const insured = { isBuyInsure: 1 }
  expect(detailsOf([], insured).at(-1)).toBe('|保险费 ¥5.00|共计 ¥45.00')
  // The free play takes back the whole fee of 40, which leaves 19.90 + 5 = 24.90.
  expect(detailsOf([], insured, { isUseQuity: true, isBuyQuity: true }).at(-1)).toBe(
    '|免费玩权益 -¥40.00|福利包 ¥19.90|保险费 ¥5.00|共计 ¥24.90',
  )
})

it('tells the price of a club member by his own card', () => {
  const member = { userId: 1, groupMany: 45, discount: 50, discountLevel: 3, hangPeopleVoList: [] }
  const friends = [{ sex: 1, groupMany: 45 }]
  const details = { ...RULES, isHangDiscount: 1 }
  const priceOf = (one: typeof member) => written(memberDetails(memberPrice(one, details), member, details))
  // The member's row shows the card's full 50 although only 45 was due; a friend's row stops at
  // the 45 that could be taken off.
  expect(priceOf(member)).toEqual(['|原价 ¥45.00|V3会员 -￥50.00|实付款 ¥0.00'])
  expect(priceOf({ ...member, hangPeopleVoList: friends as never })).toEqual([
    '本人费用|原价 ¥45.00|V3会员 -￥50.00|小计 ¥0.00',
    '挂人费用|原价 ¥45.00|V3会员 -￥45.00|小计 ¥0.00',
    '|合计 ¥0.00',
  ])
})
