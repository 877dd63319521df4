/*
 * Draws random rules of payment, lets the app's own functions work out what a sign-up costs, then
 * signs up at the server and compares that with what really left the cards and wallets. Afterwards
 * everybody leaves, and the money has to come back except for the price of a pack. Both sides are
 * put into objects of the same shape, "told" by the app and "done" by the server. One server,
 * activity and club serve all draws and are changed in place, so the draws must run one after
 * another, each beginning with drawRules.
 */
import { expect, test } from 'vitest'
import type { ActivityBaseInfo, ActivityCurrUserData, ActivityGroup, SignUpClubMember } from '@/api/activity'
import { DISCOUNT_WAY, PAYMENT } from '@/common/enums'
import type { Flag } from '@/common/request'
import { useActivityGroups } from '@/components/member/groupModule'
import { money } from '@/libs/money'
import { DEBIT, type PriceInput, type SignUpMode, signUpPrice } from '@/pages/homePages/signUp/signUpPrice'
import { signUpRoad } from '@/pages/homePages/signUp/signUpRoad'
import { PACK_PRICE } from './data/welfarePack'
import { createServer } from './index'

const DRAWS = 400
/** Some days ahead, of a club. */
const ACTIVITY = 24
/**
 * More than any sign-up here costs, so nobody is refused for lack of money. It is also the
 * starting balance from which the spending is reckoned.
 */
const RICH = 10_000
/**
 * The server takes a number where the page has a word for the way of payment.
 */
const WAYS = { card: 0, wallet: 3 } as const
const NO_PACK = { isBuyQuity: false, isUseQuity: false }

/**
 * The clock of the server stands still, so a rule that depends on the date, such as the early
 * discount, comes out the same on every run.
 */
const server = createServer({ now: () => Date.parse('2026-12-22T09:00:00+08:00') })
const { world } = server
const activity = world.activities.find(({ activityId }) => activityId === ACTIVITY)!
const club = world.clubs.find(({ id }) => id === activity.settings.clubId)!
const manager = activity.publisherId
/** Members of the club. The first one signs up; a manager signs up all of them. */
const people = club.members
  .filter(({ memberRole, userId }) => !memberRole && userId !== manager)
  .slice(0, 3)
  .map((card) => ({ card, user: world.users.find(({ userId }) => userId === card.userId)! }))
/**
 * The cast only tells the compiler that there is a first member. With an empty list this line
 * would throw.
 */
const [{ user: signer }] = people as [(typeof people)[number]]
// The time that passes with each request has less to do.
world.activities.splice(0, Infinity, activity)

/**
 * Without a body the activity goes into the query of a GET, with one into the JSON of a POST. A
 * refusal by the server rejects with path and message, so a draw stops at the request that failed
 * and not later at a puzzling sum.
 */
async function ask<Reply>(userId: number, path: string, body?: object) {
  const response = await server.request(`/vorti/${path}${body ? '' : `?activityId=${ACTIVITY}`}`, {
    headers: { 'X-Access-Token': `user-${userId}` },
    ...(body && { method: 'POST', body: JSON.stringify({ activityId: ACTIVITY, ...body }) }),
  })
  const { success, message, result } = (await response.json()) as { success: boolean; message: string; result: Reply }
  return success ? result : Promise.reject(new Error(`${path}: ${message}`))
}

let seed = 7

/**
 * Steps the shared seed on and picks by remainder. From 7 the first step gives 337897, and with
 * four values the remainder is 1, so the second is taken. The products stay far below the limit of
 * exact integers. A value listed twice comes up more often. An added or removed call shifts all
 * later draws.
 */
function oneOf<Value>(...values: Value[]) {
  seed = (seed * 48271) % 2147483647
  return values[seed % values.length]!
}

