/*
 * Runs the app in a wide window with a mouse, where it appears inside an iframe of phone width.
 * `app` signs in and opens addresses as elsewhere, but elements have to be looked up through
 * `page.frameLocator('iframe')`, since locators of the page do not reach into a frame.
 */
import { expect, test } from './app'

// Holds for the whole file; the low window further down replaces only the viewport.
test.use({ viewport: { width: 1280, height: 900 }, isMobile: false })

test('on a desk the app stands in a phone-sized frame, at the address that was asked for', async ({ app, page }) => {
  await app.signInAs(5)
  await app.open('/pages/systemSetting/systemSetting')
  const phone = page.frameLocator('iframe')
  await expect(phone.getByText('退出登录')).toBeVisible()
  expect(await phone.locator('.page-frame').evaluate(({ clientWidth }) => clientWidth)).toBe(390)
})

test.describe('in a low window', () => {
  test.use({ viewport: { width: 667, height: 375 } })

  test('courts can be chosen', async ({ app, page }) => {
    await app.open('/pages/myOrder/chooseDate?id=1')
    const hour = page.frameLocator('iframe').getByRole('button', { name: '1号场 18:00-19:00' })
    await hour.click()
    await expect(hour).toHaveAttribute('aria-pressed', 'true')
  })
})

test('no address makes the frame show another site', async ({ app, page }) => {
  await app.open()
  // A path with two leading slashes, used as a relative address, names another host. The frame
  // must therefore not take it over as it stands. The call of `open` before gives the page an
  // origin to build on.
  await page.goto(`${new URL(page.url()).origin}//somewhere.example/`)
  await expect(page.frameLocator('iframe').getByText('我的', { exact: true })).toBeVisible()
})

test('the mouse moves a picker as a finger does', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/add_hange?id=1&hangListLength=0')
  const phone = page.frameLocator('iframe')
  await phone.getByRole('button', { name: '级别' }).click()
  const level = phone.getByRole('button', { name: 'L1', exact: true })
  // Waits until the sheet has slid up.
  await level.hover()
  const start = (await level.boundingBox())!
  await page.mouse.move(start.x + 20, start.y + 20)
  await page.mouse.down()
  // Drags 88 pixels upwards, from 20 below the top of L1 to 68 above it, which brings L2 to the
  // middle. The steps produce moves in between, as a real drag does.
  await page.mouse.move(start.x + 20, start.y - 68, { steps: 5 })
  // Resting before the release takes the speed out of the drag, so that it does not count as a
  // flick that would carry the picker further.
  await page.waitForTimeout(400)
  await page.mouse.up()
  await phone.getByRole('button', { name: '确认' }).click()
  await expect(phone.getByRole('button', { name: '级别' })).toContainText('L2')
})

test('the mouse moves lists, too, and a click stays a click', async ({ app, page }) => {
  await app.open('/pages/home/home')
  const phone = page.frameLocator('iframe')
  const days = phone.locator('.day-strip')
  const lastDay = days.getByRole('button').last()
  await expect(phone.getByText('双打轮转小班课').first()).toBeVisible()

  const box = (await days.boundingBox())!
  await page.mouse.move(box.x + box.width - 20, box.y + 20)
  await page.mouse.down()
  // The drag also drifts 4 pixels down, as a hand does, and ends over the strip, where the release
  // could be mistaken for a click on a day.
  await page.mouse.move(box.x + 20, box.y + 24, { steps: 5 })
  await page.mouse.up()
  expect(await days.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(200)
  // The drag has chosen no day.
  await expect(days.locator('[aria-pressed=true]')).toHaveCount(0)

  await lastDay.click()
  await expect(lastDay).toHaveAttribute('aria-pressed', 'true')
})
