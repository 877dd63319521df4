/*
 * Drives a club's page in the browser: joining, leaving, the insurance reminder, sharing, and the
 * lists of activities. A test opens the page by its address, acts on it as a user would, and
 * compares what is shown with the state in `app.server.world`, which some tests also change to age
 * the page on screen. Lost and held replies are arranged before the step that sends the request,
 * as they could not catch it afterwards.
 */
import { type App, expect, test } from './app'

/**
 * Club 6 takes a visitor in at once, club 3 just records a request. User 10 must start outside
 * both, or there is no "加入" to tap.
 */
const OPEN = 6
const EXAMINED = 3
const VISITOR = 10

const clubPage = (id: number) => `/pages/homePages/club_details?id=${id}`
const isMember = (app: App, club: number, user: number) =>
  app.clubOf(club).members.some(({ userId }) => userId === user)

test('the app opens on the club that the user runs; from there lead all ways', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open()
  await expect(app.top.getByRole('heading', { name: '晴天羽毛球社' })).toBeVisible()
  await expect(app.top.getByText('推广余额')).toBeVisible()
  // Nobody signs in again after the reload, so the session has to come from what the browser
  // stored.
  await page.reload()
  await expect(app.top.getByRole('heading', { name: '晴天羽毛球社' })).toBeVisible()
  await app.top.getByText('我的', { exact: true }).click()
  await expect(page).toHaveURL(/mePages\/me$/)
})

test('a lost reply throws nobody out who wanted in', async ({ app }) => {
  await app.signInAs(VISITOR)
  await app.open(clubPage(OPEN))
  // If a repeated join worked as a switch, it would take him out again; `isMember` below would
  // then be false although the page reports success.
  await app.loseReply('/club/join')
  await app.button('加入').click()
  await app.says('加入成功')
  await expect(app.top).toContainText('我的余额')
  expect(isMember(app, OPEN, VISITOR)).toBe(true)

  // Meanwhile he has left on another phone: the page is old.
  await app.rest()
  // The server forgets him while the page still offers to leave. Leaving must then succeed without
  // putting him back in.
  app.clubOf(OPEN).members = app.clubOf(OPEN).members.filter(({ userId }) => userId !== VISITOR)
  await app.button('退出俱乐部').click()
  await app.page.getByText('退出俱乐部', { exact: true }).click()
  await app.button('确定').click()
  await app.says('退出成功')
  expect(isMember(app, OPEN, VISITOR)).toBe(false)
})

test('a visitor who has to sign in for it joins with the same tap', async ({ app }) => {
  await app.open(clubPage(OPEN))
  // The button lies under a cover that asks who he is.
  await app.button('加入').click({ force: true })
  // No second tap on "加入" follows: the first one has to be remembered through the sign-in.
  await app.signInHere(VISITOR)
  await app.says('加入成功')
  expect(isMember(app, OPEN, VISITOR)).toBe(true)
})

test('a club that examines who joins wants a reason', async ({ app }) => {
  await app.signInAs(VISITOR)
  await app.open(clubPage(EXAMINED))
  await app.button('加入').click()
  await app.button('提交').click()
  await app.says('请输入申请理由')
  await app.page.getByRole('textbox', { name: '申请备注' }).fill('周末一起打球')
  await app.button('提交').click()
  await app.says('已提交，俱乐部主理人审核中')
  // Sending a reason files a request but leaves the list of members alone.
  expect(isMember(app, EXAMINED, VISITOR)).toBe(false)
  const request = { clubId: EXAMINED, userId: VISITOR, remark: '周末一起打球' }
  expect(app.server.world.notices.joinRequests[0]).toMatchObject(request)
})

test('the insurance that runs out is asked about once, also when its owner comes back from it', async ({ app }) => {
  await app.signInAs(8)
  await app.open(clubPage(4))
  await app.button('去续费').click()
  await expect(app.page).toHaveURL(/manager_insurance_list/)
  // The wait starts before going back, since a quick reply would otherwise have passed before
  // anybody listened.
  const isAsked = app.page.waitForResponse(/getInsuranceListByUser/)
  await app.goBack()
  // A second reminder could appear after this reply. Dismissing the first one earlier would let
  // the count of 0 pass too soon.
  await isAsked
  await app.button('好的').click()
  await expect(app.page.getByText('主理人险到期提醒')).toHaveCount(0)
})

