/*
 * Follows money into a club: a member's card, the promotion balance and the pro edition, paid
 * through the provider or from the wallet. The tests change prices, lose replies or let payments
 * arrive late, and then compare the amounts paid, the cards and the wallets on the server with
 * what should have been charged. Amounts are written out, so they depend on the prices in the
 * simulated server's data.
 */
import { type App, expect, test } from './app'

/** An AA activity of 晴天羽毛球社 whose deposit only the club card pays: 9.90. */
const CARD_ONLY = 3
const CLUB = 2
/** 子墨 has no card there; 晴天 runs the club. */
const NEWCOMER = 10
const OWNER = 7
/** Is sent there when he promotes an activity and the club has too little. */
const ADMINISTRATOR = 2

test('a newcomer fills his club card on the way to an activity that takes nothing else', async ({ app }) => {
  await app.signInAs(NEWCOMER)
  await app.open(`/pages/homePages/activity_details?id=${CARD_ONLY}`)
  await app.button('活动报名').click()
  await app.acceptTerms()
  await app.button('提交报名').click()
  await app.button('去充值').click()
  await app.button('立即充值').click()
  await app.says('请选择支付金额')
  await app.button(/^300元/).click()
  await app.button('立即充值').click()
  await app.provider.getByText('确认支付').click()
  // The recharge returns him to the form that he came from, where he can submit again without
  // filling it in anew.
  await app.says('充值成功')

  await app.button('提交报名').click()
  await app.button('确认报名').click()
  await expect(app.top).toContainText('报名成功')
  // The list also holds what is paid by card: 300 through the provider, then the deposit of 9.90,
  // which leaves 290.10.
  expect(app.paidAmounts).toEqual([300, 9.9])
  const member = app.clubOf(CLUB).members.find(({ userId }) => userId === NEWCOMER)!
  expect(member).toMatchObject({ amount: 290.1, discountLevel: 1 })
})

test('a typed amount that the server confirms late is charged once', async ({ app }) => {
  await app.store({ TOKEN: `user-${NEWCOMER}`, simulatedPhone: { payment: 'silent' } })
  await app.open(`/pages/clubPages/balance_recharge?id=${CLUB}&stays=1`)
  await app.top.getByPlaceholder('自定义').fill('88.50')
  await app.button('立即充值').click()
  await app.skipTo(app.page.getByText('支付失败'))
  // The payment reaches the server only after the page has given up on it. The next tap must
  // discover it and report success, not open a second payment of 88.50.
  app.settleLastOrder()
  await app.says('支付失败')
  await app.button('立即充值').click()
  await app.says('充值成功')
  expect(app.paidAmounts).toEqual([88.5])
})

test('nobody fills his card with another amount than the one that he has chosen', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/clubPages/balance_recharge?id=1')
  await app.button(/^500元/).click()
  // The offer of 500 that he has chosen becomes one of 800 on the server, while the page still
  // shows the old one.
  Object.assign(app.clubOf(1).levels[1]!, { rechargeAmount: 800 })
  // While the offers cannot be checked, the tap ends in a network message and nothing is charged.
  await app.page.route('**/clubLevel/rechargeList*', (route) => route.abort(), { times: 2 })
  await app.button('立即充值').click()
  await app.says('网络异常，请稍后重试')
  await app.button('立即充值').click()
  await app.says('充值优惠有变动，请确认后再支付')
  // The new amount is preselected but not yet paid; it takes one more tap, after he could read it,
  // to reach the provider.
  await expect(app.button(/^800元/)).toHaveAttribute('aria-pressed', 'true')
  await app.button('立即充值').click()
  await expect(app.provider).toContainText('¥800.00')
})

test('promotion money that was not paid at first is paid at the second try', async ({ app }) => {
  await app.signInAs(ADMINISTRATOR)
  await app.open(`/pages/clubPages/club_promotion_balance_recharge?clubId=${CLUB}`)
  const amount = app.button(/^300元/)
  await amount.click()
  // The second click takes the choice back, hence the demand for an amount below.
  await amount.click()
  await app.button('立即充值').click()
  await app.says('请选择支付金额')
  await amount.click()
  await expect(amount).toHaveAttribute('aria-pressed', 'true')
  await app.button('立即充值').click()
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')
  await app.button('立即充值').click()
  await app.provider.getByText('确认支付').click()
  await app.says('充值成功')
  // The cancelled attempt leaves no amount behind; only the second one was paid.
  expect(app.paidAmounts).toEqual([300])
})

