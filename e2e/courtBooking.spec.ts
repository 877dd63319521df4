/*
 * Plays whole court bookings through the pages, from choosing hours to payment, cancellation and
 * refund, and then compares the screen with the orders and balances in `app.server.world`. Hours
 * are chosen first, 立即预约 leads to the form, 立即支付 opens the pay sheet, and 确认支付 places the order.
 * From there a payment goes on in `app.provider` unless the wallet or the staff quota covers it.
 * Several tests cut a reply, close the payment or change a price between two of these steps, and
 * check that money and hours still agree.
 */
import { VENUE_ORDER } from '@/common/enums'
import { type App, expect, test } from './app'

/**
 * The sums expected below rest on what these users start with: 520 in the wallet of `SUNNY`, and a
 * quota of 260 for `BANK_STAFF`.
 */
const SUNNY = 7
const BANK_STAFF = 11
const ORDER = '/store/api/tickets/order/confirmYueSportOrder'

/**
 * The list is built anew on each call, so a count taken earlier stays as it was. Its elements are
 * the server's own orders, and `at(-1)` is the order placed last.
 */
const bookingsOf = ({ server }: App) => server.world.ticketOrders.filter(({ booking }) => booking)
/**
 * Without `exact` a name also matches as a part of a longer one: "1号场 10:00-11:00" would find a
 * button "11号场 10:00-11:00", too.
 */
const hour = (app: App, name: string) => app.top.getByRole('button', { name, exact: true })

test('courts are chosen by the hour and paid from the wallet once, though the reply got lost', async ({ app }) => {
  const before = bookingsOf(app).length
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/venueTicketDetail?placeId=1')
  await app.button(/^周三 12\.23/).tap()
  await app.button('请选择场地').tap()
  await app.says('请选择场地')
  await expect(hour(app, '1号场 09:00-10:00')).toBeDisabled()
  const hours = ['1号场 10:00-11:00', '1号场 18:00-19:00', '2号场 09:00-10:00', '3号场 12:00-13:00']
  for (const name of hours) await hour(app, name).tap()
  // Four hours are chosen by now, so a fifth is refused. Tapping the fourth again takes it back,
  // which leaves three hours for ￥204.00.
  await hour(app, '1号场 11:00-12:00').tap()
  await app.says('最多可同时预定4个场次')
  await hour(app, hours[3]!).tap()
  await expect(app.top).toContainText('已选场次 3')
  await expect(app.top).toContainText('￥204.00')
  await app.button('立即预约').tap()

  const mobile = app.top.getByLabel('手机号码', { exact: true })
  // A number that begins with 12 is refused before the pay sheet opens; one that begins with 138
  // passes.
  await mobile.fill('12800000007')
  await app.button('立即支付').tap()
  await app.says('手机号码格式不正确')
  await mobile.fill('13800000007')
  await app.button('立即支付').tap()
  await app.paySheet.getByText('个人钱包').click()
  // Has to be set up before the press that sends the order. The order itself does arrive, as the
  // wallet and the count of bookings show further down.
  await app.loseReply(ORDER)
  await app.button('确认支付').click()
  await expect(app.top).toContainText('待使用')
  await expect(app.top).toContainText('￥204')
  // 520 - 204 = 316. Had a second try been charged as well, 112 would be left.
  expect(app.userOf(SUNNY).wallet).toBe(316)
  expect(bookingsOf(app)).toHaveLength(before + 1)

  // What is booked is gone, also where he chose it.
  await app.goBack()
  await expect(hour(app, hours[0]!)).toBeDisabled()
  await expect(app.top).not.toContainText('已选场次')
})

test('who leaves the payment gives the courts back, and may pay after all', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/chooseDate?id=1')
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  await app.button('确认支付').click()
  await app.provider.getByRole('button', { name: '关闭' }).click()
  // The order is given up some time after the click on 关闭, hence the poll. It also keeps the next
  // press from overtaking the cancellation.
  await expect.poll(() => bookingsOf(app).at(-1)!.status).toBe(9)
  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await app.skipTo(app.top.getByText('待使用'))
  // Two orders were begun for the same hour, but only the second was paid, at 84 for the hour.
  expect(app.paidAmounts).toEqual([84])
})

