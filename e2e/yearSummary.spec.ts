/*
 * Opens the yearly review, once with its data and once with the request broken off. The first test
 * goes from the opening slide to the shared picture and home; the second makes sure that a failure
 * offers a reload instead of an empty year.
 */
import { expect, test } from './app'

test('the year is told slide by slide, and shared as a picture', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/otherPages/years_ummarize')
  await expect(app.top).toContainText('2023.3.18')
  await app.button('解锁我的2025').tap()
  await expect(app.top).toContainText('运动9960分钟')

  const swiper = app.top.locator('.swiper')
  // Scrolls the slides' own container, since the page around it need not move.
  const toEnd = () => swiper.evaluate((element) => element.scrollTo({ top: element.scrollHeight }))
  await toEnd()
  await expect(app.top).toContainText('飞羽俱乐部 | 铁杆粉丝')
  await app.button('分享/保存').tap()
  await expect(page.getByRole('dialog', { name: '分享图片' })).toBeVisible()
  await app.goBack()
  await app.button('回到首页').tap()
  await expect(page).toHaveURL(/home\/home/)
})

test('a year that does not come is asked for again, not told as empty', async ({ app, page }) => {
  await app.signInAs(9)
  await page.route('**/userYearData', (route) => route.abort())
  await app.open('/pages/otherPages/years_ummarize')
  await app.button('重新加载').waitFor()
  await page.unroute('**/userYearData')
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('2025.12.3')
})
