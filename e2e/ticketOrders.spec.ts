/*
 * Follows orders after the purchase: their lists, their codes, refund, evaluation and the
 * write-off at the venue. The helpers reach into the world of the test server, so a test can set
 * up the state of an order and afterwards check what the screen did to it. Several steps are first
 * run with an aborted request or a lost reply, to show that nothing is done twice and nothing
 * typed is lost. The write-off uses three phones on the same server, because the order in which
 * they load and confirm matters.
 */
import { type App, expect, NOW, test } from './app'

const SUNNY = 7
/** He runs the venue of her first order. */
const OPERATOR = 1

/**
 * Gives the element of the server's array itself, not a copy: setting usedAt on it changes what
 * the server answers, and reading it later shows what the app has done. An unknown id yields
 * undefined and fails only where the result is used.
 */
const orderOf = (app: App, id: number) => app.server.world.ticketOrders.find((order) => order.id === id)!
const detail = (app: App, id: number) => `/pages/myOrder/orderDetail?ticketOrderNo=${orderOf(app, id).ticketsOrderNo}`

test('orders of venues stand beside promotions, and a code belongs to its order', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/me')
  await app.button(/^我的订单/).click()
  await expect(app.top).toContainText('查看券码')
  await app.top.getByRole('tab', { name: '推广订单' }).click()
  await expect(app.top).toContainText('点击率11.27%')
  await app.top.getByRole('tab', { name: '推广中' }).click()
  const promotion = app.top.locator('.order-frame').getByRole('link')
  await expect(promotion).toHaveCount(1)
  // Opened by focus and Enter instead of a tap, so the card has to work from the keyboard too.
  await promotion.focus()
  await page.keyboard.press('Enter')
  await app.button('取消推广').click()
  await app.button('确定').click()
  await app.says('取消成功')
  await expect(app.top).toContainText('暂无数据')
  await app.top.getByRole('tab', { name: '场馆订单' }).click()
  await app.top.getByRole('tab', { name: '待使用' }).click()
  const cards = app.top.locator('.order-card')
  await expect(cards).toHaveCount(3)

  // Only the first request for the image fails. The sheet must then stay closed instead of showing
  // an empty code, and the same button must work at the next click.
  await page.route('**/queryOrderCodeImg*', (route) => route.abort(), { times: 1 })
  await cards.nth(1).getByRole('button', { name: '查看券码' }).click()
  await app.says('网络异常，请稍后重试')
  await expect(page.getByText('向场馆出示二维码即可消费')).toBeHidden()
  await cards.nth(1).getByRole('button', { name: '查看券码' }).click()
  const sheet = page.getByRole('dialog', { name: '向场馆出示二维码即可消费' })
  await expect(sheet).toContainText('篮球散场票')
  const code = sheet.getByAltText('二维码')
  // Kept because a renewed code is recognised by a different src. The first renewal is aborted, so
  // only the second one can change it.
  const address = await code.getAttribute('src')
  await page.route('**/createTicketQrcode*', (route) => route.abort(), { times: 1 })
  await sheet.getByRole('button', { name: '更新二维码' }).click()
  await app.says('网络异常，请稍后重试')
  await sheet.getByRole('button', { name: '更新二维码' }).click()
  await expect(code).not.toHaveAttribute('src', address!)
})

test('what the partner gym has sold leads to how it is used there', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/myOrder/orderList?type=venue')
  await app.top.getByText('权益已自动发放到您的乐刻运动app账户').click()
  await expect(app.top.getByRole('heading', { level: 1 })).toHaveText('乐刻')
})

test('a refund whose reply got lost is asked for once, and the order shows it', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(detail(app, 1))
  await app.button('申请退款').click()
  await expect(app.top).toContainText('退款数量2')
  await app.button('申请退款').click()
  await app.says('请选择退款原因')
  await app.top.getByRole('radio', { name: '计划有变，没有时间' }).click()
  // Set after the complaint about the missing reason, just before the request that counts. The
  // server gets the refund, the reply is dropped, and the page still has to arrive at 退款中….
  await app.loseReply('/applicationRefund*')
  await app.button('申请退款').click()
  await expect(app.top).toContainText('退款中…')
  expect(orderOf(app, 1).refund).toMatchObject({ cause: '计划有变，没有时间', money: 59.8 })

  // Both pages on the way back were loaded before the refund and must have learnt of it: the first
  // no longer offers to ask for one, the next shows the reason and the mask.
  await app.goBack()
  await expect(app.top.getByRole('button', { name: '申请退款' })).toBeHidden()
  await app.goBack()
  await expect(app.top).toContainText('计划有变，没有时间')
  await expect(app.top.locator('.mask')).toHaveText('退款中')
})

