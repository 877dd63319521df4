/*
 * Tests how the app stacks its pages: what remains below when another opens, what the back key
 * uncovers, and what happens when a page's code fails to load. Further tests cover double taps,
 * messages that open an activity from anywhere, news on return and the colour behind the status
 * bar. `tapTwice` serves the group on double taps: it stops the browser's clock, so a test that
 * needs time to pass afterwards must let it run again.
 */
import { type App, expect, test } from './app'

/** What was sent must not stand there to be sent again: neither after the back key nor when nothing comes at all. */
test.describe('a form that was sent has gone, though the code of the next page does not come:', () => {
  // `next` is the start of the script name of the page that follows, and `form` matches the
  // address that may not come back.
  const FORMS = [
    {
      name: 'an evaluation',
      next: 'evaluate_after',
      form: /write_evaluate/,
      async send(app: App) {
        await app.open('/pages/evaluatePages/un_evaluate_list')
        await app.top.getByRole('button', { name: '写评价' }).first().click()
        for (const row of ['总体', '服务', '环境', '体验']) {
          await app.top.getByRole('radiogroup', { name: row }).getByRole('radio').nth(2).click()
        }
        await app.top.getByRole('textbox').fill('还不错')
        await app.button('发布').click()
      },
    },
    {
      name: 'an activity',
      next: 'activity_details',
      form: /release_activity/,
      async send(app: App) {
        await app.open('/pages/homePages/release_activity')
        // An earlier activity fills the form, which leaves only the date to be chosen.
        await app.page.getByRole('tab', { name: '历史' }).tap()
        await app.page.getByRole('heading', { name: '晴天社晚间 AA 双打' }).first().tap()
        await app.button(/^活动日期/).tap()
        await app.page.locator('.van-calendar__day', { hasText: '26' }).first().tap()
        await app.button('确认').tap()
        await app.button('发布').tap()
        await app.button('好的').tap()
      },
    },
  ]
  for (const { name, next, form, send } of FORMS) {
    test(name, async ({ app, page }) => {
      // Has to be in place before the form is sent, since the next page's code is fetched right
      // after that.
      await page.route(new RegExp(`/assets/${next}.*js`), (route) => route.abort())
      await app.signInAs(7)
      await send(app)
      await expect(page.getByText('页面加载失败，请检查网络后重试')).toBeVisible()
      await page.goBack()
      // One step back must remove the error and must not uncover the form, or it could be sent
      // again.
      await expect(page.getByText('页面加载失败')).toBeHidden()
      await expect(page).not.toHaveURL(form)
    })
  }
})

test('a page whose code comes at the second try leaves what was typed below it', async ({ app, page }) => {
  const code = /assets\/description.*js/
  await page.route(code, (route) => route.abort())
  await app.signInAs(7)
  await app.open('/pages/mePages/my_info')
  await app.top.getByPlaceholder('请输入您的体重').fill('55')
  await app.button(/^.*级别/).click()
  await app.button('重新加载').waitFor()
  await page.unroute(code)
  await app.button('重新加载').click()
  await expect(app.top).toContainText('等级')
  await app.goBack()
  // The value was never saved, so it is there only if the page below stayed alive through the
  // failure and the reload.
  await expect(app.top.getByPlaceholder('请输入您的体重')).toHaveValue('55')
})

/** Taps something near its right end, and the same place again once the next thing has stood there for 0.4 seconds. */
async function tapTwice(app: App, name: string | RegExp, next: string) {
  const { page } = app
  const button = app.button(name)
  await button.waitFor()
  // Measured once, before the first tap, because the button may be gone or covered by the second.
  const { x, y, width, height } = (await button.boundingBox())!
  // Touches a bare point on the screen. A tap on a locator would wait for its element and so miss
  // whatever has come in its place.
  const tap = () => page.touchscreen.tap(x + width * 0.8, y + height / 2)
  // However busy the machine is, no more time passes for the app.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000))
  await tap()
  await page.getByText(next, { exact: true }).last().waitFor()
  // With the clock paused, timers of the app move only here, so the second tap falls at a known
  // age of the new thing.
  await page.clock.runFor(400)
  // What slides does so in real time.
  await page.waitForTimeout(400)
  await tap()
  // Gives a wrongly accepted tap time to show its effect before the caller looks.
  await page.clock.runFor(100)
}

test.describe('the second of two quick taps is not for what the first one brought under the finger:', () => {
  test('a page', async ({ app }) => {
    await app.signInAs(7)
    await app.open('/pages/homePages/activity_details?id=6')
    await tapTwice(app, '活动报名', '提交报名')
    // The terms have not been accepted, so a second tap that got through to 提交报名 would bring up
    // this text.
    await expect(app.page.getByText('请仔细阅读')).toBeHidden()
  })

  test('a popup', async ({ app }) => {
    await app.signInAs(7)
    await app.open('/pages/homePages/signUp?id=6')
    // Without this the first tap would end at the terms and no payment sheet would open.
    await app.acceptTerms()
    await tapTwice(app, '提交报名', '确认支付')
    // Lets whatever the second tap may have started run on before the wallet is compared with its
    // starting 520.
    await app.page.clock.resume()
    await expect(app.paySheet).toBeVisible()
    expect(app.userOf(7).wallet).toBe(520)
  })

  test('a question', async ({ app }) => {
    await app.signInAs(7)
    await app.open('/pages/search_pages/search-act')
    await app.top.getByRole('searchbox').fill('飞盘')
    await app.top.getByRole('searchbox').press('Enter')
    await tapTwice(app, '删除历史记录', '是否确认删除所有历史记录？')
    // This tap finds its button only if the question is still open, that is, if the second quick
    // tap has not answered it.
    await app.button('确定').tap()
    await expect(app.top).not.toContainText('最近搜索')
  })

  test('the last word of a page, which goes out once', async ({ app }) => {
    await app.signInAs(8)
    await app.open('/pages/newMatchPages/select-position?matchEventId=1')
    await app.top.getByRole('button', { name: '3号' }).tap()
    await tapTwice(app, '确定报名', '报名成功')
    await expect(app.page.getByRole('status')).toHaveText('报名成功')
  })

  test('a step of a form', async ({ app }) => {
    await app.signInAs(3)
    await app.open('/pages/mePages/venueInfo?id=4')
    await tapTwice(app, '确认无误，下一步', '提交审核')
    // A message here would mean that the second tap had already submitted the next step.
    await expect(app.page.getByRole('status')).toBeHidden()
  })
})

