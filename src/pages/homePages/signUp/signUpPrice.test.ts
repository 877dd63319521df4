/*
 * Checks the price of a sign-up through whole cases rather than single functions. A case names
 * just what differs from a plain prepaid sign-up; priceOf fills in the rest, and shown reduces the
 * result to the text of the bar and that of the pay sheet. The table covers discounts, insurance
 * and the welfare pack, and the later tests look at the parts of a price, club members, ways to
 * pay, athletics projects and deposits.
 */
import { describe, expect, it } from 'vitest'
import type { ActivityBaseInfo } from '@/api/activity'
import { DISCOUNT_WAY, PAYMENT, SEX, type Sex } from '@/common/enums'
import { money } from '@/libs/money'
import { comTrackPrice } from './personPrice'
import { type PriceInput, signUpPrice } from './signUpPrice'

/** The activity's rules and the user's choice in one record. */
type Case = Partial<PriceInput & ActivityBaseInfo>

const WOMAN = { sex: SEX.female }
const F = { isFemaleDiscount: 1, femaleDiscountAmount: 10 }
const TWENTY = { femaleDiscountAmount: 20 }
const EARLY = { isEarlyDiscount: 1, isInEarlyDiscount: 1, earlyDiscountAmount: 5 }
/**
 * The discount of a card is then yuan off. Otherwise it is a rate out of ten: 8 leaves 80 of 100.
 */
const YUAN_OFF = { discountWay: DISCOUNT_WAY.amount }
/** Only the club card gives the member discount. */
const CARD_ONLY = { discountRange: 1 }
const BY_CARD = { payType: 'card' as const }
/**
 * Friends get the signer's own member discount as well.
 */
const FOR_FRIENDS = { isHangDiscount: 1 }
const BUY = { isBuyQuity: true, isUseQuity: false }
const USE = { isBuyQuity: false, isUseQuity: true }
const BUY_AND_USE = { isBuyQuity: true, isUseQuity: true }

const fee = (checkGroupMany: number) => ({ checkGroupMany })
/** The signer is a member of the organising club. */
const card = (discount: number | null) => ({ currUserInfo: { isClubMember: 1, discount } })
/**
 * One person for each sex given, all at the same fee.
 */
const people = (groupMany: number, ...sexes: Sex[]) => sexes.map((sex) => ({ sex, groupMany }))
const friends = (groupMany: number, ...sexes: Sex[]) => ({ friends: people(groupMany, ...sexes) })
const insured = (amount: number) => ({ isBuyInsure: 1, buyInsureInfo: { planId: 1, amount } })
const pack = (newUserEquityForm: PriceInput['newUserEquityForm']) => ({ newUserEquityForm })

/** A man who signs himself up for a prepaid activity, unless the case says otherwise. */
function priceOf(choice: Case) {
  // With these rules the signer counts as a member of the organising club, so the card is offered
  // until a case withdraws it.
  const rules = { paymentType: 2, organizeType: 0, isClubMember: 1, isVipDiscount: 1, isSupportCardPay: 1 }
  // The choice is spread twice, into the details and over the input, because a case mixes fields
  // of both. It comes last each time, so that it wins over the defaults.
  return signUpPrice({
    import_type: 'default',
    details: { ...rules, discountWay: 0, ...choice } as ActivityBaseInfo,
    currUserInfo: {},
    checkGroupMany: 0,
    sex: 1,
    friends: [],
    members: [],
    buyInsureInfo: {},
    symb: 0,
    payType: 'weChat',
    debitType: 1,
    newUserEquityForm: { isBuyQuity: false, isUseQuity: false },
    isCmbUse: false,
    ...choice,
  })
}

/** What the bar shows, the full price behind it where that is struck through, and what the sheet charges. */
function shown(choice: Case) {
  const { bar, pop, isShowOldPirce } = priceOf(choice)
  // The full price is added in brackets just where the page would strike it through.
  const struck = isShowOldPirce.bottomPrice ? ` (${bar.originalPriceStr})` : ''
  return [(bar.disCountPrice > 0 ? bar.disCountPriceStr : '免费') + struck, pop.disCountPriceStr]
}

