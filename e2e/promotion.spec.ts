/*
 * Books promotions for clubs, coaches, brands and venues through the pages, then checks prices,
 * order states and money in the server's records. Submitting an order holds the chosen hours
 * before anything is paid, so many tests ask what becomes of them when the user goes back, a reply
 * is lost or a payment stays unanswered. The newest order is read as the last of `promotions`,
 * while the first one is there from the start. Payments through the provider are counted in
 * `app.paidAmounts`, those from the wallet by the balance that is left.
 */
import { type App, expect, test } from './app'

const total = (app: App) => app.top.locator('.ly-bottom-bar')

/**
 * Adds a copy of the first promotion under another user straight to the server's records, so the
 * open page learns nothing of it until it asks. The copy is shallow: lists not replaced through
 * `what` are shared with the original. It also becomes the last entry, the one that
 * `promotions.at(-1)` finds.
 */
function boughtBySomebody({ server }: App, what: Partial<App['server']['world']['promotions'][number]>) {
  const { promotions } = server.world
  promotions.push({ ...promotions[0]!, userId: 5, ...what })
}

/**
 * Confirms whichever way of paying is already selected. When that is WeChat, the provider's own
 * window still has to be answered by the caller.
 */
async function pay(app: App) {
  await app.button('立即支付').tap()
  await app.button('确认支付').tap()
}

test('a club promotes an activity for some hours, and pays less from its promotion money', async ({ app, page }) => {
  app.clubOf(2).insureBadge = 4
  await app.signInAs(7)
  await app.open('/pages/putInAdPages/choose_activity?clubId=2')
  await app.button('第一步，选择推广活动').tap()
  await app.says('请选择活动')
  await app.top.locator('.activity').first().tap()
  await app.button('第一步，选择推广活动').tap()

  await app.button('提交订单').tap()
  await app.says('请选择投放时段')
  await app.button('首页推荐置顶 21:00').tap()
  await app.button('首页顶部广告 21:00').tap()
  // The first amount is what will be paid, the second the price without the reduction: 94.50 is
  // nine tenths of 105.00.
  await expect(total(app)).toContainText('￥94.50￥105.00')
  await app.button('提交订单').tap()
  await expect(app.top).toContainText('预定须知')

  // Who goes back gives his hours free, and may order them again.
  await app.goBack()
  // The hours are given back by a request that runs after the page has changed, hence the polling.
  // Ordering again before that could find them still held.
  await expect.poll(() => app.server.world.promotions.at(-1)!.state).toBe('dropped')
  await app.button('提交订单').tap()
  await app.button('立即支付').tap()
  await expect(app.paySheet).toContainText('94.50105.00')
  await app.button('确认支付').tap()
  await app.says('支付成功')
  await expect(page).toHaveURL(/myOrder\/orderList/)
  const { promotions, promotionFlow } = app.server.world
  expect(promotions.at(-1)!.state).toBe('paid')
  // Spending is a negative amount, and the newest movement is expected at the head of the list.
  expect(promotionFlow[0]!.amount).toBe(-94.5)
})

test('a coach is promoted and paid for by WeChat', async ({ app, page }) => {
  await app.signInAs(12)
  await app.open('/pages/putInAdPages/promotion_list')
  await app.button(/^推广教练/).tap()
  await app.top.locator('.coach').first().tap()
  await app.button('第一步，选择推广教练').tap()
  await app.button('找教练顶部广告 22:00').tap()
  await app.button('提交订单').tap()
  await pay(app)
  await app.provider.getByRole('button', { name: '确认支付' }).tap()
  await app.says('支付成功')
  await expect(page).toHaveURL(/myOrder\/orderList/)
  // The whole list is compared, so a second charge would fail the test as well as a wrong sum.
  expect(app.paidAmounts).toEqual([30])
})

