// @vitest-environment node
import { expect, test } from 'vitest'
import { PAYMENT, SETTLEMENT, type Sex } from '@/common/enums'
import type { Activity } from './data/activities'
import { worthOf } from './data/earnings'
import { payersOf } from './data/entries'
import { feeOf } from './data/fees'
import { PAY, sumOf } from './data/payments'
import { cents, PAID_BY } from './data/wallets'
import { createServer } from './index'
import { HOUR } from './time'

/**
 * Each step moves the clock a tenth of an hour, so 800 steps cover 80 hours. That lets the
 * activities below end one after another while the test runs.
 */
const STEPS = 800
const CLUB = 2
const OWNER = 7
/** Of the club: prepaid, with a deposit, settled afterwards, and a competition. */
const ACTIVITIES = [2003, 3, 25, 2004, 3004, 4, 28, 39]
/**
 * Each player starts with this much in his wallet and as much on his club card.
 */
const RICH = 3000

/**
 * The test moves this clock itself. The server gets a function that reads the variable, so each
 * request sees the time of its step.
 */
let now = Date.parse('2026-12-22T09:00:00+08:00')
const server = createServer({ now: () => now })
const { world } = server
const club = world.clubs.find(({ id }) => id === CLUB)!
/**
 * The owner is kept out of the players because the organiser's requests are sent in his name.
 */
const people = club.members.filter(({ userId }) => userId !== OWNER).slice(0, 6)
for (const card of people) {
  card.amount = RICH
  world.users.find(({ userId }) => userId === card.userId)!.wallet = RICH
}
const activities = world.activities.filter(({ activityId }) => ACTIVITIES.includes(activityId))
// Starts lie ten hours apart and each activity lasts two. The first runs from hour 10 to 12, the
// second from hour 20 to 22, so at most times some are ahead and others are over.
for (const [index, activity] of activities.entries()) {
  // The competition is weeks away.
  if (!activity.competition) activity.end = (activity.start = now + 10 * (index + 1) * HOUR) + 2 * HOUR
}
// The time that passes with each request has less to do.
world.activities.splice(0, Infinity, ...activities)

/**
 * The fixed start makes every run draw the same sequence, so a failure at some step comes back at
 * that step.
 */
let seed = 5

/**
 * A multiplicative generator modulo 2^31 - 1. The first draw turns 5 into 241355, and 241355 % 6
 * is 5, so the sixth of six people is picked. Products stay below 2^53 and are therefore exact. An
 * empty list would give undefined in spite of the type.
 */
function oneOf<Value>(...values: Value[]) {
  seed = (seed * 48271) % 2147483647
  return values[seed % values.length]!
}

/** Answers whether it was done. What the phone is to pay is paid as a rule. */
async function ask(userId: number, path: string, body?: object) {
  // Without a body nothing is spread in, and the method stays at its default.
  const response = await server.request(`/vorti/${path}`, {
    headers: { 'X-Access-Token': `user-${userId}` },
    ...(body && { method: 'POST', body: JSON.stringify(body) }),
  })
  // Only a reply with an order number draws whether it is paid, two times in three. The answer is
  // the success of the request, even where the order was then not paid.
  const { success, result } = (await response.json()) as { success: boolean; result?: { orderSn?: string } }
  if (result?.orderSn) world.orders.settle(result.orderSn, oneOf(true, true, false))
  return success
}

/**
 * A step gets the person and the activity that were drawn, and resolves to whether the server
 * accepted it.
 */
type Steps = Record<string, (userId: number, activity: Activity) => Promise<boolean>>

const AHEAD: Steps = {
  // Works out the fee from the same world and clock as the server, so that the amount sent for a
  // prepaid activity fits what is asked at that moment.
  signUp(userId, activity) {
    const { activityId, groups, settings } = activity
    const { groupId } = oneOf(...groups)
    const friend = { nickname: '朋友', sex: oneOf<Sex>(0, 1), level: 3 }
    const hangPeopleDetails = Array(oneOf(1, 2)).fill({ ...friend, nick_name: friend.nickname, groupId })
    // Path and signer are drawn as a pair. With the first path the member counts too, so two
    // friends make three fees; with the second only the friends are charged.
    const [path, signer] = oneOf<[string, object[]]>(['applyActivity', [{}]], ['newApplyActivity', []])
    const payType = oneOf(PAY.card, PAY.weChat, PAY.wallet)
    const people = [...signer, ...hangPeopleDetails.map(() => ({ friend }))]
    const fees = people.map((one) =>
      feeOf(activity, { ...one, userId, groupId }, payType === PAY.card, { data: world, now }),
    )
    const fee = cents(fees.reduce((sum, one) => sum + one, 0))
    // What is held may be more than asked for.
    const payAmount = settings.paymentType === PAYMENT.prepaid ? fee : oneOf(30, 45.5, 19.99)
    return ask(userId, `activity/${path}`, { activityId, groupId, hangPeopleDetails, payType, payAmount })
  },
  leave(userId, { activityId, entries }) {
    // The extra undefined keeps the list from being empty and at times sends a request without a
    // target, which has to leave the money alone too.
    const entry = oneOf(...entries.filter((one) => one.userId === userId), undefined)
    const path = entry?.friend ? 'cancelHang' : 'cancelApply'
    return ask(userId, `activity/${path}`, { activityId, targetId: entry?.id })
  },
  // Of the numbers 0 to 29 only 0 is falsy, so about one draw in thirty calls the activity off.
  // More would leave too few activities for the other steps.
  callOff: async (_, { activityId }) =>
    !oneOf(...Array(30).keys()) && ask(OWNER, 'activity/stopActivity', { activityId }),
}

