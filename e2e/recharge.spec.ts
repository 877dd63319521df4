/*
 * Pays money into the wallet, both directly and on the way to signing up for an activity that asks
 * a deposit. The tests store a token and mostly a `simulatedPhone` setting before opening a page,
 * then press through the pay sheet. That setting decides how a payment ends, while tests without
 * one act in the provider's window. What counts in the end is the server's side: amounts paid,
 * entries, orders and the wallet.
 */
import { type App, expect, test } from './app'

/** An AA activity with a deposit of 20 yuan for each. */
const AA = 2004
/** 糖糖 has 18.80 yuan in the wallet and no card of the club. */
const USER = 5

const amount = (app: App) => app.top.getByPlaceholder('自定义')

async function openSheet(app: App) {
  await app.top.getByRole('button', { name: /^充值/ }).click()
}

/** From the activity to the recharge page, which is to pay the deposit. */
async function openDeposit(app: App, phone = {}) {
  await app.store({ TOKEN: `user-${USER}`, simulatedPhone: phone })
  await app.open(`/pages/homePages/activity_details?id=${AA}`)
  await app.button('活动报名').click()
  await app.acceptTerms()
}

async function submit(app: App) {
  await app.button('提交报名').click()
  await app.button('充值【我的钱包】').click()
  await expect(app.page).toHaveURL(/wallet-recharge/)
}

test('who cancels the deposit pays it at the second try, and has signed up once', async ({ app }) => {
  await openDeposit(app)
  await app.button('男 添加').click()
  await submit(app)
  // The user and the friend added above owe 20 yuan each, so the field already holds 40.
  await expect(amount(app)).toHaveValue('40')
  await openSheet(app)
  await app.button('确认支付').dblclick()
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')

  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await expect(app.top).toContainText('报名成功')
  // The cancelled try leaves no amount behind, in spite of the double click.
  expect(app.paidAmounts).toEqual([40])
  expect(app.entriesOf(AA, USER)).toMatchObject([
    { payStatus: 1, payType: 0 },
    { payStatus: 1, friend: { sex: 1 } },
  ])
  // The 40 yuan went into the deposit, so the wallet stands where it began.
  expect(app.userOf(USER).wallet).toBe(18.8)
  await app.goBack()
  await expect(app.page).toHaveURL(/activity_details/)
  expect(await app.page.evaluate(() => localStorage.getItem('signUpParams'))).toBeNull()
})

test.describe('a deposit that the server learns of late is paid once', () => {
  // Leaves a payment that the page has given up on but the server then learns of. The order of
  // steps matters: settled before 支付失败 shows, the order could be reported as paid and there would
  // be no second try to test. No friend is added here, so the deposit is 20.
  async function payUnconfirmed(app: App) {
    await openDeposit(app, { payment: 'silent' })
    await submit(app)
    await openSheet(app)
    await app.button('确认支付').click()
    await app.skipTo(app.page.getByText('支付失败'))
    app.settleLastOrder()
  }

  test('when the user pays again', async ({ app }) => {
    await payUnconfirmed(app)
    await app.button('确认支付').click()
    await expect(app.top).toContainText('报名成功')
    expect(app.paidAmounts).toEqual([20])
  })

  test('when he goes back and signs up again', async ({ app }) => {
    await payUnconfirmed(app)
    // The first press closes the pay sheet.
    await app.goBack()
    await expect(app.button('确认支付')).toBeHidden()
    await app.goBack()
    await submit(app)
    await openSheet(app)
    await app.button('确认支付').click()
    await expect(app.page.getByText('您之前的支付已到账，无需重复支付')).toBeVisible()
    await app.page.getByText('确定', { exact: true }).click()
    await expect(app.page).toHaveURL(/activity_details/)
    expect(app.paidAmounts).toEqual([20])
    expect(app.entriesOf(AA, USER)).toHaveLength(1)
  })
})