test('a brand is shown on chosen days, which are paid from the wallet', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/putInAdPages/choose_brand')
  await app.button(/^首页顶部广告/).tap()
  await app.button('第一步，选择推广位置').tap()
  await expect(app.button('2026-12-25')).toBeDisabled()
  await app.button('2026-12-28').tap()
  await app.button('2026-12-29').tap()
  await app.button('下个月').tap()
  // Bought after the day was chosen but before the order is submitted, so only the reply to the
  // order can tell the page. One of two days is lost, and ￥300.00 for the other remains.
  boughtBySomebody(app, { type: 3, targetId: 2, city: '全国', promotionDate: '2026-12-29' })
  await app.button('提交订单').tap()
  await app.says('所选日期已被预订，请重新选择')
  await expect(total(app)).toContainText('￥300.00')
  await app.button('提交订单').tap()
  await app.button('立即支付').tap()
  await app.paySheet.getByRole('button', { name: /个人钱包/ }).tap()
  await app.button('确认支付').tap()
  await app.says('支付成功')
  await expect(page).toHaveURL(/upload_material/)
  // One day at 300 has been taken from a balance of 520. Both days would have cost more than the
  // wallet held.
  expect(app.userOf(7).wallet).toBe(220)
})

test('a running promotion is called off once, also when the reply gets lost', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/putInAdPages/promotion_act_order?id=1')
  await expect(app.top).toContainText('你的点击率为12.00%')
  // Has to be set up before the tap that sends the request. The page must still report success,
  // and the state on the server shows that the promotion was called off.
  await app.loseReply('/promotionOrder/cancelPromotion')
  await app.button('取消推广').tap()
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(page).toHaveURL(/myOrder\/orderList/)
  expect(app.server.world.promotions[0]!.state).toBe('cancelled')
})

test.describe('a payment without an answer is made once', () => {
  // Stops at the open payment sheet with the hour at 21:00 held by an order, so each test can
  // choose its way of paying and what goes wrong.
  async function bookVenue(app: App) {
    await app.open('/pages/putInAdPages/choose_time?id=3&sportId=1&type=2')
    await app.button('首页推荐置顶 21:00').tap()
    await app.button('提交订单').tap()
    await app.button('立即支付').tap()
  }

  test('by WeChat, also when he books anew', async ({ app }) => {
    await app.store({ TOKEN: 'user-7', simulatedPhone: { payment: 'silent' } })
    await bookVenue(app)
    await app.button('确认支付').tap()
    await app.skipTo(app.page.getByText('支付失败'))
    await app.goBack()
    await app.goBack()
    // The payment arrives only after the page has reported a failure and the user has gone back.
    // From then on the hour is sold and can't be chosen again.
    app.settleLastOrder()
    await expect(app.button('首页推荐置顶 21:00')).toBeDisabled()
    await app.button('首页推荐置顶 22:00').tap()
    await app.button('提交订单').tap()
    await pay(app)
    await app.button('确定').tap()
    await expect(app.page).toHaveURL(/myOrder\/orderList/)
    // Only the 45 for the first hour were charged. The attempt to pay for 22:00 ends at the list
    // of orders without a second payment.
    expect(app.paidAmounts).toEqual([45])
  })

  test('and gives no hours away where the provider said nothing', async ({ app }) => {
    await app.store({ TOKEN: 'user-7', simulatedPhone: { payment: 'noAnswer' } })
    await bookVenue(app)
    await app.button('确认支付').tap()
    await app.skipTo(app.page.getByText('支付失败'))
    await app.goBack()
    await app.goBack()
    await app.says('所选时间可能已为您的订单保留')
    // Without an answer the payment may still come, so the hour has to stay held. Settling the
    // order afterwards shows that it was not dropped.
    await expect(app.button('首页推荐置顶 21:00')).toBeDisabled()
    app.settleLastOrder()
    expect(app.server.world.promotions.at(-1)!.state).toBe('paid')
  })

  test('and does not pass for made because another promotion has ended', async ({ app }) => {
    await app.signInAs(7)
    await bookVenue(app)
    await app.paySheet.getByRole('button', { name: /个人钱包/ }).tap()
    // `times: 1` fails just the first attempt, so the second tap on the same button gets through.
    await app.page.route('**/promotionOrder/payOrder', (route) => route.abort(), { times: 1 })
    await app.button('确认支付').tap()
    await app.says('网络异常，请稍后重试')
    // A different promotion changes between the two attempts. That must not be read as a sign that
    // the first payment arrived, or the order would stay unpaid.
    app.server.world.promotions[0]!.state = 'cancelled'
    await app.button('确认支付').tap()
    await app.says('支付成功')
    expect(app.userOf(7).wallet).toBe(475)
  })

  test('from the wallet', async ({ app }) => {
    await app.signInAs(7)
    await bookVenue(app)
    await app.paySheet.getByRole('button', { name: /个人钱包/ }).tap()
    await app.loseReply('/promotionOrder/payOrder')
    await app.button('确认支付').tap()
    // No second tap follows: the page has to find out by itself that the payment went through. A
    // balance of 475 is 520 less one charge of 45.
    await expect(app.top).toContainText('推广中')
    expect(app.userOf(7).wallet).toBe(475)
  })
})

