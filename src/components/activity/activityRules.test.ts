/*
 * Pins down what the plain and the picture card say of an activity: price, badges, who comes and
 * the range of levels. The rules are pure functions of the record, so each case passes a partial
 * one and compares the result flattened to a string, where "" stands for nothing shown.
 */
import { expect, test } from 'vitest'
import type { ActivityCard } from '@/api/common'
import type { Code, PAYMENT } from '@/common/enums'
import { badgesOf, coverBadgesOf, coverPriceOf, levelRangeOf, priceOf, signUpOf } from './activityRules'

// The plain card drops the ￥ from any prepaid text that contains "免费", the cover only from exactly
// "免费"; so "女生免费" gets the sign on the cover alone.
test.each<[paymentType: Code<typeof PAYMENT>, showCost: string, plain: string, onCover: string | undefined]>([
  [0, '线下收费', 'word 线下收费', undefined],
  [1, 'AA制', 'word AA制', 'word AA制'],
  [2, '免费', 'amount 免费', 'free 免费活动'],
  [2, '女生免费', 'amount 女生免费', 'amount ￥女生免费'],
  [2, '45', 'amount ￥45', 'amount ￥45'],
  [3, '60', 'amount ￥60', 'amount ￥60'],
  [2, '', '', undefined],
])('payment type %i with "%s" shows "%s", on a cover "%s"', (paymentType, showCost, plain, onCover) => {
  const activity = { paymentType, showCost }
  // Joins `kind` and `text` in the order in which the rules write them.
  expect(Object.values(priceOf(activity) ?? {}).join(' ')).toBe(plain)
  expect(Object.values(coverPriceOf(activity) ?? {}).join(' ')).toBe(onCover ?? '')
})

test('the two cards show their badges in different orders', () => {
  const all: Partial<ActivityCard> = {
    isFreeSixty: 1,
    isFemaleDiscount: 1,
    isEarlyDiscount: 1,
    isInEarlyDiscount: 1,
    isOpenClubInsure: 1,
    isSupportFreePlay: 1,
  }
  const textsOf = (badges: { text: string }[]) => badges.map(({ text }) => text).join(' ')
  expect(textsOf(badgesOf(all))).toBe('免费玩 运动保险 早鸟优惠 女士优惠 60岁以上免费')
  expect(textsOf(coverBadgesOf(all))).toBe('运动保险 免费玩 早鸟优惠 女士优惠')
  // The early discount needs both marks: offered, and still running.
  expect(badgesOf({ isEarlyDiscount: 1, isInEarlyDiscount: 0 })).toEqual([])
})

/**
 * The one avatar is what makes `signUpOf` count places; without members it turns to the interested
 * people.
 */
const members = (applyMemberNum?: number, isAllowQueue = 0): Partial<ActivityCard> => ({
  activityMemberDtos: [{ avatar: 'a' }],
  applyMemberNum,
  needMemberNum: 8,
  isAllowQueue,
})
const interested = (isClub: number) => ({ randUser: { randUserList: ['a'], isClub, userCount: 3 } })

// 8 of 8 is full because a place is open only while applied < needed. An empty member list counts
// as no members, so the last case shows nothing in spite of its 8 places.
test.each<[case_: string, activity: Partial<ActivityCard>, shown: string]>([
  ['places left', members(7), 'open 报名中 7/8'],
  ['a missing count', members(), 'open 报名中 0/8'],
  ['full', members(8), 'full 报名已满 8/8'],
  ['full with a waiting list', members(8, 1), 'full 等位报名中 8/8'],
  ['people who know the club', interested(1), 'interested 3人去过'],
  ['people who may like it', interested(0), 'interested 等3人想去'],
  ['members before interested people', { ...interested(1), ...members(1) }, 'open 报名中 1/8'],
  ['nobody', { activityMemberDtos: [], applyMemberNum: 0, needMemberNum: 8 }, ''],
])('tells who comes: %s', (_, activity, shown) => {
  const signUp = signUpOf(activity)
  expect(signUp ? `${signUp.kind} ${signUp.text}${signUp.places}` : '').toBe(shown)
})

// The option is looked at only after the members, so it cannot hide them.
test('a page of the organiser hides interested people, not members', () => {
  expect(signUpOf(interested(1), { hidesInterested: true })).toBeUndefined()
  expect(signUpOf(members(7), { hidesInterested: true })).toBeDefined()
})

// The sport decides between numbers and names, while type 2 gives "" before any level is read.
test('names levels by sport, and none for a competition', () => {
  expect(levelRangeOf({ sportId: 1, levelLower: 2.5, levelUpper: 4.5 })).toBe('L2.5-L4.5')
  expect(levelRangeOf({ sportId: 13, levelLower: 1, levelUpper: 3 })).toBe('萌新-进阶')
  expect(levelRangeOf({ sportId: 1, type: 2, levelLower: 1, levelUpper: 3 })).toBe('')
})
