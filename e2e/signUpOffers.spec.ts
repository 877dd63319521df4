/*
 * Covers what the form offers beyond a plain place: a welfare pack with free play, and athletics
 * projects that depend on the identity. A last test looks at the page after the sign-up, with its
 * tickets and posters. The paying tests share openForm and payFromWallet, and then compare the
 * wallet, which starts at 520, with the price shown in the form.
 */
import { type App, expect, test } from './app'

const USER = 7

async function openForm(app: App, query: string) {
  await app.signInAs(USER)
  await app.open(`/pages/homePages/signUp?${query}`)
  await app.acceptTerms()
}

/**
 * Picks the wallet explicitly instead of relying on what the sheet has selected, and returns only
 * once the success page is open.
 */
async function payFromWallet(app: App) {
  await app.button('提交报名').click()
  await app.page.getByText('个人钱包').click()
  await app.paySheet.getByText('确认支付').click()
  await expect(app.page).toHaveURL(/after-sigup/)
}

test('a newcomer buys the welfare pack and plays for free, without friends', async ({ app }) => {
  await openForm(app, 'id=5')
  // The friend is added first, so that choosing free play has something to remove.
  await app.top.getByRole('button', { name: '添加' }).first().click()
  await app.top.getByRole('checkbox', { name: '使用免费玩权益' }).click()
  await expect(app.top.getByRole('checkbox', { name: '开通福利包' })).toBeChecked()
  await expect(app.top.getByText('代好友报名信息')).toBeHidden()
  await expect(app.top.locator('.price')).toHaveText('¥19.90')
  await payFromWallet(app)
  // Only the pack is paid for: 520 less 19.90. One of its three coupons is used up by this very
  // sign-up.
  expect(app.userOf(USER).wallet).toBe(500.1)
  expect(app.server.world.coupons.filter(({ packId }) => packId === 4)).toMatchObject([
    { couponStatus: 1 },
    { couponStatus: 0 },
    { couponStatus: 0 },
  ])
  expect(app.entriesOf(5, USER)).toMatchObject([{ payType: 5, payStatus: 1 }])
})

test('the projects of an athletics activity follow from the identity', async ({ app }) => {
  await openForm(app, 'id=9')
  await app.top.getByRole('button', { name: '100米', exact: true }).click()
  await app.top.getByRole('button', { name: '跳远' }).click()
  await expect(app.top.locator('.price')).toHaveText('¥125.00')
  await payFromWallet(app)
  // Both projects together cost 125, which leaves 395 of the 520.
  expect(app.userOf(USER).wallet).toBe(395)
  expect(app.entriesOf(9, USER)).toMatchObject([{ projects: ['100米', '跳远'], payStatus: 1 }])
})

test('athletics ask who somebody is without any insurance, too', async ({ app }) => {
  // Switched off before the form opens, so the identity can only be asked for because of the
  // projects.
  app.activityOf(9).settings.isBuyInsure = 0
  await openForm(app, 'id=9')
  await app.button('重新编辑').click()
  await app.top.getByPlaceholder('请输入身份证号').fill('')
  await expect(app.top).toContainText('填写完整的证件信息后，显示可报名的项目')
  await app.top.getByPlaceholder('请输入身份证号').fill('330106199305121228')
  await expect(app.top.getByRole('button', { name: '跳远' })).toBeVisible()
})

test('who signed up is offered tickets and the posters of the sport', async ({ app }) => {
  await app.signInAs(USER)
  await app.open('/pages/homePages/after-sigup?id=16&status=0')
  const tickets = app.top.locator('.ticket-card')
  await expect(tickets).toHaveCount(10)
  await tickets.last().scrollIntoViewIfNeeded()
  // Scrolling to the end must fetch ten more tickets behind the first ten.
  await app.page.mouse.wheel(0, 2000)
  await expect(tickets).toHaveCount(20)
  await app.button('分享活动').click()
  const posters = app.page.locator('.posters li')
  await expect(posters).toHaveText(['猫鼠活动', '清新', '经典', '潮流'])
})
