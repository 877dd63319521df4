/*
 * Buys tickets up to payment and refund, and checks both the screen and the records of the test
 * server. Orders are counted before and after, because the server's world already holds some.
 * Faults and changes are put in just before the pay button is pressed: a lost reply, an aborted
 * request, a new price. The wallet, the points and the amounts paid through the provider then show
 * what was really charged.
 */
import { VENUE_ORDER } from '@/common/enums'
import { type App, expect, test } from './app'

const SUNNY = 7
const BANK_STAFF = 11

const ordersOf = ({ server }: App) => server.world.ticketOrders.length

test('tickets are paid from the wallet once, though the reply got lost, and given back', async ({ app }) => {
  const before = ordersOf(app)
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/ticketDetail?ticketId=101')
  await app.button('立即购买').tap()
  // Four taps take the count from 1 to 5, the most that may be bought. The tap after them is
  // forced because Playwright would otherwise wait for the button to be enabled.
  for (let count = 1; count < 5; count += 1) await app.button('增加数量').tap()
  // It counts as disabled, but a tap tells why.
  await app.button('增加数量').tap({ force: true })
  await app.says('最多购买5件')
  // Back from 5 to 4, and 4 × 29.9 gives the 119.6 in the name of the next button.
  await app.button('减少数量').tap()
  await app.button('¥119.6 立即购买').tap()
  await app.paySheet.getByText('个人钱包').click()
  // The order is made but the page does not hear of it, and must find it by itself. One more order
  // and 520 - 119.6 = 400.4 in the wallet show that it was paid once; the refund brings back 520.
  await app.loseReply('/store/api/tickets/order/confirmOrder')
  await app.button('确认支付').click()
  await expect(app.top).toContainText('待使用')
  await expect(app.top).toContainText('¥119.6')
  expect(app.userOf(SUNNY).wallet).toBe(400.4)
  expect(ordersOf(app)).toBe(before + 1)

  await app.button('申请退款').tap()
  await app.top.getByRole('radio', { name: '其他' }).click()
  await app.button('申请退款').tap()
  await expect(app.top).toContainText('退款成功')
  expect(app.userOf(SUNNY).wallet).toBe(520)
})

test('an order that never arrived does not pass for paid because another ticket was used meanwhile', async ({
  app,
}) => {
  const before = ordersOf(app)
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/confirmOrder?ticketId=101')
  await app.button(/立即购买/).tap()
  await app.paySheet.getByText('个人钱包').click()
  // Unlike a lost reply, this request never reaches the server, so nothing is paid yet. With
  // times: 1 the second press gets through.
  await app.page.route('**/order/confirmOrder', (route) => route.abort(), { times: 1 })
  await app.button('确认支付').click()
  await app.says('网络异常，请稍后重试')
  // Another order changes its state between the two attempts. A page that took this for its own
  // success would show 待使用 without having paid; 520 - 29.9 = 490.1 and one more order rule that
  // out.
  app.server.world.ticketOrders[0]!.status = VENUE_ORDER.toEvaluate
  await app.button('确认支付').click()
  await expect(app.top).toContainText('待使用')
  expect(app.userOf(SUNNY).wallet).toBe(490.1)
  expect(ordersOf(app)).toBe(before + 1)
})

test('WeChat may be left and tried again; what is no longer sold cannot be bought', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/confirmOrder?ticketId=101')
  await app.button(/立即购买/).tap()
  await app.button('确认支付').click()
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')
  await app.button(/立即购买/).tap()
  // The price changes while the page still shows the former one. The next press must be refused
  // and the sheet show 35.00, so that the user agrees to the new price before he pays it.
  app.server.world.venues[0]!.tickets[0]!.discountsMoney = 35
  await app.button('确认支付').click()
  await app.says('价格有变，请重新下单')
  await expect(app.paySheet).toContainText('35.00')
  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await app.skipTo(app.top.getByText('待使用'))
  // A single amount: neither the payment that was closed nor the one refused for its price has
  // been charged.
  expect(app.paidAmounts).toEqual([35])

  await app.open('/pages/myOrder/confirmOrder?ticketId=203')
  await expect(app.top).toContainText('本次活动已结束')
  await expect(app.button(/立即购买/)).toBeHidden()
})

test('the bank pays with points and the partner gym sells for its own app: each says what comes next', async ({
  app,
}) => {
  await app.signInAs(BANK_STAFF)
  // The same ticket is bought twice, and the query decides how. With importType=cmb the points of
  // the bank pay and the way ends at home; with placeType=2 a notice has to be accepted first and
  // the wallet pays.
  await app.open('/pages/myOrder/confirmOrder?ticketId=101&importType=cmb')
  await app.button(/立即购买/).tap()
  await app.button('确认支付').click()
  await expect(app.page.getByText('门票购买成功，请尽快联系朗跃客服确认使用时间')).toBeVisible()
  await app.button('好的').click()
  await expect(app.page).toHaveURL(/home\/home$/)
  expect(app.userOf(BANK_STAFF).bankStaff!.points).toBe(230.1)

  await app.open('/pages/myOrder/confirmOrder?ticketId=101&placeType=2')
  await app.button(/立即购买/).tap()
  await app.button('确定').click()
  await app.paySheet.getByText('个人钱包').click()
  await app.button('确认支付').click()
  await expect(app.page.getByText('请到【乐刻app-我的】查看和使用')).toBeVisible()
  expect(app.userOf(BANK_STAFF).wallet).toBe(58.1)
})