test.describe('the pro edition', () => {
  const info = (app: App) => app.clubOf(CLUB).pro

  test('is bought from the wallet once, though the reply gets lost', async ({ app }) => {
    await app.signInAs(OWNER)
    app.userOf(OWNER).wallet = 100
    await app.open(`/pages/clubPages/club_major_details?clubId=${CLUB}`)
    await app.button('立即开通').click()
    await app.button('确定').click()
    await app.top.getByRole('radio', { name: /^12个月/ }).click()
    await app.top.getByRole('checkbox').click()
    await app.button('立即开通').click()
    await app.paySheet.getByText('个人钱包').click()
    await app.loseReply('/clubPro/createOrder*')
    await app.button('确认支付').click()
    await expect(app.page.getByText('感谢使用朗跃俱乐部专业版')).toBeVisible()
    // Twelve months cost 99, so one charge leaves 1 of the 100.
    expect(app.userOf(OWNER).wallet).toBe(1)
    await app.button('好的').click()
    await expect(app.top).toContainText('有效期至2027-12-22')
  })

  test('that was bought unnoticed for a month is not sold again for a year', async ({ app }) => {
    await app.signInAs(OWNER)
    app.userOf(OWNER).wallet = 200
    await app.open(`/pages/clubPages/club_major_details?clubId=${CLUB}`)
    await app.top.getByRole('radio', { name: /^1个月/ }).click()
    await app.top.getByRole('checkbox').click()
    await app.button('立即开通').click()
    await app.paySheet.getByText('个人钱包').click()
    // The month is bought on the server, but the page does not learn of it. He then goes back and
    // chooses a year, which must lead to the message about the earlier order and not to a second
    // purchase.
    await app.loseNetworkDuring('/clubPro/createOrder*')
    await app.button('确认支付').click()
    await app.says('网络异常')
    await app.findNetwork()
    await app.goBack()
    await app.top.getByRole('radio', { name: /^12个月/ }).click()
    await app.button('立即开通').click()
    await app.button('确认支付').click()
    await expect(app.page.getByText('您之前的订单已提交成功，无需重复提交')).toBeVisible()
    await app.button('确定').click()
    await expect(app.button('立即续费')).toBeVisible()
    // Only the month was charged: 200 − 14.90 = 185.10.
    expect(app.userOf(OWNER).wallet).toBe(185.1)
  })

  test('is no longer offered where it was missed, once a late payment has arrived', async ({ app }) => {
    await app.store({ TOKEN: 'user-4', simulatedPhone: { payment: 'silent' } })
    app.userOf(4).wallet = 100
    await app.open('/pages/clubPages/act_record?id=9')
    await app.button('导出').click()
    await app.button('导出').click()
    await app.button('专业版详情').click()
    await expect(app.top).toContainText('未开通专业版')
    await app.top.getByRole('checkbox').click()
    await app.button('立即开通').click()
    await app.button('确认支付').click()
    await app.skipTo(app.page.getByText('支付失败'))
    // The payment arrives after the page has reported a failure. The dialog on the export page,
    // which was opened before, still offers the edition.
    app.settleLastOrder()
    await app.goBack()
    await expect(app.paySheet).toBeHidden()
    await app.goBack()
    await app.page.getByRole('dialog', { name: '开通专业版' }).getByRole('checkbox').click()
    await app.button('立即开通').click()
    await app.paySheet.getByText('个人钱包').click()
    // Paying from the wallet this time must not hide the earlier payment through the provider: he
    // is told that it has arrived, and the wallet keeps its 100.
    await app.button('确认支付').click()
    await expect(app.page.getByText('您之前的支付已到账，无需重复支付')).toBeVisible()
    await app.button('确定').click()
    await expect(app.button('立即开通')).toBeHidden()
    // Works without another offer now, which shows that the page has taken over the new state.
    await app.button('导出').click()
    await expect(app.page.getByText('正在导出数据')).toBeVisible()
    expect(app.paidAmounts).toEqual([9.9])
    expect(app.userOf(4).wallet).toBe(100)
  })

  test('renews itself only as its manager wants it, whatever the network does', async ({ app }) => {
    await app.signInAs(OWNER)
    // Starts with the renewal switched on by the owner. Closing it must clear that name on the
    // server, even though the reply to the call is lost.
    app.clubOf(CLUB).pro = { expiresAt: Date.parse('2027-01-20'), renewedBy: OWNER }
    await app.open(`/pages/clubPages/club_major_auto_renew?clubId=${CLUB}`)
    await app.button('关闭').click()
    await app.loseReply('/clubPro/updateAutoRenewalStatus*')
    await app.button('确定关闭').click()
    await app.says('已关闭自动续费')
    expect(info(app)!.renewedBy).toBeUndefined()
    await expect(app.top).toContainText('未开通自动续费')
  })
})
