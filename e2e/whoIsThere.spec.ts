import { expect, test } from './app'

/** 晴天, whose profile is complete. */
const SUNNY = 7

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