test('who goes back after a lost reply finds his hours free, and still chosen', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/chooseDate?id=1')
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  // The wallet is not chosen here, unlike in the first test, and the outcome differs: the user
  // reads of a network fault, and the order ends cancelled instead of paid.
  await app.loseReply(ORDER)
  await app.button('确认支付').click()
  await app.says('网络异常，请稍后重试')
  await expect.poll(() => bookingsOf(app).at(-1)!.status).toBe(VENUE_ORDER.cancelled)
  // The first press closes the pay sheet.
  await app.goBack()
  await app.goBack()
  await expect(hour(app, '1号场 18:00-19:00')).toHaveAttribute('aria-pressed', 'true')
})

test('who loses the app while he pays finds his own hour free, and pays once', async ({ app }) => {
  await app.signInAs(SUNNY)
  // Runs twice in this test. The second run taps the very hour that the unpaid order of the first
  // run still holds, so it gets through only if that hour is offered to its own booker.
  const goToPay = async () => {
    await app.open('/pages/myOrder/chooseDate?id=1')
    await hour(app, '1号场 18:00-19:00').tap()
    await app.button('立即预约').tap()
    await app.button('立即支付').tap()
    await app.button('确认支付').click()
  }
  await goToPay()
  // The first order must have got as far as the payment before the page is opened again, or there
  // would be no held hour to come back to.
  await expect(app.provider).toBeVisible()
  await goToPay()
  await app.skipTo(app.button('未支付'))
  await app.button('未支付').click()
  await app.provider.getByText('确认支付').click()
  await app.skipTo(app.top.getByText('待使用'))
  expect(app.paidAmounts).toEqual([84])
})

test('who books a court leaves alone what is being paid on his other phones', async ({ app }) => {
  // The second phone differs from the first only in the hour, the third only in the sport. An
  // order that cancelled the user's unpaid ones by venue alone, or by hour alone, would hit one of
  // the others.
  for (const [phone, sport, time] of [
    [app, '羽毛球', '19:00-20:00'],
    [await app.otherPhone(), '羽毛球', '20:00-21:00'],
    [await app.otherPhone(), '乒乓球', '19:00-20:00'],
  ] as const) {
    await phone.signInAs(SUNNY)
    await phone.open('/pages/myOrder/chooseDate?id=3')
    await phone.page.getByRole('tab', { name: sport }).tap()
    await hour(phone, `1号场 ${time}`).tap()
    await phone.button('立即预约').tap()
    await phone.button('立即支付').tap()
    await phone.button('确认支付').click()
    // Waits until this phone's payment is open, so that each later order is placed while the
    // earlier ones are still being paid.
    await expect(phone.provider).toBeVisible()
  }
  // The first phone pays last: its order has to outlive the two that were placed after it.
  await app.provider.getByText('确认支付').click()
  await app.skipTo(app.top.getByText('待使用'))
})

test('a visitor signs in before he pays, and finds himself as the booker', async ({ app }) => {
  await app.open('/pages/myOrder/chooseDate?id=1')
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  await app.signInHere(SUNNY)
  await expect(app.top.getByRole('textbox', { name: '客户名称' })).toHaveValue('许晴')
  // The press before led only to the sign-in, so payment has to be asked for once more, now with
  // the name filled in.
  await app.button('立即支付').tap()
  await expect(app.paySheet).toContainText('520.00')
})

test('who has paid is told so, though the server learns of it late', async ({ app }) => {
  // Signs the user in through the store, together with a phone whose payment is `silent`. The app
  // then reports success while the order still reads 待支付, until `settleLastOrder` is called.
  await app.store({ TOKEN: 'user-7', simulatedPhone: { payment: 'silent' } })
  await app.open('/pages/myOrder/chooseDate?id=1')
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  await app.button('确认支付').click()
  await app.skipTo(app.page.getByText('支付成功'))
  await app.skipTo(app.top.getByText('待支付'))
  app.settleLastOrder()
  await app.skipTo(app.top.getByText('待使用'))
})

