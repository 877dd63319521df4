/*
 * Follows the money of an activity that is over: the organiser sets what each person owes and
 * sends the request, a member pays, cash is marked by hand, and a prepaid activity is settled by
 * group. Most tests write costs or dues straight into the simulated server's activity before the
 * page opens, then compare the dues and message records afterwards. Lost replies and double taps
 * check that a repeated step does not ask people twice. The last tests break the SMS step in two
 * ways and expect the messages to go out all the same.
 */
import { type App, expect, test } from './app'

/** Over, with 12 people: a friend and a free-play guest among them. */
const AA = 2
/** Prepaid, over, in two groups. */
const SETTLED_LATER = 28
const ORGANISER = 7
const DEER = 2
const GUEST = 13
const MEMBER = 121

/** 50 for each person: more than what was held at the sign-up pays by itself. */
function enterCosts(app: App) {
  // The parts add up to the total: 250 × 2 + 50 × 2 = 600, and 600 among 12 people gives the 50
  // that the payers page shows.
  const activity = app.activityOf(AA)
  activity.costs = {
    totalCost: 600,
    unitPlaceCost: 250,
    placeCount: 2,
    unitApplianceCost: 50,
    applianceCount: 2,
    otherCost: 0,
    otherCostRemark: '两片场地',
  }
  return activity
}

/**
 * Looks the due up afresh on each call, because an activity may have no dues until the request is
 * sent. It then gives undefined, which fails the match instead of throwing here.
 */
const dueOf = (app: App, user: number) => app.activityOf(AA).dues?.find(({ userId }) => userId === user)

test('everybody is asked once for what the organiser saw, though a reply gets lost', async ({ app }) => {
  const activity = enterCosts(app)
  const { smsRecords } = app.server.world
  // Counted before anything is sent, so that the check below finds one more record, however many
  // there were at the start.
  const sends = smsRecords.get(2)!.length
  await app.signInAs(ORGANISER)
  await app.open(`/pages/mePages/payers?id=${AA}`)

  await app.button('批量修改').tap()
  await app.top.getByLabel('V1会员的金额').fill('40')
  await app.button('完成').tap()
  await expect(app.top.getByRole('heading', { name: '收款明细' })).toBeVisible()

  const own = app.top.getByLabel('晴天的金额')
  // An emptied amount is refused and goes back to 50, and no dialog opens. The bulk price of 40
  // for V1 members has not touched this amount.
  await own.fill('')
  await app.button('一键收款').tap()
  await app.says('请输入正确的金额')
  await expect(own).toHaveValue('50')
  await expect(app.page.getByRole('dialog')).toBeHidden()

  // Both the full-width stop and the unit have to be dropped, which leaves the 35.5 expected in
  // the due.
  await own.fill('35。5元')
  await app.loseReply('/activity/sendAAPayNotify')
  await app.button('一键收款').tap()
  await app.button('确认收款').tap()
  // Double taps here and on the next button: the second tap must not add another request or
  // another SMS record.
  await app.button('确认').dblclick()
  await app.button('确认发送').dblclick()
  await app.says('已发送通知')

  await expect(app.top).toContainText('已发起一键收款等待支付')
  expect(smsRecords.get(2)).toHaveLength(sends + 1)
  expect(dueOf(app, ORGANISER)).toMatchObject({ originalAmount: 35.5, isPaid: false })
  expect(dueOf(app, GUEST)).toMatchObject({ amount: 0, isPaid: true })
  // Twelve people, but eleven dues: a friend has none of his own.
  expect(activity.dues).toHaveLength(11)
})

test('a member sees only his own amount, pays it, and finds it paid', async ({ app }) => {
  const activity = enterCosts(app)
  activity.settings.openAaDetail = 0
  // Each due is 50 in full, of which 20 is already held, so 30 is left to pay. The pay button
  // below must therefore offer 30.00 and not 50.00. Entries of friends are left out, which keeps
  // one due for each remaining entry.
  activity.dues = activity.entries
    .filter(({ friend }) => !friend)
    .map(({ userId }) => ({ userId, amount: 30, held: 20, originalAmount: 50, isPaid: false }))
  await app.signInAs(MEMBER)
  await app.open(`/pages/mePages/payers?id=${AA}`)

  // Exactly one such line may appear, although every person in the list has 20 held: the member
  // sees his own and nobody else's.
  await expect(app.top.getByText('自动扣款金额')).toHaveCount(1)
  await expect(app.top).not.toContainText('1380000')
  await app.button('去支付').tap()
  await app.button(/￥30.00 立即支付/).tap()
  await app.button(/个人钱包/).tap()
  await app.button('确认支付').tap()
  await app.says('支付成功')
  await app.goBack()
  await expect(app.top.getByText('已补缴差额')).toBeVisible()
})