test('another amount is another recharge, while the server does not know of the first', async ({ app }) => {
  await app.store({ TOKEN: `user-${USER}`, simulatedPhone: { payment: 'silent' } })
  await app.open('/pages/mePages/wallet-recharge')
  // Both amounts end unconfirmed, and the second differs from the first, so it may start an order
  // of its own.
  for (const yuan of ['50', '20']) {
    await amount(app).fill(yuan)
    await openSheet(app)
    await app.button('确认支付').click()
    await app.skipTo(app.page.getByText('支付失败'))
    await app.says('支付失败')
    await app.button('关闭').click()
  }
  await openSheet(app)
  await app.button('确认支付').click()
  await app.says('您之前的支付正在确认，请稍后再试')
  // The third try repeats 20 and is put off. Had it made an order too, the last two would be 20
  // and 20 instead of 50 and 20.
  expect(app.server.world.orders.list.slice(-2).map((order) => order.amount)).toEqual([50, 20])
})

test('a recharge fills the wallet, and tells beforehand what a withdrawal costs', async ({ app }) => {
  await app.store({ TOKEN: `user-${USER}`, simulatedPhone: { payment: 'cancel' } })
  await app.open('/pages/mePages/wallet-recharge')
  await app.button('200元').click()
  // The second click on the same amount takes the choice back, hence the request to choose one.
  await app.button('200元').click()
  await openSheet(app)
  await app.button('确认支付').click()
  await app.says('请选择支付金额')
  await app.button('关闭').click()
  await app.button('200元').click()
  // Entering the field for an own amount drops the preset of 200.
  await amount(app).focus()
  await expect(app.top.getByRole('button', { name: /^充值/ })).not.toContainText('200')

  // Values on both sides of each step: no fee is told below 100, 1% from 100, and 1.5% from 500.
  // The simulated phone cancels these payments, so the wallet is untouched until the last
  // recharge.
  for (const [typed, rate] of [
    ['99.99', ''],
    ['100', '1%'],
    ['499.99', '1%'],
    ['500', '1.5%'],
  ] as const) {
    await amount(app).fill(typed)
    await openSheet(app)
    await app.button('确认支付').click()
    // Without a rate no confirmation is expected, and the cancelled payment must follow at once.
    if (rate) {
      await expect(app.top).toContainText(`抽取${rate}交易费率`)
      await app.button('确认充值').click()
    }
    await app.says('已取消支付')
    await app.button('关闭').click()
  }

  // Ends the simulated cancelling, so that the last payment can be confirmed in the provider's
  // window.
  await app.page.evaluate(() => localStorage.removeItem('simulatedPhone'))
  await amount(app).fill('0')
  await amount(app).press('Enter')
  await app.says('请输入充值金额')
  await amount(app).fill('0.01')
  await openSheet(app)
  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await app.says('充值成功')
  // 18.80 + 0.01. `toBe` compares exactly, so a remainder from adding decimals would not pass.
  expect(app.userOf(USER).wallet).toBe(18.81)
})

test('a recharge says that it worked once the user is back from what a message opened', async ({ app }) => {
  await app.store({ TOKEN: 'user-7', simulatedPhone: { payment: 'silent' } })
  await app.open('/pages/mePages/wallet')
  await app.button('充值').tap()
  await app.top.getByRole('button', { name: '50元', exact: true }).tap()
  await app.top.getByRole('button', { name: /^充值/ }).tap()
  await app.button('确认支付').tap()
  await expect(app.page.getByText('支付中')).toBeVisible()
  // He has left the provider.
  await app.page.waitForRequest(/getStatus/)
  await app.tapMessage(3)
  await expect(app.page).toHaveURL(/activity_details/)
  app.settleLastOrder()
  // Moves the page's clock on by five seconds, so its timers run while the activity covers the
  // recharge. The success must not be announced over that other page.
  await app.page.clock.runFor(5000)
  await expect(app.page.getByText('充值成功')).toBeHidden()
  await app.goBack()
  await app.says('充值成功')
  // The `$` tells the wallet from wallet-recharge: after the message the user is on the page he
  // began from.
  await expect(app.page).toHaveURL(/mePages\/wallet$/)
})