test('hours that changed their price meanwhile are booked at the new one, and not refunded on their day', async ({
  app,
}) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/chooseDate?id=1')
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  // Changed after the page has loaded its prices, so the app still offers 84 for an hour that now
  // costs 140. The first order is refused for that, and nothing is taken for it: 520 - 140 = 380
  // in the end.
  app.server.world.venues[0]!.minPrice = 100
  await app.button('立即支付').tap()
  await app.paySheet.getByText('个人钱包').click()
  await app.button('确认支付').click()
  await app.says('价格有变，请重新下单')
  // The first press closes the pay sheet.
  await app.goBack()
  await app.goBack()
  await expect(app.top).toContainText('总价：￥140.00')
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  await app.paySheet.getByText('个人钱包').click()
  await app.button('确认支付').click()
  await expect(app.top).toContainText('待使用')
  expect(app.userOf(SUNNY).wallet).toBe(380)

  // Tonight's hours are not taken back.
  await app.button('申请退款').tap()
  await app.top.getByRole('radio', { name: '其他' }).click()
  await app.button('申请退款').tap()
  await app.says('距开场不足 24 小时，不可退款')
  await app.goBack()
  await expect(app.top).toContainText('待使用')
})

test('staff of the partner bank pay from their quota, and have it back there', async ({ app }) => {
  await app.signInAs(BANK_STAFF)
  await app.open('/pages/myOrder/chooseDate?id=1&importType=cmb')
  // Today is Tuesday, 12.22. The same hour a day later is more than 24 hours away, so it can be
  // refunded, unlike the one in the test above.
  await app.button(/^周三 12\.23/).tap()
  await hour(app, '1号场 18:00-19:00').tap()
  await app.button('立即预约').tap()
  await app.button('立即支付').tap()
  await expect(app.paySheet).toContainText('zu员工额度可用：¥260.00')
  await expect(app.paySheet).not.toContainText('微信支付')
  await app.button('确认支付').click()
  await expect(app.top).toContainText('待使用')
  // `bankStaff` is the server's own object and shows later changes of its points, 260 - 84 = 176
  // and then 260 again. `wallet` is a plain number, kept to prove that the refund did not go
  // there.
  const { bankStaff, wallet } = app.userOf(BANK_STAFF)
  expect(bankStaff!.points).toBe(176)

  await app.button('申请退款').tap()
  await app.top.getByRole('radio', { name: '其他' }).click()
  await app.button('申请退款').tap()
  await expect(app.top).toContainText('已退回原支付账户')
  expect(bankStaff!.points).toBe(260)
  expect(app.userOf(BANK_STAFF).wallet).toBe(wallet)
})

test('a booking is refunded once though the reply got lost, and its page knows', async ({ app }) => {
  const order = bookingsOf(app)[0]!
  await app.signInAs(SUNNY)
  await app.open(`/pages/myOrder/venueOrderDetail?venueId=1&orderId=${order.ticketsOrderNo}`)
  await app.button('申请退款').tap()
  await expect(app.top).toContainText('原支付账户')
  await app.button('申请退款').tap()
  await app.says('请选择退款原因')
  await app.top.getByRole('radio', { name: '计划有变，没有时间' }).click()
  await app.loseReply('/refundYueSportOrder*')
  await app.button('申请退款').tap()
  await expect(app.top).toContainText('退款中…')
  expect(order.refund).toMatchObject({ cause: '计划有变，没有时间', money: 168 })
  // The page below was loaded before the refund. It must have dropped the button 申请退款 by itself,
  // or a second refund could be asked for.
  await app.goBack()
  await expect(app.top.getByRole('button', { name: '申请退款' })).toBeHidden()
  await app.button(/^退款中/).tap()
  await expect(app.top).toContainText('提交退款申请')
})

test('who books once more what he has played begins with today', async ({ app }) => {
  // Takes a played booking from the server's data instead of a fixed number; the test fails here
  // if there is none.
  const { venueId, ticketsOrderNo } = bookingsOf(app).find(({ status }) => status === VENUE_ORDER.used)!
  await app.signInAs(SUNNY)
  await app.open(`/pages/myOrder/venueOrderDetail?venueId=${venueId}&orderId=${ticketsOrderNo}`)
  await app.button('再来一单').tap()
  await expect(app.button(/^周二 12\.22/)).toHaveAttribute('aria-pressed', 'true')
  await expect(hour(app, '1号场 21:00-22:00')).toBeVisible()
})