test('who loses the app while he pays finds his own hours free once he says that he has not', async ({ app }) => {
  await app.signInAs(7)
  const address = '/pages/putInAdPages/choose_time?id=3&sportId=1&type=2'
  await app.open(address)
  await app.button('首页推荐置顶 21:00').tap()
  await app.button('提交订单').tap()
  await pay(app)
  await expect(app.provider).toBeVisible()
  // Opening the address anew while the provider's window is up stands for losing the app in the
  // middle of a payment.
  await app.open(address)
  // This answer releases the hours, so 21:00 can be chosen again at once. Only the second attempt
  // is really paid.
  await app.button('未支付').tap()
  await app.button('首页推荐置顶 21:00').tap()
  await app.button('提交订单').tap()
  await pay(app)
  await app.provider.getByRole('button', { name: '确认支付' }).tap()
  await app.says('支付成功')
  expect(app.paidAmounts).toEqual([45])
})

test('hours that somebody else has bought meanwhile leave the choice', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/putInAdPages/choose_time?id=3&sportId=1&type=2')
  await app.button('首页推荐置顶 21:00').tap()
  await app.button('首页推荐置顶 22:00').tap()
  const position = 'recommendation'
  // The id is made up of position, day and hour, so it names the very slot that was chosen above.
  boughtBySomebody(app, {
    slots: [{ id: `2-${position}-2026-12-22-21`, position, hour: 21, price: 45, linePrice: 45 }],
  })
  await app.button('提交订单').tap()
  await app.says('所选时段已售出，请重新选择')
  await app.says('首页推荐置顶 21:00-22:00 已售出')
  // The two hours cost 45 and 30. Only the sold one leaves the choice, and the other can be
  // ordered without choosing it again.
  await expect(total(app)).toContainText('￥30.00')
  await app.button('提交订单').tap()
  await expect(app.top).toContainText('预定须知')
})

test('hours that an order may hold after a lost reply do not pass for sold', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/putInAdPages/choose_time?id=3&sportId=1&type=2')
  await app.button('首页推荐置顶 21:00').tap()
  // The order may exist although the page never hears of it. The hour leaves the choice and the
  // total falls to zero, but the message speaks of a hold and not of a sale.
  await app.loseReply('/promotionOrder/createOrder')
  await app.button('提交订单').tap()
  await app.says('所选时间可能已为您的订单保留')
  await expect(total(app)).toContainText('￥0.00')

  await app.button('首页推荐置顶 22:00').tap()
  await app.button('提交订单').tap()
  await expect(app.top).toContainText('预定须知')
  // Here the cancellation itself is lost, so the page can't know whether the hour is free and has
  // to give the same warning.
  await app.loseRequest('/promotionOrder/cancelPay')
  await app.goBack()
  await app.says('所选时间可能已为您的订单保留')
})

test('a balance that comes late does not replace the way that the user chose', async ({ app }) => {
  await app.signInAs(7)
  // Has to be in place before the page loads. `held` grows by one function for each reply kept
  // back, and calling that function lets the reply through.
  const held = await app.holdReplies(/clubPromotionWallet/)
  await app.open('/pages/putInAdPages/choose_time?id=4&sportId=1&type=1')
  await app.button('首页推荐置顶 21:00').tap()
  await app.button('提交订单').tap()
  await app.button('立即支付').tap()
  const weChat = app.paySheet.getByRole('button', { name: '微信支付' })
  await weChat.tap()
  await expect.poll(() => held.length).toBe(1)
  held[0]!()
  // Waiting for the balance to appear proves that the late reply was handled before the selection
  // is checked.
  await expect(app.paySheet).toContainText('可用：¥904.00')
  await expect(weChat).toHaveAttribute('aria-pressed', 'true')
})
