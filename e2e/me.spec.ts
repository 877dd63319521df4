/*
 * Opens the personal tab as a visitor, a member and a coach, and checks what it shows when the
 * login, the network or the session is not in order. What one visit has loaded may be shown again
 * on the next before the replies arrive, so several tests open the tab twice. Between the two
 * visits they hold replies back or end the session on the server, and that order matters: the
 * first visit needs proper answers to have something to remember.
 */
import { expect, test } from './app'

const SUNNY = 7
const COACH = 12
const ME = '/pages/mePages/me'

test('who signs in on the tab finds himself there', async ({ app }) => {
  await app.open(ME)
  await expect(app.top).toContainText('您还未加入俱乐部哦')
  await app.button('登录/注册').tap()
  await app.page.getByRole('dialog', { name: '一键登录/注册' }).getByRole('checkbox').tap()
  await app.button('一键登录/注册').tap()
  await expect(app.top.getByRole('heading', { name: '晴天', exact: true })).toBeVisible()
  await expect(app.top).toContainText('飞羽俱乐部')
  await expect(app.top).toContainText(/活动\s*\d+次/)
  await expect(app.top).toContainText('为你喜欢的俱乐部打call')
})

test('two entries to the login, tapped before the phone shows its view, open it once and stay good', async ({
  app,
}) => {
  await app.open(ME)
  const name = app.button('登录/注册')
  const bar = app.top.getByRole('button', { name: '立即登录' })
  const view = app.page.getByRole('dialog', { name: '一键登录/注册' })
  await bar.waitFor()
  // A dispatched click does not wait until the element can be reached. Both entries are thus hit,
  // even if the view opened by the first would cover the second.
  await Promise.all([name, bar].map((entry) => entry.dispatchEvent('click')))
  // One tap on the close button must be enough to hide the view, which shows that it was opened
  // once. Each round ends with the view open, so the next has something to close.
  for (const entry of [name, bar]) {
    await app.button('关闭').tap()
    await expect(view).toBeHidden()
    await entry.tap()
    await expect(view).toBeVisible()
  }
})

test('a coach manages his own profile from here, and sees what his welfare pack is worth', async ({ app }) => {
  await app.signInAs(COACH)
  await app.open(ME)
  await expect(app.top).toContainText('已为您省45元免费玩权益剩1次')
  await app.button('教练管理').tap()
  await expect(app.page).toHaveURL(/coach\/coach_manage$/)
})

test('the cover picture changes once the new one is stored', async ({ app, page }) => {
  let countRequests = 0
  // Has to listen before the tab opens. A total of 1 at the end means that neither the failed nor
  // the successful change of the picture made the page load its counts again.
  page.on('request', (request) => (countRequests += request.url().includes('queryOrderCount') ? 1 : 0))
  await app.signInAs(SUNNY)
  await app.open(ME)
  const cover = app.button('背景图')
  const address = () => cover.locator('img').getAttribute('src')
  // Waits for the loaded tab, so `before` is read from the page with the member's data.
  await expect(app.top).toContainText('飞羽俱乐部')
  const before = await address()
  await cover.tap({ position: { x: 60, y: 120 } })

  const choose = async (end: '取消' | '完成') => {
    await app.choosePicture('更换背景图')
    await app.button(end).tap()
  }
  await choose('取消')
  await expect(app.button('更换背景图')).toBeEnabled()
  expect(await address()).toBe(before)

  const upload = '**/vorti/file/upload'
  await page.route(upload, (route) => route.abort())
  await choose('完成')
  await app.says('网络异常，请稍后重试')
  // An upload that fails leaves the old picture in place, and the button for the next attempt
  // stays usable.
  expect(await address()).toBe(before)

  await page.unroute(upload)
  await choose('完成')
  await expect(app.button('更换背景图')).toBeHidden()
  await expect.poll(address).toMatch(/upload.*\?imageMogr2\/quality\/40$/)
  expect(countRequests).toBe(1)
})

test('what comes late stands as it did at the last visit, and counts nothing', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(ME)
  await expect(app.top.locator('.living-activities')).toBeVisible()
  await expect(app.top.locator('.welfare-pack')).toBeVisible()

  await app.holdReplies(/userPlatMemberInfo|userWillStartActivityList|getUserActInfo/)
  await app.open(ME)
  await expect(app.top).toContainText('飞羽俱乐部')
  await expect(app.top.locator('.living-activities')).toBeVisible()
  await expect(app.top.locator('.welfare-pack')).toBeVisible()
  // Numbers are not carried over from the last visit: until the held reply comes, dashes stand in
  // their place.
  await expect(app.top).toContainText('获赞--')
})

test('whose session has ended leaves nothing of his on the tab for a visitor', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(ME)
  await expect(app.top).toContainText('已为您省')
  // Ends the session on the server alone. The phone keeps its token, and for a moment the tab
  // still shows what it remembers.
  await app.endSession(SUNNY)
  // The page stands before the start learns of it.
  const isUser = /getUserInfo/
  // An array that fills up as requests come in during the next opening. Calling its entries lets
  // the held replies go.
  const replies = await app.holdReplies(isUser)
  await app.open(ME)
  await expect(app.top).toContainText('已为您省')
  await app.page.unroute(isUser)
  for (const answer of replies) answer()
  // Run twice: once when the phone learns that the session is over, and once after opening the tab
  // again, when nothing of his may come back from the phone's memory. An ended session must not
  // look like a failure to load either.
  const seesNothing = async () => {
    await expect(app.top).toContainText('您还未加入俱乐部哦')
    await expect(app.top).not.toContainText(/已为您省|全天羽毛球马拉松|加载失败/)
  }
  await seesNothing()
  await app.open(ME)
  await seesNothing()
})

test('without a connection the tab says so, and loads when asked again', async ({ app, page }) => {
  const platform = '**/vorti/**'
  await page.route(platform, (route) => route.abort())
  await app.signInAs(SUNNY)
  await app.open(ME)
  await expect(app.top).toContainText('加载失败，请检查网络后重试')
  // The network alone changes nothing on the page. The button has to start the loading again.
  await page.unroute(platform)
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('飞羽俱乐部')
  await expect(app.top.getByRole('heading', { name: '晴天', exact: true })).toBeVisible()
})
