/*
 * Plays sign-ups from the form to the result, with the payments, refusals and failures that can
 * come between. The usual path is openForm, submit, confirmPayment and expectSuccess: submit leads
 * to the pay sheet that confirmPayment needs, and some payments must be confirmed once more at the
 * provider. Tests change the server's live objects before or in the middle of this path to make a
 * price, a date or a place change under the user. What counts in the end is the server's side,
 * such as paidAmounts, entries and balances, since a message alone does not prove that money moved
 * once.
 */
import { type App, expect, test } from './app'

/** The main demonstration user: in two clubs with a card, 520 yuan in the wallet. */
const USER = 7

const cardOf = (app: App, clubId: number) => app.clubOf(clubId).members.find(({ userId }) => userId === USER)!

/**
 * The token and the behaviour of the simulated phone are stored before the page opens, so they are
 * there when the app starts. Called again, it opens another form for the same user.
 */
async function openForm(app: App, id: number, phone = {}) {
  await app.store({ TOKEN: `user-${USER}`, simulatedPhone: phone })
  await app.open(`/pages/homePages/signUp?id=${id}`)
  await app.acceptTerms()
}

/**
 * Does not wait for an outcome. Depending on the activity, a pay sheet, a question or a refusal
 * follows, and the caller has to expect the right one.
 */
const submit = (app: App) => app.button('提交报名').click()
const confirmPayment = (app: App) => app.paySheet.getByText('确认支付').click()
const expectSuccess = (app: App) => expect(app.page).toHaveURL(/after-sigup/)

test('who cancels the payment pays at the second try, and only once', async ({ app }) => {
  await openForm(app, 1)
  await expect(app.top).toContainText('¥36.50')
  await submit(app)
  await confirmPayment(app)
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')
  // Cancelling must leave no entry behind. The pay sheet stays open, which is why the second try
  // confirms at once without another submit.
  expect(app.entriesOf(1, USER)).toEqual([])

  await confirmPayment(app)
  await app.provider.getByText('确认支付').click()
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([36.5])
  // The amount of 36.50 taken above is made up of 31.50 for the place and 5 for the premium.
  expect(app.entriesOf(1, USER)).toMatchObject([{ payStatus: 1, payAmount: 31.5, premium: 5 }])
})

test.describe('money goes the way that the activity takes', () => {
  test('nothing for a free one', async ({ app }) => {
    await openForm(app, 21)
    await expect(app.top).toContainText('免费')
    await submit(app)
    await expect(app.page.getByText('微信支付')).toBeHidden()
    await confirmPayment(app)
    await expectSuccess(app)
    expect(app.userOf(USER).wallet).toBe(520)
  })

  test('from the wallet, once for two taps', async ({ app }) => {
    await openForm(app, 6)
    // Both steps are clicked twice. One payment of 128 turns 520 into 392; a second one would
    // leave 264.
    await app.button('提交报名').dblclick()
    await app.paySheet.getByText('确认支付').dblclick()
    await expectSuccess(app)
    expect(app.userOf(USER).wallet).toBe(392)
  })

  test('from the club card, at the member price', async ({ app }) => {
    // Copied as a number before the payment, because cardOf returns the live object whose amount
    // changes.
    const before = cardOf(app, 1).amount
    await openForm(app, 14)
    await submit(app)
    await confirmPayment(app)
    await expectSuccess(app)
    // Compared with a tolerance, since subtracting decimal fractions is not exact in floating
    // point.
    expect(cardOf(app, 1).amount).toBeCloseTo(before - 37.8, 9)
  })

  test('as a deposit for an AA activity', async ({ app }) => {
    Object.assign(app.activityOf(3).settings, { bondWay: 0 })
    await openForm(app, 3)
    await submit(app)
    await expect(app.page.getByText('AA活动报名说明')).toBeVisible()
    await app.button('确认报名').click()
    await expectSuccess(app)
    expect(app.paidAmounts).toEqual([9.9])
  })

  test('in advance by WeChat, where it is settled later and the wallet is short', async ({ app }) => {
    const { page } = app
    // With 40 in the wallet and nothing on the card, neither covers the 60 to be paid in advance.
    // The wallet must stay at 40, so it is not used for a part either.
    app.userOf(USER).wallet = 40
    cardOf(app, 2).amount = 0
    app.activityOf(4).entries = []
    await openForm(app, 4)
    await expect(app.top).toContainText('¥ --')
    await page.getByText('进阶组').click()
    await submit(app)
    await app.button('确认预付').click()
    await app.provider.getByText('确认支付').click()
    await expectSuccess(app)
    expect(app.paidAmounts).toEqual([60])
    expect(app.userOf(USER).wallet).toBe(40)
  })
})