/** The rules by which a sign-up is paid. Nobody has signed up yet, and everybody has his money. */
function drawRules(mode: SignUpMode) {
  const { prepaid, aa, settledLater } = PAYMENT
  const settings = {
    paymentType: mode === 'era' ? prepaid : oneOf<number>(prepaid, prepaid, prepaid, aa, settledLater),
    bond: 33.3,
    isSupportFreePlay: 1,
    ...{ isFemaleDiscount: oneOf(0, 1), femaleDiscountAmount: oneOf(5, 15) },
    ...{ isEarlyDiscount: oneOf(0, 1), earlyDiscountAmount: oneOf(2, 5.5), earlyDay: 1 },
    ...{ isBuyInsure: oneOf(0, 1), isUnifyBuyInsure: oneOf(0, 0, 1), insurePlanId: oneOf(1, 2) },
    isVipDiscount: oneOf(0, 1, 1),
  }
  const discountWay = oneOf(...Object.values(DISCOUNT_WAY))
  const standing = { discountWay, discountRange: oneOf(0, 1), isHangDiscount: oneOf(0, 1) }
  const discount = oneOf(3, 8.5, 9.5, 12)
  // Who pays for several gets for one what is taken off beyond the fee of another: then no part has a price of its own.
  const fee = () => (mode === 'era' ? oneOf(10, 12.5, 42) : oneOf(22, 42.5, 45.9))
  const groups = [1, 2].map((groupId) => {
    // With so few places, friends soon fill a group, so some draws also cover people who have to
    // wait.
    return { ...activity.groups[0]!, groupId, applyAmount: fee(), needMemberNum: oneOf(1, 2, 4) }
  })
  Object.assign(activity.settings, settings)
  // Clears what an earlier draw left behind, also when its people have all gone again.
  Object.assign(activity, { groups, entries: [], payments: [] })
  Object.assign(club, standing)
  for (const level of club.levels) level.discount = discount
  for (const { card, user } of people) {
    // Card and wallet start full in each draw. Otherwise the spending would include what was kept
    // before, such as the price of a pack.
    Object.assign(card, { amount: RICH, discountLevel: 1 })
    Object.assign(user, { wallet: RICH, sex: oneOf(0, 1) })
  }
  // Goes only into the message of a failing draw, so that its rules can be read there.
  return { mode, ...settings, ...standing, discount, groups: groups.map((one) => one.applyAmount) }
}

const drawFriends = (count: number, groups = activity.groups) =>
  Array.from({ length: count }, (_, index) => {
    const { groupId, applyAmount: groupMany } = oneOf(...groups)
    return { nick_name: `朋友${index}`, sex: oneOf<0 | 1>(0, 1), level: 2, groupId, groupMany }
  })

/** What the sign-up page reckons with. */
async function openPage(userId: number) {
  const [details, currUserInfo, buyInsureInfo, { actGroups, ...info }] = await Promise.all([
    ask<ActivityBaseInfo>(userId, 'activity/actBaseInfo'),
    ask<ActivityCurrUserData>(userId, 'activity/detailCurrUserData'),
    ask<PriceInput['buyInsureInfo'] | null>(userId, 'insurance/confirmMemberInsure'),
    ask<{ actGroups: ActivityGroup[]; actTime: string; isAllowQueue: Flag }>(userId, 'activity/getApplyInfo'),
  ])
  const groups = useActivityGroups(ACTIVITY)
  // Filled before the sign-up, as on the page, since countWaiting has to judge by the places that
  // are free at that time.
  groups.groupInfo = { ...info, list: actGroups }
  const form = { checkGroupMany: 0, friends: [], members: [], debitType: DEBIT.cards, newUserEquityForm: NO_PACK }
  return { groups, details, currUserInfo, buyInsureInfo: buyInsureInfo ?? {}, symb: RICH, isCmbUse: false, ...form }
}

/** By everybody, from his card and his wallet. */
const spent = () => people.map(({ card, user }) => money.subtract(2 * RICH, card.amount, user.wallet))

/**
 * Works on a copy, because entries drop out of the activity while the loop runs. Everybody leaves
 * with his own token, and friends go by a different route.
 */
async function leave(entries = [...activity.entries]) {
  for (const { id, userId, friend } of entries) {
    await ask(userId, friend ? 'activity/cancelHang' : 'activity/cancelApply', { targetId: id })
  }
}

