/*
 * Plays the money side of an activity through the phone's pages: sharing costs, paying a share or
 * an open sign-up, refunding when the activity is called off, and ending a match. A test first
 * adjusts records in the server's world where it needs to, then signs in, opens the activity and
 * taps its way through. In the end most read the world again, to see what the server made of the
 * taps. Balances are noted before paying, to be compared afterwards.
 */
import { type App, expect, test } from './app'

/** Over, with costs to share. */
const AA = 2
/** 小鹿 has signed up, but not paid. */
const UNPAID = 14
const AHEAD = 23
const ORGANISER = 7
const DEER = 2
const MEMBER = 121
const BY_CARD = 1

/**
 * Looked up anew at each call, so a check after paying reads what the server holds by then.
 */
const deerOf = (app: App) => app.entriesOf(UNPAID, DEER)[0]!

/**
 * The token is written by a script that runs when the page next loads, so signing in has to come
 * before opening.
 */
async function open(app: App, id: number, user: number) {
  await app.signInAs(user)
  await app.open(`/pages/homePages/activity_details?id=${id}`)
}

test('members pay their share of an AA activity once, however often they tap', async ({ app }) => {
  const activity = app.activityOf(AA)
  // The parts add up to the total: 2 × 50 + 2 × 10 + 0 = 120.
  activity.costs = {
    totalCost: 120,
    unitPlaceCost: 50,
    placeCount: 2,
    unitApplianceCost: 10,
    applianceCount: 2,
    otherCost: 0,
    otherCostRemark: '',
  }
  activity.dues = activity.entries.map(({ userId }) => ({ userId, amount: 12, isPaid: false }))
  // The sign-up counts as paid in another way than the wallet, from which the share is paid below.
  app.entriesOf(AA, MEMBER)[0]!.payType = BY_CARD
  const { wallet } = app.userOf(MEMBER)
  await open(app, AA, MEMBER)

  await app.button(/￥12.00 立即支付/).tap()
  await app.button(/个人钱包/).tap()
  // Dropped before it reaches the server, so the first try costs nothing. The route is then used
  // up and lets the next try through.
  await app.loseRequest('/actMember/aaPay*')
  await app.button('确认支付').tap()
  await app.says('网络异常')
  // Two quick taps must make one payment: charged twice, the wallet would end 24 lower instead of
  // 12.
  await app.button('确认支付').dblclick()
  await expect(app.page.getByText('支付成功')).toBeVisible()
  await expect(app.paySheet).toBeHidden()
  await expect(app.button(/立即支付/)).toBeHidden()
  expect(app.userOf(MEMBER).wallet).toBe(wallet - 12)
})

test('an evening that cost nothing is settled by a typed 0', async ({ app }) => {
  await open(app, AA, ORGANISER)
  // A typed 0 counts as an answer. With the costs left blank the same button refuses, as the next
  // test shows.
  await app.top.getByLabel('其他费用', { exact: true }).fill('0')
  await app.button('一键收款').tap()
  await expect(app.page).toHaveURL(/mePages\/payers/)
  await app.open(`/pages/mePages/payers?id=${AA}`)
  await app.button('一键收款').tap()
  await app.button('确认收款').tap()
  await app.button('确认').tap()
  // Polled, since the tap returns before the server has dealt with it. Missing dues give undefined
  // and keep it waiting.
  await expect.poll(() => app.activityOf(AA).dues?.every(({ isPaid }) => isPaid)).toBe(true)
})

test('the organiser shares the costs, and finds them again', async ({ app }) => {
  await open(app, AA, ORGANISER)
  await app.button('一键收款').tap()
  await app.says('请先计算活动费用')
  await expect(app.top.getByRole('heading', { name: '活动费用' })).toBeInViewport()

  // Typed key by key, with a Chinese full stop and a unit, which must come out as 33.3.
  await app.top.getByLabel('场馆费', { exact: true }).pressSequentially('33。3元')
  await app.top.getByLabel('场馆费加一').tap()
  await app.top.getByLabel('场馆费加一').tap()
  await expect(app.top).toContainText('￥99.90')
  await app.button('一键收款').tap()
  await expect(app.page).toHaveURL(/mePages\/payers/)
  // In floating point 33.3 * 3 is 99.89999999999999 and the comparison is exact, so the total has
  // to be rounded.
  expect(app.activityOf(AA).costs).toMatchObject({ totalCost: 99.9, unitPlaceCost: 33.3, placeCount: 3 })

  await app.page.goBack()
  await expect(app.top.getByRole('heading', { name: '收款明细' })).toBeAttached()
  await expect(app.top.getByLabel('场馆费', { exact: true })).toHaveValue('33.3')

  await app.top.getByLabel('场馆费', { exact: true }).fill('40')
  await app.button('报名详情').tap()
  await expect(app.page).toHaveURL(/signUp_member_detail/)
  // Waited for from before the step back, or a quick reply could be missed. Only after it does the
  // 40 prove that fresh data, still at 33.3, does not overwrite unsaved input.
  const reloaded = app.page.waitForResponse(/getReceivePaymentInfo/)
  await app.goBack()
  await reloaded
  await expect(app.top.getByLabel('场馆费', { exact: true })).toHaveValue('40')
})

