// @vitest-environment node
import { expect, test } from 'vitest'
import { PAYMENT } from '@/common/enums'
import { userWith } from './access'
import type { Activity, Due } from './data/activities'
import { sumOf } from './data/payments'
import { createServer } from './index'
import { DAY, HOUR } from './time'

/**
 * The pay type that total() counts as money held by an activity, because such a payment has left
 * somebody's wallet.
 */
const WALLET = 3
/**
 * For a sign-up this takes the fee from the member's club card. The same number sent to other
 * paths below opens an order that is settled later.
 */
const CARD = 0

/** A platform whose clock the test moves on, and what it holds of everybody's money. */
function open() {
  // The offset is written out, so the start is the same moment in whatever time zone the tests
  // run.
  let now = Date.parse('2026-12-22T09:00:00+08:00')
  const server = createServer({ now: () => now })
  const { world } = server
  // Binds a user's token first, so that as(9) can be kept and called with many paths. A call with
  // a body is a POST, one without is a GET.
  const as = (user: number) => async (path: string, body?: object) => {
    const response = await server.request(`/vorti/${path}`, {
      headers: { 'X-Access-Token': `user-${user}` },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return (await response.json()) as { code: number; message: string; result: Record<string, unknown> }
  }
  // The ids come from the data that the server starts with; a wrong one fails at the first use of
  // the result, not here.
  const activityOf = (id: number) => world.activities.find(({ activityId }) => activityId === id)!
  return {
    world,
    as,
    activityOf,
    clubOf: (clubId: number) => world.clubs.find(({ id }) => id === clubId)!,
    walletOf: (id: number) => world.users.find(({ userId }) => userId === id)!.wallet,
    // Moving the clock alone does not call the server. The request after it does, and the tests
    // read wallets and states straight from the world once it has been answered.
    async passUntil(moment: number) {
      now = moment
      await as(1)('user/getUserInfo')
    },
    /** Money changes hands here: its sum stays, but for what a provider brings. */
    total() {
      // Payments by other means came from outside the wallets, so they are left out. What has been
      // paid out is subtracted, or it would count twice: here and in the wallet that received it.
      const held = ({ payments, paidOut }: Activity) =>
        sumOf(payments.filter(({ payType }) => payType === WALLET)) - paidOut
      const wallets = world.users.reduce((sum, { wallet }) => sum + wallet, 0)
      const activities = world.activities.reduce((sum, activity) => sum + held(activity), 0)
      // Sums of fractions drift in floating point; rounding to cents lets the tests compare totals
      // with toBe.
      return Math.round(100 * (wallets + activities + sumOf(world.earnings))) / 100
    },
  }
}

/**
 * Signs up for the first group of an activity by the ids' pattern, 11 giving 1101 and 3003 giving
 * 300301. What is passed as more comes last and so replaces the defaults, the pay type for one.
 */
const place = (activityId: number, payAmount: number, more = {}) => ({
  activityId,
  groupId: activityId * 100 + 1,
  payType: WALLET,
  payAmount,
  ...more,
})

// User 9 starts with 150, pays 60 to stand on the waiting list and is left with 90. The start of
// the activity is the moment that brings the 60 back.
test('who waits in vain has his money back when it begins, and has not played', async () => {
  const { as, activityOf, passUntil, walletOf, total } = open()
  const [bear, all] = [as(9), total()]
  await bear('activity/applyActivity', place(11, 60))
  expect(walletOf(9)).toBe(90)
  await passUntil(activityOf(11).start)
  expect(walletOf(9)).toBe(150)
  expect((await bear('activity/userActivityList')).result.records).not.toContainEqual(
    expect.objectContaining({ id: 11 }),
  )
  const bill = (await as(1)('activityBill/actBillFlow?activityId=11&type=0&refundType=7')).result
  expect(bill.records).toHaveLength(3)
  // The same form was accepted as a place in the queue before; from the start on, a full group
  // turns it down.
  expect(await bear('activity/applyActivity', place(11, 60))).toMatchObject({ message: '当前分组成员已满，无法报名！' })
  expect(total()).toBe(all)
})

// The payout falls due a day after the end. The test lets it happen first, then asks for refunds
// that the organiser's wallet must cover.
test('what an organiser has had by now goes back from him, or not at all', async () => {
  const { as, activityOf, passUntil, walletOf, total, world } = open()
  const activity = activityOf(2006)
  const organiser = userWith(activity.publisherId, world)!
  await as(9)('activity/applyActivity', place(2006, 24))
  await passUntil(activity.end + DAY)
  const [wallet, withdrawn] = [walletOf(9), organiser.wallet]
  // This takes money out of the world without the server, as a withdrawal would. The total is
  // therefore measured only after it.
  organiser.wallet = 0
  // A share of 0 for everybody means that all they have paid is beyond their share and has to go
  // back.
  const payPeopleInfos = activity.entries.map(({ userId }) => ({ userId, originalAmount: 0 }))
  const collect = () => as(organiser.userId)('activity/sendAAPayNotify', { activityId: 2006, payPeopleInfos })
  const all = total()
  expect(await collect()).toMatchObject({ message: '预付费活动无需收款' })
  // The prepaid activity has just refused to collect shares. With the pay type changed, the same
  // request gets as far as the check of the organiser's wallet.
  activity.settings.paymentType = PAYMENT.aa
  expect(await collect()).toMatchObject({ message: '费用已结算给组织者，其钱包余额不足，暂时无法退款' })
  // The refusal has to come before any refund is booked, so neither the member's wallet nor the
  // sum of all money may have moved.
  expect([walletOf(9), total()]).toEqual([wallet, all])
  organiser.wallet = withdrawn
  expect(await collect()).toMatchObject({ code: 200 })
  expect(walletOf(9)).toBeGreaterThan(wallet)
  // The refunds only shift money between wallets. The total grows by just what was put back into
  // the organiser's wallet by hand two steps earlier.
  expect(total()).toBe(Math.round(100 * (all + withdrawn)) / 100)
})

// Two refusals at the two ends of the sign-up period: activity 17 has not opened yet, and activity
// 1 has reached its end when the form arrives.
test('nobody pays for a place before the sign-up opens, or once it is over', async () => {
  const { as, activityOf, passUntil } = open()
  const deer = as(2)
  expect(await deer('activity/applyActivity', place(17, 45))).toMatchObject({ message: '活动暂未开启报名，请耐心等待' })
  // By a form that has stood open for long.
  await passUntil(activityOf(1).end)
  expect(await deer('activity/applyActivity', place(1, 45))).toMatchObject({ message: '活动已结束不可操作' })
})

// With amountPath 0 the money goes to the publisher, with 1 to the owner of the club, who is made
// user 5 for this test.
test.each([
  ['its publisher', 0],
  ['the owner of its club', 1],
])('an activity pays %s once, a day after its end, whoever owns the club by then', async (_, amountPath) => {
  const { as, activityOf, clubOf, passUntil, walletOf, total } = open()
  const [activity, club] = [activityOf(2006), clubOf(3)]
  const earner = amountPath ? 5 : activity.publisherId
  Object.assign(club, { amountPath, ownerId: 5 })
  await as(9)('activity/applyActivity', place(2006, 24))
  const [before, all] = [walletOf(earner), total()]
  const frozen = async () =>
    (await as(earner)('wallet/frozenList')).result as unknown as { id: number; amount: number }[]
  // The amount is read while it is still frozen, to be compared later with what the wallet's flow
  // shows as income.
  const { amount } = (await frozen()).find(({ id }) => id === 2006)!
  // One hour short of the due time nothing may have arrived yet.
  await passUntil(activity.end + DAY - HOUR)
  expect(walletOf(earner)).toBe(before)
  // The club changes hands in the last hour before the payout. In the second case user 5 must
  // still be the one who gets it, not user 3.
  club.ownerId = 3
  // The same moment is reached twice, so the second request meets an activity that has already
  // been paid out and must leave it alone.
  for (let time = 0; time < 2; time++) await passUntil(activity.end + DAY)
  const { records } = (await as(earner)('wallet/flow')).result as { records: object[] }
  expect(records).toContainEqual(expect.objectContaining({ cateName: '活动收入', amount }))
  expect((await frozen()).some(({ id }) => id === 2006)).toBe(false)
  // Once the activity is over its publisher cannot announce a change of time either.
  expect(
    await as(activity.publisherId)('activity/changeActivityNotify', { activityId: 2006, isChangeTime: 1 }),
  ).toEqual(expect.objectContaining({ message: '活动已结束不可操作' }))
  expect(total()).toBe(all)
})

// A recharge of 100 stays out of the owner's wallet after two days and is there after three. In
// between, the member pays 35 from the card, leaves the club and cancels his place.
test('what a member fills his card with is the owner’s after three days, and waits for him when he leaves', async () => {
  const { as, clubOf, world, passUntil, walletOf } = open()
  const [owner, member, club] = [5, 3, clubOf(2)]
  club.ownerId = owner
  const before = walletOf(owner)
  const { result } = await as(member)('clubMember/createRechargeOrderByAmount?clubId=2&amount=100')
  // Settling stands for the payment coming through; creating the order alone is only the first
  // half of a recharge.
  world.orders.settle(String(result.orderSn))
  const start = world.now()
  await passUntil(start + 2 * DAY)
  expect(walletOf(owner)).toBe(before)

  // The card is looked up while he is still a member, and the same object is checked after he has
  // left.
  const card = club.members.find(({ userId }) => userId === member)!
  const balance = card.amount
  await as(member)('activity/applyActivity', place(3003, 35, { payType: CARD }))
  expect(card.amount).toBe(balance - 35)
  // Sent by somebody who is a member already, this request takes him out of the club. The refund
  // that follows must still find his card.
  await as(member)('club/join', { clubId: 2 })
  await as(member)('activity/cancelApply', { activityId: 3003 })
  expect(card.amount).toBe(balance)
  await passUntil(start + 3 * DAY)
  // The owner gets the full 100: the 35 spent and given back in the meantime does not change what
  // the recharge is worth to him.
  expect(walletOf(owner)).toBe(before + 100)
})

// One member is charged 115 and the others 12 each. The test follows the one open share from the
// request through the reminder and the payment to the organiser's income.
test('shares that members pay are their organiser’s, and what was held beyond a share goes back', async () => {
  const { as, activityOf, passUntil, total, world } = open()
  const [organiser, debtor, all] = [as(7), 2, total()]
  const activity = activityOf(2)
  const bill = async () => (await organiser('activityBill/billInfoByActId?activityId=2')).result
  const payPeopleInfos = activity.entries.map(({ userId }) => ({
    userId,
    originalAmount: userId === debtor ? 115 : 12,
  }))
  await organiser('activity/initAAPayCost', { activityId: 2, totalCost: 100 })
  expect((await organiser('activity/getReceivePaymentInfo?activityId=2')).result).toMatchObject({
    peopleCount: 12,
    aaActivityCostDo: { totalReceivable: 100 },
  })
  // Dropping the first person makes the list differ from the entries, and the server refuses it as
  // a whole instead of charging the rest.
  const tooFew = { activityId: 2, payPeopleInfos: payPeopleInfos.slice(1) }
  expect(await organiser('activity/sendAAPayNotify', tooFew)).toMatchObject({ message: '成员名单已变化' })
  await organiser('activity/sendAAPayNotify', { activityId: 2, payPeopleInfos })
  // The empty rest proves that the debtor's due is the single unpaid one; the shares of 12 need no
  // further payment. His amount is kept, since the organiser's balance has to grow by exactly
  // that.
  const [{ amount }, ...others] = activity.dues!.filter(({ isPaid }) => !isPaid) as [Due]
  expect(others).toEqual([])
  await organiser('activity/aaSmsNotify', { activityId: 2, notifyWay: 3 })
  // The reminder goes to those who still owe, so a single message with the debtor's phone number
  // is expected.
  expect(world.messages.list.filter(({ text }) => text.includes('请及时支付'))).toEqual([
    expect.objectContaining({ phone: userWith(debtor, world)?.phone }),
  ])
  const before = Number((await bill()).canWithdrawAmount)
  // He pays from his wallet, which keeps the money inside what total() adds up.
  await as(debtor)('actMember/aaPay?activityId=2&payType=3')
  const earned = Math.round(100 * (before + amount)) / 100
  expect(await bill()).toMatchObject({ canWithdrawAmount: earned })
  // A day later the withdrawable amount appears in the organiser's wallet as one income, the
  // earlier part and the debtor's share together.
  await passUntil(world.now() + DAY)
  expect((await organiser('wallet/flow')).result.records).toContainEqual(
    expect.objectContaining({ cateName: '活动收入', amount: earned, activityName: activity.settings.activityTitle }),
  )
  expect(total()).toBe(all)
})

// Both activities get the same rule, to be checked two hours before the start. One is set a single
// entry short of its minimum, the other has a minimum of 1.
test('an activity to which too few come is called off on its own, and paid back; one with enough is held', async () => {
  const { as, activityOf, passUntil, walletOf, total } = open()
  const [empty, full] = [activityOf(2006), activityOf(11)]
  const before = [walletOf(4), total()]
  // His insurance has been in force since the evening before.
  Object.assign(empty.settings, { isBuyInsure: 1, insurePlanId: 2 })
  await as(4)('activity/applyActivity', place(2006, 38))
  // Of the 38 that user 4 pays, 30 is booked as the fee, which leaves 8 for the insurance.
  expect(empty.payments.at(-1)).toMatchObject({ amount: 30 })
  const rule = { isAutoCancel: 1, autoCancelHours: 2 }
  // The minimum is taken after user 4 has signed up. Counted earlier, it would be met by his own
  // entry and nothing would be called off.
  Object.assign(empty.settings, { ...rule, autoCancelCount: empty.entries.length + 1 })
  Object.assign(full.settings, { ...rule, autoCancelCount: 1 })
  // One millisecond before the check the activity must still be on.
  await passUntil(empty.start - 2 * HOUR - 1)
  expect(empty.activityStatus).toBe(0)
  // The later of the two starts is used, so that both checks are due by then.
  await passUntil(Math.max(empty.start, full.start) - HOUR)
  expect([empty.activityStatus, full.activityStatus]).toEqual([1, 0])
  // The wallet is back where it was, so the 8 for the insurance is returned along with the 30.
  // Someone who leaves by himself at such a time loses it, as the next test shows.
  expect([walletOf(4), total()]).toEqual(before)
})

// Three refunds: a free play goes back on the member's card, an early leaver gets his insurance
// back, and a late one gets the fee alone.
test('who gives his place up has all back that it cost him: his free-play right, too, but no insurance in force', async () => {
  const { as, activityOf, walletOf, passUntil } = open()
  const [user, rights] = [as(3), () => as(3)('platMember/userPlatMemberInfo')]
  await user('activity/applyActivity', place(5, 19.9, { isBuyNewCard: 1, isUseFreePlayEquity: 1 }))
  // Signing up uses one of two free plays and records 59 as saved; cancelling has to undo both
  // figures.
  expect(await rights()).toMatchObject({ result: { leftCount: 1, savedAmount: 59 } })
  await user('activity/cancelApply', { activityId: 5 })
  expect(await rights()).toMatchObject({ result: { leftCount: 2, savedAmount: 0 } })

  const insured = 1
  const wallet = walletOf(3)
  const leave = () => user('activity/cancelApply', { activityId: insured })
  await user('activity/applyActivity', place(insured, 43))
  // The 43 splits into a fee of 38 and 5 for the insurance. Leaving at once returns all 43.
  expect(activityOf(insured).payments.at(-1)).toMatchObject({ amount: 38 })
  await leave()
  expect(walletOf(3)).toBe(wallet)
  await user('activity/applyActivity', place(insured, 43))
  // One more place makes room for user 9.
  activityOf(insured).groups[0]!.needMemberNum += 1
  await as(9)('activity/applyActivity', place(insured, 45))
  // With a deadline of 0 he may still leave an hour before the start, when the insurance is in
  // force.
  activityOf(insured).settings.cancelApplyDeadline = 0
  await passUntil(activityOf(insured).start - HOUR)
  const [later, ofRemoved] = [walletOf(3), walletOf(9)]
  await leave()
  await as(activityOf(insured).publisherId)('activity/cancelApply', { activityId: insured, userId: 9 })
  // Both lose the 5 for the insurance: 38 of 43 comes back to the one who leaves, and 40 of 45 to
  // the one whom the organiser removes.
  expect([walletOf(3), walletOf(9)]).toEqual([later + 38, ofRemoved + 40])
})

// His own entry goes, but his friend's stays and is paid for, so the activity must remain in his
// list as paid.
test('who leaves still finds the activity where he has paid for a friend', async () => {
  const user = open().as(7)
  const friend = { nick_name: '小王', sex: 1, level: 2, groupId: 601 }
  await user('activity/applyActivity', place(6, 256, { hangPeopleDetails: [friend] }))
  await user('activity/cancelApply', { activityId: 6 })
  // The large page keeps the result from depending on where in the list the activity stands.
  const { records } = (await user('activity/userActivityList?pageSize=99')).result
  expect(records).toContainEqual(expect.objectContaining({ id: 6, payStatus: 1 }))
})

test('nobody pays for a place in what was called off, nor keeps one', async () => {
  const { as, world, activityOf } = open()
  // This pay type only opens an order. The activity is called off while it is still unsettled, and
  // the late settlement must end as failed without leaving an entry.
  const { orderSn } = (await as(3)('activity/applyActivity', place(1, 43, { payType: 1 }))).result
  await as(activityOf(1).publisherId)('activity/stopActivity', { activityId: 1 })
  world.orders.settle(String(orderSn))
  expect(world.orders.find(String(orderSn))).toMatchObject({ state: 'failed' })
  expect(activityOf(1).entries.some(({ userId }) => userId === 3)).toBe(false)
})

test('nobody pays for promoting what was called off', async () => {
  const { as, world, activityOf, walletOf } = open()
  const promotion = { ...world.promotions.find(({ userId }) => userId === 7)!, id: 99, targetId: 24 }
  // Object.assign returns the promotion itself, so the object pushed here is the one whose state
  // is checked further down.
  world.promotions.push(Object.assign(promotion, { state: 'unpaid', createdAt: world.now() }))
  const [sunny, wallet] = [as(7), walletOf(7)]
  const { orderSn } = (await sunny('promotionOrder/payOrder', { orderId: 99, payType: 0 })).result
  await as(activityOf(24).publisherId)('activity/stopActivity', { activityId: 24 })
  // The order was opened while activity 24 was still on. Settling it afterwards must not turn the
  // promotion into a paid one.
  world.orders.settle(String(orderSn))
  expect(promotion.state).toBe('unpaid')
  expect(await sunny('promotionOrder/payOrder', { orderId: 99, payType: WALLET })).toMatchObject({
    message: '活动已取消',
  })
  // The attempt from the wallet is refused before anything is taken.
  expect(walletOf(7)).toBe(wallet)
})

test('the place that somebody is paying for is free for him alone', async () => {
  const { as, activityOf } = open()
  const [group] = activityOf(1).groups
  // Leaves one place in the group, which user 3 then holds by an order that he has not settled.
  group!.needMemberNum = activityOf(1).entries.length + 1
  await as(3)('activity/applyActivity', place(1, 43, { payType: 1 }))
  // The number of places taken depends on who asks: the payer does not see his own hold, while
  // anybody else sees it as a place gone.
  const freeFor = async (user: number) => {
    const { actGroups } = (await as(user)('activity/getApplyInfo?activityId=1')).result
    return group!.needMemberNum - (actGroups as { applyNum: number }[])[0]!.applyNum
  }
  expect([await freeFor(3), await freeFor(9)]).toEqual([1, 0])
  // The payer is not told that he would go on the waiting list, although his hold fills the group.
  expect(await as(3)('activity/actBaseInfo?activityId=1')).toMatchObject({ result: { isSubstitute: 0 } })
})

// Each step after the first stop is a chance to refund the 43 again. Leaving still answers with
// success but must not bring any money.
test('what was called off is paid back once, though its organiser tries again and its members leave', async () => {
  const { as, activityOf, walletOf } = open()
  const [user, organiser] = [as(3), as(activityOf(1).publisherId)]
  const wallet = walletOf(3)
  await user('activity/applyActivity', place(1, 43))
  for (let time = 0; time < 2; time++) await organiser('activity/stopActivity', { activityId: 1 })
  expect(walletOf(3)).toBe(wallet)
  expect(await user('activity/cancelApply', { activityId: 1 })).toMatchObject({ code: 200 })
  expect(walletOf(3)).toBe(wallet)
})

test('a manager signs up a member who has done so himself no second time', async () => {
  const { as, activityOf, clubOf } = open()
  const club = clubOf(2)
  // Picks somebody other than the acting manager whose card can bear the fee of 31.5.
  const member = club.members.find(({ userId, amount }) => userId !== 7 && amount > 100)!
  const before = member.amount
  // Repeats the same member count times, so that one request can ask for more places than are
  // left.
  const signUp = (count: number, groupId = 200301) =>
    as(7)('actMember/helpClubMemberSignup', {
      activityId: 2003,
      debitType: 1,
      helpClubMemberSignupList: Array(count).fill({ userId: member.userId, groupId, hangPeopleVoList: [] }),
    })
  // Without a queue, a full group is a refusal instead of a waiting place.
  activityOf(2003).settings.isAllowQueue = 0
  expect(await signUp(1, 200302)).toMatchObject({ message: '请选择分组！' })
  // One place is left.
  expect(await signUp(2)).toMatchObject({ message: '当前分组成员已满，无法报名！' })
  await as(member.userId)('activity/applyActivity', place(2003, 31.5, { payType: CARD }))
  // The member has now taken the last place himself. With the queue open again the full group is
  // no reason to refuse, so the answer must come from his being signed up already.
  activityOf(2003).settings.isAllowQueue = 1
  expect(await signUp(1)).toMatchObject({ message: '该用户已经报名' })
  // One fee of 31.5 is gone from the card, the one for his own sign-up; the refused requests cost
  // nothing.
  expect(member.amount).toBe(before - 31.5)
})

test('nobody pays onto the card of a club that is no more', async () => {
  const { as, world, clubOf } = open()
  // No card holds a balance when the club is deleted, so the unsettled recharge is all that is
  // left open.
  for (const member of clubOf(10).members) member.amount = 0
  const { orderSn } = (await as(3)('clubMember/createRechargeOrderByAmount?clubId=10&amount=100')).result
  expect(await as(110)('club/delClub', { clubId: 10 })).toMatchObject({ code: 200 })
  world.orders.settle(String(orderSn))
  expect(world.orders.find(String(orderSn))).toMatchObject({ state: 'failed' })
})

// An order is opened first, then the same promotion is paid from the wallet for 30. The order
// settled last must fail, or the promotion would be paid twice.
test('who pays for a promotion from his wallet cannot end the payment by WeChat any more', async () => {
  const { as, world, walletOf } = open()
  const sunny = as(7)
  const promotion = { ...world.promotions.find(({ userId }) => userId === 7)!, id: 99, price: 30 }
  world.promotions.push(Object.assign(promotion, { state: 'unpaid', createdAt: world.now() }))
  const pay = (payType: number) => sunny('promotionOrder/payOrder', { orderId: 99, payType })
  const { orderSn } = (await pay(0)).result
  const wallet = walletOf(7)
  await pay(WALLET)
  expect(walletOf(7)).toBe(wallet - 30)
  world.orders.settle(String(orderSn))
  expect(world.orders.find(String(orderSn))).toMatchObject({ state: 'failed' })
})

const entry = { competitionId: 38, payType: 0, payAmount: 80, memberInfoList: [{}] }
// Each row gives a path and two forms for the same purchase. The forms may differ, as in two
// groups of one competition or two types of the pro edition, and still count as one.
test.each([
  [
    'two projects of a competition',
    'competition/memberApplyCompetition',
    [380002, 380005].map((groupId) => ({ ...entry, groupId })),
  ],
  ['the pro edition of a club', 'clubPro/createOrder', [1, 3].map((type) => ({ clubId: 2, type, payType: 0 }))],
  ['a welfare pack', 'platMember/createOrder', [{}, {}]],
  ['a heart check', 'facePhys/createCheckOrder', [{ amount: 1 }, { amount: 1 }]],
])('who pays for %s on two phones pays on one', async (_, path, forms) => {
  const { as, world } = open()
  const numbers: string[] = []
  // Both orders exist before either is settled, as when two phones show the payment at once.
  for (const form of forms) numbers.push(String((await as(7)(path, form)).result.orderSn))
  for (const orderSn of numbers) world.orders.settle(orderSn)
  // The older order is settled first and fails although the newer one is not yet paid. So it is
  // the opening of a second order that ends the first, not its payment.
  expect(numbers.map((orderSn) => world.orders.find(orderSn)?.state)).toEqual(['failed', 'paid'])
})

test('while one captain pays for the last place of a group no other gets it, whatever he sends along', async () => {
  const { as, activityOf } = open()
  const { projects, teams } = activityOf(39).competition!
  const [group] = projects[1]!.groups
  group!.needNum = 1
  // The form names a team that exists already. This must not get a captain past the limit of the
  // group.
  const team = { competitionId: 39, groupId: group!.id, payType: 0, payAmount: 300, teamId: teams[0]!.code }
  const found = (user: number) => as(user)('competition/teamApplyCompetition', { ...team, teamName: `${user}队` })
  // The first captain's order stays unsettled; it is enough to hold the single place.
  expect(await found(1)).toMatchObject({ code: 200 })
  expect(await found(2)).toMatchObject({ message: '该分组名额已满' })
})

test('what is over is neither called off nor moved, and nobody gives his place in it up', async () => {
  const { as, activityOf, passUntil, world } = open()
  const contest = activityOf(38)
  const rules = contest.competition!.form.competitionDo
  // With no deadline of its own, the competition's start is the limit for withdrawing, which the
  // player's attempt at that very moment shows.
  rules.deadlineCancelTime = null
  const [organiser, player] = [as(contest.publisherId), contest.competition!.entries[0]!]
  const change = (path: string, more = {}) => organiser(`competition/${path}`, { competitionId: 38, ...more })
  await passUntil(contest.start)
  const leave = { competitionId: 38, cancelType: 1 }
  expect(await as(player.userId)('competition/memberCancelCompetition', leave)).toMatchObject({
    message: '已过退赛截止时间',
  })
  await passUntil(contest.end)
  const isOver = { message: '比赛已结束不可操作' }
  const { memberId } = player.people[0]!
  expect(await change('dissolutionCompetition')).toMatchObject(isOver)
  // The organiser's removal of a player is another path to the same refund, so it needs the same
  // refusal after the end.
  expect(await change('memberCancelCompetition', { cancelType: 2, memberId })).toMatchObject(isOver)
  const form = (await organiser('competition/getCompetitionInfo?competitionId=38')).result
  // The form counts in seconds and the clock in milliseconds. The new end is one hour from now,
  // which would make the finished competition current again.
  const later = { ...rules, competitionEndTime: world.now() / 1000 + 3600 }
  expect(await change('edit', { ...form, competitionDo: later })).toMatchObject(isOver)
  // An edit that leaves the times as they are is still accepted, so results can be added to the
  // description afterwards.
  expect(await change('edit', { ...form, des: '冠军：王磊' })).toMatchObject({ code: 200 })
})

// User 2 has two entries, his own and a friend's. His debt is followed while his own entry moves
// to the end, is removed, and leaves the friend's behind.
test('who brought friends owes for all of them, wherever they stand, until nobody of his is left', async () => {
  const { as, activityOf } = open()
  const [organiser, debtor, late] = [as(7), 2, 121]
  const activity = activityOf(2)
  const ofDebtor = () => activity.entries.filter(({ userId }) => userId === debtor)
  // He has left and come back.
  activity.entries.push(...activity.entries.splice(activity.entries.indexOf(ofDebtor()[0]!), 1))
  // One line for each entry, so user 2 appears twice with 115: once for himself and once for his
  // friend.
  const payPeopleInfos = activity.entries.map(({ userId }) => ({
    userId,
    originalAmount: [debtor, late].includes(userId) ? 115 : 0,
  }))
  await organiser('activity/sendAAPayNotify', { activityId: 2, payPeopleInfos })
  const details = async () => (await as(debtor)('activity/detail?activityId=2')).result
  expect(await details()).toMatchObject({ isPay: 0, receiveStatus: 1 })
  await organiser('activity/cancelApply', { activityId: 2, userId: debtor })
  expect(ofDebtor()).toHaveLength(1)
  // He is no longer signed up but still owes for the one friend who remains, and he can still pay.
  expect(await details()).toMatchObject({ isPay: 0, isSign: 0, currUserHangCount: 1 })
  expect(await as(debtor)('actMember/aaPay?activityId=2&payType=3')).toMatchObject({ code: 200 })
  // His own debt is settled, yet the collection stays open because user 121 has not paid.
  expect(await details()).toMatchObject({ isPay: 1, receiveStatus: 1 })
  await organiser('activity/cancelApply', { activityId: 2, userId: late })
  // Removing the last one who owes closes the collection, just as a payment would.
  expect(await details()).toMatchObject({ receiveStatus: 2 })
})

test('a club has a few free messages a month', async () => {
  const organiser = open().as(7)
  const used = async () => (await organiser('clubSms/getSmsPacket?clubId=2')).result.usedCount
  const before = Number(await used())
  await organiser('activityNotify/sendNotify', {
    activityId: 2003,
    notifyWay: 3,
    groupIds: [200301],
    notifyContent: '改到二楼',
  })
  // The counter is compared with its earlier value, as the club may have used messages before. One
  // notification adds one.
  expect(await used()).toBe(before + 1)
})

test('an insurance is sold for a place, and in time', async () => {
  const { as, activityOf, passUntil, world } = open()
  const waiting = activityOf(11).entries.at(-1)!
  const people = async (user: number) => (await as(user)('insurance/getOwnerInsureInfo?activityId=11')).result
  // Somebody on the waiting list has no place yet, so there is nobody whom he could insure.
  expect(await people(waiting.userId)).toEqual([])
  const { userId } = activityOf(11).entries[0]!
  world.users.find((user) => user.userId === userId)!.applicants = [
    { insType: '1', insName: 'A', insCredentials: '1', insPhone: '1' },
  ]
  const [person] = (await people(userId)) as unknown as object[]
  // The person offered by the form is sent back with name and certificate number replaced by valid
  // ones.
  const insuredList = [{ ...person, name: 'A', certificateContent: '330106199001011234' }]
  const buy = (planId: number) =>
    as(userId)('insurance/createInsureOrder', { activityId: 11, planId, insureDto: { insuredList } })
  // Two hours before the start plan 1 is past its limit of 23:30 on the day before, while plan 4
  // can still be bought. The list and the order must agree on this.
  await passUntil(activityOf(11).start - 2 * HOUR)
  // Who comes now does not fill in a form for what he cannot buy any more.
  expect((await as(userId)('insurance/planList?activityId=11')).result).toEqual([expect.objectContaining({ id: 4 })])
  expect(await buy(1)).toMatchObject({ message: '已过投保截止时间：活动前一天23:30前可投保' })
  expect(await buy(4)).toMatchObject({ code: 200 })
})

// The papers sent with a sign-up are kept with the user and carried over to the insurance form,
// where sex 0 becomes 女 and card type 2 becomes 02.
test('the papers that somebody signs up with stand in his next form, and on his policy', async () => {
  const user = open().as(3)
  const papers = { cardType: 2, realName: 'Anna Li', idNumber: 'E12345678', xbSex: 0, birthday: '1990-01-01' }
  const friend = { ...papers, nick_name: '朋友', sex: 0, level: 3, groupId: 300701 }
  await user('activity/applyActivity', place(3007, 38, { ...papers, hangPeopleDetails: [friend] }))
  expect(await user('user/getUserInfo')).toMatchObject({ result: papers })
  const insured = { certificateType: '02', certificateContent: 'E12345678', sex: '女', birthday: '1990-01-01' }
  // Two people are expected, himself and his friend. They were given the same papers, so the same
  // record stands twice.
  expect((await user('insurance/getOwnerInsureInfo?activityId=3007')).result).toMatchObject([insured, insured])
})

// The fee of 58 covers three people and does not divide evenly: three times 19.33 is 57.99. Taking
// them off one after another must still add up to the whole.
test('who has left takes his friend off the list, too, and has every cent back', async () => {
  const { as, activityOf, walletOf } = open()
  const [user, wallet] = [as(3), walletOf(3)]
  const friends = [1, 2].map((sex) => ({ nick_name: `朋友${sex}`, sex, level: 3, groupId: 300701 }))
  await user('activity/applyActivity', place(3007, 58, { hangPeopleDetails: friends }))
  expect(walletOf(3)).toBe(wallet - 58)
  await user('activity/cancelApply', { activityId: 3007 })
  // He has no entry of his own any more but can still cancel, since his two friends remain.
  expect(await user('activity/detail?activityId=3007')).toMatchObject({ result: { isSign: 0, isCanCancel: 1 } })
  for (const { id, userId } of activityOf(3007).entries) {
    // A friend's entry bears the userId of the one who brought him, so this finds both friends;
    // the entry's own id tells the server which one to take off.
    if (userId === 3) await user('activity/cancelHang', { targetId: id })
  }
  expect(walletOf(3)).toBe(wallet)
})