test('who fills the card of a club that takes no other deposit signs up with it', async ({ app }) => {
  await app.signInAs(9)
  await app.open('/pages/homePages/signUp?id=3')
  await app.acceptTerms()
  await submit(app)
  await app.button('去充值').click()
  await app.button(/300元/).click()
  await app.button('立即充值').click()
  await app.provider.getByText('确认支付').click()
  await app.says('充值成功')
  await submit(app)
  await app.button('确认报名').click()
  await expectSuccess(app)
  // The 300 filled in less the deposit of 9.90 that this activity takes.
  expect(app.clubOf(2).members.find(({ userId }) => userId === 9)!.amount).toBe(290.1)
})

test('the disclaimer opens in the middle of a sign-up, without a network too, and leaves the form as it was', async ({
  app,
  page,
}) => {
  // The wait is set up before the page opens, so a script that loads early is not missed. It has
  // to be finished before all requests are cut off below, as the disclaimer must then open from
  // what is already loaded.
  const code = page.waitForResponse(/assets\/xy-.*js/)
  await openForm(app, 9)
  await app.button('重新编辑').click()
  const idNumber = app.top.getByPlaceholder('请输入身份证号')
  await idNumber.fill('330106')
  await code
  await page.route('**', (route) => route.abort())
  await app.button('《免责声明》').click()
  // A list demands exactly these five headings in this order. The patterns match a part of the
  // text, the plain string all of it.
  await expect(app.top.getByRole('article').getByRole('heading')).toHaveText([
    /请您仔细阅读/,
    /^一、/,
    /^二、/,
    /^三、/,
    '四、参赛承诺书：',
  ])
  await app.goBack()
  await expect(idNumber).toHaveValue('330106')
  await expect(app.top.getByRole('checkbox', { name: '我已仔细阅读并同意' })).toBeChecked()

  // The network has to be back before another form can be opened. This activity shows a disclaimer
  // without the athlete's pledge.
  await page.unroute('**')
  await openForm(app, 8)
  await app.button('《免责声明》').click()
  await expect(app.top).toContainText('三、特别提醒')
  await expect(app.top).not.toContainText('参赛承诺书')
})

// Nothing is stored beforehand: account, profile, membership and level all come about through the
// pages. openForm is of no use here, because it would sign in the main user instead.
test('a newcomer joins a pro club, tells his level and signs up for its activity', async ({ app }) => {
  const { page } = app
  await app.open('/pages/loginPages/login')
  await app.top.getByPlaceholder(/^手机号/).fill('13912345678')
  await app.button('获取验证码').tap()
  await app.top.getByPlaceholder('验证码').fill('123456')
  await app.top.getByRole('checkbox').tap()
  await app.button('登录/注册').tap()
  await app.top.getByPlaceholder('昵称').fill('新来的')
  await app.button('默认头像2').tap()
  await app.button('提交').tap()
  await app.button('女').tap()
  await app.button('完成').tap()
  await expect(page).toHaveURL(/home\/home$/)

  await app.open('/pages/homePages/club_details?id=1')
  await app.button('加入').tap()
  await app.says('加入成功')
  await app.open('/pages/homePages/activity_details?id=14')
  await app.button('活动报名').tap()
  await app.acceptTerms()
  await submit(app)
  await app.says('请选择级别')
  await app.button(/^级别/).tap()
  await app.button('等级选择').tap()
  await app.button('L3').tap()
  await app.button('确认').tap()
  await submit(app)
  await confirmPayment(app)
  await app.provider.getByText('确认支付').tap()
  await expectSuccess(app)
})