/** With friends or without, or friends alone. */
async function signUp(mode: 'default' | 'hang') {
  const page = await openPage(signer.userId)
  const payType = oneOf<'card' | 'wallet'>('card', 'wallet')
  const isPackOffered = mode === 'default' && payType === 'wallet' && page.details.paymentType === PAYMENT.prepaid
  const isBuyQuity = isPackOffered && oneOf(true, false, false)
  const newUserEquityForm = { isBuyQuity, isUseQuity: isBuyQuity && oneOf(true, false) }
  // Whoever uses the pack at once brings no friends. Friends alone need at least one, or there
  // would be nobody to sign up.
  const friends = drawFriends(newUserEquityForm.isUseQuity ? 0 : mode === 'hang' ? oneOf(1, 2, 3) : oneOf(0, 1, 2))
  const { groupId, applyAmount: checkGroupMany } = oneOf(...activity.groups)

  const costOf = (theirs: typeof friends) => {
    // The signer takes a place before his friends, but only when he signs up himself.
    const waitingCount = page.groups.countWaiting([...(mode === 'default' ? [{ groupId }] : []), ...theirs])
    const choice = { ...page, import_type: mode, payType, checkGroupMany, sex: signer.sex, newUserEquityForm }
    const price = signUpPrice({ ...choice, friends: theirs, waitingCount })
    const balances = { symb: payType === 'card' ? RICH : 0, signUserAvailableAmount: RICH }
    const road = signUpRoad({ ...choice, ...balances, price, isUseQuity: false })
    return { insured: price.pop.insurAllPrice, amount: road.due ?? Number(price.pop.disCountPriceStr) }
  }
  const { insured, amount } = costOf(friends)
  const pack = isBuyQuity ? PACK_PRICE : 0
  // The part of the first entry alone: the first friend, or the signer without his friends. The
  // pack is taken off because its price does not come back on leaving.
  const first = money.subtract(costOf(mode === 'hang' ? friends.slice(0, 1) : []).amount, pack)

  await ask(signer.userId, mode === 'hang' ? 'activity/newApplyActivity' : 'activity/applyActivity', {
    ...{ groupId, payType: WAYS[payType], payAmount: money.text(amount), hangPeopleDetails: friends },
    ...{ isBuyNewCard: Number(isBuyQuity), isUseFreePlayEquity: Number(newUserEquityForm.isUseQuity) },
  })
  // Read while the entries are still there, since leaving empties the list.
  const premiums = money.add(...activity.entries.map(({ premium }) => premium))
  const [taken = 0] = spent()
  await leave(activity.entries.slice(0, 1))
  // What was taken less what is still missing after the first has left is his refund. With 85
  // taken and 42.5 still missing, 42.5 came back.
  const backForFirst = money.subtract(taken, spent()[0])
  await leave()
  return {
    told: { amount, insured: page.details.paymentType === PAYMENT.prepaid ? insured : 0, first, kept: pack },
    done: { amount: taken, insured: premiums, first: backForFirst, kept: spent()[0] },
  }
}

/** By a manager, from the cards of the members. */
async function signUpMembers() {
  const [page, { records }] = await Promise.all([
    openPage(manager),
    ask<{ records: SignUpClubMember[] }>(manager, 'club/replaceMemberList'),
  ])
  // One group for all members and their friends, so they compete for the same few places.
  const group = oneOf(...activity.groups)
  const members = people.map(({ user: { userId } }) => ({
    ...records.find((member) => member.userId === userId)!,
    ...{ groupId: group.groupId, groupMany: group.applyAmount },
    hangPeopleVoList: drawFriends(oneOf(0, 0, 1, 2), [group]),
  }))
  const { memberPrices, bar } = signUpPrice({ ...page, import_type: 'era', members, payType: 'card' })
  // In the order of people, the same as in spent(), so the two lists can be compared position by
  // position.
  const each = members.map(({ userId }) => memberPrices.get(userId)!.totalPrice)

  await ask(manager, 'actMember/helpClubMemberSignup', { debitType: DEBIT.cards, helpClubMemberSignupList: members })
  const taken = spent()
  await leave()
  return {
    told: { each, sum: bar.disCountPriceStr, kept: [0, 0, 0] },
    done: { each: taken, sum: money.text(money.add(...taken)), kept: spent() },
  }
}

test('a sign-up costs what the app tells, and all of it comes back when everybody leaves', async () => {
  for (let draw = 1; draw <= DRAWS; draw++) {
    // Half of the draws are ordinary sign-ups, a quarter are friends alone and a quarter are done
    // by a manager, roughly.
    const mode = oneOf<SignUpMode>('default', 'default', 'hang', 'era')
    const rules = drawRules(mode)
    const { told, done } = await (mode === 'era' ? signUpMembers() : signUp(mode))
    expect(done, `draw ${draw}: ${JSON.stringify(rules)}`).toEqual(told)
  }
})
