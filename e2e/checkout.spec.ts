/*
 * Checks that nobody pays twice, or unasked, for one thing. Each sale is a record of who buys,
 * where, how he gets to the paying tap and what shows success, so the same stories of cancelled,
 * late, lost and repeated payments run over very different pages. Opening a sale stores the
 * session first, then loads the page and makes the choice; paying is a separate step, so a test
 * can disturb the network or the order in between. Later tests cover tickets, dues, the wallet and
 * quick double taps, and judge by the amounts or the wallet on the server.
 */
import { type App, expect, NOW, test } from './app'

/** Something that is sold, up to the tap that pays for it by WeChat. */
interface Sale {
  user: number
  address: string
  /**
   * Must stop short of paying. It is run again after the page has asked the buyer to check what he
   * buys.
   */
  choose: (app: App) => Promise<unknown>
  pay: (app: App) => Promise<unknown>
  /** The call that creates the order. */
  order: string
  /** What shows that it is his. */
  success: string
}

const confirm = (app: App) => app.paySheet.getByText('确认支付').click()

const YEAR: Sale = {
  user: 1,
  address: '/pages/coach/coach_repay?id=2&type=2',
  async choose(app) {
    await app.button('确认无误，去支付').click()
    await app.paySheet.getByText('微信支付').click()
  },
  pay: confirm,
  order: '/clubSettled/renew',
  success: '支付成功',
}

const SALES: Record<string, Sale> = {
  'a friend’s place': {
    user: 10,
    address: '/pages/homePages/signUp?id=14&import_type=hang',
    async choose(app) {
      await app.acceptTerms()
      await app.top.getByRole('button', { name: '男 添加' }).click()
    },
    // Submitting the form is itself the paying tap here; no payment sheet has to be confirmed
    // first.
    pay: (app) => app.button('提交报名').click(),
    order: '/activity/newApplyActivity',
    success: '报名成功',
  },
  'a recharge': {
    user: 5,
    address: '/pages/mePages/wallet-recharge',
    async choose(app) {
      await app.button('50元').click()
      await app.top.getByRole('button', { name: /^充值/ }).click()
    },
    pay: confirm,
    order: '/createRechargeOrder*',
    success: '充值成功',
  },
  'a year of a listing': YEAR,
  'the pro edition': {
    user: 7,
    address: '/pages/clubPages/club_major_details?clubId=2',
    async choose(app) {
      await app.top.getByRole('radio', { name: /^1个月/ }).click()
      await app.top.getByRole('checkbox').check()
      await app.button(/^立即/).click()
    },
    pay: confirm,
    order: '/clubPro/createOrder*',
    success: '感谢使用朗跃俱乐部专业版',
  },
}

/** What is sold until a day that the page names. */
const NAMED_ENDS = [YEAR, SALES['the pro edition']]

/**
 * Signs in through the stored token and opens the sale up to its paying tap. Without a payment
 * mode the spread adds nothing, and the stored phone settings are not touched. Called a second
 * time in a test, it loads the page anew, as if the app had been closed.
 */
async function openSale(app: App, { user, address, choose }: Sale, payment?: string) {
  await app.store({ TOKEN: `user-${user}`, ...(payment && { simulatedPhone: { payment } }) })
  await app.open(address)
  await choose(app)
}

