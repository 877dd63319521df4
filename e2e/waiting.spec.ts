/*
 * Checks that slow, hanging or missing replies and scripts never trap the user or disturb what he
 * does next. Requests are held until the test releases them, left without an answer, aborted or
 * answered with 404, each standing for another kind of trouble. The clock of the page is moved on
 * where a time limit has to run out. Then the tests look at where the user is, what he has typed
 * and which message he gets.
 */
import { expect, test } from './app'

/**
 * Leaving has to work at once, so the checks of the address get less than Playwright's usual five
 * seconds.
 */
const SOON = { timeout: 2000 }

test('nobody is locked in while the server hangs', async ({ app, page }) => {
  await app.signInAs(10)
  await app.open()
  await expect(app.top.locator('.card-frame').first()).toBeVisible()
  const held = await app.holdReplies(/\/vorti\/coach/)
  await app.button(/找教练/).tap()
  await expect(page.locator('.notice', { hasText: '加载中' })).toBeVisible()
  await app.button('我的').tap()
  await expect(page).toHaveURL(/mePages\/me$/, SOON)

  await app.button(/找教练/).tap()
  // The second visit has to ask the server again, which shows that the page is waiting anew before
  // the user goes back.
  await expect.poll(() => held.length).toBeGreaterThan(1)
  await page.goBack()
  await expect(page).toHaveURL(/home\/home$/, SOON)
})

test("nor while a page's code hangs: its place has a way back", async ({ app, page }) => {
  await app.signInAs(10)
  // A handler that does nothing leaves the request open for good, so the script neither arrives
  // nor fails.
  await page.route(/activity_details.*\.js/, () => {})
  await app.open()
  const card = app.top.getByRole('button', { name: '去报名' }).first()
  for (const leave of [() => page.goBack(), () => app.button('返回').tap()]) {
    await card.tap()
    await expect(page.locator('.notice', { hasText: '加载中' })).toBeVisible()
    await leave()
    await expect(page).toHaveURL(/home\/home$/, SOON)
  }
})

test('a chosen photo waits no longer for the code that cuts it than a page for its own', async ({ app, page }) => {
  await app.signInAs(7)
  let isAwaited = false
  // Notes that the code for cutting was asked for, and leaves the request without an answer. After
  // 21 seconds on the page's clock the photo must be taken without it: the mask is gone and the
  // avatar is uploaded.
  await page.route(/image-cropper.*\.js/, () => void (isAwaited = true))
  await app.open('/pages/mePages/my_info')
  await app.top.getByPlaceholder('请输入您的体重').fill('55.5')
  await app.choosePicture('头像')
  await expect.poll(() => isAwaited).toBe(true)
  await page.clock.runFor(21_000)
  await expect(page.locator('.layer.mask')).toHaveCount(0)
  await app.button('保存').tap()
  await app.says('保存成功')
  expect(app.userOf(7)).toMatchObject({ weight: 55.5, avatar: expect.stringContaining('upload') })
})

test('a tap beside an open popup that waits is for nothing below it', async ({ app, page }) => {
  await app.signInAs(7)
  const held = await app.holdReplies('**/vorti/file/upload')
  await app.open('/pages/mePages/me')
  await app.button('背景图').tap({ position: { x: 60, y: 120 } })
  await app.choosePicture('更换背景图')
  await app.button('完成').tap()
  await expect.poll(() => held.length).toBe(1)
  // A tap through the locator would wait until the popup no longer covers the button. Touching the
  // bare coordinates is what a finger does, and it must not open the page of the coaches.
  const { x, y } = (await app.button(/找教练/).boundingBox())!
  await page.touchscreen.tap(x + 20, y + 20)
  held[0]!()
  await expect(app.button('更换背景图')).toBeHidden()
  await expect(page).toHaveURL(/mePages\/me$/)
  expect(app.userOf(7).bgImg).toContain('upload')
})