const OVER: Steps = {
  async collect(_, activity) {
    const { activityId, settings, groups } = activity
    const amount = oneOf(3.33, 30, 55)
    // One bill for each payer covers all his people: 30 each for a member with two friends makes
    // 90.
    const payPeopleInfos = payersOf(activity).map(({ entry: { userId }, people: { length } }) => {
      return { userId, originalAmount: amount * length, realAmount: amount * length }
    })
    const [start, send] =
      settings.paymentType === PAYMENT.aa
        ? ['activity/initAAPayCost', 'activity/sendAAPayNotify']
        : ['fantasyAmountAct/initReceivePayment', 'fantasyAmountAct/sendFantasyPayNotify']
    const groupListData = groups.map(({ groupId }) => ({ groupId, amount }))
    const type = oneOf(...Object.values(SETTLEMENT))
    // The collection has to be started before the bills go out. Its answer is ignored, and the
    // step counts as done by the second request alone.
    await ask(OWNER, start, { activityId, type, totalCost: 100, totalAmount: 100, groupListData })
    return ask(OWNER, send, { activityId, payPeopleInfos })
  },
  payShare: (userId, { activityId }) =>
    ask(userId, `actMember/aaPay?activityId=${activityId}&payType=${oneOf(0, 1, 3)}`),
}

const OF_COMPETITION: Steps = {
  // The seed has just been moved on by the draw of the project, so it serves as a fresh team name.
  foundTeam(userId, { activityId: competitionId, competition }) {
    const { id: groupId } = oneOf(...competition!.projects).groups[0]!
    const form = { competitionId, groupId, teamName: seed, payType: oneOf(0, 1, 3), payAmount: 300 }
    return ask(userId, 'competition/teamApplyCompetition', form)
  },
  enter(userId, { activityId: competitionId, competition }) {
    // Before any team exists both ids are undefined and drop out of the JSON, so the server has to
    // refuse the request.
    const { code: teamId, groupId } = competition!.teams.at(-1) ?? {}
    const form = { competitionId, groupId, teamId, payType: oneOf(0, 1, 3), payAmount: 60 }
    return ask(userId, 'competition/memberApplyCompetition', { ...form, memberInfoList: [{}] })
  },
  strikeOff(_, { activityId: competitionId, competition }) {
    const memberId = competition!.entries.at(-1)?.people[0]?.memberId
    const path = oneOf('memberCancelCompetition', 'teamCancelCompetition')
    return ask(OWNER, `competition/${path}`, {
      competitionId,
      cancelType: 2,
      memberId,
      teamId: competition!.teams[0]?.id,
    })
  },
}

const ALWAYS: Steps = { joinOrLeaveClub: (userId) => ask(userId, 'club/join', { clubId: CLUB }) }

/** All money in wallets and on cards, or held for an activity: what a provider brings it holds until it is paid out. */
function books() {
  // Reads the list fixed at the start, not the one in the world, so payments still count if an
  // activity should leave the world.
  const payments = activities.flatMap((one) => one.payments)
  const held = (way: number) => sumOf(payments.filter(({ payType }) => payType === way))
  const wallets = world.users.reduce((sum, { wallet }) => sum + wallet, 0)
  const paidOut = activities.reduce((sum, one) => sum + one.paidOut, 0)
  // Payments and refunds of one entry by one way share this key. If 30 came in and 45.5 went back,
  // their sum of -15.5 would list the key as paid back too much.
  const wayOf = ({ entryId, payType }: (typeof payments)[number]) => `${entryId} by ${payType}`
  // Paying 30 from a wallet lowers the wallets by 30 and raises what is held by 30, so the total
  // stands. A payout has to add to the earnings what it adds to paidOut. Former members are
  // counted because their cards may still hold money.
  return {
    wallets: cents(wallets + sumOf(world.earnings) + held(PAID_BY.wallet) - paidOut),
    cards: cents(sumOf([...club.members, ...club.former]) + held(PAID_BY.card)),
    paidOutTooMuch: activities.filter((one) => one.paidOut > worthOf(one.payments)).length,
    paidBackTooMuch: [...new Set(payments.map(wayOf))].filter(
      (way) => sumOf(payments.filter((one) => wayOf(one) === way)) < 0,
    ),
  }
}

test('whoever pays, leaves, is struck off or paid back, no cent appears or vanishes', async () => {
  const before = books()
  const done = new Set<string>()
  for (let step = 1; step <= STEPS; step++) {
    now += HOUR / 10
    const [{ userId }, activity] = [oneOf(...people), oneOf(...activities)]
    // An activity that has started but not ended still gets the steps of those ahead.
    const steps = activity.competition ? OF_COMPETITION : activity.end > now ? AHEAD : OVER
    const [name, run] = oneOf(...Object.entries({ ...steps, ...ALWAYS }))
    if (await run(userId, activity)) done.add(name)
    // Compared after every step, also a refused one, so the message names the first step that
    // moved the books.
    expect(books(), `step ${step}: ${name}, ${userId} in ${activity.activityId}`).toEqual(before)
  }
  expect(await ask(OWNER, 'competition/dissolutionCompetition', { competitionId: 39 })).toBe(true)
  expect(books()).toEqual(before)
  const all = { ...AHEAD, ...OVER, ...OF_COMPETITION, ...ALWAYS }
  // Each kind of step must have succeeded at least once, or the balance would prove nothing about
  // it. Another seed or fewer steps can break this line alone.
  expect(Object.keys(all).filter((name) => !done.has(name))).toEqual([])
})