test('who waits for a place is told so, and comes back to the activity', async ({ app }) => {
  const { page } = app
  await app.signInAs(USER)
  await app.open('/pages/homePages/activity_details?id=11')
  await app.button('等位报名').click()
  await app.acceptTerms()
  await submit(app)
  await confirmPayment(app)
  await expect(page.getByText('已报名等位')).toBeVisible()
  // However it is closed: staying on the form would lead to a second order.
  await page.getByRole('button', { name: '关闭' }).last().click()
  await expect(page).toHaveURL(/activity_details/)
  // A waiting place is paid for like any other, in full and once.
  expect(app.paidAmounts).toEqual([54])
})

test('who pays the price for women is one by his profile, too', async ({ app }) => {
  Object.assign(app.activityOf(14).settings, { isFemaleDiscount: 1, femaleDiscountAmount: 5 })
  await app.signInAs(3)
  await app.open('/pages/homePages/signUp?id=14')
  await app.acceptTerms()
  await app.top.getByRole('button', { name: '修改' }).nth(1).click()
  await app.top.getByRole('radio', { name: '女' }).click()
  const reply = '**/user/saveFrontUser*'
  // Saving the changed profile fails at first, and the sign-up must stop there. After the route is
  // lifted, the same submit saves and goes on to the payment.
  await app.page.route(reply, (route) => route.abort())
  await submit(app)
  await app.says('网络异常，请稍后重试')
  await app.page.unroute(reply)
  await submit(app)
  await confirmPayment(app)
  await expectSuccess(app)
  expect(app.userOf(3).sex).toBe(0)
})

test('who loses the last place while he fills in the form is asked before he pays', async ({ app }) => {
  await openForm(app, 14)
  const { groups, settings, entries } = app.activityOf(14)
  // Sets the size of the group relative to its present entries, so the test does not depend on how
  // many there are. With 0 the group is full, with 1 a single place is free.
  const leavePlaces = (count: number) => (groups[0]!.needMemberNum = entries.length + count)
  leavePlaces(0)
  await submit(app)
  await expect(app.page.getByText('名额已满，是否等位报名？')).toBeVisible()
  await app.button('取消').click()
  leavePlaces(1)
  // The friend makes it two people for one free place, so the question must speak of one who has
  // to wait.
  await app.top.getByRole('button', { name: '男 添加' }).click()
  await submit(app)
  await expect(app.page.getByText('名额不足，其中1人需要等位，是否继续报名？')).toBeVisible()
  await app.button('取消').click()
  leavePlaces(0)
  // Without a queue there is nothing to ask: a full group is a plain refusal.
  settings.isAllowQueue = 0
  await submit(app)
  await app.says('当前分组成员已满，无法报名！')
  expect(app.paidAmounts).toEqual([])
})

// Makes one test for each request during which the place can get lost: the look at the activity
// before paying, and the order itself.
for (const [when, call] of [
  ['while he chooses how to pay', '**/activity/getApplyInfo*'],
  ['in the very moment of paying', '**/activity/applyActivity'],
]) {
  test(`who loses it ${when} reads that he waits`, async ({ app }) => {
    await openForm(app, 14)
    await submit(app)
    await expect(app.paySheet).toBeVisible()
    // The group fills up just as the request passes by. The fallback then hands the request on, so
    // it is answered from the changed state.
    await app.page.route(call!, (route) => {
      const { groups, entries } = app.activityOf(14)
      groups[0]!.needMemberNum = entries.length
      return route.fallback()
    })
    await app.paySheet.getByText('个人钱包').click()
    await app.paySheet.getByText('确认支付').click()
    // Only the earlier request leaves time to ask. When the place goes with the order itself, the
    // user learns of the waiting from the result.
    if (call!.includes('getApplyInfo')) await app.button('等位报名').click()
    await expect(app.page.getByText('已报名等位')).toBeVisible()
  })
}