test('the organiser marks who has paid in cash', async ({ app }) => {
  const activity = enterCosts(app)
  activity.dues = activity.entries.map(({ userId }) => ({ userId, amount: 50, isPaid: false }))
  await app.signInAs(ORGANISER)
  await app.open(`/pages/mePages/payers?id=${AA}`)
  await app.top.getByText('小鹿', { exact: true }).tap()
  await app.button('设置为已支付').tap()
  await app.button('确认').tap()
  await app.says('设置成功')
  await expect(app.button('小鹿的支付状态')).toBeHidden()
  expect(dueOf(app, DEER)).toMatchObject({ isPaid: true, isMarked: true })
})

test('a prepaid activity is settled by group, and every member finds his refund in the bill', async ({ app }) => {
  await app.signInAs(ORGANISER)
  await app.open(`/pages/activityPages/send_fantasy_payment?type=1&activityId=${SETTLED_LATER}`)
  const refunds = app.page.getByRole('textbox', { name: '多退' })
  // An empty refund is refused, so the last group needs a typed 0 before the page lets the
  // organiser go on.
  await refunds.first().fill('5')
  await app.button('下一步').tap()
  await app.says('请输入金额')
  await refunds.last().fill('0')
  await app.button('下一步').tap()
  await app.page.getByLabel('收款说明').fill('球用得少')
  await app.loseReply('/vorti/fantasyAmountAct/sendFantasyPayNotify')
  await app.button('发起多退收款').tap()
  await app.button('确认收款').tap()
  await app.button('确认').tap()
  await app.button('取消').tap()

  await expect(app.top).toContainText('收款说明：球用得少')
  await app.button('查看多退少补账单').tap()
  await expect(app.top.getByText('￥5.00').first()).toBeVisible()
  await app.goBack()
})

/** What must not keep the SMS from the payers. */
const SMS_TROUBLES = [
  {
    name: 'the club has told them something else since the first try',
    // The first try is cut off before it reaches the server, and a newer record is then put in
    // front of the list. The retry must not take that record for proof that the payers have been
    // told.
    async prepare(app: App) {
      await app.loseRequest('/vorti/activity/aaSmsNotify')
      await app.button('确认发送').tap()
      await app.says('网络异常，请稍后重试')
      const records = app.server.world.smsRecords.get(2)!
      const { activityTitle } = app.activityOf(AA).settings
      records.unshift({ ...records[0]!, type: 1, activityTitle, createTime: '2026-12-22 09:30:00' })
    },
  },
  {
    name: 'the record of the club cannot be read',
    // The route stays in place for the rest of the test, so the record is unreadable at every
    // attempt.
    prepare: (app: App) =>
      app.page.route('**/clubSms/smsSendFlow*', (route) =>
        route.fulfill({ json: { success: false, code: 500, message: '系统繁忙' } }),
      ),
  },
]

for (const { name, prepare } of SMS_TROUBLES) {
  test(`payers get their SMS though ${name}`, async ({ app }) => {
    enterCosts(app)
    await app.signInAs(ORGANISER)
    await app.open(`/pages/mePages/payers?id=${AA}`)
    await app.button('一键收款').tap()
    await app.button('确认收款').tap()
    await app.button('确认').tap()
    await expect(app.button('确认发送')).toBeVisible()
    // The trouble starts only once the send button is there, because one of the two cases taps
    // that button itself.
    await prepare(app)
    const { messages } = app.server.world
    // Counted after the preparation, so that only messages from the last tap can raise the number.
    const before = messages.list.length
    await app.button('确认发送').tap()
    await app.says('已发送通知')
    expect(messages.list.length).toBeGreaterThan(before)
  })
}
