/*
 * Takes an organiser through settling one activity, from the collect button on its page to the
 * payment details. The tests enter through start, which signs in and picks one of two ways to
 * collect, then fill in amounts and pass the confirmations. Outcomes are read from the page and,
 * for cash payments and notices, from the server's own records. Requests are made to fail at
 * chosen steps, so the order in which a failure is set up and a button is tapped matters.
 */
import { type App, expect, test } from './app'

/** Over, paid in advance, with two groups. Somebody came by the partner platform, somebody plays for free. */
const PREPAID = 28
const ORGANISER = 7
const DEER = 2

/**
 * Looks the entry up anew on every call, so it shows the state after the last tap. It gives
 * undefined when the activity has no dues or the user is not among them.
 */
const dueOf = (app: App, user: number) => app.activityOf(PREPAID).dues?.find(({ userId }) => userId === user)

async function start(app: App, way: string) {
  await app.signInAs(ORGANISER)
  await app.open(`/pages/homePages/activity_details?id=${PREPAID}`)
  await app.button('一键收款').tap()
  await app.button(way).tap()
  await app.button('确认').tap()
  await expect(app.page).toHaveURL(/send_fantasy_payment/)
}

test('one group pays on top, and finds it on the activity page', async ({ app }) => {
  await start(app, '发起少补')
  const amounts = app.top.getByLabel('少补')
  await amounts.first().fill('15')
  await app.button('下一步').tap()
  await app.says('请输入金额')

  await amounts.last().fill('0')
  // With times set to 1 only the first request fails. The second tap on the same button gets
  // through, and the 15 must still be in its field by then.
  await app.page.route('**/fantasyAmountAct/**', (route) => route.abort(), { times: 1 })
  await app.button('下一步').tap()
  await app.says('网络异常，请稍后重试')
  await expect(amounts.first()).toHaveValue('15')
  await app.button('下一步').tap()
  await expect(app.button('上一步')).toBeVisible()
  await app.top.getByLabel('收款说明').fill('场地涨价了')
  await app.button('发起少补收款').tap()
  await app.button('确认收款').tap()
  await app.button('确认').dblclick()
  // Whoever is not told has been asked all the same.
  await app.button('取消').tap()

  await expect(app.page).toHaveURL(/fantasy_payment_details/)
  await expect(app.top).toContainText('收款说明：场地涨价了')
  await app.button('查看多退少补账单').tap()
  await expect(app.top.getByText('￥15.00').first()).toBeVisible()
  await expect(app.top.getByText('￥0.00').first()).toBeVisible()

  // The first step back leaves the bill and the second must already reach the activity page, so
  // the collecting form may not remain in the history between them.
  await app.page.goBack()
  await app.page.goBack()
  await expect(app.button(/￥15.00 /)).toBeVisible()
})

test('the total cost is shared out, and one member pays in cash', async ({ app }) => {
  await start(app, '按总费用收款')
  await app.button('下一步').tap()
  await app.says('请输入金额')
  await app.top.getByLabel('活动总费用').fill('1100')
  await app.button('下一步').tap()
  await app.top.getByRole('button', { name: '修改' }).first().tap()
  const own = app.top.getByLabel('晴天的金额')
  await own.fill('待定')
  await app.button('确定').tap()
  await app.says('请输入正确的金额')
  // Full-width digits with a unit behind them have to be read as 90. The receivable checked below
  // is 1090.00, which is 10 less than the 1100 entered.
  await own.fill('９０元')
  // An edit that is still open blocks the sending until it is saved.
  await app.button('一键收款').tap()
  await app.says('请先点击“确定”，保存修改的金额')
  await app.button('确定').tap()
  const receivable = app.top.getByText(/^￥1090.00$/)
  await expect(receivable).toBeVisible()
  // Remembered before sending, because the details page has to show the very same text.
  const discounted = await app.top.locator('dd').last().innerText()

  await app.loseReply('/fantasyAmountAct/sendFantasyPayNotify')
  await app.button('一键收款').tap()
  await app.button('确认收款').tap()
  await app.button('确认').tap()
  await app.button('确认发送').tap()
  await expect(app.page).toHaveURL(/fantasy_payment_details/)
  await expect(receivable).toBeVisible()
  await expect(app.top.locator('dd').last()).toHaveText(discounted)
  await expect(app.button('查看多退少补账单')).toBeHidden()

  await app.top.getByText('小鹿', { exact: true }).tap()
  await app.button('设置为已支付').tap()
  await app.button('确认').tap()
  await app.says('设置成功')
  expect(dueOf(app, DEER)).toMatchObject({ isPaid: true, isMarked: true })
})

test('a settlement that went out unheard leads on to its notice and its details', async ({ app }) => {
  await start(app, '发起少补')
  await app.top.getByLabel('少补').first().fill('15')
  await app.top.getByLabel('少补').last().fill('15')
  await app.button('下一步').tap()
  await app.loseNetworkDuring('/vorti/fantasyAmountAct/sendFantasyPayNotify')
  await app.button('发起少补收款').tap()
  await app.button('确认收款').tap()
  await app.button('确认').tap()
  await app.says('网络异常，请稍后重试')
  await app.findNetwork()
  // Going back and forth after the failure must lead to the sending of the notice, not to a second
  // collection.
  await app.button('上一步').tap()
  await app.button('下一步').tap()
  await app.button('确认发送').tap()
  await expect(app.page).toHaveURL(/fantasy_payment_details/)
  expect(app.server.world.smsRecords.get(2)![0]).toMatchObject({ type: 2 })
})