for (const [name, sale] of Object.entries(SALES)) {
  test.describe(`${name} is paid once`, () => {
    test('though the payment arrives after it was cancelled', async ({ app }) => {
      await openSale(app, sale)
      await sale.pay(app)
      await app.provider.getByRole('button', { name: '关闭' }).click()
      await expect(app.provider).toBeHidden()
      await expect(app.page.locator('.layer.mask')).toBeHidden()
      // The order that the buyer closed is paid after all. His next tap must find that out and
      // show success instead of charging him again.
      app.settleLastOrder()
      await sale.pay(app)
      await expect(app.page.getByText(sale.success).first()).toBeVisible()
      expect(app.paidAmounts).toHaveLength(1)
    })

    if (NAMED_ENDS.includes(sale)) {
      test('from a page that was opened before it was paid elsewhere', async ({ app }) => {
        await openSale(app, sale)
        const other = await app.otherPhone()
        // Both phones have the page open before either pays, so the first phone still names the
        // old end day when the other one has paid.
        await openSale(other, sale)
        await sale.pay(other)
        await other.provider.getByText('确认支付').click()
        await other.skipTo(other.page.getByText(sale.success).first())
        await sale.pay(app)
        await app.says('请核对后再支付')
        // The outdated page must not even get as far as the payment sheet, so the one amount is
        // that of the other phone.
        await expect(app.paySheet).toBeHidden()
        expect(app.paidAmounts).toHaveLength(1)
        // Once he has read it he may have one more.
        await sale.choose(app)
        await sale.pay(app)
        await expect(app.provider).toBeVisible()
      })
    }

    test('and not before, though the reply to the order got lost', async ({ app }) => {
      await openSale(app, sale)
      // The order is created but its reply is lost, so the first tap ends in a network message.
      // The second must lead to a single payment, and only the provider's confirmation makes it a
      // success.
      await app.loseReply(sale.order)
      await sale.pay(app)
      await app.says('网络异常，请稍后重试')
      await sale.pay(app)
      await app.provider.getByText('确认支付').click()
      await expect(app.page.getByText(sale.success).first()).toBeVisible()
      expect(app.paidAmounts).toHaveLength(1)
    })

    test('though the app was closed before anybody knew of it', async ({ app }) => {
      await openSale(app, sale)
      await sale.pay(app)
      // The order has to exist before the page is loaded anew; otherwise there would be no earlier
      // payment to ask about.
      await app.provider.waitFor()
      await openSale(app, sale)
      await sale.pay(app)
      await app.skipTo(app.page.getByText('您之前的订单是否已支付？'))
      await app.button('已支付').click()
      // The buyer's word that he has paid is not enough. As long as the server knows of no payment
      // he is told to wait, and only after the order is settled does the app call it paid.
      await app.says('您之前的支付正在确认，请稍后再试')
      app.settleLastOrder()
      await sale.pay(app)
      await expect(app.page.getByText('您之前的支付已到账，无需重复支付')).toBeVisible()
      expect(app.paidAmounts).toHaveLength(1)
    })
  })
}

const TICKET: Sale = {
  user: 7,
  address: '/pages/myOrder/confirmOrder?ticketId=101',
  choose: (app) => app.button(/立即购买/).click(),
  pay: confirm,
  order: '/tickets/order/confirmOrder',
  success: '支付成功',
}

for (const [name, sale] of Object.entries({ ticket: TICKET, year: YEAR })) {
  test(`who has paid for a ${name} by the provider’s word buys the next one once the server agrees`, async ({
    app,
  }) => {
    // In this mode the page reports success while the server has yet to learn of the payment; that
    // happens when the order is settled below.
    await openSale(app, sale, 'silent')
    await sale.pay(app)
    await app.skipTo(app.page.getByText(sale.success))
    await openSale(app, sale)
    await sale.pay(app)
    await app.says('您之前的支付正在确认，请稍后再试')
    app.settleLastOrder()
    await sale.pay(app)
    // The settled first year has moved the end day, so the page is out of date and asks for a
    // check. Choosing and paying once more then buys the second year. A ticket has no such day and
    // goes straight on.
    if (sale === YEAR) {
      // The page still names the year that he has by now.
      await app.says('有效期有变，请核对后再支付')
      await sale.choose(app)
      await sale.pay(app)
    }
    await app.skipTo(app.page.getByText(sale.success))
    // The second purchase is also settled by hand, which makes two amounts for two things bought.
    app.settleLastOrder()
    expect(app.paidAmounts).toHaveLength(2)
  })
}

test('who reads a message while his payment is confirmed is led on to his ticket when he is back', async ({ app }) => {
  await openSale(app, TICKET, 'silent')
  await TICKET.pay(app)
  await expect(app.page.getByText('支付中')).toBeVisible()
  // He has left the provider.
  await app.page.waitForRequest(/queryOrderByTicketsOrderNo/)
  await app.tapMessage(3)
  await expect(app.page).toHaveURL(/activity_details/)
  // Nine seconds pass while another page is in front. The confirmation must still lead to the
  // order once he returns.
  await app.page.clock.runFor(9000)
  await app.goBack()
  await app.skipTo(app.page.getByText('支付成功'))
  await expect(app.page).toHaveURL(/myOrder\/orderDetail/)
})