test('whose price changes while he pays reads so, and pays the new one, but does not wait for a place unasked', async ({
  app,
}) => {
  const { settings, groups, entries } = app.activityOf(24)
  // The early discount of 5 brings the price of 42 down to the 37 shown first. It has to be set
  // before the form opens, so that the user reads the lower price.
  Object.assign(settings, { isEarlyDiscount: 1, earlyDiscountAmount: 5, earlyDay: 1, earlyTime: '12:00' })
  await openForm(app, 24)
  await submit(app)
  await expect(app.paySheet).toContainText('¥37.00')
  // The discount ends and the group fills up while the first order is on its way. The handler
  // stays in place for later orders, where it sets the same things again.
  await app.page.route('**/activity/applyActivity', (route) => {
    settings.isEarlyDiscount = 0
    groups[0]!.needMemberNum = entries.length
    return route.fallback()
  })
  await app.paySheet.getByText('个人钱包').click()
  await confirmPayment(app)
  await app.says('报名费用已变动，请返回重新选择')
  await expect(app.paySheet).toContainText('¥42.00')
  // Confirming the new price is not yet a consent to wait. That takes a question of its own, and
  // only afterwards are the 42 paid, once.
  await confirmPayment(app)
  await app.button('等位报名').click()
  await expect(app.page.getByText('已报名等位')).toBeVisible()
  expect(app.paidAmounts).toEqual([42])
})

test('nobody pays for another day than the one that he has read', async ({ app }) => {
  const activity = app.activityOf(14)
  // Adds to the present start each time, so the two calls below move the activity by four days in
  // all.
  const moveOn = (days: number) => Object.assign(activity, { start: activity.start + days * 24 * 60 * 60 * 1000 })
  await openForm(app, 14)
  // The form already shows the old day when the activity moves, so submitting must ask first.
  // Cancelling brings the new day into the form, and the next submit passes without a question.
  moveOn(3)
  await submit(app)
  await expect(app.page.getByText('活动时间已改为1月1日 周五')).toBeVisible()
  await app.button('取消').click()
  await expect(app.top).toContainText('2027-01-01 07:00 前可取消报名')
  await submit(app)
  await expect(app.paySheet).toBeVisible()
  // The second move comes while the pay sheet is open, so this time the question has to appear
  // between the confirmation and the payment.
  moveOn(1)
  await confirmPayment(app)
  await app.button('继续报名').click()
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([37.8])
})

test('nobody pays another price than the one that he has read', async ({ app }) => {
  await openForm(app, 14)
  await submit(app)
  await expect(app.paySheet).toContainText('37.80')
  // Raised behind the open pay sheet. The sheet has to take up the new price, where 62 becomes
  // 55.80, nine tenths of it, and nothing may be paid until that is confirmed.
  app.activityOf(14).groups[0]!.applyAmount = 62
  await confirmPayment(app)
  await app.says('费用有变动，请确认后再提交')
  await expect(app.paySheet).toContainText('55.80')
  expect(app.paidAmounts).toEqual([])
  await confirmPayment(app)
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([55.8])
})

test('who has signed up on another phone meanwhile does not pay for his place again', async ({ app }) => {
  await openForm(app, 14)
  // Both forms are open before either of them pays, so the first phone still believes that the
  // user has no place.
  const other = await app.otherPhone()
  await openForm(other, 14)
  await submit(other)
  await confirmPayment(other)
  await expectSuccess(other)
  await submit(app)
  await confirmPayment(app)
  await expect(app.page.getByText('您已报名，无需重复支付')).toBeVisible()
  await app.button('确定').click()
  await expect(app.page).toHaveURL(/activity_details/)
  expect(app.paidAmounts).toEqual([37.8])
})

test('who has paid hears so, though the page that says it does not load', async ({ app }) => {
  // Set before anything opens, so that the success page cannot load at any time. The user has to
  // get the message on the activity page instead.
  await app.page.route(/after-sigup/, (route) => route.abort())
  await app.signInAs(10)
  await app.open('/pages/homePages/activity_details?id=14')
  await app.button('活动报名').tap()
  await app.acceptTerms()
  await app.button('提交报名').tap()
  await app.provider.getByRole('button', { name: '确认支付' }).tap()
  await app.says('报名成功')
  await expect(app.button('代好友报名')).toBeVisible()
  await expect(app.page).toHaveURL(/activity_details$/)
})