/**
 * The signer pays 80. The man beside him pays 100 and the woman 90, as the card does not reach
 * friends by itself: 270 together. With FOR_FRIENDS they pay 80 and 72, which makes 232.
 */
const withFriends = { ...fee(100), ...card(8), ...friends(100, 1, 0), ...F }
/**
 * 15 yuan off, not a rate. Without FOR_FRIENDS it goes unused and leaves 100 + 90 = 190; with it
 * the two pay 85 and 75, so 160.
 */
const onlyFriends = { import_type: 'hang' as const, ...card(15), ...friends(100, 1, 0), ...F, ...YUAN_OFF }
const threeInsured = { ...fee(100), ...friends(100, 1, 1), ...insured(5) }

// Each row has a name, the case, the text of the bar and that of the sheet. The two texts part
// where the discount is tied to the card: a balance of 80 covers the member price, so the bar
// shows 80.00, while the sheet still charges 100.00 by WeChat. Reductions add up in order: 100 -
// 10 - 5 = 85, and a rate of 8 makes it 68. A signer's own price may fall below zero and then
// lowers the total: 5 - 20 + 100 = 85.
it.each<[string, Case, bar: string, sheet: string]>([
  ['a woman with a card', { ...WOMAN, ...card(8), ...fee(100), ...F, ...EARLY }, '68.00 (100.00)', '68.00'],
  ['more off than is due', { ...WOMAN, ...card(100), ...fee(100), ...F, ...YUAN_OFF }, '免费 (100.00)', '0.00'],
  ['a member without a rate', { ...card(null), ...fee(50) }, '50.00', '50.00'],
  ['a rate of 0', { ...card(0), ...fee(50) }, '50.00', '50.00'],
  ['a rate above 10', { ...card(12), ...fee(50) }, '50.00', '50.00'],
  ['a card discount, by WeChat', { ...card(8), ...fee(100), ...CARD_ONLY }, '100.00', '100.00'],
  ['the same by card', { ...card(8), ...fee(100), ...CARD_ONLY, ...BY_CARD }, '100.00', '80.00'],
  ['a card that could pay', { ...card(8), ...fee(100), ...CARD_ONLY, symb: 80 }, '80.00 (100.00)', '100.00'],
  ['a card that pays', { ...card(8), ...fee(100), ...CARD_ONLY, symb: 80, ...BY_CARD }, '80.00 (100.00)', '80.00'],
  ['no such card', { ...card(8), ...fee(100), ...CARD_ONLY, symb: 80, isSupportCardPay: 0 }, '100.00', '100.00'],
  ['free by card alone', { ...card(50), ...fee(50), ...CARD_ONLY, ...YUAN_OFF }, '免费 (50.00)', '50.00'],
  ['friends at their own price', withFriends, '270.00 (300.00)', '270.00'],
  ['friends at the member price', { ...withFriends, ...FOR_FRIENDS }, '232.00 (300.00)', '232.00'],
  ['only friends', onlyFriends, '190.00 (200.00)', '190.00'],
  ['only friends, member price', { ...onlyFriends, ...FOR_FRIENDS }, '160.00 (200.00)', '160.00'],
  ['an insurance for each', threeInsured, '315.00', '315.00'],
  ['none for who waits', { ...threeInsured, waitingCount: 1 }, '310.00', '310.00'],
  ['one that the organiser buys', { ...threeInsured, isUnifyBuyInsure: 1 }, '300.00', '300.00'],
  ['no insurance by card', { ...threeInsured, ...BY_CARD }, '300.00', '300.00'],
  ['an odd premium', { ...fee(20), ...friends(20, 1, 1, 1, 1, 1), ...insured(1.1) }, '126.60', '126.60'],
  ['cents without a discount', { ...fee(66.6), ...friends(66.6, 1, 1) }, '199.80', '199.80'],
  ['the pack bought', { ...fee(100), ...pack(BUY) }, '119.90', '119.90'],
  ['the pack bought beside a discount', { ...card(9), ...fee(100), ...pack(BUY) }, '109.90 (119.90)', '109.90'],
  ['the pack used', { ...fee(100), ...pack(USE) }, '免费', '0.00'],
  ['the pack bought and used', { ...fee(100), ...pack(BUY_AND_USE) }, '19.90', '19.90'],
  ['insured, bought', { ...fee(100), ...insured(5), ...pack(BUY) }, '124.90', '124.90'],
  ['insured, used', { ...fee(100), ...insured(5), ...pack(USE) }, '5.00', '5.00'],
  ['insured, bought and used', { ...fee(100), ...insured(5), ...pack(BUY_AND_USE) }, '24.90', '24.90'],
  ['a woman with two men', { ...WOMAN, ...fee(50), ...friends(50, 1, 1), ...F }, '140.00 (150.00)', '140.00'],
  ['one below nothing', { ...WOMAN, ...fee(5), ...friends(100, 1), ...F, ...TWENTY }, '85.00 (105.00)', '85.00'],
  ['no early bird where a deposit is due', { ...fee(100), ...EARLY, paymentType: 1 }, '100.00', '100.00'],
])('shows and charges %s', (_, choice, bar, sheet) => {
  expect(shown(choice)).toEqual([bar, sheet])
})