test('a used ticket is evaluated once; without a network the words stay', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  await app.open(detail(app, 3))
  await app.button('评价').click()
  const send = () => app.button('确定').click()
  await send()
  await app.says('请输入评价内容')
  const words = app.top.getByLabel('评价内容', { exact: true })
  await words.fill('场地干净')
  const stars = (count: number) => app.top.getByRole('radio', { name: `${count}星` }).click()
  // The second tap on the same star takes the rating back, so the order has words but no stars,
  // and sending it must be refused with 请评价星级.
  await stars(3)
  await stars(3)
  await send()
  await app.says('请评价星级')
  await stars(5)
  await expect(app.top).toContainText('非常满意')

  // The whole store API is cut off for one attempt. The words have to survive it, so that the next
  // press can send them unchanged.
  const lost = '**/store/api/**'
  await page.route(lost, (route) => route.abort())
  await send()
  await app.says('网络异常，请稍后重试')
  await expect(words).toHaveValue('场地干净')
  await page.unroute(lost)
  await send()
  await app.says('评价成功')
  await expect(app.top).toContainText('已评价')
  expect(orderOf(app, 3).evaluation).toEqual({ starNum: 5, evaluate: '场地干净' })
})

// The second entry is when the order was written off, in milliseconds from NOW: -10_000 is ten
// seconds earlier, undefined is not at all.
for (const [name, verified, text] of [
  ['an order that nobody wrote off', undefined, '券码未核销'],
  ['one that was written off before', -10_000, '券码已核销'],
] as const) {
  test(`a code that opens the result shows the truth of ${name}`, async ({ app }) => {
    // With undefined the && stops there and usedAt stays unset; -10_000 is truthy and gives a
    // time. An offset of 0 would not work here, as it would store 0 instead of NOW.
    orderOf(app, 1).usedAt = verified && NOW.getTime() + verified
    await app.signInAs(OPERATOR)
    // The address says verificationStatus=1 in both cases. The texts differ all the same, so the
    // page has to go by the order on the server and not by its address.
    await app.open('/pages/ticket/write-result?ticketId=1&verificationStatus=1')
    await expect(app.top.getByRole('status')).toHaveText(text)
  })
}

test('the staff of the venue write an order off once, by its latest code', async ({ app }) => {
  const order = orderOf(app, 1)
  // A function, because codeId is read anew at each call: once the code is renewed it gives
  // another address, while earlier keeps the one that has expired.
  const scanned = () => `/pages/ticket/ticketVerification?scene=${order.id}_${order.codeId}`
  await app.signInAs(SUNNY)
  await app.open(detail(app, order.id))
  await expect(app.top.getByAltText('二维码')).toBeVisible()
  const earlier = scanned()
  await app.button('更新二维码').click()
  await expect.poll(scanned).not.toBe(earlier)

  const staff = await app.otherPhone()
  await staff.signInAs(OPERATOR)
  await staff.open(earlier)
  await expect(staff.page.getByRole('dialog')).toContainText('当前券码已过期')
  // Both phones load the valid code before either confirms. When the colleague goes first, this
  // page still offers 确认核销 for an order that is already used.
  await staff.open(scanned())
  await expect(staff.button('确认核销')).toBeVisible()
  const colleague = await app.otherPhone()
  await colleague.signInAs(OPERATOR)
  await colleague.open(scanned())
  await colleague.button('确认核销').click()
  await expect(colleague.top).toContainText('核销成功')
  await expect(colleague.top).toContainText('已核销数量3')
  // Without the reply nobody knows whose write-off it was: it must not pass for his.
  await staff.loseReply('/verificationTicketsOrder*')
  await staff.button('确认核销').click()
  await expect(staff.page.getByRole('dialog')).toContainText('请核对核销时间 2026-12-22 09:00')
  await staff.button('确定').click()
  await expect(staff.top).toContainText('核销时间')
  // Pressing again after the doubtful first attempt must not write the order off a second time; it
  // ends at 券码已核销.
  await staff.button('确认核销').click()
  await expect(staff.top).toContainText('券码已核销')

  // The buyer opens the same valid address on her own phone: she sees the order, but no button to
  // write it off.
  await app.open(scanned())
  await expect(app.top).toContainText('购买数量3')
  await expect(app.button('确认核销')).toBeHidden()
})