test('a payment that the server learns of late is not asked for again', async ({ app }) => {
  // With this phone the app reports a failed payment after a while, although the money may still
  // arrive.
  await openForm(app, 1, { payment: 'silent' })
  await submit(app)
  await confirmPayment(app)
  await app.skipTo(app.page.getByText('支付失败'))
  // The payment reaches the server only now. The next confirmation has to find the order paid
  // instead of charging 36.50 again.
  app.settleLastOrder()

  await confirmPayment(app)
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([36.5])
})

test('who has paid for the last place does not read that he waits', async ({ app }) => {
  const { groups, entries } = app.activityOf(1)
  // One place is left, and the user's own entry takes it. When he submits again the group is full
  // because of himself, which must not be mistaken for having to wait.
  groups[0]!.needMemberNum = entries.length + 1
  await openForm(app, 1, { payment: 'silent' })
  await submit(app)
  await confirmPayment(app)
  await app.skipTo(app.page.getByText('支付失败'))
  app.settleLastOrder()
  await app.page.getByRole('button', { name: '关闭' }).last().click()
  await submit(app)
  await confirmPayment(app)
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([36.5])
})

test.describe('a lost reply costs nobody money twice', () => {
  test('the order is found at once', async ({ app }) => {
    await openForm(app, 14)
    await submit(app)
    // Set after the submit, just before the order goes out. The order itself counts on the server,
    // as the single payment of 37.80 shows, and the app must find it without hearing the answer.
    await app.loseReply('/activity/applyActivity')
    await confirmPayment(app)
    await expectSuccess(app)
    expect(app.paidAmounts).toEqual([37.8])
  })

  test('nor does a friend who was added since pass for signed up', async ({ app }) => {
    const { page } = app
    await openForm(app, 14)
    await submit(app)
    // Here the app cannot ask afterwards either, so it can only report the network. The earlier
    // order has to be discovered at the next try.
    await app.loseNetworkDuring('/activity/applyActivity')
    await confirmPayment(app)
    await app.says('网络异常，请稍后重试')
    await app.findNetwork()
    await page.getByRole('button', { name: '关闭' }).last().click()
    await app.top.getByRole('button', { name: '男 添加' }).click()
    await submit(app)
    await confirmPayment(app)
    await expect(page.getByText('您之前的订单已提交成功，无需重复提交')).toBeVisible()
    await app.button('确定').click()
    await expect(page).toHaveURL(/activity_details/)
    expect(app.paidAmounts).toEqual([37.8])
    // The friend was added after the order that got through, so that order holds one entry only
    // and the app may not claim more.
    expect(app.entriesOf(14, USER)).toHaveLength(1)
  })
})

test('an order that a slow platform still works on is not sent again after a restart of the app', async ({ app }) => {
  // The order arrives but its answer is kept back. The list of held replies thus also counts how
  // many orders were sent.
  const held = await app.holdReplies(/activity\/applyActivity/)
  await openForm(app, 14)
  await submit(app)
  await confirmPayment(app)
  await expect.poll(() => held.length).toBe(1)
  // The reload wipes everything the page had in memory, so the knowledge of a pending order has to
  // outlive it.
  await app.page.reload()
  await app.acceptTerms()
  await submit(app)
  await confirmPayment(app)
  await app.skipTo(app.page.getByText('您之前的订单正在确认，请稍后再试'))
  held[0]!()
  await expect.poll(() => app.paidAmounts).toEqual([37.8])
  await confirmPayment(app)
  await app.skipTo(app.page.getByText(/^您之前的订单/))
  await app.button('确定').click()
  await expect(app.page).toHaveURL(/activity_details/)
  // One held reply and one payment: neither of the two later confirmations has sent another order.
  expect([held.length, app.paidAmounts]).toEqual([1, [37.8]])
})