test.describe('an unpaid sign-up', () => {
  test('is paid at the second try', async ({ app }) => {
    await open(app, UNPAID, DEER)
    await expect(app.top).toContainText(/请在 \d\d分种\d\d秒内 完成支付/)
    await app.button('继续支付').tap()
    await app.provider.getByRole('button', { name: '关闭' }).tap()
    await app.says('已取消支付')

    await app.button('继续支付').tap()
    await app.provider.getByRole('button', { name: '确认支付' }).tap()
    await app.says('支付成功')
    await expect(app.button('继续支付')).toBeHidden()
    expect(deerOf(app).payStatus).toBe(1)
  })

  test('is paid in the union-pay program, which tells nothing', async ({ app }) => {
    deerOf(app).payType = 8
    await open(app, UNPAID, DEER)
    await app.button('继续支付').tap()
    await app.button(/支付 ¥42.00/).tap()
    await app.says('支付成功')
    await expect(app.button('继续支付')).toBeHidden()
  })

  test('can be paid until the server says otherwise, though the clock of the phone is fast', async ({ app }) => {
    await open(app, UNPAID, DEER)
    await expect(app.top).toContainText('完成支付')
    const answered = app.page.waitForResponse(/activity\/detail\?/)
    // Moves the clock of the page alone. The server counts by the test's own time, so there the
    // sign-up is still open.
    await app.page.clock.fastForward('24:00:10')
    await answered
    await expect(app.page.locator('.layer.mask')).toBeHidden()
    await expect(app.top).not.toContainText('完成支付')
    // Now the term has run out by the server's clock as well, and the same button leads back to
    // signing up.
    deerOf(app).expiresAt = 0
    await app.button('继续支付').tap()
    await expect(app.button('活动报名')).toBeVisible()
  })
})

test('an organiser calls an insured activity off, and everybody gets his money back', async ({ app }) => {
  const activity = app.activityOf(AHEAD)
  Object.assign(app.server.world.managerInsurances[0]!, {
    clubId: activity.settings.clubId,
    activityId: AHEAD,
    effectiveDate: '2026-12-24 00:00:00',
  })
  // Needs an entry paid from the wallet, for its refund can be read off the balance.
  const byWallet = activity.entries.find(({ payType, payStatus }) => payType === 3 && payStatus === 1)!
  const { wallet } = app.userOf(byWallet.userId)
  await open(app, AHEAD, ORGANISER)
  await app.button('更多').tap()
  await app.button('解散活动').tap()
  await app.button('确认').tap()
  await app.says('请输入取消原因')

  await app.page.getByPlaceholder('请输入取消原因').fill('场馆停电')
  await app.button('确认').tap()
  await app.button('去退保').tap()
  await app.button('返回朗跃').tap()
  await app.loseRequest('/activity/stopActivity*')
  await app.button('取消活动').tap()
  await app.says('网络异常，请稍后重试')
  // He need not begin again.
  await app.button('确认').tap()
  await app.button('取消活动').tap()
  await expect(app.top.getByAltText('已取消')).toBeVisible()
  // This is the object fetched at the start, so the check relies on the server changing it in
  // place.
  expect(activity).toMatchObject({ activityStatus: 1, cancelReason: '场馆停电' })
  expect(app.userOf(byWallet.userId).wallet).toBe(wallet + byWallet.payAmount)
})

/** With scores still missing. */
const RUNNING_MATCH = 30

test('a running match is shown at once, but only once', async ({ app }) => {
  const { match } = app.activityOf(RUNNING_MATCH)
  await open(app, RUNNING_MATCH, 7)
  await expect(app.page).toHaveURL(/matchPages\/match-outs/)
  // Going back must not lead to the match again, or the button below could not be reached.
  await app.page.goBack()
  await app.button('结束比赛').tap()
  await expect(app.page.getByText('还有比赛未录入比分')).toBeVisible()
  await app.button('确认结束').tap()
  await expect(app.page).toHaveURL(/matchPages\/update-photo/)
  expect(match!.matchStatus).toBe(3)
})