test('the insurance that he has renewed is no longer asked for', async ({ app }) => {
  await app.signInAs(8)
  await app.open(clubPage(4))
  await app.button('去续费').click()
  await expect(app.page).toHaveURL(/manager_insurance_list/)
  // Stands for the renewal: the notice vanishes on the server while the club's page is out of
  // sight.
  app.server.world.insureNotices.delete(4)
  await app.goBack()
  // A count of 0 also holds on a page that is still empty, so some of its content is awaited
  // first.
  await expect(app.top).toContainText('俱乐部等级')
  await expect(app.page.getByText('主理人险到期提醒')).toHaveCount(0)
})

test('a share that does not open leaves the page as it was', async ({ app }) => {
  await app.store({ TOKEN: 'user-2', simulatedPhone: { share: false } })
  await app.open(`${clubPage(1)}&isTabPage=1`)
  const figures = app.top.locator('.member-strip')
  // Read before the failing share, because the comparison at the end needs the figures from before
  // it.
  const before = await figures.textContent()
  await app.button('退出俱乐部').click()
  await app.button('分享俱乐部').click()
  await app.says('分享失败')
  await expect(app.top.getByText('我的', { exact: true })).toBeVisible()
  await expect(figures).toHaveText(before!)
})

test('who starts with his club arrives at its list', async ({ app }) => {
  await app.page.emulateMedia({ reducedMotion: 'no-preference' })
  await app.signInAs(7)
  await app.open(`${clubPage(2)}&isTabPage=1&isRedirect=1`)
  // Measured from the upper edge of the window: below 60 the page has scrolled to its list, above
  // 300 it still stands near its beginning.
  const place = () => app.top.getByRole('tab', { name: '活动' }).evaluate((tab) => tab.getBoundingClientRect().top)
  await expect.poll(place).toBeLessThan(60)
  // Who waits for the list reads the page meanwhile: it stays where it is.
  const held = await app.holdReplies(/activity\/filterList/)
  await app.open(`${clubPage(2)}&isTabPage=1&isRedirect=1`)
  // `held` grows when a reply is caught, so length 1 means that the list has been asked for and is
  // still waiting.
  await expect.poll(() => held.length).toBe(1)
  await expect(app.top.getByRole('tab', { name: '活动' })).toBeVisible()
  await app.page.waitForTimeout(1500)
  held[0]!()
  await expect(app.top.locator('.card-frame').first()).toBeAttached()
  // A wrong jump would come late and perhaps gradually. Polling would pass at the first look,
  // hence a pause and then a single reading.
  await app.page.waitForTimeout(1000)
  expect(await place()).toBeGreaterThan(300)
})

test('sport and day filter the list that is looked at, and the others when they are chosen', async ({ app }) => {
  await app.open(clubPage(2))
  await app.button(/^匹克球/).click()
  await expect(app.top.getByRole('heading', { name: '活动（3）' })).toBeVisible()
  await app.top.getByRole('tab', { name: '周期表' }).click()
  // The expected numbers are counted from the server's data, so they follow it when it changes.
  // The sport was chosen on the other tab and must hold here as well.
  const weekly = app.server.world.weeklyActivities.filter(({ clubId, cancelStatus }) => clubId === 2 && !cancelStatus)
  const pickleball = weekly.filter(({ sportId }) => sportId === 27)
  await expect(app.top.getByRole('heading', { name: `周期活动（${pickleball.length}）` })).toBeVisible()
  // The filter is lifted while the weekly list is shown; the list of activities, opened next, must
  // have dropped it too.
  await app.button('全部').click()
  await expect(app.top.getByRole('heading', { name: `周期活动（${weekly.length}）` })).toBeVisible()
  await app.top.getByRole('tab', { name: '活动' }).click()
  const all = app.server.world.activities.filter(
    ({ settings, activityStatus }) => settings.clubId === 2 && settings.isOpenSign && activityStatus !== 1,
  )
  await expect(app.top.getByRole('heading', { name: `活动（${all.length}）` })).toBeVisible()
  await app.button('列表显示').click()
  await expect(app.top.getByText('周三').last()).toBeVisible()
  // A cover takes the taps of those who have no profile.
  await app.button('加入').click({ force: true })
  await expect(app.page).toHaveURL(/login/)
})
