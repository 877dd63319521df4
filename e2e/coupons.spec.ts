/*
 * Covers coupons from both sides: the holder who copies or shows a code, and the merchant who
 * writes the coupon off. The tests change coupons on the simulated server or post to it as the
 * other person, then check that lists and counts on the page follow. The order matters in the
 * write-off: the holder has to ask for the code before the merchant can confirm it.
 */
import { type App, expect, test } from './app'

const SUNNY = 7
const MERCHANT = 3
const WRITE_OFF = '/pages/mePages/write_off_coupons'

async function use(app: App, name: string) {
  await app.top.locator('article').filter({ hasText: name }).getByRole('button', { name: '去使用' }).first().click()
}

test('a code is copied for the café, whose pop stays when its program does not open', async ({ app }) => {
  // The token is stored together with the phone's setting, in place of the usual sign-in, and
  // before the page opens. With miniProgram set to false, opening the other program fails.
  await app.store({ TOKEN: `user-${SUNNY}`, simulatedPhone: { miniProgram: false } })
  await app.open('/pages/mePages/my_card_roll')
  await app.top
    .locator('article')
    .filter({ hasText: '咖啡半价券' })
    .getByRole('button', { name: '规则' })
    .first()
    .click()
  await app.button('复制').click()
  await app.says('已复制')
  await app.button('打开山雀咖啡小程序').click()
  await app.says('小程序打开失败，请稍后重试')
  // The button must be usable again after the failure, so that the holder can retry.
  await expect(app.button('打开山雀咖啡小程序')).toBeEnabled()
})

test('a coupon without a code empties the clipboard, and says so', async ({ app, context }) => {
  // The browser needs both permissions, since the test itself writes to the clipboard and reads it
  // back.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  for (const coupon of app.server.world.coupons) coupon.couponCode = ''
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/my_card_roll')
  // Old text is put there first; otherwise an empty clipboard at the end would prove nothing.
  await app.page.evaluate(() => navigator.clipboard.writeText('旧内容'))
  await use(app, '滑雪套票')
  await app.button('复制').click()
  await app.says('暂无券码')
  expect(await app.page.evaluate(() => navigator.clipboard.readText())).toBe('')
})

test('each coupon leads where it is used, and each state has its list', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/my_card_roll')
  await use(app, '滑雪套票')
  await app.button('进入商城').click()
  await expect(app.page.getByText('/pages/jump/jump')).toBeVisible()
  await app.button('返回').click()
  await app.button('查看劵码').click()
  // The picture's address carries the encoded form of scene= followed by digits.
  await expect(app.page.getByAltText('二维码')).toHaveAttribute('src', /pagecode\/pages.*scene%3D\d+\.svg$/)
  await app.button('关闭').click()

  await app.top.getByRole('tab', { name: '已使用' }).click()
  await expect(app.top.getByAltText('已使用').first()).toBeVisible()
  await app.top.getByRole('tab', { name: '卡' }).click()
  await expect(app.top.getByRole('tab')).toHaveText(['劵', '卡', '待使用', '已失效'])
  await expect(app.top).toContainText('洁牙体验卡')
  await expect(app.button('规则')).toBeHidden()

  await app.top.getByRole('tab', { name: '劵' }).click()
  await use(app, '球迹月度会员')
  await app.button('下载球迹App').click()
  await expect(app.top.frameLocator('iframe').getByRole('heading', { name: '下载球迹App' })).toBeVisible()
})

test('what a merchant scanned is no longer offered', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/my_card_roll')
  await app.button('查看劵码').click()
  // The code must be on show before the coupons change, so that the change happens while the
  // holder has it open. Closing it then has to refresh the list.
  await app.page.getByAltText('二维码').waitFor()
  for (const coupon of app.server.world.coupons) coupon.couponStatus = 1
  await app.button('关闭').click()
  await expect(app.button('查看劵码')).toBeHidden()
})

test('a merchant writes a coupon off once, though the reply gets lost', async ({ app }) => {
  const coupon = app.server.world.coupons.find(({ holder }) => holder === SUNNY)!
  await app.signInAs(MERCHANT)
  // At this point the holder has not asked for a code, so the merchant is told to scan one.
  await app.open(`${WRITE_OFF}?scene=${coupon.id}_1`)
  await expect(app.top).toContainText('请扫描使用人出示的券码')
  // Asks for the code as the holder would; after the reload the same address shows whose coupon it
  // is.
  await app.post(SUNNY, '/vorti/platMember/couponQrCode', { platMemberId: coupon.id })
  await app.page.reload()
  await expect(app.top).toContainText('使用人：晴天')
  await app.loseReply('/platMember/verificationQrCode')
  await app.button('核销确认').click()
  await app.says('核销成功')
  await expect(app.page).not.toHaveURL(/write_off/)
  // The coupon was picked before the write-off and is read again here, so this relies on the
  // server changing that same object.
  expect(coupon.couponStatus).toBe(1)
})

test('a club counts its own coupons anew once one was written off', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/clubPages/club_card_roll?clubId=2')
  await app.top.getByRole('tab', { name: '俱乐部自用 3' }).click()
  // The request is caught to learn which of the club's coupons the page has opened; the merchant
  // then writes off exactly that one, and the count falls from 3 to 2.
  const shown = app.page.waitForRequest(/couponQrCode/)
  await app.button('去使用').click()
  const { platMemberId } = (await shown).postDataJSON()
  await app.page.getByAltText('二维码').waitFor()
  await app.post(MERCHANT, '/vorti/platMember/verificationQrCode', { platMemberId })
  await app.button('关闭').click()
  await expect(app.top.getByRole('tab', { name: '俱乐部自用 2' })).toBeVisible()
})

test('without a code there is nothing to write off', async ({ app }) => {
  await app.signInAs(MERCHANT)
  await app.open(WRITE_OFF)
  // Waits for the loaded page first: a button also counts as hidden on a page that is still empty.
  await app.button('取消').waitFor()
  await expect(app.button('核销确认')).toBeHidden()
  await app.button('取消').click()
  await expect(app.page).not.toHaveURL(/write_off/)
})