it('tells the parts of a price', () => {
  const { selfPriceObj } = priceOf({ ...WOMAN, ...card(8), ...fee(100), ...F, ...EARLY })
  // The card's rate applies to what the other discounts leave: 100 - 10 - 5 = 85, of which 8 out
  // of ten takes off 17.
  expect(selfPriceObj).toMatchObject({ beforeDiscountsPrice: 85, clubDiscountPrice: 17 })
  // An amount off is told in full.
  expect(priceOf({ ...card(100), ...fee(50), ...YUAN_OFF }).allClubDiscount).toBe(100)
  expect(priceOf(withFriends)).toMatchObject({ selfPriceObj: { price: 80 }, hangPriceObj: { price: 190 } })

  const premiums = [threeInsured, { ...friends(20, 1, 1, 1, 1, 1), ...insured(1.1) }]
  // The signer is insured too: 3 x 5 = 15, and 6 x 1.1 = 6.6 without a floating-point tail.
  expect(premiums.map((choice) => money.plain(priceOf(choice).bar.insurAllPrice))).toEqual(['15', '6.6'])
  const { freePlaySaveMoney } = priceOf({ ...WOMAN, ...fee(50), ...friends(50, 1, 1), ...F }).bar
  // The share of one person in what is due, rounded to cents: 140 / 3 = 46.67.
  expect(freePlaySaveMoney).toBe(46.67)
})

describe('club members', () => {
  // The member and the friends he brings have the same fee; the remaining arguments are the sexes
  // of those friends.
  const member = (userId: number, discount: number | null, sex: Sex, fee: number, ...their: Sex[]) => ({
    ...{ userId, discount, sex, groupMany: fee, hangPeopleVoList: people(fee, ...their) },
  })
  const era = { import_type: 'era' as const }

  it('pay by their own cards, their friends too', () => {
    // Member 1 pays 48 for himself, and 48 + 40 for a man and a woman at his rate. Member 2 has no
    // rate and pays 60 - 10 = 50. No full price stands behind the 186, because this mode never
    // strikes one through.
    const members = [member(1, 8, 1, 60, 1, 0), member(2, null, 0, 60)]
    const choice = { ...era, members, ...F, ...FOR_FRIENDS }
    expect(shown(choice)).toEqual(['186.00', '186.00'])
    const { memberPrices } = priceOf(choice)
    expect(memberPrices.get(1)).toMatchObject({ own: { price: 48 }, allEraHangPriceInfo: { price: 88 } })
    expect([1, 2].map((userId) => memberPrices.get(userId)?.totalPrice)).toEqual([136, 50])
  })

  it('are told no more off a friend than there was to pay', () => {
    const choice = { ...era, members: [member(1, 30, 1, 20, 1)], ...YUAN_OFF, ...FOR_FRIENDS }
    expect(shown(choice)).toEqual(['免费', '0.00'])
    const { own, allEraHangPriceInfo } = priceOf(choice).memberPrices.get(1)!
    // The member's own 30 is told in full though his fee is 20, while the friend's is cut to the
    // 20 that he owed.
    expect([own.clubDiscountPrice, allEraHangPriceInfo?.clubDiscountPrice]).toEqual([30, 20])
  })

  it('owe whole cents, and never less than nothing', () => {
    // 12.5 at 8.5 is 10.625. Rounded for each member it gives 10.63 twice, so 21.26, where
    // rounding the sum would give 21.25. The third would owe 5 - 10, which counts as 0 and takes
    // nothing off the others.
    const choice = { ...era, members: [member(1, 8.5, 1, 12.5), member(2, 8.5, 1, 12.5), member(3, 0, 0, 5)] }
    expect(shown({ ...choice, ...F })).toEqual(['21.26', '21.26'])
  })

  it('are charged what the manager saw, unless they pay later', () => {
    const choice = { ...era, members: [member(1, 8, 1, 100)], ...CARD_ONLY }
    expect(shown(choice)).toEqual(['80.00', '80.00'])
    // The bar keeps the member price, but without a card to charge the card-only discount falls
    // away from the sheet.
    expect(shown({ ...choice, debitType: 2 })).toEqual(['80.00', '100.00'])
  })
})