test('what opens late opens nothing over the page, or for the popup, that the user has gone on to', async ({
  app,
  page,
}) => {
  await app.signInAs(7)
  // Holds the code of the chooser, so that it arrives only after the user has gone back and closed
  // the popup that asked for it.
  const held = await app.holdReplies(/media-chooser.*\.js/)
  await app.open('/pages/mePages/me')
  await app.top.getByRole('button', { name: /背景/ }).first().tap()
  await app.button('更换背景图').tap()
  await expect.poll(() => held.length).toBe(1)
  await page.goBack()
  held[0]!()
  await expect(page.getByRole('button', { name: '更换背景图' })).toHaveCount(0)
  // A count of 0 is true at once, so a late dialog is given some time to appear before it is ruled
  // out.
  await page.waitForTimeout(300)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('after a new build of the app a page or a view that is missing offers a new start, and a form stays', async ({
  app,
  page,
}) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/my_info')
  await app.top.getByPlaceholder('请输入您的体重').fill('55.5')
  // Moving the clock on by 11 seconds makes the app fetch the code for logging in ahead of time.
  // It has to be there before the scripts are made to vanish, because the test logs in while they
  // are gone.
  const prepared = page.waitForResponse(/\/login-.*\.js/)
  await page.clock.runFor(11_000)
  await prepared
  const gone = /\/assets\/.*\.js/
  await page.route(gone, (route) => route.fulfill({ status: 404 }))
  await app.button('头像').tap()
  await app.says('加载失败，请检查网络后重试')
  // The first failure brings only a message; the second one for the same code offers to load the
  // app anew. Refusing that must leave the weight of 55.5 in the form.
  await app.button('头像').tap()
  await expect(page.getByText('需要重新加载应用')).toBeVisible()
  await app.button('取消').tap()
  await expect(app.top.getByPlaceholder('请输入您的体重')).toHaveValue('55.5')

  await app.endSession(7)
  await app.button('保存').tap()
  await app.button('去登录').tap()
  await app.signInHere(7)
  await expect(app.top.getByPlaceholder('请输入您的体重')).toHaveValue('55.5')

  await app.tapMessage(3)
  await expect(app.top).toContainText('页面加载失败')
  await app.button('重新加载').tap()
  await expect(page.getByText('需要重新加载应用')).toBeVisible()
  // Has to come before the last tap, since the app that starts anew needs these scripts again.
  await page.unroute(gone)
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('报名')
})

test('nobody is asked to start the app anew for code that he does not wait for, or that is just late', async ({
  app,
  page,
}) => {
  const restart = page.getByText('需要重新加载应用')
  await page.route(/(purify|image-cropper).*\.js/, (route) => route.abort())
  await app.signInAs(7)
  await app.open('/pages/myOrder/venueTicketDetail?placeId=1')
  await expect(app.top).toContainText('羽毛球')
  await app.rest()
  await expect(restart).toHaveCount(0)

  await app.open('/pages/mePages/my_info')
  // Twice, because a second failure of the same code is what brings the offer of a new start
  // elsewhere; here the photo does without the code, so there must be no message either time.
  for (let photo = 0; photo < 2; photo++) {
    await app.choosePicture('头像')
    await expect(page.locator('.layer.mask')).toHaveCount(0)
    await app.rest()
    await expect(page.getByText(/加载失败|需要重新加载应用/)).toHaveCount(0)
  }

  // This code hangs instead of failing. Even after running out of time twice it counts as late,
  // not as missing, so only the page's own 重新加载 is offered.
  await page.route(/assets\/description.*js/, () => {})
  await app.button(/^.*级别/).tap()
  await app.skipTo(page.getByText('页面加载失败'))
  await app.button('重新加载').tap()
  await expect(page.getByText('页面加载失败')).toBeHidden()
  await app.skipTo(page.getByText('页面加载失败'))
  await app.rest()
  await expect(restart).toHaveCount(0)
})