test('who lacks a level or an answer is asked for it, and pays with the insurance', async ({ app }) => {
  const { page } = app
  app.activityOf(20).entries = []
  await openForm(app, 20)
  await submit(app)
  await expect(page.getByText('请选择级别').last()).toBeVisible()
  await app.top.getByText('选级别').click()
  await app.button('等级选择').click()
  // No level is picked in the list, so confirming takes the one that it offers, 萌新.
  await app.button('确认').click()
  await expect(app.top).toContainText('萌新')
  await submit(app)
  await app.says('请填写备注信息')
  await app.top.getByPlaceholder('例如170cm 60kg').fill('168cm 55kg')
  await app.top.getByPlaceholder('例如42').fill('38')
  await submit(app)
  await confirmPayment(app)
  await app.provider.getByText('确认支付').click()
  await expectSuccess(app)
  expect(app.paidAmounts).toEqual([304])
  // The answers are expected in the order of their fields in the form.
  const remarks = [{ value: '168cm 55kg' }, { value: '38' }]
  expect(app.entriesOf(20, USER)).toMatchObject([{ isBoughtInsure: 1, remarks }])
})

test('what decides the price is loaded, or nobody signs up', async ({ app }) => {
  const { page } = app
  const parts = ['activity/detailCurrUserData', 'insurance/confirmMemberInsure', 'activityRemark/getActRemark']
  await app.signInAs(USER)
  await app.open('/pages/homePages/signUp?id=1')
  await expect(app.top).toContainText('¥36.50')
  for (const part of parts) {
    // Each part fails once only, on the reload that follows. No price may be shown without it, and
    // loading again has to bring the price back.
    await page.route(`**/${part}*`, (route) => route.abort(), { times: 1 })
    await page.reload()
    await expect(app.top).toContainText('加载失败')
    await app.button('重新加载').click()
    await expect(app.top).toContainText('¥36.50')
  }
})

test('replies that nobody needs do not stop a sign-up', async ({ app }) => {
  for (const path of ['club/memberCardAmount', 'insurance/confirmMemberInsure', 'wallet/userWallet']) {
    // These replies do arrive, but as refusals, which is another case than a broken connection.
    await app.page.route(`**/${path}*`, (route) => route.fulfill({ json: { success: false, code: 500, message: '' } }))
  }
  // Paid at the place, without an insurance; 子墨 has no card of the club.
  app.activityOf(21).settings.paymentType = 0
  await app.signInAs(10)
  await app.open('/pages/homePages/signUp?id=21')
  await app.acceptTerms()
  await submit(app)
  await expectSuccess(app)
})

test('a balance that did not load is no empty one', async ({ app }) => {
  const { page } = app
  await page.route('**/wallet/userWallet', (route) => route.abort())
  await openForm(app, 6)
  await submit(app)
  await app.says('网络异常，请稍后重试')
  // An unknown balance must not open the sheet as if the wallet were empty. Once it has loaded,
  // the wallet is already selected and pays the 128.
  await expect(app.paySheet).toBeHidden()

  await page.unroute('**/wallet/userWallet')
  await submit(app)
  await expect(app.paySheet.getByRole('button', { name: '个人钱包' })).toHaveAttribute('aria-pressed', 'true')
  await confirmPayment(app)
  await expectSuccess(app)
  expect(app.userOf(USER).wallet).toBe(392)
})

test('tennis players choose their level, too', async ({ app }) => {
  await app.signInAs(USER)
  await app.open('/pages/homePages/description?sportId=9&level=1')
  await app.button('等级选择').click()
  await expect(app.button('L1.5')).toBeVisible()
})

test('who comes by a link signs in first, and goes on with the form', async ({ app }) => {
  await app.open('/pages/homePages/signUp?id=1')
  await app.button('去登录').click()
  // Signs in on the page where the link has led, so the app itself has to find the way back to the
  // form.
  await app.signInHere(USER)
  await expect(app.top).toContainText('¥36.50')
  await expect(app.top).toContainText('晴天')
  // His identity, as the insurance needs it.
  await expect(app.top).toContainText('*晴')
})
