import { type App, expect, test } from './app'

/** 晴天, whose profile is complete. */
const SUNNY = 7
const DEER = 2

const typed = (app: App) => app.top.getByPlaceholder('请输入金额')

/** Fills in a form, and sends it too late. */
async function loseSession(app: App) {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/wallet')
  await app.button('提现').click()
  await typed(app).fill('100')
  await app.endSession(SUNNY)
  await app.button('确认提现').click()
  await app.says('登录已失效，请重新登录')
  await expect(app.button('去登录')).toBeVisible()
}

const cases = [
  { who: 'the same user finds his form as he left it', userId: SUNNY, isSame: true },
  { who: 'somebody else finds the home page, and nothing of the first one', userId: DEER, isSame: false },
]
for (const { who, userId, isSame } of cases) {
  test(`after a session has ended ${who}`, async ({ app, page }) => {
    await loseSession(app)
    const sent: string[] = []
    page.on('request', (request) => request.url().includes('/withdraw/apply') && sent.push(request.url()))
    // Neither here nor further down.
    await expect(typed(app)).toBeHidden()
    await expect(page.locator('body')).not.toContainText(/余额|¥/, { useInnerText: true })
    await app.button('去登录').click()
    await app.signInHere(userId)
    if (isSame) {
      await expect(typed(app)).toHaveValue('100')
      await expect(typed(app)).toBeVisible()
    } else {
      await expect(page).toHaveURL(/home\/home$/)
      await expect(page.locator('.page-frame')).toHaveCount(1)
    }
    expect(sent).toEqual([])
  })
}

test("a start waits for a slow user record as long as a user does, and a tapped message opens above the club's page", async ({
  app,
  page,
}) => {
  await app.signInAs(SUNNY)
  await app.holdReplies(/getUserInfo/)
  const clubs = await app.holdReplies(/userCreateClubList/)
  await app.open()
  await expect.poll(() => clubs.length).toBe(1)
  await page.evaluate(() => {
    const detail = { type: 'click', payload: { activityId: 3 } }
    dispatchEvent(new CustomEvent('pushmessage', { detail }))
  })
  clubs[0]!()
  await expect(page).toHaveURL(/activity_details$/)
  await app.goBack()
  await expect(page).toHaveURL(/club_details$/)
  await expect(app.top.getByRole('heading', { level: 1 })).toBeVisible()
})

test('who signs in by his tap is stopped by an unpaid order like everybody', async ({ app }) => {
  await app.open('/pages/homePages/activity_details?id=1')
  await app.top.locator('.register-tips').click()
  await app.signInHere(DEER)
  await app.button(/早鸟报名/).click()
  await expect(app.page.getByRole('dialog')).toContainText('您当前有未支付订单，请支付后报名！')
})

test('a profile that has not come yet is asked for, not asked of the user', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  let isLost = true
  await page.route('**/user/getUserInfo*', (route) => (isLost ? route.abort() : route.fallback()))
  await app.open('/pages/homePages/activity_details?id=14')
  const bar = app.top.locator('.register-tips')
  await bar.click()
  await app.says('网络异常，请稍后重试')
  isLost = false
  await bar.click()
  await expect(bar).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})