it('offers the ways to pay that an activity takes, and falls back to WeChat', () => {
  const offered = (choice: Case) => {
    // The card is asked for unless the case says otherwise, so a second value of "weChat" shows
    // the fallback at work.
    const { payTypes, payType } = priceOf({ ...fee(50), payType: 'card', ...choice })
    return [payTypes, payType]
  }
  expect(offered({})).toEqual([['card', 'weChat', 'wallet'], 'card'])
  expect(offered({ isSupportCardPay: 0 })).toEqual([['weChat', 'wallet'], 'weChat'])
  expect(offered({ isClubMember: 0 })).toEqual([['weChat', 'wallet'], 'weChat'])
  // Nothing is due, so WeChat leaves the list.
  expect(offered({ ...fee(0), payType: 'wallet' })).toEqual([['card', 'wallet'], 'wallet'])
  // Free by card alone is not free: without the card 50 is still due, and WeChat stays.
  expect(offered({ ...card(50), ...CARD_ONLY, ...YUAN_OFF })).toEqual([['card', 'weChat', 'wallet'], 'card'])
  // Points stand in for the wallet, and the card goes as well.
  expect(offered({ isCmbUse: true, payType: 'points' })).toEqual([['weChat', 'points'], 'points'])
  // A used right takes the choice off the card, whether or not the sheet is open.
  expect(offered(pack(BUY_AND_USE))).toEqual([['weChat', 'wallet'], 'weChat'])
})

it('prices athletics projects', () => {
  const projects = [80, 60, 40].map((projectAmount, sysProjectId) => {
    return { sysProjectId, sysProjectName: '', projectAmount }
  })
  // 20 off for two projects: 80 + 60 - 20 = 120. Three projects do not match the count and cost
  // their full 180.
  const trackActConfigItemList = [{ projectCount: 2, preferentialAmount: 20 }]
  const config = { isMultiDiscount: 1, isFreeSixty: 1, trackActConfigItemList }
  expect(comTrackPrice(projects.slice(0, 2), config, 60)).toBe(120)
  // The free entry begins above 60; at 60 itself the price is still due.
  expect(comTrackPrice(projects.slice(0, 2), config, 61)).toBe(0)
  expect(comTrackPrice(projects, config, 30)).toBe(180)
})

it('holds a deposit for each person, or the fees of all, and never less than nothing', () => {
  // The signer counts in his own sign-up, 3 x 9.9 = 29.7, but not when he signs up friends only, 2
  // x 9.9 = 19.8.
  const deposit = { paymentType: PAYMENT.aa, bond: 9.9, ...friends(60, 1, 0) }
  expect(priceOf(deposit).earnestTotal).toBe(29.7)
  expect(priceOf({ ...deposit, import_type: 'hang' }).earnestTotal).toBe(19.8)
  const settledLater = { ...WOMAN, ...F, paymentType: PAYMENT.settledLater }
  // The woman's reduction lowers what is held: 60 - 10 + 60 = 110. With no fee at all, as below,
  // it would be -10 and is raised to 0.
  expect(priceOf({ ...settledLater, ...fee(60), ...friends(60, 1) }).earnestTotal).toBe(110)
  expect(priceOf(settledLater).earnestTotal).toBe(0)
})