test('who leaves under "保存成功" has chosen; who reloads the app while he chooses is back where he came from', async ({
  app,
  page,
}) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/insurance_buy?id=2')
  await app.button(/^被保人/).click()
  // The plans of the page below are boxes to tick, too.
  await expect(page).toHaveURL(/write-insured_list/)
  await app.top.getByRole('checkbox').first().waitFor()
  await page.reload()
  // After the reload this button is on top again, so the app has returned to the insurance form
  // and not to the list of persons.
  await app.button(/^被保人/).click()
  await expect(page).toHaveURL(/write-insured_list/)
  await app.top.getByRole('checkbox').first().click()
  await app.button('确认').click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // Leaves while the success message still stands, without waiting for the page to close itself.
  // The choice has to count all the same.
  await page.goBack()
  await expect(app.button(/^被保人/)).toContainText('共1人')
})

test('a message that is tapped over an open picture shows its activity', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/activity_details?id=6')
  await app.button('查看头像').first().click()
  await page.locator('.van-image-preview').waitFor()
  await app.tapMessage(21)
  // A click waits until nothing covers its target, so it succeeds only if the picture has closed.
  await app.top.getByText(app.activityOf(21).settings.activityTitle).first().click()
})

test('nor does it free a page that saves: the mask stays there', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/my_info')
  // The reply is never let through, so the page stays in the middle of saving to the end of the
  // test.
  await app.holdReplies('**/saveFrontUser*')
  await app.button('保存').click()
  await expect(page.locator('.layer.mask')).toBeVisible()
  await app.tapMessage(21)
  await expect(page).toHaveURL(/activity_details/)
  await app.top.getByText(app.activityOf(21).settings.activityTitle).first().waitFor()
  await page.goBack()
  await expect(page).toHaveURL(/my_info/)
  // The first step back returned to the form; this second one must have no effect while the mask
  // is up.
  await page.goBack()
  await expect(page.locator('.layer.mask')).toBeVisible()
  await expect(page).toHaveURL(/my_info/)
})

test.describe('who comes back finds what has happened meanwhile', () => {
  test('in another app: the sign-up has opened', async ({ app, page }) => {
    await app.signInAs(2)
    await app.open('/pages/homePages/activity_details?id=17')
    await expect(app.button(/开启报名$/)).toBeVisible()
    const switchApps = (isAway: boolean) =>
      page.evaluate((hidden) => {
        // Without `configurable` the second call could not define the property again and would
        // throw. Setting it fires no event, so the next line sends one.
        Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
        document.dispatchEvent(new Event('visibilitychange'))
      }, isAway)
    await switchApps(true)
    // Changed while the app counts as hidden, so only the return can bring the news to the open
    // page.
    app.activityOf(17).settings.openAdvanceDay = 30
    await switchApps(false)
    await expect(app.button('活动报名')).toBeVisible()
  })

  test("in a partner's program: the organiser has bought an insurance", async ({ app, page }) => {
    await app.signInAs(7)
    await app.open('/pages/homePages/activity_details?id=23')
    await app.button('运动保险').click()
    await app.button('投保主理人险').click()
    await page.getByText('投保成功').click()
    // Going back from the partner's page may still be under way, so the app comes to rest before
    // the insurance is opened again.
    await app.rest()
    await app.button('运动保险').click()
    await expect(app.top).toContainText('生效活动晴天社双打｜老友新朋')
  })
})

test('the words of the status bar can be read above each page, also while it scrolls', async ({ app, page }) => {
  /** A browser asks for the ground, and chooses the words. */
  const seesGround = (colour: string) =>
    expect(page.locator('meta[name=theme-color]')).toHaveAttribute('content', colour)
  await app.signInAs(7)
  await app.open('/pages/homePages/activity_details?id=6')
  await app.button('活动报名').waitFor()
  await seesGround('#111111')
  // Scrolls the page's own container, not the window. 600 pixels are enough to change the ground
  // from dark to white.
  await app.top.locator('.scroller').evaluate((scroller) => scroller.scrollTo(0, 600))
  await seesGround('#ffffff')
  await app.top.locator('.scroller').evaluate((scroller) => scroller.scrollTo(0, 0))
  await seesGround('#111111')
  await app.button('活动报名').click()
  await seesGround('#ffffff')
  await app.goBack()
  await seesGround('#111111')
})
