// @vitest-environment node
import { expect, test } from 'vitest'
import { ACTIVITY_STATUS, FREE_PLAY, PAYMENT } from '@/common/enums'
import type { Entry } from './data/activities'
import { cardOf } from './data/clubs'
import { earnerOf, worthOf } from './data/earnings'
import { participants } from './data/entries'
import { sumOf } from './data/payments'
import { validUntil } from './data/ticketOrders'
import { isBound, listingPeriod } from './data/venueApplications'
import { PAID_BY } from './data/wallets'
import { createServer } from './index'
import { dateText, dateTimeText, DAY, momentFrom } from './time'

const OWNER = 7
const CLUB = 2

/** A platform on a Tuesday morning, whose clock is set forward by hand. */
function platform() {
  // The server reads this variable through the closure below. Assigning to it moves the clock, but
  // the world catches up only with the next request.
  let now = momentFrom('2026-12-22 09:00:00')
  const server = createServer({ now: () => now })
  const { world } = server
  const ask = async <Result = unknown>(path: string, body?: object, userId = OWNER) => {
    // With a body this is a POST, without one a GET. The user is chosen by his token, which is
    // `user-` and his id.
    const response = await server.request(`/vorti/${path}`, {
      headers: { 'X-Access-Token': `user-${userId}` },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return (await response.json()) as { success: boolean; message: string; result: Result }
  }
  const skipTo = async (time: string) => {
    now = momentFrom(time)
    // The answer is of no interest: the request is sent because each known operation first lets
    // the time pass in the world.
    await ask('user/getUserInfo')
  }
  return { world, ask, skipTo, club: world.clubs.find(({ id }) => id === CLUB)! }
}

// The member recharges for the first level in December, which holds until the end of January. On
// top of it a manager gives him the third level until 24 December. So he stands at 3, falls back
// to 1 on the 25th, and to 0 on 1 February.
test('a discount level holds until the end of the next period, or of the day that a manager chose', async () => {
  const { world, ask, skipTo, club } = platform()
  const member = club.members.find(({ discountLevel }) => !discountLevel)!
  const [v1, , v3] = club.levels
  const { result } = await ask<{ orderSn: string }>(
    `clubMember/createRechargeOrder?clubId=${CLUB}&rechargeId=${v1!.id}`,
    undefined,
    member.userId,
  )
  // The recharge must be settled before the manager's change, since the test wants both levels to
  // run side by side.
  world.orders.settle(result.orderSn)
  const given = { memberId: member.memberId, discountLevelId: v3!.id, type: 4, endDate: '2026-12-24' }
  await ask('clubMember/changeDiscountLevel', given)
  // The times come in pairs, one second before midnight and midnight itself, to catch a level that
  // ends a moment too early or late. They must stay in order, as the loop moves the clock forward
  // from one to the next.
  const levels: Record<string, number> = {
    '2026-12-24 23:59:59': 3,
    '2026-12-25 00:00:00': 1,
    '2027-01-31 23:59:59': 1,
    '2027-02-01 00:00:00': 0,
  }
  for (const [time, level] of Object.entries(levels)) {
    await skipTo(time)
    expect(member.discountLevel, time).toBe(level)
    // A lower one for a while takes nothing from him that he has paid for.
    if (time === '2026-12-25 00:00:00') {
      // On 25 December the manager sets level 0, which shows at once. On 31 January the loop still
      // expects 1: the lower level has run out by then, and the one he paid for is back.
      await ask('clubMember/changeDiscountLevel', { memberId: member.memberId, discountLevelId: 0, type: 1 })
      expect(member.discountLevel).toBe(0)
    }
  }
})

test('who comes often enough in a period reaches its level', async () => {
  const { world, skipTo, club } = platform()
  const next = world.activities.find(
    ({ settings, start, match }) => settings.clubId === CLUB && start > world.now() && !match,
  )!
  // He must have no level yet and be signed up himself, with his fee paid. An entry for a friend
  // would not do.
  const member = club.members.find(({ userId, discountLevel }) => {
    return !discountLevel && next.entries.some((one) => one.userId === userId && one.payStatus === 1 && !one.friend)
  })!
  // Lowered to one activity, so that a single evening is enough for the second level.
  club.levels[1]!.actCount = 1
  await skipTo('2026-12-31 12:00:00')
  expect(member.discountLevel).toBe(2)
})

// The clock starts on Tuesday, 22 December, and the activity is weekly on Tuesdays. At 20:59 there
// is no evening with its title yet; at 21:00 the one of 29 December, 19:00, has appeared.
test('a weekly activity brings the evening of the next week once the one of this week has ended', async () => {
  const { world, skipTo } = platform()
  const weekly = world.weeklyActivities.find(({ clubId, week }) => clubId === CLUB && week === '周二')!
  // Looked up anew at each call, because the list changes as time passes.
  const evenings = () => world.activities.filter(({ settings }) => settings.activityTitle === weekly.form.activityTitle)
  await skipTo('2026-12-22 20:59:00')
  expect(evenings()).toEqual([])
  await skipTo('2026-12-22 21:00:00')
  expect(evenings().map(({ start }) => dateTimeText(start))).toEqual(['2026-12-29 19:00:00'])
})

test('an activity brings its club points, and a new season begins one level lower', async () => {
  const { world, ask, skipTo, club } = platform()
  const standing = async () => {
    const { result } = await ask<Record<string, number>>(`clubAlliance/clubLevel?clubId=${CLUB}`)
    return result
  }
  const before = await standing()
  const prepaid = world.activities.find(
    ({ settings, start }) => settings.clubId === CLUB && start > world.now() && settings.paymentType === 2,
  )!
  prepaid.end = momentFrom('2026-12-22 21:00:00')
  // The activity starts one millisecond before it ends. It is still ahead when the test begins and
  // over by 21:01, so the whole of it falls into a single skip.
  prepaid.start = prepaid.end - 1
  // No other activity is left that could add points to the difference measured below.
  world.activities = [prepaid]
  await skipTo('2026-12-22 21:01:00')
  // Payments by membership card are left out, since they bring no points here.
  const paid = sumOf(prepaid.payments.filter(({ payType }) => payType !== PAID_BY.card))
  const people = participants(prepaid).filter(({ friend }) => !friend).length
  // With one person alone, five points a head could not be told from a fixed five.
  expect(people).toBeGreaterThan(1)
  // The gain is the rounded money, five points for each participant who is no friend, and 50 for
  // the evening. Three people who paid 90 in all would bring 90 + 15 + 50 = 155.
  expect((await standing()).currVortiValue! - before.currVortiValue!).toBe(Math.round(paid) + 5 * people + 50)
  expect([club.mainLevel, club.subLevel]).toEqual([2, 3])
  await skipTo('2027-01-01 00:00:00')
  // Only the main level drops with the new season, from 2 to 1; the sub-level stays at 3.
  expect([club.mainLevel, club.subLevel]).toEqual([1, 3])
  expect((await standing()).currVortiValue).toBeGreaterThanOrEqual(3000)
})

test('the first evening of a club brings no free-play level, but counts who came for free', async () => {
  const { world, ask, skipTo } = platform()
  const club = world.clubs.find(({ mainLevel }) => !mainLevel)!
  const evening = world.activities.find(({ settings, end }) => settings.clubId === CLUB && end > world.now())!
  // Hands an evening of club 2 to a club that has no main level yet, which this evening then lifts
  // to level 1.
  evening.settings.clubId = club.id
  // One entry is turned into a free one, and it is the one that `totalMemberCount` has to report
  // below although the club's `equityLevel` is still 0.
  evening.entries[0]!.payType = FREE_PLAY
  await skipTo(dateTimeText(evening.end + DAY))
  expect(club.mainLevel).toBe(1)
  const { result } = await ask(`platMember/clubFreePlayInfo?clubId=${club.id}`, undefined, club.ownerId)
  expect(result).toMatchObject({ equityLevel: 0, totalMemberCount: 1, totalPromotionAmount: 0 })
})

test('what has a last day ends with it', async () => {
  const { world, ask, skipTo } = platform()
  const coupon = world.coupons.find(({ holder, couponStatus }) => holder === OWNER && !couponStatus)!
  const policy = world.managerInsurances.find(({ clubId, status }) => clubId === CLUB && status === 1)!
  const pro = world.clubs.find(({ isPro }) => isPro)!
  // With `renewedBy` cleared nothing renews the edition, so it has to run out on its last day.
  pro.pro!.renewedBy = undefined
  const [order] = world.ticketOrders
  const [restriction] = world.risks[6]!
  const application = world.venueApplications.find(({ realPlaceId }) => realPlaceId)!
  const venue = world.venues.find(({ id }) => id === application.realPlaceId)!
  const match = world.newMatches.find(({ statusCode }) => statusCode === 'SIGNUP_ING')!
  /** By its last day: whether it still holds. */
  const kinds: Record<string, [lastDay: string, holds: () => unknown]> = {
    coupon: [coupon.invalidDate, () => coupon.couponStatus === 0],
    insurance: [policy.expirationDate.slice(0, 10), () => policy.status === 1],
    'pro edition': [dateText(pro.pro!.expiresAt), () => pro.isPro],
    tickets: [dateText(validUntil(order!)), () => order!.status === 2],
    restriction: [restriction!.endDate!, () => world.risks[6]!.length],
    'sign-up for a match': [match.form.eventDate, () => match.statusCode === 'SIGNUP_ING'],
    'listing of a venue': [listingPeriod(application)[1], () => venue.tickets.length],
  }
  // Sorted by last day, because all kinds share one world and its clock should only move forward.
  // The texts are dates with the year first, so comparing them as text puts them in order.
  const byDay = Object.entries(kinds).toSorted(([, [a]], [, [b]]) => a.localeCompare(b))
  for (const [name, [lastDay, holds]] of byDay) {
    // Each kind must still hold on the morning of its last day and be gone at the midnight that
    // follows. A coupon that ends on 24 December is tested on the 24th at 08:00 and on the 25th at
    // 00:00.
    await skipTo(`${lastDay} 08:00:00`)
    expect(Boolean(holds()), `${name} on ${lastDay}`).toBe(true)
    await skipTo(dateTimeText(momentFrom(lastDay) + DAY))
    expect(Boolean(holds()), `${name} after ${lastDay}`).toBe(false)
  }
  // The loop has moved the clock beyond the listing period, so the address is free for another
  // application.
  expect(isBound(application.form.address, world, world.now())).toBe(false)
  // Moving the match to tomorrow has to open its sign-up again, which the loop has just seen
  // closed.
  const putOff = { ...match.form, matchEventId: match.id, eventDate: dateText(world.now() + DAY) }
  // `ask` puts `/vorti/` in front. The `..` is resolved when the request is built, so this arrives
  // at `/match/api/`.
  await ask('../match/api/match/events/update', putOff, match.organizerId)
  expect(match.statusCode).toBe('SIGNUP_ING')
})

test('nobody buys hours in which what he promotes is not shown', async () => {
  const { world, ask, skipTo } = platform()
  const activity = world.activities.find(({ publisherId, activityStatus, start }) => {
    return publisherId === OWNER && !activityStatus && start > world.now()
  })!
  // The activity ends at noon, so the hour from 11:00 is the last one in which it can be shown.
  activity.end = momentFrom('2026-12-23 12:00:00')
  const day = `day=2026-12-23&targetId=${activity.activityId}&type=1`
  type Hours = Record<string, { data: { isSoldOut: number }[] }>
  const { result } = await ask<Hours>(`promotion/promotionInfoByDay?${day}`)
  // The index in `data` is the hour of the day. `findLastIndex` gives the last hour on sale, or -1
  // where none is, and the maximum below must be 11.
  const free = Object.values(result).map(({ data }) => data.findLastIndex(({ isSoldOut }) => !isSoldOut))
  expect(Math.max(...free)).toBe(11)

  const coach = world.coaches.find(
    ({ userId, expirationTime, institutionId }) => userId && expirationTime && !institutionId,
  )!
  // No hours are chosen, so this order can never go through. The refusal tells which check came
  // first: the missing hours while the coach is shown, and the coach himself once his time has run
  // out.
  const order = { targetId: coach.id, promotionPriceConfigDoList: [], promotionDate: '2027-12-31' }
  const refusal = async () =>
    (await ask('promotionOrder/createCoachPromotionOrder', { ...order, type: 4 }, coach.userId)).message
  expect(await refusal()).toBe('请选择投放时段')
  await skipTo('2029-12-22 09:00:00')
  expect(await refusal()).toContain('该教练暂未公开展示')
})

// The obstacles are cleared one after another, and after each step the test asks what still stands
// in the way. First comes money to be collected for an activity, then the balance of somebody who
// has left.
test('a club is dissolved once it owes nobody anything, and its weekly activities with it', async () => {
  const { world, ask, skipTo, club } = platform()
  const query = { clubId: CLUB }
  const obstacle = async () => (await ask<{ reasonTips?: string }>('club/checkDelClub', query)).result.reasonTips
  const own = world.activities.filter(({ settings }) => settings.clubId === CLUB)
  // Activities still ahead end now; those that are over keep their earlier end.
  for (const activity of own) activity.end = Math.min(activity.end, world.now())
  // The first activity of this payment type is kept back as the obstacle. The others, and those
  // settled later, get an empty list of dues, so that they do not get in the way.
  const [deposits, ...others] = own.filter(({ settings }) => settings.paymentType === PAYMENT.aa)
  for (const activity of others) activity.dues = []
  for (const activity of own.filter(({ settings }) => settings.paymentType === PAYMENT.settledLater)) activity.dues = []
  // A missing `dues` means that the money is still to be collected, while an empty list means that
  // nobody owes anything.
  delete deposits!.dues
  deposits!.payments = [{ userId: 2, amount: 20, payType: PAID_BY.weChat, time: world.now() }]
  expect(await obstacle()).toContain(deposits!.settings.activityTitle)
  // Nobody can collect what was called off.
  deposits!.activityStatus = ACTIVITY_STATUS.cancelled

  for (const member of club.members) member.amount = 0
  const [leaving] = club.members.filter(({ userId }) => userId === 2)
  leaving!.amount = 30
  expect((await ask('clubMember/delMemberByMid', { memberId: leaving!.memberId })).message).toContain('请先退还')
  // For somebody who is a member already, the same operation means leaving: the next obstacle
  // names him as one who has left.
  await ask('club/join', query, 2)
  expect(await obstacle()).toContain('小鹿已退出俱乐部')
  // `leaving` still points to his record, so the balance can be cleared after he has gone.
  leaving!.amount = 0
  expect((await ask('club/delClub', query)).success).toBe(true)
  await skipTo('2027-01-22 09:00:00')
  // A month later the club has as many activities as before it was dissolved: its weekly ones have
  // brought no new evening.
  expect(world.activities.filter(({ settings }) => settings.clubId === CLUB)).toHaveLength(own.length)
})

test('weekly activities go to the new owner of their club, with the evening that is published already', async () => {
  const { world, ask, skipTo, club } = platform()
  // On Wednesday this week's evening is over and the next one is published, still under the old
  // owner.
  await skipTo('2026-12-23 09:00:00')
  const weekly = world.weeklyActivities.find(({ clubId, week }) => clubId === CLUB && week === '周二')!
  const heir = club.members.find(({ userId }) => userId === 2)!
  const evenings = () => world.activities.filter(({ settings }) => settings.activityTitle === weekly.form.activityTitle)
  // Comparing sets leaves open how many evenings there are, but an empty list would fail.
  expect(new Set(evenings().map(({ publisherId }) => publisherId))).toEqual(new Set([OWNER]))
  await ask('club/transferenceClub', { clubId: CLUB, newMemberId: heir.memberId })
  // By now another week has passed. Only the new owner may appear, so the evening published before
  // the transfer must have changed hands as well.
  await skipTo('2026-12-30 09:00:00')
  expect(new Set(evenings().map(({ publisherId }) => publisherId))).toEqual(new Set([heir.userId]))
})

// The account can be closed only when nothing is left to settle. The test walks through the
// reasons in turn: a balance on a membership card, money not yet collected, a due not yet paid,
// and a club that he still owns.
test('an account that is given up ends after 30 days, and stays while others wait for their money', async () => {
  const { world, ask, skipTo } = platform()
  const user = world.users.find(({ userId }) => userId === 5)!
  const { phone } = user
  user.wallet = 0
  const close = () => ask('user/destroyUser', {}, user.userId)
  expect((await close()).message).toContain('会员卡还有余额')
  // In a club where he has no card, the amount goes to a throwaway object.
  for (const club of world.clubs) Object.assign(cardOf(club, user.userId) ?? {}, { amount: 0 })
  const evening = world.activities.find(
    ({ settings, end }) => settings.clubId && settings.paymentType === PAYMENT.aa && end < world.now(),
  )!
  const club = world.clubs.find(({ id }) => id === evening.settings.clubId)!
  const { ownerId } = club
  // The evening is credited to him, and without `dues` its money counts as not yet collected.
  Object.assign(evening, { earnerId: user.userId, dues: undefined })
  evening.payments.push({ userId: 2, amount: 20, payType: PAID_BY.wallet, time: world.now() })
  club.ownerId = user.userId
  // His club's next owner alone could collect it.
  expect((await close()).message).toContain('还未完成收款')
  const [{ userId }] = evening.entries as [Entry]
  evening.dues = [{ userId, amount: 12, isPaid: false }]
  // What has been paid so far is now paid out in full, so the open due of 12 alone is left to hold
  // him back.
  evening.paidOut = worthOf(evening.payments)
  expect((await close()).message).toContain('还未完成收款')
  evening.activityStatus = ACTIVITY_STATUS.cancelled
  expect((await close()).message).toContain('请先转让')
  // The evening is live again with its open due, but the club goes back to its former owner, and
  // closing now succeeds.
  evening.activityStatus = 0
  club.ownerId = ownerId
  expect((await close()).success).toBe(true)

  const signUps = world.activities.flatMap(({ entries }) => entries.filter(({ userId }) => userId === 5))
  // The 30 days run to the second: given up on 22 December at 09:00, the account ends on 21
  // January at 09:00.
  await skipTo('2027-01-21 08:59:59')
  expect(user.phone).toBe(phone)
  await skipTo('2027-01-21 09:00:00')
  expect((await ask('user/getUserInfo', undefined, 5)).success).toBe(false)
  // The record itself must not keep his name or his number.
  expect(JSON.stringify(user)).not.toMatch(/糖糖|138/)
  expect(signUps.length).toBeGreaterThan(0)
  // What the evening earns has passed to the owner of the club, although it was credited to the
  // closed account.
  expect(earnerOf(evening, world)).toBe(ownerId)
})