test('a friend whose place waits for WeChat is paid for from the wallet once, though the reply got lost', async ({
  app,
}) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/signUp?id=6&import_type=hang')
  await app.acceptTerms()
  await app.button('男 添加').click()
  await app.button('提交报名').click()
  await app.paySheet.getByText('微信支付').click()
  await confirm(app)
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')
  await app.paySheet.getByText('个人钱包').click()
  await app.loseReply('/activity/newApplyActivity')
  await confirm(app)
  await expect(app.top).toContainText('报名成功')
  // Read from the server, because the page would show success after a double charge too; a second
  // one would leave less than this.
  expect(app.userOf(7).wallet).toBe(392)
})

test('who owes his share does not pass for paid when his session has ended', async ({ app }) => {
  const MEMBER = 121
  const activity = app.activityOf(2)
  // Gives each participant an unpaid share of 12, so the member who signs in next certainly owes
  // his.
  activity.dues = activity.entries.map(({ userId }) => ({ userId, amount: 12, isPaid: false }))
  await app.signInAs(MEMBER)
  await app.open('/pages/homePages/activity_details?id=2')
  await app.button(/立即支付/).click()
  await app.paySheet.getByText('个人钱包').click()
  // The session ends only when the payment sheet is open, so it is the payment itself that fails.
  // That failure must lead to the login and not be read as a share already paid.
  await app.endSession(MEMBER)
  await confirm(app)
  await expect(app.button('去登录')).toBeVisible()
  await expect(app.page.getByText('您已支付，无需重复支付')).toBeHidden()
})

test.describe('the second of two quick taps does not pay', () => {
  for (const [address, opener, success] of [
    ['/pages/homePages/signUp?id=14', '提交报名', '报名成功'],
    ['/pages/putInAdPages/submit_order_details?id=5&proType=1&activityId=2003', '立即支付', '支付成功'],
  ] as const) {
    test(`after ${opener}`, async ({ app, page }) => {
      // The second address needs an unpaid promotion with id 5. Its creation time is the clock of
      // the test, so it is a fresh order.
      app.server.world.promotions.push({
        ...app.server.world.promotions[0]!,
        id: 5,
        state: 'unpaid',
        createdAt: NOW.getTime(),
      })
      await app.signInAs(7)
      await app.open(address)
      if (opener === '提交报名') await app.acceptTerms()
      // Measured before the sheet opens. Both taps go to the same point of the screen, the middle
      // of the button, and not to an element, so the second one hits whatever has appeared there
      // by then.
      const { x, y, width, height } = (await app.button(opener).boundingBox())!
      const finger = [x + width / 2, y + height / 2] as const
      await page.touchscreen.tap(...finger)
      await app.paySheet.waitFor()
      await page.clock.runFor(400)
      await page.touchscreen.tap(...finger)
      // After the pause the sheet must still be there to confirm; had the second tap paid, this
      // step would find nothing to tap.
      await page.clock.runFor(1000)
      await confirm(app)
      await expect(page.getByText(success).first()).toBeVisible()
    })
  }

  test('after another price', async ({ app, page }) => {
    await app.signInAs(7)
    await app.open('/pages/myOrder/confirmOrder?ticketId=101')
    await app.button(/立即购买/).tap()
    await app.paySheet.getByText('个人钱包').tap()
    // Lets enough time pass since the sheet opened that the next tap counts as a deliberate one.
    await page.clock.runFor(1500)
    // The price changes on the server while the sheet still shows the old one. The first tap may
    // only bring up 99.00, and the quick second one must not accept it unread.
    app.server.world.venues[0]!.tickets[0]!.discountsMoney = 99
    const { x, y, width, height } = (await app.button('确认支付').boundingBox())!
    const finger = [x + width / 2, y + height / 2] as const
    await page.touchscreen.tap(...finger)
    await expect(app.paySheet).toContainText('99.00')
    await page.touchscreen.tap(...finger)
    await page.clock.runFor(1000)
    await confirm(app)
    await expect(app.top).toContainText('待使用')
    expect(app.userOf(7).wallet).toBe(421)
  })
})
